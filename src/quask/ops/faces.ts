// Finds the regions into which edges that meet only at vertices divide the plane.
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import { sortEdges } from '#quask/ops/edgeOrder';
import type { Edge, HalfEdge, Vertex } from '#quask/ops/edges';
import { getDirectionalSegment, getReversed, listAt } from '#quask/ops/edges';
import Segment from '#quask/segments/Segment';

/** One closed walk along a face. */
export interface Boundary {
  readonly halfEdges: HalfEdge[];
  readonly segments: Segment[];
  /** Positive around a face, negative around a hole. */
  readonly signedArea: number;
}

export interface Face {
  /** Null for the face outside everything. */
  readonly boundary: Boundary | null;
  readonly holes: Boundary[];
}

/** The unbounded face comes first. */
export function findFaces(edges: readonly Edge[]): Face[] {
  const unbounded: Face = { boundary: null, holes: [] };
  const islands = groupConnected(walkBoundaries(edges)).map((boundaries) => {
    // The walk around the outside of an island takes back the area of all its faces.
    const outline = boundaries.reduce((a, b) => (a.signedArea <= b.signedArea ? a : b));
    const faces = boundaries.filter((boundary) => boundary !== outline).map((boundary) => ({ boundary, holes: [] }));
    return { outline, faces };
  });

  const bounded = islands.flatMap(({ faces }) => faces);
  const bySize = [...bounded].sort((a, b) => a.boundary.signedArea - b.boundary.signedArea);
  for (const { outline, faces } of islands) {
    // Another island that came near this vertex would have been cut there, and would be part of this one.
    const ray = new Ray2(outline.halfEdges[0].startVertex, Vector2.X_UNIT);
    const around: Face =
      bySize.find((face) => Segment.windingOfLoop(face.boundary.segments, ray) !== 0 && !faces.includes(face)) ??
      unbounded;
    around.holes.push(outline);
  }
  return [unbounded, ...bounded];
}

/** The boundary of a face, then its holes. */
export function boundariesOf({ boundary, holes }: Face): Boundary[] {
  return boundary ? [boundary, ...holes] : holes;
}

export function halfEdgesOf(face: Face): HalfEdge[] {
  return boundariesOf(face).flatMap(({ halfEdges }) => halfEdges);
}

function walkBoundaries(edges: readonly Edge[]): Boundary[] {
  const halves = edges.flatMap(({ forwardHalf, reversedHalf }) => [forwardHalf, reversedHalf]);
  const unwalked = findSuccessors(halves);
  const boundaries: Boundary[] = [];
  for (const first of halves) {
    const halfEdges: HalfEdge[] = [];
    for (let half = first; unwalked.has(half); ) {
      const next = unwalked.get(half)!;
      unwalked.delete(half);
      halfEdges.push(half);
      half = next;
    }
    if (halfEdges.length > 0) {
      const segments = halfEdges.map(getDirectionalSegment);
      boundaries.push({ halfEdges, segments, signedArea: Segment.signedAreaOfLoop(segments) });
    }
  }
  return boundaries;
}

/** For each half-edge the one that goes on along the same face: the next toward smaller angles from its way back. */
function findSuccessors(halves: readonly HalfEdge[]): Map<HalfEdge, HalfEdge> {
  const leaving = new Map<Vertex, HalfEdge[]>();
  for (const half of halves) {
    listAt(leaving, half.startVertex).push(half);
  }
  const successors = new Map<HalfEdge, HalfEdge>();
  for (const [vertex, unsorted] of leaving) {
    const sorted = sortEdges(vertex, unsorted);
    for (const [i, wayBack] of sorted.entries()) {
      successors.set(getReversed(wayBack), sorted.at(i - 1)!);
    }
  }
  return successors;
}

/** The boundaries of each connected part of the graph. */
function groupConnected(boundaries: readonly Boundary[]): Boundary[][] {
  const boundaryOf = new Map(
    boundaries.flatMap((boundary) => boundary.halfEdges.map((half) => [half, boundary] as const)),
  );
  const ungrouped = new Set(boundaries);
  const groups: Boundary[][] = [];
  for (const first of ungrouped) {
    const group = new Set([first]);
    for (const boundary of group) {
      ungrouped.delete(boundary);
      for (const half of boundary.halfEdges) {
        group.add(boundaryOf.get(getReversed(half))!);
      }
    }
    groups.push([...group]);
  }
  return groups;
}
