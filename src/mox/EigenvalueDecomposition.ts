// The eigenvalues D and eigenvectors V of a square matrix, with A·V = V·D. For an exactly symmetric matrix the values
// are real and ascending, and V is orthogonal. Otherwise the values come in no special order, a complex pair as
// neighbors, and the vectors are neither orthogonal nor of unit length.
import { toSchurForm } from '#mox/dense/schurForm';
import { schurEigenvectors } from '#mox/dense/schurVectors';
import { diagonalizeSymmetric } from '#mox/dense/tridiagonal';
import type Matrix from '#mox/Matrix';
import mox from '#mox/mox';

class EigenvalueDecomposition {
  private readonly V: Matrix;
  private readonly real: Float64Array;
  private readonly imaginary: Float64Array;

  /** Throws if the iteration does not converge, as with entries that are not finite. */
  constructor(matrix: Matrix) {
    if (matrix.m !== matrix.n) {
      throw new Error('Matrix must be square.');
    }
    if (isSymmetric(matrix)) {
      const { V, diagonal } = diagonalizeSymmetric(matrix);
      this.V = V;
      this.real = diagonal;
      this.imaginary = new Float64Array(matrix.n);
    } else {
      const form = toSchurForm(matrix);
      this.V = form.V.times(schurEigenvectors(form));
      this.real = form.real;
      this.imaginary = form.imaginary;
    }
  }

  /** The eigenvectors as columns. The two of a pair λ ± iμ are the real and imaginary part of that of λ + iμ. */
  getV(): Matrix {
    return this.V.copy();
  }

  /** The eigenvalues on the diagonal, a pair λ ± iμ as the block with the rows (λ, μ) and (−μ, λ). */
  getD(): Matrix {
    const D = mox.Matrix.diagonalMatrix(this.real);
    for (const [i, part] of this.imaginary.entries()) {
      if (Math.abs(part) > 0) {
        D.set(i, i + Math.sign(part), part);
      }
    }
    return D;
  }

  /** Not a copy. */
  getRealEigenvalues(): Float64Array {
    return this.real;
  }

  /** Not a copy. Of a pair, the positive one comes first. */
  getImagEigenvalues(): Float64Array {
    return this.imaginary;
  }
}

function isSymmetric(matrix: Matrix): boolean {
  return matrix.transpose().entries.every((entry, index) => entry === matrix.entries[index]);
}

mox.register('EigenvalueDecomposition', EigenvalueDecomposition);
export default EigenvalueDecomposition;
