// Two springs in a row, each half as long as the system. Both carry the whole force, so their displacements add:
// 1/k = 1/k₁ + 1/k₂.
import leftSpringString from 'string!SPRUNGL/leftSpring';
import rightSpringString from 'string!SPRUNGL/rightSpring';
import DerivedProperty from '#pulvo/DerivedProperty';
import type Quantity from '#sims/common/Quantity';
import SpringSystem, { type Spring } from '#sims/sprungl/model/SpringSystem';
import TwoSpringSystem from '#sims/sprungl/model/TwoSpringSystem';
import sprungl from '#sims/sprungl/sprungl';

class SeriesSystem extends TwoSpringSystem {
  readonly leftSpring = this.createSpring(this.firstConstant);
  readonly rightSpring = this.createSpring(this.secondConstant);

  /** Where the two meet, in meters from the wall. */
  readonly jointProperty = new DerivedProperty(
    [this.leftSpring.displacementProperty],
    (x) => SpringSystem.LENGTH / 2 + x,
  );

  constructor() {
    super(leftSpringString, rightSpringString, (left, right) => (left * right) / (left + right));
  }

  private createSpring(springConstantProperty: Quantity): Spring {
    const { appliedForceProperty, springForceProperty } = this;
    const displacementProperty = new DerivedProperty(
      [appliedForceProperty, springConstantProperty],
      (force, k) => force / k,
    );
    return { springConstantProperty, displacementProperty, springForceProperty };
  }
}

sprungl.register('SeriesSystem', SeriesSystem);
export default SeriesSystem;
