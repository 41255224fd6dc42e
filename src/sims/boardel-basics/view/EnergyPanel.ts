// The skater's energies, as bars or as curves over the last seconds.
import chartString from 'string!BOARDEL_BASICS/chart';
import barsString from 'string!BOARDEL_BASICS/chart.bars';
import curvesString from 'string!BOARDEL_BASICS/chart.curves';
import energyString from 'string!BOARDEL_BASICS/energy';
import kineticString from 'string!BOARDEL_BASICS/energy.kinetic';
import potentialString from 'string!BOARDEL_BASICS/energy.potential';
import thermalString from 'string!BOARDEL_BASICS/energy.thermal';
import totalString from 'string!BOARDEL_BASICS/energy.total';
import timeString from 'string!BOARDEL_BASICS/time';
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type BoardelBasicsModel from '#sims/boardel-basics/model/BoardelBasicsModel';
import type SkaterState from '#sims/boardel-basics/model/SkaterState';
import BarChart from '#sims/common/BarChart';
import ControlPanel from '#sims/common/ControlPanel';
import type Curve from '#sims/common/charts/Curve';
import Plot from '#sims/common/Plot';
import palette from '#sims/common/palette';
import Node from '#vellar/nodes/Node';

interface Energy {
  label: string;
  color: string;
  of: (state: SkaterState) => number;
  lineWidth?: number;
  lineDash?: number[];
}

const ENERGIES: Energy[] = [
  { label: kineticString, color: palette.kineticEnergy, of: (state) => state.getKineticEnergy() },
  { label: potentialString, color: palette.potentialEnergy, of: (state) => state.getPotentialEnergy() },
  // Its red and the kinetic green are one color to many eyes, so its curve is the thicker one.
  { label: thermalString, color: palette.thermalEnergy, of: (state) => state.thermalEnergy, lineWidth: 4 },
  { label: totalString, color: palette.totalEnergy, of: (state) => state.getTotalEnergy(), lineDash: [7, 4] },
];

const CHARTS = [
  { value: false, label: barsString },
  { value: true, label: curvesString },
];

// The heaviest skater at the greatest height just fits.
const AXIS = { range: [0, 7000], format: { unit: 'J', decimals: 0 }, tickSpacing: 2000 } as const;
const SECONDS = 10;

// The curves have less room than the bars, so their axis ends at the next multiple of this above the total, in joules.
const PLOT_STEP = 500;

// What the panel needs beside its chart, and what a plot needs beside its grid.
const CHOICE_HEIGHT = 56;
const PLOT_TEXTS = { width: 50, height: 124 };
const BAR_AXIS_HEIGHT = 30;

class EnergyPanel extends ControlPanel {
  private readonly showsCurvesProperty: Property<boolean>;
  private readonly curves: Curve[];
  private readonly fitPlot: () => void;

  constructor(model: BoardelBasicsModel, height: number) {
    const room = new Bounds2(0, 0, palette.rowWidth, height - CHOICE_HEIGHT);
    const showsCurvesProperty = new Property(false);

    // Hidden bars stand still, since their numbers are costly to lay out.
    const barStateProperty = new Property(model.skaterProperty.value);
    const bars = createBars(barStateProperty, room);
    Property.multilink([model.skaterProperty, showsCurvesProperty], (state, showsCurves) => {
      if (!showsCurves) {
        barStateProperty.value = state;
      }
    });

    const rangeProperty = new Property<readonly [number, number]>(AXIS.range);
    const plot = createPlot(room, rangeProperty);
    const curves = ENERGIES.map(({ label, color, lineWidth = 2.5, lineDash }) =>
      plot.addCurve({ label, color, lineWidth, lineDash }),
    );
    plot.leftTop = room.leftTop;
    const fitPlot = () => {
      const top = findPlotTop(curves.at(-1)!, model.skaterProperty.value.getTotalEnergy());
      if (top !== rangeProperty.value[1]) {
        rangeProperty.value = [0, top];
      }
    };
    model.timeProperty.lazyLink((time) => {
      for (const [index, curve] of curves.entries()) {
        curve.add(time, ENERGIES[index].of(model.skaterProperty.value));
      }
      plot.scrollTo(time);
      fitPlot();
    });

    showsCurvesProperty.link((showsCurves) => {
      bars.visible = !showsCurves;
      plot.visible = showsCurves;
    });
    super([
      { choice: showsCurvesProperty, label: chartString, items: CHARTS, columns: 2 },
      new Node({ children: [bars, plot], localBounds: room }),
    ]);
    this.showsCurvesProperty = showsCurvesProperty;
    this.curves = curves;
    this.fitPlot = fitPlot;
    fitPlot();
  }

  reset(): void {
    this.showsCurvesProperty.reset();
    for (const curve of this.curves) {
      curve.clear();
    }
    this.fitPlot();
  }
}

function createBars(stateProperty: Property<SkaterState>, room: Bounds2): Node {
  const pitch = (room.height - BAR_AXIS_HEIGHT) / ENERGIES.length;
  return new BarChart(
    ENERGIES.map(({ label, color, of }) => ({ label, color, valueProperty: new DerivedProperty([stateProperty], of) })),
    { ...AXIS, isLevel: true, length: room.width, pitch, barWidth: 0.42 * pitch, bottom: room.bottom },
  );
}

/** Above the total, as it is now and as far back as its curve reaches. */
function findPlotTop({ coordinates }: Curve, total: number): number {
  let greatest = total;
  for (let index = 1; index < coordinates.length; index += 2) {
    greatest = Math.max(greatest, coordinates[index]);
  }
  return PLOT_STEP * (Math.floor(Math.round(greatest) / PLOT_STEP) + 1);
}

function createPlot(room: Bounds2, range: Property<readonly [number, number]>): Plot {
  return new Plot({
    width: room.width - PLOT_TEXTS.width,
    height: room.height - PLOT_TEXTS.height,
    xAxis: { label: timeString, range: [-SECONDS, 0], format: { unit: 's' }, tickSpacing: 5 },
    yAxis: { label: energyString, range, format: AXIS.format },
  });
}

export default EnergyPanel;
