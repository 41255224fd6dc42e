// What quadratic and cubic Bézier curves share. A control point may lie on an end, and a curve may stop and turn back:
// its derivative is zero there, but it still has a direction, and no query throws unless it is a single point.
import type Ray2 from '#mox/Ray2';
import Util from '#mox/Util';
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import Line from '#quask/segments/Line';
import PolynomialSegment from '#quask/segments/PolynomialSegment';
import { differentiate, evaluate, toCoefficients } from '#quask/segments/polynomials';
import { rayHit } from '#quask/segments/rays';
import type Segment from '#quask/segments/Segment';
import { alongRay, besideRay } from '#quask/segments/winding';
import type RayIntersection from '#quask/util/RayIntersection';

// Within this much of t from an end, the curvature is that of the end.
const END_TOLERANCE = 1e-7;

// Lengths below this share of a curve's size are rounding: a curve that is no wider is straight, and a straight one
// that turns back by no more does not turn.
const NOISE = 1e-12;

abstract class BezierCurve extends PolynomialSegment {
  abstract get degree(): number;

  /** Segments at a distance toward the `perpendicular` of the tangent, from the end to the start if `reverse`. */
  abstract offsetTo(distance: number, reverse: boolean): Segment[];

  tangentAt(t: number): Vector2 {
    return this.derivativeAt(t);
  }

  override directionAt(t: number): Vector2 {
    const first = this.derivativeAt(t);
    if (first.magnitudeSquared() > 0) {
      return first.normalize();
    }
    // Where the curve stops, it leaves along its second derivative and arrives against it. At an end that is the
    // line to the next distinct control point.
    const [, second, third] = this.derivativesAt(t);
    return (second.magnitudeSquared() > 0 ? second.timesScalar(t === 1 ? -1 : 1) : third).normalized();
  }

  /** Infinite where the curve stops, with the sign of its bend, unless it is straight. */
  curvatureAt(t: number): number {
    const isAtEnd = Math.abs(t - 0.5) > 0.5 - END_TOLERANCE;
    const [first, second, third] = this.derivativesAt(isAtEnd ? Number(t > 0.5) : t);
    const speed = first.magnitude();
    if (speed > 0) {
      return first.crossScalar(second) / speed ** 3;
    }
    const bend = second.crossScalar(third);
    return bend === 0 ? 0 : bend * Infinity;
  }

  getNondegenerateSegments(): Segment[] {
    const points = this.getPoints();
    const start = this._start;
    let farthest = start;
    for (const point of points) {
      if (start.distanceSquared(point) > start.distanceSquared(farthest)) {
        farthest = point;
      }
    }
    const axis = farthest.minus(start);
    const maxArea = NOISE * axis.magnitudeSquared();
    for (const { x, y } of points) {
      if (!(Math.abs(axis.x * (y - start.y) - axis.y * (x - start.x)) <= maxArea)) {
        return this.getCurvedPieces();
      }
    }
    return this.getStraightPieces(axis);
  }

  strokeLeft(lineWidth: number): Segment[] {
    return this.offsetTo(-lineWidth / 2, false);
  }

  strokeRight(lineWidth: number): Segment[] {
    return this.offsetTo(lineWidth / 2, true);
  }

  /** Both ends count, the ray's origin does not. */
  intersection(ray: Ray2): RayIntersection[] {
    const [c0, c1, c2, c3 = 0] = toCoefficients(this.getPoints().map((point) => besideRay(ray, point)));
    return (Util.solveCubicRootsReal(c3, c2, c1, c0) ?? [])
      .filter((t) => t >= 0 && t <= 1 && alongRay(ray, this.positionAt(t)) > 0)
      .map((t) => rayHit(ray, this, t, ray.position.distance(this.positionAt(t))));
  }

  /** `getNondegenerateSegments` of a curve that is not straight. */
  protected abstract getCurvedPieces(): Segment[];

  /** Lines from the start through each point where the curve turns back on its axis to the end. */
  private getStraightPieces(axis: Vector2): Line[] {
    const [, c1, c2, c3 = 0] = toCoefficients(this.getPoints().map((point) => point.minus(this._start).dot(axis)));
    const turns = (Util.solveQuadraticRootsReal(3 * c3, 2 * c2, c1) ?? [])
      .filter((t) => t > 0 && t < 1)
      .sort((a, b) => a - b)
      .map((t) => this.positionAt(t));

    const noise = NOISE * (axis.magnitude() + this._start.magnitude());
    const lines: Line[] = [];
    let from = this._start;
    while (turns.length > 0 && turns[turns.length - 1].distance(this._end) <= noise) {
      turns.pop();
    }
    for (const turn of turns) {
      if (turn.distance(from) > noise) {
        lines.push(new Line(from, turn));
        from = turn;
      }
    }
    return [...lines, ...new Line(from, this._end).getNondegenerateSegments()];
  }

  private derivativesAt(t: number): [first: Vector2, second: Vector2, third: Vector2] {
    const first = differentiate(this.getPoints());
    const second = differentiate(first);
    return [this.derivativeAt(t), evaluate(second, t), evaluate(differentiate(second), t)];
  }
}

quask.register('BezierCurve', BezierCurve);
export default BezierCurve;
