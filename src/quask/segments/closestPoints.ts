// Finds the points of some segments that are nearest to a given one. Curves are halved pass by pass, and a span stays
// in the search while its box comes nearer than the best distance that is already certain.
import type Vector2 from '#mox/Vector2';
import type Segment from '#quask/segments/Segment';
import Span from '#quask/segments/Span';

export interface ClosestPoint {
  segment: Segment;
  t: number;
  closestPoint: Vector2;
  distanceSquared: number;
}

export function closestPointAt(segment: Segment, t: number, point: Vector2): ClosestPoint {
  const closestPoint = segment.positionAt(t);
  return { segment, t, closestPoint, distanceSquared: point.distanceSquared(closestPoint) };
}

export function findClosestPoints(segments: readonly Segment[], point: Vector2, threshold: number): ClosestPoint[] {
  if (!(threshold > 0)) {
    throw new Error(`closestToPoint needs a threshold above 0, not ${threshold}`);
  }
  const exact = segments.flatMap((segment) => segment.explicitClosestToPoint?.(point) ?? []);
  let best = exact.reduce((least, { distanceSquared }) => Math.min(least, distanceSquared), Infinity);

  function keepPromising(spans: Span[]): Span[] {
    return spans.filter(({ bounds }) => {
      best = Math.min(best, bounds.maximumDistanceToPointSquared(point));
      return bounds.minimumDistanceToPointSquared(point) <= best;
    });
  }

  let spans = keepPromising(segments.filter((segment) => !segment.explicitClosestToPoint).flatMap(Span.allOf));
  let isCoarse = true;
  while (isCoarse) {
    isCoarse = spans.some(({ start, end }) => start.distance(end) > threshold);
    spans = keepPromising(spans.flatMap((span) => span.halves()));
  }
  return [
    ...exact.filter(({ distanceSquared }) => distanceSquared === best),
    ...spans.map(({ segment, middleT }) => closestPointAt(segment, middleT, point)),
  ];
}
