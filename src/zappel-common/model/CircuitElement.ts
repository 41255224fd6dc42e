// An edge of the circuit's graph: something that carries a current from its start vertex to its end vertex. Charges
// cross it on its charge path, which is the straight line between the two unless a subclass says otherwise.
import type Fennick from '#fennick/Fennick';
import type Matrix3 from '#mox/Matrix3';
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Event from '#vellar/input/Event';
import type Vertex from '#zappel-common/model/Vertex';
import zappelCommon from '#zappel-common/zappelCommon';

export interface CircuitElementOptions {
  canBeDroppedInToolbox?: boolean;
  interactive?: boolean;
  /** Whether its symbol needs another selection frame than its lifelike drawing. */
  isSizeChangedOnViewChange?: boolean;
  insideTrueBlackBox?: boolean;
  /** A voltmeter reads it anywhere along its length. */
  isMetallic?: boolean;
  /** It burns under a high current. */
  isFlammable?: boolean;
}

/** What a saved circuit holds of an element beside its type, its id and its vertices. */
export interface IntrinsicState {
  fennickName: string;
  batteryType?: string;
  voltage?: number;
  resistorType?: string;
  highResistance?: boolean;
  resistance?: number;
  resistorLength?: number;
  closed?: boolean;
}

let nextId = 0;

abstract class CircuitElement {
  readonly id = nextId++;
  readonly fennick: Fennick;
  readonly fennickName: string;
  /** In milliseconds of the simulation's time. */
  readonly creationTime = qorv.garrow?.elapsedTime ?? 0;

  readonly canBeDroppedInToolbox: boolean;
  readonly isSizeChangedOnViewChange: boolean;
  readonly isMetallic: boolean;
  readonly isFlammable: boolean;
  readonly interactiveProperty: BooleanProperty;
  readonly insideTrueBlackBoxProperty: BooleanProperty;

  readonly startVertexProperty: Property<Vertex>;
  readonly endVertexProperty: Property<Vertex>;
  /** In amperes, positive when conventional current flows through the element from its start to its end. */
  readonly currentProperty = new NumberProperty(0);

  /** One of its vertices moved, or was replaced by one that lies elsewhere. */
  readonly vertexMovedEmitter = new Emitter();
  /** One of its vertices was merged into another. */
  readonly connectedEmitter = new Emitter();
  readonly vertexSelectedEmitter = new Emitter();
  readonly moveToFrontEmitter = new Emitter();
  /** Hands the press that made the element to its view, which then follows the pointer. */
  readonly startDragEmitter = new Emitter<[event: Event]>();
  readonly disposeEmitter = new Emitter();

  chargePathLength = 0;
  /** Its charges wait to be spread out anew. */
  chargeLayoutDirty = true;
  circuitElementDisposed = false;

  private readonly announceMove = () => this.vertexMovedEmitter.emit();

  // While an element is reversed, both its ends are one vertex, which then has this listener twice.
  private readonly followVertex = (vertex: Vertex, oldVertex?: Vertex | null) => {
    oldVertex?.positionProperty.unlink(this.announceMove);
    vertex.positionProperty.lazyLink(this.announceMove);
    if (oldVertex && !oldVertex.positionProperty.value.equals(vertex.positionProperty.value)) {
      this.announceMove();
    }
  };

  constructor(
    startVertex: Vertex,
    endVertex: Vertex,
    chargePathLength: number,
    fennick: Fennick,
    {
      canBeDroppedInToolbox = true,
      interactive = true,
      isSizeChangedOnViewChange = true,
      insideTrueBlackBox = false,
      isMetallic = false,
      isFlammable = false,
    }: CircuitElementOptions = {},
  ) {
    this.fennick = fennick;
    this.fennickName = fennick.tail;
    this.chargePathLength = chargePathLength;
    this.canBeDroppedInToolbox = canBeDroppedInToolbox;
    this.isSizeChangedOnViewChange = isSizeChangedOnViewChange;
    this.isMetallic = isMetallic;
    this.isFlammable = isFlammable;
    this.interactiveProperty = new BooleanProperty(interactive);
    this.insideTrueBlackBoxProperty = new BooleanProperty(insideTrueBlackBox);
    this.startVertexProperty = new Property(startVertex);
    this.endVertexProperty = new Property(endVertex);
    this.startVertexProperty.link(this.followVertex);
    this.endVertexProperty.link(this.followVertex);
  }

  /** The properties whose change needs a new solve. */
  abstract getCircuitProperties(): ReadOnlyProperty<unknown>[];

  /** The ohms that its current meets. */
  abstract getResistance(): number;

  /** That of the present start vertex: another one after a join, a cut or a reversal. */
  get startPositionProperty(): Property<Vector2> {
    return this.startVertexProperty.value.positionProperty;
  }

  get endPositionProperty(): Property<Vector2> {
    return this.endVertexProperty.value.positionProperty;
  }

  getMidpoint(): Vector2 {
    return this.startPositionProperty.value.average(this.endPositionProperty.value);
  }

  /** The direction from its start to its end. */
  getAngle(): number {
    const start = this.startPositionProperty.value;
    const end = this.endPositionProperty.value;
    return Math.atan2(end.y - start.y, end.x - start.x);
  }

  containsVertex(vertex: Vertex): boolean {
    return this.startVertexProperty.value === vertex || this.endVertexProperty.value === vertex;
  }

  containsBothVertices(a: Vertex, b: Vertex): boolean {
    return this.containsVertex(a) && this.containsVertex(b);
  }

  getOppositeVertex(vertex: Vertex): Vertex {
    return this.startVertexProperty.value === vertex ? this.endVertexProperty.value : this.startVertexProperty.value;
  }

  replaceVertex(oldVertex: Vertex, newVertex: Vertex): void {
    (this.startVertexProperty.value === oldVertex ? this.startVertexProperty : this.endVertexProperty).set(newVertex);
  }

  containsScalarLocation(distance: number): boolean {
    return distance >= 0 && distance <= this.chargePathLength;
  }

  /** Sets the matrix to the point at that distance along the charge path, turned in the path's direction. */
  updateMatrixForPoint(distance: number, matrix: Matrix3): void {
    const start = this.startPositionProperty.value;
    const end = this.endPositionProperty.value;
    const ratio = distance / this.chargePathLength;
    matrix.setToTranslationRotation(
      start.x + (end.x - start.x) * ratio,
      start.y + (end.y - start.y) * ratio,
      this.getAngle(),
    );
  }

  toIntrinsicStateObject(): IntrinsicState {
    return { fennickName: this.fennickName };
  }

  /** The circuit calls it when the element is removed. */
  dispose(): void {
    this.circuitElementDisposed = true;
    this.disposeEmitter.emit();
    this.disposeEmitter.removeAllListeners();
    for (const vertexProperty of [this.startVertexProperty, this.endVertexProperty]) {
      vertexProperty.unlink(this.followVertex);
      vertexProperty.value.positionProperty.unlink(this.announceMove);
    }
  }
}

zappelCommon.register('CircuitElement', CircuitElement);
export default CircuitElement;
