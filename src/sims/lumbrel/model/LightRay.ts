// One of the three beams that meet at the origin, on the boundary y = 0. As a wave it is a strip, cut along the
// boundary, in which the field is a·cos(k·x − ωt + φ). A unit of length is 15 nm, and times are in femtoseconds.
import Vector2 from '#mox/Vector2';
import type { LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import optics from '#sims/lumbrel/model/optics';

export type RayKind = 'incident' | 'reflected' | 'refracted';

export interface LightRayOptions {
  /** From the normal, in radians. */
  angle: number;
  length: number;
  width: number;
  power: number;
  wavelength: number;
  indexOfRefraction: number;
  /** a and φ, for an incident wave with 1 and 0. */
  amplitude: number;
  phase: number;
}

const NANOMETERS_PER_UNIT = 15;
const NANOMETERS_PER_FEMTOSECOND = optics.SPEED_OF_LIGHT * 1e-6;

class LightRay implements LightSegment {
  readonly kind: RayKind;
  readonly angle: number = 0;
  readonly width: number = 0;
  readonly power: number = 0;
  readonly wavelength: number = 0;

  readonly direction: Vector2;
  /** The ends of its middle line. One is the origin. */
  readonly tail: Vector2;
  readonly tip: Vector2;
  /** The corners of the strip, which is convex. */
  readonly outline: readonly Vector2[];
  /** From one crest to the next. */
  readonly crestSpacing: number = 0;

  private readonly amplitude: number = 0;
  private readonly phase: number = 0;

  constructor(kind: RayKind, options: LightRayOptions) {
    const { angle, length, width, wavelength } = options;
    this.kind = kind;
    this.angle = angle;
    this.width = width;
    this.power = options.power;
    this.wavelength = wavelength;
    this.amplitude = options.amplitude;
    this.phase = options.phase;
    this.crestSpacing = wavelength / options.indexOfRefraction / NANOMETERS_PER_UNIT;

    const direction = new Vector2(Math.sin(angle), (kind === 'reflected' ? 1 : -1) * Math.cos(angle));
    const end = direction.timesScalar(kind === 'incident' ? -length : length);
    this.direction = direction;
    [this.tail, this.tip] = kind === 'incident' ? [end, Vector2.ZERO] : [Vector2.ZERO, end];
    this.outline = cutStrip(end, width);
  }

  /** In radians, at the origin. It grows by 2π for each `crestSpacing` along the direction. */
  getPhase(time: number): number {
    return this.phase - 2 * Math.PI * (((time * NANOMETERS_PER_FEMTOSECOND) / this.wavelength) % 1);
  }

  /** Nothing outside the strip. */
  getField(point: Vector2, time: number): number {
    const phase = (2 * Math.PI * point.dot(this.direction)) / this.crestSpacing + this.getPhase(time);
    return this.covers(point) ? this.amplitude * Math.cos(phase) : 0;
  }

  /** The boundary itself belongs to the upper medium. */
  covers(point: Vector2): boolean {
    const { direction, kind } = this;
    const isOnItsSide = kind === 'refracted' ? point.y < 0 : point.y >= 0;
    const isBehindLaser = kind === 'incident' && point.dot(direction) < this.tail.dot(direction);
    return isOnItsSide && !isBehindLaser && Math.abs(direction.crossScalar(point)) <= this.width / 2;
  }

  /** From the middle line. */
  distanceTo(point: Vector2): number {
    const { tail, tip, direction } = this;
    const along = Math.min(Math.max(0, point.minus(tail).dot(direction)), tail.distance(tip));
    return point.distance(tail.plus(direction.timesScalar(along)));
  }
}

/** The strip round the line from the origin to `end`, as far as it lies on that end's side of the boundary. */
function cutStrip(end: Vector2, width: number): Vector2[] {
  const side = end.perpendicular().withMagnitude(width / 2);
  return [side, side.negated()].flatMap((offset, index) => {
    const corner = end.plus(offset);
    // A grazing beam's own end may reach across the boundary, and then this edge is all on the wrong side.
    if (corner.y * end.y <= 0) {
      return [end.minus(offset.timesScalar(end.y / offset.y))];
    }
    const foot = offset.minus(end.timesScalar(offset.y / end.y));
    return index === 0 ? [foot, corner] : [corner, foot];
  });
}

export default LightRay;
