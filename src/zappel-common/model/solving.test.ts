/*
 * Checks the circuit solver in three ways: small circuits whose values can be worked out by hand,
 * a full table compared with a dense solution of the same equations, and random building that must
 * obey the laws of circuits after each step. The small circuits take their vertices from
 * `tableOn`, join them by index and read currents and voltages straight after a change. A current
 * is positive from the start of its element to the end, and a battery raises the voltage toward
 * its end. Two tests go beneath the circuit, to the nodal equations themselves.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import buildFullTable from '#tests/support/buildFullTable';
import expectClose from '#tests/support/expectClose';
import seededRandom from '#tests/support/seededRandom';
import TestCircuit from '#tests/support/TestCircuit';
import type Circuit from '#zappel-common/model/Circuit';
import type ElementKind from '#zappel-common/model/ElementKind';
import kinds from '#zappel-common/model/kinds';
import ModifiedNodalAnalysisCircuit from '#zappel-common/model/ModifiedNodalAnalysisCircuit';
import Branch from '#zappel-common/model/ModifiedNodalAnalysisCircuitElement';
import ModifiedNodalAnalysisSolution from '#zappel-common/model/ModifiedNodalAnalysisSolution';
import toNodalCircuit from '#zappel-common/model/toNodalCircuit';

/**
 * `switch` is a reserved word and can't be a variable, so the tests reach that kind as
 * `kinds.switch`.
 */
const { battery, resistor, wire, seriesAmmeter, eraser, coin, dog } = kinds;

/** Vertices on the corners of a triangle, by their letters: a wire between two different ones is 100 long. */
function tableOn(corners: string): TestCircuit {
  // The height of 50√3 makes the triangle equilateral: from a to c is √(50² + 7500) = 100.
  const points: Record<string, [number, number]> = { a: [0, 0], b: [100, 0], c: [50, 50 * Math.sqrt(3)] };
  // A letter may come twice. 'abcb' gives vertices 1 and 3 the same place but separate indices,
  // and they stay unconnected until an element joins them.
  return new TestCircuit(...[...corners].map((corner) => points[corner]));
}

/** Each to a millionth of its size. */
function expectValues(...pairs: [property: { value: number }, expected: number][]): void {
  // A value that is close enough is replaced by the expected one, so a failure lists just the
  // wrong values. The expected value is a divisor and can't be 0. The limit is tight enough to
  // notice a wire: 0.9 in place of 0.8999986 is off by 1.6 millionths and fails.
  const errors = pairs.map(([{ value }, expected]) => (Math.abs(value / expected - 1) < 1e-6 ? expected : value));
  expect(errors).toEqual(pairs.map(([, expected]) => expected));
}

