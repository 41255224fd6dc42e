// One spring, between the bars of its energy and the trace of its height.
import elasticString from 'string!BOUNCEL/elastic';
import gravitationalString from 'string!BOUNCEL/gravitational';
import heightZeroString from 'string!BOUNCEL/heightZero';
import kineticString from 'string!BOUNCEL/kinetic';
import periodTraceString from 'string!BOUNCEL/periodTrace';
import summaryString from 'string!BOUNCEL/summary.energy';
import thermalString from 'string!BOUNCEL/thermal';
import totalString from 'string!BOUNCEL/total';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import type BouncelModel from '#sims/bouncel/model/BouncelModel';
import type Mass from '#sims/bouncel/model/Mass';
import type Spring from '#sims/bouncel/model/Spring';
import BouncelScreenView from '#sims/bouncel/view/BouncelScreenView';
import LevelLine from '#sims/bouncel/view/LevelLine';
import PeriodTraceNode from '#sims/bouncel/view/PeriodTraceNode';
import EnergyChart from '#sims/common/EnergyChart';
import followChosen from '#sims/common/followChosen';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';

const { TRANSFORM } = BouncelConstants;

// Between the scale and the names of the lines, and well above the masses.
const CHART = { length: 196, barWidth: 24, pitch: 62 };

/**
 * Adds the chart, the trace and the zero line to the shared screen, all for the first spring of
 * the model.
 */
class EnergyScreenView extends BouncelScreenView {
  constructor(model: BouncelModel) {
    const [spring] = model.springs;
    // The checkbox row comes after the slider of the spring constant. Its flag does two things:
    // `Spring.advance` records heights only while it is set, and the trace node is visible only
    // then.
    super(model, summaryString, [{ flag: spring.periodTraceVisibilityProperty, label: periodTraceString }]);

    const zeroLine = new LevelLine(heightZeroString, palette.light.accent, 'rightBelow');
    zeroLine.x = TRANSFORM.modelToViewX(spring.positionProperty.value.x);
    // `Spring.begin` puts this level at the lowest point of the new swing, or at the floor's limit
    // if that is higher. With 0.25 kg, 25 N/m and a gravity of 9.8, a mass let go at displacement
    // 0 has its equilibrium at −0.098 m and the line at −0.196 m.
    spring.zeroYPositionProperty.link((height) => zeroLine.setLevel(height));
    // Without a mass the spring leaves the zero level as it was, so the line would mark a swing
    // that is over.
    spring.massAttachedProperty.link((mass) => zeroLine.setVisible(mass !== null));

    const panel = new SimPanel(createChart(spring), {
      yMargin: 12,
      left: 78,
      top: 46,
    });
    // The zero line is added last so that it lies over the paper of the trace.
    this.wallLayer.addChild(panel).addChild(new PeriodTraceNode(spring)).addChild(zeroLine);
  }
}

function createChart({ massAttachedProperty }: Spring): EnergyChart {
  // The bars have to follow whichever mass hangs, as each Mass keeps its own account. The key type
  // admits only names that end in EnergyProperty.
  const hanging = (key: keyof Mass & `${string}EnergyProperty`) =>
    followChosen(massAttachedProperty, (mass) => mass[key]);
  // The first four add up to the last. If a swing began with 0.5 J and 0.3 J is left in the first
  // three, `Spring.publish` sets thermal to 0.2 J and the total to 0.5 J.
  const bars = [
    { label: kineticString, valueProperty: hanging('kineticEnergyProperty'), color: palette.kineticEnergy },
    {
      label: gravitationalString,
      valueProperty: hanging('gravitationalEnergyProperty'),
      color: palette.potentialEnergy,
    },
    { label: elasticString, valueProperty: hanging('elasticEnergyProperty'), color: palette.elasticEnergy },
    { label: thermalString, valueProperty: hanging('thermalEnergyProperty'), color: palette.thermalEnergy },
    { label: totalString, valueProperty: hanging('totalEnergyProperty'), color: palette.totalEnergy },
  ];
  // Unlike the bars, this value is not renewed at each step. The spring sets it when a swing
  // begins or is stopped.
  return new EnergyChart(bars, hanging('initialTotalEnergyProperty'), CHART);
}

export default EnergyScreenView;
