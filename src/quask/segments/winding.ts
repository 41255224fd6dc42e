// Counts how often a segment crosses a ray, by sides: a piece counts when exactly one of its ends lies strictly on
// the positive side of the ray's line, and it crosses ahead of the origin. This runs for every pointer move over every
// shape, so it works on plain numbers in the ray's frame: x along the ray, y toward the positive side.
import type Ray2 from '#mox/Ray2';
import type Vector2 from '#mox/Vector2';

/** A line that crosses a ray nearer to its origin than this is not hit. */
export const MIN_LINE_DISTANCE = 1e-8;

// A curve that still surrounds the ray's origin after so many halvings passes through it.
const MAX_HALVINGS = 48;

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
  const y0 = besideRay(ray, start);
  const y1 = besideRay(ray, control);
  const y2 = besideRay(ray, end);
  if ((positive(y0) + positive(y1) + positive(y2)) % 3 === 0) {
    return 0;
  }
  const x0 = alongRay(ray, start);
  const x1 = alongRay(ray, control);
  const x2 = alongRay(ray, end);
  return windingByHalves(x0, y0, (x0 + 2 * x1) / 3, (y0 + 2 * y1) / 3, (x2 + 2 * x1) / 3, (y2 + 2 * y1) / 3, x2, y2, 0);
}

export function cubicWinding(ray: Ray2, p0: Vector2, p1: Vector2, p2: Vector2, p3: Vector2): number {
  const y0 = besideRay(ray, p0);
  const y1 = besideRay(ray, p1);
  const y2 = besideRay(ray, p2);
  const y3 = besideRay(ray, p3);
  if (countPositive(y0, y1, y2, y3) % 4 === 0) {
    return 0;
  }
  return windingByHalves(alongRay(ray, p0), y0, alongRay(ray, p1), y1, alongRay(ray, p2), y2, alongRay(ray, p3), y3, 0);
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

// A cubic lies within the hull of its control points, so it is halved only while those surround the ray's origin.
// biome-ignore format: one control point a line
function windingByHalves(
  x0: number, y0: number,
  x1: number, y1: number,
  x2: number, y2: number,
  x3: number, y3: number,
  halvings: number,
): number {
  const ahead = countPositive(x0, x1, x2, x3);
  if (ahead === 4) {
    return positive(y3) - positive(y0);
  }
  if (ahead === 0 || countPositive(y0, y1, y2, y3) % 4 === 0 || halvings === MAX_HALVINGS) {
    return 0;
  }
  const x01 = (x0 + x1) / 2, x12 = (x1 + x2) / 2, x23 = (x2 + x3) / 2;
  const y01 = (y0 + y1) / 2, y12 = (y1 + y2) / 2, y23 = (y2 + y3) / 2;
  const x012 = (x01 + x12) / 2, x123 = (x12 + x23) / 2, x = (x012 + x123) / 2;
  const y012 = (y01 + y12) / 2, y123 = (y12 + y23) / 2, y = (y012 + y123) / 2;
  return (
    windingByHalves(x0, y0, x01, y01, x012, y012, x, y, halvings + 1) +
    windingByHalves(x, y, x123, y123, x23, y23, x3, y3, halvings + 1)
  );
}

function positive(value: number): number {
  return value > 0 ? 1 : 0;
}

function countPositive(a: number, b: number, c: number, d: number): number {
  return positive(a) + positive(b) + positive(c) + positive(d);
}
