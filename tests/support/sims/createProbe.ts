// The half of `SimDriver` that runs inside a simulation's page, before the page's own scripts. It imports only types:
// a value would be a second copy of what the page holds.
import type Screen from '#garrow/Screen';
import type Sim from '#garrow/Sim';
import type Vector2 from '#mox/Vector2';
import type AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import type Node from '#vellar/nodes/Node';

export type Point = [x: number, y: number];

const FRAME_SECONDS = 1 / 60;

class Probe {
  /** Gives the milliseconds from the start of loading until the first frame was painted. */
  readonly started: Promise<number>;

  // The frame loop gets no second frame, so time stands still unless it is stepped from here.
  constructor() {
    const request = requestAnimationFrame.bind(window);
    this.started = new Promise((resolve) => {
      window.requestAnimationFrame = (callback) =>
        request(
          callback === qorv.garrow?.sim?.boundRunAnimationLoop
            ? () => setTimeout(() => resolve(performance.now()))
            : callback,
        );
    });
  }

  get sim(): Sim {
    return qorv.garrow.sim;
  }

  /** The one that shows, which may be the home screen. */
  get screen(): Screen {
    return this.sim.currentScreenProperty.value ?? this.sim.homeScreen!;
  }

  pass(seconds = FRAME_SECONDS): void {
    for (let frames = Math.round(seconds / FRAME_SECONDS); frames > 0; frames--) {
      this.sim.stepSimulation(FRAME_SECONDS);
    }
  }

  /** A frame as the browser runs it, with its layout and painting. */
  paintFrame(): Promise<void> {
    return new Promise((resolve) => {
      requestAnimationFrame(() => {
        setTimeout(resolve);
        this.pass();
      });
    });
  }

  /** Either way the screen has then shown for one frame, if it is new to the page. */
  showScreen(number: number): void {
    const { sim, screen: before } = this;
    if (number !== 0) {
      sim.screenIndexProperty.value = number - 1;
    }
    sim.showHomeScreenProperty.value = number === 0 && sim.homeScreen !== null;
    if (this.screen !== before) {
      this.pass();
    }
  }

  toWindow(point: Point): Point {
    const { x, y } = this.screen.view.localToGlobalPoint(this.vector(point));
    return [x, y];
  }

  /** In the layout: the center of the element's node, or of its thumb if it is or holds a slider. */
  placeOf(element: Element): Point {
    const node = this.nodeOf(element);
    const target = (element.matches('[type=range]') && thumbIn(node)) || node;
    const trail = target.getTrailsTo(this.sim.rootNode).find((each) => each.isVisible())!;
    const { x, y } = this.screen.view.globalToLocalPoint(trail.parentToGlobalPoint(target.visibleBounds.center));
    return [x, y];
  }

  /** Unrounded, which the element's own value is not. */
  valueOf(slider: Element): number {
    return Number(this.nodeOf(slider).inputValue);
  }

  nodeOf(element: Element): Node {
    const below = (instance: AccessibleInstance): AccessibleInstance[] => [
      instance,
      ...instance.children.flatMap(below),
    ];
    return below(this.sim.display._rootAccessibleInstance!).find(({ peer }) => peer.primarySibling === element)!.node!;
  }

  private vector([x, y]: Point): Vector2 {
    return this.screen.view.layoutBounds.center.setXY(x, y);
  }
}

function thumbIn(control: Node): Node | undefined {
  const nodes = control.getSubtreeNodes();
  const handlers = nodes.map((node) => Reflect.get(node, 'thumbDragHandler'));
  return nodes.find((node) => node.inputListeners.some((listener) => handlers.includes(listener)));
}

export type { Probe };

export default function createProbe(): Probe {
  return new Probe();
}
