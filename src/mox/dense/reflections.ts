// Householder reflections. One mirrors a vector onto an axis, which is how the decompositions make many zeros in
// a row or column at once without changing any length.
import { norm, sum } from '#mox/dense/elementary';
import type Matrix from '#mox/Matrix';
import mox from '#mox/mox';

export interface Reflection {
  /** The components that it mixes. The vector is mirrored onto the axis of the first. */
  indices: number[];
  /** The mirror's normal in these components, scaled so that its squared length is twice its first component. */
  normal: number[];
  /** The one component that is left of the vector. If it is 0, there was nothing to mirror and nothing is changed. */
  image: number;
}

/** The image gets the sign opposite to the first value's, so that nothing cancels; `isNegative` decides for a 0. */
export function reflectionOf(values: number[], indices: number[], isNegative = values[0] < 0): Reflection {
  const length = isNegative ? -norm(values) : norm(values);
  const normal = length === 0 ? values : values.map((value, i) => value / length + (i === 0 ? 1 : 0));
  return { indices, normal, image: -length };
}

/** Reflects the matrix from the left so that, of these rows, only the first keeps an entry in the column. */
export function clearColumn(matrix: Matrix, column: number, rows: number[], isNegative?: boolean): Reflection {
  const values = rows.map((row) => matrix.get(row, column));
  const reflection = reflectionOf(values, rows, isNegative);
  reflectColumns(matrix, reflection);
  for (const row of rows) {
    matrix.set(row, column, row === rows[0] ? reflection.image : 0);
  }
  return reflection;
}

/** Multiplies from the left. */
export function reflectColumns(matrix: Matrix, reflection: Reflection): void {
  for (let column = 0; column < matrix.n; column++) {
    reflect(matrix, (row) => matrix.index(row, column), reflection);
  }
}

/** Multiplies from the right. */
export function reflectRows(matrix: Matrix, reflection: Reflection): void {
  for (let row = 0; row < matrix.m; row++) {
    reflect(matrix, (column) => matrix.index(row, column), reflection);
  }
}

/** The first `n` columns of the product of reflections in `m` dimensions. */
export function productOf(reflections: readonly Reflection[], m: number, n: number): Matrix {
  const product = mox.Matrix.identity(m, n);
  for (const reflection of [...reflections].reverse()) {
    reflectColumns(product, reflection);
  }
  return product;
}

function reflect({ entries }: Matrix, placeOf: (index: number) => number, { indices, normal, image }: Reflection) {
  if (image === 0) {
    return;
  }
  const places = indices.map(placeOf);
  const step = -sum(places.length, (i) => normal[i] * entries[places[i]]) / normal[0];
  for (const [i, place] of places.entries()) {
    entries[place] += step * normal[i];
  }
}
