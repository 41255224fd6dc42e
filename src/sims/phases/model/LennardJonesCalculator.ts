// The Lennard-Jones potential u(r) = 4ε((σ/r)¹² − (σ/r)⁶) and its two forces. Lengths are in picometers, energies in
// electron volts. Forces are in piconewtons, which are kg·pm/s².
import phases from '#sims/phases/phases';

const ELECTRON_VOLTS_PER_KELVIN = 8.617333e-5;
const PICONEWTON_PICOMETERS_PER_ELECTRON_VOLT = 160_217.66;

class LennardJonesCalculator {
  private sigma = 0;
  private epsilon = 0;

  /** `epsilon` is ε/k, in kelvins. */
  constructor(sigma: number, epsilon: number) {
    this.setSigma(sigma);
    this.setEpsilon(epsilon);
  }

  getSigma(): number {
    return this.sigma;
  }

  setSigma(sigma: number): void {
    this.sigma = sigma;
  }

  /** ε/k in kelvins. */
  getEpsilon(): number {
    return this.epsilon;
  }

  setEpsilon(epsilon: number): void {
    this.epsilon = epsilon;
  }

  /** ε in electron volts. */
  getWellDepth(): number {
    return this.epsilon * ELECTRON_VOLTS_PER_KELVIN;
  }

  calculateLjPotential(distance: number): number {
    const sixth = this.sixthPower(distance);
    return 4 * this.getWellDepth() * sixth * (sixth - 1);
  }

  calculateAttractiveLjForce(distance: number): number {
    return (24 * this.getWellDepth() * PICONEWTON_PICOMETERS_PER_ELECTRON_VOLT * this.sixthPower(distance)) / distance;
  }

  calculateRepulsiveLjForce(distance: number): number {
    return 2 * this.sixthPower(distance) * this.calculateAttractiveLjForce(distance);
  }

  /** Where the two forces cancel: the bottom of the well. */
  calculateMinimumForceDistance(): number {
    return 2 ** (1 / 6) * this.sigma;
  }

  /** Where an atom that is let go on the well's inner side turns round. Infinite from σ inward: it escapes. */
  calculateOuterTurningDistance(distance: number): number {
    return this.sigma / Math.max(0, 1 - this.sixthPower(distance)) ** (1 / 6);
  }

  private sixthPower(distance: number): number {
    const square = (this.sigma * this.sigma) / (distance * distance);
    return square * square * square;
  }
}

phases.register('LennardJonesCalculator', LennardJonesCalculator);
export default LennardJonesCalculator;
