// The common base of the five kinds of curve that shapes are made of: `Line`, `Quadratic`, `Cubic`, `Arc` and
// `EllipticalArc`. A segment runs from its start at t = 0 to its end at t = 1; equal steps of t are not equal lengths.
// It holds its points by reference and changes only through them and its setters: operations return new segments.
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import type Shape from '#quask/Shape';
import type Arc from '#quask/segments/Arc';
import type { ArcRecord } from '#quask/segments/Arc';
import type { DashValues, PiecewiseLinearOptions, PiecewiseLinearOrArcOptions } from '#quask/segments/approximation';
import { fitLines, fitLinesAndArcs, isFlat, measureDashes, measureLength } from '#quask/segments/approximation';
import type { CubicRecord } from '#quask/segments/Cubic';
import type { ClosestPoint } from '#quask/segments/closestPoints';
import { findClosestPoints } from '#quask/segments/closestPoints';
import type { EllipticalArcRecord } from '#quask/segments/EllipticalArc';
import type Line from '#quask/segments/Line';
import type { LineRecord } from '#quask/segments/Line';
import type { QuadraticRecord } from '#quask/segments/Quadratic';
import { lineWinding } from '#quask/segments/winding';
import BoundsIntersection from '#quask/util/BoundsIntersection';
import Changeable from '#quask/util/Changeable';
import type { PolynomialMatch } from '#quask/util/overlaps';
import { matchPolynomials } from '#quask/util/overlaps';
import type RayIntersection from '#quask/util/RayIntersection';
import type SegmentIntersection from '#quask/util/SegmentIntersection';

export type { ClosestPoint, DashValues, PiecewiseLinearOptions, PiecewiseLinearOrArcOptions };

export type SegmentRecord = LineRecord | QuadraticRecord | CubicRecord | ArcRecord | EllipticalArcRecord;

// Parameters closer than this to one another, or to an end, name one extremum: a cut there would leave nothing.
const EXTREMUM_TOLERANCE = 1e-10;

// The largest |x·y| of a unit vector that still points along an axis.
const AXIS_TOLERANCE = 1e-7;

abstract class Segment extends Changeable {
  private _bounds: Bounds2 | null = null;
  private _startTangent: Vector2 | null = null;
  private _endTangent: Vector2 | null = null;
  private _svgPathFragment: string | null = null;

  abstract getStart(): Vector2;

  abstract getEnd(): Vector2;

  abstract get start(): Vector2;

  abstract get end(): Vector2;

  abstract positionAt(t: number): Vector2;

  /** The derivative of `positionAt`. It is zero at a cusp, and at an end on which the next control point lies. */
  abstract derivativeAt(t: number): Vector2;

  /** Points toward increasing t: the derivative for Bézier curves, a unit vector for the other kinds. */
  abstract tangentAt(t: number): Vector2;

  /** Positive where the segment turns toward greater angles, which is clockwise on the screen. */
  abstract curvatureAt(t: number): number;

  /** The pieces before and after t; at exactly 0 or 1 the segment alone. */
  abstract subdivided(t: number): Segment[];

  /** Segments that trace the same points and have a direction everywhere: none for a point, else mostly this one. */
  abstract getNondegenerateSegments(): Segment[];

  /** The side of a stroke toward (-y, x) of the direction (x, y), running from start to end. */
  abstract strokeLeft(lineWidth: number): Segment[];

  /** The other side of the stroke, running back from end to start. */
  abstract strokeRight(lineWidth: number): Segment[];

  /** The hits of a ray, in no particular order. */
  abstract intersection(ray: Ray2): RayIntersection[];

  /**
   * The sum of the segment's crossings of the ray: +1 toward greater angles, -1 back. A point on the ray's line
   * belongs to the side of smaller angles, so a touch adds 0 and a crossing at a joint counts for one neighbor only.
   */
  abstract windingIntersection(ray: Ray2): number;

  /** Continues the context's path, whose current point is taken to be the start. */
  abstract writeToContext(context: CanvasPath & CanvasTransform): void;

  abstract transformed(matrix: Matrix3): Segment;

  abstract reversed(): Segment;

  /** Half the integral of x dy - y dx. The fragments of a closed chain add up to its signed area. */
  abstract getSignedAreaFragment(): number;

  abstract serialize(): SegmentRecord;

  /** The closest point in closed form, where the kind has one. */
  explicitClosestToPoint?(point: Vector2): ClosestPoint[];

