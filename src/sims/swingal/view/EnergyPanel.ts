// The choice of a pendulum, and the bars of its energy.
import kineticString from 'string!SWINGAL/kinetic';
import measuredPendulumString from 'string!SWINGAL/measuredPendulum';
import pendulumPattern from 'string!SWINGAL/pendulumPattern';
import potentialString from 'string!SWINGAL/potential';
import thermalString from 'string!SWINGAL/thermal';
import totalString from 'string!SWINGAL/total';
import ChoiceControl from '#sims/common/ChoiceControl';
import EnergyChart from '#sims/common/EnergyChart';
import followChosen from '#sims/common/followChosen';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import type Pendulum from '#sims/swingal/model/Pendulum';
import type SwingalModel from '#sims/swingal/model/SwingalModel';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import createBob from '#sims/swingal/view/createBob';
import VBox from '#vellar/nodes/VBox';

const { LOOK, SIDE_PANEL_OPTIONS, SIDE_ROW_WIDTH } = SwingalConstants;

class EnergyPanel extends SimPanel {
  /**
   * Both parts share chosenPendulumProperty: the choice writes it, and the bars read through it,
   * so neither needs to know the other. The period timer follows the same property.
   */
  constructor({ pendulums, chosenPendulumProperty, hasSecondProperty }: SwingalModel) {
    // Enabled only while the second pendulum is there. When that goes, the model itself returns to
    // the first, so the choice cannot be left on a hidden pendulum.
    const choice = new ChoiceControl(chosenPendulumProperty, {
      label: measuredPendulumString,
      items: pendulums.map((value) => ({
        value,
        label: value.name(pendulumPattern),
        picture: createBob(value).node.setScaleMagnitude(0.72),
      })),
      rowWidth: SIDE_ROW_WIDTH,
      look: LOOK,
      enabledProperty: hasSecondProperty,
    });

    // The key type admits only names of Pendulum members that end in EnergyProperty, so a misspelt
    // one does not compile.
    const chosen = (key: keyof Pendulum & `${string}EnergyProperty`) =>
      followChosen(chosenPendulumProperty, (pendulum) => pendulum[key]);
    // The first three add up to the fourth: friction moves energy into the thermal bar and leaves
    // the total as it was.
    const bars = [
      { label: kineticString, valueProperty: chosen('kineticEnergyProperty'), color: palette.kineticEnergy },
      { label: potentialString, valueProperty: chosen('potentialEnergyProperty'), color: palette.potentialEnergy },
      { label: thermalString, valueProperty: chosen('thermalEnergyProperty'), color: palette.thermalEnergy },
      { label: totalString, valueProperty: chosen('totalEnergyProperty'), color: palette.totalEnergy },
    ];
    // The initial total is handed over beside the bars, not as one of them. It is also taken from
    // the chosen pendulum, so it changes together with their values.
    const chart = new EnergyChart(bars, chosen('initialTotalEnergyProperty'), {
      length: SIDE_ROW_WIDTH,
      pitch: 41,
      look: LOOK,
    });
    super(new VBox({ spacing: 4, children: [choice, chart] }), SIDE_PANEL_OPTIONS);
  }
}

export default EnergyPanel;
