// Where a segment of any kind meets a ray or a straight line.
import Matrix3 from '#mox/Matrix3';
import type Ray2 from '#mox/Ray2';
import type Vector2 from '#mox/Vector2';
import type Segment from '#quask/segments/Segment';
import Span from '#quask/segments/Span';
import RayIntersection from '#quask/util/RayIntersection';

// An end or a turning point that misses a line by less than this touches it. Computed corners that lie on another
// outline miss it by a rounding error; anything much larger would invent contacts.
const CONTACT_DISTANCE = 1e-8;

export function rayHit(ray: Ray2, segment: Segment, t: number, distance: number): RayIntersection {
  const tangent = segment.directionAt(t);
  const wind = ray.direction.crossScalar(tangent) > 0 ? 1 : -1;
  const normal = wind > 0 ? tangent.perpendicular().negate() : tangent.perpendicular();
  return new RayIntersection(distance, segment.positionAt(t), normal, wind, t);
}

/** The ascending parameters at which a segment crosses or touches the first `length` of a ray. A touch counts once. */
export function findLineContacts(ray: Ray2, length: number, segment: Segment): number[] {
  const local = segment.transformed(frameOf(ray));
  const isOnLine = (point: Vector2) => Math.abs(point.y) <= CONTACT_DISTANCE;

  const ts: number[] = [];
  for (const span of Span.allOf(local)) {
    if (isOnLine(span.start)) {
      ts.push(span.t0);
    } else if (!isOnLine(span.end) && span.start.y * span.end.y < 0) {
      ts.push(span.solve((point) => point.y));
    }
  }
  if (isOnLine(local.end) && !local.end.equals(local.start)) {
    ts.push(1);
  }
  return ts.filter((t) => Math.abs(local.positionAt(t).x - length / 2) <= length / 2 + CONTACT_DISTANCE);
}

/** Lays the ray on the x axis. */
function frameOf({ position, direction }: Ray2): Matrix3 {
  const { x, y } = direction;
  return Matrix3.affine(x, y, -direction.dot(position), -y, x, -direction.crossScalar(position));
}
