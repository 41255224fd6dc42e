// A matrix of any shape as U·S·Vᵀ, where U and V have orthonormal columns and the diagonal S holds the singular
// values: how much the matrix stretches, from most to least.
import { bidiagonalize, diagonalize } from '#mox/dense/bidiagonal';
import type Matrix from '#mox/Matrix';
import mox from '#mox/mox';

// The precision of a single, not of a double: `rank` takes the entries for measured values.
const RANK_PRECISION = 2 ** -23;

// The reciprocal of a smaller value is at the edge of overflow.
const SMALLEST_INVERTED = 1e-300;

class SingularValueDecomposition {
  private readonly U: Matrix;
  private readonly V: Matrix;
  private readonly values: Float64Array;

  /** Throws if the iteration does not converge, as with entries that are not finite. */
  constructor(matrix: Matrix) {
    const form = bidiagonalize(matrix);
    diagonalize(form);
    this.U = form.U;
    this.V = form.V;
    this.values = form.diagonal;
  }

  /** The inverse as far as there is one. The matrix needs at least as many rows as columns. */
  static pseudoinverse(matrix: Matrix): Matrix {
    const decomposition = new SingularValueDecomposition(matrix);
    const { U, V, values } = decomposition;
    const noise = decomposition.noiseAt(Number.EPSILON);
    const reciprocals = values.map((value) => (value <= noise || value < SMALLEST_INVERTED ? 0 : 1 / value));
    return V.times(mox.Matrix.diagonalMatrix(reciprocals)).times(U.transpose());
  }

  /** m × min(m, n); not a copy. */
  getU(): Matrix {
    return this.U;
  }

  /** n × n; not a copy. */
  getV(): Matrix {
    return this.V;
  }

  /** Descending; not a copy. With fewer rows than columns there is one more than rows, and it is 0. */
  getSingularValues(): Float64Array {
    return this.values;
  }

  /** n × n. */
  getS(): Matrix {
    return mox.Matrix.tabulate(this.V.n, this.V.n, (row, column) => (row === column ? (this.values[row] ?? 0) : 0));
  }

  norm2(): number {
    return this.values[0] ?? 0;
  }

  cond(): number {
    return this.norm2() / this.values[this.U.n - 1];
  }

  rank(): number {
    const noise = this.noiseAt(RANK_PRECISION);
    return this.values.filter((value) => value > noise).length;
  }

  /** The largest singular value that rounding at this precision can make out of a 0. */
  private noiseAt(precision: number): number {
    return Math.max(this.U.m, this.V.n) * this.norm2() * precision;
  }
}

mox.register('SingularValueDecomposition', SingularValueDecomposition);
export default SingularValueDecomposition;
