// The eigenvalues of any real square matrix. Reflections clear all below the first subdiagonal (the Hessenberg form),
// then double QR steps after Francis wear that away too, but for one entry for each pair of complex eigenvalues.
import { rotateColumns, rotateRows, rotationOnto, sum } from '#mox/dense/elementary';
import { clearColumn, productOf, reflectColumns, reflectionOf, reflectRows } from '#mox/dense/reflections';
import { checkSteps, clearColumnKeepingEigenvalues } from '#mox/dense/similarity';
import type Matrix from '#mox/Matrix';
import { rangeInclusive } from '#mox/scalars';

// The usual shifts can go round in a circle, as for a permutation. At these steps others are taken to break it.
const FIRST_SPECIAL_STEP = 10;
const SECOND_SPECIAL_STEP = 30;

/** The matrix is V·T·Vᵀ with an orthogonal V. In the end T is an upper triangle with 2×2 blocks on its diagonal. */
export interface SchurForm {
  V: Matrix;
  T: Matrix;
  /** The size of T as a whole, to compare with where the entries near by are 0. */
  scale: number;
  /** The eigenvalues, in the order of the diagonal. */
  real: Float64Array;
  imaginary: Float64Array;
}

/** Two shifts, real or a complex pair: the eigenvalues of a 2×2 block. */
interface Shifts {
  top: number;
  bottom: number;
  /** The product of the two entries off the diagonal. */
  coupling: number;
}

export function toSchurForm(matrix: Matrix): SchurForm {
  const form = toHessenbergForm(matrix);
  let last = matrix.n - 1;
  while (last >= 0) {
    const first = isolateEigenvalues(form, last);
    if (first === last) {
      form.real[last] = form.T.get(last, last);
    } else {
      resolvePair(form, last);
    }
    last = first - 1;
  }
  return form;
}

function toHessenbergForm(matrix: Matrix): SchurForm {
  const { n } = matrix;
  const T = matrix.copy();
  const reflections = rangeInclusive(1, n - 2).map((row) =>
    clearColumnKeepingEigenvalues(T, row - 1, rangeInclusive(row, n - 1)),
  );
  const scale = sum(T.size, (index) => Math.abs(T.entries[index]));
  return { V: productOf(reflections, n, n), T, scale, real: new Float64Array(n), imaginary: new Float64Array(n) };
}

/** Takes steps until the block that ends at `last` has one or two rows, and returns its first. */
function isolateEigenvalues(form: SchurForm, last: number): number {
  for (let steps = 0; ; steps++) {
    const first = splitOffBlock(form, last, steps);
    if (first >= last - 1) {
      return first;
    }
    checkSteps(steps);
    takeDoubleStep(form, first, last, chooseShifts(form.T, last, steps));
  }
}

/** Where the block that ends at `last` begins: at the nearest negligible subdiagonal entry, which is made 0. */
function splitOffBlock({ T, scale }: SchurForm, last: number, steps: number): number {
  for (let row = last; row > 0; row--) {
    const neighbors = Math.abs(T.get(row - 1, row - 1)) + Math.abs(T.get(row, row));
    // Around a multiple eigenvalue 0 the neighbors shrink along with the entry, which then never looks small.
    const measure = neighbors === 0 || steps > SECOND_SPECIAL_STEP ? scale : neighbors;
    if (Math.abs(T.get(row, row - 1)) < Number.EPSILON * measure) {
      T.set(row, row - 1, 0);
      return row;
    }
  }
  return 0;
}

function cornerAt(T: Matrix, last: number): Shifts {
  const coupling = T.get(last, last - 1) * T.get(last - 1, last);
  return { top: T.get(last - 1, last - 1), bottom: T.get(last, last), coupling };
}

/** Null for a complex pair. Otherwise the eigenvalue nearer to `top`, less `bottom`, computed without cancellation. */
function realOffset({ top, bottom, coupling }: Shifts): number | null {
  const halfGap = (top - bottom) / 2;
  const discriminant = halfGap ** 2 + coupling;
  if (discriminant < 0) {
    return null;
  }
  return halfGap < 0 ? halfGap - Math.sqrt(discriminant) : halfGap + Math.sqrt(discriminant);
}

