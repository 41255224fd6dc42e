// The swing of a device. It runs in whole periods, and its phase is summed, so that neither its switch nor a new
// frequency makes a jump.

export type Disturbance = 'continuous' | 'pulse';

// In periods. Without it, rounding can end a period of exactly 30 steps in the 31st.
const TOLERANCE = 1e-9;

class Oscillator {
  /** What the present period is. Null while the device stands still. */
  disturbance: Disturbance | null = null;

  /** In periods. */
  private phase = 0;
  private readonly nextPeriod: () => Disturbance | null;

  /** `nextPeriod` is asked whenever a period could begin. Until it answers, `disturbance` is that of the last one. */
  constructor(nextPeriod: () => Disturbance | null) {
    this.nextPeriod = nextPeriod;
  }

  /** Between −1 and 1. A pulse swells and fades, which leaves less of a wake than one period of a sine. */
  get value(): number {
    const angle = 2 * Math.PI * this.phase;
    return Math.sin(angle) * (this.disturbance === 'pulse' ? 1.5 * Math.sin(angle / 2) ** 2 : 1);
  }

  advance(periods: number): void {
    if (this.disturbance === null) {
      this.disturbance = this.nextPeriod();
      return;
    }
    this.phase += periods;
    if (this.phase >= 1 - TOLERANCE) {
      this.disturbance = this.nextPeriod();
      this.phase = this.disturbance ? this.phase - 1 : 0;
    }
  }

  stop(): void {
    this.disturbance = null;
    this.phase = 0;
  }
}

export default Oscillator;
