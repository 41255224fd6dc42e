// The steps after which edges meet at vertices only. Every place where edges meet becomes a vertex, and every edge is
// cut at the vertices that lie on it: that one rule serves crossings, loops, T-junctions and shared stretches alike.
// All distances are lengths, not shares of t, so long and short edges are treated the same.
import type Vector2 from '#mox/Vector2';
import type { Edge, HalfEdge, Vertex } from '#quask/ops/edges';
import { createEdge, listAt, OFF_CENTER } from '#quask/ops/edges';
import type Vertices from '#quask/ops/Vertices';
import Cubic from '#quask/segments/Cubic';
import Line from '#quask/segments/Line';
import Segment from '#quask/segments/Segment';
import Span from '#quask/segments/Span';

/** The half-edges that take the place of an edge, in its direction. */
export type Rewrite = (edge: Edge) => HalfEdge[];

interface Cut {
  t: number;
  vertex: Vertex;
}

// A point within so many merge distances of an edge lies on it. A crossing may have been merged into a vertex that is
// one such distance off its edges, and `locate` overestimates by up to √2.
const ON_EDGE_FACTOR = 1.5;

// Parameters closer than this differ by rounding.
const SAME_T = 1e-10;

/** Where edges cross or touch one another or themselves. Each pair whose boxes meet is searched once. */
export function findCrossings(edges: readonly Edge[]): Vector2[] {
  const segments = edges.map(({ segment }) => segment).sort((a, b) => a.bounds.minX - b.bounds.minX);
  return segments.flatMap((a, i) => {
    const loop = a instanceof Cubic ? a.getSelfIntersection() : null;
    const crossings = loop ? [loop] : [];
    for (let j = i + 1; j < segments.length && segments[j].bounds.minX <= a.bounds.maxX; j++) {
      if (a.bounds.intersectsBounds(segments[j].bounds)) {
        crossings.push(...Segment.intersect(a, segments[j]));
      }
    }
    return crossings.map(({ point }) => point);
  });
}

/** Cuts edges at the vertices on them. An edge that never leaves its vertex is dropped. */
export function cuttingAt(vertices: Vertices): Rewrite {
  return (edge) => {
    const cuts = findCuts(edge, vertices);
    if (cuts.length === 2) {
      return [edge.forwardHalf];
    }
    return cuts.slice(1).map((to, i) => {
      const from = cuts[i];
      // Two vertices can lie on either side of one place, and a piece between them would have no direction.
      const isPlace = to.t - from.t < SAME_T;
      const piece = isPlace ? new Line(from.vertex, to.vertex) : edge.segment.slice(from.t, to.t);
      return createEdge(piece, from.vertex, to.vertex).forwardHalf;
    });
  };
}

/** Puts, for each edge, the first one that runs the same way between the same vertices, whatever its kind. */
export function mergingOverlaps({ mergeDistance }: Vertices): Rewrite {
  const tolerance = ON_EDGE_FACTOR * mergeDistance;
  const leaving = new Map<Vertex, HalfEdge[]>();
  return ({ forwardHalf, reversedHalf }) => {
    const twin = listAt(leaving, forwardHalf.startVertex).find((other) => runsAlong(forwardHalf, other, tolerance));
    if (twin === undefined) {
      listAt(leaving, forwardHalf.startVertex).push(forwardHalf);
      listAt(leaving, reversedHalf.startVertex).push(reversedHalf);
    }
    return [twin ?? forwardHalf];
  };
}

/** The vertices that an edge passes, from its start to its end. Neighbors have a piece of some size between them. */
function findCuts({ segment, forwardHalf }: Edge, vertices: Vertices): Cut[] {
  const tolerance = ON_EDGE_FACTOR * vertices.mergeDistance;
  const passed: Cut[] = [];
  for (const span of Span.allOf(segment)) {
    for (const vertex of vertices.around(span.bounds, tolerance)) {
      const t = locate(span, vertex, tolerance);
      if (t > 0 && t < 1) {
        passed.push({ t, vertex });
      }
    }
  }
  const isSameVisit = (a: Cut, b: Cut) =>
    a.vertex === b.vertex && segment.positionAt(a.t + (b.t - a.t) * OFF_CENTER).distance(a.vertex) < 2 * tolerance;

  const cuts = [{ t: 0, vertex: forwardHalf.startVertex }];
  for (const cut of passed.sort((a, b) => a.t - b.t)) {
    if (!isSameVisit(cuts.at(-1)!, cut)) {
      cuts.push(cut);
    }
  }
  const end = { t: 1, vertex: forwardHalf.endVertex };
  return [...(isSameVisit(cuts.at(-1)!, end) ? cuts.slice(0, -1) : cuts), end];
}

function runsAlong(half: HalfEdge, other: HalfEdge, tolerance: number): boolean {
  const { bounds } = half.edge.segment;
  if (half.endVertex !== other.endVertex || !bounds.equalsEpsilon(other.edge.segment.bounds, 3 * tolerance)) {
    return false;
  }
  const spans = Span.allOf(other.edge.segment);
  const [early, middle, late] = [0.2, 0.5, 0.8].map((t) => {
    const point = half.edge.segment.positionAt(t);
    return spans.map((span) => locate(span, point, tolerance)).find((otherT) => otherT >= 0) ?? Number.NaN;
  });
  // Edges that come back to about where they began can have the same ends and still run against one another.
  const isOpposite = bounds.width + bounds.height > 10 * tolerance && early < late === other.isReversed;
  return !Number.isNaN(early + middle + late) && !isOpposite;
}

/** The parameter at which a span passes a point, or NaN. */
function locate(span: Span, point: Vector2, tolerance: number): number {
  // The span advances steadily along the diagonal of its quadrant.
  const xSign = span.end.x < span.start.x ? -1 : 1;
  const ySign = span.end.y < span.start.y ? -1 : 1;
  const t = span.solve(({ x, y }) => xSign * (x - point.x) + ySign * (y - point.y));
  return span.segment.positionAt(t).distance(point) < tolerance ? t : Number.NaN;
}
