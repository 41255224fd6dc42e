// What springs in series and in parallel share: their ranges, and that the force drives them.

import RangeWithValue from '#mox/RangeWithValue';
import type Quantity from '#sims/common/Quantity';
import SpringSystem from '#sims/sprungl/model/SpringSystem';
import sprungl from '#sims/sprungl/sprungl';

/**
 * Creates both constants, and keeps them for subclasses to build their springs from. A subclass's
 * field initializers run after this constructor returns, so they can read firstConstant and
 * secondConstant.
 */
class TwoSpringSystem extends SpringSystem {
  protected readonly firstConstant: Quantity;
  protected readonly secondConstant: Quantity;

  constructor(firstLabel: string, secondLabel: string, combine: (first: number, second: number) => number) {
    const first = SpringSystem.createConstant(firstLabel, new RangeWithValue(200, 800, 200));
    const second = SpringSystem.createConstant(secondLabel, new RangeWithValue(200, 800, 300));
    // At the softest, two springs of 200 in series make 100, so 100 N moves the arm 1 m.
    super([first, second], combine, { appliedForceRange: new RangeWithValue(-100, 100, 0) });
    this.firstConstant = first;
    this.secondConstant = second;
  }
}

sprungl.register('TwoSpringSystem', TwoSpringSystem);
export default TwoSpringSystem;
