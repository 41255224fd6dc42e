// A circuit: the graph of its vertices and elements, the charges on them, and the selection. It keeps all of that
// consistent as elements come and go, and whatever changes a current is solved before the call returns.
import type Fennick from '#fennick/Fennick';
import type { GroupFennick } from '#fennick/Fennick';
import type Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import arrayRemove from '#qorv-core/arrayRemove';
import Charge from '#zappel-common/model/Charge';
import ChargeAnimator from '#zappel-common/model/ChargeAnimator';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import CurrentType from '#zappel-common/model/CurrentType';
import type { CircuitState } from '#zappel-common/model/circuitState';
import { restoreCircuit, saveCircuit } from '#zappel-common/model/circuitState';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import findDropTarget from '#zappel-common/model/findDropTarget';
import type InteractionMode from '#zappel-common/model/InteractionMode';
import Switch from '#zappel-common/model/Switch';
import spreadAfterCut from '#zappel-common/model/spreadAfterCut';
import toNodalCircuit from '#zappel-common/model/toNodalCircuit';
import Vertex from '#zappel-common/model/Vertex';
import Wire from '#zappel-common/model/Wire';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import ZAPKCQueryParameters from '#zappel-common/ZAPKCQueryParameters';
import zappelCommon from '#zappel-common/zappelCommon';

export interface CircuitOptions {
  /** Part of the circuit is hidden in a box, for the student to work out. */
  blackBoxStudy?: boolean;
}

/** Whether a search may go from `vertex` through `element` to `opposite`. */
export type Passage = (vertex: Vertex, element: CircuitElement, opposite: Vertex) => boolean;

// Vertices that are left nearer than this without being joined would look joined, and are moved apart.
const BUMP_DISTANCE = 20;

// How far a bumped vertex goes: around the other end of its element, or straight away from it where that is too near.
const BUMP_ARC = (Math.PI / 4) * 100;
const BUMP_PUSH = 45;

const NONE: readonly never[] = [];

class Circuit {
  readonly blackBoxStudy: boolean;

  /** Adding an element adds its vertices; removing it disposes it, and removes its charges and its free ends. */
  readonly circuitElements = new ObservableArray<CircuitElement>();
  readonly vertices = new ObservableArray<Vertex>();
  readonly charges = new ObservableArray<Charge>();
  readonly chargeAnimator = new ChargeAnimator(this);

  readonly wireResistivityProperty: NumberProperty;
  readonly batteryResistanceProperty: NumberProperty;
  readonly currentTypeProperty: Property<CurrentType>;
  readonly showCurrentProperty: BooleanProperty;
  /** At most one thing is selected: this element, or a vertex by its own `selectedProperty`. */
  readonly selectedCircuitElementProperty: Property<CircuitElement | null>;

  /** After every solve, and every move of a vertex. */
  readonly circuitChangedEmitter = new Emitter();
  /** Emitted by the view at the end of a drag. */
  readonly vertexDroppedEmitter = new Emitter<[vertex: Vertex]>();
  /** Emitted by the editor of a voltage or resistance. */
  readonly componentEditedEmitter = new Emitter();

  /** Run once, at the next step. */
  readonly stepActions: (() => void)[] = [];

  readonly vertexGroupFennick: GroupFennick;
  readonly wireGroupFennick: GroupFennick;
  readonly resistorGroupFennick: GroupFennick;
  readonly seriesAmmeterGroupFennick: GroupFennick;
  readonly switchGroupFennick: GroupFennick;
  readonly coinGroupFennick: GroupFennick;
  readonly eraserGroupFennick: GroupFennick;
  readonly pencilGroupFennick: GroupFennick;
  readonly handGroupFennick: GroupFennick;
  readonly dogGroupFennick: GroupFennick;
  readonly dollarBillGroupFennick: GroupFennick;
  readonly paperClipGroupFennick: GroupFennick;
  readonly rightBatteryFennickGroup: GroupFennick;
  readonly lightBulbGroupFennick: GroupFennick;

