// The functions of `Util` about lines, triangles, circles and spheres, and the real roots of polynomials.
import { clamp, cubeRoot } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type Vector3 from '#mox/Vector3';

// Lines are parallel when the cross product of their directions is below this. It is not scaled by their lengths,
// so a very short piece is parallel to everything. Smaller: rounding noise makes crossings far away.
const PARALLEL_THRESHOLD = 1e-10;

// A coefficient this many times smaller than another counts as zero. Larger: the formulas lose their digits to
// cancellation. Smaller: true roots are dropped or moved.
const NEGLIGIBLE_RATIO = 1e7;

export interface Ray3 {
  position: Vector3;
  /** Of unit length. */
  direction: Vector3;
  pointAtDistance(distance: number): Vector3;
}

export interface SphereHit {
  distance: number;
  hitPoint: Vector3;
  /** Of unit length, on the side from which the ray came. */
  normal: Vector3;
  fromOutside: boolean;
}

/** Where the line through `p1` and `p2` crosses that through `p3` and `p4`; null if they are parallel or no lines. */
export function lineLineIntersection(p1: Vector2, p2: Vector2, p3: Vector2, p4: Vector2): Vector2 | null {
  return p1.equals(p2) || p3.equals(p4) ? null : crossLines(p1.x, p1.y, p2.x, p2.y, p3.x, p3.y, p4.x, p4.y);
}

/** Where the segment from 1 to 2 crosses or touches that from 3 to 4. Parallel ones give null, even if they overlap. */
// biome-ignore format: one line for each segment
export function lineSegmentIntersection(
  x1: number, y1: number, x2: number, y2: number,
  x3: number, y3: number, x4: number, y4: number,
): Vector2 | null {
  if (
    orientation(x1, y1, x3, y3, x4, y4) * orientation(x2, y2, x3, y3, x4, y4) > 0 ||
    orientation(x3, y3, x1, y1, x2, y2) * orientation(x4, y4, x1, y1, x2, y2) > 0
  ) {
    return null;
  }
  const crossing = crossLines(x1, y1, x2, y2, x3, y3, x4, y4);
  if (crossing === null) {
    return null;
  }
  // A shared end comes back exactly, so that callers can compare it with their own.
  if ((x1 === x3 && y1 === y3) || (x1 === x4 && y1 === y4)) {
    return crossing.setXY(x1, y1);
  }
  if ((x2 === x3 && y2 === y3) || (x2 === x4 && y2 === y4)) {
    return crossing.setXY(x2, y2);
  }
  return crossing;
}

/** The center of the circle through three points; null if they lie on one line. */
export function circleCenterFromPoints(p1: Vector2, p2: Vector2, p3: Vector2): Vector2 | null {
  return lineLineIntersection(...perpendicularBisector(p1, p2), ...perpendicularBisector(p2, p3));
}

/**
 * Whether the point is strictly inside the circle through the other three, if their `triangleAreaSigned` is positive.
 * If it is negative, whether the point is strictly outside.
 */
export function pointInCircleFromPoints(p1: Vector2, p2: Vector2, p3: Vector2, point: Vector2): boolean {
  const [a, b, c] = [p1, p2, p3].map((corner) => corner.minus(point));
  const [aa, bb, cc] = [a, b, c].map((offset) => offset.magnitudeSquared());
  return a.x * b.y * cc + a.y * bb * c.x + aa * b.x * c.y - aa * b.y * c.x - a.y * b.x * cc - a.x * bb * c.y > 0;
}

/** The first hit on a sphere about the origin. A ray that only grazes it, within `epsilon`, misses. */
export function sphereRayIntersection(radius: number, ray: Ray3, epsilon = 1e-5): SphereHit | null {
  const toClosest = -ray.direction.dot(ray.position);
  const chordSquared = 4 * toClosest * toClosest - 4 * (ray.position.magnitudeSquared() - radius * radius);
  if (chordSquared < epsilon) {
    return null;
  }
  const halfChord = Math.sqrt(chordSquared) / 2;
  const near = toClosest - halfChord;
  const far = toClosest + halfChord;
  if (far < epsilon) {
    return null;
  }
  const fromOutside = near >= epsilon;
  const distance = fromOutside ? near : far;
  const hitPoint = ray.pointAtDistance(distance);
  const outward = hitPoint.normalized();
  return { distance, hitPoint, normal: fromOutside ? outward : outward.negate(), fromOutside };
}

export function distToSegmentSquared(point: Vector2, start: Vector2, end: Vector2): number {
  const dx = end.x - start.x;
  const dy = end.y - start.y;
  const lengthSquared = dx * dx + dy * dy;
  const t = ((point.x - start.x) * dx + (point.y - start.y) * dy) / lengthSquared;
  if (lengthSquared === 0 || t < 0) {
    return point.distanceSquared(start);
  }
  return t > 1 ? point.distanceSquared(end) : point.distanceSquaredXY(start.x + t * dx, start.y + t * dy);
}

