// An axis-aligned box, edges included, with y growing downward. It is empty when two opposite sides have crossed;
// a point or a line is not empty. Operations come in pairs: one named for its result (`dilated`, `union`) makes a
// new box, one named by a verb (`dilate`, `includeBounds`) changes this box and returns it.
import type Matrix3 from '#mox/Matrix3';
import mox from '#mox/mox';
import Vector2 from '#mox/Vector2';
import Poolable from '#qorv-core/Poolable';

/**
 * Shared by all calls of `transform`, and holds one corner at a time. `addPoint` takes the mapped
 * coordinates over as numbers before the next corner overwrites it, so it must not be kept or
 * handed out.
 */
const scratchCorner = new Vector2();

// No member may be private: the `Readonly` constants would no longer pass as boxes.
class Bounds2 {
  /** Adds nothing to a union. To gather points or boxes, start from a copy of it. */
  static readonly NOTHING: Readonly<Bounds2> = new Bounds2(Infinity, Infinity, -Infinity, -Infinity);
  /**
   * Leaves a box unchanged when intersected with it. It is not empty, yet `isValid` is false for
   * it, and its center is NaN, as -Infinity + Infinity has no value.
   */
  static readonly EVERYTHING: Readonly<Bounds2> = new Bounds2(-Infinity, -Infinity, Infinity, Infinity);

  /**
   * The pool members are only declared: `Poolable.mixInto` at the end of the module supplies them,
   * so they cannot be used before that call has run.
   */
  declare static pool: Bounds2[];
  declare static createFromPool: (minX: number, minY: number, maxX: number, maxY: number) => Bounds2;
  declare static dirtyFromPool: () => Bounds2;
  declare freeToPool: () => void;

  /**
   * Nothing keeps a minimum below its maximum. Crossed sides are the way an empty box is stored,
   * so code that reads the sides must expect them.
   */
  minX = 0;
  minY = 0;
  maxX = 0;
  maxY = 0;

  constructor(minX: number, minY: number, maxX: number, maxY: number) {
    this.minX = minX;
    this.minY = minY;
    this.maxX = maxX;
    this.maxY = maxY;
  }

  /**
   * A negative width or height gives crossed sides, thus an empty box.
   */
  static rect(x: number, y: number, width: number, height: number): Bounds2 {
    return new Bounds2(x, y, x + width, y + height);
  }

  static point(point: Vector2): Bounds2;
  static point(x: number, y: number): Bounds2;
  /**
   * A vector is unpacked and passed on as two numbers. The default for `y` only serves the
   * implementation; the overloads ask for both coordinates.
   */
  static point(x: number | Vector2, y = 0): Bounds2 {
    return typeof x === 'number' ? new Bounds2(x, y, x, y) : Bounds2.point(x.x, x.y);
  }

  /** Tells a box from a shape where either is accepted. */
  get isBounds(): true {
    return true;
  }

  get dimension(): 2 {
    return 2;
  }

  // Measures, each as a property and as a method. The points are new vectors.

  get width(): number {
    // Negative when the sides have crossed, and -Infinity for `NOTHING`. `isEmpty` relies on that
    // sign, so it must not be clamped to 0.
    return this.maxX - this.minX;
  }

  getWidth(): number {
    return this.width;
  }

  get height(): number {
    return this.maxY - this.minY;
  }

  getHeight(): number {
    return this.height;
  }

  /**
   * The position of a box is its left top corner, not its center.
   */
  get x(): number {
    return this.minX;
  }

  getX(): number {
    return this.x;
  }

  get y(): number {
    return this.minY;
  }

  getY(): number {
    return this.y;
  }

  get left(): number {
    return this.minX;
  }

  getLeft(): number {
    return this.left;
  }

  get top(): number {
    return this.minY;
  }

  getTop(): number {
    return this.top;
  }

  get right(): number {
    return this.maxX;
  }

  getRight(): number {
    return this.right;
  }

  get bottom(): number {
    return this.maxY;
  }

  getBottom(): number {
    return this.bottom;
  }

  /**
   * For crossed sides this is still the middle between them, as for 4.5 and 2.5, which give 3.5.
   */
  get centerX(): number {
    return (this.minX + this.maxX) / 2;
  }

  getCenterX(): number {
    return this.centerX;
  }