  /** Both in the order of the circuit's lists. The first is made anew at the first query after the graph changed. */
  private elementsByVertex: Map<Vertex, CircuitElement[]> | null = null;
  private readonly chargesByElement = new WeakMap<CircuitElement, Charge[]>();

  private readonly solveListener = () => this.solve();
  private readonly announceChange = () => this.circuitChangedEmitter.emit();
  private readonly forgetGraph = () => {
    this.elementsByVertex = null;
  };

  constructor(fennick: Fennick, options?: CircuitOptions) {
    this.blackBoxStudy = options?.blackBoxStudy ?? false;

    const named = (name: string) => ({ fennick: fennick.createFennick(name) });
    this.wireResistivityProperty = new NumberProperty(
      ZAPKCConstants.DEFAULT_RESISTIVITY,
      named('wireResistivityProperty'),
    );
    this.batteryResistanceProperty = new NumberProperty(
      ZAPKCConstants.DEFAULT_BATTERY_RESISTANCE,
      named('batteryResistanceProperty'),
    );
    this.currentTypeProperty = new Property(ZAPKCQueryParameters.currentType, {
      ...named('currentTypeProperty'),
      validValues: CurrentType.VALUES,
    });
    this.showCurrentProperty = new BooleanProperty(ZAPKCQueryParameters.showCurrent, named('showCurrentProperty'));
    this.selectedCircuitElementProperty = new Property<CircuitElement | null>(
      null,
      named('selectedCircuitElementProperty'),
    );

    this.vertexGroupFennick = fennick.createGroupFennick('vertices');
    this.wireGroupFennick = fennick.createGroupFennick('wires');
    this.resistorGroupFennick = fennick.createGroupFennick('resistors');
    this.seriesAmmeterGroupFennick = fennick.createGroupFennick('seriesAmmeters');
    this.switchGroupFennick = fennick.createGroupFennick('switches');
    this.coinGroupFennick = fennick.createGroupFennick('coins');
    this.eraserGroupFennick = fennick.createGroupFennick('erasers');
    this.pencilGroupFennick = fennick.createGroupFennick('pencils');
    this.handGroupFennick = fennick.createGroupFennick('hands');
    this.dogGroupFennick = fennick.createGroupFennick('dogs');
    this.dollarBillGroupFennick = fennick.createGroupFennick('dollarBills');
    this.paperClipGroupFennick = fennick.createGroupFennick('paperClips');
    this.rightBatteryFennickGroup = fennick.createGroupFennick('rightBatteries');
    this.lightBulbGroupFennick = fennick.createGroupFennick('lightBulbs');

    this.circuitElements.addItemAddedListener((element) => this.adoptElement(element));
    this.circuitElements.addItemRemovedListener((element) => this.releaseElement(element));
    this.vertices.addItemAddedListener((vertex) => this.adoptVertex(vertex));
    this.vertices.addItemRemovedListener((vertex) => this.releaseVertex(vertex));
    this.charges.addItemAddedListener((charge) => this.chargesOn(charge.circuitElement).push(charge));
    this.charges.addItemRemovedListener((charge) => {
      arrayRemove(this.chargesOn(charge.circuitElement), charge);
      charge.dispose();
    });

    this.selectedCircuitElementProperty.lazyLink((element) => {
      if (element) {
        this.deselectVerticesBut(null);
      }
    });
    this.vertexDroppedEmitter.addListener((vertex) => this.stepActions.push(() => this.bumpApartNear(vertex)));
    this.batteryResistanceProperty.link(this.solveListener);
    this.currentTypeProperty.lazyLink(() => this.relayoutAllCharges());
  }

  /** Gives every vertex its voltage and every element its current. */
  solve(): void {
    const nodalCircuit = toNodalCircuit(this);
    const solution = nodalCircuit.solve();
    for (const [node, vertex] of this.vertices.getArray().entries()) {
      vertex.voltageProperty.set(solution.getNodeVoltage(node) || 0);
    }
    for (const branch of nodalCircuit.resistors) {
      branch.circuitElement?.currentProperty.set(solution.getCurrentForResistor(branch));
    }
    this.announceChange();
  }

