// A part of an ellipse, given like the arguments of a canvas's `ellipse`: its angles are those of the unit circle
// before that is scaled and turned. It is stored with radiusX ≥ radiusY ≥ 0, with whatever angles, rotation and
// direction then trace the same points, and the getters show that form.
import Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import Transform3 from '#mox/Transform3';
import Util from '#mox/Util';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import AngularSegment from '#quask/segments/AngularSegment';
import Arc from '#quask/segments/Arc';
import type Line from '#quask/segments/Line';
import { offsetByLines } from '#quask/segments/offsets';
import type Overlap from '#quask/util/Overlap';
import { findAngularOverlaps, isSameLength } from '#quask/util/overlaps';
import RayIntersection from '#quask/util/RayIntersection';

export interface EllipticalArcRecord {
  type: 'EllipticalArc';
  centerX: number;
  centerY: number;
  radiusX: number;
  radiusY: number;
  rotation: number;
  startAngle: number;
  endAngle: number;
  anticlockwise: boolean;
}

// Radii that differ by less than this share of their size are those of a circle that went through a matrix.
const CIRCLE_TOLERANCE = 1e-12;

// Ellipses whose axes differ by more than this angle are not the same one.
const ROTATION_TOLERANCE = 1e-10;

class EllipticalArc extends AngularSegment<EllipticalArc> {
  private _radiusX = 0;
  private _radiusY = 0;
  private _rotation = 0;
  private _unitTransform: Transform3 | null = null;
  private _unitArcSegment: Arc | null = null;

  constructor(
    center: Vector2,
    radiusX: number,
    radiusY: number,
    rotation: number,
    startAngle: number,
    endAngle: number,
    anticlockwise: boolean,
  ) {
    super(center, startAngle, endAngle, anticlockwise);
    this._radiusX = radiusX;
    this._radiusY = radiusY;
    this._rotation = rotation;
    this.normalize();
  }

  setRadiusX(radiusX: number): this {
    if (this._radiusX !== radiusX) {
      this._radiusX = radiusX;
      this.invalidate();
    }
    return this;
  }

  getRadiusX(): number {
    return this._radiusX;
  }

  get radiusX(): number {
    return this._radiusX;
  }

  set radiusX(radiusX: number) {
    this.setRadiusX(radiusX);
  }

  setRadiusY(radiusY: number): this {
    if (this._radiusY !== radiusY) {
      this._radiusY = radiusY;
      this.invalidate();
    }
    return this;
  }

  getRadiusY(): number {
    return this._radiusY;
  }

  get radiusY(): number {
    return this._radiusY;
  }

  set radiusY(radiusY: number) {
    this.setRadiusY(radiusY);
  }

  setRotation(rotation: number): this {
    if (this._rotation !== rotation) {
      this._rotation = rotation;
      this.invalidate();
    }
    return this;
  }

  getRotation(): number {
    return this._rotation;
  }

  get rotation(): number {
    return this._rotation;
  }

  set rotation(rotation: number) {
    this.setRotation(rotation);
  }

  override invalidate(): void {
    this._unitTransform = null;
    this._unitArcSegment = null;
    super.invalidate();
  }

  /** Carries the unit circle onto the ellipse. */
  getUnitTransform(): Transform3 {
    this._unitTransform ??= EllipticalArc.computeUnitTransform(this.center, this.radiusX, this.radiusY, this.rotation);
    return this._unitTransform;
  }

  get unitTransform(): Transform3 {
    return this.getUnitTransform();
  }

  /** What `unitTransform` carries onto this arc. */
  getUnitArcSegment(): Arc {
    this._unitArcSegment ??= new Arc(Vector2.ZERO, 1, this._startAngle, this._endAngle, this._anticlockwise);
    return this._unitArcSegment;
  }

  get unitArcSegment(): Arc {
    return this.getUnitArcSegment();
  }

  /** The same arc as a circular one, or null if the radii differ. */
  asArc(): Arc | null {
    const { center, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise } = this;
    return radiusX - radiusY <= CIRCLE_TOLERANCE * radiusX
      ? new Arc(center, radiusX, startAngle + rotation, endAngle + rotation, anticlockwise)
      : null;
  }

  tangentAtAngle(angle: number): Vector2 {
    return this.alongAxes(-Math.sin(angle), Math.cos(angle)).multiplyScalar(this.turning).normalize();
  }

  curvatureAt(t: number): number {
    const angle = this.angleAt(t);
    const speed = Math.hypot(this._radiusX * Math.sin(angle), this._radiusY * Math.cos(angle));
    return (this.turning * this._radiusX * this._radiusY) / speed ** 3;
  }

