// One spring, driven by its force or by its displacement.
import springConstantString from 'string!SPRUNGL/springConstant';
import type RangeWithValue from '#mox/RangeWithValue';
import type Quantity from '#sims/common/Quantity';
import SpringSystem, { type Drive } from '#sims/sprungl/model/SpringSystem';
import sprungl from '#sims/sprungl/sprungl';

/**
 * The key of the second range, for force or displacement, decides what is driven.
 */
export type SingleSpringSystemOptions = { springConstantRange: RangeWithValue } & Drive;

class SingleSpringSystem extends SpringSystem {
  readonly springConstantProperty: Quantity;

  constructor(options: SingleSpringSystemOptions) {
    const constant = SpringSystem.createConstant(springConstantString, options.springConstantRange);
    // With one spring, the equivalent constant is the spring's own. The same Quantity goes to the
    // base class, which resets it, and to the field below.
    super([constant], (k) => k, options);
    this.springConstantProperty = constant;
  }
}

sprungl.register('SingleSpringSystem', SingleSpringSystem);
export default SingleSpringSystem;
