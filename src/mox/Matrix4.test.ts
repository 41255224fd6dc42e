/*
 * Compares `Matrix4` with the dense `Matrix` over one sample for each tag, then checks by worked
 * numbers what the block, the perspective and the constant promise.
 */
import { expect, test } from 'vitest';
import Matrix from '#mox/Matrix';
import Matrix4 from '#mox/Matrix4';
import mox from '#mox/mox';
import expectClose from '#tests/support/expectClose';

const { v3, v4 } = mox;
const { AFFINE, OTHER } = Matrix4.Types;

/**
 * The entries lie column by column, hence the transpose.
 */
const dense = (matrix: Matrix4) => new Matrix(4, 4, [...matrix.entries]).transpose();

const SAMPLES = [
  Matrix4.identity(),
  Matrix4.translation(1, 2, 3),
  Matrix4.scaling(2, 3, 4),
  new Matrix4(0.3, 2, 0, 1, 1, 0.7, 3, 2, 0, 1, 2, 5),
  new Matrix4(2, 1, 0, 3, 1, 4, 2, 0, 0, 1, 3, 1, 2, 0, 1, 5),
];

test.each(SAMPLES)('sample %# computes as a dense matrix does, whatever its tag', (a) => {
  for (const b of SAMPLES) {
    expectClose(dense(a.timesMatrix(b)), dense(a).times(dense(b)), 5);
  }
  expectClose(dense(a.inverted()), dense(a).inverse(), 5);
  // For the affine sample the tag is derived anew, so the computed last row must be exactly 0 0 0
  // 1.
  expect(a.inverted().type).toBe(a.type);
  expectClose(a.determinant, dense(a).det());
  const vector = v4(1, 2, 3, 4);
  expectClose(Matrix.columnVector(a.timesVector4(vector)), dense(a).times(Matrix.columnVector(vector)));
  expectClose(Matrix.rowVector(a.timesTransposeVector4(vector)), Matrix.rowVector(vector).times(dense(a)));
});

test('scale and displacements see the 3×3 block alone', () => {
  // The rightmost factor acts first: (1, 0, 1) is scaled to (2, 0, 4), turned to (0, 2, 4) and, as
  // a point, moved to (5, 8, 11).
  const matrix = Matrix4.translation(5, 6, 7)
    .timesMatrix(Matrix4.rotationZ(Math.PI / 2))
    .timesMatrix(Matrix4.scaling(2, 3, 4));
  expectClose(matrix.scaleVector, v3(2, 3, 4));
  expectClose(matrix.timesRelativeVector3(v3(1, 0, 1)), v3(0, 2, 4));
  expectClose(matrix.timesVector3(v3(1, 0, 1)), v3(5, 8, 11));
});

test('a perspective takes the near and far planes to −1 and 1', () => {
  const perspective = Matrix4.gluPerspective(Math.PI / 4, 2, 1, 10);
  expectClose(perspective.timesVector4(v4(2, 1, -1)), v4(1, 1, -1, 1), 5);
  // At the far plane z is 110/9 − 20/9 = 10 and w is 10, so their quotient is 1.
  expectClose(perspective.timesVector4(v4(0, 0, -10)), v4(0, 0, 10, 10), 5);
  // The constant's tag is derived from its last row, so it takes no identity short path.
  expect([perspective.type, Matrix4.IDENTITY.type]).toEqual([OTHER, AFFINE]);
});

test('refuses to invert a singular matrix and to change the constant', () => {
  // Only `m00` is 0, the rest is the identity. The tag is `AFFINE`, so the determinant is tested,
  // unlike that of a `SCALING`.
  expect(() => new Matrix4(0).inverted()).toThrow('Matrix could not be inverted, determinant === 0');
  expect(() => Matrix4.IDENTITY.set(SAMPLES[1])).toThrow('Cannot modify immutable matrix');
  expect(`${Matrix4.IDENTITY}`).toBe('1 0 0 0\n0 1 0 0\n0 0 1 0\n0 0 0 1');
});
