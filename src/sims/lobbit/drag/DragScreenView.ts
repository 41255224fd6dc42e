// The field, with a slider for each thing that the drag on a ball depends on, and arrows for the forces.
import forcesString from 'string!LOBBIT/forces';
import summaryString from 'string!LOBBIT/summary.drag';
import BooleanProperty from '#pulvo/BooleanProperty';
import LobbitScreenView from '#sims/lobbit/common/view/LobbitScreenView';
import ShotArrowsNode from '#sims/lobbit/common/view/ShotArrowsNode';
import type DragModel from '#sims/lobbit/drag/DragModel';
import lobbit from '#sims/lobbit/lobbit';

/**
 * Builds the shared view with rows for three of the model's properties and a flag row for the
 * force arrows. The same flag goes to the base class as an option and into the row, so that both
 * work on one state.
 */
class DragScreenView extends LobbitScreenView {
  private readonly showForcesProperty: BooleanProperty;

  constructor(model: DragModel) {
    // A local at first, since the base class needs it in its options and `this` cannot be used
    // until super returns.
    const showForcesProperty = new BooleanProperty(true);
    super(model, {
      summary: summaryString,
      showForcesProperty,
      rows: [
        model.massProperty,
        model.diameterProperty,
        model.dragCoefficientProperty,
        { flag: showForcesProperty, label: forcesString, icon: ShotArrowsNode.createIcon('force') },
      ],
    });
    this.showForcesProperty = showForcesProperty;
  }

  /**
   * The flag belongs to the view and not to the model, so resetting the model would leave it as
   * the user set it.
   */
  protected override resetView(): void {
    super.resetView();
    this.showForcesProperty.reset();
  }
}

lobbit.register('DragScreenView', DragScreenView);
export default DragScreenView;
