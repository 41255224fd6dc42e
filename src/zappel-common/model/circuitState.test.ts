/*
 * Checks that a circuit survives being saved and restored, and that a faulty record is refused
 * before anything changes. Most cases fill a test circuit, take its state object, possibly alter
 * it, and restore it into the same circuit or another. Currents and editing limits are compared
 * too, although the record does not list them.
 */
import { expect, test } from 'vitest';
import buildFullTable from '#tests/support/buildFullTable';
import TestCircuit from '#tests/support/TestCircuit';
import type { CircuitState } from '#zappel-common/model/circuitState';
import type ElementKind from '#zappel-common/model/ElementKind';
import type FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import kinds from '#zappel-common/model/kinds';

/**
 * Goes through JSON text, so whatever JSON cannot carry would show up as a difference.
 */
const restore = (t: TestCircuit, state: CircuitState) =>
  t.circuit.setFromStateObject(JSON.parse(JSON.stringify(state)), t.model.viewTypeProperty);

test('the stored form', () => {
  const t = new TestCircuit();
  t.take(kinds.dog);
  const vertex = (x: number, index: number) => ({
    x,
    y: 0,
    options: { attachable: true, draggable: true },
    fennickID: `model.circuit.vertices_${index}`,
  });
  const dog = {
    type: 'resistor',
    fennickID: 'model.circuit.dogs_0',
    startVertexIndex: 0,
    endVertexIndex: 1,
    fennickName: 'dogs_0',
    resistorType: 'DOG',
    resistance: 1e9,
    resistorLength: 170,
  };
  // Comparing text instead of objects also pins the order of the keys. The dog is stored as a
  // resistor of type DOG, and its vertices lie 170 apart, its length.
  expect(JSON.stringify(t.circuit.toStateObject())).toBe(
    JSON.stringify({
      wireResistivity: 1e-5,
      batteryResistance: 0,
      vertices: [-85, 85].map(vertex),
      circuitElements: [dog],
    }),
  );
});

test('the full table comes back with its edits and its currents', () => {
  const [saved, restored] = [new TestCircuit(), new TestCircuit()];
  buildFullTable(saved.model);
  const elements = saved.circuit.circuitElements.getArray();
  elements.find((element) => kinds.battery.includes(element))!.voltageProperty.set(3);
  elements.find((element) => kinds.lightBulb.includes(element))!.resistanceProperty.set(0.5);
  // Zero is the telling value: a default that replaced every falsy number would lose it.
  elements.find((element) => kinds.resistor.includes(element))!.resistanceProperty.set(0);
  saved.circuit.wireResistivityProperty.set(0.5);
  saved.circuit.batteryResistanceProperty.set(2);
  saved.circuit.vertices.get(3).draggableProperty.set(false);
  saved.step();

  // Gives the second circuit something of its own, which the restore has to remove.
  restored.take(kinds.coin);
  restore(restored, saved.circuit.toStateObject());
  const readings = ({ circuit }: TestCircuit) =>
    circuit.circuitElements.getArray().map(({ currentProperty }) => currentProperty.value);
  expect(restored.circuit.toStateObject()).toEqual(saved.circuit.toStateObject());
  // No step follows the restore, so the currents must already be solved, and equal to the last
  // digit.
  expect(readings(restored)).toEqual(readings(saved));
});

test.each([
  ['battery', 120, 0.5],
  ['highVoltageBattery', 1e5, 100],
  ['highResistanceBulb', 1e4, 100],
  ['highResistanceResistor', 1e4, 100],
] as const)('a restored %s can be set up to %d in steps of %d', (name, max, step) => {
  // The limits come from the row in the table of kinds, so a high-voltage battery restored by the
  // wrong row would stop at 120 volts.
  const t = new TestCircuit();
  t.take(kinds[name] as ElementKind);
  restore(t, t.circuit.toStateObject());
  const { editableRange, editorDelta } = t.circuit.circuitElements.get(0) as FixedCircuitElement;
  expect([editableRange.max, editorDelta]).toEqual([max, step]);
});

// Two elements have four vertices, so 4 is the first index out of range. 'VALUES' is a key of
// BatteryType but not one of its values, and '10' is text where a number is due.
test.each<[string, (state: CircuitState) => object, unknown]>([
  ['wireResistivity', (state) => state, undefined],
  ['x', (state) => state.vertices[1], Infinity],
  ['draggable', (state) => state.vertices[0].options, undefined],
  ['endVertexIndex', (state) => state.circuitElements[0], 4],
  ['startVertexIndex', (state) => state.circuitElements[0], 0.5],
  ['batteryType', (state) => state.circuitElements[0], 'VALUES'],
  ['resistorType', (state) => state.circuitElements[1], 'CAT'],
  ['resistance', (state) => state.circuitElements[1], '10'],
])('a faulty %s is refused, and the circuit stays', (key, partOf, value) => {
  const t = new TestCircuit();
  const elements = [t.take(kinds.battery), t.take(kinds.resistor)];
  const state = t.circuit.toStateObject();
  Object.assign(partOf(state), { [key]: value });
  // Handed over without JSON, which would drop an undefined key and turn Infinity into null. The
  // message must name the faulty key.
  expect(() => t.circuit.setFromStateObject(state, t.model.viewTypeProperty)).toThrow(key);
  expect(t.circuit.circuitElements.getArray()).toEqual(elements);
});

test('an element of an unknown type is skipped, and its vertices stay', () => {
  const t = new TestCircuit();
  t.take(kinds.wire);
  const state = t.circuit.toStateObject();
  // Every plain object inherits a key of this name, so a careless lookup by type would find
  // something.
  state.circuitElements[0].type = 'constructor';
  restore(t, state);
  expect([t.circuit.circuitElements.length, t.circuit.vertices.length]).toEqual([0, 2]);
});
