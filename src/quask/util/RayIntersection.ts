// One place where a ray meets a segment.
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';

class RayIntersection {
  /** From the ray's origin to `point`. */
  readonly distance: number = 0;

  readonly point: Vector2;

  /** The segment's unit normal at `point`, turned against the ray. */
  readonly normal: Vector2;

  /** +1 where the segment crosses toward greater angles (toward +y, for a ray along +x), else -1. */
  readonly wind: number = 0;

  /** The segment's parameter at `point`. */
  readonly t: number = 0;

  constructor(distance: number, point: Vector2, normal: Vector2, wind: number, t: number) {
    this.distance = distance;
    this.point = point;
    this.normal = normal;
    this.wind = wind;
    this.t = t;
  }
}

quask.register('RayIntersection', RayIntersection);
export default RayIntersection;
