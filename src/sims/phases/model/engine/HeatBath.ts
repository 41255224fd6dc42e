// Holds the molecules at a temperature, which in the engine is the mean of m·v² for each way of moving.
import type Random from '#mox/Random';
import type MoleculeDataSet from '#sims/phases/model/engine/MoleculeDataSet';

// The share of the way to the bath's temperature that a step goes, by scaling all speeds alike.
const RESCALING_RATE = 0.16;
// Molecules that stand still are not scaled up as if this ratio were infinite.
const MAX_TEMPERATURE_RATIO = 4;

// Friction, and random kicks that make up for it: 0.9952² + 0.00955 = 1. With scaling alone, all the energy would
// gather in the drift and spin of one cold lump.
const FRICTION = 0.9952;
const KICK_VARIANCE = 0.00955;

class HeatBath {
  private readonly molecules: MoleculeDataSet;
  private readonly random: Random;

  constructor(molecules: MoleculeDataSet, random: Random) {
    this.molecules = molecules;
    this.random = random;
  }

  /** Gives all molecules new velocities of this temperature, whose sum is 0. */
  stir(temperature: number): void {
    const { vx, vy, spin, count } = this.molecules;
    vx.fill(0);
    vy.fill(0);
    spin.fill(0);
    for (let i = 0; i < count; i++) {
      this.kick(i, 0, Math.sqrt(temperature));
    }
    for (const velocities of [vx, vy]) {
      const mean = velocities.reduce((sum, velocity) => sum + velocity, 0) / count;
      for (let i = 0; i < count; i++) {
        velocities[i] -= mean;
      }
    }
  }

  /** One step of the bath, for the molecules up to `ceiling`. */
  apply(temperature: number, ceiling: number): void {
    const { y, vx, count } = this.molecules;
    const ratio = Math.min(MAX_TEMPERATURE_RATIO, temperature / this.measure(ceiling));
    const factor = FRICTION * Math.sqrt(1 + RESCALING_RATE * (ratio - 1));
    const deviation = Math.sqrt(KICK_VARIANCE * temperature);
    let push = 0;
    let kicked = 0;
    for (let i = 0; i < count; i++) {
      if (y[i] <= ceiling) {
        push += this.kick(i, factor, deviation);
        kicked++;
      }
    }
    // Kicks that do not add up to 0 would slide a solid over the smooth floor, to a wall within a minute.
    for (let i = 0; i < count; i++) {
      if (y[i] <= ceiling) {
        vx[i] -= push / kicked;
      }
    }
  }

  private measure(ceiling: number): number {
    const { y, vx, vy, spin, count, kind } = this.molecules;
    let sum = 0;
    let ways = 0;
    for (let i = 0; i < count; i++) {
      if (y[i] <= ceiling) {
        sum += vx[i] * vx[i] + vy[i] * vy[i] + kind.inertia * spin[i] * spin[i];
        ways += kind.inertia > 0 ? 3 : 2;
      }
    }
    return sum / Math.max(1, ways);
  }

  /** Returns the kick's horizontal part. */
  private kick(i: number, factor: number, deviation: number): number {
    const { vx, vy, spin, kind } = this.molecules;
    const { random } = this;
    const push = deviation * random.nextGaussian();
    vx[i] = vx[i] * factor + push;
    vy[i] = vy[i] * factor + deviation * random.nextGaussian();
    if (kind.inertia > 0) {
      spin[i] = spin[i] * factor + (deviation / Math.sqrt(kind.inertia)) * random.nextGaussian();
    }
    return push;
  }
}

export default HeatBath;
