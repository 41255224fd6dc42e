// The box of a shape's stroke, from the few places where a stroke can reach farthest. No outline is built: this runs
// for every stroked path that changed in a frame.
import type Bounds2 from '#mox/Bounds2';
import type Shape from '#quask/Shape';
import Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';
import type LineStyles from '#quask/util/LineStyles';
import type Subpath from '#quask/util/Subpath';
import { sidesOf } from '#quask/util/sides';

// Steps along a curve in search of a tight bend. Fewer: its inner edge is cut off by more. More: open curves cost more.
const BEND_STEPS = 24;

export function strokedBounds(shape: Shape, styles: LineStyles): Bounds2 {
  if (shape.subpaths.every(turnsOnlyAlongAxes)) {
    return shape.bounds.dilated(styles.lineWidth / 2);
  }
  const bounds = shape.bounds.copy();
  for (const subpath of shape.subpaths) {
    includeStroke(bounds, subpath, styles);
  }
  for (const subpath of shape.subpaths) {
    for (const segment of subpath.segments) {
      includeTightBends(bounds, segment, styles);
    }
  }
  return bounds;
}

function turnsOnlyAlongAxes(subpath: Subpath): boolean {
  return subpath.closed ? sidesOf(subpath).every((side) => side.areStrokedBoundsDilated()) : !subpath.isDrawable();
}

function includeStroke(bounds: Bounds2, subpath: Subpath, styles: LineStyles): void {
  const sides = sidesOf(subpath);
  if (sides.length === 0) {
    return;
  }
  const first = sides[0];
  const last = sides[sides.length - 1];

  let previous = subpath.closed ? last : null;
  for (const side of sides) {
    if (previous) {
      styles.includeJoin(bounds, side.start, previous.endTangent, side.startTangent);
    }
    styles.includeSidePoints(bounds, side.start, side.startTangent);
    styles.includeSidePoints(bounds, side.end, side.endTangent);
    for (const t of side.getInteriorExtremaTs()) {
      styles.includeSidePoints(bounds, side.positionAt(t), side.directionAt(t));
    }
    previous = side;
  }

  if (!subpath.closed) {
    styles.includeCap(bounds, first.start, first.startTangent.negated());
    styles.includeCap(bounds, last.end, last.endTangent);
  }
}

// Where a curve bends more tightly than half the width, its inner edge swings backwards, and next to a butt cap or a
// bevel it can stick out. Only curves near the rim of the box need the search.
function includeTightBends(bounds: Bounds2, segment: Segment, styles: LineStyles): void {
  if (segment instanceof Line || bounds.containsBounds(segment.bounds.dilated(styles.lineWidth / 2))) {
    return;
  }
  for (let step = 1; step < BEND_STEPS; step++) {
    const t = step / BEND_STEPS;
    styles.includeSidePoints(bounds, segment.positionAt(t), segment.directionAt(t));
  }
}
