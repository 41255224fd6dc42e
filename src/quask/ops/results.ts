// Turns walks through the graph into subpaths. They own copies of their segments and points, so a result stays as it
// is when an operand moves.
import type { Boundary } from '#quask/ops/faces';
import Line from '#quask/segments/Line';
import Segment from '#quask/segments/Segment';
import Subpath from '#quask/util/Subpath';

// Lines whose unit directions are closer than this are one line.
const STRAIGHT_TOLERANCE = 1e-6;

export function toSubpath(segments: readonly Segment[], closed: boolean): Subpath {
  const copies = segments.map((segment) => Segment.deserialize(segment.serialize()));
  return new Subpath(copies, null, closed);
}

/** A closed subpath in which lines that continue one another are joined. */
export function toOutline({ segments }: Boundary): Subpath {
  const sides: Segment[] = [];
  for (const segment of segments.flatMap((piece) => piece.getNondegenerateSegments())) {
    sides.push(continues(sides.at(-1), segment) ? new Line(sides.pop()!.start, segment.end) : segment);
  }
  if (sides.length > 1 && continues(sides.at(-1), sides[0])) {
    sides[0] = new Line(sides.pop()!.start, sides[0].end);
  }
  return toSubpath(sides, true);
}

function continues(previous: Segment | undefined, next: Segment): boolean {
  return (
    previous instanceof Line &&
    next instanceof Line &&
    previous.endTangent.distance(next.startTangent) < STRAIGHT_TOLERANCE
  );
}
