// A dense matrix of any shape, for systems of equations such as those of a circuit. Its shape is fixed, and no
// operation checks an index. Solving, rank and the like decompose the present entries anew at each call.
import { hypot, norm, sum } from '#mox/dense/elementary';
import LUDecomposition from '#mox/LUDecomposition';
import mox from '#mox/mox';
import QRDecomposition from '#mox/QRDecomposition';
import SingularValueDecomposition from '#mox/SingularValueDecomposition';
import { rangeInclusive } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Vector3 from '#mox/Vector3';
import Vector4 from '#mox/Vector4';
import '#mox/EigenvalueDecomposition';

export type MatrixEntries = Float64Array | number[];

const AXES_2 = ['x', 'y'] as const;
const AXES_3 = ['x', 'y', 'z'] as const;
const AXES_4 = ['x', 'y', 'z', 'w'] as const;

class Matrix {
  static readonly hypot = hypot;

  /** The number of rows. */
  readonly m: number = 0;
  /** The number of columns. */
  readonly n: number = 0;
  readonly size: number = 0;
  /** Row by row. */
  readonly entries: MatrixEntries;

  /**
   * `initial` is a number for all entries, or a list of them row by row; what a list lacks is not-a-number.
   * With `adopt` the list is not copied but becomes the storage.
   */
  constructor(m: number, n: number, initial: number | MatrixEntries = 0, adopt = false) {
    this.m = m;
    this.n = n;
    this.size = m * n;
    if (typeof initial === 'number') {
      this.entries = new Float64Array(this.size).fill(initial);
    } else if (adopt) {
      this.entries = initial;
    } else {
      this.entries = new Float64Array(this.size).fill(NaN);
      this.entries.set(initial.slice(0, this.size));
    }
  }

  // Factories

  static tabulate(m: number, n: number, entryAt: (row: number, column: number) => number): Matrix {
    const matrix = new Matrix(m, n);
    for (let row = 0; row < m; row++) {
      for (let column = 0; column < n; column++) {
        matrix.set(row, column, entryAt(row, column));
      }
    }
    return matrix;
  }

  static identity(m: number, n: number): Matrix {
    return Matrix.tabulate(m, n, (row, column) => (row === column ? 1 : 0));
  }

  static diagonalMatrix(values: ArrayLike<number>): Matrix {
    return Matrix.tabulate(values.length, values.length, (row, column) => (row === column ? values[row] : 0));
  }

  static fromVectors2(columns: readonly Vector2[]): Matrix {
    return Matrix.tabulate(2, columns.length, (row, column) => columns[column][AXES_2[row]]);
  }

  static fromVectors3(columns: readonly Vector3[]): Matrix {
    return Matrix.tabulate(3, columns.length, (row, column) => columns[column][AXES_3[row]]);
  }

  static fromVectors4(columns: readonly Vector4[]): Matrix {
    return Matrix.tabulate(4, columns.length, (row, column) => columns[column][AXES_4[row]]);
  }

  static columnVector(v: Vector2 | Vector3 | Vector4): Matrix {
    if (v instanceof Vector2) {
      return Matrix.columnVector2(v);
    }
    if (v instanceof Vector3) {
      return Matrix.columnVector3(v);
    }
    if (v instanceof Vector4) {
      return Matrix.columnVector4(v);
    }
    throw new Error(`undetected type of vector: ${v}`);
  }

  static columnVector2(v: Vector2): Matrix {
    return Matrix.fromVectors2([v]);
  }

  static columnVector3(v: Vector3): Matrix {
    return Matrix.fromVectors3([v]);
  }

  static columnVector4(v: Vector4): Matrix {
    return Matrix.fromVectors4([v]);
  }

  static rowVector(v: Vector2 | Vector3 | Vector4): Matrix {
    return Matrix.columnVector(v).transpose();
  }

  static rowVector2(v: Vector2): Matrix {
    return Matrix.columnVector2(v).transpose();
  }

  static rowVector3(v: Vector3): Matrix {
    return Matrix.columnVector3(v).transpose();
  }

  static rowVector4(v: Vector4): Matrix {
    return Matrix.columnVector4(v).transpose();
  }

  // Entries

  get isMatrix(): true {
    return true;
  }

  getRowDimension(): number {
    return this.m;
  }

  getColumnDimension(): number {
    return this.n;
  }

  index(row: number, column: number): number {
    return row * this.n + column;
  }

  get(row: number, column: number): number {
    return this.entries[this.index(row, column)];
  }

  set(row: number, column: number, value: number): void {
    this.entries[this.index(row, column)] = value;
  }

  /** The storage itself. */
  getArray(): MatrixEntries {
    return this.entries;
  }

  getArrayCopy(): Float64Array {
    return new Float64Array(this.entries);
  }

  copy(): Matrix {
    return new Matrix(this.m, this.n, this.entries);
  }

  getMatrix(firstRow: number, lastRow: number, firstColumn: number, lastColumn: number): Matrix {
    return this.getArrayRowMatrix(rangeInclusive(firstRow, lastRow), firstColumn, lastColumn);
  }

  /** The listed rows, in the order of the list. */
  getArrayRowMatrix(rows: ArrayLike<number>, firstColumn: number, lastColumn: number): Matrix {
    return Matrix.tabulate(rows.length, lastColumn - firstColumn + 1, (row, column) =>
      this.get(rows[row], firstColumn + column),
    );
  }

