// The ball's energies, in each of the kit's charts.
import energyString from 'string!SAMPLE/energy';
import kineticString from 'string!SAMPLE/kinetic';
import potentialString from 'string!SAMPLE/potential';
import timeString from 'string!SAMPLE/time';
import DerivedProperty from '#pulvo/DerivedProperty';
import BarChart, { type Bar } from '#sims/common/BarChart';
import niceCeiling from '#sims/common/charts/niceCeiling';
import Plot from '#sims/common/Plot';
import palette, { type Look } from '#sims/common/palette';
import type Node from '#vellar/nodes/Node';
import BallModel from './BallModel.ts';

/**
 * Shows a ball model's kinetic and potential energy as bars or as curves over time. Both forms
 * take their labels, colors and value properties from one list and their energy axis from one
 * derived range, so they agree in color and scale. The bars are handed the properties themselves,
 * while the curves sample them when the model's time changes.
 */
export type Chart = 'curves' | 'bars';

const JOULES = { unit: 'J', decimals: 1 };

/** Level, for a panel. */
export function createEnergyBars(model: BallModel, look: Look): Node {
  return new BarChart(energiesOf(model), { ...axisOf(model), isLevel: true, length: 216, look });
}

export function createEnergyChart(model: BallModel, chart: Chart, look: Look): Node {
  if (chart === 'bars') {
    return new BarChart(energiesOf(model), { ...axisOf(model), length: 200, look, x: 520, y: 256 });
  }
  const plot = new Plot({
    width: 280,
    height: 170,
    xAxis: { label: timeString, range: [-5, 0], format: { unit: 's' } },
    yAxis: { label: energyString, ...axisOf(model) },
    look,
    x: 440,
    y: 48,
  });
  for (const { label, color, valueProperty } of energiesOf(model)) {
    const curve = plot.addCurve({ label, color });
    // The energy is read at the moment the time changes, so the model has to bring its energies up
    // to date before it sets the time. A time of 0 empties the curve instead of adding a point.
    model.timeProperty.link((time) => (time === 0 ? curve.clear() : curve.add(time, valueProperty.value)));
  }
  model.timeProperty.link((time) => plot.scrollTo(time));
  return plot;
}

function energiesOf(model: BallModel): Bar[] {
  return [
    { label: kineticString, valueProperty: model.kineticEnergyProperty, color: palette.kineticEnergy },
    { label: potentialString, valueProperty: model.potentialEnergyProperty, color: palette.potentialEnergy },
  ];
}

/** It holds the energy of a ball that is dropped from the top. */
function axisOf({ gravityProperty }: BallModel) {
  // The upper end follows gravity. No mass enters the product, so the joules are those of a ball
  // of 1 kg.
  const range = new DerivedProperty(
    [gravityProperty],
    (gravity) => [0, niceCeiling(gravity * BallModel.BOUNDS.height)] as const,
  );
  return { range, format: JOULES };
}
