// The blade on its hinge, and the two contacts.
import batteryString from 'string!PLATTOR_BASICS/battery';
import bladeString from 'string!PLATTOR_BASICS/blade';
import bulbString from 'string!PLATTOR_BASICS/bulb';
import handlePattern from 'string!PLATTOR_BASICS/handlePattern';
import openString from 'string!PLATTOR_BASICS/open';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import type Draggable from '#sims/common/drag/Draggable';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import CircuitSwitch from '#sims/plattor-basics/common/model/CircuitSwitch';
import PLTBConstants from '#sims/plattor-basics/common/PLTBConstants';
import circuitLayout from '#sims/plattor-basics/common/view/circuitLayout';
import HingePointNode from '#sims/plattor-basics/common/view/HingePointNode';
import KnobNode from '#sims/plattor-basics/common/view/KnobNode';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

const { hinge, BLADE_LENGTH } = circuitLayout;
const { CONTACT_ANGLE } = CircuitSwitch;

const CONNECTION_NAMES = { battery: batteryString, open: openString, bulb: bulbString };

/**
 * Angles are degrees from upright, positive to the right, whereas createPolar counts from the x
 * axis; with y down, taking off 90 turns its zero to straight up. So tipAt(0) is the hinge at
 * (476, 181) moved by (0, -58), which is (476, 123).
 */
const tipAt = (angle: number) => hinge.plus(Vector2.createPolar(BLADE_LENGTH, toRadians(angle - 90)));

class SwitchNode extends Node {
  static readonly BATTERY_CONTACT = tipAt(-CONTACT_ANGLE);
  static readonly BULB_CONTACT = tipAt(CONTACT_ANGLE);

  private readonly draggable: Draggable<number>;

  constructor(circuitSwitch: CircuitSwitch) {
    const contacts = [SwitchNode.BATTERY_CONTACT, SwitchNode.BULB_CONTACT].map(
      (translation) => new Circle(9, { fill: PLTBConstants.CONNECTION_POINT_COLOR, translation }),
    );
    const blade = new BladeNode();
    const cue = createCue();
    // The blade covers the cue, and the hinge point covers the blade's foot. As the hinge point is
    // not pickable, a press on it can still reach the blade.
    super({
      children: [...contacts, cue, blade, new HingePointNode().mutate({ translation: hinge, pickable: false })],
    });

    // The blade is drawn upward from its own origin, which sits on the hinge, so turning it by the
    // model's angle is enough to bring its tip to tipAt(angle).
    circuitSwitch.angleProperty.link((angle) => blade.setRotation(toRadians(angle)));
    this.draggable = makeDraggable(blade, {
      name: bladeString,
      cue,
      around: hinge,
      degrees: true,
      positionProperty: circuitSwitch.angleProperty,
      moveTo: (angle) => circuitSwitch.turnTo(angle),
      end: () => circuitSwitch.snap(),
      // Right and up add a whole CONTACT_ANGLE, left and down take one off. From the battery's
      // contact, at -CONTACT_ANGLE, one step leads to 0 and a second to the bulb's contact.
      nextPlace: (direction, angle) => angle + (direction === 'right' || direction === 'up' ? 1 : -1) * CONTACT_ANGLE,
      spokenPlace: () => CONNECTION_NAMES[circuitSwitch.connectionProperty.value],
    });
    circuitSwitch.connectionProperty.link((connection) => {
      blade.ariaLabel = StringUtils.fillIn(handlePattern, { name: bladeString, value: CONNECTION_NAMES[connection] });
    });
    // Lazy, because a plain link would run at once and hide the cue from the start. This waits for
    // a change of connection, not just of angle.
    circuitSwitch.connectionProperty.lazyLink(() => cue.setVisible(false));
  }

  /** After the model's reset. */
  reset(): void {
    // If the model's reset changes the connection, the listener above hides the cue, so the
    // draggable is reset only after that.
    this.draggable.reset();
  }
}

class BladeNode extends Node implements HasHelpTopics {
  readonly helpTopics = ['places'] as const;

  constructor() {
    super({
      children: [
        new Rectangle(-5, -BLADE_LENGTH, 10, BLADE_LENGTH, { fill: '#e39a4c', stroke: '#b06a24' }),
        new KnobNode(0, { scale: 0.8, y: -BLADE_LENGTH }),
      ],
      translation: hinge,
    });
    // Both areas are in the blade's own frame and turn with it. Fingers get 12 units more on
    // either side and 8 more at each end.
    this.touchArea = this.localBounds.dilatedXY(12, 8);
    this.mouseArea = this.localBounds;
  }
}

/** An arrow round the hinge, from the blade over to the bulb's contact. */
function createCue(): Node {
  const [start, neck, tip] = [-31, 24, 42].map((angle) => toRadians(angle - 90));
  // Out along radius 61 and back along 55, so the shaft is 6 wide and centered on the path of the
  // blade's tip. The head spreads from 67 to 49 and ends in a point at 58.
  const shape = new Shape()
    .arc(0, 0, BLADE_LENGTH + 3, start, neck, false)
    .lineToPoint(Vector2.createPolar(BLADE_LENGTH + 9, neck))
    .lineToPoint(Vector2.createPolar(BLADE_LENGTH, tip))
    .lineToPoint(Vector2.createPolar(BLADE_LENGTH - 9, neck))
    .arc(0, 0, BLADE_LENGTH - 3, neck, start, true)
    .close();
  const rim = new Path(shape, { stroke: 'white', lineWidth: 3.5, lineJoin: 'round' });
  return new Node({
    children: [rim, new Path(shape, { fill: palette.light.accent })],
    translation: hinge,
    pickable: false,
  });
}

export default SwitchNode;
