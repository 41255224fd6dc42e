// The plank, and a supply of bricks, people and crates that never runs out.
import BalanceModel from '#sims/tiltrum/model/BalanceModel';
import Boy from '#sims/tiltrum/model/Boy';
import BrickStack from '#sims/tiltrum/model/BrickStack';
import Girl from '#sims/tiltrum/model/Girl';
import Man from '#sims/tiltrum/model/Man';
import type Mass from '#sims/tiltrum/model/Mass';
import MysteryMass from '#sims/tiltrum/model/MysteryMass';
import Woman from '#sims/tiltrum/model/Woman';
import tiltrum from '#sims/tiltrum/tiltrum';

const CRATES = { A: 15, B: 25, C: 35, D: 50 };

class BalanceLabModel extends BalanceModel {
  /** One of each kind, to be copied. */
  readonly supply: readonly Mass[] = [
    ...[1, 2, 3, 4].map((count) => new BrickStack(count)),
    ...[Boy, Girl, Woman, Man].map((Person) => new Person()),
    ...Object.entries(CRATES).map(([letter, massValue]) => new MysteryMass(massValue, letter)),
  ];

  /** Its home is the supply. */
  protected override arriveHome(mass: Mass): void {
    this.masses.remove(mass);
  }
}

tiltrum.register('BalanceLabModel', BalanceLabModel);
export default BalanceLabModel;
