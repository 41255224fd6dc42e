// The last five velocities of a drag along one axis. A pointer moves in jerks, so only their mean says how fast it is.
const LENGTH = 5;

class VelocityHistory extends Array<number> {
  /** Where the next entry goes. */
  counter = 0;

  constructor() {
    super(LENGTH);
    this.restart(0);
  }

  get mean(): number {
    return this.reduce((sum, velocity) => sum + velocity) / LENGTH;
  }

  record(velocity: number): void {
    this[this.counter] = velocity;
    this.counter = (this.counter + 1) % LENGTH;
  }

  restart(velocity: number): void {
    this.fill(velocity);
    this.counter = 0;
  }
}

export default VelocityHistory;
