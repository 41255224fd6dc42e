// A point or a direction in space.
import { type ImmutableForm, immutableForm } from '#mox/immutableForm';
import mox from '#mox/mox';
import Quaternion from '#mox/Quaternion';
import SpaceVector from '#mox/SpaceVector';
import { roundSymmetric } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Vector4 from '#mox/Vector4';
import Poolable from '#qorv-core/Poolable';

/**
 * The fields are public, but a method that changes them must go through one of the four setters
 * named to `immutableForm`. One that assigned `x` directly would also change an immutable vector.
 */
class Vector3 extends SpaceVector<Vector3> {
  /**
   * These constants are single objects shared by all users, so copy one before changing it in
   * place.
   */
  static readonly ZERO: Readonly<Vector3> = new Vector3(0, 0, 0);
  static readonly X_UNIT: Readonly<Vector3> = new Vector3(1, 0, 0);
  static readonly Y_UNIT: Readonly<Vector3> = new Vector3(0, 1, 0);
  static readonly Z_UNIT: Readonly<Vector3> = new Vector3(0, 0, 1);
  static readonly Immutable: ImmutableForm<new (x?: number, y?: number, z?: number) => Vector3> = immutableForm(
    Vector3,
    'Vector3',
    ['setXYZ', 'setX', 'setY', 'setZ'],
  );

  /**
   * `declare` gives types without creating fields. The members themselves come from
   * `Poolable.mixInto` below the class, and a real field `freeToPool` would hide the one mixed in.
   */
  declare static pool: Vector3[];
  declare static createFromPool: (x: number, y: number, z: number) => Vector3;
  declare static dirtyFromPool: () => Vector3;
  declare freeToPool: () => void;

  x = 0;
  y = 0;
  z = 0;

  constructor(x = 0, y = 0, z = 0) {
    super();
    // Assigned directly and not through `setXYZ`, which an immutable vector refuses.
    this.x = x;
    this.y = y;
    this.z = z;
  }

  /** `start` turned toward the direction of `end`, by `ratio` of the angle between them. Its length stays. */
  static slerp(start: Vector3, end: Vector3, ratio: number): Vector3 {
    // The full rotation from `start` to `end` is cut down to its share before it is applied. From
    // (1, 0, 0) to (0, 1, 0) a ratio of 0.5 turns by 45° and gives about (0.707, 0.707, 0).
    const rotation = Quaternion.getRotationQuaternion(start, end);
    return Quaternion.slerp(new Quaternion(), rotation, ratio).timesVector3(start);
  }

  get isVector3(): true {
    return true;
  }

  get dimension(): 3 {
    return 3;
  }

  // Queries

  magnitudeSquared(): number {
    return this.dot(this);
  }

  distanceXYZ(x: number, y: number, z: number): number {
    return Math.sqrt(this.distanceSquaredXYZ(x, y, z));
  }

  distanceSquared(point: Vector3): number {
    return this.distanceSquaredXYZ(point.x, point.y, point.z);
  }

  distanceSquaredXYZ(x: number, y: number, z: number): number {
    return (this.x - x) ** 2 + (this.y - y) ** 2 + (this.z - z) ** 2;
  }

  dot(v: Vector3): number {
    return this.dotXYZ(v.x, v.y, v.z);
  }

  dotXYZ(x: number, y: number, z: number): number {
    return this.x * x + this.y * y + this.z * z;
  }

  equals(v: Vector3): boolean {
    // A vector with a component that is not a number equals nothing, not even itself, while 0 and
    // −0 are equal.
    return this.x === v.x && this.y === v.y && this.z === v.z;
  }

  /** Whether the differences add up to at most `epsilon`. */
  equalsEpsilon(v: Vector3, epsilon = 0): boolean {
    // Stricter than the same method of `Vector2`, which looks at the larger difference: here (0.1,
    // 0.1, 0) is not within 0.1 of zero.
    return Math.abs(this.x - v.x) + Math.abs(this.y - v.y) + Math.abs(this.z - v.z) <= epsilon;
  }