  /** A unit vector, read-only. */
  getStartTangent(): Vector2 {
    this._startTangent ??= this.directionAt(0);
    return this._startTangent;
  }

  get startTangent(): Vector2 {
    return this.getStartTangent();
  }

  /** A unit vector, read-only. */
  getEndTangent(): Vector2 {
    this._endTangent ??= this.directionAt(1);
    return this._endTangent;
  }

  get endTangent(): Vector2 {
    return this.getEndTangent();
  }

  /** The unit tangent, also where the derivative is zero. Throws for a segment that is a single point. */
  directionAt(t: number): Vector2 {
    return this.tangentAt(t);
  }

  /** The tight box, read-only. */
  getBounds(): Bounds2 {
    this._bounds ??= this.computeBounds();
    return this._bounds;
  }

  get bounds(): Bounds2 {
    return this.getBounds();
  }

  getBoundsWithTransform(matrix: Matrix3): Bounds2 {
    return this.transformed(matrix).getBounds();
  }

  /** True when both ends point along an axis: a stroke then reaches just half its width beyond the bounds. */
  areStrokedBoundsDilated(): boolean {
    return isAlongAxis(this.startTangent) && isAlongAxis(this.endTangent);
  }

  /** The parameters between the ends at which x or y turns, ascending. */
  getInteriorExtremaTs(): number[] {
    const ts: number[] = [];
    for (const t of this.getCriticalTs()) {
      if (t > EXTREMUM_TOLERANCE && t < 1 - EXTREMUM_TOLERANCE) {
        insertDistinct(ts, t);
      }
    }
    return ts;
  }

  /** SVG path text that continues a path from the segment's start. */
  getSVGPathFragment(): string {
    this._svgPathFragment ??= this.computeSVGPathFragment();
    return this._svgPathFragment;
  }

  /** The piece between two parameters, `t0` below `t1`; from 0 to 1 the segment itself. */
  slice(t0: number, t1: number): Segment {
    const head = t1 < 1 ? this.subdivided(t1)[0] : this;
    return t0 > 0 ? head.subdivided(t0 / t1).at(-1)! : head;
  }

  /** The pieces between strictly ascending parameters, none of them 0 or 1. */
  subdivisions(ts: readonly number[]): Segment[] {
    const pieces: Segment[] = [this];
    let previous = 0;
    for (const t of ts) {
      pieces.push(...pieces.pop()!.subdivided((t - previous) / (1 - previous)));
      previous = t;
    }
    return pieces;
  }

  /** Pieces that each lie inside the box of their two ends. */
  subdividedIntoMonotone(): Segment[] {
    return this.subdivisions(this.getInteriorExtremaTs());
  }

  /** Judged at three points, because the middle of a symmetric S lies on its chord. */
  isSufficientlyFlat(distanceEpsilon: number, curveEpsilon: number): boolean {
    return [0.25, 0.5, 0.75].every((t) =>
      isFlat(distanceEpsilon, curveEpsilon, this.start, this.positionAt(t), this.end),
    );
  }

  getArcLength(distanceEpsilon = 1e-10, curveEpsilon = 1e-8, maxLevels = 15): number {
    return measureLength(this, { distanceEpsilon, curveEpsilon, maxLevels });
  }

  /** Lays a dash pattern along the segment. An empty or all-zero pattern is solid; a negative entry throws. */
  getDashValues(
    lineDash: readonly number[],
    lineDashOffset: number,
    distanceEpsilon: number,
    curveEpsilon: number,
  ): DashValues {
    return measureDashes(this, lineDash, lineDashOffset, { distanceEpsilon, curveEpsilon, maxLevels: 15 });
  }

  toPiecewiseLinearSegments(options: PiecewiseLinearOptions = {}): Line[] {
    return fitLines(this, options);
  }

  toPiecewiseLinearOrArcSegments(options?: PiecewiseLinearOrArcOptions): (Line | Arc)[] {
    return fitLinesAndArcs(this, options);
  }

  toShape(): Shape {
    return new quask.Shape([new quask.Subpath([this])]);
  }

