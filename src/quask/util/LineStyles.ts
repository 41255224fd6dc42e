// The six attributes of a stroke, and the geometry that they decide: the joins at a path's corners and the caps at
// its ends. For a direction (x, y) the left side lies toward (−y, x), the right side toward (y, −x).
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import Arc from '#quask/segments/Arc';
import Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';

export type LineCap = 'butt' | 'round' | 'square';
export type LineJoin = 'miter' | 'round' | 'bevel';

export interface LineStylesOptions {
  lineWidth?: number;
  lineCap?: LineCap;
  lineJoin?: LineJoin;
  /** Lengths drawn and skipped in turn; empty for a solid stroke. */
  lineDash?: readonly number[];
  lineDashOffset?: number;
  /** The longest miter, in line widths; a sharper corner is bevelled. */
  miterLimit?: number;
}

// The sine of the smallest turn that has an outer side. Smaller: rounding puts joins on smooth curves.
const MIN_TURN = 1e-12;

// The sine of the smallest turn that is mitered. Smaller: the two sides are so near to parallel that rounding decides
// where they meet.
const MIN_MITER_TURN = 1e-5;

class LineStyles {
  static readonly DEFAULT_OPTIONS: Readonly<Required<LineStylesOptions>> = {
    lineWidth: 1,
    lineCap: 'butt',
    lineJoin: 'miter',
    lineDash: [],
    lineDashOffset: 0,
    miterLimit: 10,
  };

  lineWidth = 0;
  lineCap: LineCap;
  lineJoin: LineJoin;
  lineDash: number[];
  lineDashOffset = 0;
  miterLimit = 0;

  /** Given another `LineStyles`, makes a copy. */
  constructor(options?: LineStylesOptions) {
    const styles = { ...LineStyles.DEFAULT_OPTIONS, ...options };
    this.lineWidth = styles.lineWidth;
    this.lineCap = styles.lineCap;
    this.lineJoin = styles.lineJoin;
    this.lineDash = [...styles.lineDash];
    this.lineDashOffset = styles.lineDashOffset;
    this.miterLimit = styles.miterLimit;
  }

  equals(other: LineStyles): boolean {
    return (
      this.lineWidth === other.lineWidth &&
      this.lineCap === other.lineCap &&
      this.lineJoin === other.lineJoin &&
      this.miterLimit === other.miterLimit &&
      this.lineDashOffset === other.lineDashOffset &&
      this.lineDash.length === other.lineDash.length &&
      this.lineDash.every((length, index) => length === other.lineDash[index])
    );
  }

  /** What leads round the corner at `center` on the left side, running with the path. */
  leftJoin(center: Vector2, fromTangent: Vector2, toTangent: Vector2): Segment[] {
    const from = fromTangent.normalized();
    const to = toTangent.normalized();
    const start = this.leftOf(center, from);
    const end = this.leftOf(center, to);
    const bevel = () => (start.equals(end) ? [] : [new Line(start, end)]);

    const turn = to.crossScalar(from);
    if (!(turn > MIN_TURN)) {
      // Where the path doubles back neither side is the outer one, but a round join is drawn all the same.
      const isReversal = turn >= -MIN_TURN && from.dot(to) < 0;
      return isReversal && this.lineJoin === 'round' ? [this.arcAround(center, from, to)] : bevel();
    }

    switch (this.lineJoin) {
      case 'round':
        return [this.arcAround(center, from, to)];
      case 'miter': {
        const tip = this.miterTip(center, from, to);
        return tip ? [new Line(start, tip), new Line(tip, end)] : bevel();
      }
      case 'bevel':
        return bevel();
      default:
        throw new Error(`invalid lineJoin: ${this.lineJoin}`);
    }
  }

  /** What leads round the corner at `center` on the right side, running against the path. */
  rightJoin(center: Vector2, fromTangent: Vector2, toTangent: Vector2): Segment[] {
    return this.leftJoin(center, toTangent.negated(), fromTangent.negated());
  }

