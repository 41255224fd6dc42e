// A sweater with 40 pairs of a fixed positive charge and an electron that a balloon can take.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import frizwell from '#sims/frizwell/frizwell';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';

export interface SweaterPair {
  readonly location: Vector2;
  /** The balloon that has its electron, or null while the pair is whole. */
  readonly takerProperty: Property<BalloonModel | null>;
}

const COLUMNS = 5;
const ROWS = 8;

class SweaterModel {
  readonly bounds = new Bounds2(20, 50, 320, 490);

  readonly pairs: readonly SweaterPair[] = Array.from({ length: COLUMNS * ROWS }, (_, index) => ({
    location: new Vector2(90 + 40 * (index % COLUMNS), 130 + 40 * Math.floor(index / COLUMNS)),
    takerProperty: new Property<BalloonModel | null>(null),
  }));

  readonly chargeProperty = new DerivedProperty(
    this.pairs.map(({ takerProperty }) => takerProperty),
    (...takers) => takers.filter(Boolean).length,
  );

  /** Gives up the paired electron that is nearest to a balloon with that center, if one lies under it. */
  giveElectron(balloon: BalloonModel, center: Vector2): boolean {
    let nearest: SweaterPair | null = null;
    for (const pair of this.pairs) {
      const { x, y } = pair.location.minus(center);
      const isUnder = Math.hypot(x / balloon.width, y / balloon.height) <= 0.5;
      if (isUnder && !pair.takerProperty.value && Math.hypot(x, y) < (nearest?.location.distance(center) ?? Infinity)) {
        nearest = pair;
      }
    }
    nearest?.takerProperty.set(balloon);
    return nearest !== null;
  }

  takeElectronsBack(balloon: BalloonModel): void {
    for (const { takerProperty } of this.pairs) {
      if (takerProperty.value === balloon) {
        takerProperty.reset();
      }
    }
  }
}

frizwell.register('SweaterModel', SweaterModel);
export default SweaterModel;
