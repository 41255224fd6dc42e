// The heights of a string, in centimeters, under y_tt + 2γ·y_t = v²·y_xx. It has no weight and no stiffness, and its
// slopes are small. A wave moves exactly one point a step: at that ratio the difference equation keeps its shape.

/** A clamp holds the end still, a ring slides freely on a pole, and a damper takes up all that arrives. */
export type FarEnd = 'clamp' | 'ring' | 'damper';

const LAST = 300;

// γ, per second. It holds resonance at four times the drive. Less: the string leaves the screen. More: echoes are faint.
const DRAG = 0.1;

class TautString {
  /** In meters, meters a second and seconds. */
  static readonly LENGTH = 6;
  static readonly SPEED = 2.4;
  static readonly STEP = TautString.LENGTH / LAST / TautString.SPEED;

  /** From the left end to the far one, at equal distances. */
  heights = new Float64Array(LAST + 1);

  private oldHeights = new Float64Array(LAST + 1);

  /** Of the point nearest to `x` meters. */
  heightAt(x: number): number {
    return this.heights[Math.round((x / TautString.LENGTH) * LAST)];
  }

  /** The greatest distance of a point from the rest line. */
  get reach(): number {
    return this.heights.reduce((most, height) => Math.max(most, Math.abs(height)), 0);
  }

  /** Takes one step, and returns the greatest distance that a point has moved. */
  step(leftHeight: number, farEnd: FarEnd): number {
    const g = DRAG * TautString.STEP;
    const { heights: y, oldHeights: next } = this;

    // A new height needs the old one of its own point only, so it can take its place.
    for (let i = 1; i <= LAST; i++) {
      const right = i < LAST ? y[i + 1] : y[i - 1];
      next[i] = (y[i - 1] + right - (1 - g) * next[i]) / (1 + g);
    }
    next[0] = leftHeight;
    if (farEnd !== 'ring') {
      next[LAST] = farEnd === 'clamp' ? 0 : y[LAST - 1];
    }
    this.heights = next;
    this.oldHeights = y;

    let moved = 0;
    for (let i = 0; i <= LAST; i++) {
      moved = Math.max(moved, Math.abs(next[i] - y[i]));
    }
    return moved;
  }

  flatten(): void {
    this.heights.fill(0);
    this.oldHeights.fill(0);
  }
}

export default TautString;
