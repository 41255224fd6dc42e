// One cell, from x = 0 to its plus pole, on the axis y = 0. It is solid for the share of its voltage that it gives, and
// glass beyond.
import cellImage from 'image!VOLTIX/cell.svg';
import emptyCellImage from 'image!VOLTIX/emptyCell.svg';
import NumberProperty from '#pulvo/NumberProperty';
import Shape from '#quask/Shape';
import Readout from '#sims/common/Readout';
import colors from '#sims/voltix/view/colors';
import voltix from '#sims/voltix/voltix';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

const HEIGHT = 56;

class BatteryView extends Node {
  /**
   * Also the step from one cell to the next in a row.
   */
  static readonly LENGTH = 82;
  static readonly MAX_VOLTAGE = 1.5;

  /**
   * The one source for both the number and the solid part, so that they cannot disagree.
   */
  private readonly voltageProperty = new NumberProperty(0);

  constructor(options?: NodeOptions) {
    const { LENGTH, MAX_VOLTAGE } = BatteryView;
    super();
    const solid = new Image(cellImage, { y: -HEIGHT / 2 });
    const label = new Readout(this.voltageProperty, {
      format: { unit: 'V', decimals: 1 },
      align: 'center',
      fill: colors.voltage,
      x: LENGTH / 2 - 3,
      y: HEIGHT / 2 + 24,
    });
    this.voltageProperty.link((voltage) => {
      // The clip is in the image's own coordinates and so starts at 0, although the image is
      // raised by half its height. At 0.75 V it is 41 wide, half the cell.
      solid.clipArea = Shape.rect(0, 0, (LENGTH * voltage) / MAX_VOLTAGE, HEIGHT);
      solid.visible = voltage > 0;
      label.visible = voltage > 0;
    });
    // The glass cell comes first, so that the solid one covers it as far as the clip allows.
    this.mutate({ ...options, children: [new Image(emptyCellImage, { y: -HEIGHT / 2 }), solid, label] });
  }

  /**
   * Expects 0 to `MAX_VOLTAGE` and does not limit it; the row of cells hands out such shares, for
   * 4 V 1.5, 1.5, 1 and then 0.
   */
  setVoltage(voltage: number): this {
    this.voltageProperty.value = voltage;
    return this;
  }
}

voltix.register('BatteryView', BatteryView);
export default BatteryView;
