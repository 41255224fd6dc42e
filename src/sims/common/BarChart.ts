// Bars on one axis, each with its label and value. Upright bars stand side by side, the label under each and the value
// over it. Level bars lie one under another, with label and value in a line above each, and so fit a panel.
//
//   new BarChart([{ label: kineticString, valueProperty: model.kineticProperty, color: palette.kineticEnergy }, …], {
//     range: [0, 7000], format: { unit: 'J' }, length: 200,
//   });
//
// The origin is where the axis begins: at the lower left of the bars. A bar grows from zero; one that is too long for the
// axis ends in a point. Nothing is made when a value changes.
import Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Axis, { type AxisOptions } from '#sims/common/charts/Axis';
import format from '#sims/common/format';
import live, { type Live } from '#sims/common/live';
import palette, { type Look } from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SpokenText from '#sims/common/SpokenText';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface Bar {
  /** Rich text. */
  label: string;
  valueProperty: ReadOnlyProperty<number>;
  color: PaintValue;
}

/** `format` is also that of the values. */
export interface BarChartOptions extends AxisOptions, Omit<NodeOptions, 'children'> {
  /** Of the axis. */
  length: number;
  isLevel?: boolean;
  barWidth?: number;
  /** From one bar to the next. Upright, it is also the room of a label and a value. */
  pitch?: number;
  /** Screen readers get them in any case. */
  showValues?: Live<boolean>;
  /** False leaves out the ticks and their numbers. */
  showAxis?: boolean;
  /**
   * For an only, upright bar. Its label stands over the axis, with the unit, as the title of a `Plot` does, and its value
   * under the bar.
   */
  isTitled?: boolean;
  look?: Look;
}

type Layout = Required<Pick<BarChartOptions, 'length' | 'isLevel' | 'barWidth' | 'pitch' | 'isTitled' | 'look'>>;

const UPRIGHT = { barWidth: 44, pitch: 84 };
const LEVEL = { barWidth: 14, pitch: 44 };

// From a bar's track to the baseline of a text above it, and to the top of a text under it.
const TEXT_GAP = 7;
const TEXT_HEIGHT = 17;
const POINT_LENGTH = 9;

// The share of the axis by which a value may be too long. Without it, a total that just fills it gets a point.
const TOLERANCE = 1e-6;

class BarChart extends Node {
  private readonly layout: Layout;
  private readonly axis: Axis;

  constructor(bars: readonly Bar[], options: BarChartOptions) {
    super();
    const { length, isLevel = false, look = palette.light, showValues = true, isTitled = false } = options;
    const { barWidth, pitch } = { ...(isLevel ? LEVEL : UPRIGHT), ...options };
    const { cleanup } = this;
    this.layout = { length, isLevel, barWidth, pitch, isTitled, look };

    // Grid lines would run through the texts between level bars.
    const depth = isLevel ? 0 : bars.length * pitch;
    this.axis = cleanup.own(new Axis(options, { isLevel, length, depth, look }));
    const { formatProperty } = this.axis;
    const hasAxis = options.showAxis ?? true;
    if (hasAxis) {
      if (!isLevel) {
        this.addChild(new Rectangle(0, -length, depth, length, { fill: look.panel, stroke: look.border }));
      }
      this.addChild(this.axis);
    }

    const values = new Node();
    cleanup.link(live.toProperty(showValues), (isShown) => values.setVisible(isShown));
    for (const [index, bar] of bars.entries()) {
      // In a level chart the side of the bar that is up; in an upright one its middle.
      const at = isLevel ? -barWidth - (bars.length - 1 - index) * pitch : (index + 0.5) * pitch;
      this.addChild(this.createBar(bar, isLevel ? at + barWidth / 2 : at));
      values.addChild(this.createValue(bar, at));
      this.addChild(this.createLabel(bar, at));
    }
    this.addChild(values);
    if (hasAxis && !isLevel) {
      this.addChild(this.createGround(depth));
    }

    const properties = [formatProperty, ...bars.map(({ valueProperty }) => valueProperty)];
    const sentenceOf = ({ label, valueProperty }: Bar) =>
      `${format.plain(label)}: ${format.spoken(valueProperty.value, formatProperty.value)}.`;
    this.addChild(cleanup.own(new SpokenText(properties, () => bars.map(sentenceOf).join(' '))));

    // Fixed, so that a panel around the chart is not laid out again when a number changes.
    const texts = TEXT_GAP + TEXT_HEIGHT;
    const room = isLevel
      ? new Bounds2(0, -barWidth - (bars.length - 1) * pitch - texts, length, 0)
      : new Bounds2(0, -length - POINT_LENGTH - texts, depth, 0);
    this.mutate({ localBounds: room.union(this.localBounds), pickable: false, ...options });
  }

