// Finds the stretches along which two segments of one kind trace the same points. Lines and Bézier curves are compared
// as polynomials, arcs as ranges of angles.
import Util from '#mox/Util';
import type Vector2 from '#mox/Vector2';
import { toCoefficients } from '#quask/segments/polynomials';
import Overlap from '#quask/util/Overlap';

/** The map t → a·t + b between two parameters; null if there is none, true if both polynomials are one constant. */
export type PolynomialMatch = { a: number; b: number } | true | null;

const TURN = 2 * Math.PI;

// Centers and radii that differ by more than this belong to different circles.
const LENGTH_TOLERANCE = 1e-8;

// Arcs that share a smaller angle than this only touch.
const MIN_SHARED_ANGLE = 1e-8;

export function isSameLength(a: number, b: number): boolean {
  return Math.abs(a - b) <= LENGTH_TOLERANCE;
}

/** The map with which q(a·t + b) agrees with p(t) in its two highest coefficients; of two, the one with a > 0. */
export function matchPolynomials(p: readonly number[], q: readonly number[]): PolynomialMatch {
  let degree = q.length - 1;
  while (degree > 0 && q[degree] === 0) {
    degree--;
  }
  if (degree === 0) {
    return p[0] === q[0] || null;
  }
  const ratio = p[degree] / q[degree];
  const a = degree === 3 ? Math.cbrt(ratio) : ratio ** (1 / degree);
  if (a === 0 || Number.isNaN(a)) {
    return null;
  }
  return { a, b: (p[degree - 1] / a ** (degree - 1) - q[degree - 1]) / (degree * q[degree]) };
}

/** At most one overlap of two curves, given by their points. `tolerance` bounds their distance in x and in y. */
export function findPolynomialOverlaps(first: Vector2[], second: Vector2[], tolerance = 1e-6): Overlap[] {
  const axes = [(point: Vector2) => point.x, (point: Vector2) => point.y]
    .map((coordinate) => {
      const values = [...first, ...second].map(coordinate);
      return {
        p: toCoefficients(first.map(coordinate)),
        q: toCoefficients(second.map(coordinate)),
        reversedQ: toCoefficients(second.map(coordinate).reverse()),
        spread: Math.max(...values) - Math.min(...values),
      };
    })
    .sort((x, y) => y.spread - x.spread);

  // The wider coordinate gives the more exact map. One of degree two cannot tell the direction, so both are tried.
  const candidates = axes.flatMap(({ p, q, reversedQ }) => [
    ...toMaps(matchPolynomials(p, q)),
    ...toMaps(matchPolynomials(p, reversedQ)).map(({ a, b }) => ({ a: -a, b: 1 - b })),
  ]);
  const map = candidates.find(({ a, b }) => axes.every(({ p, q }) => largestGap(p, q, a, b) <= tolerance));
  return map && Math.min(map.b, map.a + map.b) <= 1 && Math.max(map.b, map.a + map.b) >= 0
    ? [new Overlap(map.a, map.b)]
    : [];
}

/** The overlaps of two arcs of one circle, each given by its start angle and its actual end angle. */
export function findAngularOverlaps(start1: number, end1: number, start2: number, end2: number): Overlap[] {
  // Angles from here on are measured from the first arc's start, in its direction.
  const direction = end1 < start1 ? -1 : 1;
  const spread = Math.abs(end1 - start1);
  const from = Util.moduloBetweenDown(direction * (start2 - start1), 0, TURN);
  const to = from + direction * (end2 - start2);

  // If the second arc passes the first one's start, its rest shows a turn further on or back.
  const shift = to < from ? TURN : -TURN;
  return [...findPartialOverlap(spread, from, to, 0, 1), ...findPartialOverlap(spread, from + shift, to + shift, 0, 1)];
}

/** The overlap of an arc from 0 to `spread` with one that is at `angle0` at `tStart` and at `angle1` at `tEnd`. */
export function findPartialOverlap(
  spread: number,
  angle0: number,
  angle1: number,
  tStart: number,
  tEnd: number,
): Overlap[] {
  const low = Math.max(Math.min(angle0, angle1), 0);
  const high = Math.min(Math.max(angle0, angle1), spread);
  if (high < low + MIN_SHARED_ANGLE) {
    return [];
  }
  const secondT = (angle: number) => Util.clamp(Util.linear(angle0, angle1, tStart, tEnd, angle), 0, 1);
  return [Overlap.createLinear(low / spread, secondT(low), high / spread, secondT(high))];
}

function toMaps(match: PolynomialMatch): { a: number; b: number }[] {
  return match === true || match === null ? [] : [match];
}

/** The largest difference between p(t) and q(a·t + b) for t from 0 to 1. */
function largestGap(p: number[], q: number[], a: number, b: number): number {
  const [p0, p1, p2 = 0, p3 = 0] = p;
  const [q0, q1, q2 = 0, q3 = 0] = q;
  const d0 = q0 + b * (q1 + b * (q2 + b * q3)) - p0;
  const d1 = a * (q1 + b * (2 * q2 + 3 * b * q3)) - p1;
  const d2 = a * a * (q2 + 3 * b * q3) - p2;
  const d3 = a * a * a * q3 - p3;
  const turns = (Util.solveQuadraticRootsReal(3 * d3, 2 * d2, d1) ?? []).filter((t) => t > 0 && t < 1);
  return Math.max(...[0, 1, ...turns].map((t) => Math.abs(d0 + t * (d1 + t * (d2 + t * d3)))));
}