  step(dt: number): void {
    while (this.stepActions.length > 0) {
      this.stepActions.shift()!();
    }
    this.chargeAnimator.step(dt);
    for (const element of this.circuitElements.getArray()) {
      if (element instanceof Wire) {
        element.update();
      }
    }
  }

  clear(): void {
    const { circuitElements } = this;
    this.selectedCircuitElementProperty.set(null);
    while (circuitElements.length > 0) {
      circuitElements.remove(circuitElements.get(this.blackBoxStudy ? circuitElements.length - 1 : 0));
    }
    this.vertices.clear();
    this.solve();
  }

  reset(): void {
    this.clear();
    this.showCurrentProperty.reset();
    this.currentTypeProperty.reset();
    this.wireResistivityProperty.reset();
    this.batteryResistanceProperty.reset();
    this.chargeAnimator.reset();
    this.selectedCircuitElementProperty.reset();
  }

  toStateObject(): CircuitState {
    return saveCircuit(this);
  }

  /** Replaces the whole circuit. A faulty record throws and changes nothing. Restored bulbs follow the view type. */
  setFromStateObject(state: CircuitState, viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>): void {
    restoreCircuit(this, state, viewTypeProperty);
  }

  // Changing the graph

  /** A vertex with the circuit's next id. It enters the circuit with its element. */
  createVertex(position: Vector2): Vertex {
    return new Vertex(position, { fennick: this.vertexGroupFennick.createNextFennick() });
  }

  addVertexIfNew(vertex: Vertex): void {
    if (!this.vertices.contains(vertex)) {
      this.vertices.add(vertex);
    }
  }

  removeVertexIfOrphaned(vertex: Vertex): void {
    if (this.countCircuitElements(vertex) === 0 && !vertex.blackBoxInterfaceProperty.value) {
      this.vertices.remove(vertex);
    }
  }

  /** Gives the elements of `merged` to `kept`, which stays where it is. A terminal of a black box is always kept. */
  connect(kept: Vertex, merged: Vertex): void {
    if (merged.blackBoxInterfaceProperty.value && !kept.blackBoxInterfaceProperty.value) {
      this.connect(merged, kept);
      return;
    }
    for (const element of this.getNeighborCircuitElements(merged)) {
      element.replaceVertex(merged, kept);
      element.connectedEmitter.emit();
    }
    this.removeVertexIfOrphaned(merged);
    this.solve();
    kept.relayerEmitter.emit();
  }

  /** Gives each element of a junction an end of its own, and moves those apart. */
  cutVertex(vertex: Vertex): void {
    if (vertex.isDragged || this.countCircuitElements(vertex) < 2) {
      return;
    }
    const elements = this.getNeighborCircuitElements(vertex).filter((element) => element.interactiveProperty.value);
    for (const { element, offset } of spreadAfterCut(vertex, elements)) {
      const end = this.createVertex(vertex.positionProperty.value);
      this.vertices.add(end);
      element.replaceVertex(vertex, end);
      this.translateVertexGroup(end, offset);
    }
    this.removeVertexIfOrphaned(vertex);
    this.solve();
  }

  /** Turns an element round, as one does with a battery. */
  flip(element: CircuitElement): void {
    const start = element.startVertexProperty.value;
    element.startVertexProperty.set(element.endVertexProperty.value);
    element.endVertexProperty.set(start);
    element.chargeLayoutDirty = true;
    this.layoutChargesInDirtyCircuitElements();
    this.solve();
  }

  // Asking about the graph

  /** The list stays as it is when the circuit changes. */
  getNeighborCircuitElements(vertex: Vertex): readonly CircuitElement[] {
    this.elementsByVertex ??= groupByVertex(this.circuitElements.getArray());
    return this.elementsByVertex.get(vertex) ?? NONE;
  }

  countCircuitElements(vertex: Vertex): number {
    return this.getNeighborCircuitElements(vertex).length;
  }

