// Put a mass where it balances a fixed one. A column keeps the plank from giving the answer away.
import Challenge from '#sims/tiltrum/game/model/Challenge';
import type Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';

class BalanceChallenge extends Challenge {
  readonly initialColumnState = 'singleColumn';

  static create1Fixed1Movable(fixedMass: Mass, distance: number, movableMass: Mass): BalanceChallenge {
    return new BalanceChallenge([{ mass: fixedMass, distance }], movableMass);
  }
}

tiltrum.register('BalanceChallenge', BalanceChallenge);
export default BalanceChallenge;
