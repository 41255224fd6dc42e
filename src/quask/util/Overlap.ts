// A stretch along which two segments trace the same points: the first at t is where the second is at a·t + b.
// `a` is negative when they run in opposite directions.
import Util from '#mox/Util';
import quask from '#quask/quask';

// A parameter this far outside [0, 1] is a rounded end.
const END_TOLERANCE = 1e-8;

class Overlap {
  readonly a: number = 0;
  readonly b: number = 0;

  /** The stretch on the first segment, from `t0` up to `t1`. */
  readonly t0: number = 0;
  readonly t1: number = 0;

  /** The stretch on the second segment, from `qt0` up to `qt1`: `qt0` belongs to `t1` when `a` is negative. */
  readonly qt0: number = 0;
  readonly qt1: number = 0;

  constructor(a: number, b: number) {
    this.a = a;
    this.b = b;

    const q0 = Util.clamp(b, 0, 1);
    const q1 = Util.clamp(a + b, 0, 1);
    this.t0 = q0 === b ? 0 : snapToEnds(this.applyInverse(q0));
    this.t1 = q1 === a + b ? 1 : snapToEnds(this.applyInverse(q1));
    this.qt0 = Math.min(q0, q1);
    this.qt1 = Math.max(q0, q1);
  }

  /** The overlap that maps `t1` to `q1` and `t2` to `q2`. */
  static createLinear(t1: number, q1: number, t2: number, q2: number): Overlap {
    const a = (q2 - q1) / (t2 - t1);
    return new Overlap(a, q1 - t1 * a);
  }

  /** From the first segment's parameter to the second's. */
  apply(t: number): number {
    return this.a * t + this.b;
  }

  applyInverse(q: number): number {
    return (q - this.b) / this.a;
  }
}

function snapToEnds(t: number): number {
  return t > -END_TOLERANCE && t < 1 + END_TOLERANCE ? Util.clamp(t, 0, 1) : t;
}

quask.register('Overlap', Overlap);
export default Overlap;
