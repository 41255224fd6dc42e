// Curves that run beside a segment. A positive distance lies toward the `perpendicular` of its direction.
import type Vector2 from '#mox/Vector2';
import Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';

// Lines in one side of a stroke. Fewer: wide strokes show corners to hit tests. More: outlines cost more.
const LINE_COUNT = 31;

/** The point moved along the segment's normal at t. */
export function movedSideways(point: Vector2, segment: Segment, t: number, distance: number): Vector2 {
  return segment.directionAt(t).perpendicular().multiplyScalar(distance).add(point);
}

/** A chain of lines through points at equal steps of t. Where the curve bends too tightly, the chain folds back. */
export function offsetByLines(segment: Segment, distance: number, reverse: boolean): Line[] {
  const points = Array.from({ length: LINE_COUNT + 1 }, (_, i) => {
    const t = reverse ? 1 - i / LINE_COUNT : i / LINE_COUNT;
    return movedSideways(segment.positionAt(t), segment, t, distance);
  });
  return points.slice(1).map((point, i) => new Line(points[i], point));
}
