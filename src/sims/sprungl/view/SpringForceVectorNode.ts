// The force of a spring on what holds its right end. At 0 its value stands left of the applied force's.
import springForceString from 'string!SPRUNGL/springForce';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import ForceVectorNode, { type ForceVectorNodeOptions } from '#sims/sprungl/view/ForceVectorNode';

class SpringForceVectorNode extends ForceVectorNode {
  constructor(property: ReadOnlyProperty<number>, options?: ForceVectorNodeOptions) {
    super(property, {
      fill: SprunglColors.SINGLE_SPRING,
      decimalPlaces: SprunglConstants.SPRING_FORCE_DECIMAL_PLACES,
      alignZero: 'right',
      spokenLabel: springForceString,
      ...options,
    });
  }
}

sprungl.register('SpringForceVectorNode', SpringForceVectorNode);
export default SpringForceVectorNode;
