// Rotations in space, as the nine entries of a 3×3 matrix. `Matrix3` and `Matrix4` are both built from them.
import Vector3 from '#mox/Vector3';

/** Row by row. */
export type NineEntries = [number, number, number, number, number, number, number, number, number];

// Above this cosine two directions are too near one line for their cross product to serve as an axis.
const NEARLY_COLLINEAR = 0.9999;

/** The axis is of unit length. */
export function rotationAboutAxis({ x, y, z }: Vector3, angle: number): NineEntries {
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  const versine = 1 - cos;
  // biome-ignore format: one line for each row
  return [
    x * x * versine + cos, x * y * versine - z * sin, x * z * versine + y * sin,
    y * x * versine + z * sin, y * y * versine + cos, y * z * versine - x * sin,
    z * x * versine - y * sin, z * y * versine + x * sin, z * z * versine + cos,
  ];
}

export function rotationAboutX(angle: number): NineEntries {
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  return [1, 0, 0, 0, cos, -sin, 0, sin, cos];
}

export function rotationAboutY(angle: number): NineEntries {
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  return [cos, 0, sin, 0, 1, 0, -sin, 0, cos];
}

/** Turns the unit vector `a` onto the unit vector `b`, by the method of Möller and Hughes. */
export function rotationBetween(a: Vector3, b: Vector3): NineEntries {
  const cos = a.dot(b);
  if (Math.abs(cos) > NEARLY_COLLINEAR) {
    return twoReflections(a, leastAlignedAxis(a), b);
  }
  const { x, y, z } = a.cross(b);
  const h = 1 / (1 + cos);
  // biome-ignore format: one line for each row
  return [
    cos + h * x * x, h * x * y - z, h * x * z + y,
    h * x * y + z, cos + h * y * y, h * z * y - x,
    h * x * z - y, h * z * y + x, cos + h * z * z,
  ];
}

function leastAlignedAxis(direction: Vector3): Vector3 {
  const [x, y, z] = [direction.x, direction.y, direction.z].map(Math.abs);
  if (x < y) {
    return x < z ? Vector3.X_UNIT : Vector3.Z_UNIT;
  }
  return y < z ? Vector3.Y_UNIT : Vector3.Z_UNIT;
}

/** The reflection of `from` onto `via`, followed by that of `via` onto `to`. */
function twoReflections(from: Vector3, via: Vector3, to: Vector3): NineEntries {
  const u = via.minus(from);
  const w = via.minus(to);
  const ofU = 2 / u.dot(u);
  const ofW = 2 / w.dot(w);
  const ofBoth = ofU * ofW * u.dot(w);
  const axes = ['x', 'y', 'z'] as const;
  return axes.flatMap((i) =>
    axes.map((j) => -ofU * u[i] * u[j] - ofW * w[i] * w[j] + ofBoth * w[i] * u[j] + (i === j ? 1 : 0)),
  ) as NineEntries;
}
