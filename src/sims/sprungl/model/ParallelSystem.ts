// Two springs side by side. A bar that cannot tilt gives both the same displacement, so their forces add: k = k₁ + k₂.
import bottomSpringString from 'string!SPRUNGL/bottomSpring';
import topSpringString from 'string!SPRUNGL/topSpring';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Quantity from '#sims/common/Quantity';
import type { Spring } from '#sims/sprungl/model/SpringSystem';
import TwoSpringSystem from '#sims/sprungl/model/TwoSpringSystem';
import sprungl from '#sims/sprungl/sprungl';

class ParallelSystem extends TwoSpringSystem {
  readonly topSpring = this.createSpring(this.firstConstant);
  readonly bottomSpring = this.createSpring(this.secondConstant);

  constructor() {
    super(topSpringString, bottomSpringString, (top, bottom) => top + bottom);
  }

  private createSpring(springConstantProperty: Quantity): Spring {
    const { displacementProperty } = this;
    const springForceProperty = new DerivedProperty([springConstantProperty, displacementProperty], (k, x) => -k * x);
    return { springConstantProperty, displacementProperty, springForceProperty };
  }
}

sprungl.register('ParallelSystem', ParallelSystem);
export default ParallelSystem;
