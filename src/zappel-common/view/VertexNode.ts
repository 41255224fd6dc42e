// The dashed ring by which a vertex is dragged, selected and cut: red on a free end, black on a junction.
import connectionString from 'string!ZAPPEL_COMMON/connection';
import type Fennick from '#fennick/Fennick';
import { toFixed } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type RoundPushButton from '#trell/buttons/RoundPushButton';
import type Event from '#vellar/input/Event';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';
import type Circuit from '#zappel-common/model/Circuit';
import type Vertex from '#zappel-common/model/Vertex';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import { tabStopOptions, takeDeleteKey } from '#zappel-common/view/deleteKey';
import highlightStyle from '#zappel-common/view/highlightStyle';
import once from '#zappel-common/view/once';
import PressElsewhere from '#zappel-common/view/PressElsewhere';
import toSprite from '#zappel-common/view/toSprite';
import VertexDragHandler, { type VertexDrag } from '#zappel-common/view/VertexDragHandler';
import ZAPKCQueryParameters from '#zappel-common/ZAPKCQueryParameters';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

const VERTEX_RADIUS = 16;
const HIGHLIGHT_RADIUS = 30;
/**
 * Relative to the vertex, which is this node's origin: the label ends 30 above it, clear of the
 * ring's radius of 16.
 */
const LABEL_BOTTOM = new Vector2(0, -30);
const CUT_BUTTON_DISTANCE = 70;
/**
 * The cut button's direction when the arms of the vertex cancel out.
 */
const UP = new Vector2(0, -1);

/**
 * updateStroke asks with hasChild which ring is shown, so both calls and all nodes have to get the
 * same two rings.
 */
const getRings = once(() => ({ junction: drawRing('black'), freeEnd: drawRing('red') }));

class VertexNode extends Node {
  static readonly VERTEX_RADIUS = VERTEX_RADIUS;

  readonly circuit: Circuit;
  readonly circuitLayerNode: CircuitLayerNode;
  readonly vertex: Vertex;
  /** The layer's, which the selected vertex borrows. */
  readonly cutButton: RoundPushButton;
  readonly dragHandler: VertexDragHandler;
  readonly voltageReadoutText: Text | null;
  /** In the layer's `highlightLayer` while the vertex is selected. */
  readonly highlightNode = new Circle(HIGHLIGHT_RADIUS, highlightStyle);

  /** During a drag, from the vertex's unsnapped position to the pointer. The layer keeps it. */
  startOffset: Vector2 | null = null;

  /**
   * Deselects the vertex. drop starts it after a tap and stops it after a drag.
   */
  private readonly pressElsewhere = new PressElsewhere(() => this.vertex.selectedProperty.set(false));

  constructor(layer: CircuitLayerNode, vertex: Vertex, fennick: Fennick) {
    super({ ...tabStopOptions(connectionString), cursor: 'pointer', fennick });
    this.circuit = layer.circuit;
    this.circuitLayerNode = layer;
    this.vertex = vertex;
    this.cutButton = layer.cutButton;
    // Has to be set before the links below, because the first of them runs updateStroke at once,
    // and that puts the label among the children.
    this.voltageReadoutText = ZAPKCQueryParameters.vertexDisplay ? this.createLabel() : null;

    this.dragHandler = new VertexDragHandler(layer, {
      getVertices: () => [vertex],
      canRotate: true,
      drop: (event, drag) => this.drop(event, drag),
      fennick: fennick.createFennick('dragHandler'),
    });
    this.inputListeners = [this.dragHandler, { keydown: (event) => this.keydownListener(event) }];

    const { cleanup } = this;
    // Links run at once and bring the ring, position and selection up to date. Only draggability
    // is lazy: at construction there is no drag to interrupt.
    cleanup.link(vertex.attachableProperty, () => this.updateStroke());
    cleanup.link(vertex.interactiveProperty, (isInteractive) => this.setPickable(isInteractive));
    cleanup.lazyLink(vertex.draggableProperty, (isDraggable) => this.setDraggable(isDraggable));
    cleanup.link(vertex.positionProperty, () => this.updateVertexNodePosition());
    cleanup.link(vertex.selectedProperty, (isSelected) => this.updateSelected(isSelected));
    cleanup.listen(vertex.relayerEmitter, () => this.moveToFront());
  }

  static get webglSpriteNodes(): readonly Node[] {
    return Object.values(getRings());
  }

  /** The layer calls it in the step after a change of the circuit or of the visible area. */
  followCircuit(): void {
    this.updateStroke();
    if (this.vertex.selectedProperty.value) {
      this.updateCutButton();
    }
  }

  updateStroke(): void {
    if (this.isDisposed) {
      return;
    }
    // Two or more elements make a junction. One element, or none, gives the red ring.
    const ring = this.circuit.countCircuitElements(this.vertex) > 1 ? getRings().junction : getRings().freeEnd;
    // The children are replaced only when the ring changes color: going from 1 to 2 elements swaps
    // them, from 2 to 3 leaves them alone.
    if (!this.hasChild(ring)) {
      this.children = this.voltageReadoutText ? [ring, this.voltageReadoutText] : [ring];
    }
    this.visible = this.vertex.attachableProperty.value;
  }

