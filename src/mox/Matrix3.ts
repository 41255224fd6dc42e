// A 3×3 matrix, nearly always a 2D affine transform: its columns are the images of the x and y units and the
// translation. A tag tells its form, so that products, inverses and texts take short paths; the tag is trusted,
// never checked. As with vectors, `inverted` makes a new matrix and `invert` changes this one.
import { addMultiple, divisorOfInverse, invertInFull, largestDifference, multiplyInFull } from '#mox/generalMatrix3';
import Matrix4 from '#mox/Matrix4';
import mox from '#mox/mox';
import { type NineEntries, rotationAboutAxis, rotationAboutX, rotationAboutY, rotationBetween } from '#mox/rotations';
import { transformStyles, transformText } from '#mox/transformText';
import Vector2 from '#mox/Vector2';
import type Vector3 from '#mox/Vector3';
import Poolable from '#qorv-core/Poolable';

const OTHER = 0;
const IDENTITY = 1;
const TRANSLATION_2D = 2;
const SCALING = 3;
const AFFINE = 4;

export type Matrix3Type = (typeof Matrix3.Types)[keyof typeof Matrix3.Types];

/** An affine transform as the browser names its entries. */
export type SixEntries = Record<'a' | 'b' | 'c' | 'd' | 'e' | 'f', number>;

class Matrix3 {
  /** `SCALING` is any diagonal matrix, `AFFINE` any with the last row (0, 0, 1). */
  static readonly Types = { OTHER, IDENTITY, TRANSLATION_2D, SCALING, AFFINE } as const;

  static readonly IDENTITY = new Matrix3().makeImmutable();
  static readonly X_REFLECTION = new Matrix3().setToAffine(-1, 0, 0, 0, 1, 0).makeImmutable();
  static readonly Y_REFLECTION = new Matrix3().setToAffine(1, 0, 0, 0, -1, 0).makeImmutable();

  static readonly printer = { print: (matrix: Matrix3) => console.log(matrix.toString()) };

  declare static pool: Matrix3[];
  declare static createFromPool: (...values: [...NineEntries, type?: Matrix3Type]) => Matrix3;
  declare static dirtyFromPool: () => Matrix3;
  /** Free only what you made: `timesMatrix` and `inverted` may return one of their operands. */
  declare freeToPool: () => void;

  // Row, then column. Whoever writes a single entry answers for the tag.
  m00 = 1;
  m01 = 0;
  m02 = 0;
  m10 = 0;
  m11 = 1;
  m12 = 0;
  m20 = 0;
  m21 = 0;
  m22 = 1;
  type: Matrix3Type = IDENTITY;
  private immutable = false;

  // Factories

  static identity(): Matrix3 {
    return blank().setToIdentity();
  }

  static translation(x: number, y: number): Matrix3 {
    return blank().setToTranslation(x, y);
  }

  static translationFromVector(v: Vector2): Matrix3 {
    return Matrix3.translation(v.x, v.y);
  }

  static scaling(x: number, y = x): Matrix3 {
    return blank().setToScale(x, y);
  }

  static scale(x: number, y = x): Matrix3 {
    return Matrix3.scaling(x, y);
  }

  /** Row by row, not in the order a to f of a canvas. */
  static affine(m00: number, m01: number, m02: number, m10: number, m11: number, m12: number): Matrix3 {
    return blank().setToAffine(m00, m01, m02, m10, m11, m12);
  }

  static rowMajor(...values: [...NineEntries, type?: Matrix3Type]): Matrix3 {
    return blank().rowMajor(...values);
  }

  static rotationAxisAngle(axis: Vector3, angle: number): Matrix3 {
    return blank().setToRotationAxisAngle(axis, angle);
  }

  static rotationX(angle: number): Matrix3 {
    return blank().setToRotationX(angle);
  }

  static rotationY(angle: number): Matrix3 {
    return blank().setToRotationY(angle);
  }

  static rotationZ(angle: number): Matrix3 {
    return blank().setToRotationZ(angle);
  }

  static rotation2(angle: number): Matrix3 {
    return Matrix3.rotationZ(angle);
  }

  static translationRotation(x: number, y: number, angle: number): Matrix3 {
    return blank().setToTranslationRotation(x, y, angle);
  }

  static rotationAround(angle: number, x: number, y: number): Matrix3 {
    return Matrix3.translationRotation(x, y, angle).multiplyMatrix(Matrix3.translation(-x, -y));
  }

