// The bar of a charge: its length shows the magnitude, and its color the sign.
import PLTBConstants from '#sims/plattor-basics/common/PLTBConstants';
import BarMeterNode from '#sims/plattor-basics/common/view/meters/BarMeterNode';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

class PlateChargeBarMeterNode extends BarMeterNode {
  override setValue(charge: number): void {
    super.setValue(Math.abs(charge));
    this.setBarColor(charge >= 0 ? PLTBConstants.POSITIVE_CHARGE_COLOR : PLTBConstants.NEGATIVE_CHARGE_COLOR);
  }
}

plattorBasics.register('PlateChargeBarMeterNode', PlateChargeBarMeterNode);
export default PlateChargeBarMeterNode;
