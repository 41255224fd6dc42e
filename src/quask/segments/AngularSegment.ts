// What circular and elliptical arcs share: the point at an angle θ is center + u·cos θ + v·sin θ for two half-axes u
// and v, and t moves the angle evenly. Angles are stored as given, not reduced; they grow from +x toward +y, which is
// clockwise on the screen, and an `anticlockwise` arc runs toward smaller ones. As on a canvas, an arc sweeps one
// turn at most, however far apart its angles are.
import type Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import Util from '#mox/Util';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import type EllipticalArc from '#quask/segments/EllipticalArc';
import Segment from '#quask/segments/Segment';
import { arcWinding } from '#quask/segments/winding';

const TURN = 2 * Math.PI;

// Angles closer than this are one. It is far above what rotations add in rounding, and far below what shows.
const ANGLE_TOLERANCE = 1e-8;

// The largest cosine between two half-axes that are perpendicular but for rounding.
const SKEW_TOLERANCE = 1e-12;

// SVG finds an arc's center from its two ends, which fails when they nearly meet.
const MAX_SVG_SWEEP = TURN - 0.01;

abstract class AngularSegment<Kind extends Segment> extends Segment {
  protected _center: Vector2;
  protected _startAngle = 0;
  protected _endAngle = 0;
  protected _anticlockwise: boolean;

  /** The half-axes at the angles 0 and π/2, which `normalize` sets. */
  protected readonly u = new Vector2(0, 0);
  protected readonly v = new Vector2(0, 0);

  private _start: Vector2 | null = null;
  private _end: Vector2 | null = null;

  constructor(center: Vector2, startAngle: number, endAngle: number, anticlockwise: boolean) {
    super();
    this._center = center;
    this._startAngle = startAngle;
    this._endAngle = endAngle;
    this._anticlockwise = anticlockwise;
  }

  setCenter(center: Vector2): this {
    if (!this._center.equals(center)) {
      this._center = center;
      this.invalidate();
    }
    return this;
  }

  getCenter(): Vector2 {
    return this._center;
  }

  get center(): Vector2 {
    return this._center;
  }

  set center(center: Vector2) {
    this.setCenter(center);
  }

  setStartAngle(startAngle: number): this {
    if (this._startAngle !== startAngle) {
      this._startAngle = startAngle;
      this.invalidate();
    }
    return this;
  }

  getStartAngle(): number {
    return this._startAngle;
  }

  get startAngle(): number {
    return this._startAngle;
  }

  set startAngle(startAngle: number) {
    this.setStartAngle(startAngle);
  }

  setEndAngle(endAngle: number): this {
    if (this._endAngle !== endAngle) {
      this._endAngle = endAngle;
      this.invalidate();
    }
    return this;
  }

  getEndAngle(): number {
    return this._endAngle;
  }

  get endAngle(): number {
    return this._endAngle;
  }

  set endAngle(endAngle: number) {
    this.setEndAngle(endAngle);
  }

  setAnticlockwise(anticlockwise: boolean): this {
    if (this._anticlockwise !== anticlockwise) {
      this._anticlockwise = anticlockwise;
      this.invalidate();
    }
    return this;
  }

  getAnticlockwise(): boolean {
    return this._anticlockwise;
  }

  get anticlockwise(): boolean {
    return this._anticlockwise;
  }

  set anticlockwise(anticlockwise: boolean) {
    this.setAnticlockwise(anticlockwise);
  }

  override invalidate(): void {
    this._start = null;
    this._end = null;
    this.normalize();
    super.invalidate();
  }

  getStart(): Vector2 {
    this._start ??= this.positionAtAngle(this._startAngle);
    return this._start;
  }

  get start(): Vector2 {
    return this.getStart();
  }

  /** A full turn ends exactly where it starts. */
  getEnd(): Vector2 {
    this._end ??= this.positionAtAngle(this.isFullPerimeter ? this._startAngle : this._endAngle);
    return this._end;
  }

