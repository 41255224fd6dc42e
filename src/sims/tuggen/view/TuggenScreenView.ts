// The bench with a slate and a golden sphere, and the check box that holds their size.
import constantSizeString from 'string!TUGGEN/constantSize';
import summaryString from 'string!TUGGEN/summary';
import FlagControl from '#sims/common/FlagControl';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import BallNode from '#sims/quadrix/view/BallNode';
import BenchScreenView from '#sims/quadrix/view/BenchScreenView';
import type TuggenModel from '#sims/tuggen/model/TuggenModel';
import colors from '#sims/tuggen/view/colors';

class TuggenScreenView extends BenchScreenView {
  constructor(model: TuggenModel) {
    super(model, {
      summary: summaryString,
      balls: [new BallNode(colors.slate), new BallNode(colors.gold)],
      arrowScale: 200 / 1e-6,
      colors: { arrowFill: palette.force, arrowStroke: null, text: palette.light.text, backing: colors.background },
      hasTable: true,
    });
    // Low enough for the label of a force to pass under it.
    this.addPanels(
      'rightTop',
      new SimPanel(new FlagControl(model.constantSizeProperty, { label: constantSizeString }), { yMargin: 0 }),
    );
  }
}

export default TuggenScreenView;
