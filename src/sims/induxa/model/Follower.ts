// A number that follows a target as a critically damped spring does, by the exact solution. A finger's positions come
// in jerks, and their differences would show as spikes of voltage.

// Per second. Larger: the jerks come through. Smaller: the magnet trails the finger by more than 80 ms.
const OMEGA = 25;

class Follower {
  value = 0;
  private velocity = 0;

  /** Nearer to the target than this, it lands there and rests. */
  private readonly tolerance: number = 0;

  constructor(value: number, tolerance: number) {
    this.value = value;
    this.tolerance = tolerance;
  }

  step(target: number, dt: number): void {
    const offset = this.value - target;
    const drift = this.velocity + OMEGA * offset;
    const decay = Math.exp(-OMEGA * dt);
    this.value = target + (offset + drift * dt) * decay;
    this.velocity = (this.velocity - OMEGA * drift * dt) * decay;
    // One that passes through its target at speed has not arrived.
    if (Math.abs(this.value - target) < this.tolerance && Math.abs(this.velocity) < OMEGA * this.tolerance) {
      this.restAt(target);
    }
  }

  restAt(value: number): void {
    this.value = value;
    this.velocity = 0;
  }
}

export default Follower;