  get centerY(): number {
    return (this.minY + this.maxY) / 2;
  }

  getCenterY(): number {
    return this.centerY;
  }

  /**
   * The top is the smaller y. Each read makes another vector, so changing the result does not move
   * the box, and a loop should read it once.
   */
  get leftTop(): Vector2 {
    return new Vector2(this.minX, this.minY);
  }

  getLeftTop(): Vector2 {
    return this.leftTop;
  }

  get centerTop(): Vector2 {
    return new Vector2(this.centerX, this.minY);
  }

  getCenterTop(): Vector2 {
    return this.centerTop;
  }

  get rightTop(): Vector2 {
    return new Vector2(this.maxX, this.minY);
  }

  getRightTop(): Vector2 {
    return this.rightTop;
  }

  get leftCenter(): Vector2 {
    return new Vector2(this.minX, this.centerY);
  }

  getLeftCenter(): Vector2 {
    return this.leftCenter;
  }

  get center(): Vector2 {
    return new Vector2(this.centerX, this.centerY);
  }

  getCenter(): Vector2 {
    return this.center;
  }

  get rightCenter(): Vector2 {
    return new Vector2(this.maxX, this.centerY);
  }

  getRightCenter(): Vector2 {
    return this.rightCenter;
  }

  get leftBottom(): Vector2 {
    return new Vector2(this.minX, this.maxY);
  }

  getLeftBottom(): Vector2 {
    return this.leftBottom;
  }

  get centerBottom(): Vector2 {
    return new Vector2(this.centerX, this.maxY);
  }

  getCenterBottom(): Vector2 {
    return this.centerBottom;
  }

  get rightBottom(): Vector2 {
    return new Vector2(this.maxX, this.maxY);
  }

  getRightBottom(): Vector2 {
    return this.rightBottom;
  }

  getMinX(): number {
    return this.minX;
  }

  getMinY(): number {
    return this.minY;
  }

  getMaxX(): number {
    return this.maxX;
  }

  getMaxY(): number {
    return this.maxY;
  }

  // Queries

  isEmpty(): boolean {
    // One crossed pair is enough. A box with NaN sides does not count as empty, because
    // comparisons with NaN are false; `isValid` still refuses it.
    return this.width < 0 || this.height < 0;
  }

  isFinite(): boolean {
    return (
      Number.isFinite(this.minX) &&
      Number.isFinite(this.minY) &&
      Number.isFinite(this.maxX) &&
      Number.isFinite(this.maxY)
    );
  }

  /**
   * Stricter than not being empty: a line or a point has a width or height of 0 and fails.
   * `BinPacker` uses this to drop leftover strips without extent.
   */
  hasNonzeroArea(): boolean {
    return this.width > 0 && this.height > 0;
  }

  isValid(): boolean {
    return !this.isEmpty() && this.isFinite();
  }

  /**
   * No number can lie between crossed sides, so an empty box contains no point without a separate
   * check.
   */
  containsCoordinates(x: number, y: number): boolean {
    return this.minX <= x && x <= this.maxX && this.minY <= y && y <= this.maxY;
  }

  containsPoint(point: Vector2): boolean {
    return this.containsCoordinates(point.x, point.y);
  }

  /**
   * Only the sides are compared. `NOTHING` is therefore inside any box without NaN sides, even
   * inside itself.
   */
  containsBounds(other: Bounds2): boolean {
    return this.minX <= other.minX && this.maxX >= other.maxX && this.minY <= other.minY && this.maxY >= other.maxY;
  }

  /** Touching counts. */
  intersectsBounds(other: Bounds2): boolean {
    // Each difference is the length of the overlap on one axis. For 0 to 2 and 2 to 5 it is 2 - 2
    // = 0, which still counts; a gap makes it negative.
    return (
      Math.min(this.maxX, other.maxX) - Math.max(this.minX, other.minX) >= 0 &&
      Math.min(this.maxY, other.maxY) - Math.max(this.minY, other.minY) >= 0
    );
  }

  /** A point inside comes back itself, not as a copy. Of two crossed sides the minimum wins. */
  closestPointTo(point: Vector2): Vector2 {
    if (this.containsPoint(point)) {
      return point;
    }
    // The outer `max` has the last word. With a minimum of 4 and a maximum of 2, x = 3 first
    // becomes 2 and then 4.
    return new Vector2(
      Math.max(Math.min(point.x, this.maxX), this.minX),
      Math.max(Math.min(point.y, this.maxY), this.minY),
    );
  }

