// The starting values of one body in a mode, in SI units.
import Vector2 from '#mox/Vector2';
import astrune from '#sims/astrune/astrune';

export interface BodyConfigurationOptions {
  /** Of one turn about its own axis. By default it does not turn. */
  rotationPeriod?: number | null;
}

class BodyConfiguration {
  mass = 0;
  radius = 0;
  x = 0;
  y = 0;
  vx = 0;
  vy = 0;
  /** A fixed body pulls the others, and is not moved by them. */
  fixed = false;
  readonly rotationPeriod: number | null;

  constructor(
    mass: number,
    radius: number,
    x: number,
    y: number,
    vx: number,
    vy: number,
    { rotationPeriod = null }: BodyConfigurationOptions = {},
  ) {
    this.mass = mass;
    this.radius = radius;
    this.x = x;
    this.y = y;
    this.vx = vx;
    this.vy = vy;
    this.rotationPeriod = rotationPeriod;
  }

  getMomentum(): Vector2 {
    return new Vector2(this.vx * this.mass, this.vy * this.mass);
  }
}

astrune.register('BodyConfiguration', BodyConfiguration);
export default BodyConfiguration;
