// Decides whether a chain of segments comes back to its start, and supplies the side that closes it when it does not.
import type Vector2 from '#mox/Vector2';
import Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';
import type Subpath from '#quask/util/Subpath';

// Ends this close count as one point. Smaller: the computed end of an arc leaves a tiny side whose direction is
// rounding noise, and the corner there gets a wrong join.
const CLOSING_TOLERANCE = 1e-9;

export function areApart(a: Vector2, b: Vector2): boolean {
  return !a.equalsEpsilon(b, CLOSING_TOLERANCE);
}

/** What a stroke follows: the segments, and the closing side of a subpath that only its flag closes. */
export function sidesOf({ segments, closed }: Subpath): readonly Segment[] {
  if (!closed || segments.length === 0) {
    return segments;
  }
  const { start } = segments[0];
  const { end } = segments[segments.length - 1];
  return areApart(end, start) ? [...segments, new Line(end, start)] : segments;
}
