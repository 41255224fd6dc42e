// A place on the rope that one puller of its team can hold. It moves with the cart.
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';

export type Team = 'left' | 'right';

class Knot {
  readonly type: Team;
  /** 1 is nearest to the cart. */
  readonly number: number = 0;
  /** From the middle of the cart, in meters. */
  readonly offset: number = 0;
  readonly xProperty: ReadOnlyProperty<number>;

  constructor(number: number, offset: number, cartXProperty: ReadOnlyProperty<number>) {
    this.type = offset < 0 ? 'left' : 'right';
    this.number = number;
    this.offset = offset;
    this.xProperty = new DerivedProperty([cartXProperty], (cartX) => cartX + offset);
  }
}

pushkaBasics.register('Knot', Knot);
export default Knot;
