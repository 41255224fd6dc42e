// The field, with arrows for the velocity and the forces.
import forcesString from 'string!LOBBIT/forces';
import summaryString from 'string!LOBBIT/summary.vectors';
import velocityString from 'string!LOBBIT/velocity';
import BooleanProperty from '#pulvo/BooleanProperty';
import LobbitScreenView from '#sims/lobbit/common/view/LobbitScreenView';
import ShotArrowsNode from '#sims/lobbit/common/view/ShotArrowsNode';
import lobbit from '#sims/lobbit/lobbit';
import type VectorsModel from '#sims/lobbit/vectors/VectorsModel';

/**
 * Builds the shared view with a row for the mass and two flag rows, one for the velocity arrows
 * and one for the force arrows. Each flag is given to the base class twice, as an option and in
 * its row, and is kept here as well for the reset.
 */
class VectorsScreenView extends LobbitScreenView {
  private readonly flags: BooleanProperty[];

  constructor(model: VectorsModel) {
    // Both flags are locals because super needs them before `this` exists. They start true, and a
    // reset brings them back to that.
    const showVelocityProperty = new BooleanProperty(true);
    const showForcesProperty = new BooleanProperty(true);
    super(model, {
      summary: summaryString,
      showVelocityProperty,
      showForcesProperty,
      rows: [
        model.massProperty,
        'separator',
        { flag: showVelocityProperty, label: velocityString, icon: ShotArrowsNode.createIcon('velocity') },
        { flag: showForcesProperty, label: forcesString, icon: ShotArrowsNode.createIcon('force') },
      ],
    });
    // A flag that has a row but is missing here would keep its setting through a reset.
    this.flags = [showVelocityProperty, showForcesProperty];
  }

  protected override resetView(): void {
    super.resetView();
    for (const flag of this.flags) {
      flag.reset();
    }
  }
}

lobbit.register('VectorsScreenView', VectorsScreenView);
export default VectorsScreenView;
