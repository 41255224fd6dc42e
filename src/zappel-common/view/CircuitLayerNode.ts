// The node that shows a circuit. It makes a view for every element, vertex and charge and stacks them in layers, and
// it moves vertices for the pointers that drag them: in rigid groups, within the visible area, snapping to others.
import cutString from 'string!ZAPPEL_COMMON/cut';
import type Fennick from '#fennick/Fennick';
import type { GroupFennick } from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Multilink from '#pulvo/Multilink';
import type ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import type Event from '#vellar/input/Event';
import Node from '#vellar/nodes/Node';
import Battery from '#zappel-common/model/Battery';
import type Charge from '#zappel-common/model/Charge';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import LightBulb from '#zappel-common/model/LightBulb';
import Resistor from '#zappel-common/model/Resistor';
import SeriesAmmeter from '#zappel-common/model/SeriesAmmeter';
import Switch from '#zappel-common/model/Switch';
import type Vertex from '#zappel-common/model/Vertex';
import Wire from '#zappel-common/model/Wire';
import type ZappelModel from '#zappel-common/model/ZappelModel';
import BatteryNode from '#zappel-common/view/BatteryNode';
import ChargeNode from '#zappel-common/view/ChargeNode';
import type CircuitElementNode from '#zappel-common/view/CircuitElementNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import CustomLightBulbNode from '#zappel-common/view/CustomLightBulbNode';
import FixedCircuitElementNode from '#zappel-common/view/FixedCircuitElementNode';
import ResistorNode from '#zappel-common/view/ResistorNode';
import SeriesAmmeterNode from '#zappel-common/view/SeriesAmmeterNode';
import SolderNode from '#zappel-common/view/SolderNode';
import SwitchNode from '#zappel-common/view/SwitchNode';
import ValueNode from '#zappel-common/view/ValueNode';
import VertexNode from '#zappel-common/view/VertexNode';
import WireNode from '#zappel-common/view/WireNode';
import ZAPKCLightBulbNode from '#zappel-common/view/ZAPKCLightBulbNode';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

/** A dragged vertex, and the one that it would be joined to. */
export interface DropTarget {
  src: Vertex;
  dst: Vertex;
}

class CircuitLayerNode extends Node {
  readonly circuit: Circuit;
  readonly screenView: CircuitScreen;
  readonly model: ZappelModel;
  readonly viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>;
  /** In the frame of the screen view. */
  readonly visibleBoundsProperty: ReadOnlyProperty<Bounds2>;
  /** A placeholder until the first `updateTransform`. */
  readonly visibleBoundsInCircuitCoordinateFrameProperty = new Property(new Bounds2(0, 0, 1, 1));

  /** By the element's `id`. */
  readonly circuitElementNodeMap = new Map<number, CircuitElementNode>();
  /** Both by the vertex's `index`. */
  readonly vertexNodes = new Map<number, VertexNode>();
  readonly solderNodes = new Map<number, SolderNode>();

  /** The selected vertex shows it. */
  readonly cutButton: RoundPushButton;

  // From the back to the front.
  readonly lightRaysLayer = new Node();
  readonly beforeCircuitElementsLayer = new Node();
  readonly wireLayer = createPictureLayer(WireNode);
  readonly solderLayer = createPictureLayer(SolderNode);
  readonly fixedCircuitElementLayer = createPictureLayer(
    BatteryNode,
    ResistorNode,
    FixedCircuitElementNode,
    CustomLightBulbNode,
  );
  readonly vertexLayer = createPictureLayer(VertexNode);
  /**
   * As SVG images, hundreds of charges make the browser repaint the whole circuit under them in every frame. Their
   * canvas fills the window, since one that is fitted to them would be resized as they move.
   */
  readonly chargeLayer = createPictureLayer(ChargeNode).mutate({ renderer: 'canvas', preventFit: true });
  readonly lightBulbSocketLayer = createPictureLayer(CustomLightBulbNode);
  readonly seriesAmmeterNodeReadoutPanelLayer = new Node();
  readonly afterCircuitElementsLayer = new Node();
  readonly sensorLayer = new Node();
  readonly highlightLayer = new Node();
  readonly valueLayer = new Node();
  readonly buttonLayer = new Node();

