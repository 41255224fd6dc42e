// A part of a circle, given like the arguments of a canvas's `arc`. A negative radius is stored as positive, with
// both angles moved by π.
import type Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import Util from '#mox/Util';
import Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import AngularSegment from '#quask/segments/AngularSegment';
import type EllipticalArc from '#quask/segments/EllipticalArc';
import Line from '#quask/segments/Line';
import type Overlap from '#quask/util/Overlap';
import { findAngularOverlaps, findPartialOverlap, isSameLength } from '#quask/util/overlaps';
import RayIntersection from '#quask/util/RayIntersection';
import SegmentIntersection from '#quask/util/SegmentIntersection';

export interface ArcRecord {
  type: 'Arc';
  centerX: number;
  centerY: number;
  radius: number;
  startAngle: number;
  endAngle: number;
  anticlockwise: boolean;
}

// Circles that miss or overlap one another by less than this touch in one point, and closer centers are one center.
const TOUCH_DISTANCE = 1e-10;

class Arc extends AngularSegment<Arc> {
  private _radius = 0;

  constructor(center: Vector2, radius: number, startAngle: number, endAngle: number, anticlockwise: boolean) {
    super(center, startAngle, endAngle, anticlockwise);
    this._radius = radius;
    this.normalize();
  }

  setRadius(radius: number): this {
    if (this._radius !== radius) {
      this._radius = radius;
      this.invalidate();
    }
    return this;
  }

  getRadius(): number {
    return this._radius;
  }

  get radius(): number {
    return this._radius;
  }

  set radius(radius: number) {
    this.setRadius(radius);
  }

  /** Both end angles lie on the arc. */
  containsAngle(angle: number): boolean {
    const smallest = this._anticlockwise ? this._endAngle : this._startAngle;
    return Util.moduloBetweenDown(angle - smallest, 0, 2 * Math.PI) <= this.angleDifference;
  }

  tangentAtAngle(angle: number): Vector2 {
    return new Vector2(-Math.sin(angle), Math.cos(angle)).multiplyScalar(this.turning);
  }

  curvatureAt(_t: number): number {
    return this.turning / this._radius;
  }

  getNondegenerateSegments(): Arc[] {
    return this._radius <= 0 || this._startAngle === this._endAngle ? [] : [this];
  }

  override getArcLength(): number {
    return this.angleDifference * this._radius;
  }

  strokeLeft(lineWidth: number): Arc[] {
    const radius = this._radius - (this.turning * lineWidth) / 2;
    return [new Arc(this._center, radius, this._startAngle, this._endAngle, this._anticlockwise)];
  }

  strokeRight(lineWidth: number): Arc[] {
    return this.reversed().strokeLeft(lineWidth);
  }

  /** The nearer hit first. A ray that starts on the arc hits it there, and one that touches it hits it twice. */
  intersection(ray: Ray2): RayIntersection[] {
    const toCenter = this._center.minus(ray.position);
    const middle = ray.direction.dot(toCenter);
    const halfChord = Math.sqrt(this._radius ** 2 - ray.direction.crossScalar(toCenter) ** 2);

    // The ray enters the circle at -1 and leaves it at +1.
    return [-1, 1].flatMap((leaving) => {
      const distance = middle + leaving * halfChord;
      const point = ray.pointAtDistance(distance);
      const outward = point.minus(this._center);
      const angle = outward.angle();
      if (!(distance >= 0 && this.containsAngle(angle))) {
        return [];
      }
      const normal = Vector2.createPolar(-leaving, angle);
      return new RayIntersection(distance, point, normal, leaving * this.turning, this.tAtAngle(angle));
    });
  }

  writeToContext(context: CanvasPath): void {
    context.arc(this._center.x, this._center.y, this._radius, this._startAngle, this._endAngle, this._anticlockwise);
  }

  /** An `Arc` as long as the image is circular. */
  transformed(matrix: Matrix3): Arc | EllipticalArc {
    const image = this.imageUnder(matrix);
    return image.asArc() ?? image;
  }