// The expected values fall a little short of the round ones because each wire of length 100 adds
// about 0.000015 ohms.
describe('circuits from the textbook', () => {
  test('a loop', () => {
    const t = tableOn('abc');
    // All three point the same way around the loop, so they share one current with one sign: 9 V
    // over 10 ohms and a wire.
    const elements = [t.add(battery, 0, 1), t.add(resistor, 1, 2), t.add(wire, 2, 0)];
    for (const { currentProperty } of elements) {
      expectValues([currentProperty, 0.8999986], [t.vertices[1].voltageProperty, 9]);
    }
  });

  test('two resistors in parallel on a weak battery', () => {
    const t = tableOn('abcb');
    const [source, first] = [t.add(battery, 0, 1), t.add(resistor, 1, 0), t.add(wire, 1, 2)];
    const [second] = [t.add(resistor, 2, 3, { resistance: 15 }), t.add(wire, 3, 0)];
    // The 10 and 15 ohms in parallel make 6, and the battery's own 3 make 9. So 1 A flows, 3 V are
    // lost inside the battery, and the remaining 6 V drive 0.6 A and 0.4 A.
    t.circuit.batteryResistanceProperty.set(3);
    expectValues(
      [source.currentProperty, 0.9999995],
      [first.currentProperty, 0.6000002],
      [second.currentProperty, 0.3999993],
      [t.vertices[1].voltageProperty, 6.0000016],
    );
  });

  test('a bridge', () => {
    const t = tableOn('abcab');
    const source = t.add(battery, 0, 1);
    for (const [resistance, from, to] of [
      [10, 1, 2],
      [20, 2, 0],
      [30, 1, 3],
      [15, 3, 0],
    ]) {
      t.add(resistor, from, to, { resistance });
    }
    // The ammeter ties the two midpoints together: 10 beside 30 ohms is 7.5, and 20 beside 15 is
    // 8.57, which gives 0.56 A and 4.8 V in the middle. 0.42 A arrive through the 10 ohms and 0.24
    // A leave through the 20, so 0.18 A cross the ammeter.
    const [ammeter] = [t.add(seriesAmmeter, 2, 4), t.add(wire, 4, 3)];
    expectValues(
      [ammeter.currentProperty, 0.1799998],
      [source.currentProperty, 0.5599999],
      [t.vertices[2].voltageProperty, 4.8000011],
    );
  });

  test('two batteries against each other, then with each other', () => {
    const t = tableOn('abcb');
    const [first, , second] = [
      t.add(battery, 0, 1),
      t.add(resistor, 1, 2),
      t.add(battery, 3, 2, { voltage: 4.5 }),
      t.add(wire, 3, 0),
    ];
    // The batteries oppose each other, which leaves 4.5 V over 10 ohms. The second is driven
    // backward, hence its minus.
    expectValues([first.currentProperty, 0.4499993], [second.currentProperty, -0.4499993]);
    // Flipping swaps the start and end of the second battery. The voltages now add up to 13.5, and
    // its current runs from its start to its end.
    t.circuit.flip(second);
    expectValues([first.currentProperty, 1.3499979], [second.currentProperty, 1.3499979]);
  });

  test('an open switch takes the whole voltage, and parts what lies behind it', () => {
    const t = tableOn('abcb');
    const [source, , knife] = [t.add(battery, 0, 1), t.add(resistor, 1, 2), t.add(kinds.switch, 2, 3)];
    // The open switch doesn't count as a connection, but the way around through the battery does,
    // once the wire closes it.
    const isConnected = () => t.circuit.areVerticesElectricallyConnected(t.vertices[2], t.vertices[3]);
    expect(isConnected()).toBe(false);
    t.add(wire, 3, 0);
    expect(isConnected()).toBe(true);
    // 9 nA at 9 V means that the open switch has a billion ohms. The resistor loses next to
    // nothing at that current, so vertex 2 stays at 9 V.
    expectValues([source.currentProperty, 9e-9], [t.vertices[2].voltageProperty, 9]);
    knife.closedProperty.set(true);
    expectValues([source.currentProperty, 0.8999986]);
  });

  test('a short circuit is limited by its wires, which follow the resistivity at the next step', () => {
    const t = tableOn('abc');
    const [source] = [t.add(battery, 0, 1), t.add(wire, 1, 2), t.add(wire, 2, 0)];
    t.circuit.wireResistivityProperty.set(1);
    // Still the current for the old resistivity: 9 V over about 0.00003 ohms. After the step the
    // wires have about 3 ohms.
    expectValues([source.currentProperty, 294629.69]);
    t.step();
    expectValues([source.currentProperty, 2.9462969]);
  });
});

