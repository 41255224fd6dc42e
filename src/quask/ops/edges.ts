// The edges of the graph on which boolean operations work. An edge is a segment between two vertices, seen as two
// half-edges, one for each direction; the face of a half-edge lies toward (-y, x) of its direction (x, y).
import type Vector2 from '#mox/Vector2';
import type Segment from '#quask/segments/Segment';

/** Edges meet where they hold the very same point object. A segment's own end may lie a little beside it. */
export type Vertex = Vector2;

export interface Edge {
  readonly segment: Segment;
  readonly forwardHalf: HalfEdge;
  readonly reversedHalf: HalfEdge;
}

export interface HalfEdge {
  readonly edge: Edge;
  readonly isReversed: boolean;
  readonly startVertex: Vertex;
  readonly endVertex: Vertex;
}

/** Where an edge is sampled. Drawings put their touches at halves and quarters, so this is no simple fraction. */
export const OFF_CENTER = 0.381966;

export function createEdge(segment: Segment, startVertex: Vertex, endVertex: Vertex): Edge {
  const edge = { segment } as { segment: Segment; forwardHalf: HalfEdge; reversedHalf: HalfEdge };
  edge.forwardHalf = { edge, isReversed: false, startVertex, endVertex };
  edge.reversedHalf = { edge, isReversed: true, startVertex: endVertex, endVertex: startVertex };
  return edge;
}

export function getReversed({ edge, isReversed }: HalfEdge): HalfEdge {
  return isReversed ? edge.forwardHalf : edge.reversedHalf;
}

export function getDirectionalSegment({ edge, isReversed }: HalfEdge): Segment {
  return isReversed ? edge.segment.reversed() : edge.segment;
}

/** The list under a key, made when it is first asked for. */
export function listAt<Key, Value>(lists: Map<Key, Value[]>, key: Key): Value[] {
  let list = lists.get(key);
  if (list === undefined) {
    list = [];
    lists.set(key, list);
  }
  return list;
}
