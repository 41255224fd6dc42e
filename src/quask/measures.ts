// Hit tests and areas. What is inside follows the nonzero winding rule, and every subpath counts as closed.
import type Bounds2 from '#mox/Bounds2';
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import type Shape from '#quask/Shape';
import Segment from '#quask/segments/Segment';
import type RayIntersection from '#quask/util/RayIntersection';

// A hit test runs for every shape at every move of a pointer, so all of them share one ray.
const probe = new Ray2(new Vector2(0, 0), Vector2.X_UNIT);

/**
 * Moves the shared probe to the point and adds up the windings of the subpaths, so a hole that
 * runs against its surroundings brings the sum back to 0. The probe's position lasts only until
 * the next call.
 */
export function containsPoint(shape: Shape, point: Vector2): boolean {
  probe.position.set(point);
  let sum = 0;
  for (const subpath of shape.subpaths) {
    // A closed loop cannot wind round a point outside its bounds, so the costlier walk over its
    // segments is skipped.
    if (subpath.bounds.containsPoint(point)) {
      sum += Segment.windingOfLoop(subpath.segments, probe);
    }
  }
  return sum !== 0;
}

export function winding(shape: Shape, ray: Ray2): number {
  return shape.subpaths.reduce((sum, subpath) => sum + Segment.windingOfLoop(subpath.segments, ray), 0);
}

/**
 * Fill segments include the implied closing side, so an open subpath is hit there too. Hits come
 * out in path order, hence the sort.
 */
export function rayHits(shape: Shape, ray: Ray2): RayIntersection[] {
  return shape.subpaths
    .filter((subpath) => subpath.isDrawable())
    .flatMap((subpath) => subpath.getFillSegments())
    .flatMap((segment) => segment.intersection(ray))
    .sort((a, b) => a.distance - b.distance);
}

/**
 * The midpoint settles lines that lie wholly inside and never reach the outline, and also those of
 * length 0, which have no direction to cast a ray in.
 */
export function interiorIntersectsLineSegment(shape: Shape, start: Vector2, end: Vector2): boolean {
  if (shape.containsPoint(start.average(end))) {
    return true;
  }
  const length = start.distance(end);
  return length > 0 && isHitWithin(shape, start, end.minus(start).dividedScalar(length), length);
}

export function intersectsBounds(shape: Shape, box: Bounds2): boolean {
  // A box that covers the shape's whole bounds has no side that need cross the outline, so the
  // rays below could miss it.
  if (shape.bounds.intersection(box).equals(shape.bounds)) {
    return true;
  }
  const min = new Vector2(box.minX, box.minY);
  const max = new Vector2(box.maxX, box.maxY);
  // The four sides of the box as rays, two from each of two opposite corners. A box within the
  // fill whose sides stop short of the outline gives false.
  return (
    isHitWithin(shape, min, Vector2.X_UNIT, box.width) ||
    isHitWithin(shape, min, Vector2.Y_UNIT, box.height) ||
    isHitWithin(shape, max, Vector2.X_UNIT.negated(), box.width) ||
    isHitWithin(shape, max, Vector2.Y_UNIT.negated(), box.height)
  );
}

/**
 * The direction must have length 1, or hit distances could not be compared with the length. A hit
 * exactly at the end counts.
 */
function isHitWithin(shape: Shape, position: Vector2, direction: Vector2, length: number): boolean {
  return shape.intersection(new Ray2(position, direction)).some((hit) => hit.distance <= length);
}

/**
 * The sign is dropped only after summing, so that a hole subtracts: 100 - 36 = 64 for a square of
 * 10 with an opposite one of 6 in it. Overlapping subpaths that run the same way are counted
 * twice.
 */
export function nonoverlappingArea(shape: Shape): number {
  return Math.abs(shape.subpaths.reduce((sum, subpath) => sum + Segment.signedAreaOfLoop(subpath.segments), 0));
}

/**
 * The share of samples that fall inside, times the area of the bounds. The count must be above 0.
 */
export function approximateArea(shape: Shape, sampleCount: number): number {
  const { width, height } = shape.bounds;
  return (width * height * sampleInside(shape, sampleCount).count) / sampleCount;
}

/**
 * The mean of the samples that fell inside, so at least one has to.
 */
export function approximateCentroid(shape: Shape, sampleCount: number): Vector2 {
  const { sum, count } = sampleInside(shape, sampleCount);
  return sum.dividedScalar(count);
}

// The platform's random numbers, so that a measurement never changes the sequence of a seeded simulation.
function sampleInside(shape: Shape, sampleCount: number): { sum: Vector2; count: number } {
  const { minX, minY, width, height } = shape.bounds;
  // One vector serves all samples; its coordinates are added to the sum before the next round
  // overwrites them.
  const sample = new Vector2(0, 0);
  const sum = new Vector2(0, 0);
  let count = 0;
  for (let index = 0; index < sampleCount; index++) {
    if (shape.containsPoint(sample.setXY(minX + Math.random() * width, minY + Math.random() * height))) {
      sum.add(sample);
      count++;
    }
  }
  return { sum, count };
}