  static rotationAroundPoint(angle: number, point: Vector2): Matrix3 {
    return Matrix3.rotationAround(angle, point.x, point.y);
  }

  static rotateAToB(a: Vector3, b: Vector3): Matrix3 {
    return blank().setRotationAToB(a, b);
  }

  static fromSVGMatrix(svgMatrix: SixEntries): Matrix3 {
    return blank().setToSVGMatrix(svgMatrix);
  }

  /** `matrix` followed by a translation. */
  static translationTimesMatrix(x: number, y: number, matrix: Matrix3): Matrix3 {
    return matrix.copy().prependTranslation(x, y);
  }

  // Queries

  isIdentity(): boolean {
    return this.type === IDENTITY || this.equals(Matrix3.IDENTITY);
  }

  /** Looks at the tag alone. */
  isFastIdentity(): boolean {
    return this.type === IDENTITY;
  }

  isAffine(): boolean {
    return this.type === AFFINE || (this.m20 === 0 && this.m21 === 0 && this.m22 === 1);
  }

  /** Whether each axis keeps its direction, or reverses it. */
  isAligned(): boolean {
    return this.isAffine() && this.m01 === 0 && this.m10 === 0;
  }

  /** Like `isAligned`, but the axes may also change places. */
  isAxisAligned(): boolean {
    return this.isAligned() || (this.isAffine() && this.m00 === 0 && this.m11 === 0);
  }

  isFinite(): boolean {
    // biome-ignore format: one line for each row
    return (
      Number.isFinite(this.m00) && Number.isFinite(this.m01) && Number.isFinite(this.m02) &&
      Number.isFinite(this.m10) && Number.isFinite(this.m11) && Number.isFinite(this.m12) &&
      Number.isFinite(this.m20) && Number.isFinite(this.m21) && Number.isFinite(this.m22)
    );
  }

  equals(m: Matrix3): boolean {
    // biome-ignore format: one line for each row
    return (
      this.m00 === m.m00 && this.m01 === m.m01 && this.m02 === m.m02 &&
      this.m10 === m.m10 && this.m11 === m.m11 && this.m12 === m.m12 &&
      this.m20 === m.m20 && this.m21 === m.m21 && this.m22 === m.m22
    );
  }

  /** Whether all entries differ by less than `epsilon`; never at 0. */
  equalsEpsilon(m: Matrix3, epsilon: number): boolean {
    return largestDifference(this, m) < epsilon;
  }

  getDeterminant(): number {
    const { m00, m01, m02, m10, m11, m12, m20, m21, m22 } = this;
    return m00 * m11 * m22 + m01 * m12 * m20 + m02 * m10 * m21 - m02 * m11 * m20 - m01 * m10 * m22 - m00 * m12 * m21;
  }

  get determinant(): number {
    return this.getDeterminant();
  }

  getTranslation(): Vector2 {
    return new Vector2(this.m02, this.m12);
  }

  get translation(): Vector2 {
    return this.getTranslation();
  }

  /** The lengths of the images of the two units: never negative. */
  getScaleVector(): Vector2 {
    const { m00, m01, m10, m11 } = this;
    return new Vector2(Math.sqrt(m00 * m00 + m10 * m10), Math.sqrt(m01 * m01 + m11 * m11));
  }

  get scaleVector(): Vector2 {
    return this.getScaleVector();
  }

  /** The angle of the image of the x unit. */
  getRotation(): number {
    return Math.atan2(this.m10, this.m00);
  }

  get rotation(): number {
    return this.getRotation();
  }

  // New matrices

  copy(): Matrix3 {
    return blank().set(this);
  }

  plus(m: Matrix3): Matrix3 {
    return this.copy().add(m);
  }

  minus(m: Matrix3): Matrix3 {
    return this.copy().subtract(m);
  }

  negated(): Matrix3 {
    return this.copy().negate();
  }

  transposed(): Matrix3 {
    return this.copy().transpose();
  }

  /** A matrix tagged as the identity comes back itself. */
  inverted(): Matrix3 {
    return this.type === IDENTITY ? this : this.copy().invert();
  }

  /** `m` followed by this matrix. Where one is tagged as the identity, the other comes back itself. */
  timesMatrix(m: Matrix3): Matrix3 {
    if (this.type === IDENTITY) {
      return m;
    }
    return m.type === IDENTITY ? this : this.copy().multiplyMatrix(m);
  }

  // Products with vectors: `times…` makes a new vector, `multiply…` changes the given one.

