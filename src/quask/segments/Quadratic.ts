// The quadratic Bézier curve: it leaves its start toward the control point and arrives at its end coming from there.
import type Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import BezierCurve from '#quask/segments/BezierCurve';
import type Cubic from '#quask/segments/Cubic';
import { movedSideways } from '#quask/segments/offsets';
import { quadraticWinding } from '#quask/segments/winding';
import type Overlap from '#quask/util/Overlap';
import { findPolynomialOverlaps } from '#quask/util/overlaps';

export interface QuadraticRecord {
  type: 'Quadratic';
  startX: number;
  startY: number;
  controlX: number;
  controlY: number;
  endX: number;
  endY: number;
}

// Curves in one side of a stroke. Fewer: tight bends stray from the true offset. More: outlines cost more.
const OFFSET_PIECE_COUNT = 32;

class Quadratic extends BezierCurve {
  private _control: Vector2;

  constructor(start: Vector2, control: Vector2, end: Vector2) {
    super(start, end);
    this._control = control;
  }

  get degree(): number {
    return 2;
  }

  setControl(control: Vector2): this {
    if (!this._control.equals(control)) {
      this._control = control;
      this.invalidate();
    }
    return this;
  }

  getControl(): Vector2 {
    return this._control;
  }

  get control(): Vector2 {
    return this._control;
  }

  set control(control: Vector2) {
    this.setControl(control);
  }

  getPoints(): Vector2[] {
    return [this._start, this._control, this._end];
  }

  positionAt(t: number): Vector2 {
    const { _start: p0, _control: p1, _end: p2 } = this;
    const w0 = (1 - t) * (1 - t);
    const w1 = 2 * (1 - t) * t;
    const w2 = t * t;
    return new Vector2(p0.x * w0 + p1.x * w1 + p2.x * w2, p0.y * w0 + p1.y * w1 + p2.y * w2);
  }

  derivativeAt(t: number): Vector2 {
    const { _start: p0, _control: p1, _end: p2 } = this;
    const w0 = 2 * (1 - t);
    const w1 = 2 * t;
    return new Vector2((p1.x - p0.x) * w0 + (p2.x - p1.x) * w1, (p1.y - p0.y) * w0 + (p2.y - p1.y) * w1);
  }

  /** Where x turns, which may be beyond the ends; NaN if it never does. */
  getTCriticalX(): number {
    return Quadratic.extremaT(this._start.x, this._control.x, this._end.x);
  }

  get tCriticalX(): number {
    return this.getTCriticalX();
  }

  getTCriticalY(): number {
    return Quadratic.extremaT(this._start.y, this._control.y, this._end.y);
  }

  get tCriticalY(): number {
    return this.getTCriticalY();
  }

  subdivided(t: number): Quadratic[] {
    if (t === 0 || t === 1) {
      return [this];
    }
    const before = this._start.blend(this._control, t);
    const after = this._control.blend(this._end, t);
    const point = before.blend(after, t);
    return [new Quadratic(this._start, before, point), new Quadratic(point, after, this._end)];
  }

  offsetTo(distance: number, reverse: boolean): Quadratic[] {
    const pieces = Array.from({ length: OFFSET_PIECE_COUNT }, (_, i) => {
      const t0 = i / OFFSET_PIECE_COUNT;
      const t1 = (i + 1) / OFFSET_PIECE_COUNT;
      return reverse ? this.offsetBetween(t1, t0, distance) : this.offsetBetween(t0, t1, distance);
    });
    return reverse ? pieces.reverse() : pieces;
  }

  /** The offset as one piece, good for a curve that bends little. */
  approximateOffset(distance: number): Quadratic {
    return this.offsetBetween(0, 1, distance);
  }

  windingIntersection(ray: Ray2): number {
    return quadraticWinding(ray, this._start, this._control, this._end);
  }

  getSignedAreaFragment(): number {
    const { start, control, end } = this;
    return (2 * start.crossScalar(control) + 2 * control.crossScalar(end) + start.crossScalar(end)) / 6;
  }

  writeToContext(context: CanvasPath): void {
    context.quadraticCurveTo(this._control.x, this._control.y, this._end.x, this._end.y);
  }

  transformed(matrix: Matrix3): Quadratic {
    const { start, control, end } = this;
    return new Quadratic(matrix.timesVector2(start), matrix.timesVector2(control), matrix.timesVector2(end));
  }

  reversed(): Quadratic {
    return new Quadratic(this._end, this._control, this._start);
  }

  /** The curve that is at t where this one is at a·t + b. */
  reparameterized(a: number, b: number): Quadratic {
    return new Quadratic(this.positionAt(b), this.controlBetween(b, a + b), this.positionAt(a + b));
  }

  /** The same curve, with the same parameter, as a cubic. */
  degreeElevated(): Cubic {
    const { start, control, end } = this;
    const towardControl = (point: Vector2) => control.timesScalar(2).add(point).divideScalar(3);
    return new quask.Cubic(start, towardControl(start), towardControl(end), end);
  }

  serialize(): QuadraticRecord {
    const { start, control, end } = this;
    return {
      type: 'Quadratic',
      startX: start.x,
      startY: start.y,
      controlX: control.x,
      controlY: control.y,
      endX: end.x,
      endY: end.y,
    };
  }

  static override deserialize({ startX, startY, controlX, controlY, endX, endY }: QuadraticRecord): Quadratic {
    return new Quadratic(new Vector2(startX, startY), new Vector2(controlX, controlY), new Vector2(endX, endY));
  }

  /** Where one coordinate with these three values turns; NaN if it never does. */
  static extremaT(start: number, control: number, end: number): number {
    const bend = end - 2 * control + start;
    return bend === 0 ? Number.NaN : (start - control) / bend;
  }

  static getOverlaps(a: Quadratic, b: Quadratic, tolerance?: number): Overlap[] {
    return findPolynomialOverlaps(a.getPoints(), b.getPoints(), tolerance);
  }

  protected getCriticalTs(): number[] {
    return [this.tCriticalX, this.tCriticalY];
  }

  protected getCurvedPieces(): Quadratic[] {
    return [this];
  }

  /** The control point of the piece between two parameters. */
  private controlBetween(t0: number, t1: number): Vector2 {
    return this._start.blend(this._control, t0).blend(this._control.blend(this._end, t0), t1);
  }

  // The control point moves along the normal of the piece's chord, which is the curve's normal halfway.
  private offsetBetween(t0: number, t1: number, distance: number): Quadratic {
    return new Quadratic(
      movedSideways(this.positionAt(t0), this, t0, distance),
      movedSideways(this.controlBetween(t0, t1), this, (t0 + t1) / 2, distance),
      movedSideways(this.positionAt(t1), this, t1, distance),
    );
  }
}

quask.register('Quadratic', Quadratic);
export default Quadratic;
