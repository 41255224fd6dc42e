// A 4×4 matrix for transforms in space and for the 3D transforms of CSS. Entries are kept in single precision, as
// a graphics card wants them, and computed with in double. Only `rowMajor`, `columnMajor` and `set` change it.
import { divisorOfInverse } from '#mox/generalMatrix3';
import mox from '#mox/mox';
import { type NineEntries, rotationAboutAxis, rotationAboutX, rotationAboutY } from '#mox/rotations';
import { transformText } from '#mox/transformText';
import Vector3 from '#mox/Vector3';
import Vector4 from '#mox/Vector4';

const OTHER = 0;
const IDENTITY = 1;
const TRANSLATION_3D = 2;
const SCALING = 3;
const AFFINE = 4;

const INDICES = [0, 1, 2, 3];

export type Matrix4Type = (typeof Matrix4.Types)[keyof typeof Matrix4.Types];

type Four = [number, number, number, number];
type EntriesAndType = [...Four, ...Four, ...Four, ...Four, type?: Matrix4Type];
type EntryAt = (row: number, column: number) => number;

class Matrix4 {
  /** As with `Matrix3`, the tag is trusted. `SCALING` is any diagonal matrix. */
  static readonly Types = { OTHER, IDENTITY, TRANSLATION_3D, SCALING, AFFINE } as const;

  /** Tagged `AFFINE`, unlike the result of `identity()`. */
  static readonly IDENTITY = new Matrix4().makeImmutable();

  /** Column by column. */
  readonly entries = new Float32Array(16);
  type: Matrix4Type = AFFINE;
  private immutable = false;

  /** Row by row, then the tag. An entry that is left out is that of the identity. */
  constructor(...values: Partial<EntriesAndType>) {
    this.fill((row, column) => values[4 * row + column] ?? identityAt(row, column), values[16]);
  }

  // Factories

  static identity(): Matrix4 {
    return new Matrix4().fill(identityAt, IDENTITY);
  }

  static translation(x: number, y: number, z: number): Matrix4 {
    return new Matrix4(1, 0, 0, x, 0, 1, 0, y, 0, 0, 1, z, 0, 0, 0, 1, TRANSLATION_3D);
  }

  static translationFromVector(v: Vector3): Matrix4 {
    return Matrix4.translation(v.x, v.y, v.z);
  }

  static scaling(x: number, y = x, z = x): Matrix4 {
    return new Matrix4(x, 0, 0, 0, 0, y, 0, 0, 0, 0, z, 0, 0, 0, 0, 1, SCALING);
  }

  /** The axis is of unit length. */
  static rotationAxisAngle(axis: Vector3, angle: number): Matrix4 {
    return withBlock(rotationAboutAxis(axis, angle));
  }

  static rotationX(angle: number): Matrix4 {
    return withBlock(rotationAboutX(angle));
  }

  static rotationY(angle: number): Matrix4 {
    return withBlock(rotationAboutY(angle));
  }

  static rotationZ(angle: number): Matrix4 {
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    return withBlock([cos, -sin, 0, sin, cos, 0, 0, 0, 1]);
  }

  /** `angle` lies between the line of sight and the top of the view: it is half the field of view. */
  static gluPerspective(angle: number, aspect: number, near: number, far: number): Matrix4 {
    const cotangent = Math.cos(angle) / Math.sin(angle);
    // biome-ignore format: one line for each row
    return new Matrix4(
      cotangent / aspect, 0, 0, 0,
      0, cotangent, 0, 0,
      0, 0, (far + near) / (near - far), (2 * far * near) / (near - far),
      0, 0, -1, 0,
    );
  }

  // Queries

  get m00(): number {
    return this.at(0, 0);
  }

  get m01(): number {
    return this.at(0, 1);
  }

  get m02(): number {
    return this.at(0, 2);
  }

  get m03(): number {
    return this.at(0, 3);
  }

  get m10(): number {
    return this.at(1, 0);
  }

  get m11(): number {
    return this.at(1, 1);
  }

  get m12(): number {
    return this.at(1, 2);
  }

  get m13(): number {
    return this.at(1, 3);
  }

  get m20(): number {
    return this.at(2, 0);
  }

  get m21(): number {
    return this.at(2, 1);
  }

  get m22(): number {
    return this.at(2, 2);
  }

  get m23(): number {
    return this.at(2, 3);
  }

  get m30(): number {
    return this.at(3, 0);
  }

  get m31(): number {
    return this.at(3, 1);
  }

  get m32(): number {
    return this.at(3, 2);
  }

  get m33(): number {
    return this.at(3, 3);
  }

  getTranslation(): Vector3 {
    return new Vector3(this.m03, this.m13, this.m23);
  }

  get translation(): Vector3 {
    return this.getTranslation();
  }

  /** The lengths of the images of the three units. */
  getScaleVector(): Vector3 {
    const lengthOf = (column: number) => Math.hypot(this.at(0, column), this.at(1, column), this.at(2, column));
    return new Vector3(lengthOf(0), lengthOf(1), lengthOf(2));
  }

  get scaleVector(): Vector3 {
    return this.getScaleVector();
  }

  getDeterminant(): number {
    // Along the last row, so that the inverse of an affine matrix has exactly 1 in its corner.
    return sumOfFour((column) => this.at(3, column) * this.cofactor(3, column));
  }

  get determinant(): number {
    return this.getDeterminant();
  }

  getCSSTransform(): string {
    return transformText('matrix3d', [...this.entries]);
  }

  get cssTransform(): string {
    return this.getCSSTransform();
  }

  isFinite(): boolean {
    return this.entries.every(Number.isFinite);
  }

