// The room in which things are dragged about, how one of them is put on it, and where there is place beside them.
import placePattern from 'string!VOXEN/spokenPlace';
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable, { type PlaneDragOptions } from '#sims/common/makeDraggable';
import SpokenText from '#sims/common/SpokenText';
import type Node from '#vellar/nodes/Node';

/** Of a label or a meter that stands beside a point. */
export interface PlaceWish {
  width: number;
  height: number;
  /** From the point to the middle of the place. The best comes first; near an edge of the room it moves along it. */
  offsets: readonly Vector2[];
  /** The least distance from the point. */
  gap: number;
  room: Bounds2;
  /** What it covers only if it must. Never a control. */
  isTaken: (place: Bounds2) => boolean;
}

const PLACE_FORMAT = { unit: 'cm', scale: 100, decimals: 1 };

// With Shift a press moves a thing by one view unit: as exactly as a mouse can.
const FINE_KEY_SPEED = 20;

class Stage {
  readonly transform: ModelViewTransform2;
  /** Of a thing's position, in the model. */
  readonly boundsProperty: ReadOnlyProperty<Bounds2>;
  /** Whether a place in the view covers a control. */
  readonly isOnControl: (place: Bounds2) => boolean;

  constructor(
    transform: ModelViewTransform2,
    boundsProperty: ReadOnlyProperty<Bounds2>,
    isOnControl: (place: Bounds2) => boolean,
  ) {
    this.transform = transform;
    this.boundsProperty = boundsProperty;
    this.isOnControl = isOnControl;
  }

  /** The node's origin follows the position, and moves it. Screen readers are told where it is. */
  place(
    node: Node,
    name: string,
    positionProperty: Property<Vector2>,
    options?: Pick<PlaneDragOptions, 'bounds' | 'outline'>,
  ): Draggable<Vector2> {
    const { transform, boundsProperty: bounds } = this;
    const { cleanup } = node;
    cleanup.link(positionProperty, (position) => node.setTranslation(transform.modelToViewPosition(position)));
    const spokenPlace = () => {
      const { x, y } = positionProperty.value;
      return StringUtils.fillIn(placePattern, {
        name,
        x: format.spoken(x, PLACE_FORMAT),
        y: format.spoken(y, PLACE_FORMAT),
      });
    };
    node.addChild(cleanup.own(new SpokenText([positionProperty], spokenPlace)));
    const shared = { name, positionProperty, transform, bounds, shiftKeySpeed: FINE_KEY_SPEED, spokenPlace };
    return cleanup.own(makeDraggable(node, { ...shared, ...options }));
  }

  /** The middle of the first place in the view that is free. */
  findPlaceBeside(point: Vector2, { width, height, offsets, gap, room, isTaken }: PlaceWish): Vector2 {
    const placeAt = ({ x, y }: Vector2) => new Bounds2(x, y, x, y).dilatedXY(width / 2, height / 2);
    const middles = offsets.map((offset) => room.erodedXY(width / 2, height / 2).closestPointTo(point.plus(offset)));
    const possible = middles.filter((middle) => {
      const place = placeAt(middle);
      return !place.dilated(gap).containsPoint(point) && !this.isOnControl(place);
    });
    return possible.find((middle) => !isTaken(placeAt(middle))) ?? possible[0] ?? middles[0];
  }
}

export default Stage;
