// Holds the result of a boolean operation against its operands. Where outlines nearly coincide, rounding can put edges
// in the wrong order round a vertex, and a whole region is then lost or turned inside out.
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import { OFF_CENTER } from '#quask/ops/edges';
import type { Boundary, Face } from '#quask/ops/faces';
import { boundariesOf, halfEdgesOf } from '#quask/ops/faces';
import type { FaceFilter } from '#quask/ops/Graph';
import type Shape from '#quask/Shape';
import { movedSideways } from '#quask/segments/offsets';
import type Segment from '#quask/segments/Segment';

// How far beside an edge a face is probed. Nearer: merging may have moved the edge past the probe. Further: thin faces
// are missed. It is no round number, so that no drawing has its next edge just there.
const PROBE_DISTANCE = 0.0138;

// A boundary of more segments than this is probed at its largest only. More: long polygons take time by the square.
// Fewer: one loop of a twisted boundary is missed.
const MAX_PROBES = 32;

/** Whether the faces form a plane map, and the result winds once round those that are wanted and not round the others. */
export function isSound(result: Shape, faces: Face[], operands: readonly Shape[], isFilled: FaceFilter): boolean {
  function isRightAt(probe: Ray2): boolean {
    const windings = operands.map((operand) => operand.windingIntersection(probe));
    return result.windingIntersection(probe) === (isFilled(windings) ? 1 : 0);
  }
  return isPlanar(faces) && faces.flatMap(boundariesOf).flatMap(probesBeside).every(isRightAt);
}

/** Euler's formula. It fails if edges cross without a vertex. */
function isPlanar(faces: readonly Face[]): boolean {
  const halves = faces.flatMap(halfEdgesOf);
  const vertexCount = new Set(halves.map(({ startVertex }) => startVertex)).size;
  const islandCount = faces.flatMap(({ holes }) => holes).length;
  return vertexCount - halves.length / 2 + faces.length === 1 + islandCount;
}

/** Rays from beside the largest segments of a boundary, on the side of its face. */
function probesBeside({ segments }: Boundary): Ray2[] {
  const sizeOf = ({ bounds }: Segment) => bounds.width + bounds.height;
  return segments
    .filter((segment) => sizeOf(segment) > PROBE_DISTANCE)
    .sort((a, b) => sizeOf(b) - sizeOf(a))
    .slice(0, MAX_PROBES)
    .map((segment) => movedSideways(segment.positionAt(OFF_CENTER), segment, OFF_CENTER, -PROBE_DISTANCE))
    .map((point) => new Ray2(point, Vector2.X_UNIT));
}
