// Ends a selection: once started, it waits for the first press on the display that is outside some nodes.
import garrow from '#garrow/garrow';
import type Display from '#vellar/display/Display';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import type Node from '#vellar/nodes/Node';

export default class PressElsewhere implements InputListener {
  private readonly deselect: () => void;
  private insideNodes: readonly Node[] = [];
  private display: Display | null = null;

  constructor(deselect: () => void) {
    this.deselect = deselect;
  }

  start(insideNodes: readonly Node[]): void {
    this.insideNodes = insideNodes;
    this.display = garrow.display.addInputListener(this);
  }

  stop(): void {
    this.display?.removeInputListener(this);
    this.display = null;
  }

  down({ trail }: Event): void {
    if (!this.insideNodes.some((node) => trail.containsNode(node))) {
      this.stop();
      this.deselect();
    }
  }

  dispose(): void {
    this.stop();
  }
}
