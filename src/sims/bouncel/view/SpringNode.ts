// A spring with what belongs to it: its mount and its lines.
import equilibriumString from 'string!BOUNCEL/equilibrium';
import loadPattern from 'string!BOUNCEL/loadPattern';
import naturalLengthString from 'string!BOUNCEL/naturalLength';
import noLoadPattern from 'string!BOUNCEL/noLoadPattern';
import StringUtils from '#qorvcommon/StringUtils';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import type Spring from '#sims/bouncel/model/Spring';
import LevelLine from '#sims/bouncel/view/LevelLine';
import CoilSpringNode from '#sims/common/CoilSpringNode';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const { TRANSFORM } = BouncelConstants;
const WIRE = '#6f82c8';

// The eye in which a hook hangs. Its lowest point is the spring's end.
const EYE_RADIUS = 5;

class SpringNode extends Node {
  constructor(spring: Spring) {
    // The x is taken from the spring once and the node's own y is left alone, so the children give
    // x relative to the spring's axis but y in the coordinates of the whole view.
    super({ x: TRANSFORM.modelToViewX(spring.positionProperty.value.x) });
    const { displacementProperty, massAttachedProperty, number } = spring;
    const top = TRANSFORM.modelToViewY(spring.positionProperty.value.y);

    const coil = new CoilSpringNode({ color: WIRE, turns: 8, radius: 32, rotation: Math.PI / 2, y: top });
    const eye = new Circle(EYE_RADIUS, { stroke: WIRE, lineWidth: 3 });
    spring.thicknessProperty.link((thickness) => coil.setThickness(thickness));
    displacementProperty.link((displacement) => {
      // The center lies 3 above the spring's end. The inner edge of the stroke is 3.5 from the
      // center (5 less half the line width), so it comes 0.5 below that end, where a hook bears.
      eye.y = TRANSFORM.modelToViewY(spring.naturalYPosition + displacement) - EYE_RADIUS + 2;
      // Needs the eye's new y, so it must come after the line above. With the spring's end 200
      // below the top, the eye's center is at 197 and the coil gets 192, which brings it just to
      // the upper rim of the eye.
      coil.setLength(eye.y - EYE_RADIUS - top);
    });

    const natural = new LevelLine(naturalLengthString, palette.light.mutedText, 'leftAbove');
    natural.setLevel(spring.naturalYPosition);
    const equilibrium = new LevelLine(equilibriumString, '#9c4a00', 'leftBelow');
    spring.equilibriumYPositionProperty.link((height) => equilibrium.setLevel(height));
    // The level is kept up to date while the line is hidden, so it is right as soon as a mass
    // hangs.
    massAttachedProperty.link((mass) => equilibrium.setVisible(mass !== null));

    // Depends on the attached mass alone: the sentence changes when a mass is hung or taken off,
    // not with each movement of the spring.
    const load = new SpokenText([massAttachedProperty], () => {
      const kilograms = massAttachedProperty.value?.massProperty.value;
      const mass = format.spoken(kilograms ?? 0, { unit: 'g', scale: 1000 });
      // No mass and a mass of zero both give the sentence without a load.
      return StringUtils.fillIn(kilograms ? loadPattern : noLoadPattern, { number, mass });
    });

    // Later children cover earlier ones: the coil runs in front of the level lines, and the mount
    // hides the coil's upper end.
    this.children = [natural, equilibrium, coil, eye, createMount(number).setY(top), load];
  }
}

/**
 * Drawn around the point where the coil begins: the plate reaches from 27 above it to 2 below.
 */
function createMount(number: number): Node {
  return new Node({
    children: [
      new Rectangle(-19, -27, 38, 29, { fill: '#323a6e', cornerRadius: 7 }),
      new Text(`${number}`, { font: palette.boldFont, fill: 'white', centerX: 0, y: -6 }),
    ],
  });
}

export default SpringNode;
