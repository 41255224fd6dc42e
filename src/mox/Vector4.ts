// Homogeneous coordinates in space: w is 1 for a point, which is the default, and 0 for a direction.
import { type ImmutableForm, immutableForm } from '#mox/immutableForm';
import mox from '#mox/mox';
import SpaceVector from '#mox/SpaceVector';
import { roundSymmetric } from '#mox/scalars';
import type Vector3 from '#mox/Vector3';
import Poolable from '#qorv-core/Poolable';

/**
 * Keeps four mutable numbers and does arithmetic on them, treating w like the other components in
 * sums, products, lengths and comparisons. Queries that take a vector unpack it and pass its
 * components to an XYZW variant. Operations that change the vector work out their results first
 * and then store them through `setXYZW`, while those that give a new vector change a copy. The
 * pooling members come from the mixin call after the class body, so they do not exist yet while
 * the static constants are being built.
 */
class Vector4 extends SpaceVector<Vector4> {
  static readonly ZERO: Readonly<Vector4> = new Vector4(0, 0, 0, 0);
  static readonly X_UNIT: Readonly<Vector4> = new Vector4(1, 0, 0, 0);
  static readonly Y_UNIT: Readonly<Vector4> = new Vector4(0, 1, 0, 0);
  static readonly Z_UNIT: Readonly<Vector4> = new Vector4(0, 0, 1, 0);
  static readonly W_UNIT: Readonly<Vector4> = new Vector4(0, 0, 0, 1);
  /**
   * The names are the methods of this class that assign components directly. A new method that
   * assigns a component itself must be listed too; one that goes through these needs no entry.
   */
  static readonly Immutable: ImmutableForm<new (x?: number, y?: number, z?: number, w?: number) => Vector4> =
    immutableForm(Vector4, 'Vector4', ['setXYZW', 'setX', 'setY', 'setZ', 'setW']);

  /**
   * `declare` emits no code, so these four are only types for what the mixin supplies.
   */
  declare static pool: Vector4[];
  declare static createFromPool: (x: number, y: number, z: number, w: number) => Vector4;
  declare static dirtyFromPool: () => Vector4;
  declare freeToPool: () => void;

  x = 0;
  y = 0;
  z = 0;
  /**
   * With no arguments the result is (0, 0, 0, 1), which differs from `ZERO` and has a squared
   * length of 1.
   */
  w = 1;

  constructor(x = 0, y = 0, z = 0, w = 1) {
    super();
    this.x = x;
    this.y = y;
    this.z = z;
    this.w = w;
  }

  get isVector4(): true {
    return true;
  }

  get dimension(): 4 {
    return 4;
  }

  // Queries

  magnitudeSquared(): number {
    return this.dot(this);
  }

  distanceXYZW(x: number, y: number, z: number, w: number): number {
    return Math.sqrt(this.distanceSquaredXYZW(x, y, z, w));
  }

  distanceSquared(point: Vector4): number {
    return this.distanceSquaredXYZW(point.x, point.y, point.z, point.w);
  }

  /**
   * w counts as well: (1, 2, 3, 1) and (1, 2, 3, 0) are at distance 1.
   */
  distanceSquaredXYZW(x: number, y: number, z: number, w: number): number {
    return (this.x - x) ** 2 + (this.y - y) ** 2 + (this.z - z) ** 2 + (this.w - w) ** 2;
  }

  dot(v: Vector4): number {
    return this.dotXYZW(v.x, v.y, v.z, v.w);
  }

  dotXYZW(x: number, y: number, z: number, w: number): number {
    return this.x * x + this.y * y + this.z * z + this.w * w;
  }

  /**
   * Strict comparison: 0 equals -0, but a vector with a not-a-number component does not even equal
   * itself.
   */
  equals(v: Vector4): boolean {
    return this.x === v.x && this.y === v.y && this.z === v.z && this.w === v.w;
  }

