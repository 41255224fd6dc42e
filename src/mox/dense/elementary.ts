// The small steps from which the decompositions of a dense matrix are made: sums, norms, exchanges, plane rotations
// and substitution.
import type Matrix from '#mox/Matrix';
import mox from '#mox/mox';

/** Adds the terms from 0 to `count` − 1, in this order. */
export function sum(count: number, term: (index: number) => number): number {
  let total = 0;
  for (let index = 0; index < count; index++) {
    total += term(index);
  }
  return total;
}

/** The root of a² + b², also where the squares would overflow. */
export function hypot(a: number, b: number): number {
  const larger = Math.max(Math.abs(a), Math.abs(b));
  const ratio = Math.min(Math.abs(a), Math.abs(b)) / larger;
  return larger === 0 ? 0 : larger * Math.sqrt(1 + ratio * ratio);
}

export function norm(values: Iterable<number>): number {
  return [...values].reduce(hypot, 0);
}

export function swap(values: { [index: number]: number }, a: number, b: number): void {
  const value = values[a];
  values[a] = values[b];
  values[b] = value;
}

export function swapRows(matrix: Matrix, a: number, b: number): void {
  for (let column = 0; column < matrix.n; column++) {
    swap(matrix.entries, matrix.index(a, column), matrix.index(b, column));
  }
}

export function swapColumns(matrix: Matrix, a: number, b: number): void {
  for (let row = 0; row < matrix.m; row++) {
    swap(matrix.entries, matrix.index(row, a), matrix.index(row, b));
  }
}

/** It turns a pair (x, y) into (cos·x + sin·y, cos·y − sin·x). */
export interface Rotation {
  cos: number;
  sin: number;
}

/** The rotation that turns (x, y) into (length, 0). */
export function rotationOnto(x: number, y: number): Rotation & { length: number } {
  const length = hypot(x, y);
  return { cos: x / length, sin: y / length, length };
}

export function rotatePair(x: number, y: number, { cos, sin }: Rotation): [number, number] {
  return [cos * x + sin * y, cos * y - sin * x];
}

export function rotateRows(matrix: Matrix, a: number, b: number, rotation: Rotation): void {
  for (let column = 0; column < matrix.n; column++) {
    rotateEntries(matrix, matrix.index(a, column), matrix.index(b, column), rotation);
  }
}

export function rotateColumns(matrix: Matrix, a: number, b: number, rotation: Rotation): void {
  for (let row = 0; row < matrix.m; row++) {
    rotateEntries(matrix, matrix.index(row, a), matrix.index(row, b), rotation);
  }
}

function rotateEntries({ entries }: Matrix, a: number, b: number, rotation: Rotation): void {
  [entries[a], entries[b]] = rotatePair(entries[a], entries[b], rotation);
}

export function checkRightSide(rightSide: Matrix, rowCount: number): void {
  if (rightSide.m !== rowCount) {
    throw new Error('Matrix row dimensions must agree.');
  }
}

export function hasZeroOnDiagonal(matrix: Matrix): boolean {
  for (let i = 0; i < matrix.n; i++) {
    if (i >= matrix.m || matrix.get(i, i) === 0) {
      return true;
    }
  }
  return false;
}

/** The square that is made of the entries on and above the diagonal. */
export function upperTriangle(matrix: Matrix): Matrix {
  return mox.Matrix.tabulate(matrix.n, matrix.n, (i, j) => (i <= j && i < matrix.m ? matrix.get(i, j) : 0));
}

/** Turns B into the X with L·X = B, where L is what lies below the diagonal of `factors`, with ones on it. */
export function substituteForward(factors: Matrix, rightSide: Matrix): void {
  for (let solved = 0; solved < factors.n; solved++) {
    for (let row = solved + 1; row < factors.n; row++) {
      subtractRow(rightSide, row, solved, factors.get(row, solved));
    }
  }
}

/** Turns B into the X with U·X = B, where U is the upper triangle of `factors`. */
export function substituteBack(factors: Matrix, rightSide: Matrix): void {
  for (let solved = factors.n - 1; solved >= 0; solved--) {
    for (let column = 0; column < rightSide.n; column++) {
      rightSide.set(solved, column, rightSide.get(solved, column) / factors.get(solved, solved));
    }
    for (let row = 0; row < solved; row++) {
      subtractRow(rightSide, row, solved, factors.get(row, solved));
    }
  }
}

function subtractRow({ entries, n }: Matrix, target: number, source: number, factor: number): void {
  for (let column = 0; column < n; column++) {
    entries[target * n + column] -= entries[source * n + column] * factor;
  }
}