  equals(m: Matrix4): boolean {
    return this.entries.every((entry, index) => entry === m.entries[index]);
  }

  equalsEpsilon(m: Matrix4, epsilon: number): boolean {
    return this.entries.every((entry, index) => Math.abs(entry - m.entries[index]) < epsilon);
  }

  toString(): string {
    return INDICES.map((row) => INDICES.map((column) => this.at(row, column)).join(' ')).join('\n');
  }

  // New matrices and vectors

  copy(): Matrix4 {
    return new Matrix4().set(this);
  }

  plus(m: Matrix4): Matrix4 {
    return new Matrix4().fill((row, column) => this.at(row, column) + m.at(row, column));
  }

  minus(m: Matrix4): Matrix4 {
    return new Matrix4().fill((row, column) => this.at(row, column) - m.at(row, column));
  }

  negated(): Matrix4 {
    return new Matrix4().fill((row, column) => -this.at(row, column));
  }

  transposed(): Matrix4 {
    return new Matrix4().fill((row, column) => this.at(column, row));
  }

  /** Throws for a determinant of 0, but a matrix tagged `SCALING` is not tested and gets infinite entries. */
  inverted(): Matrix4 {
    switch (this.type) {
      case IDENTITY:
        return this;
      case TRANSLATION_3D:
        return Matrix4.translation(-this.m03, -this.m13, -this.m23);
      case SCALING:
        return new Matrix4().fill((row, column) => (row === column ? 1 / this.at(row, row) : 0), SCALING);
      case AFFINE:
      case OTHER: {
        const determinant = divisorOfInverse(this.getDeterminant());
        return new Matrix4().fill((row, column) => this.cofactor(column, row) / determinant);
      }
      default:
        throw new Error(`Matrix3.inverted with unknown type: ${this.type}`);
    }
  }

  /** `m` followed by this matrix. Where one is tagged as the identity, the other comes back itself. */
  timesMatrix(m: Matrix4): Matrix4 {
    if (this.type === IDENTITY || m.type === IDENTITY) {
      return this.type === IDENTITY ? m : this;
    }
    if (this.type === TRANSLATION_3D && m.type === TRANSLATION_3D) {
      return Matrix4.translation(this.m03 + m.m03, this.m13 + m.m13, this.m23 + m.m23);
    }
    if (this.type === SCALING && m.type === SCALING) {
      return Matrix4.scaling(this.m00 * m.m00, this.m11 * m.m11, this.m22 * m.m22);
    }
    const product: EntryAt = (row, column) => sumOfFour((k) => this.at(row, k) * m.at(k, column));
    if (this.type === OTHER || m.type === OTHER) {
      return new Matrix4().fill(product);
    }
    return new Matrix4().fill((row, column) => (row < 3 ? product : identityAt)(row, column), AFFINE);
  }

  timesVector4(v: Vector4): Vector4 {
    return new Vector4(
      ...INDICES.map((row) => v.dotXYZW(this.at(row, 0), this.at(row, 1), this.at(row, 2), this.at(row, 3))),
    );
  }

  /** Maps a point. The w of the result is dropped, not divided by. */
  timesVector3(v: Vector3): Vector3 {
    return this.timesVector4(v.toVector4()).toVector3();
  }

  /** Maps a displacement: the translation takes no part. */
  timesRelativeVector3(v: Vector3): Vector3 {
    return new Vector3(...[0, 1, 2].map((row) => v.dotXYZ(this.at(row, 0), this.at(row, 1), this.at(row, 2))));
  }

  timesTransposeVector4(v: Vector4): Vector4 {
    return this.transposed().timesVector4(v);
  }

  timesTransposeVector3(v: Vector3): Vector3 {
    return this.transposed().timesVector3(v);
  }

  // Changes in place

  /** Without a tag the matrix becomes `AFFINE` or `OTHER`, by its last row. */
  rowMajor(...values: EntriesAndType): this {
    return this.fill((row, column) => values[4 * row + column]!, values[16]);
  }

  columnMajor(...values: EntriesAndType): this {
    return this.fill((row, column) => values[4 * column + row]!, values[16]);
  }

  set(m: Matrix4): this {
    return this.fill((row, column) => m.at(row, column), m.type);
  }

  makeImmutable(): this {
    this.immutable = true;
    return this;
  }

  private at(row: number, column: number): number {
    return this.entries[4 * column + row];
  }

  private fill(entryAt: EntryAt, type?: Matrix4Type): this {
    if (this.immutable) {
      throw new Error('Cannot modify immutable matrix');
    }
    const columns = INDICES.map((column) => INDICES.map((row) => entryAt(row, column)));
    const isAffine = columns.every((column, index) => column[3] === identityAt(3, index));
    this.entries.set(columns.flat());
    this.type = type ?? (isAffine ? AFFINE : OTHER);
    return this;
  }

  private cofactor(row: number, column: number): number {
    const others = (index: number) => INDICES.filter((other) => other !== index);
    const [a, b, c] = others(row).map((i) => new Vector3(...others(column).map((j) => this.at(i, j))));
    return (-1) ** (row + column) * a.dot(b.cross(c));
  }
}

function identityAt(row: number, column: number): number {
  return row === column ? 1 : 0;
}

function withBlock([a, b, c, d, e, f, g, h, i]: NineEntries): Matrix4 {
  return new Matrix4(a, b, c, 0, d, e, f, 0, g, h, i, 0);
}

function sumOfFour(term: (index: number) => number): number {
  return term(0) + term(1) + term(2) + term(3);
}

mox.register('Matrix4', Matrix4);
export default Matrix4;