  /** The end of a stroke, from the left side to the right side of `tangent`, which points out of the stroke. */
  cap(center: Vector2, tangent: Vector2): Segment[] {
    const outwards = tangent.normalized();
    const left = this.leftOf(center, outwards);
    const right = this.leftOf(center, outwards.negated());
    const halfWidth = this.lineWidth / 2;

    switch (this.lineCap) {
      case 'butt':
        return [new Line(left, right)];
      case 'round': {
        const angle = outwards.angle();
        return [new Arc(center, halfWidth, angle + Math.PI / 2, angle - Math.PI / 2, true)];
      }
      case 'square': {
        const extension = outwards.timesScalar(halfWidth);
        const frontLeft = left.plus(extension);
        const frontRight = right.plus(extension);
        return [new Line(left, frontLeft), new Line(frontLeft, frontRight), new Line(frontRight, right)];
      }
      default:
        throw new Error(`invalid lineCap: ${this.lineCap}`);
    }
  }

  /**
   * Grows `bounds` by what both joins add beyond the side points of the two unit tangents. It makes no segments, since
   * it runs for every corner of every stroked path that changed in a frame.
   */
  includeJoin(bounds: Bounds2, center: Vector2, from: Vector2, to: Vector2): void {
    if (this.lineJoin === 'round') {
      this.includeArcAround(bounds, center, from, to);
    } else if (this.lineJoin === 'miter') {
      bounds.addPoint(this.miterTip(center, from, to) ?? center);
    } else if (this.lineJoin !== 'bevel' && Math.abs(from.crossScalar(to)) > MIN_TURN) {
      throw new Error(`invalid lineJoin: ${this.lineJoin}`);
    }
  }

  /** Grows `bounds` by what the cap adds beyond the side points of the unit vector `outwards`. */
  includeCap(bounds: Bounds2, center: Vector2, outwards: Vector2): void {
    if (this.lineCap === 'round') {
      this.includeArcAround(bounds, center, outwards, outwards.negated());
    } else if (this.lineCap === 'square') {
      this.includeSidePoints(bounds, outwards.timesScalar(this.lineWidth / 2).add(center), outwards);
    } else if (this.lineCap !== 'butt') {
      throw new Error(`invalid lineCap: ${this.lineCap}`);
    }
  }

  /** Grows `bounds` by the two edges of the stroke beside a point at which it runs along a unit vector. */
  includeSidePoints(bounds: Bounds2, { x, y }: Vector2, direction: Vector2): void {
    const dx = (direction.y * this.lineWidth) / 2;
    const dy = (direction.x * this.lineWidth) / 2;
    bounds.addCoordinates(x - dx, y + dy).addCoordinates(x + dx, y - dy);
  }

  private leftOf(center: Vector2, direction: Vector2): Vector2 {
    const halfWidth = this.lineWidth / 2;
    return new Vector2(center.x - direction.y * halfWidth, center.y + direction.x * halfWidth);
  }

  private arcAround(center: Vector2, from: Vector2, to: Vector2): Arc {
    return new Arc(center, this.lineWidth / 2, from.angle() + Math.PI / 2, to.angle() + Math.PI / 2, true);
  }

  // The arc reaches its full radius along an axis if the path turns back on that axis.
  private includeArcAround(bounds: Bounds2, { x, y }: Vector2, from: Vector2, to: Vector2): void {
    const halfWidth = this.lineWidth / 2;
    bounds.addCoordinates(
      from.x * to.x < 0 ? x + Math.sign(from.x) * halfWidth : x,
      from.y * to.y < 0 ? y + Math.sign(from.y) * halfWidth : y,
    );
  }

  /** Where the outer sides of a corner meet; null where a bevel is due. */
  private miterTip(center: Vector2, from: Vector2, to: Vector2): Vector2 | null {
    const turn = Math.abs(from.crossScalar(to));
    const miterLength = 2 / from.plus(to).magnitude();
    if (turn <= MIN_MITER_TURN || !(miterLength <= this.miterLimit)) {
      return null;
    }
    const outwards = from.minus(to);
    return outwards.multiplyScalar(this.lineWidth / 2 / turn).add(center);
  }
}

quask.register('LineStyles', LineStyles);
export default LineStyles;
