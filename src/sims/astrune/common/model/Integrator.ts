// Moves point masses in a plane by Newton's law between all pairs, F = G·m₁·m₂/r², without softening. It takes
// Runge-Kutta steps of the fourth order, which shorten as two bodies come close.
import type Body from '#sims/astrune/common/model/Body';

// A step, as a share of the time in which the quickest pair moves by its own distance. At 0.02, twenty minutes of
// grazing the star change the energy by 2e-5; the error grows with the fifth power.
const STEP_SHARE = 0.02;

// A body's numbers in the arrays: x, y, vx, vy.
const STRIDE = 4;

// Of each of the four slopes: its share of the step, and how far into the step the next one is taken.
const WEIGHTS = [1 / 6, 1 / 3, 1 / 3, 1 / 6];
const REACHES = [0.5, 0.5, 1, 0];

class Integrator {
  /** The gravitational constant; 0 switches gravity off. */
  g = 0;

  private readonly start: Float64Array;
  private readonly trial: Float64Array;
  private readonly slope: Float64Array;
  private readonly end: Float64Array;

  constructor(mostBodies: number) {
    [this.start, this.trial, this.slope, this.end] = WEIGHTS.map(() => new Float64Array(STRIDE * mostBodies));
  }

  /** The longest step that is still exact, in seconds. Infinite for a single body. */
  findStepSize(bodies: readonly Body[]): number {
    let shortest = Infinity;
    for (let i = 0; i < bodies.length; i++) {
      for (let j = 0; j < i; j++) {
        const a = bodies[i].state;
        const b = bodies[j].state;
        const distance = a.position.distance(b.position);
        const speed = Math.sqrt(a.velocity.distanceSquared(b.velocity) + (this.g * (a.mass + b.mass)) / distance);
        shortest = Math.min(shortest, distance / speed);
      }
    }
    return STEP_SHARE * shortest;
  }

  step(bodies: readonly Body[], h: number): void {
    const { start, trial, slope, end } = this;
    this.load(bodies);
    start.set(trial);
    end.set(trial);
    for (let stage = 0; stage < WEIGHTS.length; stage++) {
      this.findSlope(bodies);
      for (let i = 0; i < bodies.length; i++) {
        const time = bodies[i].configuration.fixed ? 0 : h;
        for (let k = STRIDE * i; k < STRIDE * (i + 1); k++) {
          end[k] += WEIGHTS[stage] * time * slope[k];
          trial[k] = start[k] + REACHES[stage] * time * slope[k];
        }
      }
    }
    for (let i = 0; i < bodies.length; i++) {
      bodies[i].state.position.setXY(end[STRIDE * i], end[STRIDE * i + 1]);
      bodies[i].state.velocity.setXY(end[STRIDE * i + 2], end[STRIDE * i + 3]);
    }
  }

  updateAccelerations(bodies: readonly Body[]): void {
    this.load(bodies);
    this.findSlope(bodies);
    for (let i = 0; i < bodies.length; i++) {
      bodies[i].state.acceleration.setXY(this.slope[STRIDE * i + 2], this.slope[STRIDE * i + 3]);
    }
  }

  private load(bodies: readonly Body[]): void {
    for (let i = 0; i < bodies.length; i++) {
      const { position, velocity } = bodies[i].state;
      this.trial[STRIDE * i] = position.x;
      this.trial[STRIDE * i + 1] = position.y;
      this.trial[STRIDE * i + 2] = velocity.x;
      this.trial[STRIDE * i + 3] = velocity.y;
    }
  }

  /** The rate of change of `trial`. */
  private findSlope(bodies: readonly Body[]): void {
    const { trial, slope } = this;
    for (let i = 0; i < bodies.length; i++) {
      const a = STRIDE * i;
      slope[a] = trial[a + 2];
      slope[a + 1] = trial[a + 3];
      slope[a + 2] = 0;
      slope[a + 3] = 0;
      for (let j = 0; j < i; j++) {
        const b = STRIDE * j;
        const dx = trial[b] - trial[a];
        const dy = trial[b + 1] - trial[a + 1];
        const squared = dx * dx + dy * dy;
        const pull = this.g / (squared * Math.sqrt(squared));
        slope[a + 2] += pull * bodies[j].state.mass * dx;
        slope[a + 3] += pull * bodies[j].state.mass * dy;
        slope[b + 2] -= pull * bodies[i].state.mass * dx;
        slope[b + 3] -= pull * bodies[i].state.mass * dy;
      }
    }
  }
}

export default Integrator;
