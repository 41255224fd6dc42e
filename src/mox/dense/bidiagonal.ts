// The two halves of a singular value decomposition after Golub, Kahan and Reinsch: reflections leave only the
// diagonal and the one above it, then rotations wear the upper one away.
import { rotateColumns, rotatePair, rotationOnto, swap, swapColumns } from '#mox/dense/elementary';
import { clearColumn, productOf, type Reflection, reflectionOf, reflectRows } from '#mox/dense/reflections';
import type Matrix from '#mox/Matrix';
import { rangeInclusive } from '#mox/scalars';

// Steps for one value. Finite entries need a handful; others would never end.
const MAX_STEPS = 500;

// Below this an entry is 0 whatever stands beside it: its products would underflow.
const TINY = 2 ** -966;

/** The matrix is U·B·Vᵀ, and every step keeps it so. */
export interface BidiagonalForm {
  U: Matrix;
  V: Matrix;
  /** B(i, i). */
  diagonal: Float64Array;
  /** B(i, i + 1); the last is 0. */
  upper: Float64Array;
}

export function bidiagonalize(matrix: Matrix): BidiagonalForm {
  const { m, n } = matrix;
  const B = matrix.copy();
  const left: Reflection[] = [];
  const right: Reflection[] = [];
  for (let k = 0; k < Math.min(m, n); k++) {
    if (k < m - 1) {
      left.push(clearColumn(B, k, rangeInclusive(k, m - 1)));
    }
    if (k < n - 2) {
      right.push(clearRow(B, k, rangeInclusive(k + 1, n - 1)));
    }
  }
  // A wide matrix has one more entry above the diagonal, and gets a row of zeros to make B square.
  const order = Math.min(m + 1, n);
  return {
    U: productOf(left, m, Math.min(m, n)),
    V: productOf(right, n, n),
    diagonal: new Float64Array(order).map((_, i) => (i < m ? B.get(i, i) : 0)),
    upper: new Float64Array(order).map((_, i) => (i < order - 1 ? B.get(i, i + 1) : 0)),
  };
}

/** Leaves the singular values on the diagonal, in descending order. */
export function diagonalize(form: BidiagonalForm): void {
  for (let last = form.diagonal.length - 1; last >= 0; last--) {
    let steps = 0;
    for (let first = splitOffBlock(form, last); first < last; first = splitOffBlock(form, last)) {
      if (steps++ === MAX_STEPS) {
        throw new Error(`The singular values did not converge in ${MAX_STEPS} steps: are all entries finite?`);
      }
      reduceBlock(form, first, last);
    }
    sortIn(form, last);
  }
}

function clearRow(matrix: Matrix, row: number, columns: number[]): Reflection {
  const values = columns.map((column) => matrix.get(row, column));
  const reflection = reflectionOf(values, columns);
  reflectRows(matrix, reflection);
  return reflection;
}

function isNegligible(value: number, neighbor1: number, neighbor2: number): boolean {
  return Math.abs(value) <= TINY + Number.EPSILON * (Math.abs(neighbor1) + Math.abs(neighbor2));
}

/** Where the block that ends at `last` begins: after the nearest negligible upper entry, which is made 0. */
function splitOffBlock({ diagonal, upper }: BidiagonalForm, last: number): number {
  for (let i = last - 1; i >= 0; i--) {
    if (isNegligible(upper[i], diagonal[i], diagonal[i + 1])) {
      upper[i] = 0;
      return i + 1;
    }
  }
  return 0;
}

/** A zero on the diagonal lets the block be split at once; otherwise it takes a step toward splitting. */
function reduceBlock(form: BidiagonalForm, first: number, last: number): void {
  const { diagonal, upper } = form;
  for (let i = last; i >= first; i--) {
    if (isNegligible(diagonal[i], upper[i], i > first ? upper[i - 1] : 0)) {
      diagonal[i] = 0;
      if (i === last) {
        emptyLastColumn(form, first, last);
      } else {
        emptyRow(form, i, last);
      }
      return;
    }
  }
  takeQRStep(form, first, last);
}

