// A convex polygon as a ray sees it: the points that lie behind all of its faces.
import type Ray2 from '#mox/Ray2';
import type Vector2 from '#mox/Vector2';

/** The part of a ray's line that lies in a body, as distances along it. The normals point out of the body. */
export interface Stretch {
  start: number;
  end: number;
  startNormal: Vector2;
  endNormal: Vector2;
}

class ConvexBody {
  private readonly faces: readonly { normal: Vector2; offset: number }[];

  /** Counterclockwise. */
  constructor(corners: readonly Vector2[]) {
    this.faces = corners.map((corner, index) => {
      const normal = corners[(index + 1) % corners.length].minus(corner).perpendicular().normalize();
      return { normal, offset: normal.dot(corner) };
    });
  }

  /** Null if the line passes by. The stretch may lie behind the ray's start. */
  intersect({ position, direction }: Ray2): Stretch | null {
    const stretch = { start: -Infinity, end: Infinity, startNormal: direction, endNormal: direction };
    for (const { normal, offset } of this.faces) {
      const depth = offset - normal.dot(position);
      const outward = normal.dot(direction);
      const distance = depth / outward;
      if (outward === 0 && depth < 0) {
        return null;
      }
      if (outward < 0 && distance > stretch.start) {
        stretch.start = distance;
        stretch.startNormal = normal;
      } else if (outward > 0 && distance < stretch.end) {
        stretch.end = distance;
        stretch.endNormal = normal;
      }
    }
    return stretch.start < stretch.end ? stretch : null;
  }
}

export default ConvexBody;
