// Counts how often a segment crosses a ray, by sides: a piece counts when exactly one of its ends lies strictly on
// the positive side of the ray's line, and it crosses ahead of the origin. This runs for every pointer move over every
// shape, so it works on plain numbers in the ray's frame: x along the ray, y toward the positive side.
import type Ray2 from '#mox/Ray2';
import type Vector2 from '#mox/Vector2';

/** A line that crosses a ray nearer to its origin than this is not hit. */
export const MIN_LINE_DISTANCE = 1e-8;

// A curve that still surrounds the ray's origin after so many halvings passes through it.
const MAX_HALVINGS = 48;

// The control points of the cubics still to be counted, four entries for each. Passed as arguments, the numbers would
// be allocated one by one.
const xs = new Float64Array(4 * (MAX_HALVINGS + 1));
const ys = new Float64Array(xs.length);

export function alongRay({ position, direction }: Ray2, point: Vector2): number {
  return direction.x * (point.x - position.x) + direction.y * (point.y - position.y);
}

export function besideRay({ position, direction }: Ray2, point: Vector2): number {
  return direction.x * (point.y - position.y) - direction.y * (point.x - position.x);
}

export function lineWinding(ray: Ray2, start: Vector2, end: Vector2): number {
  const y0 = besideRay(ray, start);
  const y1 = besideRay(ray, end);
  const change = positive(y1) - positive(y0);
  if (change === 0) {
    return 0;
  }
  const x0 = alongRay(ray, start);
  const distance = x0 + ((alongRay(ray, end) - x0) * y0) / (y0 - y1);
  return distance >= MIN_LINE_DISTANCE ? change : 0;
}

export function quadraticWinding(ray: Ray2, start: Vector2, control: Vector2, end: Vector2): number {
  setControlPoint(0, ray, start);
  setControlPoint(1, ray, control);
  setControlPoint(3, ray, end);
  raiseToCubic(xs);
  raiseToCubic(ys);
  return windingByHalves(0, 0);
}

export function cubicWinding(ray: Ray2, p0: Vector2, p1: Vector2, p2: Vector2, p3: Vector2): number {
  setControlPoint(0, ray, p0);
  setControlPoint(1, ray, p1);
  setControlPoint(2, ray, p2);
  setControlPoint(3, ray, p3);
  return windingByHalves(0, 0);
}

/** The arc of center + u·cos θ + v·sin θ, where v lies at a greater angle than u. */
export function arcWinding(
  ray: Ray2,
  arc: { center: Vector2; start: Vector2; end: Vector2; startAngle: number; actualEndAngle: number },
  u: Vector2,
  v: Vector2,
): number {
  const { direction } = ray;
  const uy = direction.crossScalar(u);
  const vy = direction.crossScalar(v);
  const reach = Math.sqrt(uy * uy + vy * vy);

  // Where the ray's line enters and leaves the whole ellipse. If it passes by, both are the nearest place.
  const height = Math.min(Math.max(-besideRay(ray, arc.center) / reach, -1), 1);
  const middle = alongRay(ray, arc.center) + ((direction.dot(u) * uy + direction.dot(v) * vy) / reach) * height;
  const halfChord = (u.crossScalar(v) / reach) * Math.sqrt(1 - height * height);
  if (!(middle + halfChord >= 0)) {
    return 0;
  }

  const startSide = positive(besideRay(ray, arc.start));
  const endSide = positive(besideRay(ray, arc.end));
  if (middle - halfChord >= 0) {
    return endSide - startSide;
  }
  const topAngle = Math.atan2(vy, uy);
  return (
    farCrossingsUpTo(arc.actualEndAngle - topAngle, endSide) - farCrossingsUpTo(arc.startAngle - topAngle, startSide)
  );
}

// Seen from inside, an ellipse crosses the ray once a turn, on the half that rises toward its top at angle 0.
function farCrossingsUpTo(angleFromTop: number, side: number): number {
  const turns = Math.round(angleFromTop / (2 * Math.PI));
  return turns + (angleFromTop >= turns * 2 * Math.PI ? 1 : side);
}

function setControlPoint(index: number, { position, direction }: Ray2, point: Vector2): void {
  const dx = point.x - position.x;
  const dy = point.y - position.y;
  xs[index] = direction.x * dx + direction.y * dy;
  ys[index] = direction.x * dy - direction.y * dx;
}

/** Entry 1 holds the control point of the quadratic. */
function raiseToCubic(values: Float64Array): void {
  values[2] = (values[3] + 2 * values[1]) / 3;
  values[1] = (values[0] + 2 * values[1]) / 3;
}

// A cubic lies within the hull of its control points, so it is halved only while those surround the ray's origin.
function windingByHalves(index: number, halvings: number): number {
  const ahead = countPositive(xs, index);
  if (ahead === 4) {
    return positive(ys[index + 3]) - positive(ys[index]);
  }
  if (ahead === 0 || countPositive(ys, index) % 4 === 0 || halvings === MAX_HALVINGS) {
    return 0;
  }
  halve(xs, index);
  halve(ys, index);
  return windingByHalves(index + 4, halvings + 1) + windingByHalves(index, halvings + 1);
}

/** The first half takes the place of the cubic at `i`, and the second follows it. */
function halve(values: Float64Array, i: number): void {
  const middleLeg = (values[i + 1] + values[i + 2]) / 2;
  values[i + 7] = values[i + 3];
  values[i + 6] = (values[i + 2] + values[i + 3]) / 2;
  values[i + 5] = (middleLeg + values[i + 6]) / 2;
  values[i + 1] = (values[i] + values[i + 1]) / 2;
  values[i + 2] = (values[i + 1] + middleLeg) / 2;
  values[i + 3] = (values[i + 2] + values[i + 5]) / 2;
  values[i + 4] = values[i + 3];
}

function countPositive(values: Float64Array, i: number): number {
  return positive(values[i]) + positive(values[i + 1]) + positive(values[i + 2]) + positive(values[i + 3]);
}

function positive(value: number): number {
  return value > 0 ? 1 : 0;
}
