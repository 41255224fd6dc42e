/*
 * Tests matrix arithmetic and four decompositions, judging the latter mainly by laws they must
 * obey: factors multiply back to the matrix, and bases are orthonormal. Small matrices are written
 * as text, while random ones are built anew from one fixed seed at each call. Hand-worked cases
 * pin single values and error messages.
 */
import { describe, expect, test } from 'vitest';
import EigenvalueDecomposition from '#mox/EigenvalueDecomposition';
import LUDecomposition from '#mox/LUDecomposition';
import Matrix from '#mox/Matrix';
import mox from '#mox/mox';
import QRDecomposition from '#mox/QRDecomposition';
import SingularValueDecomposition from '#mox/SingularValueDecomposition';
import expectClose from '#tests/support/expectClose';
import seededRandom from '#tests/support/seededRandom';

/** Rows are parted by commas: '1 2, 3 4'. */
function parse(text: string): Matrix {
  const rows = text.split(', ').map((row) => row.split(' ').map(Number));
  return new Matrix(rows.length, rows[0].length, rows.flat());
}

/** Half of them are sparse, which brings zero columns, equal singular values and multiple eigenvalues. */
function randomMatrices(isSquare: boolean): Matrix[] {
  const random = seededRandom(1);
  const kinds = [() => random.number(-5, 5), () => random.pick([-1, 0, 0, 0, 1])];
  return Array.from({ length: 400 }, (_, index) => {
    const m = random.integer(1, 7);
    return Matrix.tabulate(m, isSquare ? m : random.integer(1, 7), kinds[index % 2]);
  });
}

function expectSame(actual: Matrix, expected: Matrix): void {
  // The added 1 leaves room for rounding when the expected matrix is zero. `minus` throws if the
  // shapes differ.
  expect(actual.minus(expected).normF()).toBeLessThanOrEqual(1e-12 * (1 + expected.normF()));
}

function expectOrthonormal(matrix: Matrix): void {
  expectSame(matrix.transpose().times(matrix), Matrix.identity(matrix.n, matrix.n));
}

describe('entries and arithmetic', () => {
  test('a list is copied, cut or padded, unless it is adopted', () => {
    const list = [1, 2, 3];
    const matrices = [new Matrix(1, 2, list), new Matrix(2, 2, list), new Matrix(1, 2, list, true)];
    list[0] = 9;
    expect(matrices.map(String)).toEqual(['dim: 1x2\n1 2 \n', 'dim: 2x2\n1 2 \n3 NaN \n', 'dim: 1x2\n9 2 \n']);
    // The adopted list still holds a third number, but only the first two count: 81 + 4 = 85.
    expect(matrices[2].normF()).toBeCloseTo(Math.sqrt(85));
  });

  test('products, parts and norms', () => {
    const matrix = parse('1 -2 3, 4 5 -6');
    expect(matrix.times(parse('1 0, 2 1, 0 3'))).toEqual(parse('-3 7, 14 -13'));
    expect(matrix.arrayLeftDivide(new Matrix(2, 3, 60))).toEqual(parse('60 -30 20, 15 12 -10'));
    expect(matrix.getMatrix(1, 1, 1, 2)).toEqual(parse('5 -6'));
    expect(new Matrix(3, 2).setVectors3([mox.v3(1, -2, 3), mox.v3(4, 5, -6)])).toEqual(matrix.transpose());
    expect([matrix.norm1(), matrix.normInf(), matrix.trace()]).toEqual([9, 15, 6]);
    // The square of 1e200 overflows, so a plain sum of squares would give Infinity rather than
    // 2e200.
    expect(new Matrix(2, 2, 1e200).normF() / 1e200).toBeCloseTo(2);
  });

  test('a square matrix can be transposed into itself', () => {
    const matrix = parse('1 2, 3 4');
    // Written in place without a buffer, the 3 would overwrite the 2 before it is read.
    matrix.transpose(matrix);
    expect(matrix).toEqual(parse('1 3, 2 4'));
  });

  test.each<[string, (matrix: Matrix) => unknown]>([
    ['Matrix dimensions must agree.', (matrix) => matrix.plusEquals(matrix.transpose())],
    ['Matrix inner dimensions must agree.', (matrix) => matrix.times(matrix)],
    ['Matrix must be square.', (matrix) => matrix.det()],
    ['Matrix must be square.', (matrix) => new EigenvalueDecomposition(matrix)],
    ['Matrix row dimensions must agree.', (matrix) => matrix.solve(new Matrix(3, 1))],
    ['Matrix is rank deficient.', (matrix) => matrix.solve(new Matrix(2, 1))],
  ])('a wide matrix: %s', (message, operation) => {
    expect(() => operation(parse('1 2 3, 4 5 7'))).toThrow(message);
  });
});

describe('LU and QR', () => {
  test('put together, they give the matrix', () => {
    for (const A of randomMatrices(false).filter(({ m, n }) => m >= n)) {
      const lu = new LUDecomposition(A);
      const qr = new QRDecomposition(A);
      expectSame(lu.getL().times(lu.getU()), A.getArrayRowMatrix(lu.getPivot(), 0, A.n - 1));
      expectSame(qr.getQ().times(qr.getR()), A);
      expectOrthonormal(qr.getQ());
    }
  });

  test('solve square systems exactly and tall ones by least squares', () => {
    // The zero at the top left forces a row swap, and a second follows in the next column, so the
    // sign of the determinant returns to plus: 3 · 2 · (−5/6) = −5.
    const square = parse('0 2 1, 1 1 0, 3 0 1');
    const X = parse('1 4, 2 5, 3 6');
    expectSame(square.solve(square.times(X)), X);
    expectSame(square.solveTranspose(X.transpose().times(square)), X);
    expect(square.det()).toBeCloseTo(-5);
    // Fits a line through (0, 6), (1, 0), (2, 0): 5 − 3x misses by 1, −2, 1, which is orthogonal
    // to both columns.
    expectSame(parse('1 0, 1 1, 1 2').solve(parse('6, 0, 0')), parse('5, -3'));
  });

  test('rounding does not hide that a matrix is singular', () => {
    const matrix = parse('1 2 3, 4 5 6, 7 8 9');
    // `toBe` tells −0 from 0, and a zero pivot times the sign may give either.
    expect(Math.abs(matrix.det())).toBe(0);
    expect(() => matrix.solve(parse('1, 0, 0'))).toThrow('Matrix is singular.');
  });
});

