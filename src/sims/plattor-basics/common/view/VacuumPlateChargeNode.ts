// With nothing between the plates, all of the charge is spread over the whole of each.
import PlateChargeNode from '#sims/plattor-basics/common/view/PlateChargeNode';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

class VacuumPlateChargeNode extends PlateChargeNode {
  getPlateCharge(): number {
    return this.capacitor.plateChargeProperty.value;
  }

  getContactXOrigin(): number {
    return -this.getContactWidth() / 2;
  }

  getContactWidth(): number {
    return this.capacitor.plateSizeProperty.value.width;
  }
}

plattorBasics.register('VacuumPlateChargeNode', VacuumPlateChargeNode);
export default VacuumPlateChargeNode;