  /** The line on which upright bars stand, or from which they hang. */
  private createGround(width: number): Node {
    const { axis, layout } = this;
    const line = new Line(0, 0, width, 0, { stroke: layout.look.mutedText, lineWidth: 1.5 });
    this.cleanup.link(axis.spanProperty, () => line.setY(-clamp(axis.distanceOf(0), 0, layout.length)));
    return line;
  }

  /** It is drawn lying along x, and turned if it is to stand. */
  private createBar({ valueProperty, color }: Bar, middle: number): Node {
    const { axis, layout } = this;
    const { length, isLevel, barWidth, look } = layout;
    const half = barWidth / 2;
    const bar = new Rectangle({ fill: color, cornerRadius: 3 });
    const point = new Path(`M0 ${-half}L${POINT_LENGTH - 2} 0L0 ${half}Z`, { fill: color, x: length + 2 });

    const update = () => {
      const start = clamp(axis.distanceOf(0), 0, length);
      const distance = axis.distanceOf(valueProperty.value);
      const end = clamp(distance, 0, length);
      bar.setRect(Math.min(start, end), -half, Math.abs(end - start), barWidth);
      point.visible = distance > length * (1 + TOLERANCE);
    };
    this.cleanup.link(valueProperty, update);
    this.cleanup.lazyLink(axis.spanProperty, update);

    // An upright bar stands on a grid, on which a track would read as a full bar.
    if (!isLevel) {
      return new Node({ children: [bar, point], x: middle, rotation: -Math.PI / 2 });
    }
    const track = new Rectangle(0, -half, length, barWidth, { fill: look.track, opacity: 0.45, cornerRadius: 3 });
    return new Node({ children: [track, bar, point], y: middle });
  }

  private createValue({ valueProperty }: Bar, at: number): Node {
    const { length, isLevel, pitch, isTitled, look } = this.layout;
    const place = isLevel
      ? ({ align: 'right', x: length, y: at - TEXT_GAP } as const)
      : ({ align: 'center', x: at, y: isTitled ? this.footY : this.headY, maxWidth: pitch - 4 } as const);
    return this.cleanup.own(new Readout(valueProperty, { format: this.axis.formatProperty, look, ...place }));
  }

  private createLabel({ label }: Bar, at: number): Node {
    const { length, isLevel, pitch, isTitled, look } = this.layout;
    const style = { font: palette.font, fill: look.text };
    if (isTitled) {
      const title = new RichText('', { ...style, y: this.headY });
      this.cleanup.link(this.axis.formatProperty, ({ unit }) => title.setText(unit ? `${label} (${unit})` : label));
      return title;
    }
    const place = isLevel
      ? { maxWidth: 0.6 * length, y: at - TEXT_GAP }
      : { maxWidth: pitch - 4, centerX: at, y: this.footY };
    return new RichText(label, { ...style, ...place });
  }

  /** The baseline over an upright chart. */
  private get headY(): number {
    return -this.layout.length - POINT_LENGTH - TEXT_GAP / 2;
  }

  /** The baseline under it. */
  private get footY(): number {
    return TEXT_GAP + TEXT_HEIGHT;
  }
}

export default BarChart;
