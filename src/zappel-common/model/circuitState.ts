// A whole circuit as a plain record, which goes through JSON unchanged, and the way back.
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import BatteryType from '#zappel-common/model/BatteryType';
import type Circuit from '#zappel-common/model/Circuit';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type ElementKind from '#zappel-common/model/ElementKind';
import type { ElementType } from '#zappel-common/model/ElementKind';
import kindOf from '#zappel-common/model/kindOf';
import kinds from '#zappel-common/model/kinds';
import ResistorType from '#zappel-common/model/ResistorType';
import Vertex from '#zappel-common/model/Vertex';

/**
 * Elements refer to vertices by their place in the list, so reordering `vertices` without
 * renumbering would rewire the circuit.
 */
export interface CircuitState {
  wireResistivity: number;
  batteryResistance: number;
  vertices: VertexState[];
  circuitElements: ElementState[];
}

export interface VertexState {
  x: number;
  y: number;
  /**
   * The other flags of a vertex are not stored. A restored one gets the defaults of `Vertex`:
   * interactive, and no part of a black box.
   */
  options: { attachable: boolean; draggable: boolean };
  fennickID: string;
}

export interface ElementState extends IntrinsicState {
  /** An `ElementType`. A restore skips an element of any other type. */
  type: string;
  fennickID: string;
  /**
   * A place in the record's `vertices`, not the `index` of a `Vertex`, which differs from page to
   * page.
   */
  startVertexIndex: number;
  endVertexIndex: number;
}

/** The keys that a record must have, each with the test of its value. */
type Schema = Record<string, (value: unknown) => boolean>;

/**
 * Refuses NaN, the infinities and numeric text such as '10'.
 */
const isNumber = Number.isFinite;
const isText = (value: unknown) => typeof value === 'string';
const isFlag = (value: unknown) => typeof value === 'boolean';
const isOneOf = (values: readonly unknown[]) => (value: unknown) => values.includes(value);

/**
 * What each type needs beyond the common keys. Being a record over `ElementType`, it does not
 * compile until a new type has an entry; an empty one means that the common keys suffice.
 */
const ELEMENT_SCHEMAS: Record<ElementType, Schema> = {
  wire: {},
  battery: { batteryType: isOneOf(BatteryType.VALUES), voltage: isNumber },
  resistor: { resistorType: isOneOf(ResistorType.VALUES), resistance: isNumber, resistorLength: isNumber },
  seriesAmmeter: {},
  lightBulb: { highResistance: isFlag, resistance: isNumber },
  switch: { closed: isFlag },
};

/**
 * Reads the circuit without changing it. An element without a row in the table of kinds makes
 * `kindOf` throw, so such a circuit cannot be saved.
 */
export function saveCircuit(circuit: Circuit): CircuitState {
  const { vertices, circuitElements } = circuit;
  return {
    wireResistivity: circuit.wireResistivityProperty.value,
    batteryResistance: circuit.batteryResistanceProperty.value,
    vertices: vertices.getArray().map((vertex) => ({
      x: vertex.positionProperty.value.x,
      y: vertex.positionProperty.value.y,
      options: { attachable: vertex.attachableProperty.value, draggable: vertex.draggableProperty.value },
      fennickID: vertex.fennick.qorvioID,
    })),
    circuitElements: circuitElements.getArray().map((element) => ({
      type: kindOf(element).type,
      fennickID: element.fennick.qorvioID,
      startVertexIndex: vertices.indexOf(element.startVertexProperty.value),
      endVertexIndex: vertices.indexOf(element.endVertexProperty.value),
      ...element.toIntrinsicStateObject(),
    })),
  };
}

export function restoreCircuit(
  circuit: Circuit,
  state: CircuitState,
  viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
): void {
  // Must come before the clearing: a faulty record then throws while the old circuit is still
  // whole.
  checkState(state);
  circuit.clear();
  // Set before any wire exists, since a wire works out its resistance in its constructor.
  circuit.wireResistivityProperty.set(state.wireResistivity);
  circuit.batteryResistanceProperty.set(state.batteryResistance);

  // Kept in the record's order, so that the stored indices find their vertices. All of them join
  // the circuit before the first element, also those that no element uses.
  const vertices = state.vertices.map(
    ({ x, y, options: { attachable, draggable }, fennickID }) =>
      new Vertex(new Vector2(x, y), { attachable, draggable, fennick: new Fennick(fennickID) }),
  );
  circuit.vertices.addAll(vertices);

  for (const element of state.circuitElements) {
    // The type alone may fit several rows, as with the two batteries, so the row judges the whole
    // record.
    const kind = Object.values<ElementKind>(kinds).find((kind) => kind.includesState(element));
    if (kind) {
      const start = vertices[element.startVertexIndex];
      const end = vertices[element.endVertexIndex];
      const fennick = new Fennick(element.fennickID);
      // The record itself is the second argument, from which the row takes stored values such as
      // the voltage.
      circuit.circuitElements.add(kind.create({ start, end, circuit, viewTypeProperty, fennick }, element));
    }
  }
}

/**
 * Works from the outside in: the lists must be known to be arrays before they are walked, and a
 * vertex must pass before its options are read.
 */
function checkState(state: CircuitState): void {
  check(state, 'state', {
    wireResistivity: isNumber,
    batteryResistance: isNumber,
    vertices: Array.isArray,
    circuitElements: Array.isArray,
  });

  for (const [index, vertex] of state.vertices.entries()) {
    check(vertex, `vertices[${index}]`, { x: isNumber, y: isNumber, fennickID: isText });
    check(vertex.options, `vertices[${index}].options`, { attachable: isFlag, draggable: isFlag });
  }

  // Membership in 0 to n - 1 refuses -1, 0.5 and n in one test. Without vertices no index passes.
  const isVertexIndex = isOneOf([...state.vertices.keys()]);
  const common = {
    fennickID: isText,
    startVertexIndex: isVertexIndex,
    endVertexIndex: isVertexIndex,
    fennickName: isText,
  };
  for (const [index, element] of state.circuitElements.entries()) {
    const path = `circuitElements[${index}]`;
    // The type goes first, because it selects the schema for the rest.
    check(element, path, { type: isText });
    // Looks at own keys only, so 'constructor' counts as unknown. Elements of unknown types are
    // not checked further, as the restore skips them.
    if (Object.keys(ELEMENT_SCHEMAS).includes(element.type)) {
      check(element, path, { ...common, ...ELEMENT_SCHEMAS[element.type as ElementType] });
    }
  }
}

/**
 * Throws at the first key that fails, with a path such as `circuitElements[0].endVertexIndex is
 * 4`. Keys outside the schema are let through.
 */
function check(record: unknown, path: string, schema: Schema): void {
  for (const [key, isValid] of Object.entries(schema)) {
    // `Object` turns null and undefined into an empty object, so a missing record is reported like
    // a missing key.
    const value = Reflect.get(Object(record), key);
    if (!isValid(value)) {
      throw new Error(`Cannot restore the circuit: ${path}.${key} is ${String(value)}`);
    }
  }
}