describe('singular values', () => {
  test('descend, and give the matrix with their vectors', () => {
    for (const A of randomMatrices(false)) {
      const svd = new SingularValueDecomposition(A);
      const S = svd.getS().getMatrix(0, Math.min(A.m, A.n) - 1, 0, A.n - 1);
      expectSame(svd.getU().times(S).times(svd.getV().transpose()), A);
      expectOrthonormal(svd.getU());
      expectOrthonormal(svd.getV());
      expect(svd.getSingularValues()).toEqual(svd.getSingularValues().map(Math.abs).sort().reverse());
    }
  });

  test.each([
    ['0 3 0, 2 0 0', 2, 3, 1.5],
    ['1 0, 0 1e-8', 1, 1, 1e8],
    ['1 0, 0 0', 1, 1, Infinity],
  ])('rank, norm and condition of %s', (text, ...expected) => {
    const matrix = parse(text);
    expectClose([matrix.rank(), matrix.norm2(), matrix.cond()], expected, 6);
  });

  // The first has rank one, so its pseudoinverse is the transpose over the sum of squares, 1 + 9 +
  // 25 + 225 = 260. In the second, 1e-8 is inverted, although `rank` does not count such a value
  // beside 1.
  test.each([
    ['1 3, 5 15', parse('1 5, 3 15').times(1 / 260)],
    ['1 0, 0 1e-8, 0 0', parse('1 0 0, 0 1e8 0')],
    ['0 0, 0 0', parse('0 0, 0 0')],
  ])('the pseudoinverse of %s drops noise and nothing else', (text, expected) => {
    expectSame(SingularValueDecomposition.pseudoinverse(parse(text)), expected);
  });

  test('that do not converge are an error', () => {
    expect(() => parse('1 NaN, 3 4').rank()).toThrow('did not converge');
  });
});

describe('eigenvalues', () => {
  function expectEigenvectors(A: Matrix): EigenvalueDecomposition {
    const eigen = new EigenvalueDecomposition(A);
    // One common factor for all columns keeps A·V = V·D true, and frees the tolerance from the
    // length of the vectors.
    const V = eigen.getV().times(1 / eigen.getV().normF());
    expectSame(A.times(V), V.times(eigen.getD()));
    // An eigenpair found twice in place of another would still pass the check above; the sum of
    // the values can expose it.
    expect(eigen.getD().trace()).toBeCloseTo(A.trace(), 10);
    return eigen;
  }

  test('belong to their vectors; those of a symmetric matrix ascend and have orthonormal ones', () => {
    for (const A of randomMatrices(true)) {
      expectEigenvectors(A);
      // a + b and b + a round alike, so this sum is exactly symmetric and takes the symmetric
      // branch.
      const symmetric = expectEigenvectors(A.plus(A.transpose()));
      expectOrthonormal(symmetric.getV());
      // `slice` is needed: the getter hands out its storage, and sorting that would make any order
      // pass.
      expect(symmetric.getRealEigenvalues()).toEqual(symmetric.getRealEigenvalues().slice().sort());
    }
  });

  // A quarter turn has ±i, positive first; the triangular matrix keeps 3 before 1, while the
  // symmetric one ascends.
  test.each([
    ['0 -1, 1 0', [0, 0], [1, -1]],
    ['3 2, 0 1', [3, 1], [0, 0]],
    ['2 1, 1 2', [1, 3], [0, 0]],
  ])('of %s', (text, real, imaginary) => {
    const eigen = expectEigenvectors(parse(text));
    expectClose([eigen.getRealEigenvalues(), eigen.getImagEigenvalues()], [real, imaginary]);
  });

  // The permutation's eigenvalues all have magnitude 1, and a plain QR step leaves it unchanged.
  // The repeated pair ±i has too few independent eigenvectors, so columns of V may depend on each
  // other, which A·V = V·D allows.
  test.each([
    ['a permutation', '0 0 1, 1 0 0, 0 1 0'],
    ['a repeated complex pair', '0 -1 1 0, 1 0 0 1, 0 0 0 -1, 0 0 1 0'],
    ['two double values', '0 0 1 0 0, -1 0 0 0 -1, 1 0 0 0 0, 0 0 0 0 0, 0 -1 0 0 0'],
    ['a manifold zero', '0 0 0 0 0 0, 0 0 0 0 0 0, -1 -1 0 0 -1 1, -1 0 1 0 0 0, 1 0 0 0 0 0, 0 -1 1 0 0 0'],
  ])('are found for %s', (_, text) => {
    expectEigenvectors(parse(text));
  });

  // The first matrix takes the general branch and the second, being symmetric, the other, so both
  // iterations must give up by themselves.
  test.each(['1 2 3, 4 NaN 6, 7 8 9', '1 Infinity 0, Infinity 1 2, 0 2 1'])(
    'of %s are an error, not a hang',
    (text) => {
      expect(() => new EigenvalueDecomposition(parse(text))).toThrow('did not converge');
    },
  );
});
