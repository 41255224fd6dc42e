// What lies beside a subpath: the outline of its stroke, and the subpath moved sideways.
import type Vector2 from '#mox/Vector2';
import Arc from '#quask/segments/Arc';
import type Segment from '#quask/segments/Segment';
import type LineStyles from '#quask/util/LineStyles';
import type Subpath from '#quask/util/Subpath';
import { sidesOf } from '#quask/util/sides';

// Directions closer than this make no corner. Smaller: rounding can swap an arc's two angles and make it a full circle.
const MIN_OFFSET_TURN = 1e-12;

/** The loops round the stroke. Those of a closed subpath run opposite ways, so that only the band between is filled. */
export function strokeLoops(subpath: Subpath, styles: LineStyles): Segment[][] {
  const sides = sidesOf(subpath);
  if (sides.length === 0) {
    return [];
  }
  const left: Segment[] = [];
  const right: Segment[] = [];
  for (let forth = 0, back = sides.length - 1; back >= 0; forth++, back--) {
    if (forth > 0) {
      left.push(...leftJoin(styles, sides[forth - 1], sides[forth]));
      right.push(...rightJoin(styles, sides[back], sides[back + 1]));
    }
    left.push(...sides[forth].strokeLeft(styles.lineWidth));
    right.push(...sides[back].strokeRight(styles.lineWidth));
  }

  const first = sides[0];
  const last = sides[sides.length - 1];
  if (subpath.closed) {
    return [left.concat(leftJoin(styles, last, first)), right.concat(rightJoin(styles, last, first))];
  }
  const endCap = styles.cap(last.end, last.endTangent);
  const startCap = styles.cap(first.start, first.startTangent.negated());
  return [left.concat(endCap, right, startCap)];
}

export function offsetOutline(subpath: Subpath, distance: number): readonly Segment[] {
  if (distance === 0) {
    return subpath.segments;
  }
  const sides = sidesOf(subpath);
  return sides.flatMap((side, index) => {
    const moved = side.strokeLeft(2 * distance);
    return index > 0 || subpath.closed ? [...offsetCorner(sides.at(index - 1)!, side, distance), ...moved] : moved;
  });
}

function leftJoin(styles: LineStyles, before: Segment, after: Segment): Segment[] {
  return styles.leftJoin(after.start, before.endTangent, after.startTangent);
}

function rightJoin(styles: LineStyles, before: Segment, after: Segment): Segment[] {
  return styles.rightJoin(before.end, before.endTangent, after.startTangent);
}

/** The arc from the moved end of one segment to the moved start of the next, turning as the path does. */
function offsetCorner(before: Segment, after: Segment, distance: number): Arc[] {
  const from = before.endTangent;
  const to = after.startTangent;
  if (from.equalsEpsilon(to, MIN_OFFSET_TURN)) {
    return [];
  }
  const angleBeside = ({ x, y }: Vector2) => Math.atan2(x * distance, -y * distance);
  return [new Arc(after.start, Math.abs(distance), angleBeside(from), angleBeside(to), to.crossScalar(from) > 0)];
}
