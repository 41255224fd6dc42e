// A matrix as the product of Q, whose columns are orthonormal, and an upper triangle R. It solves systems with more
// equations than unknowns by least squares.
import { checkRightSide, hasZeroOnDiagonal, substituteBack, upperTriangle } from '#mox/dense/elementary';
import { clearColumn, productOf, type Reflection, reflectColumns } from '#mox/dense/reflections';
import type Matrix from '#mox/Matrix';
import mox from '#mox/mox';
import { rangeInclusive } from '#mox/scalars';

class QRDecomposition {
  /** R, in the shape of the matrix. */
  private readonly reduced: Matrix;
  /** One for each column; Q is their product. */
  private readonly reflections: Reflection[];

  constructor(matrix: Matrix) {
    this.reduced = matrix.copy();
    this.reflections = rangeInclusive(0, matrix.n - 1).map((column) =>
      clearColumn(this.reduced, column, rangeInclusive(column, matrix.m - 1)),
    );
  }

  /** Only an exact 0 on the diagonal of R counts against it. */
  isFullRank(): boolean {
    return !hasZeroOnDiagonal(this.reduced);
  }

  /** The normals of the reflections, each in its column from the diagonal down. */
  getH(): Matrix {
    return mox.Matrix.tabulate(this.reduced.m, this.reduced.n, (row, column) =>
      row < column ? 0 : this.reflections[column].normal[row - column],
    );
  }

  getQ(): Matrix {
    return productOf(this.reflections, this.reduced.m, this.reduced.n);
  }

  getR(): Matrix {
    return upperTriangle(this.reduced);
  }

  /** The X for which each column of A·X − B is shortest. */
  solve(rightSide: Matrix): Matrix {
    checkRightSide(rightSide, this.reduced.m);
    if (!this.isFullRank()) {
      throw new Error('Matrix is rank deficient.');
    }
    const solution = rightSide.copy();
    for (const reflection of this.reflections) {
      reflectColumns(solution, reflection);
    }
    substituteBack(this.reduced, solution);
    return solution.getMatrix(0, this.reduced.n - 1, 0, rightSide.n - 1);
  }
}

mox.register('QRDecomposition', QRDecomposition);
export default QRDecomposition;