/** Chases the one entry of the last column up and out of the block. */
function emptyLastColumn({ V, diagonal, upper }: BidiagonalForm, first: number, last: number): void {
  let stray = upper[last - 1];
  upper[last - 1] = 0;
  for (let i = last - 1; i >= first; i--) {
    const rotation = rotationOnto(diagonal[i], stray);
    diagonal[i] = rotation.length;
    if (i > first) {
      [upper[i - 1], stray] = rotatePair(upper[i - 1], 0, rotation);
    }
    rotateColumns(V, i, last, rotation);
  }
}

/** Chases the one entry of the row to the right and out of the block. */
function emptyRow({ U, diagonal, upper }: BidiagonalForm, row: number, last: number): void {
  let stray = upper[row];
  upper[row] = 0;
  for (let i = row + 1; i <= last; i++) {
    const rotation = rotationOnto(diagonal[i], stray);
    diagonal[i] = rotation.length;
    [upper[i], stray] = rotatePair(upper[i], 0, rotation);
    rotateColumns(U, i, row, rotation);
  }
}

/** A shifted QR step on BᵀB, done on B itself: the first rotation makes a bulge, the others chase it down and out. */
function takeQRStep(form: BidiagonalForm, first: number, last: number): void {
  const { U, V, diagonal, upper } = form;
  let [kept, bulge] = shiftedFirstColumn(form, first, last);
  for (let i = first; i < last; i++) {
    const ofColumns = rotationOnto(kept, bulge);
    if (i > first) {
      upper[i - 1] = ofColumns.length;
    }
    [kept, upper[i]] = rotatePair(diagonal[i], upper[i], ofColumns);
    [bulge, diagonal[i + 1]] = rotatePair(0, diagonal[i + 1], ofColumns);
    rotateColumns(V, i, i + 1, ofColumns);

    const ofRows = rotationOnto(kept, bulge);
    diagonal[i] = ofRows.length;
    [kept, diagonal[i + 1]] = rotatePair(upper[i], diagonal[i + 1], ofRows);
    [bulge, upper[i + 1]] = rotatePair(0, upper[i + 1], ofRows);
    rotateColumns(U, i, i + 1, ofRows);
  }
  upper[last - 1] = kept;
}

/** The direction of the first column of BᵀB less a shift, which is an eigenvalue of its last 2×2 corner. */
function shiftedFirstColumn({ diagonal, upper }: BidiagonalForm, first: number, last: number): [number, number] {
  const entries = [diagonal[first], upper[first], diagonal[last - 1], upper[last - 1], diagonal[last]];
  const scale = Math.max(...entries.map(Math.abs));
  const [top, besideTop, penultimate, aboveBottom, bottom] = entries.map((entry) => entry / scale);
  const halfGap = ((penultimate + bottom) * (penultimate - bottom) + aboveBottom ** 2) / 2;
  const coupling = (bottom * aboveBottom) ** 2;
  const root = Math.sqrt(halfGap ** 2 + coupling);
  const correction = coupling === 0 ? 0 : coupling / (halfGap < 0 ? halfGap - root : halfGap + root);
  return [(top + bottom) * (top - bottom) + correction, top * besideTop];
}

/** Makes a converged value positive and moves it to its place among the later ones. */
function sortIn({ U, V, diagonal }: BidiagonalForm, index: number): void {
  if (diagonal[index] <= 0) {
    diagonal[index] = Math.abs(diagonal[index]);
    for (let row = 0; row < V.m; row++) {
      V.set(row, index, -V.get(row, index));
    }
  }
  for (let i = index; i + 1 < diagonal.length && diagonal[i] < diagonal[i + 1]; i++) {
    swap(diagonal, i, i + 1);
    swapColumns(U, i, i + 1);
    swapColumns(V, i, i + 1);
  }
}
