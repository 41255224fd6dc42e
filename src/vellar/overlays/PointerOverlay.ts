// A translucent disc under the mouse and under each finger, for debugging and for showing a simulation to a room.
import type Display from '#vellar/display/Display';
import { createSVGElement } from '#vellar/display/svgElements';
import type Event from '#vellar/input/Event';
import type Input from '#vellar/input/Input';
import type { InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import type Node from '#vellar/nodes/Node';
import DebugOverlay from '#vellar/overlays/DebugOverlay';
import vellar from '#vellar/vellar';

const RADIUS = 10;

// The disc with its stroke of 1.
const SIZE = 2 * RADIUS + 1;
const CENTER = SIZE / 2;

class PointerOverlay extends DebugOverlay<HTMLElement> {
  private readonly input: Input;

  /** The pointers that have a marker, and the listener that moves it. */
  private readonly followed = new Map<Pointer, InputListener>();

  private readonly addMarker = (pointer: Pointer) => {
    if (pointer.type === 'a11y' || pointer.type === 'key') {
      return;
    }
    const marker = PointerOverlay.createMarker();
    const move = () => {
      if (pointer.point) {
        marker.style.transform = `translate(${pointer.point.x - CENTER}px, ${pointer.point.y - CENTER}px)`;
      }
    };
    // A finger leaves the root however it ends, also when the display takes it away without an "up". The markers of the
    // mouse and of pens stay where these were last.
    const exit = ({ trail }: Event) => {
      if (pointer.type === 'touch' && trail.length === 1) {
        marker.remove();
        this.stopFollowing(pointer);
      }
    };
    const listener = { move, exit };
    this.followed.set(pointer, listener);
    pointer.addInputListener(listener);
    move();
    this.domElement.append(marker);
  };

  constructor(display: Display, rootNode: Node) {
    if (!display._input) {
      throw new Error('The display has no pointers to show: call initializeEvents first');
    }
    super(display, rootNode, document.createElement('div'));
    this.input = display._input;
    this.input.addPointerAddedListener(this.addMarker);
    if (this.input.mouse) {
      this.addMarker(this.input.mouse);
    }
  }

  /** The markers move with the events, not with the frames. */
  update(): void {}

  override dispose(): void {
    this.input.removePointerAddedListener(this.addMarker);
    for (const pointer of this.followed.keys()) {
      this.stopFollowing(pointer);
    }
    super.dispose();
  }

  private stopFollowing(pointer: Pointer): void {
    pointer.removeInputListener(this.followed.get(pointer)!);
    this.followed.delete(pointer);
  }

  private static createMarker(): SVGElement {
    const marker = createSVGElement('svg', { width: SIZE, height: SIZE });
    Object.assign(marker.style, DebugOverlay.ELEMENT_STYLE);
    marker.append(
      createSVGElement('circle', { cx: CENTER, cy: CENTER, r: RADIUS, fill: 'black', stroke: 'white', opacity: 0.4 }),
    );
    return marker;
  }
}

vellar.register('PointerOverlay', PointerOverlay);
export default PointerOverlay;
