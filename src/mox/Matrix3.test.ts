/*
 * Checks `Matrix3` against the general `Matrix`, which knows no tags: whichever short path a tag
 * selects must give the same entries as the dense computation. One shared sample for each tag is
 * combined with the others, so that the branches chosen by pairs of tags are met too. The later
 * tests pin down what entries alone do not show: which object comes back, exact quotients, the
 * sign of zero, immutability, reuse from the pool and the texts.
 */
import { describe, expect, test } from 'vitest';
import Matrix from '#mox/Matrix';
import Matrix3 from '#mox/Matrix3';
import mox from '#mox/mox';
import expectClose from '#tests/support/expectClose';

const { v3 } = mox;

const tagOf = ({ type }: Matrix3) => Object.entries(Matrix3.Types).find(([, value]) => value === type)?.[0];
/**
 * `copyToArray` writes column by column, so the transpose restores the rows.
 */
const dense = (matrix: Matrix3) => new Matrix(3, 3, matrix.copyToArray<number[]>([])).transpose();

/**
 * The order matters: the product tags below are listed in it. Being immutable, the samples can be
 * shared, and a change in place needs a `copy()` first.
 */
const SAMPLES = [
  Matrix3.identity(),
  Matrix3.translation(2, -3),
  Matrix3.scaling(4, -5),
  Matrix3.affine(1, 2, 3, 4, 5, 7),
  Matrix3.rowMajor(2, 3, 5, 7, 11, 13, 17, 19, 23),
].map((matrix) => matrix.makeImmutable());

describe.each([
  // The tags of: the products with each sample, the translated matrix, the transpose.
  [SAMPLES[0], 'IDENTITY TRANSLATION_2D SCALING AFFINE OTHER', 'TRANSLATION_2D', 'IDENTITY'],
  [SAMPLES[1], 'TRANSLATION_2D TRANSLATION_2D AFFINE AFFINE OTHER', 'TRANSLATION_2D', 'OTHER'],
  [SAMPLES[2], 'SCALING AFFINE SCALING AFFINE OTHER', 'AFFINE', 'SCALING'],
  [SAMPLES[3], 'AFFINE AFFINE AFFINE AFFINE OTHER', 'AFFINE', 'OTHER'],
  [SAMPLES[4], 'OTHER OTHER OTHER OTHER OTHER', 'OTHER', 'OTHER'],
])('the short paths of sample %#', (a, productTags, translatedTag, transposedTag) => {
  test('give the entries that a dense matrix gives', () => {
    for (const b of SAMPLES) {
      expectClose(dense(a.timesMatrix(b)), dense(a).times(dense(b)));
      expectClose(dense(a.copy().multiplyMatrix(b)), dense(a).times(dense(b)));
      expectClose([dense(a.plus(b)), dense(a.minus(b))], [dense(a).plus(dense(b)), dense(a).minus(dense(b))]);
    }
    // Here the operand is also the target, so the entries must be read before the first is
    // written.
    const squared = a.copy();
    expectClose(dense(squared.multiplyMatrix(squared)), dense(a).times(dense(a)));
    expectClose(dense(a.inverted()), dense(a).inverse());
    expectClose([dense(a.transposed()), dense(a.negated())], [dense(a).transpose(), dense(a).uminus()]);
    expectClose(a.determinant, dense(a).det());
    expectClose(
      a.timesVector3(v3(1, 2, 3)),
      dense(a)
        .times(Matrix.columnVector(v3(1, 2, 3)))
        .extractVector3(0),
    );
  });

  test('keep the narrowest tag that is sure to hold', () => {
    expect(SAMPLES.map((b) => tagOf(a.timesMatrix(b))).join(' ')).toBe(productTags);
    // A transposed translation has the last row (2, −3, 1) and is no longer affine, hence `OTHER`.
    expect([Matrix3.translationTimesMatrix(1, 2, a), a.transposed(), a.inverted()].map(tagOf)).toEqual([
      translatedTag,
      transposedTag,
      tagOf(a),
    ]);
  });
});

test('a product with the identity is the other operand itself', () => {
  expect(Matrix3.IDENTITY.timesMatrix(SAMPLES[3])).toBe(SAMPLES[3]);
  expect(SAMPLES[3].timesMatrix(Matrix3.IDENTITY)).toBe(SAMPLES[3]);
});

