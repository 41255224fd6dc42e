// A half-line in the plane. It keeps the two vectors it is given and never changes them.
import mox from '#mox/mox';
import type Vector2 from '#mox/Vector2';

class Ray2 {
  position: Vector2;
  /** Of unit length; otherwise distances count in multiples of its length. */
  direction: Vector2;

  constructor(position: Vector2, direction: Vector2) {
    this.position = position;
    this.direction = direction;
  }

  pointAtDistance(distance: number): Vector2 {
    return this.direction.timesScalar(distance).add(this.position);
  }

  /** A ray that starts further along this one. */
  shifted(distance: number): Ray2 {
    return new Ray2(this.pointAtDistance(distance), this.direction);
  }

  toString(): string {
    return `${this.position} => ${this.direction}`;
  }
}

mox.register('Ray2', Ray2);
export default Ray2;
