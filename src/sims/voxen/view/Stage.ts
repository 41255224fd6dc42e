// The room in which things are dragged about, and how one of them is put on it.
import placePattern from 'string!VOXEN/spokenPlace';
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import SpokenText from '#sims/common/SpokenText';
import type Node from '#vellar/nodes/Node';

const PLACE_FORMAT = { unit: 'cm', scale: 100, decimals: 1 };

// With Shift a press moves a thing by one view unit: as exactly as a mouse can.
const FINE_KEY_SPEED = 20;

class Stage {
  readonly transform: ModelViewTransform2;
  /** Of a thing's position, in the model. */
  readonly boundsProperty: ReadOnlyProperty<Bounds2>;

  constructor(transform: ModelViewTransform2, boundsProperty: ReadOnlyProperty<Bounds2>) {
    this.transform = transform;
    this.boundsProperty = boundsProperty;
  }

  /** The node's origin follows the position, and moves it. Screen readers are told where it is. */
  place(node: Node, name: string, positionProperty: Property<Vector2>): Draggable<Vector2> {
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
    return cleanup.own(
      makeDraggable(node, { name, positionProperty, transform, bounds, shiftKeySpeed: FINE_KEY_SPEED, spokenPlace }),
    );
  }
}

export default Stage;