  timesVector2(v: Vector2): Vector2 {
    return this.multiplyVector2(v.copy());
  }

  timesRelativeVector2(v: Vector2): Vector2 {
    return this.multiplyRelativeVector2(v.copy());
  }

  timesTransposeVector2(v: Vector2): Vector2 {
    return this.multiplyTransposeVector2(v.copy());
  }

  timesVector3(v: Vector3): Vector3 {
    return this.multiplyVector3(v.copy());
  }

  /** Maps a point. The last row takes no part. */
  multiplyVector2(v: Vector2): Vector2 {
    return v.setXY(this.m00 * v.x + this.m01 * v.y + this.m02, this.m10 * v.x + this.m11 * v.y + this.m12);
  }

  /** Maps a displacement: the translation takes no part. */
  multiplyRelativeVector2(v: Vector2): Vector2 {
    return v.setXY(this.m00 * v.x + this.m01 * v.y, this.m10 * v.x + this.m11 * v.y);
  }

  /** Maps a displacement by the transpose. */
  multiplyTransposeVector2(v: Vector2): Vector2 {
    return v.setXY(this.m00 * v.x + this.m10 * v.y, this.m01 * v.x + this.m11 * v.y);
  }

  multiplyVector3(v: Vector3): Vector3 {
    return v.setXYZ(
      v.dotXYZ(this.m00, this.m01, this.m02),
      v.dotXYZ(this.m10, this.m11, this.m12),
      v.dotXYZ(this.m20, this.m21, this.m22),
    );
  }

  // Changes in place

  /** Without a tag the matrix becomes `AFFINE` or `OTHER`, by its last row. */
  // biome-ignore format: one line for each row
  rowMajor(
    m00: number, m01: number, m02: number,
    m10: number, m11: number, m12: number,
    m20: number, m21: number, m22: number,
    type: Matrix3Type = m20 === 0 && m21 === 0 && m22 === 1 ? AFFINE : OTHER,
  ): this {
    this.setUpperRows(m00, m01, m02, m10, m11, m12, type);
    this.m20 = m20;
    this.m21 = m21;
    this.m22 = m22;
    return this;
  }

  // biome-ignore format: one line for each column
  columnMajor(
    m00: number, m10: number, m20: number,
    m01: number, m11: number, m21: number,
    m02: number, m12: number, m22: number,
    type?: Matrix3Type,
  ): this {
    return this.rowMajor(m00, m01, m02, m10, m11, m12, m20, m21, m22, type);
  }

  set(m: Matrix3): this {
    return this.rowMajor(m.m00, m.m01, m.m02, m.m10, m.m11, m.m12, m.m20, m.m21, m.m22, m.type);
  }

  /** Column by column. */
  setArray(array: ArrayLike<number>): this {
    return this.columnMajor(array[0], array[1], array[2], array[3], array[4], array[5], array[6], array[7], array[8]);
  }

  set00(value: number): this {
    this.m00 = value;
    return this;
  }

  set01(value: number): this {
    this.m01 = value;
    return this;
  }

  set02(value: number): this {
    this.m02 = value;
    return this;
  }

  set10(value: number): this {
    this.m10 = value;
    return this;
  }

  set11(value: number): this {
    this.m11 = value;
    return this;
  }

  set12(value: number): this {
    this.m12 = value;
    return this;
  }

  set20(value: number): this {
    this.m20 = value;
    return this;
  }

  set21(value: number): this {
    this.m21 = value;
    return this;
  }

  set22(value: number): this {
    this.m22 = value;
    return this;
  }

  setToIdentity(): this {
    return this.rowMajor(1, 0, 0, 0, 1, 0, 0, 0, 1, IDENTITY);
  }

  setToTranslation(x: number, y: number): this {
    return this.rowMajor(1, 0, x, 0, 1, y, 0, 0, 1, TRANSLATION_2D);
  }

  setToScale(x: number, y = x): this {
    return this.rowMajor(x, 0, 0, 0, y, 0, 0, 0, 1, SCALING);
  }

  setToAffine(m00: number, m01: number, m02: number, m10: number, m11: number, m12: number): this {
    return this.rowMajor(m00, m01, m02, m10, m11, m12, 0, 0, 1, AFFINE);
  }

  setToSVGMatrix({ a, b, c, d, e, f }: SixEntries): this {
    return this.setToAffine(a, c, e, b, d, f);
  }

  /** The rotation, followed by the translation. */
  setToTranslationRotation(x: number, y: number, angle: number): this {
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    return this.setToAffine(cos, -sin, x, sin, cos, y);
  }

