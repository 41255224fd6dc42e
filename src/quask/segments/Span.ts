// A range of a segment's parameter along which neither x nor y turns, so that the box of its two ends holds all of it.
// The searches for crossings and closest points halve such spans and drop those whose boxes are out of the question.
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import type Segment from '#quask/segments/Segment';

class Span {
  readonly segment: Segment;
  readonly t0: number = 0;
  readonly t1: number = 0;
  readonly start: Vector2;
  readonly end: Vector2;
  readonly bounds: Bounds2;

  private constructor(segment: Segment, t0: number, t1: number, start: Vector2, end: Vector2) {
    this.segment = segment;
    this.t0 = t0;
    this.t1 = t1;
    this.start = start;
    this.end = end;
    this.bounds = new Bounds2(start.x, start.y, start.x, start.y).addPoint(end);
  }

  /** The whole segment, cut at its extrema. */
  static allOf(segment: Segment): Span[] {
    const ts = [0, ...segment.getInteriorExtremaTs(), 1];
    const points = ts.map((t) => segment.positionAt(t));
    return ts.slice(1).map((t, i) => new Span(segment, ts[i], t, points[i], points[i + 1]));
  }

  get middleT(): number {
    return (this.t0 + this.t1) / 2;
  }

  halves(): [Span, Span] {
    const { segment, middleT } = this;
    const middle = segment.positionAt(middleT);
    return [
      new Span(segment, this.t0, middleT, this.start, middle),
      new Span(segment, middleT, this.t1, middle, this.end),
    ];
  }

  /** The parameter at which a measure of the position, monotone along the span, is zero; else the end nearest to it. */
  solve(measure: (point: Vector2) => number): number {
    const first = measure(this.start);
    const last = measure(this.end);
    if (!(first * last < 0)) {
      return Math.abs(first) <= Math.abs(last) ? this.t0 : this.t1;
    }
    let { t0, t1 } = this;
    while (t1 - t0 > Number.EPSILON) {
      const t = (t0 + t1) / 2;
      const value = measure(this.segment.positionAt(t));
      if (value === 0) {
        return t;
      }
      if (value < 0 === first < 0) {
        t0 = t;
      } else {
        t1 = t;
      }
    }
    return (t0 + t1) / 2;
  }
}

quask.register('Span', Span);
export default Span;