  get end(): Vector2 {
    return this.getEnd();
  }

  getActualEndAngle(): number {
    return AngularSegment.computeActualEndAngle(this._startAngle, this._endAngle, this._anticlockwise);
  }

  get actualEndAngle(): number {
    return this.getActualEndAngle();
  }

  /** The angle swept in the arc's own direction. It is 0 for an anticlockwise arc from 0 to 2π. */
  getAngleDifference(): number {
    const difference = this.turning * (this._endAngle - this._startAngle);
    return Util.clamp(difference + missingTurns(difference) * TURN, 0, TURN);
  }

  get angleDifference(): number {
    return this.getAngleDifference();
  }

  getIsFullPerimeter(): boolean {
    return this.angleDifference > TURN - ANGLE_TOLERANCE;
  }

  get isFullPerimeter(): boolean {
    return this.getIsFullPerimeter();
  }

  angleAt(t: number): number {
    return this._startAngle + this.sweep * t;
  }

  /** Moves an angle by whole turns into the turn that the arc begins. An angle very near an end becomes that end. */
  mapAngle(angle: number): number {
    const { startAngle, actualEndAngle } = this;
    if (isSameAngle(angle, startAngle)) {
      return startAngle;
    }
    if (isSameAngle(angle, actualEndAngle)) {
      return actualEndAngle;
    }
    return startAngle > actualEndAngle
      ? Util.moduloBetweenUp(angle, startAngle - TURN, startAngle)
      : Util.moduloBetweenDown(angle, startAngle, startAngle + TURN);
  }

  /** Above 1 for an angle that is not on the arc. */
  tAtAngle(angle: number): number {
    const swept = this.mapAngle(angle) - this._startAngle;
    return swept === 0 ? 0 : swept / this.sweep;
  }

  positionAtAngle(angle: number): Vector2 {
    return this.alongAxes(Math.cos(angle), Math.sin(angle)).add(this._center);
  }

  /** A unit vector in the direction of travel. */
  abstract tangentAtAngle(angle: number): Vector2;

  positionAt(t: number): Vector2 {
    return this.positionAtAngle(this.angleAt(t));
  }

  derivativeAt(t: number): Vector2 {
    const angle = this.angleAt(t);
    return this.alongAxes(-Math.sin(angle), Math.cos(angle)).multiplyScalar(this.sweep);
  }

  tangentAt(t: number): Vector2 {
    return this.tangentAtAngle(this.angleAt(t));
  }

  subdivided(t: number): (this | Kind)[] {
    if (t === 0 || t === 1) {
      return [this];
    }
    const angle = this.angleAt(t);
    // Rounding must not carry the cut past the end: the second piece would go round once more.
    const { startAngle, actualEndAngle, anticlockwise } = this;
    const cut = this.sweep > 0 ? Math.min(angle, actualEndAngle) : Math.max(angle, actualEndAngle);
    return [this.withAngles(startAngle, cut, anticlockwise), this.withAngles(cut, actualEndAngle, anticlockwise)];
  }

  reversed(): Kind {
    const endAngle = this.isFullPerimeter ? this.actualEndAngle : this._endAngle;
    return this.withAngles(endAngle, this._startAngle, !this._anticlockwise);
  }

  windingIntersection(ray: Ray2): number {
    return arcWinding(ray, this, this.u, this.v);
  }

  getSignedAreaFragment(): number {
    return (this._center.crossScalar(this.end.minus(this.start)) + this.u.crossScalar(this.v) * this.sweep) / 2;
  }

  /** The end angle, moved so that it lies in the arc's direction from the start angle, by one turn at most. */
  static computeActualEndAngle(startAngle: number, endAngle: number, anticlockwise: boolean): number {
    const turn = anticlockwise ? -TURN : TURN;
    const difference = anticlockwise ? startAngle - endAngle : endAngle - startAngle;
    return difference > TURN ? startAngle + turn : endAngle + missingTurns(difference) * turn;
  }