test('a singular matrix refuses to be inverted and stays as it is, but a scaling is not tested', () => {
  // Both determinants are exactly 0 in whole numbers, the first being 1 · 4 − 2 · 2.
  for (const matrix of [Matrix3.affine(1, 2, 3, 2, 4, 5), Matrix3.rowMajor(1, 2, 3, 4, 5, 6, 7, 8, 9)]) {
    const before = matrix.copy();
    expect(() => matrix.invert()).toThrow('Matrix could not be inverted, determinant === 0');
    expect(matrix).toEqual(before);
  }
  expect(Matrix3.scaling(0, 1).inverted().m00).toBe(Infinity);
});

// Only the first two take the path that reuses quotients; each of the others meets just one half
// of its condition. In the first, −49 / 49 is exactly −1, which a product with 1 / 49 would miss.
test.each<[string, Parameters<typeof Matrix3.affine>]>([
  ['an even scaling', [7, 0, 7, 0, 7, 21]],
  ['a turn with an even scaling', [0.3, -1.7, 5, 1.7, 0.3, -2]],
  ['an equal diagonal alone', [3, 2, 5, 2, 3, 1]],
  ['opposite corners alone', [3, -2, 5, 2, 15, 1]],
])('the affine inverse has every bit of the general one: %s', (_, entries) => {
  // The explicit tag forces the full inversion, since the last row alone would give `AFFINE`.
  // Equal texts mean equal numbers, except that 0 and −0 print alike.
  const general = Matrix3.rowMajor(...entries, 0, 0, 1, Matrix3.Types.OTHER);
  expect(`${Matrix3.affine(...entries).invert()}`).toBe(`${general.invert()}`);
});

test('the inverse of a half turn has the angle π, not −π', () => {
  // `atan2(0, -1)` is π but `atan2(-0, -1)` is −π, so the zero at `m10` must be positive.
  expect(Matrix3.affine(-1, 0, 0, 0, -1, 0).inverted().rotation).toBe(Math.PI);
});

test.each<(matrix: Matrix3) => unknown>([
  (matrix) => matrix.set(SAMPLES[4]),
  (matrix) => matrix.invert(),
  (matrix) => matrix.multiplyMatrix(SAMPLES[3]),
  (matrix) => matrix.prependTranslation(1, 2),
])('a constant refuses %s', (change) => {
  expect(() => change(Matrix3.X_REFLECTION)).toThrow('Cannot modify immutable matrix');
  expect(`${Matrix3.X_REFLECTION}`).toBe('-1 0 0\n0 1 0\n0 0 1');
});

test('a recycled matrix keeps nothing of its past', () => {
  // The old last row, 17 19 23, would show if the factory wrote only the upper rows.
  const used = SAMPLES[4].copy();
  used.freeToPool();
  expect(Matrix3.translation(2, -3)).toBe(used);
  expect([`${used}`, tagOf(used)]).toEqual(['1 0 2\n0 1 -3\n0 0 1', 'TRANSLATION_2D']);
});

test.each([
  [Matrix3.identity(), ''],
  [Matrix3.translation(0, -0), 'translate(0.#,0.#)'],
  [Matrix3.scaling(2), 'scale(2.#)'],
  [Matrix3.scaling(2, -1e-30), 'scale(2.#,-0.#)'],
  [Matrix3.affine(1, 2, 3, 4, 5, 6), 'matrix(1.#,4.#,2.#,5.#,3.#,6.#)'],
])('the SVG text is as short as the tag allows: %#', (matrix, text) => {
  expect(matrix.svgTransform).toBe(text.replaceAll('#', '0'.repeat(20)));
});

test.each([
  [v3(1, 2, 3), v3(-2, 1, 5)],
  [v3(3, 1, 2), v3(3, 1, 2.001)],
  [v3(1, 2, 3), v3(-1, -2, -3)],
  [v3(1, 0, 0), v3(-1, 0, 0)],
])('the rotation from %s to %s', (from, to) => {
  const rotation = Matrix3.rotateAToB(from.normalized(), to.normalized());
  expectClose(rotation.timesVector3(from), to.withMagnitude(from.magnitude()));
  expectClose([dense(rotation.transposed()), rotation.determinant], [dense(rotation).inverse(), 1]);
});
