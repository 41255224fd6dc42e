// A point at which elements end: a free end, or a junction that several elements share.
import Fennick from '#fennick/Fennick';
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import zappelCommon from '#zappel-common/zappelCommon';

export interface VertexOptions {
  draggable?: boolean;
  /** Whether another vertex can be joined to it. */
  attachable?: boolean;
  interactive?: boolean;
  /** A terminal of a box that hides a circuit. It stays in the circuit also when no element holds it. */
  blackBoxInterface?: boolean;
  insideTrueBlackBox?: boolean;
  fennick?: Fennick;
}

let nextIndex = 0;

class Vertex {
  /** Unique on the page. It is not the vertex's place in its circuit's list. */
  readonly index = nextIndex++;
  readonly fennick: Fennick;

  readonly positionProperty: Property<Vector2>;
  /** Where a drag would put the vertex if it did not snap to another. */
  readonly unsnappedPositionProperty: Property<Vector2>;
  /** Relative to the first vertex of its connected part of the circuit. */
  readonly voltageProperty: NumberProperty;
  readonly selectedProperty: BooleanProperty;

  readonly draggableProperty: BooleanProperty;
  readonly attachableProperty: BooleanProperty;
  readonly interactiveProperty: BooleanProperty;
  readonly blackBoxInterfaceProperty: BooleanProperty;
  readonly insideTrueBlackBoxProperty: BooleanProperty;

  /** Asks the vertex's view to come to the front. */
  readonly relayerEmitter = new Emitter();

  /** The circuit's listener, while the vertex is in one. */
  vertexSelectedPropertyListener: ((isSelected: boolean) => void) | null = null;
  /** The view sets it on every vertex that moves with a pointer. */
  isDragged = false;

  constructor(
    position: Vector2,
    {
      draggable = true,
      attachable = true,
      interactive = true,
      blackBoxInterface = false,
      insideTrueBlackBox = false,
      fennick = Fennick.fennickOptional(),
    }: VertexOptions = {},
  ) {
    this.fennick = fennick;
    this.positionProperty = new Property(position, {
      useDeepEquality: true,
      fennick: fennick.createFennick('positionProperty'),
    });
    this.unsnappedPositionProperty = new Property(position);
    this.voltageProperty = new NumberProperty(0, { units: 'volts', fennick: fennick.createFennick('voltageProperty') });
    this.selectedProperty = new BooleanProperty(false, { fennick: fennick.createFennick('selectedProperty') });
    this.draggableProperty = new BooleanProperty(draggable);
    this.attachableProperty = new BooleanProperty(attachable);
    this.interactiveProperty = new BooleanProperty(interactive);
    this.blackBoxInterfaceProperty = new BooleanProperty(blackBoxInterface);
    this.insideTrueBlackBoxProperty = new BooleanProperty(insideTrueBlackBox);
  }

  setPosition(position: Vector2): void {
    this.positionProperty.set(position);
    this.unsnappedPositionProperty.set(position);
  }
}

zappelCommon.register('Vertex', Vertex);
export default Vertex;