  private readonly chargeNodes = new Set<ChargeNode>();

  /** A drag announces a change for every vertex that it moves and every wire that it stretches. */
  private areVertexNodesStale = false;

  constructor(circuit: Circuit, screenView: CircuitScreen, fennick: Fennick) {
    super();
    const { model } = screenView;
    this.circuit = circuit;
    this.screenView = screenView;
    this.model = model;
    this.viewTypeProperty = model.viewTypeProperty;
    this.visibleBoundsProperty = screenView.visibleBoundsProperty;

    this.cutButton = new RoundPushButton({
      content: new FontAwesomeNode('cut', { rotation: -Math.PI / 2, scale: ZAPKCConstants.FONT_AWESOME_ICON_SCALE }),
      baseColor: 'yellow',
      minXMargin: 10,
      minYMargin: 10,
      innerContent: cutString,
      listener: () => this.cutSelectedVertex(),
      fennick: fennick.createFennick('cutButton'),
    });

    this.viewTypeProperty.link((viewType) => this.stackLayers(viewType));
    new Multilink([model.isValueDepictionEnabledProperty, model.revealingProperty], (isDepicted, isRevealing) =>
      this.chargeLayer.setVisible(isDepicted && isRevealing),
    );

    const vertexIds = fennick.createGroupFennick('vertexNodes');
    const elementIds = fennick.createGroupFennick('circuitElementNodes');
    forPresentAndFuture(circuit.vertices, (vertex) => this.addVertexNodes(vertex, vertexIds));
    forPresentAndFuture(circuit.circuitElements, (element) => this.addElementNodes(element, elementIds));
    forPresentAndFuture(circuit.charges, (charge) => this.addChargeNode(charge));
    circuit.circuitElements.addItemRemovedListener(({ id }) => disposeEntry(this.circuitElementNodeMap, id));
    circuit.vertices.addItemRemovedListener(({ index }) => {
      disposeEntry(this.vertexNodes, index);
      disposeEntry(this.solderNodes, index);
    });

    circuit.circuitChangedEmitter.addListener(() => {
      this.areVertexNodesStale = true;
    });
    this.visibleBoundsInCircuitCoordinateFrameProperty.lazyLink(() => {
      this.pullIntoView();
      this.areVertexNodesStale = true;
    });
  }

  /** The element must be in the circuit. */
  getCircuitElementNode(element: CircuitElement): CircuitElementNode {
    return this.circuitElementNodeMap.get(element.id)!;
  }

  getVertexNode(vertex: Vertex): VertexNode {
    return this.vertexNodes.get(vertex.index)!;
  }

  getSolderNode(vertex: Vertex): SolderNode {
    return this.solderNodes.get(vertex.index)!;
  }

  /** Once a frame: redraws what has changed. */
  step(): void {
    for (const element of this.circuit.circuitElements.getArray()) {
      this.getCircuitElementNode(element).step();
    }
    for (const node of this.chargeNodes) {
      node.step();
    }
    if (this.areVertexNodesStale) {
      this.areVertexNodesStale = false;
      for (const vertex of this.circuit.vertices.getArray()) {
        this.getVertexNode(vertex).followCircuit();
        this.getSolderNode(vertex).updateVisible();
      }
    }
  }

  /** To be called when the layer's transform or the visible bounds, in its parent's frame, have changed. */
  updateTransform(visibleBounds: Bounds2): void {
    this.visibleBoundsInCircuitCoordinateFrameProperty.set(this.parentToLocalBounds(visibleBounds));
  }

  addChildToBackground(node: Node): void {
    this.screenView.circuitLayerNodeBackLayer.addChild(node);
  }

  removeChildFromBackground(node: Node): void {
    this.screenView.circuitLayerNodeBackLayer.removeChild(node);
  }