  /** Writes into `result` if one is given. Of two crossed sides the maximum wins. */
  getClosestPoint(x: number, y: number, result = new Vector2()): Vector2 {
    // Here the outer `min` decides: the same crossed sides turn 3 into 4 and then into 2. Swapping
    // the two calls would change the result for empty boxes only.
    return result.setXY(Math.min(Math.max(x, this.minX), this.maxX), Math.min(Math.max(y, this.minY), this.maxY));
  }

  minimumDistanceToPointSquared(point: Vector2): number {
    // The 0 stands for a point between the two sides. Outside, just one of the differences is
    // positive, unless the sides have crossed.
    const dx = Math.max(this.minX - point.x, 0, point.x - this.maxX);
    const dy = Math.max(this.minY - point.y, 0, point.y - this.maxY);
    return dx * dx + dy * dy;
  }

  maximumDistanceToPointSquared(point: Vector2): number {
    // The farthest place is a corner, found by taking the side beyond the center on each axis. On
    // the center itself both sides are equally far, so either will do.
    return point.distanceSquaredXY(
      point.x > this.centerX ? this.minX : this.maxX,
      point.y > this.centerY ? this.minY : this.maxY,
    );
  }

  /**
   * Exact, so rounding errors count as differences, and a box with a NaN side does not even equal
   * itself.
   */
  equals(other: Bounds2): boolean {
    return this.minX === other.minX && this.minY === other.minY && this.maxX === other.maxX && this.maxY === other.maxY;
  }

  /** Finite sides must differ by less than `epsilon`, so at 0 no finite boxes are equal. Infinite sides must match. */
  equalsEpsilon(other: Bounds2, epsilon = 0): boolean {
    // Makes a box with NaN sides equal to itself, which the comparison below would deny. Finite
    // boxes must go on, so that an epsilon of 0 gives the same answer for one object as for two.
    if (this === other && !this.isFinite()) {
      return true;
    }
    return (
      areSidesClose(this.minX, other.minX, epsilon) &&
      areSidesClose(this.minY, other.minY, epsilon) &&
      areSidesClose(this.maxX, other.maxX, epsilon) &&
      areSidesClose(this.maxY, other.maxY, epsilon)
    );
  }

  toString(): string {
    return `[x:(${this.minX},${this.maxX}),y:(${this.minY},${this.maxY})]`;
  }

  // New boxes

  /** Copies into `target` if one is given. */
  copy(target?: Bounds2): Bounds2 {
    // With a target, no box is allocated, and the target's former sides are lost.
    return target ? target.set(this) : new Bounds2(this.minX, this.minY, this.maxX, this.maxY);
  }

  /**
   * This and the methods that follow, down to `shifted`, copy first and then call their partner on
   * the copy. The arithmetic thus stands in one place, and they can be used on the shared
   * constants.
   */
  withMinX(minX: number): Bounds2 {
    return this.copy().setMinX(minX);
  }

  withMinY(minY: number): Bounds2 {
    return this.copy().setMinY(minY);
  }

  withMaxX(maxX: number): Bounds2 {
    return this.copy().setMaxX(maxX);
  }

  withMaxY(maxY: number): Bounds2 {
    return this.copy().setMaxY(maxY);
  }

  union(other: Bounds2): Bounds2 {
    return this.copy().includeBounds(other);
  }

  /**
   * Boxes that lie apart give an empty box, not null, so ask `isEmpty` before using the result as
   * a place.
   */
  intersection(other: Bounds2): Bounds2 {
    return this.copy().constrainBounds(other);
  }

  withCoordinates(x: number, y: number): Bounds2 {
    return this.copy().addCoordinates(x, y);
  }

  withPoint(point: Vector2): Bounds2 {
    return this.copy().addPoint(point);
  }

  /**
   * Stretches the copy until it reaches `x`; to replace a side, use `withMinX` or `withMaxX`.
   */
  withX(x: number): Bounds2 {
    return this.copy().addX(x);
  }

  withY(y: number): Bounds2 {
    return this.copy().addY(y);
  }

  roundedOut(): Bounds2 {
    return this.copy().roundOut();
  }