  setToTranslationRotationPoint(point: Vector2, angle: number): this {
    return this.setToTranslationRotation(point.x, point.y, angle);
  }

  setToRotationX(angle: number): this {
    return this.rowMajor(...rotationAboutX(angle), OTHER);
  }

  setToRotationY(angle: number): this {
    return this.rowMajor(...rotationAboutY(angle), OTHER);
  }

  setToRotationZ(angle: number): this {
    return this.setToTranslationRotation(0, 0, angle);
  }

  /** The axis is of unit length. */
  setToRotationAxisAngle(axis: Vector3, angle: number): this {
    return this.rowMajor(...rotationAboutAxis(axis, angle), OTHER);
  }

  /** The rotation that turns the unit vector `a` onto the unit vector `b`. */
  setRotationAToB(a: Vector3, b: Vector3): this {
    return this.rowMajor(...rotationBetween(a, b));
  }

  add(m: Matrix3): this {
    return addMultiple(this, m, 1);
  }

  subtract(m: Matrix3): this {
    return addMultiple(this, m, -1);
  }

  negate(): this {
    const { m00, m01, m02, m10, m11, m12, m20, m21, m22 } = this;
    return this.rowMajor(-m00, -m01, -m02, -m10, -m11, -m12, -m20, -m21, -m22);
  }

  transpose(): this {
    const { m00, m01, m02, m10, m11, m12, m20, m21, m22, type } = this;
    const keptType = type === IDENTITY || type === SCALING ? type : undefined;
    return this.columnMajor(m00, m01, m02, m10, m11, m12, m20, m21, m22, keptType);
  }

  /** Throws for a determinant of 0, but a matrix tagged `SCALING` is not tested and gets infinite entries. */
  invert(): this {
    switch (this.type) {
      case AFFINE:
        return this.invertAffine();
      case IDENTITY:
        return this;
      case TRANSLATION_2D:
        return this.setToTranslation(-this.m02, -this.m12);
      case SCALING:
        return this.rowMajor(1 / this.m00, 0, 0, 0, 1 / this.m11, 0, 0, 0, 1 / this.m22, SCALING);
      case OTHER:
        return invertInFull(this);
      default:
        throw new Error(`Matrix3.inverted with unknown type: ${this.type}`);
    }
  }

  /** Becomes `m` followed by this matrix. */
  multiplyMatrix(m: Matrix3): this {
    const { type } = this;
    if (m.type === IDENTITY) {
      return this;
    }
    if (type === IDENTITY) {
      return this.set(m);
    }
    if (type === TRANSLATION_2D && m.type === TRANSLATION_2D) {
      return this.setToTranslation(this.m02 + m.m02, this.m12 + m.m12);
    }
    if (type === SCALING && m.type === SCALING) {
      return this.setToScale(this.m00 * m.m00, this.m11 * m.m11);
    }
    return type === OTHER || m.type === OTHER ? multiplyInFull(this, m) : this.multiplyAffine(m);
  }

  /** Becomes this matrix followed by a translation. */
  prependTranslation(x: number, y: number): this {
    this.refuseIfImmutable();
    this.m02 += x;
    this.m12 += y;
    if (this.type === IDENTITY) {
      this.type = TRANSLATION_2D;
    } else if (this.type === SCALING) {
      this.type = AFFINE;
    }
    return this;
  }

  /** From now on every change throws, but for a write of a single entry. A copy is mutable again. */
  makeImmutable(): this {
    this.immutable = true;
    return this;
  }

  // Other forms. Those for the browser leave out the last row.

  /** Column by column, as WebGL wants it. */
  copyToArray<T extends { [index: number]: number }>(array: T): T {
    array[0] = this.m00;
    array[1] = this.m10;
    array[2] = this.m20;
    array[3] = this.m01;
    array[4] = this.m11;
    array[5] = this.m21;
    array[6] = this.m02;
    array[7] = this.m12;
    array[8] = this.m22;
    return array;
  }

  /** The same linear map of space. */
  toMatrix4(): Matrix4 {
    const { m00, m01, m02, m10, m11, m12, m20, m21, m22 } = this;
    return new Matrix4(m00, m01, m02, 0, m10, m11, m12, 0, m20, m21, m22, 0);
  }

  /** The same affine map of the plane, leaving z alone. */
  toAffineMatrix4(): Matrix4 {
    return new Matrix4(this.m00, this.m01, 0, this.m02, this.m10, this.m11, 0, this.m12);
  }