export function distToSegment(point: Vector2, start: Vector2, end: Vector2): number {
  return Math.sqrt(distToSegmentSquared(point, start, end));
}

/** Twice the area; positive when the corners run clockwise on the screen, where y points down. */
export function triangleAreaSigned(a: Vector2, b: Vector2, c: Vector2): number {
  return a.x * (b.y - c.y) + b.x * (c.y - a.y) + c.x * (a.y - b.y);
}

/** Twice the area. */
export function triangleArea(a: Vector2, b: Vector2, c: Vector2): number {
  return Math.abs(triangleAreaSigned(a, b, c));
}

export function arePointsCollinear(a: Vector2, b: Vector2, c: Vector2, epsilon = 0): boolean {
  return triangleArea(a, b, c) <= epsilon;
}

/** The root of ax + b. As with the other solvers, null means that every number is a root. */
export function solveLinearRootsReal(a: number, b: number): number[] | null {
  if (a !== 0) {
    return [-b / a];
  }
  return b === 0 ? null : [];
}

/** The real roots of ax² + bx + c, ascending for a > 0. A double root is listed twice. */
export function solveQuadraticRootsReal(a: number, b: number, c: number): number[] | null {
  if (isNegligible(a, b, c, 0)) {
    return solveLinearRootsReal(b, c);
  }
  const discriminant = b * b - 4 * a * c;
  if (discriminant < 0) {
    return [];
  }
  const root = Math.sqrt(discriminant);
  return [(-b - root) / (2 * a), (-b + root) / (2 * a)];
}

/** The real roots of ax³ + bx² + cx + d, not sorted. A double root is listed twice. */
export function solveCubicRootsReal(a: number, b: number, c: number, d: number): number[] | null {
  if (isNegligible(a, b, c, d)) {
    return solveQuadraticRootsReal(b, c, d);
  }
  if (isNegligible(d, a, b, c)) {
    return [0, ...solveQuadraticRootsReal(a, b, c)!];
  }
  return solveMonicCubic(b / a, c / a, d / a);
}

/** Cardano's formula for x³ + bx² + cx + d, in its trigonometric form where there are three roots. */
function solveMonicCubic(b: number, c: number, d: number): number[] {
  const q = (3 * c - b * b) / 9;
  const r = (-27 * d + b * (9 * c - b * b * 2)) / 54;
  const discriminant = q * q * q + r * r;
  const shift = b / 3;
  if (discriminant > 0) {
    const root = Math.sqrt(discriminant);
    return [cubeRoot(r + root) + cubeRoot(r - root) - shift];
  }
  if (discriminant === 0) {
    const root = cubeRoot(r);
    return [2 * root - shift, -shift - root, -shift - root];
  }
  const angle = Math.acos(clamp(r / Math.sqrt(-q * q * q), -1, 1));
  const radius = 2 * Math.sqrt(-q);
  return [
    radius * Math.cos(angle / 3) - shift,
    radius * Math.cos((angle + 2 * Math.PI) / 3) - shift,
    radius * Math.cos((angle + 4 * Math.PI) / 3) - shift,
  ];
}

function isNegligible(coefficient: number, other1: number, other2: number, other3: number): boolean {
  const largest = Math.max(Math.abs(other1), Math.abs(other2), Math.abs(other3));
  return coefficient === 0 || largest / Math.abs(coefficient) > NEGLIGIBLE_RATIO;
}

/** Its sign tells on which side of the line through a and b the point lies. */
function orientation(x: number, y: number, ax: number, ay: number, bx: number, by: number): number {
  return (by - y) * (ax - x) - (ay - y) * (bx - x);
}

function crossLines(x1: number, y1: number, x2: number, y2: number, x3: number, y3: number, x4: number, y4: number) {
  const denominator = (x1 - x2) * (y3 - y4) - (y1 - y2) * (x3 - x4);
  if (Math.abs(denominator) < PARALLEL_THRESHOLD) {
    return null;
  }
  const cross12 = x1 * y2 - y1 * x2;
  const cross34 = x3 * y4 - y3 * x4;
  return new Vector2(
    (cross12 * (x3 - x4) - (x1 - x2) * cross34) / denominator,
    (cross12 * (y3 - y4) - (y1 - y2) * cross34) / denominator,
  );
}

/** Two points of the line whose points are as far from `a` as from `b`. */
function perpendicularBisector(a: Vector2, b: Vector2): [Vector2, Vector2] {
  const middle = a.plus(b).divideScalar(2);
  return [middle, b.minus(a).perpendicular().add(middle)];
}
