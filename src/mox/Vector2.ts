// A point or a displacement in the plane. Operations come in pairs: one named for its result (`plus`, `rotated`)
// makes a new vector, one named by a verb (`add`, `rotate`) changes this vector and returns it. The argument of
// either may be the vector itself.
import { type ImmutableForm, immutableForm } from '#mox/immutableForm';
import mox from '#mox/mox';
import { clamp, roundSymmetric } from '#mox/scalars';
import type Vector3 from '#mox/Vector3';
import Poolable from '#qorv-core/Poolable';

export interface Vector2State {
  x: number;
  y: number;
}

// No member may be private: the `Readonly` constants would no longer pass as vectors.
class Vector2 {
  static readonly ZERO: Readonly<Vector2> = new Vector2(0, 0);
  static readonly X_UNIT: Readonly<Vector2> = new Vector2(1, 0);
  static readonly Y_UNIT: Readonly<Vector2> = new Vector2(0, 1);
  static readonly Immutable: ImmutableForm<new (x?: number, y?: number) => Vector2> = immutableForm(
    Vector2,
    'Vector2',
    ['setXY', 'setX', 'setY'],
  );

  declare static pool: Vector2[];
  declare static createFromPool: (x: number, y: number) => Vector2;
  declare static dirtyFromPool: () => Vector2;
  declare freeToPool: () => void;

  x = 0;
  y = 0;

  constructor(x = 0, y = 0) {
    this.x = x;
    this.y = y;
  }

  static createPolar(magnitude: number, angle: number): Vector2 {
    return new Vector2().setPolar(magnitude, angle);
  }

  static fromStateObject(state: Vector2State): Vector2 {
    return new Vector2(state.x, state.y);
  }

  /** The direction in which `end` lies as seen from `start`; for the angle between two directions see `angleBetween`. */
  static getAngleBetweenVectors(start: Vector2, end: Vector2): number {
    return Math.atan2(end.y - start.y, end.x - start.x);
  }

  static getDistanceBetweenVectors(start: Vector2, end: Vector2): number {
    return start.distance(end);
  }

  get isVector2(): true {
    return true;
  }

  get dimension(): 2 {
    return 2;
  }

  // Queries

  magnitude(): number {
    return Math.sqrt(this.magnitudeSquared());
  }

  magnitudeSquared(): number {
    return this.x * this.x + this.y * this.y;
  }

  distance(point: Vector2): number {
    return this.distanceXY(point.x, point.y);
  }

  distanceXY(x: number, y: number): number {
    return Math.sqrt(this.distanceSquaredXY(x, y));
  }

  distanceSquared(point: Vector2): number {
    return this.distanceSquaredXY(point.x, point.y);
  }

  distanceSquaredXY(x: number, y: number): number {
    const dx = this.x - x;
    const dy = this.y - y;
    return dx * dx + dy * dy;
  }

  dot(v: Vector2): number {
    return this.x * v.x + this.y * v.y;
  }

  dotXY(x: number, y: number): number {
    return this.x * x + this.y * y;
  }

  /** The z of the cross product: positive when `v` lies less than half a turn ahead of this vector. */
  crossScalar(v: Vector2): number {
    return this.x * v.y - this.y * v.x;
  }

  /** Radians from the x axis toward the y axis, from −π to π. */
  angle(): number {
    return Math.atan2(this.y, this.x);
  }

  /** From 0 to π; not-a-number when either vector is zero. */
  angleBetween(v: Vector2): number {
    return Math.acos(clamp(this.dot(v) / (this.magnitude() * v.magnitude()), -1, 1));
  }

  equals(v: Vector2): boolean {
    return this.x === v.x && this.y === v.y;
  }

  /** Whether the larger of the two differences is at most `epsilon`. */
  equalsEpsilon(v: Vector2, epsilon = 0): boolean {
    return Math.max(Math.abs(this.x - v.x), Math.abs(this.y - v.y)) <= epsilon;
  }

  isFinite(): boolean {
    return Number.isFinite(this.x) && Number.isFinite(this.y);
  }

  toString(): string {
    return `Vector2(${this.x}, ${this.y})`;
  }

  toStateObject(): Vector2State {
    return { x: this.x, y: this.y };
  }

  toVector3(): Vector3 {
    return new mox.Vector3(this.x, this.y, 0);
  }

  // New vectors

  /** Copies into `target` if one is given. */
  copy(target?: Vector2): Vector2 {
    return target ? target.set(this) : new Vector2(this.x, this.y);
  }

  plus(v: Vector2): Vector2 {
    return new Vector2(this.x + v.x, this.y + v.y);
  }

  plusXY(x: number, y: number): Vector2 {
    return new Vector2(this.x + x, this.y + y);
  }

  plusScalar(scalar: number): Vector2 {
    return new Vector2(this.x + scalar, this.y + scalar);
  }

