// The cubic Bézier curve: it leaves its start toward `control1` and arrives at its end coming from `control2`.
// Unlike the other kinds it can change the side to which it bends, come to a point (a cusp) or cross itself.
import type Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import Util from '#mox/Util';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import BezierCurve from '#quask/segments/BezierCurve';
import type Line from '#quask/segments/Line';
import { offsetByLines } from '#quask/segments/offsets';
import Quadratic from '#quask/segments/Quadratic';
import type Segment from '#quask/segments/Segment';
import { cubicWinding } from '#quask/segments/winding';
import type Overlap from '#quask/util/Overlap';
import { findPolynomialOverlaps } from '#quask/util/overlaps';
import SegmentIntersection from '#quask/util/SegmentIntersection';

export interface CubicRecord {
  type: 'Cubic';
  startX: number;
  startY: number;
  control1X: number;
  control1Y: number;
  control2X: number;
  control2Y: number;
  endX: number;
  endY: number;
}

// A curve that moves by less than this per unit of t has stopped.
const CUSP_SPEED = 1e-7;

// A cusp within this much of t from an end is that end: a cut there would leave a piece without a direction.
const CUSP_MARGIN = 1e-9;

// A loop that closes within this much of t from an end only touches the curve with that end.
const LOOP_MARGIN = 1e-7;

// A cubic whose two ends agree this well on the control point of a quadratic is that quadratic.
const REDUCTION_DISTANCE = 1e-9;

// Of the way to the second control point. Smaller: rounding still turns it. Larger: the curve is seen to move.
const FIRST_LEG = 1e-3;

class Cubic extends BezierCurve {
  private _control1: Vector2;
  private _control2: Vector2;

  constructor(start: Vector2, control1: Vector2, control2: Vector2, end: Vector2) {
    super(start, end);
    this._control1 = control1;
    this._control2 = control2;
  }

  get degree(): number {
    return 3;
  }

  setControl1(control1: Vector2): this {
    if (!this._control1.equals(control1)) {
      this._control1 = control1;
      this.invalidate();
    }
    return this;
  }

  getControl1(): Vector2 {
    return this._control1;
  }

  get control1(): Vector2 {
    return this._control1;
  }

  set control1(control1: Vector2) {
    this.setControl1(control1);
  }

  setControl2(control2: Vector2): this {
    if (!this._control2.equals(control2)) {
      this._control2 = control2;
      this.invalidate();
    }
    return this;
  }

  getControl2(): Vector2 {
    return this._control2;
  }

  get control2(): Vector2 {
    return this._control2;
  }

  set control2(control2: Vector2) {
    this.setControl2(control2);
  }

  getPoints(): Vector2[] {
    return [this._start, this._control1, this._control2, this._end];
  }

  positionAt(t: number): Vector2 {
    const { _start: p0, _control1: p1, _control2: p2, _end: p3 } = this;
    const rest = 1 - t;
    const w0 = rest * rest * rest;
    const w1 = 3 * rest * rest * t;
    const w2 = 3 * rest * t * t;
    const w3 = t * t * t;
    return new Vector2(p0.x * w0 + p1.x * w1 + p2.x * w2 + p3.x * w3, p0.y * w0 + p1.y * w1 + p2.y * w2 + p3.y * w3);
  }

  derivativeAt(t: number): Vector2 {
    const { _start: p0, _control1: p1, _control2: p2, _end: p3 } = this;
    const w0 = 3 * (1 - t) * (1 - t);
    const w1 = 6 * (1 - t) * t;
    const w2 = 3 * t * t;
    return new Vector2(
      (p1.x - p0.x) * w0 + (p2.x - p1.x) * w1 + (p3.x - p2.x) * w2,
      (p1.y - p0.y) * w0 + (p2.y - p1.y) * w1 + (p3.y - p2.y) * w2,
    );
  }