  // Dragging. The pointer's points are in page coordinates.

  /** False while another pointer holds anything that is fixed to the vertex. */
  canDragVertex(vertex: Vertex): boolean {
    return !this.circuit.findAllFixedVertices(vertex).some((member) => member.isDragged);
  }

  /** Marks the vertex's fixed group, and returns it. */
  setVerticesDragging(vertex: Vertex): Vertex[] {
    const group = this.circuit.findAllFixedVertices(vertex);
    for (const member of group) {
      member.isDragged = true;
    }
    return group;
  }

  startDragVertex(point: Vector2, vertex: Vertex): void {
    this.getVertexNode(vertex).startOffset = this.globalToLocalPoint(point).minus(unsnapped(vertex));
  }

  dragVertex(point: Vector2, vertex: Vertex, canRotate: boolean): void {
    const startOffset = this.vertexNodes.get(vertex.index)?.startOffset;
    if (!startOffset) {
      return;
    }
    const position = this.globalToLocalPoint(point).minus(startOffset);
    const elements = this.circuit.getNeighborCircuitElements(vertex);
    const group = this.circuit.findAllFixedVertices(vertex);
    const onlyElement = elements.length === 1 ? elements[0] : null;

    if (!group.every(isDraggable)) {
      if (onlyElement) {
        this.rotateAboutFixedPivot(vertex, onlyElement, position);
      }
    } else if (canRotate && onlyElement instanceof FixedCircuitElement) {
      this.towByFreeEnd(vertex, onlyElement, group, position);
    } else {
      this.translateVertexGroup(vertex, group, position.minus(unsnapped(vertex)), null, group);
    }
  }

  /** Turns an element that hangs on a terminal of a black box, so that its free end points at the position. */
  rotateAboutFixedPivot(vertex: Vertex, element: CircuitElement, position: Vector2): void {
    const pivot = element.getOppositeVertex(vertex);
    if (!pivot.blackBoxInterfaceProperty.value) {
      return;
    }
    const group = this.circuit.findAllFixedVertices(vertex, (_, __, to) => !to.blackBoxInterfaceProperty.value);
    const center = pivot.positionProperty.value;
    const length = element instanceof FixedCircuitElement ? element.distanceBetweenVertices : element.chargePathLength;
    const arm = Vector2.createPolar(length, position.minus(center).angle());
    const delta = center.plus(arm).minus(vertex.positionProperty.value);
    const placeEnd = () => vertex.unsnappedPositionProperty.set(unsnapped(pivot).plus(arm));
    this.translateVertexGroup(vertex, group, delta, placeEnd, []);
  }

  /** Moves a group as far as it stays in view, runs the action, and snaps the group by the best of `snapVertices`. */
  translateVertexGroup(
    _vertex: Vertex,
    group: readonly Vertex[],
    wantedDelta: Vector2,
    afterMove: (() => void) | null,
    snapVertices: readonly Vertex[],
  ): void {
    const bounds = this.getBoundsInView();
    let delta = wantedDelta;
    for (const member of group) {
      const position = unsnapped(member).plus(delta);
      delta = delta.plus(bounds.closestPointTo(position).minus(position));
    }
    for (const member of group) {
      member.unsnappedPositionProperty.set(unsnapped(member).plus(delta));
    }
    afterMove?.();

    placeGroup(group, this.getBestDropTarget(snapVertices));
  }

  /** Joins the group where it has snapped. A press that never moved joins nothing. */
  endDrag(_event: Event | null, vertex: Vertex, hasMoved: boolean): void {
    const group = this.circuit.findAllFixedVertices(vertex);
    for (const member of group) {
      member.isDragged = false;
    }
    this.getVertexNode(vertex).startOffset = null;
    if (!group.every(isDraggable)) {
      return;
    }
    const target = hasMoved && this.getBestDropTarget(group);
    if (target) {
      // Another finger may have put the target there since the last move: joined from afar, an element would stretch.
      placeGroup(group, target);
      this.circuit.connect(target.src, target.dst);
    }
    for (const member of group) {
      member.unsnappedPositionProperty.set(member.positionProperty.value);
    }
    this.circuit.vertexDroppedEmitter.emit(vertex);
  }