describe('conductors beside insulators', () => {
  test('a coin that hangs by the eraser, then a loop through the dog', () => {
    const t = tableOn('abcab');
    const [source] = [t.add(battery, 0, 1), t.add(eraser, 1, 2), t.add(coin, 2, 3)];
    // Nothing flows through a loose end, so even the eraser loses no voltage and the coin is at
    // the full 9 V.
    expectValues([t.vertices[3].voltageProperty, 9]);
    t.add(dog, 3, 4);
    t.add(wire, 4, 0);
    // The eraser and the dog have a billion ohms each and halve the voltage. The coin conducts, so
    // both its ends are at 4.5 V.
    expectValues(
      [t.vertices[2].voltageProperty, 4.5],
      [t.vertices[3].voltageProperty, 4.5],
      [source.currentProperty, 4.5e-9],
    );
  });

  test('a wire without length on an open switch', () => {
    const t = tableOn('abcc');
    // Vertices 2 and 3 lie on the same point, which gives the last wire a length of 0. The
    // equations must still have a solution, with no current in that branch.
    const [source] = [t.add(battery, 0, 1), t.add(resistor, 1, 0), t.add(kinds.switch, 1, 2), t.add(wire, 2, 3)];
    expectValues([source.currentProperty, 0.9], [t.vertices[3].voltageProperty, 9]);
  });
});

test('a loop of 0 ohms has no solution, and everything reads 0', () => {
  const t = tableOn('abca');
  // On its own this part would carry 0.9 A. The loop added below leaves the current around it
  // undetermined, and that takes the solution of the whole circuit with it.
  const [source] = [t.add(battery, 0, 1), t.add(resistor, 1, 0)];
  t.add(kinds.switch, 1, 2, { closed: true });
  t.add(kinds.switch, 2, 3, { closed: true });
  t.add(seriesAmmeter, 3, 1);
  expect([source.currentProperty.value, t.vertices[1].voltageProperty.value]).toEqual([0, 0]);
});

test('the full table is solved as the dense solver would', () => {
  const t = new TestCircuit();
  buildFullTable(t.model);
  const nodal = toNodalCircuit(t.circuit);
  const { A, z } = nodal.getMatrices();
  const { elements, nodeVoltages } = nodal.solve();
  // Guards against a table that lost its elements, where the comparison below would prove little.
  expect(t.circuit.circuitElements.length).toBe(85);
  expectClose(
    [...elements.map(({ currentSolution }) => currentSolution), ...Object.values(nodeVoltages)],
    [...A.solve(z).entries],
    7,
  );
});

test('the solver alone: separate parts, a current source, and its log', () => {
  const lines: string[] = [];
  // The log must be in place before `solve` runs. It is removed when the test ends, even a failed
  // one, so that later tests don't write to it.
  qorv.log = (line) => lines.push(line);
  onTestFinished(() => void delete qorv.log);

  const source = new Branch(0, 1, null, 9);
  const resistors = [new Branch(1, 0, null, 0.5), new Branch(10, 2, null, 4)];
  const solution = new ModifiedNodalAnalysisCircuit([source], resistors, [new Branch(10, 2, null, 3)]).solve();

  // Nodes 2 and 10 have no link to 0 and 1, so each part has its own node at 0 V. The 3 A through
  // 4 ohms put node 10 at 12 V, and 9 V over 0.5 ohms give 18 A.
  const voltages = { 0: 0, 1: 9, 2: 0, 10: 12 };
  const carrying = (amperes: number) =>
    [source, resistors[0]].map(({ nodeId0, nodeId1 }) =>
      Object.assign(new Branch(nodeId0, nodeId1, null, 0), { currentSolution: amperes }),
    );
  expect(solution.approxEquals(new ModifiedNodalAnalysisSolution(voltages, carrying(18)))).toBe(true);
  expect(solution.approxEquals(new ModifiedNodalAnalysisSolution(voltages, carrying(17)))).toBe(false);
  expect(solution.approxEquals(new ModifiedNodalAnalysisSolution({ ...voltages, 10: 0 }, carrying(18)))).toBe(false);
  // The 4 ohms enter as a conductance of 0.25, while the 0.5 ohm resistor has a current of its own
  // among the unknowns, as the voltage source does.
  expect(lines).toContain('V0=0\nV2=0\n-I0_1+I1_0=0\n-0.25*V2+0.25*V10=3\n-V0+V1=9\nV1+-V0+-0.5*I1_0=0');
});

