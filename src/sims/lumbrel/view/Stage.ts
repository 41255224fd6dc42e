// Where the things of a screen stand, and how far they can be dragged.
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type Draggable from '#sims/common/drag/Draggable';
import describePlace from '#sims/common/drag/describePlace';
import makeDraggable, { type PlaneDragOptions } from '#sims/common/makeDraggable';
import type Node from '#vellar/nodes/Node';

export interface PlaceOptions extends Omit<PlaneDragOptions, 'transform' | 'bounds' | 'positionProperty'> {
  /** The part of the node, in its own frame, that stays in the window. By default a little round its origin. */
  keptInSight?: Bounds2;
}

const MARGIN = 16;

class Stage {
  readonly transform: ModelViewTransform2;

  private readonly visibleBoundsProperty: ReadOnlyProperty<Bounds2>;

  /** `origin` is where the model's origin is in the view, and `scale` how much the view enlarges it. */
  constructor(origin: Vector2, scale: number, visibleBoundsProperty: ReadOnlyProperty<Bounds2>) {
    this.transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, origin, scale);
    this.visibleBoundsProperty = visibleBoundsProperty;
  }

  /** Keeps the node's origin at the position, and lets it be dragged. A window that shrinks pushes it along. */
  place(
    node: Node,
    positionProperty: Property<Vector2>,
    { keptInSight, ...options }: PlaceOptions,
  ): Draggable<Vector2> {
    const { transform } = this;
    const bounds = new DerivedProperty([this.visibleBoundsProperty], (visible) =>
      transform.viewToModelBounds(
        keptInSight
          ? visible.withOffsets(keptInSight.minX, keptInSight.minY, -keptInSight.maxX, -keptInSight.maxY)
          : visible.eroded(MARGIN),
      ),
    );
    bounds.lazyLink((room) => {
      if (!room.containsPoint(positionProperty.value)) {
        positionProperty.value = room.closestPointTo(positionProperty.value);
      }
    });
    positionProperty.link((position) => node.setTranslation(transform.modelToViewPosition(position)));
    const spokenPlace = () => describePlace(node.translation, this.visibleBoundsProperty.value);
    return makeDraggable(node, { ...options, positionProperty, transform, bounds, spokenPlace });
  }
}

export default Stage;
