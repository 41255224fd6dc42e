// Weigh a crate by balancing it with a known mass.
import Challenge from '#sims/tiltrum/game/model/Challenge';
import type Mass from '#sims/tiltrum/model/Mass';
import MysteryMass from '#sims/tiltrum/model/MysteryMass';
import tiltrum from '#sims/tiltrum/tiltrum';

class MassEntryChallenge extends Challenge {
  /**
   * The plank is free from the start, so the player can find the balance by trying.
   */
  readonly initialColumnState = 'noColumns';

  static create(mysteryValue: number, distance: number, knownMass: Mass): MassEntryChallenge {
    // The crate is fixed and the known mass movable: a crate of 40 kg at −0.5 m gives 20 kg the
    // distance 20 / 20 = 1 m.
    return new MassEntryChallenge([{ mass: new MysteryMass(mysteryValue, 'X'), distance }], knownMass);
  }

  get crate(): Mass {
    return this.fixedMasses[0].mass;
  }
}

tiltrum.register('MassEntryChallenge', MassEntryChallenge);
export default MassEntryChallenge;