  /** The other end of each of the elements that holds the vertex. */
  getNeighborVerticesInGroup(vertex: Vertex, elements: readonly CircuitElement[]): Vertex[] {
    return elements
      .filter((element) => element.containsVertex(vertex))
      .map((element) => element.getOppositeVertex(vertex));
  }

  /** One entry for each of the vertex's elements. */
  getNeighboringVertices(vertex: Vertex): Vertex[] {
    return this.getNeighborVerticesInGroup(vertex, this.getNeighborCircuitElements(vertex));
  }

  isVertexAdjacent(a: Vertex, b: Vertex): boolean {
    return a !== b && this.getNeighborCircuitElements(a).some((element) => element.containsVertex(b));
  }

  /** Whether the element is joined to nothing. */
  isSingle(element: CircuitElement): boolean {
    return (
      this.countCircuitElements(element.startVertexProperty.value) === 1 &&
      this.countCircuitElements(element.endVertexProperty.value) === 1
    );
  }

  /** The vertex and all that are reached from it, depth first. */
  searchVertices(first: Vertex, canPass: Passage): Vertex[] {
    const found: Vertex[] = [];
    const seen = new Set([first]);
    const stack = [first];
    for (let vertex = stack.pop(); vertex; vertex = stack.pop()) {
      found.push(vertex);
      for (const element of this.getNeighborCircuitElements(vertex)) {
        const opposite = element.getOppositeVertex(vertex);
        if (!seen.has(opposite) && canPass(vertex, element, opposite)) {
          seen.add(opposite);
          stack.push(opposite);
        }
      }
    }
    return found;
  }

  findAllConnectedVertices(vertex: Vertex): Vertex[] {
    return this.searchVertices(vertex, () => true);
  }

  /** The vertex's fixed group: itself, and what must move with it because no wire lies between. */
  findAllFixedVertices(vertex: Vertex, canPass: Passage = () => true): Vertex[] {
    return this.searchVertices(
      vertex,
      (from, element, to) => element instanceof FixedCircuitElement && canPass(from, element, to),
    );
  }

  /** Whether some way between the two is free of open switches. */
  areVerticesElectricallyConnected(a: Vertex, b: Vertex): boolean {
    return this.searchVertices(
      a,
      (_, element) => !(element instanceof Switch) || element.closedProperty.value,
    ).includes(b);
  }

  hasFixedConnectionToBlackBoxInterfaceVertex(vertex: Vertex): boolean {
    return this.findAllFixedVertices(vertex).some((member) => member.blackBoxInterfaceProperty.value);
  }

  getSelectedVertex(): Vertex | null {
    return this.vertices.find((vertex) => vertex.selectedProperty.value) ?? null;
  }

  /** The vertex that a dragged one would be joined to if it were dropped now. The rules are the same in every mode. */
  getDropTarget(vertex: Vertex, _mode?: InteractionMode, _blackBoxBounds?: Bounds2 | null): Vertex | null {
    return findDropTarget(this, vertex);
  }

  // Moving vertices

  /** Moves the vertex's fixed group, but for what is held in place. */
  translateVertexGroup(vertex: Vertex, delta: Vector2): void {
    if (this.hasFixedConnectionToBlackBoxInterfaceVertex(vertex)) {
      return;
    }
    for (const member of this.findAllFixedVertices(vertex)) {
      if (member.draggableProperty.value) {
        member.setPosition(member.positionProperty.value.plus(delta));
      }
    }
  }

  /** Moves the first of the two that is a free end. Two junctions stay. */
  moveVerticesApart(a: Vertex, b: Vertex): void {
    const freeEnd = [a, b].find(
      (vertex) => this.countCircuitElements(vertex) === 1 && !vertex.blackBoxInterfaceProperty.value,
    );
    if (freeEnd) {
      this.bumpAwaySingleVertex(freeEnd, this.getNeighboringVertices(freeEnd)[0]);
    }
  }

