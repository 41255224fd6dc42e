/*
 * Checks where charges sit on their elements and how they move, on small circuits built by hand
 * and on a full table. Some cases run whole steps, others set currents by hand and call the charge
 * animator directly; the results are read as distances along an element's path or as points in the
 * plane. In the wire cases the end charges sit 14 units from the wire's ends, and several expected
 * values rest on that.
 */
import { expect, test } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import buildFullTable from '#tests/support/buildFullTable';
import expectClose from '#tests/support/expectClose';
import TestCircuit from '#tests/support/TestCircuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import kinds from '#zappel-common/model/kinds';

const { wire, battery, resistor, lightBulb } = kinds;

const distancesOn = (t: TestCircuit, element: CircuitElement) =>
  t.circuit.getChargesInCircuitElement(element).map(({ distance }) => distance);

/**
 * The element writes into the matrix it is handed, so each call makes its own and reads only the
 * translation.
 */
function pointAt(element: CircuitElement, distance: number): Vector2 {
  const matrix = Matrix3.identity();
  element.updateMatrixForPoint(distance, matrix);
  return matrix.translation;
}

test('a stretched wire spreads its charges anew, and keeps those that it has', () => {
  const t = new TestCircuit([0, 0], [0, 0]);
  const element = t.add(wire, 0, 1);
  // The step is needed: moving a vertex only marks the wire dirty, and its update takes the new
  // length later.
  const stretchTo = (length: number) => {
    t.vertices[1].setPosition(new Vector2(length, 0));
    t.step();
    return distancesOn(t, element);
  };
  // With 14 kept clear at both ends, 28 leaves no room, and 40 leaves 12, where one charge sits in
  // the middle, at 20.
  expect([0, 28, 40].map(stretchTo)).toEqual([[], [], [20]]);
  const first = t.circuit.charges.get(0);
  // Of 102 units 74 remain between the end charges, so three lie 37 apart; at 56 one is left, in
  // the middle.
  expect([102, 56].map(stretchTo)).toEqual([[14, 51, 88], [28]]);
  // Compares identity: the charge object laid at length 40 must outlive both the growth to three
  // and the cut to one.
  expect(t.circuit.charges.get(0)).toBe(first);
});

test.each([
  ['ELECTRONS', -1],
  ['CONVENTIONAL', 1],
] as const)('%s move %d times 25 units a second for each ampere', (currentType, sign) => {
  const t = new TestCircuit([0, 0], [102, 0]);
  const [source] = [t.add(battery, 0, 1), t.add(resistor, 1, 0, { resistance: 3 })];
  t.step();
  t.circuit.currentTypeProperty.set(currentType);
  t.step();
  // The 3 amperes through 3 ohms shift each charge by 25 * 3 / 60 = 1.25 in a step of a sixtieth
  // of a second, so 14 becomes 12.75 or 15.25.
  expectClose(
    distancesOn(t, source),
    [14, 51, 88].map((distance) => distance + (sign * 25 * 3) / 60),
  );
});

test('too fast a current slows the charges, and the readout follows over 30 steps', () => {
  const t = new TestCircuit([0, 0], [102, 0]);
  const [source] = [t.add(battery, 0, 1), t.add(resistor, 1, 0, { resistance: 1 })];
  // Over 30 steps at full speed, so that the running average holds nothing but ones.
  t.step(40);
  source.voltageProperty.set(28.896);
  t.step(15);
  // The scale drops at once, while the readout averages 15 steps at 1 with 15 at 0.5, which gives
  // 0.75.
  expectClose([t.circuit.chargeAnimator.scale, t.circuit.chargeAnimator.timeScaleProperty.value], [0.5, 0.75]);
});

