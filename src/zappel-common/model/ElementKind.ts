// One row of the table `kinds`: what an element of this kind is called, how to know one and how to make one.

import type { GroupFennick } from '#fennick/Fennick';
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import Vertex from '#zappel-common/model/Vertex';
import zappelCommon from '#zappel-common/zappelCommon';

/** The name of an element's class in a saved circuit. */
export type ElementType = 'wire' | 'battery' | 'resistor' | 'seriesAmmeter' | 'lightBulb' | 'switch';

/** The fields of a circuit that give ids to new elements. */
export type ElementGroup = Extract<keyof Circuit, `${string}GroupFennick` | `${string}FennickGroup`>;

/** Where an element is made: its vertices, and the settings that it follows. */
export interface ElementSite {
  start: Vertex;
  end: Vertex;
  circuit: Record<'wireResistivityProperty' | 'batteryResistanceProperty', ReadOnlyProperty<number>>;
  viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>;
  fennick: Fennick;
}

interface Row<E extends CircuitElement> {
  elementClass: new (...parameters: never[]) => E;
  type: ElementType;
  /** The field, and its value, that tells this kind from the others of its class. */
  variant?: [key: keyof IntrinsicState, value: unknown];
  label: string;
  /** The distance between the vertices of a new one. */
  length: number;
  group: ElementGroup;
  /** For a kind that is not made level and centered on a position. */
  getEndsAt?(position: Vector2): Vector2[];
  /** Values that are not given are the kind's own. */
  create(site: ElementSite, values: Partial<IntrinsicState>): E;
}

class ElementKind<E extends CircuitElement = CircuitElement> {
  readonly type: ElementType;
  readonly label: string;
  readonly length: number = 0;

  private readonly row: Row<E>;

  constructor(row: Row<E>) {
    this.type = row.type;
    this.label = row.label;
    this.length = row.length;
    this.row = row;
  }

  includes(element: CircuitElement): element is E {
    return element instanceof this.row.elementClass && this.hasVariant(element);
  }

  /** Whether an element of a saved circuit is of this kind. */
  includesState(state: { type: string }): boolean {
    return state.type === this.type && this.hasVariant(state);
  }

  /** The positions of the start and the end of an element that is made at the position. */
  getEndsAt(position: Vector2): Vector2[] {
    return (
      this.row.getEndsAt?.(position) ?? [position.plusXY(-this.length / 2, 0), position.plusXY(this.length / 2, 0)]
    );
  }

  /** A new element with new vertices, as it comes out of a toolbox. The caller adds it to the circuit. */
  createAt(position: Vector2, circuit: Circuit, viewTypeProperty: ElementSite['viewTypeProperty']): E {
    const [start, end] = this.getEndsAt(position).map((end) => circuit.createVertex(end));
    const group: GroupFennick = circuit[this.row.group];
    return this.create({ start, end, circuit, viewTypeProperty, fennick: group.createNextFennick() });
  }

  /** An element for an icon to draw. It belongs to no circuit, and its start is at the origin. */
  createSample(viewTypeProperty: ElementSite['viewTypeProperty']): E {
    const ends = this.getEndsAt(Vector2.ZERO);
    const [start, end] = ends.map((end) => new Vertex(end.minus(ends[0])));
    const circuit = { wireResistivityProperty: new Property(0), batteryResistanceProperty: new Property(0) };
    return this.create({ start, end, circuit, viewTypeProperty, fennick: Fennick.optional });
  }

  create(site: ElementSite, values: Partial<IntrinsicState> = {}): E {
    return this.row.create(site, values);
  }

  private hasVariant(elementOrState: object): boolean {
    const { variant } = this.row;
    return !variant || Reflect.get(elementOrState, variant[0]) === variant[1];
  }
}

zappelCommon.register('ElementKind', ElementKind);
export default ElementKind;
