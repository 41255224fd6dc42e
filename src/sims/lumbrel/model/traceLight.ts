// Follows light through bodies of one substance, in air. At each face a ray splits as `optics` says. Neighboring
// wavelengths go on as one beam for as long as they meet the same faces.
// Bodies that overlap or touch are one body. Whether a ray is inside is always found from where it is, and never from
// the faces that it has crossed, so the lamp may stand in a body.
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import ColoredRay from '#sims/lumbrel/model/ColoredRay';
import type ConvexBody from '#sims/lumbrel/model/ConvexBody';
import type { Stretch } from '#sims/lumbrel/model/ConvexBody';
import type { LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import optics, { type Crossing } from '#sims/lumbrel/model/optics';
import type { Substance } from '#sims/lumbrel/model/substances';

export interface TraceLimits {
  minPower: number;
  maxSegments: number;
}

export interface TracedSegment extends LightSegment {
  readonly wavelength: number;
}

/** Rays that have met the same faces. The light of the wavelengths between them fills the space between them. */
export interface Beam {
  /** In the order of their wavelengths. */
  readonly rays: readonly TracedSegment[];
  /** The outermost rays of the light that set out together. If the beam has not both, another one runs beside it. */
  readonly sides: readonly [TracedSegment, TracedSegment];
  /** Of the faces where all of them start and end. Null at the lamp, and for light that meets nothing more. */
  readonly tailNormal: Vector2 | null;
  readonly tipNormal: Vector2 | null;
}

/** How a ray sets out. */
interface Start {
  tail: Vector2;
  direction: Vector2;
  power: number;
  /** In vacuum. */
  wavelength: number;
}

/** Its way to the next face, and what becomes of it there. */
interface Flight extends TracedSegment {
  ray: ColoredRay;
  /** Points out of the body. */
  tipNormal: Vector2 | null;
  crossing: Crossing | null;
  /** Of the index of refraction on this side to that on the other. */
  indexRatio: number;
}

interface TracedBeam extends Beam {
  readonly rays: readonly Flight[];
  /** How often it has been reflected since it last crossed a face. */
  readonly bounces: number;
}

const startsEarlier = (a: Stretch, b: Stretch) => a.start < b.start;
const powerOf = ({ rays }: Beam) => rays[rays.length >> 1].power;
const isWeaker = (a: Beam, b: Beam) => powerOf(a) < powerOf(b);
const isReflectedWhole = ({ crossing }: Flight) => crossing !== null && crossing.cosRefracted === null;
const haveSameFate = (a: Flight, b: Flight) =>
  a.tipNormal === b.tipNormal && isReflectedWhole(a) === isReflectedWhole(b);

// Lengths below it are rounding errors.
const EPSILON = 1e-6;

// From then on each reflection takes half of the light, or what is trapped in a body would fill it, and use up the limits
// before the rest is followed. With fewer, light is lost on its way through a prism.
const LOSSLESS_BOUNCES = 3;

// Round places and angles often send a ray exactly into a corner, where it has no face. This sends it just past.
const START_SHIFT = new Vector2(0.00137, 0.00085);

// In nanometers, between the last two rays that go on together and part. Larger: a dark gap opens between the beams.
const PARTING_STEP = 0.05;

/** The strongest beams are followed first, so the limits cut off only the faintest. The wavelengths grow. */
export default function traceLight(
  source: Ray2,
  wavelengths: readonly number[],
  bodies: readonly ConvexBody[],
  substance: Substance,
  { minPower, maxSegments }: TraceLimits,
): Beam[] {
  const beams: Beam[] = [];
  const waiting: TracedBeam[] = [];

  const fly = ({ tail, direction, power, wavelength }: Start): Flight => {
    const line = new Ray2(tail, direction);
    const stretch = findFirstStretch(line, bodies);
    const isInside = stretch !== null && stretch.start < EPSILON;
    const bodyIndex = substance.dispersionFunction.getIndexOfRefraction(wavelength);
    const n1 = isInside ? bodyIndex : 1;
    const n2 = isInside ? 1 : bodyIndex;
    const tipNormal = stretch && (isInside ? stretch.endNormal : stretch.startNormal);
    return {
      ray: new ColoredRay(line, power, wavelength / n1, n1, optics.SPEED_OF_LIGHT / wavelength),
      tail,
      tip: line.pointAtDistance(isInside ? stretch.end : (stretch?.start ?? optics.FAR)),
      power,
      wavelength,
      tipNormal,
      crossing: tipNormal && optics.cross(n1, n2, Math.abs(tipNormal.dot(direction))),
      indexRatio: n1 / n2,
    };
  };

  const send = (starts: readonly Start[], tailNormal: Vector2 | null, bounces = 0) => {
    if (starts.length > 0 && starts[starts.length >> 1].power >= minPower) {
      const flights = starts.map(fly);
      const sides = [flights[0], flights[flights.length - 1]] as const;
      for (const rays of partByFace(flights, fly)) {
        insert(waiting, { rays, sides, tailNormal, tipNormal: rays[0].tipNormal, bounces }, isWeaker);
      }
    }
  };

  const tail = source.position.plus(START_SHIFT);
  send(
    wavelengths.map((wavelength) => ({ tail, direction: source.direction, power: 1, wavelength })),
    null,
  );
  for (let segments = 0; waiting.length > 0 && segments < maxSegments; ) {
    const beam = waiting.pop()!;
    const { rays, tipNormal, bounces } = beam;
    beams.push(beam);
    segments += rays.length;
    if (tipNormal) {
      const kept = bounces < LOSSLESS_BOUNCES ? 1 : 0.5;
      send(
        rays.map((ray) => reflect(ray, kept)),
        tipNormal,
        bounces + 1,
      );
      send(rays.filter((ray) => !isReflectedWhole(ray)).map(refract), tipNormal);
    }
  }
  return beams;
}

/** Where two neighbors meet different fates, it adds rays between them, up to the wavelength at which the light parts. */
function partByFace(flights: readonly Flight[], fly: (start: Start) => Flight): Flight[][] {
  const beams = [[flights[0]]];
  const add = (last: Flight, next: Flight) => {
    if (!haveSameFate(last, next)) {
      if (next.wavelength - last.wavelength > PARTING_STEP) {
        const middle = fly({
          tail: last.tail.average(next.tail),
          direction: last.ray.directionUnitVector.plus(next.ray.directionUnitVector).normalize(),
          power: (last.power + next.power) / 2,
          wavelength: (last.wavelength + next.wavelength) / 2,
        });
        add(last, middle);
        add(middle, next);
        return;
      }
      if (last.tipNormal !== next.tipNormal) {
        beams.push([]);
      }
    }
    beams[beams.length - 1].push(next);
  };
  for (let i = 1; i < flights.length; i++) {
    add(flights[i - 1], flights[i]);
  }
  return beams;
}

function reflect({ ray, tip, power, wavelength, tipNormal, crossing }: Flight, kept: number): Start {
  const direction = ray.directionUnitVector;
  return {
    tail: tip,
    direction: tipNormal!.timesScalar(-2 * tipNormal!.dot(direction)).add(direction),
    power: power * crossing!.reflectedAmplitude ** 2 * kept,
    wavelength,
  };
}

function refract({ ray, tip, power, wavelength, tipNormal, crossing, indexRatio }: Flight): Start {
  const { reflectedAmplitude, cosRefracted } = crossing!;
  const direction = ray.directionUnitVector.timesScalar(indexRatio);
  const outward = tipNormal!.dot(direction);
  return {
    tail: tip,
    direction: direction.add(tipNormal!.timesScalar(Math.sign(outward) * cosRefracted! - outward)),
    power: power * (1 - reflectedAmplitude ** 2),
    wavelength,
  };
}

/** Keeps a list in order. These lists are short and many, and `sort` would cost more than the optics. */
function insert<T>(list: T[], item: T, comesBefore: (a: T, b: T) => boolean): void {
  let index = list.length;
  for (; index > 0 && comesBefore(item, list[index - 1]); index--) {
    list[index] = list[index - 1];
  }
  list[index] = item;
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
