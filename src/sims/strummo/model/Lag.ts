// Follows a target smoothly, through two first-order lags in a row. Without it, the jumps of a pointer or a slider
// would run down the string as stairs.

// Seconds, of each. Shorter: the stairs show. Longer: the wrench trails the finger.
const TIME_CONSTANT = 0.025;

class Lag {
  value = 0;

  private halfway = 0;

  follow(target: number, dt: number): number {
    const share = 1 - Math.exp(-dt / TIME_CONSTANT);
    this.halfway += share * (target - this.halfway);
    this.value += share * (this.halfway - this.value);
    return this.value;
  }

  jumpTo(value: number): void {
    this.halfway = value;
    this.value = value;
  }
}

export default Lag;