  /**
   * The winding number about the ray's origin of a chain of segments, closed by a straight line. Allocates nothing.
   * The computed end of an arc misses its neighbor by a rounding error, so every joint is closed like the last one:
   * no ray slips through.
   */
  static windingOfLoop(segments: readonly Segment[], ray: Ray2): number {
    if (segments.length === 0) {
      return 0;
    }
    let winding = 0;
    let previousEnd = segments[segments.length - 1].end;
    for (let i = 0; i < segments.length; i++) {
      const segment = segments[i];
      const start = segment.start;
      if (start !== previousEnd) {
        winding += lineWinding(ray, previousEnd, start);
      }
      winding += segment.windingIntersection(ray);
      previousEnd = segment.end;
    }
    return winding;
  }

  /** The signed area of such a loop. Far from the origin even a tiny gap has a large fragment, so gaps count too. */
  static signedAreaOfLoop(segments: readonly Segment[]): number {
    const gapBefore = (segment: Segment, i: number) => segments.at(i - 1)!.end.crossScalar(segment.start) / 2;
    return segments.reduce((sum, segment, i) => sum + gapBefore(segment, i) + segment.getSignedAreaFragment(), 0);
  }

  /** Where two segments cross or touch; `aT` belongs to `a`. For shared stretches see each kind's `getOverlaps`. */
  static intersect(a: Segment, b: Segment): SegmentIntersection[] {
    const { Line, Arc } = quask;
    if (a instanceof Line) {
      return b instanceof Line ? Line.intersect(a, b) : Line.intersectOther(a, b);
    }
    if (b instanceof Line) {
      return Line.intersectOther(b, a).map((crossing) => crossing.getSwapped());
    }
    return a instanceof Arc && b instanceof Arc ? Arc.intersect(a, b) : BoundsIntersection.intersect(a, b);
  }

  /** Every point that may be the closest, found to within the length `threshold`. */
  static closestToPoint(segments: readonly Segment[], point: Vector2, threshold: number): ClosestPoint[] {
    return findClosestPoints(segments, point, threshold);
  }

  /** The epsilons bound the squared distance of `middle` from the chord, and its ratio to the squared chord. */
  static readonly isSufficientlyFlat = isFlat;

  static polynomialGetOverlapLinear(p0: number, p1: number, q0: number, q1: number): PolynomialMatch {
    return matchPolynomials([p0, p1], [q0, q1]);
  }

  static polynomialGetOverlapQuadratic(
    ...coefficients: [p0: number, p1: number, p2: number, q0: number, q1: number, q2: number]
  ): PolynomialMatch {
    return matchPolynomials(coefficients.slice(0, 3), coefficients.slice(3));
  }

  static polynomialGetOverlapCubic(
    ...coefficients: [p0: number, p1: number, p2: number, p3: number, q0: number, q1: number, q2: number, q3: number]
  ): PolynomialMatch {
    return matchPolynomials(coefficients.slice(0, 4), coefficients.slice(4));
  }

  static deserialize(record: SegmentRecord): Segment {
    switch (record.type) {
      case 'Line':
        return quask.Line.deserialize(record);
      case 'Quadratic':
        return quask.Quadratic.deserialize(record);
      case 'Cubic':
        return quask.Cubic.deserialize(record);
      case 'Arc':
        return quask.Arc.deserialize(record);
      case 'EllipticalArc':
        return quask.EllipticalArc.deserialize(record);
      default:
        throw new Error(`Unknown segment type: ${(record as { type: unknown }).type}`);
    }
  }

  /** The parameters at which the derivative of x or of y is zero: in any order, also beyond the ends, or NaN. */
  protected abstract getCriticalTs(): readonly number[];

  protected abstract computeSVGPathFragment(): string;

  protected dropCaches(): void {
    this._bounds = null;
    this._startTangent = null;
    this._endTangent = null;
    this._svgPathFragment = null;
  }

  private computeBounds(): Bounds2 {
    const { x, y } = this.start;
    const bounds = new Bounds2(x, y, x, y).addPoint(this.end);
    for (const t of this.getCriticalTs()) {
      if (t > 0 && t < 1) {
        bounds.addPoint(this.positionAt(t));
      }
    }
    return bounds;
  }
}

function isAlongAxis(direction: Vector2): boolean {
  return Math.abs(direction.x * direction.y) < AXIS_TOLERANCE;
}

function insertDistinct(ascending: number[], t: number): void {
  let index = 0;
  while (index < ascending.length && ascending[index] < t - EXTREMUM_TOLERANCE) {
    index++;
  }
  if (index === ascending.length) {
    ascending.push(t);
  } else if (ascending[index] > t + EXTREMUM_TOLERANCE) {
    ascending.splice(index, 0, t);
  }
}

quask.register('Segment', Segment);
export default Segment;
