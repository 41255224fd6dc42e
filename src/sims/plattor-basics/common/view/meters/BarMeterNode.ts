// A check box with a title, the value, and under them a level bar. Beyond full, an arrow stands at the bar's end.
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import FlagControl from '#sims/common/FlagControl';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type BarMeter from '#sims/plattor-basics/common/model/meter/BarMeter';
import plattorBasics from '#sims/plattor-basics/plattorBasics';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

export interface MeterUnit {
  unit: string;
  /** From the SI unit to this one. */
  scale: number;
}

const BAR_TOP = palette.touchSize - 2;
const BAR_HEIGHT = 18;
const HEIGHT = 68;
const VALUE_WIDTH = 104;
const ARROW_ROOM = 20;

class BarMeterNode extends Node {
  private readonly maxValue: number = 0;
  private readonly track: Rectangle;
  private readonly bar: Rectangle;
  private readonly overloadArrow: Path;

  /** `maxValue` fills the bar, and is in SI units. */
  constructor(meter: BarMeter, barColor: string, maxValue: number, unit: MeterUnit, title: string, width: number) {
    super({ localBounds: new Bounds2(0, 0, width, HEIGHT) });
    this.maxValue = maxValue;
    this.track = new Rectangle(0, BAR_TOP, width - ARROW_ROOM, BAR_HEIGHT, {
      fill: palette.light.button,
      stroke: palette.light.track,
    });
    this.bar = new Rectangle(0, BAR_TOP, 0, BAR_HEIGHT);
    this.overloadArrow = new Path('M0 -13l17 13l-17 13z', { right: width, centerY: this.track.centerY });
    this.setBarColor(barColor);

    // Four digits, but a value that dies away does not grow ever more of them.
    const formats = { large: { ...unit, digits: 4 }, small: { ...unit, decimals: 3 } };
    const formatProperty = new DerivedProperty([meter.valueProperty], (value) =>
      Math.abs(value * unit.scale) < 1 ? formats.small : formats.large,
    );
    const readout = new Readout(meter.valueProperty, {
      format: formatProperty,
      spokenLabel: title,
      align: 'right',
      x: width,
      y: 28,
    });
    const display = new Node({ children: [this.track, this.bar, this.overloadArrow, readout] });
    this.children = [new FlagControl(meter.visibleProperty, { label: title, rowWidth: width - VALUE_WIDTH }), display];

    meter.visibleProperty.link((isVisible) => display.setVisible(isVisible));
    meter.valueProperty.link((value) => this.setValue(value));
  }

  /** Not negative. */
  setValue(value: number): void {
    this.bar.rectWidth = this.track.rectWidth * Math.min(1, value / this.maxValue);
    this.overloadArrow.visible = value > this.maxValue;
  }

  protected setBarColor(color: string): void {
    this.bar.fill = color;
    this.overloadArrow.fill = color;
  }
}

plattorBasics.register('BarMeterNode', BarMeterNode);
export default BarMeterNode;
