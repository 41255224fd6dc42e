// One body at one instant, in SI units.
import type Vector2 from '#mox/Vector2';
import astrune from '#sims/astrune/astrune';

class BodyState {
  readonly position: Vector2;
  readonly velocity: Vector2;
  /** The net force over the mass, also for a body that is held fixed against it. */
  readonly acceleration: Vector2;
  mass = 0;
  exploded: boolean;
  /** Counterclockwise, in radians. */
  rotation = 0;
  /** Null for a body that does not turn. */
  readonly rotationPeriod: number | null;

  constructor(
    position: Vector2,
    velocity: Vector2,
    acceleration: Vector2,
    mass: number,
    exploded: boolean,
    rotation: number,
    rotationPeriod: number | null,
  ) {
    this.position = position;
    this.velocity = velocity;
    this.acceleration = acceleration;
    this.mass = mass;
    this.exploded = exploded;
    this.rotation = rotation;
    this.rotationPeriod = rotationPeriod;
  }

  distanceSquared(point: Vector2): number {
    return this.position.distanceSquared(point);
  }

  toString(): string {
    const { position, velocity, acceleration, mass } = this;
    return `BodyState{position=${position}, velocity=${velocity}, acceleration=${acceleration}, mass=${mass}}`;
  }
}

astrune.register('BodyState', BodyState);
export default BodyState;