  getAllDropTargets(vertices: readonly Vertex[]): DropTarget[] {
    return vertices.flatMap((src) => {
      const dst = this.circuit.getDropTarget(src, this.model.modeProperty.value, this.model.blackBoxBounds);
      return dst ? [{ src, dst }] : [];
    });
  }

  /** The closest pair; of equally close ones, the first. */
  getBestDropTarget(vertices: readonly Vertex[]): DropTarget | null {
    const gap = ({ src, dst }: DropTarget) => unsnapped(src).distance(dst.positionProperty.value);
    const targets = this.getAllDropTargets(vertices);
    return targets.length > 0 ? targets.reduce((best, target) => (gap(target) < gap(best) ? target : best)) : null;
  }

  /** The end follows the pointer, and the element trails behind it like a cart. Once snapped, it turns no further. */
  private towByFreeEnd(vertex: Vertex, element: FixedCircuitElement, group: Vertex[], wanted: Vector2): void {
    const position = this.getBoundsInView().closestPointTo(wanted);
    const other = element.getOppositeVertex(vertex);
    const isSnapped = !unsnapped(vertex).equals(vertex.positionProperty.value);
    const direction = (isSnapped ? vertex.positionProperty.value : position).minus(other.positionProperty.value);
    const arm = Vector2.createPolar(element.distanceBetweenVertices, direction.angle());
    const placeEnd = () => vertex.unsnappedPositionProperty.set(unsnapped(other).plus(arm));
    this.translateVertexGroup(vertex, group, position.minus(arm).minus(unsnapped(other)), placeEnd, group);
  }

  /** Brings back whatever lies outside the view, together with all that it is joined to. */
  private pullIntoView(): void {
    const bounds = this.visibleBoundsInCircuitCoordinateFrameProperty.value;
    for (const vertex of this.circuit.vertices.getArray()) {
      const position = vertex.positionProperty.value;
      if (!bounds.containsPoint(position)) {
        const delta = bounds.closestPointTo(position).minus(position);
        this.translateVertexGroup(vertex, this.circuit.findAllConnectedVertices(vertex), delta, null, []);
      }
    }
  }

  private getBoundsInView(): Bounds2 {
    return this.parentToLocalBounds(this.visibleBoundsProperty.value);
  }

  private cutSelectedVertex(): void {
    const vertex = this.circuit.getSelectedVertex();
    if (vertex) {
      this.circuit.cutVertex(vertex);
      this.pullIntoView();
    }
  }

  // Making views

  /** A lifelike battery covers the solder at its ends; in a diagram the solder is the dot on a junction. */
  private stackLayers(viewType: CircuitElementViewType): void {
    const solderUnderElements = [this.solderLayer, this.fixedCircuitElementLayer];
    this.children = [
      this.lightRaysLayer,
      this.beforeCircuitElementsLayer,
      this.wireLayer,
      ...(viewType === CircuitElementViewType.LIFELIKE ? solderUnderElements : solderUnderElements.reverse()),
      this.vertexLayer,
      this.chargeLayer,
      this.lightBulbSocketLayer,
      this.seriesAmmeterNodeReadoutPanelLayer,
      this.afterCircuitElementsLayer,
      this.sensorLayer,
      this.highlightLayer,
      this.valueLayer,
      this.buttonLayer,
    ];
  }

  private addVertexNodes(vertex: Vertex, ids: GroupFennick): void {
    const solderNode = new SolderNode(this, vertex);
    this.solderNodes.set(vertex.index, solderNode);
    this.solderLayer.addChild(solderNode);

    const vertexNode = new VertexNode(this, vertex, ids.createNextFennick());
    this.vertexNodes.set(vertex.index, vertexNode);
    this.vertexLayer.addChild(vertexNode);
  }

