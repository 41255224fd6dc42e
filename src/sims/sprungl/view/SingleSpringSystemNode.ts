// One spring between wall and arm.

import type SingleSpringSystem from '#sims/sprungl/model/SingleSpringSystem';
import SprunglColors from '#sims/sprungl/SprunglColors';
import sprungl from '#sims/sprungl/sprungl';
import type EnergyViewProperties from '#sims/sprungl/view/EnergyViewProperties';
import type IntroViewProperties from '#sims/sprungl/view/IntroViewProperties';
import SystemNode, { type SystemNodeOptions } from '#sims/sprungl/view/SystemNode';

class SingleSpringSystemNode extends SystemNode {
  /** The spring's force is shown only on a screen that has a box for it. */
  constructor(
    system: SingleSpringSystem,
    properties: IntroViewProperties | EnergyViewProperties,
    options?: SystemNodeOptions,
  ) {
    super(system, properties, options);
    this.addCoil(system.springConstantProperty, { color: SprunglColors.SINGLE_SPRING });
    if ('springForceVectorVisibleProperty' in properties) {
      this.addSpringForce(system.springForceProperty, { visibleProperty: properties.springForceVectorVisibleProperty });
    }
  }
}

sprungl.register('SingleSpringSystemNode', SingleSpringSystemNode);
export default SingleSpringSystemNode;
