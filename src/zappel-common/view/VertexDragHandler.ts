// Every drag in a circuit is one of vertices: a ring holds its own, a fixed element its end, a wire both of its ends.
// The layer moves them, with all that is fixed to them. No second pointer can take hold of any of that meanwhile.
import type Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import type Event from '#vellar/input/Event';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import type Vertex from '#zappel-common/model/Vertex';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';

export interface VertexDrag {
  /** Those that the pointer holds. */
  readonly vertices: readonly Vertex[];
  /** In page coordinates. */
  readonly startPoint: Vector2;
  hasMoved: boolean;
}

export interface VertexDragHandlerOptions {
  /** Asked at each press. None: there is no drag. */
  getVertices(): Vertex[];
  /** Whether the free end of a fixed element turns that element. */
  canRotate?: boolean;
  drop(event: Event, drag: VertexDrag): void;
  fennick: Fennick;
}

export default class VertexDragHandler extends SimpleDragHandler {
  private readonly layer: CircuitLayerNode;
  private readonly getVertices: () => Vertex[];
  private lastDrag: VertexDrag = { vertices: [], startPoint: Vector2.ZERO, hasMoved: false };

  /** All that moves with the pointer, as it was at the press: by the end, elements may have left the circuit. */
  private marked: Vertex[] = [];

  constructor(layer: CircuitLayerNode, { getVertices, canRotate = false, drop, fennick }: VertexDragHandlerOptions) {
    super({
      allowTouchSnag: true,
      drag: ({ pointer }) => {
        this.lastDrag.hasMoved = true;
        for (const vertex of this.lastDrag.vertices) {
          layer.dragVertex(pointer.point!, vertex, canRotate);
        }
      },
      end: (event) => {
        drop(event, this.lastDrag);
        this.unmark();
      },
      fennick,
    });
    this.layer = layer;
    this.getVertices = getVertices;
  }

  override startDrag(event: Event): void {
    const { layer } = this;
    const vertices = this.getVertices();
    if (this.dragging || vertices.length === 0 || !vertices.every((vertex) => layer.canDragVertex(vertex))) {
      return;
    }
    const startPoint = event.pointer.point!;
    this.lastDrag = { vertices, startPoint, hasMoved: false };
    this.marked = vertices.flatMap((vertex) => layer.setVerticesDragging(vertex));
    for (const vertex of vertices) {
      layer.startDragVertex(startPoint, vertex);
    }
    super.startDrag(event);
  }

  /** Whether the release that is being reported ends a tap. A canceled or interrupted drag is none. */
  isTap({ pointer }: Event, startPoint: Vector2): boolean {
    return !this.interrupted && pointer.point!.distance(startPoint) < ZAPKCConstants.TAP_THRESHOLD;
  }

  /** A drag in progress lets go of its vertices, and joins nothing. */
  override dispose(): void {
    this.unmark();
    super.dispose();
  }

  private unmark(): void {
    for (const vertex of this.marked.splice(0)) {
      vertex.isDragged = false;
    }
  }
}
