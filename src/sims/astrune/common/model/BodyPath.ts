// The last places of a body, in a ring that forgets the oldest.

const CAPACITY = 1000;

class BodyPath {
  length = 0;

  private readonly xs = new Float64Array(CAPACITY);
  private readonly ys = new Float64Array(CAPACITY);
  private count = 0;

  /** Index 0 is the oldest point. */
  getX(index: number): number {
    return this.xs[this.slotOf(index)];
  }

  getY(index: number): number {
    return this.ys[this.slotOf(index)];
  }

  /** Passes over a point that is nearer than `spacing` to the newest. */
  add(x: number, y: number, spacing: number): void {
    const newest = this.length - 1;
    if (newest >= 0 && (x - this.getX(newest)) ** 2 + (y - this.getY(newest)) ** 2 < spacing ** 2) {
      return;
    }
    this.xs[this.count % CAPACITY] = x;
    this.ys[this.count % CAPACITY] = y;
    this.count++;
    this.length = Math.min(this.count, CAPACITY);
  }

  clear(): void {
    this.count = 0;
    this.length = 0;
  }

  private slotOf(index: number): number {
    return (this.count - this.length + index) % CAPACITY;
  }
}

export default BodyPath;
