// The eigenvectors of the T of a Schur form. Each solves (T − λ)·x = 0 from the row of its eigenvalue upward, in
// complex numbers, so that real eigenvalues and pairs go the same way.
import { hypot } from '#mox/dense/elementary';
import type { SchurForm } from '#mox/dense/schurForm';
import type Matrix from '#mox/Matrix';
import mox from '#mox/mox';

class Complex {
  readonly re: number = 0;
  readonly im: number = 0;

  constructor(re: number, im = 0) {
    this.re = re;
    this.im = im;
  }

  get magnitude(): number {
    return hypot(this.re, this.im);
  }

  minus({ re, im }: Complex): Complex {
    return new Complex(this.re - re, this.im - im);
  }

  times({ re, im }: Complex): Complex {
    return new Complex(this.re * re - this.im * im, this.re * im + this.im * re);
  }

  /** Squares no part, so it overflows only where the quotient does. */
  over({ re, im, magnitude }: Complex): Complex {
    const turned = this.times(new Complex(re / magnitude, -im / magnitude));
    return new Complex(turned.re / magnitude, turned.im / magnitude);
  }
}

const ZERO = new Complex(0);

/** One equation for two neighboring components: ofUpper·x[row] + ofLower·x[row + 1] = total. */
interface Equation {
  ofUpper: Complex;
  ofLower: Complex;
  total: Complex;
}

/** The vectors as columns. A pair has the real part in its first column and the imaginary part in its second. */
export function schurEigenvectors(form: SchurForm): Matrix {
  const { n } = form.T;
  const vectors = new mox.Matrix(n, n);
  for (let column = 0; column < n; column++) {
    if (form.imaginary[column] < 0) {
      continue;
    }
    for (const [row, { re, im }] of eigenvector(form, column).entries()) {
      vectors.set(row, column, re);
      if (form.imaginary[column] > 0) {
        vectors.set(row, column + 1, im);
      }
    }
  }
  return vectors;
}

function eigenvector({ T, scale, real, imaginary }: SchurForm, index: number): Complex[] {
  const value = new Complex(real[index], imaginary[index]);
  const shifted = (row: number, column: number) => new Complex(T.get(row, column)).minus(row === column ? value : ZERO);
  let x = Array.from({ length: T.n }, () => ZERO);

  // The components that are not solved yet are 0, and so drop out.
  const totalOf = (row: number) => x.reduce((total, known, j) => total.minus(shifted(row, j).times(known)), ZERO);
  const blockAt = (upper: number) =>
    [upper, upper + 1].map((row) => ({
      ofUpper: shifted(row, upper),
      ofLower: shifted(row, upper + 1),
      total: totalOf(row),
    }));

  // An eigenvalue that occurs twice makes a divisor 0. A tiny one in its place gives the nearest there is to a vector.
  const nonzero = (divisor: Complex, size: number) =>
    divisor.magnitude === 0 ? new Complex(Number.EPSILON * scale * size) : divisor;

  if (value.im > 0) {
    const [upper, lower] = blockAt(index);
    const { ofUpper, ofLower } = lower.ofUpper.magnitude > upper.ofLower.magnitude ? lower : upper;
    x[index + 1] = new Complex(0, 1);
    x[index] = ZERO.minus(ofLower.times(x[index + 1])).over(ofUpper);
  } else {
    x[index] = new Complex(1);
  }

  for (let row = index - 1; row >= 0; row--) {
    if (imaginary[row] < 0) {
      continue;
    }
    if (imaginary[row] > 0) {
      const [upper, lower] = blockAt(row);
      const own = new Complex(real[row], imaginary[row]);
      const determinant = own.minus(value).times(new Complex(own.re, -own.im).minus(value));
      [x[row], x[row + 1]] = solvePair(upper, lower, nonzero(determinant, sizeOf(upper) + sizeOf(lower)));
    } else {
      x[row] = totalOf(row).over(nonzero(shifted(row, row), 1));
    }
    x = keptFromOverflow(x, x[row]);
  }
  return x;
}

function sizeOf({ ofUpper, ofLower }: Equation): number {
  return ofUpper.magnitude + ofLower.magnitude;
}

/** The upper component by Cramer's rule, the lower from the equation in which it weighs more. */
function solvePair(first: Equation, second: Equation, determinant: Complex): [Complex, Complex] {
  const upper = first.total.times(second.ofLower).minus(second.total.times(first.ofLower)).over(determinant);
  const { ofUpper, ofLower, total } = first.ofLower.magnitude > second.ofLower.magnitude ? first : second;
  return [upper, total.minus(ofUpper.times(upper)).over(ofLower)];
}

/** Scales the vector down when its newest component has grown so large that the next might overflow. */
function keptFromOverflow(vector: Complex[], newest: Complex): Complex[] {
  const size = Math.max(Math.abs(newest.re), Math.abs(newest.im));
  return Number.EPSILON * size * size > 1 ? vector.map((component) => component.over(new Complex(size))) : vector;
}
