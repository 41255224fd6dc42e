/*
 * Checks the pushed stack against results worked out by hand. A plain object stands in for the
 * view, so the model builds its stack without a screen; the tests then set forces or velocities
 * and let time pass, in many small steps or in a single long one. Long steps show that the model
 * splits time exactly where the motion changes.
 */
import { expect, test } from 'vitest';
import MotionModel from '#sims/pushka-basics/motion/model/MotionModel';

/**
 * Stacked heights add up from the ground: a child on a crate has its top at 360 − 80 − 60 = 220.
 */
const HEIGHTS = { crate: 80, adult: 100, child: 60, trashCan: 90, secondCrate: 80 };

/**
 * viewInitialized leaves one 40 kg crate on the stack. It weighs 392 N, so off the skateboard
 * friction holds it up to 0.3 · 392 = 117.6 N and brakes it with 0.24 · 392 = 94.08 N once it
 * slides.
 */
function createModel(force: number, skateboard = false): MotionModel {
  const model = new MotionModel({ skateboard });
  model.viewInitialized({
    layoutBounds: { width: 1024 },
    topOfStack: skateboard ? 334 : 360,
    getSize: ({ name }) => ({ width: 80, height: HEIGHTS[name] }),
  });
  model.appliedForceProperty.value = force;
  return model;
}

function run(model: MotionModel, seconds: number, rate = 60): void {
  for (let frame = 0; frame < seconds * rate; frame++) {
    model.step(1 / rate);
  }
}

// 110 N stays below 117.6 N and is cancelled. 120 N is not: (120 − 94.08) / 40 = 0.648 m/s².
test.each([
  { force: 110, friction: -110, acceleration: 0 },
  { force: 120, friction: -94.08, acceleration: 0.648 },
  { force: -120, friction: 94.08, acceleration: -0.648 },
])('$force N on the crate meet a friction of $friction N', ({ force, friction, acceleration }) => {
  const model = createModel(force);
  run(model, 2);
  expect(model.frictionForceProperty.value).toBeCloseTo(friction, 9);
  // From rest x = a·t²/2, which is 2a after 2 s.
  expect(model.positionProperty.value).toBeCloseTo(2 * acceleration, 9);
});

test.each([30, 60, 120])('let go, the crate slides to a full stop, without its pusher (%i frames a second)', (rate) => {
  const model = createModel(200);
  run(model, 3, rate);
  expect(model.velocityProperty.value).toBeCloseTo(7.944, 9);
  const start = model.positionProperty.value;
  model.appliedForceProperty.value = 0;
  run(model, 5, rate);
  expect(model.positionProperty.value - start).toBeCloseTo(13.416, 3);
  expect(model.velocityProperty.value).toBe(0);
  expect(model.pusherPositionProperty.value).toBe(start - 2);
});

// The crate rolls at 10 m/s when the short push to the left puts the pusher 2 m ahead of it. That
// push takes off only 0.25 m/s, so the crate soon passes him.
test('a stack that rolls past its pusher leaves him the side of his last push', () => {
  const model = createModel(400, true);
  run(model, 1);
  model.appliedForceProperty.value = -100;
  run(model, 0.1);
  model.appliedForceProperty.value = 0;
  run(model, 1);
  expect(model.positionProperty.value).toBeGreaterThan(model.pusherPositionProperty.value);
  expect(model.pushDirectionProperty.value).toBe(-1);
  model.reset();
  expect(model.pushDirectionProperty.value).toBe(1);
});

// Friction and push together brake with 294.08 / 40 = 7.352 m/s², so the crate stands after 1 s.
// In the second left, friction points the other way and a is −2.648 m/s².
test('friction turns round with the crate, within one step', () => {
  const model = createModel(-200);
  model.velocityProperty.value = 7.352;
  model.step(2);
  expect(model.velocityProperty.value).toBeCloseTo(-2.648, 9);
});

// At 10 m/s² the limit is reached after 2 s and 20 m; the last second adds 20 m without a push.
test('at 20 m/s a push along the motion ends, and one against it brakes', () => {
  const model = createModel(400, true);
  model.step(3);
  expect([model.velocityProperty.value, model.appliedForceProperty.value]).toEqual([20, 0]);
  expect(model.positionProperty.value).toBeCloseTo(40, 9);
  model.appliedForceProperty.value = -400;
  model.step(1);
  expect(model.velocityProperty.value).toBeCloseTo(10, 9);
});

// The crate is there already, so the adult and the child fill the stack and the trash can goes
// home: 40 + 80 + 30 = 150 kg.
test('the stack takes three, closes its gaps and keeps its velocity until it is empty', () => {
  const model = createModel(0);
  const [trashCan, crate, , child, adult] = model.items;
  model.staticFrictionProperty.value = 0;
  model.velocityProperty.value = 10;
  for (const item of [adult, child, trashCan]) {
    model.drop(item, 'stack');
  }
  expect(model.massProperty.value).toBe(150);

  expect(model.spliceStack(1)).toBe(adult);
  run(model, 1);
  expect([crate, child].map((item) => item.positionProperty.value.y)).toEqual([280, 220]);
  expect(model.velocityProperty.value).toBe(10);

  model.appliedForceProperty.value = 100;
  model.pickUp(child);
  model.pickUp(crate);
  run(model, 1);
  expect([model.velocityProperty.value, model.accelerationProperty.value]).toEqual([0, 0]);
  expect(model.appliedForceProperty.value).toBe(0);

  // The crate is still in the hand here. Resetting the items lets go of it first, or
  // viewInitialized would return without stacking it.
  model.reset();
  expect(model.stack.getArray()).toEqual([crate]);
});