  private addChargeNode(charge: Charge): void {
    const node = new ChargeNode(charge);
    this.chargeNodes.add(node);
    this.chargeLayer.addChild(node);
    charge.disposeEmitter.addListener(() => this.chargeNodes.delete(node));
  }

  private addElementNodes(element: CircuitElement, ids: GroupFennick): void {
    const fennick = ids.createNextFennick();
    const node = this.createElementNode(element, fennick);
    this.circuitElementNodeMap.set(element.id, node);
    (element instanceof Wire ? this.wireLayer : this.fixedCircuitElementLayer).addChild(node);

    if (element instanceof FixedCircuitElement && !(element instanceof SeriesAmmeter)) {
      const { showValuesProperty } = this.model;
      const label = new ValueNode(
        element,
        showValuesProperty,
        this.viewTypeProperty,
        fennick.createFennick('valueNode'),
      );
      const show = (isShown: boolean) => ZAPKCUtil.setInSceneGraph(isShown, this.valueLayer, label);
      showValuesProperty.link(show);
      element.disposeEmitter.addListener(() => {
        showValuesProperty.unlink(show);
        label.dispose();
      });
    }
  }

  private createElementNode(element: CircuitElement, fennick: Fennick): CircuitElementNode {
    const { screenView, viewTypeProperty } = this;
    if (element instanceof Wire) {
      return new WireNode(screenView, this, element, viewTypeProperty, fennick);
    }
    if (element instanceof Battery) {
      return new BatteryNode(screenView, this, element, viewTypeProperty, fennick);
    }
    if (element instanceof LightBulb) {
      const isDepictedProperty = this.model.isValueDepictionEnabledProperty;
      return new ZAPKCLightBulbNode(screenView, this, element, isDepictedProperty, viewTypeProperty, fennick);
    }
    if (element instanceof Resistor) {
      return new ResistorNode(screenView, this, element, viewTypeProperty, fennick);
    }
    if (element instanceof SeriesAmmeter) {
      return new SeriesAmmeterNode(screenView, this, element, fennick);
    }
    if (element instanceof Switch) {
      return new SwitchNode(screenView, this, element, viewTypeProperty, fennick);
    }
    throw new Error(`${element.constructor.name} has no view: give it one in createElementNode`);
  }
}

/** It holds a hidden copy of each picture that nodes of these classes draw, so that none is late at its first use. */
function createPictureLayer(...classes: { webglSpriteNodes: readonly Node[] }[]): Node {
  // The copies stay SVG in any layer: an empty table needs no canvas.
  const children = classes.flatMap((each) => each.webglSpriteNodes);
  const pictures = new Node({ visible: false, renderer: 'svg', children });
  return new Node({ renderer: 'svg', children: [pictures] });
}

function forPresentAndFuture<T>(items: ObservableArray<T>, action: (item: T) => void): void {
  items.forEach(action);
  items.addItemAddedListener(action);
}

/** A node that is disposed leaves its layer. */
function disposeEntry(nodes: Map<number, Node>, key: number): void {
  nodes.get(key)?.dispose();
  nodes.delete(key);
}

/** Shows the group at its unsnapped positions, or shifted onto the target. No listener sees it half moved. */
function placeGroup(group: readonly Vertex[], target: DropTarget | null): void {
  const snap = target ? target.dst.positionProperty.value.minus(unsnapped(target.src)) : Vector2.ZERO;
  for (const member of group) {
    member.positionProperty.setDeferred(true);
    member.positionProperty.set(unsnapped(member).plus(snap));
    member.positionProperty.setDeferred(false);
  }
  for (const member of group) {
    member.positionProperty.notifyListenersStatic();
  }
}

function unsnapped(vertex: Vertex): Vector2 {
  return vertex.unsnappedPositionProperty.value;
}

function isDraggable(vertex: Vertex): boolean {
  return vertex.draggableProperty.value;
}

zappelCommon.register('CircuitLayerNode', CircuitLayerNode);
export default CircuitLayerNode;
