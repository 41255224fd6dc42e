// A level ruler with its upper left corner at the origin. The scale starts `insetsWidth` from there.

import Shape from '#quask/Shape';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import type Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface RulerNodeOptions extends Omit<NodeOptions, 'children'> {
  backgroundFill?: PaintValue;
  backgroundStroke?: PaintValue;
  backgroundLineWidth?: number;
  /** The blank ends. Without them the first and the last tick are left out, with their labels. */
  insetsWidth?: number;
  majorTickFont?: Font;
  majorTickHeight?: number;
  majorTickStroke?: PaintValue;
  majorTickLineWidth?: number;
  minorTickHeight?: number;
  minorTickStroke?: PaintValue;
  minorTickLineWidth?: number;
  minorTicksPerMajorTick?: number;
  unitsFont?: Font;
  /** The units follow the label of this tick. They shrink to fit before the next label, and vanish if they cannot. */
  unitsMajorTickIndex?: number;
  unitsSpacing?: number;
  tickMarksOnTop?: boolean;
  tickMarksOnBottom?: boolean;
}

const FONT = new QorvFont(18);

const DEFAULTS = {
  backgroundFill: 'rgb(236, 225, 113)',
  backgroundStroke: 'black',
  backgroundLineWidth: 1,
  insetsWidth: 14,
  majorTickFont: FONT,
  majorTickStroke: 'black',
  majorTickLineWidth: 1,
  minorTickStroke: 'black',
  minorTickLineWidth: 1,
  minorTicksPerMajorTick: 0,
  unitsFont: FONT,
  unitsMajorTickIndex: 0,
  unitsSpacing: 3,
  tickMarksOnTop: true,
  tickMarksOnBottom: true,
} satisfies RulerNodeOptions;

// The share of a step by which a tick may lie beyond the scale. Without it, rounding can cost the last tick.
const STEP_TOLERANCE = 1e-9;

class RulerNode extends Node {
  /** `width` is that of the scale. The labels are those of the major ticks from the left; an empty one is left out. */
  constructor(
    width: number,
    height: number,
    majorTickWidth: number,
    majorTickLabels: readonly string[],
    units: string,
    providedOptions?: RulerNodeOptions,
  ) {
    super();
    const options = { ...DEFAULTS, majorTickHeight: 0.2 * height, minorTickHeight: 0.1 * height, ...providedOptions };
    const { insetsWidth, unitsSpacing, unitsMajorTickIndex } = options;
    const body = new Rectangle(0, 0, width + 2 * insetsWidth, height, {
      fill: options.backgroundFill,
      stroke: options.backgroundStroke,
      lineWidth: options.backgroundLineWidth,
    });

    const stepsPerMajorTick = options.minorTicksPerMajorTick + 1;
    const step = majorTickWidth / stepsPerMajorTick;
    const lastIndex = Math.floor(width / step + STEP_TOLERANCE);
    const majorTicks = new Shape();
    const minorTicks = new Shape();
    const labels: Text[] = [];
    const textAt = (x: number, text: string, font: Font) =>
      new Text(text, { font, pickable: false, centerX: x, centerY: height / 2 });

    for (let index = 0; index <= lastIndex; index++) {
      if (insetsWidth === 0 && (index === 0 || index === lastIndex)) {
        continue;
      }
      const x = insetsWidth + index * step;
      const isMajor = index % stepsPerMajorTick === 0;
      const [ticks, length] = isMajor ? [majorTicks, options.majorTickHeight] : [minorTicks, options.minorTickHeight];
      if (options.tickMarksOnTop) {
        ticks.moveTo(x, 0).lineTo(x, length);
      }
      if (options.tickMarksOnBottom) {
        ticks.moveTo(x, height - length).lineTo(x, height);
      }
      const label = isMajor && majorTickLabels[index / stepsPerMajorTick];
      if (label) {
        labels.push(textAt(x, label, options.majorTickFont));
      }
    }

    // An empty label has no bounds, so a digit stands in for its baseline.
    const unitsTickX = insetsWidth + unitsMajorTickIndex * majorTickWidth;
    const unitsTickLabel = majorTickLabels[unitsMajorTickIndex];
    const anchor = textAt(unitsTickX, unitsTickLabel || '0', options.majorTickFont);
    const left = (unitsTickLabel ? anchor.right : unitsTickX) + unitsSpacing;
    const nextLabel = labels.find(({ centerX }) => centerX > unitsTickX + majorTickWidth / 2);
    const room = Math.min(nextLabel?.left ?? Infinity, body.right) - unitsSpacing - left;
    const unitsLabel = new Text(room > 0 ? units : '', { font: options.unitsFont, pickable: false });
    if (unitsLabel.text) {
      unitsLabel.setMaxWidth(room).mutate({ left, y: anchor.y });
    }

    this.children = [
      body,
      unitsLabel,
      ...labels,
      new Path(majorTicks, { stroke: options.majorTickStroke, lineWidth: options.majorTickLineWidth, pickable: false }),
      new Path(minorTicks, { stroke: options.minorTickStroke, lineWidth: options.minorTickLineWidth, pickable: false }),
    ];
    this.mutate(options);
  }
}

vellarQorv.register('RulerNode', RulerNode);
export default RulerNode;