  /** Brings the radii into their stored form without moving any point, and sets the half-axes. */
  protected abstract normalize(): void;

  /** An arc of the same circle or ellipse. */
  protected abstract withAngles(startAngle: number, endAngle: number, anticlockwise: boolean): Kind;

  /** The radii and the rotation, as an arc command of SVG path text has them. */
  protected abstract getSVGAxes(): string;

  /** +1 toward greater angles, -1 toward smaller ones. */
  protected get turning(): number {
    return this._anticlockwise ? -1 : 1;
  }

  protected shiftAngles(shift: number): void {
    this._startAngle += shift;
    this._endAngle += shift;
  }

  protected alongAxes(alongU: number, alongV: number): Vector2 {
    const { u, v } = this;
    return new Vector2(u.x * alongU + v.x * alongV, u.y * alongU + v.y * alongV);
  }

  protected getCriticalTs(): number[] {
    const xAngle = Math.atan2(this.v.x, this.u.x);
    const yAngle = Math.atan2(this.v.y, this.u.y);
    return [
      this.tAtAngle(xAngle),
      this.tAtAngle(xAngle + Math.PI),
      this.tAtAngle(yAngle),
      this.tAtAngle(yAngle + Math.PI),
    ];
  }

  protected computeSVGPathFragment(): string {
    const { angleDifference } = this;
    if (angleDifference < MAX_SVG_SWEEP) {
      return this.svgArcTo(this.end, angleDifference >= Math.PI);
    }
    return `${this.svgArcTo(this.positionAt(0.5), false)} ${this.svgArcTo(this.end, false)}`;
  }

  /** The exact image under any affine matrix, with the same parameter at every point. */
  protected imageUnder(matrix: Matrix3): EllipticalArc {
    const u = matrix.timesRelativeVector2(this.u);
    const v = matrix.timesRelativeVector2(this.v);

    // The images span the new ellipse, but its own axes lie at the angle `shift` from them.
    const skew = u.dot(v);
    const isSkewed = Math.abs(skew) > SKEW_TOLERANCE * u.magnitude() * v.magnitude();
    const shift = isSkewed ? Math.atan2(2 * skew, u.magnitudeSquared() - v.magnitudeSquared()) / 2 : 0;
    const xAxis = u.timesScalar(Math.cos(shift)).add(v.timesScalar(Math.sin(shift)));
    const yAxis = v.timesScalar(Math.cos(shift)).subtract(u.timesScalar(Math.sin(shift)));

    // A negative second radius is how an ellipse is told that it is mirrored.
    return new quask.EllipticalArc(
      matrix.timesVector2(this._center),
      xAxis.magnitude(),
      u.crossScalar(v) < 0 ? -yAxis.magnitude() : yAxis.magnitude(),
      xAxis.magnitude() > 0 ? xAxis.angle() : yAxis.angle() - Math.PI / 2,
      this._startAngle - shift,
      this.actualEndAngle - shift,
      this._anticlockwise,
    );
  }

  /** Negative toward smaller angles. */
  private get sweep(): number {
    return this.actualEndAngle - this._startAngle;
  }

  private svgArcTo(point: Vector2, isLarge: boolean): string {
    const flags = `${isLarge ? 1 : 0} ${this._anticlockwise ? 0 : 1}`;
    return `A ${this.getSVGAxes()} ${flags} ${quask.svgNumber(point.x)} ${quask.svgNumber(point.y)}`;
  }
}

/** The turns that make up for an end angle behind the start. One that is whole turns behind gives no extent. */
function missingTurns(difference: number): number {
  return difference < 0 ? Math.max(Math.ceil((-difference - ANGLE_TOLERANCE) / TURN), 1) : 0;
}

function isSameAngle(a: number, b: number): boolean {
  const difference = a - b;
  return Math.abs(difference - Math.round(difference / TURN) * TURN) < ANGLE_TOLERANCE;
}

quask.register('AngularSegment', AngularSegment);
export default AngularSegment;
