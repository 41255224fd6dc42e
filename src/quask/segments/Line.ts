// The straight segment. Its ends may be equal; it then has no direction, and whatever needs one throws.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import Ray2 from '#mox/Ray2';
import Util from '#mox/Util';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import { closestPointAt } from '#quask/segments/closestPoints';
import PolynomialSegment from '#quask/segments/PolynomialSegment';
import { findLineContacts, rayHit } from '#quask/segments/rays';
import type Segment from '#quask/segments/Segment';
import type { ClosestPoint, PiecewiseLinearOptions } from '#quask/segments/Segment';
import { lineWinding, MIN_LINE_DISTANCE } from '#quask/segments/winding';
import type Overlap from '#quask/util/Overlap';
import { findPolynomialOverlaps } from '#quask/util/overlaps';
import type RayIntersection from '#quask/util/RayIntersection';
import SegmentIntersection from '#quask/util/SegmentIntersection';

export interface LineRecord {
  type: 'Line';
  startX: number;
  startY: number;
  endX: number;
  endY: number;
}

/**
 * One list serves all lines, so it must stay empty; the readonly type keeps callers from adding to
 * it.
 */
const NO_TS: readonly number[] = [];

/**
 * Overwritten by each call of `getBoundsWithTransform`, so no reference to it may be kept.
 */
const scratchPoint = new Vector2(0, 0);

/**
 * Both ends are held by reference, and lines made by `subdivided` or `reversed` share them.
 * Replace an end through its setter: changing the vector in place would reach those other lines
 * and skip `invalidate`.
 */
class Line extends PolynomialSegment {
  getPoints(): Vector2[] {
    return [this._start, this._end];
  }

  /** Beyond 0 and 1 the line goes on. */
  positionAt(t: number): Vector2 {
    return this._start.blend(this._end, t);
  }

  derivativeAt(_t: number): Vector2 {
    return this._end.minus(this._start);
  }

  /** The cached `startTangent`, read-only. */
  tangentAt(_t: number): Vector2 {
    return this.getStartTangent();
  }

  override directionAt(t: number): Vector2 {
    return this.derivativeAt(t).normalize();
  }

  override getEndTangent(): Vector2 {
    return this.getStartTangent();
  }

  curvatureAt(_t: number): number {
    return 0;
  }

  subdivided(t: number): Line[] {
    // A cut at an end would leave a piece of no length, so the line itself is returned, not a
    // copy.
    if (t === 0 || t === 1) {
      return [this];
    }
    const point = this.positionAt(t);
    return [new Line(this._start, point), new Line(point, this._end)];
  }

  getNondegenerateSegments(): Line[] {
    return this._start.equals(this._end) ? [] : [this];
  }

  override getBoundsWithTransform(matrix: Matrix3): Bounds2 {
    // The start's x and y are read out before the scratch point is reused for the end. Two points
    // are enough, since a straight line's extremes are at its ends.
    const { x, y } = matrix.multiplyVector2(scratchPoint.set(this._start));
    return new Bounds2(x, y, x, y).addPoint(matrix.multiplyVector2(scratchPoint.set(this._end)));
  }

  override getArcLength(): number {
    return this._start.distance(this._end);
  }

  getSignedAreaFragment(): number {
    // The signed triangle between the origin and the line: (2, 0) to (2, 3) gives 6 / 2 = 3, and
    // the reversed line -3. Around a closed outline these add up to its area.
    return this._start.crossScalar(this._end) / 2;
  }

  strokeLeft(lineWidth: number): Line[] {
    const offset = this.startTangent.perpendicular().multiplyScalar(lineWidth / 2);
    return [new Line(this._start.minus(offset), this._end.minus(offset))];
  }

  strokeRight(lineWidth: number): Line[] {
    const offset = this.startTangent.perpendicular().multiplyScalar(lineWidth / 2);
    // Runs from end to start, against `strokeLeft`, so the two sides follow each other around the
    // outline.
    return [new Line(this._end.plus(offset), this._start.plus(offset))];
  }

  /** The start belongs to the line and the end does not, so a ray through a joint meets one line only. */
  intersection(ray: Ray2): RayIntersection[] {
    const delta = this._end.minus(this._start);
    const toStart = this._start.minus(ray.position);
    // Solves start + t · delta = position + distance · direction by cross products. For a line
    // from (0, 0) to (0, 10) and a ray from (-5, 4) along (1, 0), slant is -10, t = -4 / -10 = 0.4
    // and distance = -50 / -10 = 5.
    const slant = delta.crossScalar(ray.direction);
    const t = ray.direction.crossScalar(toStart) / slant;
    const distance = delta.crossScalar(toStart) / slant;
    // A parallel ray or a line of no length makes slant 0, so t is NaN or infinite and fails the
    // range test without a check of its own.
    return t >= 0 && t < 1 && distance >= MIN_LINE_DISTANCE ? [rayHit(ray, this, t, distance)] : [];
  }

