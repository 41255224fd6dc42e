// Boolean operations on shapes, which keep true curves. The outlines of the operands are cut into a graph whose edges
// meet only at vertices; each face of that graph learns every operand's winding number, and the result is the border
// of the faces that the operation wants. An operand covers what it winds around, in either direction.
import type { Edge, HalfEdge } from '#quask/ops/edges';
import { createEdge, getDirectionalSegment, getReversed, OFF_CENTER } from '#quask/ops/edges';
import type { Face } from '#quask/ops/faces';
import { boundariesOf, findFaces, halfEdgesOf } from '#quask/ops/faces';
import type { Rewrite } from '#quask/ops/planar';
import { cuttingAt, findCrossings, mergingOverlaps } from '#quask/ops/planar';
import { toOutline, toSubpath } from '#quask/ops/results';
import Vertices from '#quask/ops/Vertices';
import { isSound } from '#quask/ops/verification';
import quask from '#quask/quask';
import type Shape from '#quask/Shape';
import Line from '#quask/segments/Line';
import type Segment from '#quask/segments/Segment';
import type Subpath from '#quask/util/Subpath';

/** The winding number of each operand in one face, by the operand's index. */
export type WindingMap = readonly number[];

/** Whether a face belongs to the result. It must be false where all windings are 0. */
export type FaceFilter = (windings: WindingMap) => boolean;

/** Which pieces of the clipped shape are kept. */
export interface ClipOptions {
  /** Those outside the clip area; false by default. */
  includeExterior?: boolean;
  /** Those on its outline; true by default. */
  includeBoundary?: boolean;
  /** Those inside; true by default. */
  includeInterior?: boolean;
}

/** One subpath of an operand, traced through the graph. */
interface Loop {
  readonly shapeId: number;
  readonly closed: boolean;
  halfEdges: HalfEdge[];
}

// Points closer than the first of these are one vertex. Larger: fine details vanish. Smaller: where curves touch,
// rounding makes several vertices of one contact. Outlines that lie just that far apart merge here and part there, and
// may leave a tangle; the next distance then decides them one way or the other.
const MERGE_DISTANCES = [1e-5, 1e-7, 1e-3];

const isInside = (winding: number) => winding !== 0;

class Graph {
  static readonly BINARY_NONZERO_UNION: FaceFilter = (windings) => windings.some(isInside);
  static readonly BINARY_NONZERO_INTERSECTION: FaceFilter = (windings) => windings.every(isInside);
  static readonly BINARY_NONZERO_DIFFERENCE: FaceFilter = ([first, second]) => isInside(first) && !isInside(second);
  static readonly BINARY_NONZERO_XOR: FaceFilter = (windings) => windings.filter(isInside).length % 2 === 1;

  private readonly _vertices: Vertices;
  private readonly _loops: Loop[] = [];
  private _shapeCount = 0;

  private constructor(mergeDistance: number) {
    this._vertices = new Vertices(mergeDistance);
  }

  /** Outlines have a positive signed area and are followed by their holes, which have a negative one. */
  static binaryResult(first: Shape, second: Shape, isFilled: FaceFilter): Shape {
    return Graph.combine([first, second], isFilled);
  }

  static unionNonZero(shapes: readonly Shape[]): Shape {
    return Graph.combine(shapes, Graph.BINARY_NONZERO_UNION);
  }

  static intersectionNonZero(shapes: readonly Shape[]): Shape {
    return Graph.combine(shapes, Graph.BINARY_NONZERO_INTERSECTION);
  }

  /** What an odd number of the shapes cover. */
  static xorNonZero(shapes: readonly Shape[]): Shape {
    return Graph.combine(shapes, Graph.BINARY_NONZERO_XOR);
  }

  /** The same area with outlines that neither cross nor overlap. */
  static simplifyNonZero(shape: Shape): Shape {
    return Graph.unionNonZero([shape]);
  }

  /** The chosen pieces of a shape's segments, in their order and direction, each closed if its subpath was. */
  static clipShape(clipArea: Shape, shape: Shape, options: ClipOptions = {}): Shape {
    const { includeExterior = false, includeBoundary = true, includeInterior = true } = options;
    const area = Graph.simplifyNonZero(clipArea);
    const graph = new Graph(MERGE_DISTANCES[0]);
    const clipped = graph.addShape(shape, { ensureClosed: false });
    const border = graph.addShape(area);
    graph.makePlanar();

    const borderEdges = new Set(edgesOf(border));
    function isKept({ edge }: HalfEdge): boolean {
      if (borderEdges.has(edge)) {
        return includeBoundary;
      }
      return area.containsPoint(edge.segment.positionAt(OFF_CENTER)) ? includeInterior : includeExterior;
    }
    return new quask.Shape(clipped.flatMap((loop) => keptPieces(loop, isKept)));
  }

