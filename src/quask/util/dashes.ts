// Cuts a subpath into the dashes that a pattern draws. A dash that runs across the end of a segment stays one piece,
// so that it is stroked with a join there and not with two caps.
import type Segment from '#quask/segments/Segment';
import type Subpath from '#quask/util/Subpath';
import { sidesOf } from '#quask/util/sides';

// Two dashes whose ends are closer than this are one dash.
const JOINING_DISTANCE = 1e-5;

/** The dashes along one or more segments in a row, and whether the pattern draws at either end of that row. */
interface Stretch {
  dashes: Segment[][];
  startsDrawn: boolean;
  endsDrawn: boolean;
}

export function dashesOf(
  subpath: Subpath,
  lineDash: readonly number[],
  lineDashOffset: number,
  distanceEpsilon: number,
  curveEpsilon: number,
): { dashes: Segment[][]; isUnbroken: boolean } {
  const stretches: Stretch[] = [];
  let offset = lineDashOffset;
  for (const side of sidesOf(subpath)) {
    const { values, arcLength, initiallyInside } = side.getDashValues(lineDash, offset, distanceEpsilon, curveEpsilon);
    offset += arcLength;
    const stretch = cut(side, values, initiallyInside);
    if (stretches.length === 0 || !tryToExtend(stretches[stretches.length - 1], stretch)) {
      stretches.push(stretch);
    }
  }
  if (stretches.length > 1 && tryToExtend(stretches[stretches.length - 1], stretches[0])) {
    stretches.shift();
  }

  const dashes = stretches.flatMap((stretch) => stretch.dashes);
  const isUnbroken =
    stretches.length === 1 && dashes.length === 1 && stretches[0].startsDrawn && stretches[0].endsDrawn;
  return { dashes, isUnbroken };
}

/** `switches` are the parameters at which the pattern changes between drawn and skipped. */
function cut(segment: Segment, switches: readonly number[], startsDrawn: boolean): Stretch {
  const ts = [0, ...switches, 1];
  const dashes: Segment[][] = [];
  for (let index = startsDrawn ? 0 : 1; index + 1 < ts.length; index += 2) {
    if (ts[index] !== ts[index + 1]) {
      dashes.push([segment.slice(ts[index], ts[index + 1])]);
    }
  }
  return { dashes, startsDrawn, endsDrawn: startsDrawn === (switches.length % 2 === 0) };
}

/** Appends `next` to `stretch` if one dash runs from the one into the other. */
function tryToExtend(stretch: Stretch, next: Stretch): boolean {
  const lastDash = stretch.dashes.at(-1);
  const [firstDash, ...otherDashes] = next.dashes;
  if (!stretch.endsDrawn || !next.startsDrawn || !lastDash || !firstDash) {
    return false;
  }
  if (lastDash[lastDash.length - 1].end.distance(firstDash[0].start) >= JOINING_DISTANCE) {
    return false;
  }
  lastDash.push(...firstDash);
  stretch.dashes.push(...otherDashes);
  stretch.endsDrawn = next.endsDrawn;
  return true;
}
