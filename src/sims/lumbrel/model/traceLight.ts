// Follows light of one wavelength through bodies of one substance, in air. At each face a ray splits as `optics` says.
// Bodies that overlap or touch are one body. Whether a ray is inside is always found from where it is, and never from
// the faces that it has crossed, so the lamp may stand in a body.
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import ColoredRay from '#sims/lumbrel/model/ColoredRay';
import type ConvexBody from '#sims/lumbrel/model/ConvexBody';
import type { Stretch } from '#sims/lumbrel/model/ConvexBody';
import type { LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import optics from '#sims/lumbrel/model/optics';
import type { Substance } from '#sims/lumbrel/model/substances';

/** Trapped light never fades, so both are needed. */
export interface TraceLimits {
  minPower: number;
  maxSegments: number;
}

export interface TracedSegment extends LightSegment {
  readonly wavelength: number;
  /** What happened to it at each face so far, one bit a face after a leading 1: reflected is 0, refracted 1. */
  readonly course: number;
}

interface WaitingRay {
  ray: ColoredRay;
  course: number;
  /** The first stretch of substance that lies ahead. */
  stretch: Stretch | null;
}

const isWeaker = (a: WaitingRay, b: WaitingRay) => a.ray.power < b.ray.power;
const startsEarlier = (a: Stretch, b: Stretch) => a.start < b.start;

// Lengths below it are rounding errors.
const EPSILON = 1e-6;

// Round places and angles often send a ray exactly into a corner, where it has no face. This sends it just past.
const START_SHIFT = new Vector2(0.00137, 0.00085);

/** The strongest rays are followed first, so the limits cut off only the faintest. */
export default function traceLight(
  source: Ray2,
  wavelength: number,
  bodies: readonly ConvexBody[],
  substance: Substance,
  { minPower, maxSegments }: TraceLimits,
): TracedSegment[] {
  const bodyIndex = substance.dispersionFunction.getIndexOfRefraction(wavelength);
  const frequency = optics.SPEED_OF_LIGHT / wavelength;
  const segments: TracedSegment[] = [];
  const waiting: WaitingRay[] = [];

  const send = (tail: Vector2, direction: Vector2, power: number, course: number) => {
    if (power >= minPower) {
      const line = new Ray2(tail, direction);
      const stretch = findFirstStretch(line, bodies);
      const index = stretch && startsInside(stretch) ? bodyIndex : 1;
      const ray = new ColoredRay(line, power, wavelength / index, index, frequency);
      insert(waiting, { ray, course, stretch }, isWeaker);
    }
  };

  const follow = ({ ray, course, stretch }: WaitingRay) => {
    const { tail, power, directionUnitVector: direction, mediumIndexOfRefraction: n1 } = ray;
    const isInside = stretch !== null && startsInside(stretch);
    const tip = ray.ray.pointAtDistance(isInside ? stretch.end : (stretch?.start ?? optics.FAR));
    segments.push({ tail, tip, power, wavelength, course });
    if (!stretch) {
      return;
    }

    // The normal that points against the ray.
    const normal = isInside ? stretch.endNormal.negated() : stretch.startNormal;
    const n2 = isInside ? 1 : bodyIndex;
    const cos = -normal.dot(direction);
    const { reflectedAmplitude, cosRefracted } = optics.cross(n1, n2, cos);
    const reflectedPower = power * reflectedAmplitude ** 2;
    send(tip, normal.timesScalar(2 * cos).add(direction), reflectedPower, 2 * course);
    if (cosRefracted !== null) {
      const bent = normal.timesScalar((n1 / n2) * cos - cosRefracted).add(direction.timesScalar(n1 / n2));
      send(tip, bent, power - reflectedPower, 2 * course + 1);
    }
  };

  send(source.position.plus(START_SHIFT), source.direction, 1, 1);
  while (waiting.length > 0 && segments.length < maxSegments) {
    follow(waiting.pop()!);
  }
  return segments;
}

/** Keeps a list in order. These lists are short and many, and `sort` would cost more than the optics. */
function insert<T>(list: T[], item: T, comesBefore: (a: T, b: T) => boolean): void {
  let index = list.length;
  for (; index > 0 && comesBefore(item, list[index - 1]); index--) {
    list[index] = list[index - 1];
  }
  list[index] = item;
}

function startsInside({ start }: Stretch): boolean {
  return start < EPSILON;
}

function findFirstStretch(ray: Ray2, bodies: readonly ConvexBody[]): Stretch | null {
  const stretches: Stretch[] = [];
  for (const body of bodies) {
    const stretch = body.intersect(ray);
    if (stretch && stretch.end >= EPSILON && stretch.end - stretch.start >= EPSILON) {
      insert(stretches, stretch, startsEarlier);
    }
  }
  const first = stretches[0] ?? null;
  for (const next of stretches) {
    if (next.start <= first.end + EPSILON && next.end > first.end) {
      first.end = next.end;
      first.endNormal = next.endNormal;
    }
  }
  return first;
}
