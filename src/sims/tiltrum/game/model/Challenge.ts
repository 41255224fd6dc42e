// One problem of the game: what lies on the plank, what holds it, and what the player may move.
import type { ColumnState } from '#sims/tiltrum/model/ColumnState';
import type Mass from '#sims/tiltrum/model/Mass';
import type { MassDistancePair } from '#sims/tiltrum/model/Plank';

abstract class Challenge {
  abstract readonly initialColumnState: ColumnState;
  readonly fixedMasses: readonly MassDistancePair[];
  /** With the distance at which it balances the fixed ones. */
  readonly movableMass: MassDistancePair | null;

  constructor(fixedMasses: readonly MassDistancePair[], movableMass: Mass | null = null) {
    this.fixedMasses = fixedMasses;
    this.movableMass = movableMass && { mass: movableMass, distance: -this.fixedMoment / movableMass.massValue };
  }

  /** Σ m·d of the fixed masses, in kg·m. It is exact. */
  get fixedMoment(): number {
    return this.fixedMasses.reduce((sum, { mass, distance }) => sum + mass.massValue * distance, 0);
  }

  /** What lies on the plank when the answer is shown, from left to right. */
  get solution(): MassDistancePair[] {
    return this.fixedMasses.concat(this.movableMass ?? []).sort((a, b) => a.distance - b.distance);
  }

  /** "20@-1 10@2": the same for two challenges that ask for the same sum. */
  toString(): string {
    return this.solution.map(({ mass, distance }) => `${mass.massValue}@${distance}`).join(' ');
  }
}

export default Challenge;
