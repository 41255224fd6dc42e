// The order of the half-edges around the vertex that they leave. It is read from points a little way along them, not
// from tangents and curvatures: where curves touch, rounding decides those, while further on the curves have parted.
import Vector2 from '#mox/Vector2';
import type { HalfEdge, Vertex } from '#quask/ops/edges';
import { getDirectionalSegment, OFF_CENTER } from '#quask/ops/edges';
import Span from '#quask/segments/Span';

// How far out the direction of an edge is taken. Nearer: the gap between its end and the vertex bends the direction.
// Further: edges curl past one another by more than `CLEAR_ANGLE`.
const NEAR_DISTANCE = 1e-3;

// Edges whose directions differ by less than this may touch, and are followed until they have parted.
const CLEAR_ANGLE = 0.1;

interface Spoke {
  halfEdge: HalfEdge;
  spans: Span[];
  /** A distance from the vertex that the edge attains well before its end. */
  reach: number;
  direction: Vector2;
}

/** By growing angle, beginning anywhere. */
export function sortEdges(vertex: Vertex, leaving: readonly HalfEdge[]): readonly HalfEdge[] {
  if (leaving.length <= 2) {
    return leaving;
  }
  const spokes = leaving.map((halfEdge): Spoke => {
    const spans = Span.allOf(getDirectionalSegment(halfEdge));
    const reach = OFF_CENTER * Math.max(...spans.map(({ end }) => end.distance(vertex)));
    return { halfEdge, spans, reach, direction: offsetAt(Math.min(reach, NEAR_DISTANCE), spans, vertex) };
  });
  const zero = awayFromWidestGap(spokes.map(({ direction }) => direction.angle()));

  function edgeComparison(a: Spoke, b: Spoke): number {
    const difference = angleFrom(zero, a.direction) - angleFrom(zero, b.direction);
    if (Math.abs(difference) > CLEAR_ANGLE) {
      return difference;
    }
    const reach = Math.min(a.reach, b.reach);
    for (let distance = NEAR_DISTANCE; ; distance *= 4) {
      const [toA, toB] = [a, b].map(({ spans }) => offsetAt(Math.min(distance, reach), spans, vertex));
      if (!(distance < reach) || toA.distance(toB) > CLEAR_ANGLE * NEAR_DISTANCE) {
        return toB.crossScalar(toA);
      }
    }
  }

  return spokes.sort(edgeComparison).map(({ halfEdge }) => halfEdge);
}

/** From the vertex to where an edge first is at a distance from it. */
function offsetAt(distance: number, spans: readonly Span[], vertex: Vertex): Vector2 {
  const span = spans.find(({ end }) => end.distance(vertex) >= distance) ?? spans[0];
  return span.segment.positionAt(span.solve((point) => point.distance(vertex) - distance)).subtract(vertex);
}

/** Angles measured from this direction jump by 2π where no edge is near. */
function awayFromWidestGap(angles: number[]): Vector2 {
  angles.sort((a, b) => a - b);
  const gaps = angles.map((angle, i) => (angles[i + 1] ?? angles[0] + 2 * Math.PI) - angle);
  const widest = Math.max(...gaps);
  return Vector2.createPolar(-1, angles[gaps.indexOf(widest)] + widest / 2);
}

function angleFrom(zero: Vector2, direction: Vector2): number {
  return Math.atan2(zero.crossScalar(direction), zero.dot(direction));
}