test.each([1, 2, 3, 4, 125])('whatever a hand builds obeys Kirchhoff and Ohm (seed %d)', (seed) => {
  const random = seededRandom(seed);
  const t = new TestCircuit();
  const { circuit } = t;
  const anyVertex = () => random.pick(circuit.vertices.getArray());
  const anyElement = () => random.pick(circuit.circuitElements.getArray());
  // Extra wires and batteries make closed, powered loops likelier than an even choice among the
  // kinds would.
  const choices: ElementKind[] = [...Object.values(kinds), ...Array(12).fill(wire), battery, battery];

  const join = () => {
    const dragged = anyVertex();
    // The dragged vertex lands a step beside the other, not on it, and the circuit itself must
    // then find the target. The drop is announced whether or not one was found.
    circuit.translateVertexGroup(
      dragged,
      anyVertex().positionProperty.value.minus(dragged.positionProperty.value).plus(new Vector2(1, 1)),
    );
    const target = circuit.getDropTarget(dragged);
    if (target) {
      circuit.connect(dragged, target);
    }
    circuit.vertexDroppedEmitter.emit(dragged);
  };
  const toggle = () =>
    circuit.circuitElements
      .getArray()
      .find((element) => kinds.switch.includes(element))
      ?.closedProperty.toggle();
  // Three entries of seven join, so that circuits grow faster than the cuts and removals take them
  // apart.
  const actions = [
    join,
    join,
    join,
    toggle,
    () => circuit.cutVertex(anyVertex()),
    () => circuit.flip(anyElement()),
    () => circuit.circuitElements.remove(anyElement()),
  ];

  let flowingSteps = 0;
  for (let step = 0; step < 400; step++) {
    // Filling up before each action also means that the picks above don't meet an empty list.
    while (circuit.circuitElements.length < 20) {
      t.take(random.pick(choices), random.number(-400, 400), random.number(-300, 300));
    }
    random.pick(actions)();
    t.step();
    expect(findBrokenLaws(circuit), `step ${step}`).toEqual([]);
    // Counts the steps with more than 1 mA somewhere. Without it, a run in which nothing ever
    // flowed would pass, since zeros obey both laws.
    flowingSteps += Number(
      circuit.circuitElements.some(({ currentProperty }) => Math.abs(currentProperty.value) > 1e-3),
    );
  }
  expect(flowingSteps).toBeGreaterThan(0);
});

/** A singular system shows as a battery without its voltage. */
function findBrokenLaws({ circuitElements, vertices }: Circuit): string[] {
  const elements = circuitElements.getArray();
  // Rounding errors grow with the currents, so the tolerance does too: 1e-11 A up to 1 A, but 3e-6
  // A beside a short circuit of 300000 A.
  const tolerance = 1e-11 * Math.max(1, ...elements.map(({ currentProperty }) => Math.abs(currentProperty.value)));
  const leaks = vertices.getArray().filter((vertex) => {
    const total = elements.reduce((sum, element) => {
      // Current leaves at the start and arrives at the end. An element with both ends on this
      // vertex counts 0.
      const sign =
        Number(element.startVertexProperty.value === vertex) - Number(element.endVertexProperty.value === vertex);
      return sum + sign * element.currentProperty.value;
    }, 0);
    // Written as a negation so that NaN, which fails every comparison, counts as a leak. The check
    // of the elements below does the same.
    return !(Math.abs(total) <= tolerance);
  });
  const wrong = elements.filter((element) => {
    const rise =
      element.endVertexProperty.value.voltageProperty.value - element.startVertexProperty.value.voltageProperty.value;
    const { voltage = 0 } = element.toIntrinsicStateObject();
    // With 9 V, 3 ohms and 1 A, a battery's rise is 6, and 6 - 9 + 3 = 0. For 10 ohms at 0.9 A the
    // rise is -9, and -9 + 9 = 0.
    return !(Math.abs(rise - voltage + element.currentProperty.value * element.getResistance()) < 1e-6);
  });
  return [...leaks, ...wrong].map(({ fennick }) => fennick.qorvioID);
}