  toSVGMatrix(): DOMMatrix {
    const svgMatrix = document.createElementNS('http://www.w3.org/2000/svg', 'svg').createSVGMatrix();
    return Object.assign(svgMatrix, { a: this.m00, b: this.m10, c: this.m01, d: this.m11, e: this.m02, f: this.m12 });
  }

  /** Costs as much as dozens of products: write it only when the matrix has changed. */
  getCSSTransform(): string {
    return transformText('matrix', [this.m00, this.m10, this.m01, this.m11, this.m02, this.m12]);
  }

  get cssTransform(): string {
    return this.getCSSTransform();
  }

  getSVGTransform(): string {
    switch (this.type) {
      case IDENTITY:
        return '';
      case TRANSLATION_2D:
        return transformText('translate', [this.m02, this.m12]);
      case SCALING:
        return transformText('scale', this.m00 === this.m11 ? [this.m00] : [this.m00, this.m11]);
      default:
        return this.getCSSTransform();
    }
  }

  get svgTransform(): string {
    return this.getSVGTransform();
  }

  getCSSTransformStyles(): Record<string, string | number> {
    return transformStyles(this.getCSSTransform());
  }

  get cssTransformStyles(): Record<string, string | number> {
    return this.getCSSTransformStyles();
  }

  canvasSetTransform(context: CanvasTransform): void {
    context.setTransform(this.m00, this.m10, this.m01, this.m11, this.m02, this.m12);
  }

  canvasAppendTransform(context: CanvasTransform): void {
    if (this.type !== IDENTITY) {
      context.transform(this.m00, this.m10, this.m01, this.m11, this.m02, this.m12);
    }
  }

  toString(): string {
    const { m00, m01, m02, m10, m11, m12, m20, m21, m22 } = this;
    return `${m00} ${m01} ${m02}\n${m10} ${m11} ${m12}\n${m20} ${m21} ${m22}`;
  }

  private refuseIfImmutable(): void {
    if (this.immutable) {
      throw new Error('Cannot modify immutable matrix');
    }
  }

  // biome-ignore format: one line for each row
  private setUpperRows(
    m00: number, m01: number, m02: number,
    m10: number, m11: number, m12: number,
    type: Matrix3Type,
  ): this {
    this.refuseIfImmutable();
    this.m00 = m00;
    this.m01 = m01;
    this.m02 = m02;
    this.m10 = m10;
    this.m11 = m11;
    this.m12 = m12;
    this.type = type;
    return this;
  }

  private multiplyAffine(m: Matrix3): this {
    const { m00, m01, m02, m10, m11, m12 } = this;
    // biome-ignore format: one line for each row
    return this.setToAffine(
      m00 * m.m00 + m01 * m.m10, m00 * m.m01 + m01 * m.m11, m00 * m.m02 + m01 * m.m12 + m02,
      m10 * m.m00 + m11 * m.m10, m10 * m.m01 + m11 * m.m11, m10 * m.m02 + m11 * m.m12 + m12,
    );
  }

  private invertAffine(): this {
    const { m00, m01, m02, m10, m11, m12 } = this;
    const det = divisorOfInverse(m00 * m11 - m01 * m10);

    // The divisions are the whole cost, and one reciprocal in their place would be inexact: 49 · (1 / 49) is not 1.
    // But a matrix that only turns and scales evenly, as most in a scene do, repeats two of its quotients.
    const isSimilarity = m00 === m11 && m01 === -m10;

    // `0 - x`, because `-x` would make a negative zero, whose angle can be a whole turn away from that of zero.
    const i00 = m11 / det;
    const i01 = (0 - m01) / det;
    const i10 = isSimilarity ? 0 - i01 : (0 - m10) / det;
    const i11 = isSimilarity ? i00 : m00 / det;
    return this.setUpperRows(i00, i01, (m01 * m12 - m02 * m11) / det, i10, i11, (m02 * m10 - m00 * m12) / det, AFFINE);
  }
}

/** `dirtyFromPool`, in a form that the engine can inline: the pool's own is shared by all pooled classes. */
function blank(): Matrix3 {
  return Matrix3.pool.pop() ?? new Matrix3();
}

Poolable.mixInto(Matrix3, { initialize: Matrix3.prototype.rowMajor, useDefaultConstruction: true, maxSize: 300 });

mox.register('Matrix3', Matrix3);
export default Matrix3;