function chooseShifts(T: Matrix, last: number, steps: number): Shifts {
  const corner = cornerAt(T, last);
  if (steps === FIRST_SPECIAL_STEP) {
    const size = Math.abs(T.get(last, last - 1)) + Math.abs(T.get(last - 1, last - 2));
    const center = corner.bottom + 0.75 * size;
    return { top: center, bottom: center, coupling: -0.4375 * size * size };
  }
  const offset = steps >= SECOND_SPECIAL_STEP && realOffset(corner);
  if (!offset) {
    return corner;
  }
  const nearer = corner.bottom - corner.coupling / offset;
  if (steps === SECOND_SPECIAL_STEP) {
    return { top: nearer + 0.964, bottom: nearer + 0.964, coupling: 0.964 };
  }
  // Still no convergence: two real shifts that each aim at a double eigenvalue hinder each other. Aim at one.
  return { top: nearer, bottom: nearer, coupling: 0 };
}

/** Two QR steps at once, in real numbers: the first reflection makes a bulge, the others chase it down and out. */
function takeDoubleStep({ T, V }: SchurForm, first: number, last: number, shifts: Shifts): void {
  const start = findStart(T, first, last, shifts);
  const opening = reflectionOf(shiftedColumn(T, start, shifts), rangeInclusive(start, start + 2));
  reflectColumns(T, opening);
  if (start > first) {
    // What spilled into the column on the left is negligible, by the choice of the start.
    T.set(start + 1, start - 1, 0);
    T.set(start + 2, start - 1, 0);
  }
  reflectRows(T, opening);
  reflectRows(V, opening);

  for (let row = start + 1; row < last; row++) {
    const reflection = clearColumn(T, row - 1, rangeInclusive(row, Math.min(row + 2, last)));
    reflectRows(T, reflection);
    reflectRows(V, reflection);
  }
}

/** A step may leave out the rows above two subdiagonal entries whose product is negligible. */
function findStart(T: Matrix, first: number, last: number, shifts: Shifts): number {
  const size = (row: number, column: number) => Math.abs(T.get(row, column));
  for (let row = last - 2; row > first; row--) {
    const [top, middle, bottom] = shiftedColumn(T, row, shifts).map(Math.abs);
    const neighbors = size(row - 1, row - 1) + size(row, row) + size(row + 1, row + 1);
    if (size(row, row - 1) * (middle + bottom) < Number.EPSILON * top * neighbors) {
      return row;
    }
  }
  return first;
}

/** The direction of the first column of (T − shift₁)·(T − shift₂), for the block that begins at `row`. */
function shiftedColumn(T: Matrix, row: number, { top, bottom, coupling }: Shifts): number[] {
  const entry = T.get(row, row);
  return [
    ((bottom - entry) * (top - entry) - coupling) / T.get(row + 1, row) + T.get(row, row + 1),
    T.get(row + 1, row + 1) - entry - (bottom - entry) - (top - entry),
    T.get(row + 2, row + 1),
  ];
}

/** Records the eigenvalues of the 2×2 block that ends at `last`. If they are real, turns the block into a triangle. */
function resolvePair({ T, V, real, imaginary }: SchurForm, last: number): void {
  const first = last - 1;
  const corner = cornerAt(T, last);
  const { top, bottom, coupling } = corner;
  const offset = realOffset(corner);
  if (offset === null) {
    const halfGap = (top - bottom) / 2;
    real.fill(bottom + halfGap, first, last + 1);
    imaginary[first] = Math.sqrt(-(halfGap ** 2 + coupling));
    imaginary[last] = -imaginary[first];
    return;
  }
  real[first] = bottom + offset;
  real[last] = offset === 0 ? bottom : bottom - coupling / offset;
  const rotation = rotationOnto(offset, T.get(last, first));
  rotateRows(T, first, last, rotation);
  rotateColumns(T, first, last, rotation);
  rotateColumns(V, first, last, rotation);
  T.set(last, first, 0);
}
