// A meter whose dial, centered on the origin, has 0 in its middle. The reading stands in a window at its left.
import caseImage from 'image!INDUXA/voltmeter.svg';
import voltageString from 'string!INDUXA/induxa.voltage';
import { clamp, rangeInclusive } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import InduxaModel from '#sims/induxa/model/InduxaModel';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

/**
 * The needle's limits and the ends of the scale both come from this, so the needle can't pass the
 * last tick.
 */
const { FULL_VOLTAGE } = InduxaModel;
/**
 * Needle and ticks share this factor, which is why the needle points at the tick of its voltage. 1
 * V is about 23 degrees.
 */
const RADIANS_PER_VOLT = 0.4;

// On this smaller layout it is as large as the usual tick font.
const NUMBER_FONT = palette.tickFont.copy({ size: 13 });

// Places in the picture.
const CASE_CORNER = new Vector2(-166, -58);
const PIVOT = new Vector2(0, 28);
const WINDOW_X = -115;
const TICK_RADIUS = 49;
const NUMBER_RADIUS = 60;

class VoltmeterNode extends Node {
  constructor(voltageProperty: ReadOnlyProperty<number>, options?: NodeOptions) {
    const { text } = palette.light;
    // Drawn pointing straight up from its own origin, which the translation puts on the pivot, so
    // a rotation turns it about the pivot and 0 radians means 0 V. Its tip reaches 50 units, just
    // past the ticks' outer ends at 49.
    const needle = new Path('M-2.5 7L-0.7 -50H0.7L2.5 7Z', { fill: '#d62c4c', translation: PIVOT });
    super({
      ...options,
      children: [
        new Image(caseImage, { leftTop: CASE_CORNER }),
        createScale(),
        needle,
        new Circle(5.5, { fill: text, translation: PIVOT }),
        new Text(voltageString, { font: palette.boldFont, fill: text, maxWidth: 80, centerX: WINDOW_X, y: -16 }),
        new Readout(voltageProperty, {
          format: { unit: 'V', decimals: 2 },
          spokenLabel: voltageString,
          align: 'right',
          look: palette.dark,
          maxWidth: 72,
          x: WINDOW_X + 34,
          y: 17,
        }),
      ],
    });
    // Only the needle is clamped. Beyond full scale it rests at the end, while the readout is
    // still given the unclamped voltage.
    voltageProperty.link((voltage) => {
      needle.rotation = RADIANS_PER_VOLT * clamp(voltage, -FULL_VOLTAGE, FULL_VOLTAGE);
    });
  }
}

function createScale(): Node {
  const { text, mutedText } = palette.light;
  // Angle 0 points right and y grows downward, so the quarter turn taken off puts 0 V at the top.
  // At radius 49, 0 V falls on (0, -21) and 1 V on about (19, -17).
  const pointAt = (volts: number, radius: number) =>
    PIVOT.plus(Vector2.createPolar(radius, RADIANS_PER_VOLT * volts - Math.PI / 2));
  const ticks = new Shape();
  // Halves are exact in floating point, so the sum does not drift and the test for whole volts
  // holds. A step such as 0.1 would break it.
  for (let volts = -FULL_VOLTAGE; volts <= FULL_VOLTAGE; volts += 0.5) {
    const length = Number.isInteger(volts) ? 10 : 5;
    ticks.moveToPoint(pointAt(volts, TICK_RADIUS - length)).lineToPoint(pointAt(volts, TICK_RADIUS));
  }
  const numbers = rangeInclusive(-FULL_VOLTAGE, FULL_VOLTAGE).map(
    (volts) => new Text(format.number(volts), { font: NUMBER_FONT, fill: text, center: pointAt(volts, NUMBER_RADIUS) }),
  );
  return new Node({ children: [new Path(ticks, { stroke: mutedText, lineWidth: 1.5, lineCap: 'round' }), ...numbers] });
}

export default VoltmeterNode;
