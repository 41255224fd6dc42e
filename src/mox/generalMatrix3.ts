// The arithmetic of `Matrix3` that needs all nine entries, and that the transforms of a scene never reach.
// What returns a matrix changes its first argument.
import type Matrix3 from '#mox/Matrix3';

export function addMultiple<M extends Matrix3>(a: M, b: Matrix3, factor: number): M {
  // biome-ignore format: one line for each row
  return a.rowMajor(
    a.m00 + factor * b.m00, a.m01 + factor * b.m01, a.m02 + factor * b.m02,
    a.m10 + factor * b.m10, a.m11 + factor * b.m11, a.m12 + factor * b.m12,
    a.m20 + factor * b.m20, a.m21 + factor * b.m21, a.m22 + factor * b.m22,
  );
}

export function largestDifference(a: Matrix3, b: Matrix3): number {
  // biome-ignore format: one line for each row
  return Math.max(
    Math.abs(a.m00 - b.m00), Math.abs(a.m01 - b.m01), Math.abs(a.m02 - b.m02),
    Math.abs(a.m10 - b.m10), Math.abs(a.m11 - b.m11), Math.abs(a.m12 - b.m12),
    Math.abs(a.m20 - b.m20), Math.abs(a.m21 - b.m21), Math.abs(a.m22 - b.m22),
  );
}

export function multiplyInFull<M extends Matrix3>(a: M, b: Matrix3): M {
  return a.rowMajor(
    a.m00 * b.m00 + a.m01 * b.m10 + a.m02 * b.m20,
    a.m00 * b.m01 + a.m01 * b.m11 + a.m02 * b.m21,
    a.m00 * b.m02 + a.m01 * b.m12 + a.m02 * b.m22,
    a.m10 * b.m00 + a.m11 * b.m10 + a.m12 * b.m20,
    a.m10 * b.m01 + a.m11 * b.m11 + a.m12 * b.m21,
    a.m10 * b.m02 + a.m11 * b.m12 + a.m12 * b.m22,
    a.m20 * b.m00 + a.m21 * b.m10 + a.m22 * b.m20,
    a.m20 * b.m01 + a.m21 * b.m11 + a.m22 * b.m21,
    a.m20 * b.m02 + a.m21 * b.m12 + a.m22 * b.m22,
  );
}

/** The tag stays. */
export function invertInFull<M extends Matrix3>(matrix: M): M {
  const { m00, m01, m02, m10, m11, m12, m20, m21, m22 } = matrix;
  const det = divisorOfInverse(matrix.getDeterminant());
  // biome-ignore format: one line for each row
  return matrix.rowMajor(
    (m11 * m22 - m12 * m21) / det, (m02 * m21 - m01 * m22) / det, (m01 * m12 - m02 * m11) / det,
    (m12 * m20 - m10 * m22) / det, (m00 * m22 - m02 * m20) / det, (m02 * m10 - m00 * m12) / det,
    (m10 * m21 - m11 * m20) / det, (m01 * m20 - m00 * m21) / det, (m00 * m11 - m01 * m10) / det,
    matrix.type,
  );
}

/** Passes a determinant on, unless it is 0. */
export function divisorOfInverse(determinant: number): number {
  if (determinant === 0) {
    throw new Error('Matrix could not be inverted, determinant === 0');
  }
  return determinant;
}
