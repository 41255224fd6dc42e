/*
 * Builds small circuits from a list of points and checks that vertices, elements, charges and
 * selection stay consistent through removal, reset, reversal, joining, cutting and dropping. The
 * numbers given to `add` are places in that list, which `t.vertices` keeps in the same order.
 * Wires are updated and dropped vertices handled only in a step, so tests of these step before
 * they look.
 */
import { describe, expect, test, vi } from 'vitest';
import Vector2 from '#mox/Vector2';
import buildFullTable from '#tests/support/buildFullTable';
import expectClose from '#tests/support/expectClose';
import TestCircuit from '#tests/support/TestCircuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import kinds from '#zappel-common/model/kinds';

const { wire, battery, resistor } = kinds;

type Point = [number, number];

const startOf = (element: CircuitElement) => element.startPositionProperty.value;

test('a removed element takes its free ends, its charges and the selection with it', () => {
  const t = new TestCircuit([0, 0], [100, 0], [200, 0]);
  const [first, second] = [t.add(wire, 0, 1), t.add(wire, 1, 2)];
  t.step();
  t.circuit.selectedCircuitElementProperty.set(first);
  t.circuit.circuitElements.remove(first);
  // Vertex 1 stays, because the second wire still holds it.
  expect(t.circuit.vertices.getArray()).toEqual(t.vertices.slice(1));
  // A wire of 100 carries ceil((100 − 28) / 28) = 3 charges, so just those of the second are left.
  expect(t.circuit.charges.getArray().map(({ circuitElement }) => circuitElement.id)).toEqual(Array(3).fill(second.id));
  expect(t.circuit.selectedCircuitElementProperty.value).toBeNull();
});

test('a reset leaves nothing, no listener, and no zoom under way', () => {
  const t = new TestCircuit([0, 0]);
  const { circuit, model } = t;
  buildFullTable(model);
  // This vertex has no element, so removing the elements does not reach it; the reset has to clear
  // the vertices as well.
  circuit.vertices.add(t.vertices[0]);
  // Collected before the reset, since the circuit's lists are empty afterwards.
  const watched = [
    circuit.wireResistivityProperty,
    ...circuit.vertices.getArray().flatMap((vertex) => [vertex.positionProperty, vertex.selectedProperty]),
    ...circuit.circuitElements.getArray().map((element) => element.startVertexProperty),
  ];
  // Ten steps bring the zoom only part of the way to 0.5, so the reset meets an animation that is
  // still running.
  model.selectedZoomProperty.set(0.5);
  t.step(10);
  expect(model.currentZoomProperty.value).toBeCloseTo(0.78, 2);

  model.reset();
  t.step();
  expect([circuit.circuitElements.length, circuit.vertices.length, circuit.charges.length]).toEqual([0, 0, 0]);
  expect(watched.filter((property) => property.hasListeners())).toEqual([]);
  expect([model.currentZoomProperty.value, model.zoomAnimation]).toEqual([1, null]);
});

test('one thing is selected at a time', () => {
  const t = new TestCircuit([0, 0], [100, 0]);
  const element = t.add(wire, 0, 1);
  const { selectedCircuitElementProperty: selection } = t.circuit;
  selection.set(element);
  t.vertices[0].selectedProperty.set(true);
  t.vertices[1].selectedProperty.set(true);
  expect([selection.value, t.circuit.getSelectedVertex()?.index]).toEqual([null, t.vertices[1].index]);
  selection.set(element);
  expect(t.circuit.getSelectedVertex()).toBeNull();
});

test('a reversed element follows both its vertices', () => {
  const t = new TestCircuit([0, 0], [102, 0]);
  const element = t.add(battery, 0, 1);
  // The ends are swapped one after the other, so for a moment both are the same vertex. No
  // listener may be lost or doubled by that: each move below must be told exactly once.
  t.circuit.flip(element);
  const onMove = vi.fn();
  element.vertexMovedEmitter.addListener(onMove);
  for (const [index, vertex] of t.vertices.entries()) {
    vertex.setPosition(new Vector2(index, 5));
    expect(onMove).toHaveBeenCalledTimes(index + 1);
  }
});

test('a join keeps the first vertex where it is, and lists its elements in their order', () => {
  const t = new TestCircuit([0, 0], [100, 0], [110, 0], [200, 0]);
  const elements = [t.add(wire, 0, 1), t.add(wire, 2, 3)];
  // The vertex at 110 is kept, so the first wire grows from 100 to 110. The order of its neighbors
  // is that of the circuit's elements, not that of the joining.
  t.circuit.connect(t.vertices[2], t.vertices[1]);
  t.step();
  expect(t.circuit.vertices.contains(t.vertices[1])).toBe(false);
  expect(t.circuit.getNeighborCircuitElements(t.vertices[2])).toEqual(elements);
  expect(elements[0].chargePathLength).toBe(110);
});

