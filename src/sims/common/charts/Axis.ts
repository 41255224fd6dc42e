// The numbers along one side of a chart, with a grid line for each. A level axis runs right from the origin and has its
// numbers below; an upright one runs up and has them at the left. The range may change: the texts are used again.
import type Range from '#mox/Range';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import ticksOf from '#sims/common/charts/ticksOf';
import type { NumberFormat } from '#sims/common/format';
import live, { type Live } from '#sims/common/live';
import palette, { type Look } from '#sims/common/palette';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

type Span = readonly [min: number, max: number];

/** Range and spacing are in the units of the values, whatever the format's `scale` shows. */
export interface AxisOptions {
  range: Live<Range | Span>;
  /** The ticks take its `scale`; their decimals are those that they need. */
  format?: Live<NumberFormat>;
  /** By default a round number that leaves room for the texts. */
  tickSpacing?: number;
}

interface AxisLayout {
  isLevel: boolean;
  length: number;
  /** How far the grid lines reach into the chart. */
  depth: number;
  look: Look;
}

const TICK_LENGTH = 5;
const LABEL_GAP = 3;

// The least distance between two ticks whose spacing is not given. Smaller: numbers of four digits touch.
const LEVEL_ROOM = 43;
const UPRIGHT_ROOM = 34;

class Axis extends Node {
  readonly spanProperty: ReadOnlyProperty<Span>;
  readonly formatProperty: ReadOnlyProperty<NumberFormat>;

  private readonly layout: AxisLayout;
  private readonly tickSpacing: number | undefined;
  private readonly lines: Path;
  private readonly labels: Text[] = [];

  constructor({ range, format = {}, tickSpacing }: AxisOptions, layout: AxisLayout) {
    super({ pickable: false });
    this.layout = layout;
    this.tickSpacing = tickSpacing;
    this.lines = new Path(null, { stroke: layout.depth > 0 ? layout.look.border : layout.look.mutedText });
    this.addChild(this.lines);

    const toSpan = (range: Range | Span): Span => ('min' in range ? [range.min, range.max] : range);
    this.spanProperty = this.cleanup.own(new DerivedProperty([live.toProperty(range)], toSpan));
    this.formatProperty = live.toProperty(format);
    this.cleanup.lazyLink(this.formatProperty, () => this.update());
    this.spanProperty.link(() => this.update());
  }

  /** From the axis's start, in view units. */
  distanceOf(value: number): number {
    const span = this.spanProperty.value;
    return ((value - span[0]) / (span[1] - span[0])) * this.layout.length;
  }

  private update(): void {
    const { isLevel, length, depth, look } = this.layout;
    const ticks = ticksOf({
      range: this.spanProperty.value,
      format: this.formatProperty.value,
      spacing: this.tickSpacing,
      mostSteps: Math.max(1, length / (isLevel ? LEVEL_ROOM : UPRIGHT_ROOM)),
    });
    while (this.labels.length < ticks.length) {
      const label = new Text('', { font: palette.tickFont, fill: look.mutedText });
      this.labels.push(label);
      this.addChild(label);
    }

    const shape = new Shape();
    for (const [index, label] of this.labels.entries()) {
      const tick = ticks[index];
      label.visible = tick !== undefined;
      if (!tick) {
        continue;
      }
      const distance = this.distanceOf(tick.value);
      label.text = tick.text;
      if (isLevel) {
        shape.moveTo(distance, TICK_LENGTH).lineTo(distance, -depth);
        label.mutate({ centerX: distance, top: TICK_LENGTH + LABEL_GAP });
      } else {
        shape.moveTo(-TICK_LENGTH, -distance).lineTo(depth, -distance);
        label.mutate({ right: -TICK_LENGTH - LABEL_GAP, centerY: -distance });
      }
    }
    this.lines.shape = shape;
  }
}

export default Axis;
