// The sides of a subpath, as strokes, offsets and dashes see them. The computed end of an arc misses its neighbor by a
// rounding error, and a line across that gap points anywhere: as a side it would get joins that nobody draws.
import type Vector2 from '#mox/Vector2';
import Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';
import type Subpath from '#quask/util/Subpath';

// The two ends of a subpath count as one point when they are this close.
const CLOSING_TOLERANCE = 1e-9;

// A line shorter than this share of the subpath's largest coordinate only bridges a rounding error.
const ROUNDING_NOISE = 1e-14;

export function areApart(a: Vector2, b: Vector2): boolean {
  return !a.equalsEpsilon(b, CLOSING_TOLERANCE);
}

/** What a stroke follows: the segments that have a direction, and the closing side that a closed flag implies. */
export function sidesOf({ segments, closed, bounds }: Subpath): Segment[] {
  const noise = ROUNDING_NOISE * Math.max(-bounds.minX, -bounds.minY, bounds.maxX, bounds.maxY);
  const sides = segments.filter((side) => !(side instanceof Line && side.start.equalsEpsilon(side.end, noise)));
  if (closed && sides.length > 0) {
    const { start } = sides[0];
    const { end } = sides[sides.length - 1];
    if (areApart(end, start)) {
      sides.push(new Line(end, start));
    }
  }
  return sides;
}
