// The eigenvalues of a symmetric matrix: reflections leave only the diagonal and its two neighbors, then shifted QL
// steps wear the neighbors away.
import { hypot, rotateColumns, rotatePair, rotationOnto, swap, swapColumns } from '#mox/dense/elementary';
import { productOf } from '#mox/dense/reflections';
import { checkSteps, clearColumnKeepingEigenvalues } from '#mox/dense/similarity';
import type Matrix from '#mox/Matrix';
import { rangeInclusive } from '#mox/scalars';

/** The matrix is V·T·Vᵀ. */
export interface TridiagonalForm {
  V: Matrix;
  /** T(i, i). */
  diagonal: Float64Array;
  /** T(i, i + 1) and its mirror image; the last is 0. */
  beside: Float64Array;
}

/** The eigenvalues are on the diagonal of the result, in ascending order. */
export function diagonalizeSymmetric(matrix: Matrix): TridiagonalForm {
  const form = tridiagonalize(matrix);
  diagonalize(form);
  sortAscending(form);
  return form;
}

function tridiagonalize(matrix: Matrix): TridiagonalForm {
  const { n } = matrix;
  const T = matrix.copy();
  const reflections = rangeInclusive(1, n - 1)
    .reverse()
    .map((column) => clearColumnKeepingEigenvalues(T, column, rangeInclusive(0, column - 1).reverse()));
  return {
    V: productOf(reflections, n, n),
    diagonal: new Float64Array(n).map((_, i) => T.get(i, i)),
    beside: new Float64Array(n).map((_, i) => (i < n - 1 ? T.get(i, i + 1) : 0)),
  };
}

function diagonalize(form: TridiagonalForm): void {
  const { diagonal, beside } = form;
  let totalShift = 0;
  let scale = 0;
  const isNegligible = (index: number) => Math.abs(beside[index]) <= Number.EPSILON * scale;

  for (let first = 0; first < diagonal.length; first++) {
    scale = Math.max(scale, Math.abs(diagonal[first]) + Math.abs(beside[first]));
    let last = first;
    while (last < diagonal.length - 1 && !isNegligible(last)) {
      last++;
    }
    for (let steps = 0; last > first && !isNegligible(first); steps++) {
      checkSteps(steps);
      totalShift += shift(form, first);
      takeQLStep(form, first, last);
    }
    diagonal[first] += totalShift;
    beside[first] = 0;
  }
}

/** Lowers the diagonal from `first` on by the nearer eigenvalue of the 2×2 corner there, and returns the amount. */
function shift({ diagonal, beside }: TridiagonalForm, first: number): number {
  const gap = (diagonal[first + 1] - diagonal[first]) / (2 * beside[first]);
  const ratio = gap < 0 ? gap - hypot(gap, 1) : gap + hypot(gap, 1);
  const amount = diagonal[first] - beside[first] / ratio;
  diagonal[first] = beside[first] / ratio;
  diagonal[first + 1] = beside[first] * ratio;
  for (let i = first + 2; i < diagonal.length; i++) {
    diagonal[i] -= amount;
  }
  return amount;
}

/** Factors the block into Q·L by rotations from its end upward, and replaces it by L·Q in the same pass. */
function takeQLStep({ V, diagonal, beside }: TridiagonalForm, first: number, last: number): void {
  let pivot = diagonal[last];
  let previous = { cos: 1, sin: 0 };
  for (let i = last - 1; i >= first; i--) {
    const rotation = rotationOnto(pivot, beside[i]);
    const [belowPivot, nextPivot] = rotatePair(previous.cos * beside[i], diagonal[i], rotation);
    diagonal[i + 1] = previous.cos * pivot + rotation.sin * belowPivot;
    beside[i + 1] = previous.sin * rotation.length;
    rotateColumns(V, i + 1, i, rotation);
    pivot = nextPivot;
    previous = rotation;
  }
  diagonal[first] = previous.cos * pivot;
  beside[first] = previous.sin * pivot;
}

function sortAscending({ V, diagonal }: TridiagonalForm): void {
  for (let place = 0; place < diagonal.length; place++) {
    let smallest = place;
    for (let i = place + 1; i < diagonal.length; i++) {
      if (diagonal[i] < diagonal[smallest]) {
        smallest = i;
      }
    }
    swap(diagonal, place, smallest);
    swapColumns(V, place, smallest);
  }
}