  roundedIn(): Bounds2 {
    return this.copy().roundIn();
  }

  transformed(matrix: Matrix3): Bounds2 {
    return this.copy().transform(matrix);
  }

  dilated(amount: number): Bounds2 {
    return this.copy().dilate(amount);
  }

  dilatedX(amount: number): Bounds2 {
    return this.copy().dilateX(amount);
  }

  dilatedY(amount: number): Bounds2 {
    return this.copy().dilateY(amount);
  }

  dilatedXY(x: number, y: number): Bounds2 {
    return this.copy().dilateXY(x, y);
  }

  eroded(amount: number): Bounds2 {
    return this.copy().erode(amount);
  }

  erodedX(amount: number): Bounds2 {
    return this.copy().erodeX(amount);
  }

  erodedY(amount: number): Bounds2 {
    return this.copy().erodeY(amount);
  }

  erodedXY(x: number, y: number): Bounds2 {
    return this.copy().erodeXY(x, y);
  }

  withOffsets(left: number, top: number, right: number, bottom: number): Bounds2 {
    return this.copy().offset(left, top, right, bottom);
  }

  shiftedX(x: number): Bounds2 {
    return this.copy().shiftX(x);
  }

  shiftedY(y: number): Bounds2 {
    return this.copy().shiftY(y);
  }

  shifted(x: number, y: number): Bounds2 {
    return this.copy().shift(x, y);
  }

  /** This box at ratio 0, the other at ratio 1. */
  blend(other: Bounds2, ratio: number): Bounds2 {
    // Sides 0 and 10 give 2.5 at ratio 0.25. The ratio is not clamped, so values outside 0 to 1 go
    // beyond the two boxes. An infinite side gives NaN at a ratio that weighs it with 0.
    return new Bounds2(
      (1 - ratio) * this.minX + ratio * other.minX,
      (1 - ratio) * this.minY + ratio * other.minY,
      (1 - ratio) * this.maxX + ratio * other.maxX,
      (1 - ratio) * this.maxY + ratio * other.maxY,
    );
  }

  // Changes in place

  setMinMax(minX: number, minY: number, maxX: number, maxY: number): this {
    // Arguments are evaluated before the call, so callers may compute all four from the present
    // sides without saving them first.
    this.minX = minX;
    this.minY = minY;
    this.maxX = maxX;
    this.maxY = maxY;
    return this;
  }

  set(other: Bounds2): this {
    return this.setMinMax(other.minX, other.minY, other.maxX, other.maxY);
  }

  /**
   * The other side stays put. A minimum beyond the maximum makes the box empty instead of pushing
   * the maximum along.
   */
  setMinX(minX: number): this {
    this.minX = minX;
    return this;
  }

  setMinY(minY: number): this {
    this.minY = minY;
    return this;
  }

  setMaxX(maxX: number): this {
    this.maxX = maxX;
    return this;
  }

  setMaxY(maxY: number): this {
    this.maxY = maxY;
    return this;
  }

  /** Works on the sides as they are: of all empty boxes only `NOTHING` is sure to add nothing. */
  includeBounds(other: Bounds2): this {
    return this.setMinMax(
      Math.min(this.minX, other.minX),
      Math.min(this.minY, other.minY),
      Math.max(this.maxX, other.maxX),
      Math.max(this.maxY, other.maxY),
    );
  }

  constrainBounds(other: Bounds2): this {
    // The inner sides win. For 0 to 2 and 5 to 9 that leaves a minimum of 5 and a maximum of 2,
    // hence a width of -3 and an empty box.
    return this.setMinMax(
      Math.max(this.minX, other.minX),
      Math.max(this.minY, other.minY),
      Math.min(this.maxX, other.maxX),
      Math.min(this.maxY, other.maxY),
    );
  }

  addCoordinates(x: number, y: number): this {
    return this.addX(x).addY(y);
  }

  addPoint(point: Vector2): this {
    return this.addCoordinates(point.x, point.y);
  }

  /**
   * Both lines are needed, since the first x added to `NOTHING` must become minimum and maximum at
   * once. Such a box stays empty until a y is added too.
   */
  addX(x: number): this {
    this.minX = Math.min(this.minX, x);
    this.maxX = Math.max(this.maxX, x);
    return this;
  }

