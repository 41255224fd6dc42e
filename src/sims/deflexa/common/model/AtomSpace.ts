// The square round one atom, whose center is the origin, with y up. Each idea of the atom is a subclass that says which
// way an alpha particle takes through it.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import deflexa from '#sims/deflexa/deflexa';

/** The exact way of one particle. Its clock `s` is a length: the time, times the speed far from the atom. */
export interface Trajectory {
  /** When it reaches the line of the lower edge. */
  readonly start: number;
  /** The angle between its directions long before and long after, in radians. */
  readonly deflection: number;
  findPosition(s: number, result: Vector2): Vector2;
}

// e²/4πε₀, in MeV·fm.
const COULOMB_CONSTANT = 1.44;

abstract class AtomSpace {
  readonly bounds: Bounds2;
  private readonly protonCountProperty: ReadOnlyProperty<number>;

  constructor(protonCountProperty: ReadOnlyProperty<number>, bounds: Bounds2) {
    this.protonCountProperty = protonCountProperty;
    this.bounds = bounds;
  }

  /** d = 2Ze²/4πε₀E, where a particle would stop that flew head-on at all the atom's charge in one point. */
  get closestApproach(): number {
    return (2 * this.protonCountProperty.value * COULOMB_CONSTANT) / DFXConstants.ALPHA_ENERGY;
  }

  /** `offset` is the particle's x far below the atom. */
  abstract createTrajectory(offset: number): Trajectory;
}

deflexa.register('AtomSpace', AtomSpace);
export default AtomSpace;
