// What both roads to the eigenvalues share: reflections from both sides, which keep the eigenvalues, and the bound
// on the iteration.
import { clearColumn, type Reflection, reflectRows } from '#mox/dense/reflections';
import type Matrix from '#mox/Matrix';

// Steps for one eigenvalue. A handful is usual; the bound must lie well above the special shifts of `schurForm`.
const MAX_STEPS = 100;

/** `clearColumn`, and then the same reflection from the right. The column must not be among the rows. */
export function clearColumnKeepingEigenvalues(matrix: Matrix, column: number, rows: number[]): Reflection {
  // Counting a leading 0 as negative only settles the signs of the eigenvectors.
  const reflection = clearColumn(matrix, column, rows, matrix.get(rows[0], column) <= 0);
  reflectRows(matrix, reflection);
  return reflection;
}

export function checkSteps(steps: number): void {
  if (steps >= MAX_STEPS) {
    throw new Error(`The eigenvalues did not converge in ${MAX_STEPS} steps: are all entries finite?`);
  }
}