  /** Swings a free end around the other end of its element, to the side where there is more room. */
  bumpAwaySingleVertex(vertex: Vertex, pivot: Vertex): void {
    const arm = vertex.positionProperty.value.minus(pivot.positionProperty.value);
    const length = arm.magnitude();
    if (length < BUMP_DISTANCE) {
      this.translateVertexGroup(vertex, length > 0 ? arm.withMagnitude(BUMP_PUSH) : new Vector2(-BUMP_PUSH, 0));
      return;
    }
    const angle = BUMP_ARC / length;
    this.rotateSingleVertexByAngle(vertex, pivot, angle);
    const room = this.closestDistanceToOtherVertex(vertex)!;
    this.rotateSingleVertexByAngle(vertex, pivot, -2 * angle);
    if (this.closestDistanceToOtherVertex(vertex)! <= room) {
      this.rotateSingleVertexByAngle(vertex, pivot, 2 * angle);
    }
  }

  rotateSingleVertexByAngle(vertex: Vertex, pivot: Vertex, angle: number): void {
    const position = vertex.positionProperty.value.rotatedAboutPoint(pivot.positionProperty.value, angle);
    vertex.unsnappedPositionProperty.set(position);
    vertex.positionProperty.set(position);
  }

  closestDistanceToOtherVertex(vertex: Vertex): number | null {
    const position = vertex.positionProperty.value;
    const others = this.vertices.getArray().filter((other) => other !== vertex);
    return others.length > 0
      ? Math.min(...others.map((other) => other.positionProperty.value.distance(position)))
      : null;
  }

  // Charges

  /** The circuit's own list, which changes as the charges move. */
  getChargesInCircuitElement(element: CircuitElement): readonly Charge[] {
    return this.chargesOn(element);
  }

  moveCharge(charge: Charge, element: CircuitElement, distance: number): void {
    arrayRemove(this.chargesOn(charge.circuitElement), charge);
    charge.circuitElement = element;
    charge.distance = distance;
    const charges = this.chargesOn(element);
    charges.push(charge);
    charges.sort((a, b) => a.id - b.id);
  }

  markAllConnectedCircuitElementsDirty(vertex: Vertex): void {
    for (const connected of this.findAllConnectedVertices(vertex)) {
      for (const element of this.getNeighborCircuitElements(connected)) {
        element.chargeLayoutDirty = true;
      }
    }
  }

  /** Spreads charges evenly along a dirty element. Those it has are used again, so that their views can stay. */
  layoutCharges(element: CircuitElement): void {
    if (!element.chargeLayoutDirty) {
      return;
    }
    element.chargeLayoutDirty = false;

    const sign = this.currentTypeProperty.value === CurrentType.ELECTRONS ? -1 : 1;
    const spare = this.chargesOn(element).slice();
    for (const distance of evenDistances(element.chargePathLength)) {
      if (spare[0]?.charge === sign && spare[0].visibleProperty === this.showCurrentProperty) {
        const charge = spare.shift()!;
        charge.distance = distance;
        charge.updatePositionAndAngle();
      } else {
        this.charges.add(new Charge(element, distance, this.showCurrentProperty, sign));
      }
    }
    this.charges.removeAll(spare);
  }

  layoutChargesInDirtyCircuitElements(): void {
    for (const element of this.circuitElements.getArray()) {
      this.layoutCharges(element);
    }
  }

  relayoutAllCharges(): void {
    for (const element of this.circuitElements.getArray()) {
      element.chargeLayoutDirty = true;
    }
    this.layoutChargesInDirtyCircuitElements();
  }

  private adoptElement(element: CircuitElement): void {
    this.forgetGraph();
    element.startVertexProperty.lazyLink(this.forgetGraph);
    element.endVertexProperty.lazyLink(this.forgetGraph);
    for (const property of element.getCircuitProperties()) {
      property.lazyLink(this.solveListener);
    }
    this.addVertexIfNew(element.startVertexProperty.value);
    this.addVertexIfNew(element.endVertexProperty.value);
    element.chargeLayoutDirty = true;

    // A wire that is stretched gets more charges. Laying out the whole loop keeps them from standing in a bunch.
    if (element instanceof Wire) {
      const markConnected = () => this.markAllConnectedCircuitElementsDirty(element.startVertexProperty.value);
      element.lengthProperty.link(markConnected);
      element.disposeEmitter.addListener(() => element.lengthProperty.unlink(markConnected));
    }
    this.solve();
  }