  subdivided(t: number): Cubic[] {
    if (t === 0 || t === 1) {
      return [this];
    }
    const first = this._start.blend(this._control1, t);
    const middle = this._control1.blend(this._control2, t);
    const last = this._control2.blend(this._end, t);
    const before = first.blend(middle, t);
    const after = middle.blend(last, t);
    const point = before.blend(after, t);
    return [new Cubic(this._start, first, before, point), new Cubic(point, after, last, this._end)];
  }

  /** The first axis of the curve's own frame: its direction at the start. */
  getR(): Vector2 {
    return this.startTangent;
  }

  get r(): Vector2 {
    return this.getR();
  }

  /** The second axis of the curve's own frame. */
  getS(): Vector2 {
    return this.r.perpendicular();
  }

  get s(): Vector2 {
    return this.getS();
  }

  /** A point in the frame of `r` and `s`, whose origin is the start. */
  toRS(point: Vector2): Vector2 {
    const offset = point.minus(this._start);
    return new Vector2(offset.dot(this.r), offset.dot(this.s));
  }

  /** Halfway between the inflections, the only place where a cusp can be. May lie beyond the ends, or be NaN. */
  getTCusp(): number {
    return this.findInflections().tCusp;
  }

  get tCusp(): number {
    return this.getTCusp();
  }

  /** The squared distance in t from `tCusp` to the inflections: 0 for a cusp, negative for a loop. */
  getTDeterminant(): number {
    return this.findInflections().tDeterminant;
  }

  get tDeterminant(): number {
    return this.getTDeterminant();
  }

  getTInflection1(): number {
    return this.tCusp - Math.sqrt(this.tDeterminant);
  }

  get tInflection1(): number {
    return this.getTInflection1();
  }

  getTInflection2(): number {
    return this.tCusp + Math.sqrt(this.tDeterminant);
  }

  get tInflection2(): number {
    return this.getTInflection2();
  }

  hasCusp(): boolean {
    const t = this.tCusp;
    return t >= 0 && t <= 1 && this.derivativeAt(t).magnitude() < CUSP_SPEED;
  }

  /** Quadratics that roughly follow the curve on each side of its cusp; null without one. */
  getQuadratics(): Quadratic[] | null {
    if (!this.hasCusp()) {
      return null;
    }
    const t = this.tCusp;
    return this.subdivided(t).map(
      ({ start, control1, control2, end }, i) => new Quadratic(start, i === 0 && t > 0 ? control1 : control2, end),
    );
  }

  /** Where x turns, the ends included, in no particular order. */
  getXExtremaT(): number[] {
    return Cubic.extremaT(this._start.x, this._control1.x, this._control2.x, this._end.x);
  }

  get xExtremaT(): number[] {
    return this.getXExtremaT();
  }

  getYExtremaT(): number[] {
    return Cubic.extremaT(this._start.y, this._control1.y, this._control2.y, this._end.y);
  }

  get yExtremaT(): number[] {
    return this.getYExtremaT();
  }

  /** Where the curve crosses itself, `aT` before `bT`, or null. */
  getSelfIntersection(): SegmentIntersection | null {
    const { tCusp, tDeterminant } = this.findInflections();
    const halfLoop = Math.sqrt(-3 * tDeterminant);
    const aT = tCusp - halfLoop;
    const bT = tCusp + halfLoop;
    return halfLoop > LOOP_MARGIN && aT > LOOP_MARGIN && bT < 1 - LOOP_MARGIN
      ? new SegmentIntersection(this.positionAt(aT), aT, bT)
      : null;
  }

  /** The same curve as a quadratic, if the control points that its two ends ask for are within `epsilon`; else null. */
  degreeReduced(epsilon = 0): Quadratic | null {
    const fromStart = this._start.blend(this._control1, 1.5);
    const fromEnd = this._end.blend(this._control2, 1.5);
    return fromStart.distance(fromEnd) <= epsilon
      ? new Quadratic(this._start, fromStart.average(fromEnd), this._end)
      : null;
  }

  offsetTo(distance: number, reverse: boolean): Line[] {
    return offsetByLines(this, distance, reverse);
  }

  windingIntersection(ray: Ray2): number {
    return cubicWinding(ray, this._start, this._control1, this._control2, this._end);
  }