  /** A new matrix, or `result`, which must have the shape of the transpose and may be this matrix. */
  transpose(result?: Matrix): Matrix {
    const transposed = Matrix.tabulate(this.n, this.m, (row, column) => this.get(column, row));
    return result ? result.update((_, index) => transposed.entries[index]) : transposed;
  }

  extractVector2(column: number): Vector2 {
    return new Vector2(this.get(0, column), this.get(1, column));
  }

  extractVector3(column: number): Vector3 {
    return new Vector3(this.get(0, column), this.get(1, column), this.get(2, column));
  }

  extractVector4(column: number): Vector4 {
    return new Vector4(this.get(0, column), this.get(1, column), this.get(2, column), this.get(3, column));
  }

  /** This matrix must have three rows, and a column for each vector. */
  setVectors3(columns: readonly Vector3[]): this {
    const { entries } = Matrix.fromVectors3(columns);
    return this.update((_, index) => entries[index]);
  }

  // Arithmetic. The forms that end in `Equals` change this matrix; those that begin with `array` go entry by entry.

  plus(other: Matrix): Matrix {
    return this.copy().plusEquals(other);
  }

  plusEquals(other: Matrix): this {
    return this.combine(other, (a, b) => a + b);
  }

  minus(other: Matrix): Matrix {
    return this.copy().minusEquals(other);
  }

  minusEquals(other: Matrix): this {
    return this.combine(other, (a, b) => a - b);
  }

  arrayTimes(other: Matrix): Matrix {
    return this.copy().arrayTimesEquals(other);
  }

  arrayTimesEquals(other: Matrix): this {
    return this.combine(other, (a, b) => a * b);
  }

  arrayRightDivide(other: Matrix): Matrix {
    return this.copy().arrayRightDivideEquals(other);
  }

  arrayRightDivideEquals(other: Matrix): this {
    return this.combine(other, (a, b) => a / b);
  }

  arrayLeftDivide(other: Matrix): Matrix {
    return this.copy().arrayLeftDivideEquals(other);
  }

  arrayLeftDivideEquals(other: Matrix): this {
    return this.combine(other, (a, b) => b / a);
  }

  uminus(): Matrix {
    return this.times(-1);
  }

  times(factor: Matrix | number): Matrix {
    if (typeof factor === 'number') {
      return this.copy().timesEquals(factor);
    }
    if (factor.m !== this.n) {
      throw new Error('Matrix inner dimensions must agree.');
    }
    return Matrix.tabulate(this.m, factor.n, (row, column) =>
      sum(this.n, (k) => this.get(row, k) * factor.get(k, column)),
    );
  }

  timesEquals(factor: number): this {
    return this.update((entry) => factor * entry);
  }

  checkMatrixDimensions(other: Matrix): void {
    if (other.m !== this.m || other.n !== this.n) {
      throw new Error('Matrix dimensions must agree.');
    }
  }

  // Measures

  /** The largest sum of magnitudes in a column. */
  norm1(): number {
    return this.transpose().normInf();
  }

  /** The largest sum of magnitudes in a row. */
  normInf(): number {
    const rowSums = rangeInclusive(0, this.m - 1).map((row) =>
      sum(this.n, (column) => Math.abs(this.get(row, column))),
    );
    return Math.max(0, ...rowSums);
  }

  /** The root of the sum of all squares. */
  normF(): number {
    return norm(this.entries.slice(0, this.size));
  }

  /** The largest singular value. */
  norm2(): number {
    return new SingularValueDecomposition(this).norm2();
  }

  trace(): number {
    return sum(Math.min(this.m, this.n), (i) => this.get(i, i));
  }

  det(): number {
    return new LUDecomposition(this).det();
  }

  rank(): number {
    return new SingularValueDecomposition(this).rank();
  }

  /** The largest singular value divided by the smallest. */
  cond(): number {
    return new SingularValueDecomposition(this).cond();
  }

  // Solving

  /** The X with A·X = B; with more rows than columns, the nearest by least squares. Throws if X is not unique. */
  solve(rightSide: Matrix): Matrix {
    return (this.m === this.n ? new LUDecomposition(this) : new QRDecomposition(this)).solve(rightSide);
  }

  /** The transpose of the X with X·A = B. */
  solveTranspose(rightSide: Matrix): Matrix {
    return this.transpose().solve(rightSide.transpose());
  }

  /** With more rows than columns, the left inverse. */
  inverse(): Matrix {
    return this.solve(Matrix.identity(this.m, this.m));
  }

  toString(): string {
    let text = `dim: ${this.m}x${this.n}\n`;
    for (let row = 0; row < this.m; row++) {
      for (let column = 0; column < this.n; column++) {
        text += `${this.get(row, column)} `;
      }
      text += '\n';
    }
    return text;
  }

  private combine(other: Matrix, operation: (own: number, others: number) => number): this {
    this.checkMatrixDimensions(other);
    return this.update((entry, index) => operation(entry, other.entries[index]));
  }

  private update(newEntry: (entry: number, index: number) => number): this {
    for (let index = 0; index < this.size; index++) {
      this.entries[index] = newEntry(this.entries[index], index);
    }
    return this;
  }
}

mox.register('Matrix', Matrix);
export default Matrix;
