// The blade on its hinge, and the two contacts.
import batteryString from 'string!PLATTOR_BASICS/battery';
import bladeString from 'string!PLATTOR_BASICS/blade';
import bulbString from 'string!PLATTOR_BASICS/bulb';
import openString from 'string!PLATTOR_BASICS/open';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import makeDraggable from '#sims/common/makeDraggable';
import CircuitSwitch from '#sims/plattor-basics/common/model/CircuitSwitch';
import PLTBConstants from '#sims/plattor-basics/common/PLTBConstants';
import circuitLayout from '#sims/plattor-basics/common/view/circuitLayout';
import HingePointNode from '#sims/plattor-basics/common/view/HingePointNode';
import KnobNode from '#sims/plattor-basics/common/view/KnobNode';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

const { hinge, BLADE_LENGTH } = circuitLayout;
const { CONTACT_ANGLE } = CircuitSwitch;

const CONNECTION_NAMES = { battery: batteryString, open: openString, bulb: bulbString };

const tipAt = (angle: number) => hinge.plus(Vector2.createPolar(BLADE_LENGTH, toRadians(angle - 90)));

class SwitchNode extends Node {
  static readonly BATTERY_CONTACT = tipAt(-CONTACT_ANGLE);
  static readonly BULB_CONTACT = tipAt(CONTACT_ANGLE);

  constructor(circuitSwitch: CircuitSwitch) {
    const contacts = [SwitchNode.BATTERY_CONTACT, SwitchNode.BULB_CONTACT].map(
      (translation) => new Circle(9, { fill: PLTBConstants.CONNECTION_POINT_COLOR, translation }),
    );
    const blade = new Node({
      children: [
        new Rectangle(-5, -BLADE_LENGTH, 10, BLADE_LENGTH, { fill: '#e39a4c', stroke: '#b06a24' }),
        new KnobNode(0, { scale: 0.8, y: -BLADE_LENGTH }),
      ],
      translation: hinge,
    });
    blade.touchArea = blade.localBounds.dilatedXY(12, 8);
    blade.mouseArea = blade.localBounds;
    super({ children: [...contacts, blade, new HingePointNode().mutate({ translation: hinge, pickable: false })] });

    circuitSwitch.angleProperty.link((angle) => blade.setRotation(toRadians(angle)));
    makeDraggable(blade, {
      name: bladeString,
      around: hinge,
      degrees: true,
      positionProperty: circuitSwitch.angleProperty,
      moveTo: (angle) => circuitSwitch.turnTo(angle),
      end: () => circuitSwitch.snap(),
      nextPlace: (direction, angle) => angle + (direction === 'right' || direction === 'up' ? 1 : -1) * CONTACT_ANGLE,
      spokenPlace: () => CONNECTION_NAMES[circuitSwitch.connectionProperty.value],
    });
  }
}

export default SwitchNode;