  minus(v: Vector2): Vector2 {
    return new Vector2(this.x - v.x, this.y - v.y);
  }

  minusXY(x: number, y: number): Vector2 {
    return new Vector2(this.x - x, this.y - y);
  }

  minusScalar(scalar: number): Vector2 {
    return new Vector2(this.x - scalar, this.y - scalar);
  }

  timesScalar(scalar: number): Vector2 {
    return new Vector2(this.x * scalar, this.y * scalar);
  }

  times(scalar: number): Vector2 {
    return this.timesScalar(scalar);
  }

  componentTimes(v: Vector2): Vector2 {
    return new Vector2(this.x * v.x, this.y * v.y);
  }

  dividedScalar(scalar: number): Vector2 {
    return new Vector2(this.x / scalar, this.y / scalar);
  }

  negated(): Vector2 {
    return new Vector2(-this.x, -this.y);
  }

  normalized(): Vector2 {
    return this.copy().normalize();
  }

  withMagnitude(magnitude: number): Vector2 {
    return this.copy().setMagnitude(magnitude);
  }

  roundedSymmetric(): Vector2 {
    return this.copy().roundSymmetric();
  }

  rotated(angle: number): Vector2 {
    return this.copy().rotate(angle);
  }

  rotatedAboutXY(x: number, y: number, angle: number): Vector2 {
    return this.copy().rotateAboutXY(x, y, angle);
  }

  rotatedAboutPoint(point: Vector2, angle: number): Vector2 {
    return this.copy().rotateAboutPoint(point, angle);
  }

  /** This vector turned by −π/2: (1, 0) gives (0, −1). */
  perpendicular(): Vector2 {
    return new Vector2(this.y, -this.x);
  }

  /** This vector at ratio 0, `v` at ratio 1, and onwards along the same line. */
  blend(v: Vector2, ratio: number): Vector2 {
    return new Vector2(this.x + (v.x - this.x) * ratio, this.y + (v.y - this.y) * ratio);
  }

  average(v: Vector2): Vector2 {
    return this.blend(v, 0.5);
  }

  // Changes in place. All store through the first three, which an immutable vector refuses.

  setXY(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  setX(x: number): this {
    this.x = x;
    return this;
  }

  setY(y: number): this {
    this.y = y;
    return this;
  }

  set(v: Vector2): this {
    return this.setXY(v.x, v.y);
  }

  setPolar(magnitude: number, angle: number): this {
    return this.setXY(magnitude * Math.cos(angle), magnitude * Math.sin(angle));
  }

  add(v: Vector2): this {
    return this.setXY(this.x + v.x, this.y + v.y);
  }

  addXY(x: number, y: number): this {
    return this.setXY(this.x + x, this.y + y);
  }

  addScalar(scalar: number): this {
    return this.setXY(this.x + scalar, this.y + scalar);
  }

  subtract(v: Vector2): this {
    return this.setXY(this.x - v.x, this.y - v.y);
  }

  subtractXY(x: number, y: number): this {
    return this.setXY(this.x - x, this.y - y);
  }

  subtractScalar(scalar: number): this {
    return this.setXY(this.x - scalar, this.y - scalar);
  }

  multiplyScalar(scalar: number): this {
    return this.setXY(this.x * scalar, this.y * scalar);
  }

  multiply(scalar: number): this {
    return this.multiplyScalar(scalar);
  }

  componentMultiply(v: Vector2): this {
    return this.setXY(this.x * v.x, this.y * v.y);
  }

  divideScalar(scalar: number): this {
    return this.setXY(this.x / scalar, this.y / scalar);
  }

  negate(): this {
    return this.setXY(-this.x, -this.y);
  }

  normalize(): this {
    const magnitude = this.magnitude();
    if (magnitude === 0) {
      throw new Error('Cannot normalize a zero-magnitude vector');
    }
    return this.divideScalar(magnitude);
  }

  /** A zero vector becomes not-a-number. */
  setMagnitude(magnitude: number): this {
    return this.multiplyScalar(magnitude / this.magnitude());
  }

  roundSymmetric(): this {
    return this.setXY(roundSymmetric(this.x), roundSymmetric(this.y));
  }

  rotate(angle: number): this {
    return this.setPolar(this.magnitude(), this.angle() + angle);
  }

  rotateAboutXY(x: number, y: number, angle: number): this {
    const dx = this.x - x;
    const dy = this.y - y;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    return this.setXY(x + dx * cos - dy * sin, y + dx * sin + dy * cos);
  }

  rotateAboutPoint(point: Vector2, angle: number): this {
    return this.rotateAboutXY(point.x, point.y, angle);
  }
}

Poolable.mixInto(Vector2, { initialize: Vector2.prototype.setXY });

mox.register('Vector2', Vector2);
export default Vector2;