  getSignedAreaFragment(): number {
    const [p0, p1, p2, p3] = this.getPoints();
    const outer = p0.crossScalar(p1) + p2.crossScalar(p3);
    const inner = p0.crossScalar(p2) + p1.crossScalar(p2) + p1.crossScalar(p3);
    return (6 * outer + 3 * inner + p0.crossScalar(p3)) / 20;
  }

  /**
   * A context ends an arc a rounding error beside its point, so after one, a first control point on the start would
   * give the curve a random direction there, and the corner a wrong join.
   */
  writeToContext(context: CanvasPath): void {
    const { start, control2, end } = this;
    const control1 = this._control1.equals(start) ? start.blend(control2, FIRST_LEG) : this._control1;
    context.bezierCurveTo(control1.x, control1.y, control2.x, control2.y, end.x, end.y);
  }

  transformed(matrix: Matrix3): Cubic {
    return new Cubic(
      matrix.timesVector2(this._start),
      matrix.timesVector2(this._control1),
      matrix.timesVector2(this._control2),
      matrix.timesVector2(this._end),
    );
  }

  reversed(): Cubic {
    return new Cubic(this._end, this._control2, this._control1, this._start);
  }

  serialize(): CubicRecord {
    const { start, control1, control2, end } = this;
    return {
      type: 'Cubic',
      startX: start.x,
      startY: start.y,
      control1X: control1.x,
      control1Y: control1.y,
      control2X: control2.x,
      control2Y: control2.y,
      endX: end.x,
      endY: end.y,
    };
  }

  static override deserialize(record: CubicRecord): Cubic {
    return new Cubic(
      new Vector2(record.startX, record.startY),
      new Vector2(record.control1X, record.control1Y),
      new Vector2(record.control2X, record.control2Y),
      new Vector2(record.endX, record.endY),
    );
  }

  /** Where from 0 to 1 one coordinate with these four values turns. */
  static extremaT(z0: number, z1: number, z2: number, z3: number): number[] {
    const roots = Util.solveQuadraticRootsReal(z3 - z0 + 3 * (z1 - z2), 2 * (z0 - z1 + (z2 - z1)), z1 - z0);
    return (roots ?? []).filter((t) => t >= 0 && t <= 1);
  }

  static getOverlaps(a: Cubic, b: Cubic, tolerance?: number): Overlap[] {
    return findPolynomialOverlaps(a.getPoints(), b.getPoints(), tolerance);
  }

  protected getCriticalTs(): number[] {
    return [...this.xExtremaT, ...this.yExtremaT];
  }

  protected getCurvedPieces(): Segment[] {
    // A curve that is not straight stops at most once, so one that stops at an end has no cusp inside.
    if (this._control1.equals(this._start) || this._control2.equals(this._end)) {
      return [this];
    }
    const t = this.tCusp;
    if (t > CUSP_MARGIN && t < 1 - CUSP_MARGIN && this.hasCusp()) {
      const [before, after] = this.subdivided(t);
      // The cut leaves the inner control points a rounding error beside the cusp, in no useful direction.
      return [before.setControl2(before.end), after.setControl1(after.start)].flatMap((piece) =>
        piece.getNondegenerateSegments(),
      );
    }
    return this.degreeReduced(REDUCTION_DISTANCE)?.getNondegenerateSegments() ?? [this];
  }

  // With the curve as start + 3c·t + 3b·t² + a·t³, it does not bend where (a×b)·t² + (a×c)·t + b×c is zero.
  private findInflections(): { tCusp: number; tDeterminant: number } {
    const c = this._control1.minus(this._start);
    const middleLeg = this._control2.minus(this._control1);
    const b = middleLeg.minus(c);
    const a = this._end.minus(this._control2).subtract(middleLeg).subtract(b);
    const leading = a.crossScalar(b) || Number.NaN;
    const tCusp = -a.crossScalar(c) / (2 * leading);
    return { tCusp, tDeterminant: tCusp * tCusp - b.crossScalar(c) / leading };
  }
}

quask.register('Cubic', Cubic);
export default Cubic;
