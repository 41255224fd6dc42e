// What `Vector3` and `Vector4` have in common: the operations that follow from a few others, whatever the number of
// components. They pair up as those of `Vector2` do, which writes its own because it is used in every frame.
import mox from '#mox/mox';
import { clamp } from '#mox/scalars';

// No member may be private or protected: the `Readonly` constants would no longer pass as vectors.
abstract class SpaceVector<V extends SpaceVector<V>> {
  /** Copies into `target` if one is given. A new copy is always mutable. */
  abstract copy(target?: V): V;
  abstract dot(v: V): number;
  abstract distanceSquared(point: V): number;
  abstract magnitudeSquared(): number;
  abstract add(v: V): this;
  abstract addScalar(scalar: number): this;
  abstract subtract(v: V): this;
  abstract multiplyScalar(scalar: number): this;
  abstract componentMultiply(v: V): this;
  abstract divideScalar(scalar: number): this;
  abstract roundSymmetric(): this;

  // Queries

  magnitude(): number {
    return Math.sqrt(this.magnitudeSquared());
  }

  distance(point: V): number {
    return Math.sqrt(this.distanceSquared(point));
  }

  /** From 0 to π. */
  angleBetween(v: V): number {
    return Math.acos(clamp(this.normalized().dot(v.normalized()), -1, 1));
  }

  // New vectors

  plus(v: V): V {
    return this.copy().add(v);
  }

  plusScalar(scalar: number): V {
    return this.copy().addScalar(scalar);
  }

  minus(v: V): V {
    return this.copy().subtract(v);
  }

  minusScalar(scalar: number): V {
    return this.copy().subtractScalar(scalar);
  }

  timesScalar(scalar: number): V {
    return this.copy().multiplyScalar(scalar);
  }

  times(scalar: number): V {
    return this.timesScalar(scalar);
  }

  componentTimes(v: V): V {
    return this.copy().componentMultiply(v);
  }

  dividedScalar(scalar: number): V {
    return this.copy().divideScalar(scalar);
  }

  negated(): V {
    return this.copy().negate();
  }

  normalized(): V {
    return this.copy().normalize();
  }

  withMagnitude(magnitude: number): V {
    return this.copy().setMagnitude(magnitude);
  }

  roundedSymmetric(): V {
    return this.copy().roundSymmetric();
  }

  /** This vector at ratio 0, `v` at ratio 1, and onwards along the same line. */
  blend(v: V, ratio: number): V {
    const start = this.copy();
    return start.add(v.minus(start).multiplyScalar(ratio));
  }

  average(v: V): V {
    return this.blend(v, 0.5);
  }

  // Changes in place

  subtractScalar(scalar: number): this {
    return this.addScalar(-scalar);
  }

  multiply(scalar: number): this {
    return this.multiplyScalar(scalar);
  }

  negate(): this {
    return this.multiplyScalar(-1);
  }

  normalize(): this {
    const magnitude = this.magnitude();
    if (magnitude === 0) {
      throw new Error('Cannot normalize a zero-magnitude vector');
    }
    return this.divideScalar(magnitude);
  }

  /** A zero vector becomes not-a-number. */
  setMagnitude(magnitude: number): this {
    return this.multiplyScalar(magnitude / this.magnitude());
  }
}

mox.register('SpaceVector', SpaceVector);
export default SpaceVector;
