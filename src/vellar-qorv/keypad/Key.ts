// One key in the layout of a number keypad.
import type Node from '#vellar/nodes/Node';
import vellarQorv from '#vellar-qorv/vellarQorv';

/** The numbers of grid cells that the key covers. */
export interface KeyOptions {
  horizontalSpan?: number;
  verticalSpan?: number;
}

class Key {
  /** What the key shows. */
  readonly label: string | Node;

  /** What the key stands for. */
  readonly identifier: string;

  readonly horizontalSpan: number = 1;
  readonly verticalSpan: number = 1;

  constructor(label: string | Node, identifier: string, { horizontalSpan = 1, verticalSpan = 1 }: KeyOptions = {}) {
    this.label = label;
    this.identifier = identifier;
    this.horizontalSpan = horizontalSpan;
    this.verticalSpan = verticalSpan;
  }
}

vellarQorv.register('Key', Key);
export default Key;
