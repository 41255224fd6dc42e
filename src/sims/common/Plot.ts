// Curves over two axes with ticks and units. The origin is the grid's upper left corner; the texts stand around it.
//
//   const plot = new Plot({
//     width: 480, height: 320,
//     xAxis: { label: displacementString, range: [-1, 1], format: { unit: 'm' } },
//     yAxis: { label: energyString, range: [0, 200], format: { unit: 'J' } },
//   });
//   plot.addCurve({ color: palette.elasticEnergy }).setFunction((x) => (k * x * x) / 2, -1, 1);
//
// The curves are numbers on one canvas, so they can change in every frame.
import descriptionPattern from 'string!COMMON/plot.descriptionPattern';
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import Axis, { type AxisOptions } from '#sims/common/charts/Axis';
import type Curve from '#sims/common/charts/Curve';
import type { CurveOptions } from '#sims/common/charts/Curve';
import CurveCanvas from '#sims/common/charts/CurveCanvas';
import format from '#sims/common/format';
import palette, { type Look } from '#sims/common/palette';
import HBox from '#vellar/nodes/HBox';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';

export interface PlotAxisOptions extends AxisOptions {
  /** Rich text. The unit follows it in brackets. */
  label: string;
}

export interface PlotOptions extends Omit<NodeOptions, 'children'> {
  /** Of the grid. */
  width: number;
  height: number;
  xAxis: PlotAxisOptions;
  yAxis: PlotAxisOptions;
  look?: Look;
}

const TITLE_GAP = 10;
const TICK_LABEL_HEIGHT = 26;
const LEGEND_LINE_LENGTH = 18;
const LEGEND_GAP = 14;

class Plot extends Node {
  /** From the axes' units to the plot's frame: places a marker, and lets `makeDraggable` drag one. */
  readonly transformProperty: ReadOnlyProperty<ModelViewTransform2>;

  /** For the page's markers and notes: over the curves, and cut off at the grid's edges. */
  readonly overlay: Node;

  private readonly grid: Bounds2;
  private readonly look: Look;
  private readonly xAxis: Axis;
  private readonly canvas: CurveCanvas;
  private readonly legend: Node;

  constructor({ width, height, xAxis: x, yAxis: y, look = palette.light, ...options }: PlotOptions) {
    super();
    const { cleanup } = this;
    const grid = new Bounds2(0, 0, width, height);
    const xAxis = cleanup.own(new Axis(x, { isLevel: true, length: width, depth: height, look })).setY(height);
    const yAxis = cleanup.own(new Axis(y, { isLevel: false, length: height, depth: width, look })).setY(height);
    this.grid = grid;
    this.look = look;
    this.xAxis = xAxis;
    this.transformProperty = cleanup.own(
      new DerivedProperty([xAxis.spanProperty, yAxis.spanProperty], ([minX, maxX], [minY, maxY]) =>
        ModelViewTransform2.createRectangleInvertedYMapping(new Bounds2(minX, minY, maxX, maxY), grid),
      ),
    );

    const zeroLines = new Path(null, { stroke: look.mutedText, lineWidth: 1.5 });
    this.transformProperty.link((transform) => {
      const zero = grid.closestPointTo(transform.modelToViewXY(0, 0));
      zeroLines.shape = new Shape().moveTo(0, zero.y).lineTo(width, zero.y).moveTo(zero.x, 0).lineTo(zero.x, height);
    });

    const xTitle = this.createTitle(x.label, xAxis, { centerX: width / 2, top: height + TICK_LABEL_HEIGHT });
    const yTitle = this.createTitle(y.label, yAxis, { left: 0, bottom: -TITLE_GAP });
    this.canvas = cleanup.own(new CurveCanvas(grid, this.transformProperty));
    this.overlay = new Node({ clipArea: Shape.bounds(grid) });
    this.legend = new Node({ y: xTitle.bottom + TITLE_GAP / 2 });

    const paper = new Rectangle(grid, { fill: look.panel, stroke: look.border });
    this.children = [paper, xAxis, yAxis, zeroLines, xTitle, yTitle, this.legend, this.canvas, this.overlay];
    this.mutate({
      tagName: 'div',
      labelContent: StringUtils.fillIn(descriptionPattern, { x: format.plain(x.label), y: format.plain(y.label) }),
      ...options,
    });
  }

  /** A later curve is drawn over an earlier one. */
  addCurve({ color = this.look.accent, label, fill = null, lineWidth = 3, lineDash = [] }: CurveOptions = {}): Curve {
    if (label) {
      this.addToLegend(label, new Line(0, 0, LEGEND_LINE_LENGTH, 0, { stroke: color, lineWidth, lineDash }));
    }
    return this.canvas.addCurve({ color, fill, lineWidth, lineDash });
  }

  /** For curves over time, on an axis such as −10 to 0: this x stands at the 0. What has left the plot is forgotten. */
  scrollTo(x: number): void {
    this.canvas.scroll(x, this.xAxis.spanProperty.value[0]);
  }

  private createTitle(label: string, { formatProperty }: Axis, place: NodeOptions): RichText {
    const title = new RichText('', { font: palette.font, fill: this.look.text, maxWidth: this.grid.width });
    this.cleanup.link(formatProperty, ({ unit }) => title.setText(unit ? `${label} (${unit})` : label).mutate(place));
    return title;
  }

  /** The entries fill rows as wide as the grid. */
  private addToLegend(label: string, sample: Node): void {
    const text = new RichText(label, { font: palette.font, fill: this.look.text });
    const entry = new HBox({ children: [sample, text], spacing: 5, maxWidth: this.grid.width });
    const last = this.legend.children.at(-1);
    const fits = last && last.right + LEGEND_GAP + entry.width <= this.grid.width;
    entry.mutate(fits ? { left: last.right + LEGEND_GAP, top: last.top } : { left: 0, top: last?.bottom ?? 0 });
    this.legend.addChild(entry);
  }
}

export default Plot;