  private static combine(shapes: readonly Shape[], isFilled: FaceFilter, attempt = 0): Shape {
    const graph = new Graph(MERGE_DISTANCES[attempt]);
    for (const shape of shapes) {
      graph.addShape(shape);
    }
    graph.makePlanar();
    const windingMaps = graph.computeWindingMaps();
    const faces = [...windingMaps.keys()];
    const result = graph.facesToShape(faces.filter((face) => isFilled(windingMaps.get(face)!)));

    if (isSound(result, faces, shapes, isFilled)) {
      return result;
    }
    if (attempt + 1 < MERGE_DISTANCES.length) {
      return Graph.combine(shapes, isFilled, attempt + 1);
    }
    console.warn('A combined shape may be wrong where outlines nearly coincide: make them equal or set them apart.');
    return result;
  }

  private addShape(shape: Shape, { ensureClosed = true } = {}): Loop[] {
    const shapeId = this._shapeCount++;
    const loops = shape.subpaths.map(({ segments, closed }) => {
      const halfEdges = segments.map((segment) => this.createHalfEdge(segment));
      return { shapeId, closed, halfEdges: ensureClosed ? this.closeGaps(halfEdges) : halfEdges };
    });
    this._loops.push(...loops);
    return loops;
  }

  private createHalfEdge(segment: Segment): HalfEdge {
    return createEdge(segment, this._vertices.at(segment.start), this._vertices.at(segment.end)).forwardHalf;
  }

  private closeGaps(chain: readonly HalfEdge[]): HalfEdge[] {
    return chain.flatMap((half, i) => {
      const { startVertex: next } = chain[(i + 1) % chain.length];
      return half.endVertex === next
        ? half
        : [half, createEdge(new Line(half.endVertex, next), half.endVertex, next).forwardHalf];
    });
  }

  // Shared stretches go first, because the search for crossings is slow and vague along them.
  private makePlanar(): void {
    this.cutAndMerge();
    for (const point of findCrossings(edgesOf(this._loops))) {
      this._vertices.at(point);
    }
    this.cutAndMerge();
  }

  private cutAndMerge(): void {
    this.replaceEdges(cuttingAt(this._vertices));
    this.replaceEdges(mergingOverlaps(this._vertices));
  }

  private replaceEdges(rewrite: Rewrite): void {
    const replacements = new Map(edgesOf(this._loops).map((edge) => [edge, rewrite(edge)]));
    for (const loop of this._loops) {
      loop.halfEdges = loop.halfEdges.flatMap(({ edge, isReversed }) => {
        const replacement = replacements.get(edge)!;
        return isReversed ? replacement.map(getReversed).reverse() : replacement;
      });
    }
  }

  /** For each edge, by how much each operand's winding number is greater on the side of its forward half. */
  private computeDifferentials(): Map<Edge, number[]> {
    const differentials = new Map(edgesOf(this._loops).map((edge) => [edge, Array<number>(this._shapeCount).fill(0)]));
    for (const { shapeId, halfEdges } of this._loops) {
      for (const { edge, isReversed } of halfEdges) {
        differentials.get(edge)![shapeId] += isReversed ? -1 : 1;
      }
    }
    return differentials;
  }

  /** Spreads from the unbounded face, where nothing winds, across the edges. */
  private computeWindingMaps(): Map<Face, WindingMap> {
    const differentials = this.computeDifferentials();
    // An edge that changes no winding bounds nothing. Spikes and bridges between islands are among those.
    const bounding = [...differentials].filter(([, steps]) => steps.some((step) => step !== 0));
    const faces = findFaces(bounding.map(([edge]) => edge));
    const faceOf = new Map(faces.flatMap((face) => halfEdgesOf(face).map((half) => [half, face] as const)));

    const windingMaps = new Map<Face, WindingMap>([[faces[0], Array<number>(this._shapeCount).fill(0)]]);
    for (const [face, windings] of windingMaps) {
      for (const half of halfEdgesOf(face)) {
        const neighbor = faceOf.get(getReversed(half))!;
        if (!windingMaps.has(neighbor)) {
          const sign = half.isReversed ? 1 : -1;
          windingMaps.set(
            neighbor,
            differentials.get(half.edge)!.map((step, shapeId) => windings[shapeId] + sign * step),
          );
        }
      }
    }
    return windingMaps;
  }

  /** Without the edges between them, neighboring faces grow together. */
  private facesToShape(faces: readonly Face[]): Shape {
    const inside = new Set(faces.flatMap(halfEdgesOf));
    const border = edgesOf(this._loops).filter(
      (edge) => inside.has(edge.forwardHalf) !== inside.has(edge.reversedHalf),
    );
    const merged = findFaces(border).filter(({ boundary }) => boundary && inside.has(boundary.halfEdges[0]));
    return new quask.Shape(merged.flatMap(boundariesOf).map(toOutline));
  }
}

function edgesOf(loops: readonly Loop[]): Edge[] {
  return [...new Set(loops.flatMap(({ halfEdges }) => halfEdges.map(({ edge }) => edge)))];
}

function keptPieces({ halfEdges, closed }: Loop, isKept: (half: HalfEdge) => boolean): Subpath[] {
  const pieces: Segment[][] = [[]];
  for (const half of halfEdges) {
    if (isKept(half)) {
      pieces.at(-1)!.push(getDirectionalSegment(half));
    } else {
      pieces.push([]);
    }
  }
  return pieces.filter((piece) => piece.length > 0).map((piece) => toSubpath(piece, closed));
}

quask.register('Graph', Graph);
export default Graph;