  addY(y: number): this {
    this.minY = Math.min(this.minY, y);
    this.maxY = Math.max(this.maxY, y);
    return this;
  }

  roundOut(): this {
    // Floor and ceiling also work for negative sides: -1.5 to 1.5 becomes -2 to 2. The result is
    // never smaller than the box.
    return this.setMinMax(Math.floor(this.minX), Math.floor(this.minY), Math.ceil(this.maxX), Math.ceil(this.maxY));
  }

  roundIn(): this {
    // A box that holds no whole number on an axis gets crossed sides: 1.2 to 1.8 becomes 2 to 1,
    // so the result is empty.
    return this.setMinMax(Math.ceil(this.minX), Math.ceil(this.minY), Math.floor(this.maxX), Math.floor(this.maxY));
  }

  /** Becomes the box around its four mapped corners. An empty box stays as it is; an infinite one gets NaN sides. */
  transform(matrix: Matrix3): this {
    // Mapping the corners of an empty box would give a real area, as sorting them uncrosses the
    // sides. The identity is let through early because its zeros would turn infinite sides into
    // NaN.
    if (this.isEmpty() || matrix.isIdentity()) {
      return this;
    }
    // The sides are saved first, because the next statement overwrites them with those of
    // `NOTHING`.
    const { minX, minY, maxX, maxY } = this;
    // All four corners are needed: after a rotation or a shear, any of them may be the outermost
    // on an axis.
    return this.set(Bounds2.NOTHING)
      .addPoint(matrix.multiplyVector2(scratchCorner.setXY(minX, minY)))
      .addPoint(matrix.multiplyVector2(scratchCorner.setXY(minX, maxY)))
      .addPoint(matrix.multiplyVector2(scratchCorner.setXY(maxX, minY)))
      .addPoint(matrix.multiplyVector2(scratchCorner.setXY(maxX, maxY)));
  }

  dilate(amount: number): this {
    return this.dilateXY(amount, amount);
  }

  dilateX(amount: number): this {
    return this.dilateXY(amount, 0);
  }

  dilateY(amount: number): this {
    return this.dilateXY(0, amount);
  }

  dilateXY(x: number, y: number): this {
    // Both opposite sides move, so the width grows by twice `x`: 0 to 10 dilated by 2 becomes -2
    // to 12.
    return this.offset(x, y, x, y);
  }

  erode(amount: number): this {
    // Eroding by more than half the size is not stopped at the center. The sides cross, and 1.5 to
    // 5.5 eroded by 3 becomes 4.5 to 2.5. Dilating by the same amount leads back, apart from
    // rounding.
    return this.dilate(-amount);
  }

  erodeX(amount: number): this {
    return this.dilateX(-amount);
  }

  erodeY(amount: number): this {
    return this.dilateY(-amount);
  }

  erodeXY(x: number, y: number): this {
    return this.dilateXY(-x, -y);
  }

  /** Moves each side outward by its own amount. */
  offset(left: number, top: number, right: number, bottom: number): this {
    // Negative amounts move a side inward, which is how the erosions get here through `dilateXY`.
    return this.setMinMax(this.minX - left, this.minY - top, this.maxX + right, this.maxY + bottom);
  }

  shiftX(x: number): this {
    return this.shift(x, 0);
  }

  shiftY(y: number): this {
    return this.shift(0, y);
  }

  shift(x: number, y: number): this {
    // Opposite sides move together, so the size is kept and an empty box stays empty. Infinite
    // sides do not move.
    return this.setMinMax(this.minX + x, this.minY + y, this.maxX + x, this.maxY + y);
  }
}

function areSidesClose(a: number, b: number, epsilon: number): boolean {
  // Two equal infinities differ by NaN, which is below no epsilon, so they need `===`. If just one
  // side is infinite, or the signs differ, `===` gives false however large epsilon is.
  return Number.isFinite(a + b) ? Math.abs(a - b) < epsilon : a === b;
}

// `setMinMax` suits as initializer because it takes the constructor's arguments and writes all
// four sides, so nothing remains of a reused box's earlier values. The call must follow the class,
// whose prototype it reads.
Poolable.mixInto(Bounds2, { initialize: Bounds2.prototype.setMinMax, defaultArguments: [0, 0, 0, 0] });

mox.register('Bounds2', Bounds2);
export default Bounds2;
