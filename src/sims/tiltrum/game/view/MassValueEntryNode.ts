// The slider on which the player gives the crate's mass.
import ControlPanel from '#sims/common/ControlPanel';
import type Quantity from '#sims/common/Quantity';

class MassValueEntryNode extends ControlPanel {
  readonly massValueProperty: Quantity;

  constructor(massValueProperty: Quantity, panelWidth: number) {
    super([massValueProperty], { panelWidth });
    this.massValueProperty = massValueProperty;
  }
}

export default MassValueEntryNode;
