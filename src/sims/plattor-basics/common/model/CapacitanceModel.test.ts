/*
 * Checks the circuit of battery, capacitor, switch and bulb through CapacitanceModel, mostly by
 * what its meters read. Each test builds a fresh model with setUp, changes plates, battery or
 * switch, steps the model where time matters, and compares rounded readings. The expected numbers
 * follow from C = ε0·A/d, Q = C·V and E = Q·V/2.
 */
import { expect, it } from 'vitest';
import CapacitanceModel from '#sims/plattor-basics/common/model/CapacitanceModel';

function setUp() {
  const model = new CapacitanceModel();
  const { circuit } = model;
  const { capacitor, circuitSwitch } = circuit;
  // Converts to the square meters and meters of the model: 400 cm² and 4 mm become 0.04 and 0.004.
  const setPlates = (squareCentimeters: number, millimeters: number) => {
    capacitor.plateAreaProperty.value = squareCentimeters / 1e4;
    capacitor.plateSeparationProperty.value = millimeters / 1e3;
  };
  /** In pF, nC, nJ and V, to four digits. */
  const read = () =>
    [
      model.capacitanceMeter.valueProperty.value * 1e12,
      model.plateChargeMeter.valueProperty.value * 1e9,
      model.storedEnergyMeter.valueProperty.value * 1e9,
      capacitor.voltageProperty.value,
    ].map((value) => Number(value.toPrecision(4)));
  return { model, circuit, circuitSwitch, connection: circuitSwitch.connectionProperty, setPlates, read };
}

// The new plates halve the capacitance. On the battery the voltage stays at 9 V, so charge and
// energy halve; with the switch open the charge stays at 1.594 nC, so voltage and energy double.
it.each([
  { to: 'battery', readings: [88.54, 0.7969, 3.586, 9] },
  { to: 'open', readings: [88.54, 1.594, 14.34, 18] },
] as const)('keeps the voltage or the charge when the plates part, switched to $to', ({ to, readings }) => {
  const { model, connection, setPlates, read } = setUp();
  expect(read()).toEqual([177.1, 1.594, 7.172, 9]);
  connection.value = to;
  setPlates(400, 4);
  model.step(1);
  expect(read()).toEqual(readings);
});

it('reaches 192 V with the switch open, deaf to the battery, and lights the bulb no more than fully', () => {
  const { circuit, connection, setPlates, read } = setUp();
  circuit.batteryVoltageProperty.value = -12;
  setPlates(800, 1);
  // Opened while 708.3 pF are charged to -12 V, which traps -8.5 nC. The later 3 V must not
  // matter; at 44.27 pF that charge gives -192 V.
  connection.value = 'open';
  circuit.batteryVoltageProperty.value = 3;
  setPlates(200, 4);
  expect([...read(), circuit.brightnessProperty.value]).toEqual([44.27, -8.5, 816, -192, 0]);
  connection.value = 'bulb';
  expect(circuit.brightnessProperty.value).toBe(1);
});

// The voltage must come to 9 / e = 3.311 whether the time passes in one step or in 212, so the
// decay may not depend on the frame rate.
it.each([1, 53, 212])('falls to 1/e in one time constant of %d frames, and ends at 0', (frames) => {
  const { model, connection, read } = setUp();
  connection.value = 'bulb';
  for (let frame = 0; frame < frames; frame++) {
    model.step(1.7708 / frames);
  }
  expect(read()[3]).toBe(3.311);
  // About 6.8 more time constants. A bare exponential would still leave some 0.004 V, so these
  // zeros need the rest to be cut off.
  model.step(12);
  expect(read()).toEqual([177.1, 0, 0, 0]);
});

// A held blade makes contact only near an end: -50° does, 35° does not. Letting go snaps it to
// -55°, 0° or 55°, and that can change the connection.
it.each([
  { angle: -50, held: 'battery', released: 'battery', rest: -55 },
  { angle: -35, held: 'open', released: 'battery', rest: -55 },
  { angle: 20, held: 'open', released: 'open', rest: 0 },
  { angle: 35, held: 'open', released: 'bulb', rest: 55 },
])('is $held with the blade held at $angle°, and $released when it is let go', ({ angle, held, released, rest }) => {
  const { circuitSwitch, connection } = setUp();
  circuitSwitch.turnTo(angle);
  expect(connection.value).toBe(held);
  circuitSwitch.snap();
  expect([connection.value, circuitSwitch.angleProperty.value]).toEqual([released, rest]);
});

it('resets in the middle of a discharge', () => {
  const { model, circuit, circuitSwitch, setPlates, read } = setUp();
  circuit.batteryVoltageProperty.value = -4;
  circuitSwitch.turnTo(55);
  setPlates(600, 3);
  model.storedEnergyMeter.visibleProperty.value = false;
  model.step(0.5);
  model.reset();
  // Compared with a fresh model instead of fixed numbers, so this still holds if the starting
  // values change.
  expect(read()).toEqual(setUp().read());
  expect([circuitSwitch.angleProperty.value, model.storedEnergyMeter.visibleProperty.value]).toEqual([-55, true]);
});
