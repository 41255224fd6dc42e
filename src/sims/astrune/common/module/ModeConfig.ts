// What a mode starts from: its bodies, and the scales of space, time and force that suit its main orbit.
import Vector2 from '#mox/Vector2';
import Line from '#quask/segments/Line';
import AstruneConstants from '#sims/astrune/common/AstruneConstants';
import type { BodyKind } from '#sims/astrune/common/model/Body';
import type BodyConfiguration from '#sims/astrune/common/module/BodyConfiguration';

const USUAL_MOST_ZOOM = 2;

// In view units, at zoom 1.
const FIRST_ARROW_LENGTH = 90;
const TAPE_LENGTH = 130;
const TAPE_START = new Vector2(-300, -190);

class ModeConfig {
  readonly name: string;
  /** The central body, the one that circles it, and perhaps a moon of that one. */
  readonly bodies: readonly (readonly [BodyKind, BodyConfiguration])[];
  /** Of the starting orbit, in view units at zoom 1. */
  readonly orbitWidth: number = 0;
  /** View units a meter, at zoom 1. */
  readonly scale: number = 0;
  /** Of the starting orbit, in seconds. */
  readonly period: number = 0;
  /** View units a newton, at zoom 1. */
  forceScale = 0;
  initialMeasuringTapeLocation: Line;
  isToScale = true;
  mostZoom = USUAL_MOST_ZOOM;

  /** The bodies start on one line through the central one, at the origin, and move across that line. */
  constructor(name: string, orbitWidth: number, bodies: ModeConfig['bodies']) {
    this.name = name;
    this.orbitWidth = orbitWidth;
    this.bodies = bodies;

    const [, orbiting, moon] = bodies.map(([, body]) => body);
    const group = moon ? [orbiting, moon] : [orbiting];
    const mass = group.reduce((sum, body) => sum + body.mass, 0);
    const radius = group.reduce((sum, body) => sum + body.mass * Math.hypot(body.x, body.y), 0) / mass;
    const speed = group.reduce((sum, body) => sum.plus(body.getMomentum()), Vector2.ZERO).distance(Vector2.ZERO) / mass;
    this.scale = orbitWidth / (2 * radius);
    this.period = (2 * Math.PI * radius) / speed;
    this.forceScale =
      FIRST_ARROW_LENGTH / Math.abs(findPull(bodies[0][1], orbiting) - (moon ? findPull(moon, orbiting) : 0));

    const start = TAPE_START.timesScalar(1 / this.scale);
    this.initialMeasuringTapeLocation = new Line(start, start.plusXY(TAPE_LENGTH / this.scale, 0));
  }

  /** Gives the bodies these radii, in view units at zoom 1. */
  enlarge(...radii: number[]): this {
    this.bodies.forEach(([, body], index) => {
      body.radius = radii[index] / this.scale;
    });
    this.isToScale = false;
    this.mostZoom = USUAL_MOST_ZOOM;
    return this;
  }
}

function findPull(a: BodyConfiguration, b: BodyConfiguration): number {
  return (AstruneConstants.G * a.mass * b.mass) / ((a.x - b.x) ** 2 + (a.y - b.y) ** 2);
}

export default ModeConfig;