test('at a junction a charge takes the way out with the most room, looking through empty elements', () => {
  const t = new TestCircuit([0, 0], [100, 0], [200, 0], [100, 20], [100, 120], [100, -100]);
  const [arriving, near, empty, beyond, against] = [
    t.add(wire, 0, 1),
    t.add(wire, 1, 2),
    t.add(wire, 3, 1),
    t.add(wire, 3, 4),
    t.add(wire, 1, 5),
  ];
  t.circuit.currentTypeProperty.set('CONVENTIONAL');
  const [first, , last] = t.circuit.getChargesInCircuitElement(arriving);
  const propagate = (charge: typeof first) => t.circuit.chargeAnimator.propagate(charge, 1);

  // The only other element with a current carries it into the junction, so there is no way out and
  // the charge stays at 86.
  arriving.currentProperty.set(0.8);
  against.currentProperty.set(-1);
  propagate(last);
  expect([last.circuitElement.id, last.distance]).toEqual([arriving.id, 86]);

  near.currentProperty.set(1);
  empty.currentProperty.set(-1);
  beyond.currentProperty.set(1);
  // At 0.8 amperes a second is worth 20 units: 86 + 20 is 6 past the end of 100. The near wire
  // offers 14 units before its first charge, the empty one its 20 and then 14 more, so it wins. It
  // is entered at its end vertex, hence 20 - 6 = 14.
  propagate(last);
  expect([last.circuitElement.id, last.distance]).toEqual([empty.id, 14]);
});

test('a charge catches up to the middle between its neighbors, and never falls back', () => {
  const t = new TestCircuit([0, 0], [100, 0]);
  const element = t.add(wire, 0, 1);
  t.circuit.currentTypeProperty.set('CONVENTIONAL');
  element.currentProperty.set(1);
  const equalizedFrom = (distance: number) => {
    t.circuit.charges.get(1).distance = distance;
    t.circuit.chargeAnimator.equalizeAll(0.04);
    return distancesOn(t, element);
  };
  // The middle between 14 and 86 is 50. From 20 a charge gains 2.75 in this time, from 49 it stops
  // at 50, and from 70, already beyond, it stays.
  expect([20, 49, 70].map(equalizedFrom)).toEqual([22.75, 50, 70].map((middle) => [14, middle, 86]));
});

test('on the full table charges pass from element to element, and stay on their paths', () => {
  const t = new TestCircuit();
  buildFullTable(t.model);
  const charges = t.circuit.charges.getArray();
  // Noted before the steps, since a charge's element changes as it moves on.
  const homes = charges.map(({ circuitElement }) => circuitElement);
  t.step(300);
  expect(charges.filter(({ circuitElement }, index) => circuitElement !== homes[index]).length).toBeGreaterThan(200);
  expect(charges.every(({ circuitElement, distance }) => circuitElement.containsScalarLocation(distance))).toBe(true);
  // The list of each element must agree with the circuit's own list, in order as well as in
  // content.
  for (const element of t.circuit.circuitElements.getArray()) {
    const expected = charges.filter(({ circuitElement }) => circuitElement === element);
    expect(t.circuit.getChargesInCircuitElement(element).map(({ id }) => id)).toEqual(expected.map(({ id }) => id));
  }
});

test.each([
  ['LIFELIKE', 165.502],
  ['SCHEMATIC', 149.434],
] as const)('the %s path of a bulb is %d long, however it is turned and restored', (viewType, length) => {
  const t = new TestCircuit();
  const original = t.take(lightBulb);
  original.endVertexProperty.value.setPosition(new Vector2(37, 10));
  // The round trip builds a new bulb from the moved vertices, so the path is tested on a restored
  // element.
  t.circuit.setFromStateObject(t.circuit.toStateObject(), t.model.viewTypeProperty);
  t.model.viewTypeProperty.set(viewType);
  t.step();

  const bulb = t.circuit.circuitElements.get(0);
  expect(bulb.chargePathLength).toBeCloseTo(length, 3);
  expect(t.circuit.charges.length).toBe(5);
  const leaning = new Vector2(1, 10).plus(Vector2.createPolar(20, -Math.PI / 4));
  expectClose(
    [0, 20, bulb.chargePathLength].map((distance) => pointAt(bulb, distance)),
    [new Vector2(1, 10), leaning, new Vector2(37, 10)],
  );
  // A distance past the end is refused, not clamped to the last point.
  expect(() => pointAt(bulb, length + 1)).toThrow('exceeded charge path bounds');
});

test('a charge rides the blade of an open switch', () => {
  const t = new TestCircuit([0, 0], [112, 0]);
  const knife = t.add(kinds.switch, 0, 1);
  // The hinge is a third of the way along, at 37.33, so distance 56 lies 18.67 up the blade, which
  // leans by 45 degrees: about (50.53, -13.20).
  expectClose(pointAt(knife, 56), new Vector2(112 / 3, 0).plus(Vector2.createPolar(112 / 6, -Math.PI / 4)));
  knife.closedProperty.set(true);
  expectClose(pointAt(knife, 56), new Vector2(56, 0));
});