  private releaseElement(element: CircuitElement): void {
    this.forgetGraph();
    element.startVertexProperty.unlink(this.forgetGraph);
    element.endVertexProperty.unlink(this.forgetGraph);
    this.removeVertexIfOrphaned(element.startVertexProperty.value);
    this.removeVertexIfOrphaned(element.endVertexProperty.value);
    if (this.selectedCircuitElementProperty.value === element) {
      this.selectedCircuitElementProperty.set(null);
    }
    for (const property of element.getCircuitProperties()) {
      property.unlink(this.solveListener);
    }
    element.dispose();
    this.charges.removeAll(this.chargesOn(element));
    this.solve();
  }

  private adoptVertex(vertex: Vertex): void {
    vertex.positionProperty.link(this.announceChange);
    vertex.vertexSelectedPropertyListener = (isSelected) => {
      if (isSelected) {
        this.deselectVerticesBut(vertex);
        this.selectedCircuitElementProperty.set(null);
      }
    };
    vertex.selectedProperty.link(vertex.vertexSelectedPropertyListener);
  }

  private releaseVertex(vertex: Vertex): void {
    vertex.positionProperty.unlink(this.announceChange);
    vertex.selectedProperty.unlink(vertex.vertexSelectedPropertyListener!);
    vertex.vertexSelectedPropertyListener = null;
  }

  private deselectVerticesBut(selected: Vertex | null): void {
    for (const vertex of this.vertices.getArray()) {
      if (vertex !== selected) {
        vertex.selectedProperty.set(false);
      }
    }
  }

  /** Finds the vertex that lies nearest to the dropped one or a neighbor of it, and parts the two if they are close. */
  private bumpApartNear(dropped: Vertex): void {
    // It may have gone back into a toolbox with its element.
    if (!this.vertices.contains(dropped)) {
      return;
    }
    let pair: [Vertex, Vertex] | null = null;
    let nearest = BUMP_DISTANCE;
    for (const vertex of [...this.getNeighboringVertices(dropped), dropped]) {
      for (const other of this.vertices.getArray()) {
        const distance = vertex.unsnappedPositionProperty.value.distance(other.unsnappedPositionProperty.value);
        if (other !== vertex && distance < nearest) {
          pair = [vertex, other];
          nearest = distance;
        }
      }
    }
    if (pair?.every((vertex) => !vertex.isDragged)) {
      this.moveVerticesApart(...pair);
    }
  }

  private chargesOn(element: CircuitElement): Charge[] {
    let charges = this.chargesByElement.get(element);
    if (!charges) {
      charges = [];
      this.chargesByElement.set(element, charges);
    }
    return charges;
  }
}

function groupByVertex(elements: readonly CircuitElement[]): Map<Vertex, CircuitElement[]> {
  const groups = new Map<Vertex, CircuitElement[]>();
  for (const element of elements) {
    for (const vertex of new Set([element.startVertexProperty.value, element.endVertexProperty.value])) {
      groups.set(vertex, [...(groups.get(vertex) ?? NONE), element]);
    }
  }
  return groups;
}

/** Where charges stand on a path of that length: half a separation from each end, and evenly between. */
function evenDistances(length: number): number[] {
  const separation = ZAPKCConstants.CHARGE_SEPARATION;
  const span = length - separation;
  const count = Math.ceil(span / separation);
  const distances: number[] = [];
  for (let index = 0; index < count; index++) {
    distances.push(count === 1 ? length / 2 : separation / 2 + (index * span) / (count - 1));
  }
  return distances;
}

zappelCommon.register('Circuit', Circuit);
export default Circuit;