  isFinite(): boolean {
    return Number.isFinite(this.x) && Number.isFinite(this.y) && Number.isFinite(this.z);
  }

  override toString(): string {
    return `Vector3(${this.x}, ${this.y}, ${this.z})`;
  }

  toVector2(): Vector2 {
    return new Vector2(this.x, this.y);
  }

  toVector4(): Vector4 {
    // A last component of 1 marks a point, which a 4×4 matrix moves by its translation. For a
    // direction it would have to be 0.
    return new Vector4(this.x, this.y, this.z, 1);
  }

  // New vectors

  copy(target?: Vector3): Vector3 {
    // The result is `target` itself when one is given. Otherwise it is an ordinary vector that can
    // be changed, even if this one is immutable.
    return target ? target.set(this) : new Vector3(this.x, this.y, this.z);
  }

  plusXYZ(x: number, y: number, z: number): Vector3 {
    // The change happens on a copy, so this also works for an immutable vector.
    return this.copy().addXYZ(x, y, z);
  }

  minusXYZ(x: number, y: number, z: number): Vector3 {
    return this.copy().subtractXYZ(x, y, z);
  }

  cross(v: Vector3): Vector3 {
    // The order counts: x unit by y unit gives (0, 0, 1), the reverse gives the opposite. Parallel
    // vectors give zeros.
    return new Vector3(this.y * v.z - this.z * v.y, this.z * v.x - this.x * v.z, this.x * v.y - this.y * v.x);
  }

  // Changes in place. All store through the setters of components, which an immutable vector refuses.

  setXYZ(x: number, y: number, z: number): this {
    this.x = x;
    this.y = y;
    this.z = z;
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

  setZ(z: number): this {
    this.z = z;
    return this;
  }

  set(v: Vector3): this {
    return this.setXYZ(v.x, v.y, v.z);
  }

  add(v: Vector3): this {
    // The three sums are computed before `setXYZ` stores the first, so `v` may be this vector
    // itself.
    return this.setXYZ(this.x + v.x, this.y + v.y, this.z + v.z);
  }

  addXYZ(x: number, y: number, z: number): this {
    return this.setXYZ(this.x + x, this.y + y, this.z + z);
  }

  addScalar(scalar: number): this {
    return this.setXYZ(this.x + scalar, this.y + scalar, this.z + scalar);
  }

  subtract(v: Vector3): this {
    return this.setXYZ(this.x - v.x, this.y - v.y, this.z - v.z);
  }

  subtractXYZ(x: number, y: number, z: number): this {
    return this.setXYZ(this.x - x, this.y - y, this.z - z);
  }

  multiplyScalar(scalar: number): this {
    return this.setXYZ(this.x * scalar, this.y * scalar, this.z * scalar);
  }

  componentMultiply(v: Vector3): this {
    return this.setXYZ(this.x * v.x, this.y * v.y, this.z * v.z);
  }

  divideScalar(scalar: number): this {
    // Division by 0 does not throw. It leaves infinities, or not-a-number where the component was
    // 0.
    return this.setXYZ(this.x / scalar, this.y / scalar, this.z / scalar);
  }

  roundSymmetric(): this {
    return this.setXYZ(roundSymmetric(this.x), roundSymmetric(this.y), roundSymmetric(this.z));
  }
}

// A recycled vector is set up by `setXYZ` in place of the constructor, so a field added to the
// class would keep its old value unless that method sets it too.
Poolable.mixInto(Vector3, { initialize: Vector3.prototype.setXYZ });

// `Vector2` makes its 3D vectors through `mox.Vector3` and imports this class as a type alone. As
// this module imports `Vector2` for real, that keeps the two from needing each other while
// loading.
mox.register('Vector3', Vector3);
export default Vector3;
