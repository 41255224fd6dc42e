// The thermometer with its scale, and over it the value, which goes on where the column ends. The origin is the bulb.
import coversString from 'string!GRINDLE/covers';
import temperatureString from 'string!GRINDLE/temperature';
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import ThermometerNode from '#vellar-qorv/ThermometerNode';

/**
 * Equals the room's 20 °C plus the 60 K at which the books reach their full glow, so the top mark
 * and the full glow change together.
 */
const MAX_TEMPERATURE = 80;
const TICK_STEP = 10;
/**
 * Reaches farther to the left of the bulb than to the right, 70 against 38, to make room for the
 * marks and their numbers. The texts are therefore centered on the board, not on the tube.
 */
const BOARD = new Bounds2(-70, -466, 38, 36);

class CoverThermometerNode extends Node {
  constructor(temperatureProperty: ReadOnlyProperty<number>) {
    super();
    const { panel, border, text, mutedText, track, button } = palette.light;
    // Only the column stops at 80; the readout below takes the unclamped temperature. Rubbing
    // steadily at 2 m/s gives 20 W and tends to 100 °C, which the number can still show.
    const columnProperty = new DerivedProperty([temperatureProperty], (value) => Math.min(value, MAX_TEMPERATURE));
    const thermometer = new ThermometerNode(0, MAX_TEMPERATURE, columnProperty, {
      bulbDiameter: 46,
      tubeWidth: 24,
      tubeHeight: 356,
      lineWidth: 3,
      outlineStroke: track,
      backgroundFill: button,
      majorTickLength: 0,
      minorTickLength: 0,
      zeroLevel: 'bulbTop',
      fluidMainColor: palette.thermalEnergy,
      fluidHighlightColor: '#ff9a8a',
    });
    this.children = [
      new Rectangle(BOARD, { fill: panel, stroke: border, cornerRadius: palette.cornerRadius }),
      thermometer,
      new Text(coversString, { font: palette.font, fill: text, centerX: BOARD.centerX, y: BOARD.minY + 27 }),
      new Readout(temperatureProperty, {
        format: { unit: '°C', decimals: 1 },
        spokenLabel: temperatureString,
        font: palette.largeFont,
        align: 'center',
        x: BOARD.centerX,
        y: BOARD.minY + 56,
      }),
    ];

    // Nine marks, 0 to 80. Their heights come from the thermometer itself, so they follow any
    // change of the tube; the sign flips because y grows downward in the view.
    for (let temperature = 0; temperature <= MAX_TEMPERATURE; temperature += TICK_STEP) {
      const y = -thermometer.temperatureToHeight(temperature);
      this.addChild(new Line(-30, y, -18, y, { stroke: mutedText, lineWidth: 1.5 }));
      this.addChild(new Text(format.number(temperature), { font: palette.font, fill: text, right: -35, centerY: y }));
    }
  }
}

export default CoverThermometerNode;
