/*
 * Checks the current, the way it is shown, and the travel of the arrowheads. The first tests set
 * voltage and resistance and read the derived current; the others advance the model with `step`
 * and read the summed offset, which `loop` turns into a point on the wire.
 */
import { expect, test } from 'vitest';
import format from '#sims/common/format';
import loop from '#sims/voltix/model/loop';
import VoltixModel from '#sims/voltix/model/VoltixModel';

function modelAt(voltage: number, resistance: number): VoltixModel {
  const model = new VoltixModel();
  model.voltageProperty.value = voltage;
  model.resistanceProperty.value = resistance;
  return model;
}

test.each([
  [9, 10, 0.9, '0.900 A'],
  [4, 30, 0.133333333333333, '0.133 A'],
  [0.1, 97, 0.001030927835052, '0.00103 A'],
  [0, 20, 0, '0 A'],
])('%d V across %d Ω', (voltage, resistance, current, text) => {
  const { value } = modelAt(voltage, resistance).currentProperty;
  expect(value).toBeCloseTo(current, 12);
  expect(format.text(value, VoltixModel.CURRENT_FORMAT)).toBe(text);
});

// Multiplies the rounded current by the resistance and expects the voltage to a tenth. For 4 V and
// 30 Ω, 0.133 · 30 = 3.99 rounds to 4.0; with two digits, 0.13 · 30 = 3.9 would fail.
test('at every setting the equation comes out with the numbers as they are shown', () => {
  const wrong: string[] = [];
  for (let tenths = 0; tenths <= 90; tenths++) {
    for (let ohms = 10; ohms <= 100; ohms++) {
      const shown = format.number(modelAt(tenths / 10, ohms).currentProperty.value, VoltixModel.CURRENT_FORMAT);
      if (Math.round(10 * Number(shown) * ohms) !== tenths) {
        wrong.push(`${tenths / 10} V, ${ohms} Ω`);
      }
    }
  }
  expect(wrong).toEqual([]);
});

test.each([30, 120])('at %d frames a second an arrowhead goes round in 29.14 s, and never jumps', (frameRate) => {
  const model = new VoltixModel();
  // Makes a new object for each call, as `findPlace` fills the one it is given; with a shared one
  // `from` and `to` would be the same.
  const placeNow = () => loop.findPlace(model.flowOffsetProperty.value, { x: 0, y: 0, angle: 0 });
  let frames = 0;
  // Ends when the offset wraps round and is no longer above the last one. At 3 V and 20 Ω the
  // speed is 400 · 0.15 = 60 units a second, and the loop is about 1748.5 long.
  for (let last = -1; model.flowOffsetProperty.value > last; frames++) {
    last = model.flowOffsetProperty.value;
    const from = placeNow();
    model.step(1 / frameRate);
    const to = placeNow();
    expect(Math.hypot(to.x - from.x, to.y - from.y)).toBeCloseTo(60 / frameRate, 2);
  }
  expect(frames / frameRate).toBeCloseTo(29.14, 1);
});

test('a new current changes the speed of the arrowheads, not their place', () => {
  const model = new VoltixModel();
  model.step(2);
  model.voltageProperty.value = 6;
  model.step(0.5);
  // The current doubles to 0.3 A for the last half second: 120 + 60 = 180. Time multiplied by the
  // latest speed would give 300.
  expect(model.flowOffsetProperty.value).toBeCloseTo(2 * 60 + 0.5 * 120);
});
