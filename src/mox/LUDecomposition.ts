// A matrix, its rows reordered, as the product of a lower triangle L with ones on its diagonal and an upper triangle
// U. It solves square systems and gives determinants.
import {
  checkRightSide,
  hasZeroOnDiagonal,
  substituteBack,
  substituteForward,
  swap,
  swapRows,
  upperTriangle,
} from '#mox/dense/elementary';
import type Matrix from '#mox/Matrix';
import mox from '#mox/mox';

class LUDecomposition {
  /** L below the diagonal, U on and above it. */
  private readonly factors: Matrix;
  /** For each row of the factors, the row of the matrix that it came from. */
  private readonly pivots: Uint32Array;
  private pivotSign = 1;

  constructor(matrix: Matrix) {
    const { m, n } = matrix;
    this.factors = matrix.copy();
    this.pivots = new Uint32Array(m).map((_, row) => row);
    const scratchColumn = new Float64Array(m);
    for (let column = 0; column < n; column++) {
      this.eliminate(column, scratchColumn);
      if (column < m) {
        this.raiseLargest(column);
        this.divideByPivot(column);
      }
    }
  }

  /** Only an exact 0 counts: a nearly singular matrix is solved, with large numbers. */
  isNonsingular(): boolean {
    return !hasZeroOnDiagonal(this.factors);
  }

  getL(): Matrix {
    const { factors } = this;
    return mox.Matrix.tabulate(factors.m, factors.n, (i, j) => (i > j ? factors.get(i, j) : Number(i === j)));
  }

  getU(): Matrix {
    return upperTriangle(this.factors);
  }

  /** For each row of L·U, the row of the matrix that it equals. */
  getPivot(): Uint32Array {
    return this.pivots.slice();
  }

  getDoublePivot(): Float64Array {
    return new Float64Array(this.pivots);
  }

  det(): number {
    const { factors } = this;
    if (factors.m !== factors.n) {
      throw new Error('Matrix must be square.');
    }
    let determinant = this.pivotSign;
    for (let i = 0; i < factors.n; i++) {
      determinant *= factors.get(i, i);
    }
    return determinant;
  }

  /** The X with A·X = B. */
  solve(rightSide: Matrix): Matrix {
    checkRightSide(rightSide, this.factors.m);
    if (!this.isNonsingular()) {
      throw new Error('Matrix is singular.');
    }
    const solution = rightSide.getArrayRowMatrix(this.pivots, 0, rightSide.n - 1);
    substituteForward(this.factors, solution);
    substituteBack(this.factors, solution);
    return solution;
  }

  // All earlier columns act on an entry in one sum, which is subtracted once. Subtracting them one by one rounds
  // otherwise: the rows (1, 2, 3), (4, 5, 6), (7, 8, 9) then get a pivot of 1e-16 and pass as nonsingular.
  private eliminate(column: number, values: Float64Array): void {
    const { entries, m, n } = this.factors;
    for (let row = 0; row < m; row++) {
      const rowStart = row * n;
      const count = Math.min(row, column);
      let total = 0;
      for (let k = 0; k < count; k++) {
        total += entries[rowStart + k] * values[k];
      }
      entries[rowStart + column] -= total;
      values[row] = entries[rowStart + column];
    }
  }

  /** Brings the row with the largest entry of the column up to the diagonal; of equal ones, the first. */
  private raiseLargest(column: number): void {
    const { factors } = this;
    let largest = column;
    for (let row = column + 1; row < factors.m; row++) {
      if (Math.abs(factors.get(row, column)) > Math.abs(factors.get(largest, column))) {
        largest = row;
      }
    }
    if (largest !== column) {
      swapRows(factors, largest, column);
      swap(this.pivots, largest, column);
      this.pivotSign = -this.pivotSign;
    }
  }

  private divideByPivot(column: number): void {
    const { factors } = this;
    const pivot = factors.get(column, column);
    if (pivot === 0) {
      return;
    }
    for (let row = column + 1; row < factors.m; row++) {
      factors.set(row, column, factors.get(row, column) / pivot);
    }
  }
}

mox.register('LUDecomposition', LUDecomposition);
export default LUDecomposition;
