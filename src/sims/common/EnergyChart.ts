// Level bars for the kinds of energy, in joules. The axis ends at a round number above the total. Only its ends bear
// numbers, and those within its length, so that the chart fits a narrow panel at any range.
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import BarChart, { type Bar, type BarChartOptions } from '#sims/common/BarChart';
import niceCeiling from '#sims/common/charts/niceCeiling';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

export type EnergyChartOptions = Pick<BarChartOptions, 'length' | 'barWidth' | 'pitch' | 'look'>;

const AXIS_BASELINE = 18;

class EnergyChart extends Node {
  /** `totalProperty` is the total as it was last set, so that the axis stands still while the energy changes its form. */
  constructor(bars: readonly Bar[], totalProperty: ReadOnlyProperty<number>, options: EnergyChartOptions) {
    const { length, look = palette.light } = options;
    const endProperty = new DerivedProperty([totalProperty], niceCeiling);
    const decimalsProperty = new DerivedProperty([totalProperty], decimalsFor);
    const chart = new BarChart(bars, {
      isLevel: true,
      showAxis: false,
      ...options,
      range: new DerivedProperty([endProperty], (end) => [0, end] as const),
      format: new DerivedProperty([decimalsProperty], (decimals) => ({ unit: 'J', decimals })),
    });

    const style = { font: palette.tickFont, fill: look.mutedText, y: AXIS_BASELINE };
    const start = new Text('0', style);
    const end = new Readout(endProperty, { ...style, format: { unit: 'J', digits: 1 }, align: 'right', x: length });
    super({ children: [chart, start, end], localBounds: chart.bounds.withMaxX(length).withMaxY(start.bottom) });
  }
}

/** So that no value has more than four digits. */
function decimalsFor(total: number): number {
  return total > 99.99 ? 1 : total > 9.999 ? 2 : 3;
}

export default EnergyChart;
