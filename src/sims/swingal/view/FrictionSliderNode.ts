// Sets the friction, which is the same for both pendulums.
import type Range from '#mox/Range';
import type Quantity from '#sims/common/Quantity';
import QuantityControl from '#sims/common/QuantityControl';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import swingal from '#sims/swingal/swingal';

// From end to end. With Shift, a key takes single steps.
const KEY_PRESSES = 10;

class FrictionSliderNode extends QuantityControl {
  constructor(frictionProperty: Quantity, frictionRange: Range) {
    super(frictionProperty, { keyboardStep: frictionRange.getLength() / KEY_PRESSES, look: SwingalConstants.LOOK });
  }
}

swingal.register('FrictionSliderNode', FrictionSliderNode);
export default FrictionSliderNode;