  override toPiecewiseLinearOrArcSegments(): Arc[] {
    return [this];
  }

  serialize(): ArcRecord {
    const { center, radius, startAngle, endAngle, anticlockwise } = this;
    return { type: 'Arc', centerX: center.x, centerY: center.y, radius, startAngle, endAngle, anticlockwise };
  }

  static override deserialize({ centerX, centerY, radius, startAngle, endAngle, anticlockwise }: ArcRecord): Arc {
    return new Arc(new Vector2(centerX, centerY), radius, startAngle, endAngle, anticlockwise);
  }

  /** The arc from the first point through the second to the third, or a line if they lie on one. */
  static createFromPoints(startPoint: Vector2, middlePoint: Vector2, endPoint: Vector2): Arc | Line {
    const center = Util.circleCenterFromPoints(startPoint, middlePoint, endPoint);
    if (center === null) {
      return new Line(startPoint, endPoint);
    }
    const [start, middle, end] = [startPoint, middlePoint, endPoint].map((point) => point.minus(center));
    const radius = (start.magnitude() + middle.magnitude() + end.magnitude()) / 3;
    const arc = new Arc(center, radius, start.angle(), end.angle(), false);
    return arc.setAnticlockwise(!arc.containsAngle(middle.angle()));
  }

  /** The two points where two circles cross, the one where they touch, or none. */
  static getCircleIntersectionPoint(center1: Vector2, radius1: number, center2: Vector2, radius2: number): Vector2[] {
    const distance = center1.distance(center2);
    const depth = Math.min(radius1 + radius2 - distance, distance - Math.abs(radius1 - radius2));
    if (distance < TOUCH_DISTANCE || depth < -TOUCH_DISTANCE) {
      return [];
    }
    const toFoot = (distance ** 2 + radius1 ** 2 - radius2 ** 2) / (2 * distance);
    const foot = center1.blend(center2, toFoot / distance);
    if (depth < TOUCH_DISTANCE) {
      return [foot];
    }
    const halfChord = center2
      .minus(center1)
      .perpendicular()
      .setMagnitude(Math.sqrt(radius1 ** 2 - toFoot ** 2));
    return [foot.plus(halfChord), foot.minus(halfChord)];
  }

  /** The ends of both count. Arcs of one circle have overlaps instead. */
  static override intersect(a: Arc, b: Arc): SegmentIntersection[] {
    const tOn = (arc: Arc, point: Vector2) => arc.tAtAngle(point.minus(arc.center).angle());
    return Arc.getCircleIntersectionPoint(a.center, a.radius, b.center, b.radius)
      .map((point) => new SegmentIntersection(point, tOn(a, point), tOn(b, point)))
      .filter(({ aT, bT }) => aT <= 1 && bT <= 1);
  }

  /** Up to two stretches, since the arcs can meet at both of their ends. */
  static getOverlaps(a: Arc, b: Arc): Overlap[] {
    return isSameLength(a.center.distance(b.center), 0) && isSameLength(a.radius, b.radius)
      ? findAngularOverlaps(a.startAngle, a.actualEndAngle, b.startAngle, b.actualEndAngle)
      : [];
  }

  static readonly getAngularOverlaps = findAngularOverlaps;

  static readonly getPartialOverlap = findPartialOverlap;

  protected normalize(): void {
    if (this._radius < 0) {
      this._radius = -this._radius;
      this.shiftAngles(Math.PI);
    }
    this.u.x = this._radius;
    this.v.y = this._radius;
  }

  protected withAngles(startAngle: number, endAngle: number, anticlockwise: boolean): Arc {
    return new Arc(this._center, this._radius, startAngle, endAngle, anticlockwise);
  }

  protected getSVGAxes(): string {
    const radius = quask.svgNumber(this._radius);
    return `${radius} ${radius} 0`;
  }
}

quask.register('Arc', Arc);
export default Arc;
