// A rotation in space as a unit quaternion, the form in which rotations blend evenly. `Vector3.slerp` rests on it.
import mox from '#mox/mox';
import type Vector3 from '#mox/Vector3';

// Below this sine two directions lie on one line. Smaller: their cross product is rounding noise and gives a wrong
// axis. Larger: the direction that is reached is visibly off.
const COLLINEAR_SINE = 1e-8;

class Quaternion {
  x = 0;
  y = 0;
  z = 0;
  w = 1;

  /** Without arguments, the rotation that turns nothing. */
  constructor(x = 0, y = 0, z = 0, w = 1) {
    this.x = x;
    this.y = y;
    this.z = z;
    this.w = w;
  }

  /** The shortest turn from the direction of `from` to that of `to`; any half turn if they are opposite. */
  static getRotationQuaternion(from: Vector3, to: Vector3): Quaternion {
    const start = from.normalized();
    const end = to.normalized();
    const normal = start.cross(end);
    const sine = normal.magnitude();
    const halfAngle = Math.atan2(sine, start.dot(end)) / 2;
    const axis = (sine < COLLINEAR_SINE ? anyPerpendicular(start) : normal).setMagnitude(Math.sin(halfAngle));
    return new Quaternion(axis.x, axis.y, axis.z, Math.cos(halfAngle));
  }

  /** `a` at ratio 0 and `b` at ratio 1, turning at an even pace and the short way round. */
  static slerp(a: Quaternion, b: Quaternion, ratio: number): Quaternion {
    const dot = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    const angle = Math.acos(Math.min(Math.abs(dot), 1));
    const weigh = (share: number) => (angle === 0 ? share : Math.sin(share * angle) / Math.sin(angle));
    const ofA = weigh(1 - ratio);
    const ofB = dot < 0 ? -weigh(ratio) : weigh(ratio);
    return new Quaternion(ofA * a.x + ofB * b.x, ofA * a.y + ofB * b.y, ofA * a.z + ofB * b.z, ofA * a.w + ofB * b.w);
  }

  timesVector3(v: Vector3): Vector3 {
    const axis = mox.v3(this.x, this.y, this.z);
    const tangent = axis.cross(v).multiplyScalar(2);
    return v.plus(tangent.times(this.w)).add(axis.cross(tangent));
  }
}

function anyPerpendicular({ x, y, z }: Vector3): Vector3 {
  return Math.abs(x) > Math.abs(z) ? mox.v3(-y, x, 0) : mox.v3(0, -z, y);
}

mox.register('Quaternion', Quaternion);
export default Quaternion;
