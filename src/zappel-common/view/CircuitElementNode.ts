// What the views of all elements share: the Delete key, the end of a drag, selection by a tap, and redrawing at most
// once a frame. A change of the model only marks the node, and `step` does the work.
import type Fennick from '#fennick/Fennick';
import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Event from '#vellar/input/Event';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import kindOf from '#zappel-common/model/kindOf';
import type Vertex from '#zappel-common/model/Vertex';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import { tabStopOptions, takeDeleteKey } from '#zappel-common/view/deleteKey';
import PressElsewhere from '#zappel-common/view/PressElsewhere';
import VertexDragHandler from '#zappel-common/view/VertexDragHandler';
import zappelCommon from '#zappel-common/zappelCommon';

const NOT_INTERACTIVE_OPACITY = 0.5;

abstract class CircuitElementNode<E extends CircuitElement = CircuitElement> extends Node {
  /** Null for a node that is only a picture, as an icon is: it is no Tab stop and takes no keys. */
  readonly circuit: Circuit | null;
  readonly circuitElement: E;
  dragHandler: VertexDragHandler | null = null;

  /** Whether `updateRender` is due. */
  dirty = true;

  protected readonly disposeActions = this.cleanup;

  private readonly dueUpdates = new Set<() => void>();
  private readonly pressElsewhere = this.disposeActions.own(
    new PressElsewhere(() => this.circuit?.selectedCircuitElementProperty.set(null)),
  );

  constructor(circuit: Circuit | null, circuitElement: E, options?: NodeOptions) {
    super();
    this.circuit = circuit;
    this.circuitElement = circuitElement;
    this.mutate({ ...(circuit && tabStopOptions(kindOf(circuitElement).label)), ...options });

    if (circuit) {
      const keyListener = { keydown: (event: Event<KeyboardEvent>) => this.removeAtDeleteKey(event, circuit) };
      this.addInputListener(keyListener);
      this.disposeActions.add(() => this.removeInputListener(keyListener));
    }
    this.disposeActions.listen(circuitElement.vertexMovedEmitter, () => this.markAsDirty());
    this.updateOpacityOnInteractiveChange();
  }

  /** Fits the drawing to the element's vertices. */
  abstract updateRender(): void;

  markAsDirty(): void {
    this.dirty = true;
  }

  step(): void {
    if (this.dirty) {
      this.dirty = false;
      this.updateRender();
    }
    if (this.dueUpdates.size > 0) {
      for (const update of this.dueUpdates) {
        update();
      }
      this.dueUpdates.clear();
    }
  }

  /** Whether a meter's probe at this point of the layer touches the element. */
  containsSensorPoint(point: Vector2): boolean {
    this.step();
    return this.containsPoint(point);
  }

  updateOpacityOnInteractiveChange(): void {
    this.disposeActions.link(this.circuitElement.interactiveProperty, (isInteractive) =>
      this.setOpacity(isInteractive ? 1 : NOT_INTERACTIVE_OPACITY),
    );
  }

  /** Puts the element back into its toolbox, or else joins the vertices where they have snapped. */
  endDrag(
    event: Event | null,
    _draggedNode: Node,
    vertices: readonly Vertex[],
    screenView: CircuitScreen,
    layer: CircuitLayerNode,
    startPoint: Vector2,
    hasMoved: boolean,
  ): void {
    const { circuit } = layer;
    if (!this.circuitElement.interactiveProperty.value) {
      return;
    }
    if (screenView.canNodeDropInToolbox(this)) {
      circuit.circuitElements.remove(this.circuitElement);
      return;
    }
    for (const vertex of vertices) {
      if (circuit.vertices.contains(vertex)) {
        layer.endDrag(event, vertex, hasMoved);
      }
    }
    if (event) {
      this.selectCircuitElementNodeWhenNear(event, layer, startPoint);
    }
  }

  /** A tap selects the element, until a press outside it and the edit area. Any other release clears the selection. */
  selectCircuitElementNodeWhenNear(event: Event, layer: CircuitLayerNode, startPoint: Vector2): void {
    const isTap = this.dragHandler?.isTap(event, startPoint);
    layer.circuit.selectedCircuitElementProperty.set(isTap ? this.circuitElement : null);
    if (isTap) {
      this.focus();
      this.pressElsewhere.start([this, layer.screenView.circuitElementEditContainerNode]);
    }
  }

  /** Lets a press on the handle, or the one that took the element out of a toolbox, drag it by those vertices. */
  protected addDragHandler(
    handle: Node,
    getVertices: () => Vertex[],
    screenView: CircuitScreen,
    layer: CircuitLayerNode,
    fennick: Fennick,
  ): void {
    const handler = new VertexDragHandler(layer, {
      getVertices: () => (this.circuitElement.interactiveProperty.value ? getVertices() : []),
      drop: (event, { vertices, startPoint, hasMoved }) =>
        this.endDrag(event, handle, vertices, screenView, layer, startPoint, hasMoved),
      fennick: fennick.createFennick('dragHandler'),
    });
    this.dragHandler = this.disposeActions.own(handler);
    handle.addInputListener(handler);
    this.disposeActions.listen(this.circuitElement.startDragEmitter, (event) => handler.startDrag(event));
  }

  /**
   * Runs `update` now, and at the next step whenever one of the properties has changed: a dragged wire changes every
   * current several times a frame. Returns the function that makes it due.
   */
  protected updateOnceAFrame(properties: ReadOnlyProperty<unknown>[], update: () => void): () => void {
    const markDue = () => void this.dueUpdates.add(update);
    for (const property of properties) {
      this.disposeActions.lazyLink(property, markDue);
    }
    update();
    return markDue;
  }

  private removeAtDeleteKey(event: Event<KeyboardEvent>, circuit: Circuit): void {
    const { startVertexProperty, endVertexProperty } = this.circuitElement;
    if (takeDeleteKey(event) && !startVertexProperty.value.isDragged && !endVertexProperty.value.isDragged) {
      circuit.circuitElements.remove(this.circuitElement);
    }
  }
}

zappelCommon.register('CircuitElementNode', CircuitElementNode);
export default CircuitElementNode;