  /** Whether the differences add up to at most `epsilon`. */
  equalsEpsilon(v: Vector4, epsilon = 0): boolean {
    // Four differences of 0.1 add up to about 0.4 and fail an `epsilon` of 0.3. Equal infinities
    // subtract to not-a-number, so the answer is then false.
    return Math.abs(this.x - v.x) + Math.abs(this.y - v.y) + Math.abs(this.z - v.z) + Math.abs(this.w - v.w) <= epsilon;
  }

  isFinite(): boolean {
    return Number.isFinite(this.x) && Number.isFinite(this.y) && Number.isFinite(this.z) && Number.isFinite(this.w);
  }

  override toString(): string {
    return `Vector4(${this.x}, ${this.y}, ${this.z}, ${this.w})`;
  }

  /** Drops w without dividing by it. */
  toVector3(): Vector3 {
    // (2, 4, 6, 2) becomes (2, 4, 6), not (1, 2, 3).
    return new mox.Vector3(this.x, this.y, this.z);
  }

  // New vectors

  copy(target?: Vector4): Vector4 {
    // A given target is overwritten and returned; otherwise the result is a plain, changeable
    // vector.
    return target ? target.set(this) : new Vector4(this.x, this.y, this.z, this.w);
  }

  plusXYZW(x: number, y: number, z: number, w: number): Vector4 {
    return this.copy().addXYZW(x, y, z, w);
  }

  minusXYZW(x: number, y: number, z: number, w: number): Vector4 {
    return this.copy().subtractXYZW(x, y, z, w);
  }

  /** Unlike `normalize`, this does not throw for a zero vector: it gives not-a-number. */
  override normalized(): Vector4 {
    return this.dividedScalar(this.magnitude());
  }

  // Changes in place. All store through the setters of components, which an immutable vector refuses.

  setXYZW(x: number, y: number, z: number, w: number): this {
    this.x = x;
    this.y = y;
    this.z = z;
    this.w = w;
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

  setW(w: number): this {
    this.w = w;
    return this;
  }

  set(v: Vector4): this {
    return this.setXYZW(v.x, v.y, v.z, v.w);
  }

  /**
   * A point plus a direction keeps w at 1, but two points add up to w = 2. The sums are complete
   * before the first is stored, so `v` may be this vector.
   */
  add(v: Vector4): this {
    return this.setXYZW(this.x + v.x, this.y + v.y, this.z + v.z, this.w + v.w);
  }

  addXYZW(x: number, y: number, z: number, w: number): this {
    return this.setXYZW(this.x + x, this.y + y, this.z + z, this.w + w);
  }

  /**
   * Shifts w too: adding 1 to a point leaves w at 2.
   */
  addScalar(scalar: number): this {
    return this.setXYZW(this.x + scalar, this.y + scalar, this.z + scalar, this.w + scalar);
  }

  subtract(v: Vector4): this {
    return this.setXYZW(this.x - v.x, this.y - v.y, this.z - v.z, this.w - v.w);
  }

  subtractXYZW(x: number, y: number, z: number, w: number): this {
    return this.setXYZW(this.x - x, this.y - y, this.z - z, this.w - w);
  }

  multiplyScalar(scalar: number): this {
    return this.setXYZW(this.x * scalar, this.y * scalar, this.z * scalar, this.w * scalar);
  }

  componentMultiply(v: Vector4): this {
    return this.setXYZW(this.x * v.x, this.y * v.y, this.z * v.z, this.w * v.w);
  }

  /**
   * Dividing by 0 does not throw; components become infinite or not-a-number.
   */
  divideScalar(scalar: number): this {
    return this.setXYZW(this.x / scalar, this.y / scalar, this.z / scalar, this.w / scalar);
  }

  roundSymmetric(): this {
    return this.setXYZW(roundSymmetric(this.x), roundSymmetric(this.y), roundSymmetric(this.z), roundSymmetric(this.w));
  }
}

// `setXYZW` overwrites all four components, so nothing of a reused vector's earlier values remains
// after it.
Poolable.mixInto(Vector4, { initialize: Vector4.prototype.setXYZW });

mox.register('Vector4', Vector4);
export default Vector4;