  updateSelected(isSelected: boolean): void {
    // Comes first, so that the highlight and the button are in their layers before they are
    // placed. Deselecting needs no more than this.
    this.showSelected(isSelected);
    if (isSelected) {
      for (const element of this.circuit.getNeighborCircuitElements(this.vertex)) {
        element.vertexSelectedEmitter.emit();
      }
      this.moveToFront();
      this.focus();
      this.updateCutButton();
      // The highlight does not follow the vertex while that is unselected, so it may still stand
      // at an old position.
      this.updateVertexNodePosition();
    }
  }

  updateVertexNodePosition(): void {
    const position = this.vertex.positionProperty.value;
    this.translation = position;
    if (this.vertex.selectedProperty.value) {
      this.highlightNode.translation = position;
      this.updateCutButtonPosition();
    }
  }

  /** On the side that the vertex's elements leave free, and wholly in view. */
  updateCutButtonPosition(): void {
    const position = this.vertex.positionProperty.value;
    // A vector of its own, because add() changes it in place. The shared Vector2.ZERO would be
    // spoiled.
    const away = new Vector2(0, 0);
    for (const neighbor of this.circuit.getNeighboringVertices(this.vertex)) {
      const arm = position.minus(neighbor.positionProperty.value);
      // A neighbor at the same position gives no direction and is left out.
      if (arm.magnitude() > 0) {
        away.add(arm.normalized());
      }
    }
    // Each arm counts as a unit vector, whatever its length. For a vertex at (0, 0) with one
    // neighbor at (-100, 0) the sum is (1, 0) and the button goes to (70, 0). With a second
    // neighbor at (50, 0) the sum vanishes, and it goes to (0, -70).
    const center = position.plus((away.magnitude() < 1e-6 ? UP : away).withMagnitude(CUT_BUTTON_DISTANCE));
    const bounds = this.circuitLayerNode.visibleBoundsInCircuitCoordinateFrameProperty.value;
    // Shrinking the visible area by half the button's width keeps its edge inside: a button 40
    // wide has its center at least 20 from each border.
    this.cutButton.center = bounds.eroded(this.cutButton.width / 2).closestPointTo(center);
  }

  /** Cuts this vertex, which Tab may have reached without selecting it. */
  keydownListener(event: Event<KeyboardEvent>): void {
    if (takeDeleteKey(event)) {
      this.circuit.cutVertex(this.vertex);
    }
  }

  clearClickListeners(): void {
    this.pressElsewhere.stop();
  }

  /**
   * Only the loss of draggability matters here. It ends a drag in progress, and isTap then refuses
   * to take the release for a tap.
   */
  setDraggable(isDraggable: boolean): void {
    if (!isDraggable) {
      this.dragHandler.interrupt();
    }
  }

  override dispose(): void {
    // Gives the layer its cut button back and takes the highlight out while the node is still
    // intact. Disposing the drag handler then releases vertices that are still marked as dragged.
    this.showSelected(false);
    this.clearClickListeners();
    this.inputListeners = [];
    this.dragHandler.dispose();
    super.dispose();
  }

  private drop(event: Event, { startPoint, hasMoved }: VertexDrag): void {
    // Decided before endDrag, which can lead to the disposal of this node and its drag handler.
    const isTap = this.vertex.interactiveProperty.value && this.dragHandler.isTap(event, startPoint);
    this.circuitLayerNode.endDrag(event, this.vertex, hasMoved);

    // It may have gone back into a toolbox with its element.
    if (this.isDisposed) {
      return;
    }
    // A tap on a vertex that is already selected leaves it selected. A drag deselects it.
    this.vertex.selectedProperty.set(isTap);
    if (isTap) {
      this.pressElsewhere.start([this, this.cutButton]);
    } else {
      this.clearClickListeners();
    }
  }

  /** A vertex that never had the cut button must not take it from the one that does. */
  private showSelected(isSelected: boolean): void {
    const { highlightLayer, buttonLayer } = this.circuitLayerNode;
    // The highlight belongs to this vertex alone, so its presence in the layer tells whether this
    // vertex is the one that has the button. It also makes repeated calls harmless.
    if (isSelected !== highlightLayer.hasChild(this.highlightNode)) {
      ZAPKCUtil.setInSceneGraph(isSelected, highlightLayer, this.highlightNode);
      ZAPKCUtil.setInSceneGraph(isSelected, buttonLayer, this.cutButton);
    }
  }

  private updateCutButton(): void {
    const count = this.circuit.countCircuitElements(this.vertex);
    // A junction can be cut. A single element can be cut off only where the vertex is not
    // draggable: a free end that can be dragged, or a vertex without elements, disables the
    // button.
    this.cutButton.enabled = count > 1 || (count === 1 && !this.vertex.draggableProperty.value);
    this.updateCutButtonPosition();
  }

  private createLabel(): Text {
    const label = new Text('', { font: new QorvFont(18), pickable: false });
    this.cleanup.link(this.vertex.voltageProperty, (voltage) => {
      // Any display mode other than 'voltage' shows the index.
      label.text = ZAPKCQueryParameters.vertexDisplay === 'voltage' ? `${toFixed(voltage, 3)}V` : this.vertex.index;
      // Set again after each new text, because a change of width would shift the label off center.
      label.centerBottom = LABEL_BOTTOM;
    });
    return label;
  }
}

function drawRing(stroke: string): Node {
  // The circumference is about 100.5 and a dash with its gap takes 10, so ten dashes close the
  // ring almost evenly.
  return toSprite(new Circle(VERTEX_RADIUS, { stroke, lineWidth: 1.3, lineDash: [6, 4] }));
}

zappelCommon.register('VertexNode', VertexNode);
export default VertexNode;