  getNondegenerateSegments(): (Arc | EllipticalArc)[] {
    return this._radiusY <= 0 || this._startAngle === this._endAngle ? [] : [this.asArc() ?? this];
  }

  /** Lines at a distance toward the `perpendicular` of the tangent, from the end to the start if `reverse`. */
  offsetTo(distance: number, reverse: boolean): Line[] {
    return offsetByLines(this, distance, reverse);
  }

  strokeLeft(lineWidth: number): Line[] {
    return this.offsetTo(-lineWidth / 2, false);
  }

  strokeRight(lineWidth: number): Line[] {
    return this.offsetTo(lineWidth / 2, true);
  }

  /** The nearer hit first. */
  intersection(ray: Ray2): RayIntersection[] {
    const transform = this.unitTransform;
    return this.unitArcSegment.intersection(transform.inverseRay2(ray)).map((hit) => {
      const point = transform.transformPosition2(hit.point);
      const normal = transform.transformNormal2(hit.normal);
      return new RayIntersection(ray.position.distance(point), point, normal, hit.wind, hit.t);
    });
  }

  writeToContext(context: CanvasPath & CanvasTransform): void {
    const { center, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise } = this;
    if (typeof context.ellipse === 'function') {
      context.ellipse(center.x, center.y, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise);
    } else {
      this.unitTransform.getMatrix().canvasAppendTransform(context);
      this.unitArcSegment.writeToContext(context);
      this.unitTransform.getInverse().canvasAppendTransform(context);
    }
  }

  transformed(matrix: Matrix3): EllipticalArc {
    return this.imageUnder(matrix);
  }

  serialize(): EllipticalArcRecord {
    const { radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise } = this;
    const { x: centerX, y: centerY } = this._center;
    return { type: 'EllipticalArc', centerX, centerY, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise };
  }

  static override deserialize(record: EllipticalArcRecord): EllipticalArc {
    const { centerX, centerY, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise } = record;
    const center = new Vector2(centerX, centerY);
    return new EllipticalArc(center, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise);
  }

  static computeUnitTransform(center: Vector2, radiusX: number, radiusY: number, rotation: number): Transform3 {
    const cos = Math.cos(rotation);
    const sin = Math.sin(rotation);
    return new Transform3(
      Matrix3.affine(radiusX * cos, -radiusY * sin, center.x, radiusX * sin, radiusY * cos, center.y),
    );
  }

  /** Up to two stretches, since the arcs can meet at both of their ends. */
  static getOverlaps(a: EllipticalArc, b: EllipticalArc): Overlap[] {
    const isSameEllipse =
      isSameLength(a.center.distance(b.center), 0) &&
      isSameLength(a.radiusX, b.radiusX) &&
      isSameLength(a.radiusY, b.radiusY) &&
      Math.abs(Math.sin(a.rotation - b.rotation)) <= ROTATION_TOLERANCE;
    // An ellipse turned by π is the same one, with its angles moved by π.
    const shift = b.rotation - a.rotation;
    return isSameEllipse
      ? findAngularOverlaps(a.startAngle, a.actualEndAngle, b.startAngle + shift, b.actualEndAngle + shift)
      : [];
  }

  protected normalize(): void {
    if (this._radiusX < 0) {
      this._radiusX = -this._radiusX;
      this.mirrorAngles(Math.PI);
    }
    if (this._radiusY < 0) {
      this._radiusY = -this._radiusY;
      this.mirrorAngles(0);
    }
    if (this._radiusX < this._radiusY) {
      [this._radiusX, this._radiusY] = [this._radiusY, this._radiusX];
      this._rotation += Math.PI / 2;
      this.shiftAngles(-Math.PI / 2);
    }
    const cos = Math.cos(this._rotation);
    const sin = Math.sin(this._rotation);
    this.u.setXY(this._radiusX * cos, this._radiusX * sin);
    this.v.setXY(-this._radiusY * sin, this._radiusY * cos);
  }

  protected withAngles(startAngle: number, endAngle: number, anticlockwise: boolean): EllipticalArc {
    const { center, radiusX, radiusY, rotation } = this;
    return new EllipticalArc(center, radiusX, radiusY, rotation, startAngle, endAngle, anticlockwise);
  }

  protected getSVGAxes(): string {
    return `${quask.svgNumber(this._radiusX)} ${quask.svgNumber(this._radiusY)} ${Util.toDegrees(this._rotation)}`;
  }

  /** Each angle θ becomes `sum` - θ, so the arc runs the other way. */
  private mirrorAngles(sum: number): void {
    this._startAngle = sum - this._startAngle;
    this._endAngle = sum - this._endAngle;
    this._anticlockwise = !this._anticlockwise;
  }
}

quask.register('EllipticalArc', EllipticalArc);
export default EllipticalArc;