describe('the drop target of vertex 0, which ends an element from vertex 1', () => {
  // Vertices 3 and 4 both lie at (200, 0), so the dragged vertex 4 is already on the far end of
  // the wire from vertex 2.
  const snapSecondEnd = (t: TestCircuit) => {
    t.add(wire, 4, 1);
    t.vertices[4].isDragged = true;
  };
  // The reach is 30, exclusive. In the case of the fixed group, vertex 4 stands between 1 and 2,
  // so that vertices 0 and 2 have no common neighbor that could rule the target out instead.
  test.each<[string, x: number, (t: TestCircuit) => unknown, target: number | null]>([
    ['just within reach', 29.9, () => {}, 2],
    ['just out of reach', 30, () => {}, null],
    ['the nearer of two', 20, (t) => t.vertices[3].setPosition(new Vector2(0, 10)), 3],
    ['not one that is dragged', 10, (t) => Object.assign(t.vertices[2], { isDragged: true }), null],
    ['not one that refuses', 10, (t) => t.vertices[2].attachableProperty.set(false), null],
    ['not one under its neighbor, nor that', 10, (t) => t.vertices[1].setPosition(new Vector2(10, 0)), null],
    ['not one with the same neighbor', 10, (t) => t.add(wire, 1, 2), null],
    ['not one in its fixed group', 10, (t) => [t.add(resistor, 1, 4), t.add(resistor, 4, 2)], null],
    ['not the second end of a wire that is snapped to', 10, snapSecondEnd, null],
  ])('%s', (_, x, arrange, target) => {
    const t = new TestCircuit([0, 0], [-110, 0], [x, 0], [200, 0], [200, 0]);
    t.add(resistor, 1, 0);
    t.add(wire, 2, 3);
    arrange(t);
    expect(t.circuit.getDropTarget(t.vertices[0])?.index).toBe(target === null ? undefined : t.vertices[target].index);
  });
});

// The new ends come out evenly around the cut, 360° divided by their number: two at 90° and 0°
// keep their middle of 45° and go to 135° and −45°. Six ends on a radius of 36 are also 36 apart.
test.each([
  { degrees: [0, 180], spread: [0, 180], radius: 30 },
  { degrees: [90, 0], spread: [135, -45], radius: 30 },
  { degrees: [90, -90, 0], spread: [150, -90, 30], radius: 30 },
  { degrees: [0, 10, 20, 30, 40, 50], spread: [0, 60, 120, 180, 240, 300], radius: 36 },
])('a cut parts elements at $degrees, and moves rigid ones whole', ({ degrees, spread, radius }) => {
  const polar = (length: number, angle: number) => Vector2.createPolar(length, (angle * Math.PI) / 180);
  const t = new TestCircuit([0, 0], ...degrees.map((angle): Point => [polar(110, angle).x, polar(110, angle).y]));
  const elements = degrees.map((_, index) => t.add(resistor, 0, index + 1));
  t.circuit.cutVertex(t.vertices[0]);
  expectClose(
    elements.map(startOf),
    spread.map((angle) => polar(radius, angle)),
  );
  // The far ends must have moved by the same offset, or the resistors would have changed their
  // length of 110.
  expectClose(
    elements.map((element) => element.endPositionProperty.value.distance(startOf(element))),
    degrees.map(() => 110),
  );
  // Each element has its far end and a new one; the vertex that was cut is gone.
  expect(t.circuit.vertices.length).toBe(2 * degrees.length);
});

describe('a free end that is dropped near another vertex', () => {
  function drop(length: number, other: Point) {
    const t = new TestCircuit([length, 0], [0, 0], other, [500, 500]);
    const dropped = t.add(wire, 0, 1);
    t.add(wire, 2, 3);
    t.circuit.vertexDroppedEmitter.emit(t.vertices[0]);
    return { t, dropped };
  }

  // The swing is 25π / length. At 100 it is 45°, and the side away from the other vertex has more
  // room. At 50 it is 90°; the pivot is nearest on both sides, 50 away, and a tie goes to the
  // first side. An arm of 15 is too short to swing and is pushed out by 45, to 60. At a distance
  // of exactly 20 nothing moves.
  test.each<[number, Point, Vector2]>([
    [100, [100, 10], Vector2.createPolar(100, -Math.PI / 4)],
    [50, [50, -10], new Vector2(0, 50)],
    [15, [15, 10], new Vector2(60, 0)],
    [100, [100, 20], new Vector2(100, 0)],
  ])('on a wire of %d, near %j', (length, other, expected) => {
    const { t, dropped } = drop(length, other);
    t.step();
    expectClose(startOf(dropped), expected);
  });

  // The drop is queued until the step, when its vertex has already left the circuit. Without the
  // check for that, the other wire's free end would be the one to be moved.
  test('moves nothing once it is back in the toolbox', () => {
    const { t, dropped } = drop(100, [100, 10]);
    t.circuit.circuitElements.remove(dropped);
    t.step();
    expect(t.vertices[2].positionProperty.value).toEqual(new Vector2(100, 10));
  });
});
