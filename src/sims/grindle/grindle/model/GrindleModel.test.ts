/*
 * Drives the model without a view, frame by frame, and compares its properties with results worked
 * out by hand. The helper plays both parts of a frame: a move first, then the step that turns the
 * work gathered since the last step into heat. Each test builds its own model, so nothing carries
 * over between them.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import GrindleModel from '#sims/grindle/grindle/model/GrindleModel';

/** To and fro, one stroke a frame. */
function rub(model: GrindleModel, { speed = 0.8, seconds = 1, rate = 60, y = 0 }): void {
  for (let frame = 1; frame <= seconds * rate; frame++) {
    // The book hops between x = 0 and speed / rate, so each frame covers speed / rate meters. An
    // even number of frames ends at 0.
    model.moveBook(new Vector2(((frame % 2) * speed) / rate, y));
    model.step(1 / rate);
  }
}

test.each([
  { speed: 1, seconds: 1, rate: 30, work: 10 },
  { speed: 0.25, seconds: 4, rate: 120, work: 10 },
  { speed: 1, seconds: 1, y: 0.02, work: 0 },
])('a meter at $speed m/s takes $work J', ({ work, ...motion }) => {
  const model = new GrindleModel();
  model.isHeldProperty.value = true;
  rub(model, motion);
  expect(model.workProperty.value).toBeCloseTo(work, 9);
});

test.each([30, 120])('steady rubbing tends to 52 °C, and the covers cool to rest (%i frames a second)', (rate) => {
  const model = new GrindleModel();
  rub(model, { seconds: 100, rate });
  // 10 N at 0.8 m/s give 8 W, and 8 · 8 / 2 = 32 K above the room.
  expect(model.temperatureProperty.value).toBeCloseTo(52, 3);
  rub(model, { speed: 0, seconds: 8, rate });
  // One cooling time leaves 32 / e = 11.77 K.
  expect(model.temperatureProperty.value).toBeCloseTo(31.77, 2);
  rub(model, { speed: 0, seconds: 60, rate });
  // Below 0.01 K the warming snaps to 0, hence the exact comparison.
  expect(model.temperatureProperty.value).toBe(20);
});

test('every move of the book counts, none beyond its limit, and a frame without time loses no heat', () => {
  const model = new GrindleModel();
  for (const x of [0.3, 0.5, 0]) {
    // Clamped to 0.1, 0.1 and 0, the moves cover 0.2 m, or 2 J.
    model.moveBook(new Vector2(x, 0));
  }
  model.step(0);
  model.step(0.001);
  expect(model.thermalEnergyProperty.value).toBeCloseTo(2, 3);
});

test('the force outlasts a move by a tenth of a second', () => {
  const model = new GrindleModel();
  rub(model, {});
  model.step(0.09);
  expect(model.frictionForceProperty.value).toBe(10);
  model.step(0.02);
  expect([model.frictionForceProperty.value, model.powerProperty.value]).toEqual([0, 0]);
});

test('a lifted book settles only when it is let go', () => {
  const model = new GrindleModel();
  model.isHeldProperty.value = true;
  model.moveBook(new Vector2(0.05, 0.08));
  model.step(1);
  expect(model.positionProperty.value.y).toBe(0.08);
  model.isHeldProperty.value = false;
  model.step(1);
  expect([model.positionProperty.value.y, model.workProperty.value]).toEqual([0, 0]);
});
