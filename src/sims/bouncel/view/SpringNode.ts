// A spring with what belongs to it: its mount, its lines, its stretch and its stopper button.
import equilibriumString from 'string!BOUNCEL/equilibrium';
import loadPattern from 'string!BOUNCEL/loadPattern';
import naturalLengthString from 'string!BOUNCEL/naturalLength';
import noLoadPattern from 'string!BOUNCEL/noLoadPattern';
import stopPattern from 'string!BOUNCEL/stopPattern';
import stretchString from 'string!BOUNCEL/stretch';
import stretchPattern from 'string!BOUNCEL/stretchPattern';
import Fennick from '#fennick/Fennick';
import DerivedProperty from '#pulvo/DerivedProperty';
import StringUtils from '#qorvcommon/StringUtils';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import type Spring from '#sims/bouncel/model/Spring';
import LevelLine from '#sims/bouncel/view/LevelLine';
import StopperButtonNode from '#sims/bouncel/view/StopperButtonNode';
import CoilSpringNode from '#sims/common/CoilSpringNode';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SpokenText from '#sims/common/SpokenText';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const { TRANSFORM } = BouncelConstants;
const WIRE = '#bccdff';

// The eye in which a hook hangs. Its lowest point is the spring's end.
const EYE_RADIUS = 5;

class SpringNode extends Node {
  constructor(spring: Spring) {
    super({ x: TRANSFORM.modelToViewX(spring.positionProperty.value.x) });
    const { displacementProperty, massAttachedProperty, number } = spring;
    const top = TRANSFORM.modelToViewY(spring.positionProperty.value.y);

    const coil = new CoilSpringNode({ color: WIRE, turns: 8, radius: 32, rotation: Math.PI / 2, y: top });
    const eye = new Circle(EYE_RADIUS, { stroke: WIRE, lineWidth: 3 });
    spring.thicknessProperty.link((thickness) => coil.setThickness(thickness));
    displacementProperty.link((displacement) => {
      eye.y = TRANSFORM.modelToViewY(spring.naturalYPosition + displacement) - EYE_RADIUS + 2;
      coil.setLength(eye.y - EYE_RADIUS - top);
    });

    const natural = new LevelLine(naturalLengthString, '#ffffff', 'leftAbove');
    natural.setLevel(spring.naturalYPosition);
    const equilibrium = new LevelLine(equilibriumString, '#ffe98f', 'leftBelow');
    spring.equilibriumYPositionProperty.link((height) => equilibrium.setLevel(height));
    massAttachedProperty.link((mass) => equilibrium.setVisible(mass !== null));

    const stretch = new Readout(new DerivedProperty([displacementProperty], (displacement) => -displacement), {
      format: { unit: 'cm', scale: 100, decimals: 1 },
      spokenLabel: StringUtils.fillIn(stretchPattern, { number }),
      font: palette.largeFont,
      fill: 'white',
      align: 'right',
      x: -48,
      y: top + 62,
    });
    const caption = new Text(stretchString, { font: palette.font, fill: 'white', right: stretch.x, y: top + 34 });

    const stopper = new StopperButtonNode(Fennick.optional, {
      innerContent: StringUtils.fillIn(stopPattern, { number }),
      listener: () => spring.stopSpring(),
      cornerRadius: 7,
      scale: 1.5,
      left: 46,
      top: top + 8,
    });
    spring.buttonEnabledProperty.link((isEnabled) => stopper.setEnabled(isEnabled));

    const load = new SpokenText([massAttachedProperty], () => {
      const kilograms = massAttachedProperty.value?.massProperty.value;
      const mass = format.spoken(kilograms ?? 0, { unit: 'g', scale: 1000 });
      return StringUtils.fillIn(kilograms ? loadPattern : noLoadPattern, { number, mass });
    });

    this.children = [natural, equilibrium, coil, eye, createMount(number).setY(top), load, caption, stretch, stopper];
  }
}

function createMount(number: number): Node {
  return new Node({
    children: [
      new Rectangle(-19, -27, 38, 29, { fill: '#323a6e', cornerRadius: 7 }),
      new Text(`${number}`, { font: palette.boldFont, fill: 'white', centerX: 0, y: -6 }),
    ],
  });
}

export default SpringNode;
