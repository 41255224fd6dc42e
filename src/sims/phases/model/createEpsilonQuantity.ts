// The depth of the adjustable atom's well, as both screens offer it.
import depthString from 'string!PHASES/wellDepth';
import Quantity from '#sims/common/Quantity';
import CNDConstants from '#sims/phases/CNDConstants';
import ConfigurableCondraAtom from '#sims/phases/model/atoms/ConfigurableCondraAtom';

export default function createEpsilonQuantity(): Quantity {
  return new Quantity(ConfigurableCondraAtom.DEFAULT_INTERACTION_POTENTIAL, {
    label: depthString,
    unit: 'K',
    range: [CNDConstants.MIN_EPSILON, CNDConstants.MAX_EPSILON],
    step: 2,
  });
}
