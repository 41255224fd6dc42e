// Force or energy against displacement: the curve of the present spring constant, and a point on it where the spring is.

import displacementString from 'string!SPRUNGL/displacement';
import displacementColonString from 'string!SPRUNGL/displacementColon';
import energyColonString from 'string!SPRUNGL/energyColon';
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import ControlPanel from '#sims/common/ControlPanel';
import type { NumberFormat } from '#sims/common/format';
import Plot, { type PlotOptions } from '#sims/common/Plot';
import SwitchedNode from '#sims/common/SwitchedNode';
import type SingleSpringSystem from '#sims/sprungl/model/SingleSpringSystem';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';

export interface SpringPlotOptions extends Omit<PlotOptions, 'xAxis'> {
  /**
   * Draws the curve, while the point takes its height from `value.readout`. The two must agree for
   * each spring constant and displacement, or the point leaves the curve.
   */
  law: (springConstant: number, displacement: number) => number;
  color: string;
  /** The point's height. */
  value: PlotValue;
  /** Where the curve leaves room for the numbers. */
  valuesAt: 'leftTop' | 'centerTop';
  valuesVisibleProperty: ReadOnlyProperty<boolean>;
  /** For a force: shades the triangle under the line, and adds its energy to the numbers. */
  areaVisibleProperty?: ReadOnlyProperty<boolean>;
}

interface PlotValue {
  readout: ReadOnlyProperty<number>;
  label: string;
  format: NumberFormat;
}

const { DISPLACEMENT_FORMAT, ENERGY_FORMAT } = SprunglConstants;

const VALUES_WIDTH = 230;
const VALUES_MARGIN = 5;

class SpringPlot extends Plot {
  static readonly AREA_FILL = new Color(SprunglColors.ENERGY).withAlpha(0.55);

  constructor(system: SingleSpringSystem, options: SpringPlotOptions) {
    const { displacementProperty, springConstantProperty } = system;
    const { range } = system.drivenProperty;
    const { law, color, value, areaVisibleProperty = new Property(false) } = options;
    // The range of the driven value becomes the axis of displacement, so the system must be one
    // that is driven by displacement.
    super({ ...options, xAxis: { label: displacementString, range, tickSpacing: 0.5, format: DISPLACEMENT_FORMAT } });

    const { cleanup } = this;
    const curve = this.addCurve({ color, lineWidth: 3.5 });
    // The curve is computed anew only when the spring constant changes.
    cleanup.link(springConstantProperty, (k) => curve.setFunction((x) => law(k, x), range.min, range.max));

    // What moves with the arm is made of nodes, so that a drag leaves the curve's canvas alone.
    const transform = this.transformProperty.value;
    const origin = transform.modelToViewXY(0, 0);
    // Copies, because both points are moved in place below and the origin must stay. `foot` keeps
    // the origin's y and so remains on the axis.
    const [foot, tip] = [origin.copy(), origin.copy()];
    const triangle = new Shape().polygon([origin, foot, tip]);
    const area = new Path(triangle, { fill: SpringPlot.AREA_FILL, boundsMethod: 'safePadding' });
    const dashed = { stroke: SprunglColors.DISPLACEMENT, lineWidth: 1.5, lineDash: [4, 4] };
    const [upright, level] = [new Line(0, 0, 0, 0, dashed), new Line(0, 0, 0, 0, dashed)];
    const dot = new Circle(8, { fill: color, stroke: 'white', lineWidth: 2.5 });
    // With a force of 100 at 0.5, the corners are (0, 0), (0.5, 0) and (0.5, 100) before they are
    // turned into view coordinates. The triangle holds the same point objects, which change
    // without its knowledge, so it must be told last, when both have moved.
    const multilink = Property.multilink([displacementProperty, value.readout], (x, y) => {
      tip.setXY(transform.modelToViewX(x), transform.modelToViewY(y));
      foot.x = tip.x;
      dot.translation = tip;
      upright.setLine(tip.x, origin.y, tip.x, tip.y);
      level.setLine(origin.x, tip.y, tip.x, tip.y);
      triangle.invalidatePoints();
    });
    cleanup.own(multilink);
    cleanup.link(areaVisibleProperty, (isVisible) => area.setVisible(isVisible));

    // The set of numbers depends on the area, since its energy gets a row only while it is shaded.
    // Without a flag for the area, the default false leaves two rows.
    const values = cleanup.own(
      new SwitchedNode(areaVisibleProperty, (hasArea) => createValues(system, options, hasArea)),
    );
    cleanup.link(options.valuesVisibleProperty, (isVisible) => values.setVisible(isVisible));
    // The area lies under the dashed lines, and the numbers lie over both.
    this.overlay.children = [area, upright, level, values];
    // Outside the overlay, which would cut it in half at the ends of the axis.
    this.addChild(dot);
  }
}

/**
 * Builds the panel of displacement, the point's value and, with the area, the energy. The spoken
 * label is the visible one without its final colon; a label without one stays as it is.
 */
function createValues(system: SingleSpringSystem, options: SpringPlotOptions, hasArea: boolean): Node {
  const { width, height, value, valuesAt } = options;
  const values = [
    { readout: system.displacementProperty, label: displacementColonString, format: DISPLACEMENT_FORMAT },
    value,
  ];
  if (hasArea) {
    values.push({ readout: system.energyProperty, label: energyColonString, format: ENERGY_FORMAT });
  }
  // `valuesAt` serves twice: as the name of the option that places the panel, and as the point of
  // the plot's bounds, less the margin, where it goes. `leftTop` gives (5, 5), and `centerTop`
  // gives (width / 2, 5).
  return new ControlPanel(
    values.map((row) => ({ ...row, spokenLabel: row.label.replace(/:$/, '') })),
    { panelWidth: VALUES_WIDTH, [valuesAt]: new Bounds2(0, 0, width, height).eroded(VALUES_MARGIN)[valuesAt] },
  );
}

sprungl.register('SpringPlot', SpringPlot);
export default SpringPlot;
