// Arithmetic on Bézier curves of any degree, each given as the list of its points.
import Vector2 from '#mox/Vector2';

/** The points of the derivative, which is a Bézier curve of one degree less. */
export function differentiate(points: readonly Vector2[]): Vector2[] {
  return points.slice(1).map((point, i) => point.minus(points[i]).multiplyScalar(points.length - 1));
}

/** Exactly the first point at 0 and the last at 1; zero for a curve of no points. */
export function evaluate(points: readonly Vector2[], t: number): Vector2 {
  if (points.length <= 1) {
    return points[0] ?? Vector2.ZERO;
  }
  const blended = points.slice(1).map((point, i) => point.timesScalar(t).add(points[i].timesScalar(1 - t)));
  return evaluate(blended, t);
}

/** One coordinate as a polynomial in t, from the constant term up. */
export function toCoefficients(values: readonly number[]): number[] {
  const coefficients: number[] = [];
  // Each is a derivative at t = 0, divided by the factorial of its order.
  for (let derivative = values, order = 1; derivative.length > 0; order++) {
    const previous = derivative;
    coefficients.push(previous[0]);
    derivative = previous.slice(1).map((value, i) => ((value - previous[i]) * (previous.length - 1)) / order);
  }
  return coefficients;
}
