// What lies beside a subpath: the outline of its stroke, the box of that outline, and the subpath moved sideways.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type Shape from '#quask/Shape';
import Arc from '#quask/segments/Arc';
import type Segment from '#quask/segments/Segment';
import { sidesOf } from '#quask/util/closing';
import type LineStyles from '#quask/util/LineStyles';
import type Subpath from '#quask/util/Subpath';

/** The loops round the stroke. Those of a closed subpath run opposite ways, so that only the band between is filled. */
export function strokeLoops(subpath: Subpath, styles: LineStyles): Segment[][] {
  const sides = sidesOf(subpath);
  if (sides.length === 0) {
    return [];
  }
  const left = sides.flatMap((side, index) => [
    ...side.strokeLeft(styles.lineWidth),
    ...(index < sides.length - 1 ? leftJoin(styles, side, sides[index + 1]) : []),
  ]);
  const right = [...sides]
    .reverse()
    .flatMap((side, index, reversed) => [
      ...side.strokeRight(styles.lineWidth),
      ...(index < sides.length - 1 ? rightJoin(styles, reversed[index + 1], side) : []),
    ]);

  const first = sides[0];
  const last = sides[sides.length - 1];
  return subpath.closed
    ? [left.concat(leftJoin(styles, last, first)), right.concat(rightJoin(styles, last, first))]
    : [left.concat(endCap(styles, last), right, startCap(styles, first))];
}

export function offsetOutline(subpath: Subpath, distance: number): readonly Segment[] {
  if (distance === 0) {
    return subpath.segments;
  }
  const sides = sidesOf(subpath);
  return sides.flatMap((side, index) => {
    const moved = side.strokeLeft(2 * distance);
    return index > 0 || subpath.closed ? [offsetCorner(sides.at(index - 1)!, side, distance), ...moved] : moved;
  });
}

/** The box of the stroke, found without building its outline. */
export function strokedBounds(shape: Shape, styles: LineStyles): Bounds2 {
  if (shape.subpaths.every(turnsOnlyAlongAxes)) {
    return shape.bounds.dilated(styles.lineWidth / 2);
  }
  const bounds = shape.bounds.copy();
  for (const subpath of shape.subpaths) {
    includeStroke(bounds, subpath, styles);
  }
  return bounds;
}

function turnsOnlyAlongAxes(subpath: Subpath): boolean {
  return subpath.closed ? sidesOf(subpath).every((side) => side.areStrokedBoundsDilated()) : !subpath.isDrawable();
}

function includeStroke(bounds: Bounds2, subpath: Subpath, styles: LineStyles): void {
  const sides = sidesOf(subpath);
  const halfWidth = styles.lineWidth / 2;
  for (let index = 0; index < sides.length; index++) {
    const side = sides[index];
    includeCrossSection(bounds, side.start, side.startTangent, halfWidth);
    includeCrossSection(bounds, side.end, side.endTangent, halfWidth);
    for (const t of side.getInteriorExtremaTs()) {
      includeCrossSection(bounds, side.positionAt(t), side.tangentAt(t), halfWidth);
    }

    if (index > 0 || subpath.closed) {
      const previous = sides.at(index - 1)!;
      includeAll(bounds, leftJoin(styles, previous, side));
      includeAll(bounds, rightJoin(styles, previous, side));
    }
  }
  if (!subpath.closed && sides.length > 0) {
    includeAll(bounds, startCap(styles, sides[0]));
    includeAll(bounds, endCap(styles, sides[sides.length - 1]));
  }
}

/** Takes in the two edges of the stroke on either side of a point. */
function includeCrossSection(bounds: Bounds2, { x, y }: Vector2, tangent: Vector2, halfWidth: number): void {
  const scale = halfWidth / tangent.magnitude();
  bounds.addCoordinates(x - tangent.y * scale, y + tangent.x * scale);
  bounds.addCoordinates(x + tangent.y * scale, y - tangent.x * scale);
}

function includeAll(bounds: Bounds2, segments: readonly Segment[]): void {
  for (const segment of segments) {
    bounds.includeBounds(segment.bounds);
  }
}

function leftJoin(styles: LineStyles, before: Segment, after: Segment): Segment[] {
  return styles.leftJoin(after.start, before.endTangent, after.startTangent);
}

function rightJoin(styles: LineStyles, before: Segment, after: Segment): Segment[] {
  return styles.rightJoin(before.end, before.endTangent, after.startTangent);
}

function startCap(styles: LineStyles, first: Segment): Segment[] {
  return styles.cap(first.start, first.startTangent.negated());
}

function endCap(styles: LineStyles, last: Segment): Segment[] {
  return styles.cap(last.end, last.endTangent);
}

/** The arc from the moved end of one segment to the moved start of the next, turning as the path does. */
function offsetCorner(before: Segment, after: Segment, distance: number): Arc {
  const angleBeside = ({ x, y }: Vector2) => Math.atan2(x * distance, -y * distance);
  const from = before.endTangent;
  const to = after.startTangent;
  return new Arc(after.start, Math.abs(distance), angleBeside(from), angleBeside(to), to.crossScalar(from) > 0);
}
