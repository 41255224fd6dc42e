// A function made of cubics, one between each two evenly spaced knots, of which the first is at 0. Beyond the outer
// knots the outer cubics go on.
import { clamp } from '#mox/scalars';

/** a + b·s + c·s² + d·s³, where s runs from 0 to 1 between two knots. */
export type Cubic = readonly [a: number, b: number, c: number, d: number];

// Enough to reach the last digit of a number between 0 and 1.
const BISECTIONS = 52;

class Spline {
  readonly pieces: readonly Cubic[];
  readonly spacing: number = 0;

  constructor(pieces: readonly Cubic[], spacing: number) {
    this.pieces = pieces;
    this.spacing = spacing;
  }

  /** The natural spline: smooth up to its second derivative, which is 0 at both ends. */
  static through(values: readonly number[], spacing: number): Spline {
    // The second derivatives obey m[i − 1] + 4·m[i] + m[i + 1] = 6·(second difference): eliminate, then substitute.
    const last = values.length - 1;
    const m = values.map(() => 0);
    const factors = [0];
    for (let i = 1; i < last; i++) {
      factors[i] = 1 / (4 - factors[i - 1]);
      m[i] = (6 * (values[i - 1] - 2 * values[i] + values[i + 1]) - m[i - 1]) * factors[i];
    }
    for (let i = last - 1; i > 0; i--) {
      m[i] -= factors[i] * m[i + 1];
    }
    const pieceFrom = (value: number, i: number): Cubic => [
      value,
      values[i + 1] - value - (2 * m[i] + m[i + 1]) / 6,
      m[i] / 2,
      (m[i + 1] - m[i]) / 6,
    ];
    return new Spline(values.slice(0, last).map(pieceFrom), spacing);
  }

  /** Where a cubic changes its sign between 0 and 1, in order. The closed formula fails for a nearly straight one. */
  static rootsOf(cubic: Cubic): number[] {
    const stops = [0, ...turningPointsOf(cubic), 1];
    const roots = [];
    for (let i = 1; i < stops.length; i++) {
      let [low, high] = [stops[i - 1], stops[i]];
      const sign = Math.sign(evaluate(cubic, low));
      if (sign !== Math.sign(evaluate(cubic, high))) {
        for (let count = 0; count < BISECTIONS; count++) {
          const middle = (low + high) / 2;
          if (Math.sign(evaluate(cubic, middle)) === sign) {
            low = middle;
          } else {
            high = middle;
          }
        }
        roots.push(low);
      }
    }
    return roots;
  }

  at(u: number): number {
    const knots = u / this.spacing;
    const index = clamp(Math.floor(knots), 0, this.pieces.length - 1);
    return evaluate(this.pieces[index], knots - index);
  }

  derivative(): Spline {
    const h = this.spacing;
    return new Spline(
      this.pieces.map(([, b, c, d]) => [b / h, (2 * c) / h, (3 * d) / h, 0]),
      h,
    );
  }

  /** Between the outer knots. */
  getMinimum(): number {
    return Math.min(
      ...this.pieces.flatMap((cubic) => [0, ...turningPointsOf(cubic), 1].map((s) => evaluate(cubic, s))),
    );
  }
}

function evaluate(cubic: Cubic, s: number): number {
  return cubic[0] + s * (cubic[1] + s * (cubic[2] + s * cubic[3]));
}

/** Between 0 and 1, in order. This form of the quadratic formula keeps its digits when d is tiny. */
function turningPointsOf([, b, c, d]: Cubic): number[] {
  const q = -(c + (c < 0 ? -1 : 1) * Math.sqrt(c * c - 3 * d * b));
  return [q / (3 * d), b / q].filter((s) => s > 0 && s < 1).sort((first, second) => first - second);
}

export default Spline;