  windingIntersection(ray: Ray2): number {
    return lineWinding(ray, this._start, this._end);
  }

  override explicitClosestToPoint(point: Vector2): ClosestPoint[] {
    return [closestPointAt(this, this.closestT(point), point)];
  }

  writeToContext(context: CanvasPath): void {
    // Only the end is written, so the context's current point must already be at the start.
    context.lineTo(this._end.x, this._end.y);
  }

  transformed(matrix: Matrix3): Line {
    return new Line(matrix.timesVector2(this._start), matrix.timesVector2(this._end));
  }

  reversed(): Line {
    return new Line(this._end, this._start);
  }

  /** The line that is at t where this one is at a·t + b. */
  reparameterized(a: number, b: number): Line {
    // With a = -2 and b = 1.5 the new line runs from this one's t = 1.5 to t = -0.5.
    return new Line(this.positionAt(b), this.positionAt(a + b));
  }

  /** The image when x is read as an angle and y as a radius: exact if one of them is constant, else by `options`. */
  polarToCartesian(options?: PiecewiseLinearOptions): Segment[] {
    const { start, end } = this;
    if (start.x === end.x) {
      return [new Line(Vector2.createPolar(start.y, start.x), Vector2.createPolar(end.y, end.x))];
    }
    if (start.y === end.y) {
      // An arc sweeps one turn at most.
      const count = Math.ceil(Math.abs(end.x - start.x) / (2 * Math.PI));
      // The angles that bound the arcs, evenly spaced; `end.x` is appended as it is, so the last
      // arc ends without rounding.
      const angles = Array.from({ length: count }, (_, i) => this.positionAt(i / count).x).concat(end.x);
      // `slice(1)` moves the indices by one, so `angles[i]` is where the arc ending at `angle`
      // starts. `quask.Arc` must be registered before this runs.
      return angles.slice(1).map((angle, i) => new quask.Arc(Vector2.ZERO, start.y, angles[i], angle, start.x > end.x));
    }
    // The options are passed on unchanged, so the polar mapping has to come in through their
    // `pointMap`.
    return this.toPiecewiseLinearSegments(options);
  }

  override toPiecewiseLinearOrArcSegments(): Line[] {
    return [this];
  }

  serialize(): LineRecord {
    const { start, end } = this;
    return { type: 'Line', startX: start.x, startY: start.y, endX: end.x, endY: end.y };
  }

  static override deserialize(record: LineRecord): Line {
    return new Line(new Vector2(record.startX, record.startY), new Vector2(record.endX, record.endY));
  }

  /** Lines that touch cross; parallel lines never do. */
  static override intersect(a: Line, b: Line): SegmentIntersection[] {
    const [p, q, r, s] = [a.start, a.end, b.start, b.end];
    const point = Util.lineSegmentIntersection(p.x, p.y, q.x, q.y, r.x, r.y, s.x, s.y);
    return point ? [new SegmentIntersection(point, a.closestT(point), b.closestT(point))] : [];
  }

  /** Where a line crosses or touches another segment, the ends of both included, in order along the other. */
  static intersectOther(line: Line, other: Segment): SegmentIntersection[] {
    // The line becomes a ray with a length limit, and the contacts come back as t on `other`.
    // Taking the tangent throws if the line has no length. `closestT` then finds the line's own t,
    // clamped, so a contact a rounding error past an end is given as 0 or 1.
    return findLineContacts(new Ray2(line.start, line.startTangent), line.getArcLength(), other).map((t) => {
      const point = other.positionAt(t);
      return new SegmentIntersection(point, line.closestT(point), t);
    });
  }

  static getOverlaps(a: Line, b: Line, tolerance?: number): Overlap[] {
    return findPolynomialOverlaps(a.getPoints(), b.getPoints(), tolerance);
  }

  protected getCriticalTs(): readonly number[] {
    return NO_TS;
  }

  private closestT(point: Vector2): number {
    const delta = this._end.minus(this._start);
    const lengthSquared = delta.magnitudeSquared();
    // Projects the point onto the line: (3, 4) on (0, 0) to (10, 0) gives 30 / 100 = 0.3. With
    // equal ends the division would be 0 / 0, so the start is used.
    return lengthSquared === 0 ? 0 : Util.clamp(point.minus(this._start).dot(delta) / lengthSquared, 0, 1);
  }
}

quask.register('Line', Line);
export default Line;
