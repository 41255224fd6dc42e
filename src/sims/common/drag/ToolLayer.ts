// The layer of what is dragged about in front of the controls. Nothing stays on a control there: a thing that is let go
// on one slides off, by the shortest way to a free place on the screen. So does one that a new layout has put there.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import timer from '#qorv-core/timer';
import type { AnyDraggable } from '#sims/common/drag/Draggable';
import type SimScreenView from '#sims/common/SimScreenView';
import Node from '#vellar/nodes/Node';

// View units a second.
const SPEED = 800;

// View units that stay free between a thing and a control.
const GAP = 6;

// View units by which a thing may come nearer. None: it would never be free of a control that it only touches.
const TOLERANCE = 1;

// View units between the points at which a thing is felt for. Larger: a thin one is missed. Smaller: it takes a frame.
const GRID = 12;

class ToolLayer extends Node {
  private readonly screenView: SimScreenView;

  /** In the play area. */
  private readonly otherControls: Node[] = [];

  /** What has been let go here, the latest last. */
  private readonly things = new Set<AnyDraggable>();

  constructor(screenView: SimScreenView) {
    super();
    this.screenView = screenView;
    screenView.visibleBoundsProperty.lazyLink(() => this.clearControls());
    // A control may have come to where a hidden thing lies.
    this.on('childInserted', (child) => child.on('visibility', () => this.clearControls()));
  }

  /** The layer that holds the node. */
  static of(node: Node | undefined): ToolLayer | null {
    if (!node) {
      return null;
    }
    return node instanceof ToolLayer ? node : ToolLayer.of(node.parents[0]);
  }

  /**
   * Names controls that do not stand in the control area: nothing stays on them either. On one that is hidden things may
   * lie, until it shows.
   */
  keepClear(...controls: Node[]): void {
    this.otherControls.push(...controls);
    for (const control of controls) {
      control.on('visibility', () => this.clearControls());
    }
  }

  /** A thing has been let go. */
  receive(thing: AnyDraggable): void {
    this.things.delete(thing);
    this.things.add(thing);
    this.clearControls();
  }

  /** From the next frame on: a toolbox or a reset may still take a thing away. Call it when a panel has grown. */
  clearControls(): void {
    if (!timer.hasListener(this.step)) {
      timer.addListener(this.step);
    }
  }

  /** They go one at a time, the latest first: of a tape that was pulled by its tip, only the tip gives way. */
  private readonly step = (dt: number): void => {
    // In a frame without time nothing moves, and that would look like the end.
    if (dt > 0 && ![...this.things].reverse().some((thing) => this.slideOff(thing, SPEED * dt))) {
      timer.removeListener(this.step);
    }
  };

  /** False if the thing lies well, is held or hidden, can't get away, or is no longer here. */
  private slideOff(thing: AnyDraggable, distance: number): boolean {
    const { node, outline } = thing;
    if (ToolLayer.of(node) !== this) {
      this.things.delete(thing);
      return false;
    }
    const isFree = !thing.isHeldProperty.value && node.getUniqueTrailTo(this)!.isVisible();
    const way = isFree && outline && (this.findWayOff(outline) ?? this.findWayOff(node));
    if (!way || way.equals(Vector2.ZERO)) {
      return false;
    }
    const [start, end] = [Vector2.ZERO, way.times(Math.min(1, distance / way.magnitude()))];
    const place = node.parentToGlobalPoint(node.center);
    thing.carry(this.localToGlobalPoint(start), this.localToGlobalPoint(end));
    return !node.parentToGlobalPoint(node.center).equals(place);
  }

  /** Zero if the node lies well, and null if there is no free place for it. */
  private findWayOff(node: Node): Vector2 | null {
    const { controlArea, resetButton, visibleBoundsProperty } = this.screenView;
    const controls = [...controlArea.children, resetButton, ...this.otherControls]
      .filter(({ visible, bounds }) => visible && !bounds.isEmpty())
      .map((control) => this.globalToLocalBounds(control.parentToGlobalBounds(control.bounds)).dilated(GAP));
    const overlapsAt = (place: Bounds2) =>
      controls.map((control) => control.intersection(place.eroded(TOLERANCE))).filter((overlap) => !overlap.isEmpty());

    const toParent = node.parents[0].getGlobalToLocalMatrix().timesMatrix(this.getLocalToGlobalMatrix());
    const bounds = node.visibleBounds.transformed(toParent.inverted());
    const isHit = (point: Vector2) => node.hitTest(toParent.timesVector2(point)) !== null;
    if (!overlapsAt(bounds).some((overlap) => pointsIn(overlap).some(isHit))) {
      return Vector2.ZERO;
    }

    // The nearest free place is beside one control, or in the corner between two.
    const xs = [0, ...controls.flatMap(({ minX, maxX }) => [minX - bounds.maxX, maxX - bounds.minX])];
    const ys = [0, ...controls.flatMap(({ minY, maxY }) => [minY - bounds.maxY, maxY - bounds.minY])];
    const ways = xs.flatMap((x) => ys.map((y) => new Vector2(x, y)));
    const leadsToFreePlace = ({ x, y }: Vector2) => {
      const place = bounds.shifted(x, y);
      return visibleBoundsProperty.value.containsBounds(place) && overlapsAt(place).length === 0;
    };
    return ways.sort((a, b) => a.magnitudeSquared() - b.magnitudeSquared()).find(leadsToFreePlace) ?? null;
  }
}

/** Those of a grid from edge to edge. Three in a row are the least: of a small disc only the middle may be hit. */
function pointsIn({ minX, minY, maxX, maxY }: Bounds2): Vector2[] {
  const ys = spread(minY, maxY);
  return spread(minX, maxX).flatMap((x) => ys.map((y) => new Vector2(x, y)));
}

function spread(min: number, max: number): number[] {
  const steps = Math.max(2, Math.ceil((max - min) / GRID));
  return Array.from({ length: steps + 1 }, (_, index) => min + ((max - min) * index) / steps);
}

export default ToolLayer;
