/*
 * Runs the tug of war without a view, and compares its motion and its knot searches with results
 * worked out by hand. Pullers move as under a pointer: picked up, carried, then dropped, in that
 * order, because carrying lights the knot that the drop takes. The motion tests share one uneven
 * start, with a net force of 100 N to the left.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import NetForceModel from '#sims/pushka-basics/netforce/model/NetForceModel';
import type Puller from '#sims/pushka-basics/netforce/model/Puller';

function dropAt(model: NetForceModel, puller: Puller, x: number, y = 0): void {
  model.pickUp(puller);
  model.carry(puller, new Vector2(x, y));
  model.drop(puller);
}

/** 300 N to the left against 200 N to the right. */
function startTug(): NetForceModel {
  const model = new NetForceModel();
  dropAt(model, model.pullers[2], -1.4);
  dropAt(model, model.pullers[4], 1.4);
  model.runningProperty.value = true;
  return model;
}

// The acceleration is -100 / 400 = -0.25 m/s², so after 4 s the cart has gone 0.25 × 16 / 2 = 2 m
// and has 1 m/s.
test.each([30, 60, 120])('100 N bring the cart to the stopper in 4 s, at 1 m/s (%i frames a second)', (rate) => {
  const model = startTug();
  for (let frame = 1; frame < 4 * rate; frame++) {
    model.step(1 / rate);
  }
  expect(model.resultProperty.value).toBeNull();
  // The loop ended one frame short of 4 s. The small surplus keeps rounding from putting the
  // arrival just after this step.
  model.step(1.001 / rate);
  expect(model.resultProperty.value).toEqual({ winner: 'left', speed: expect.closeTo(1, 9) });
  model.step(1);
  expect([model.positionProperty.value, model.velocityProperty.value]).toEqual([-2, 0]);
});

// Before the last step the cart is at -1.9 m with -0.5 m/s, and 300 N now pull it right. It meets
// the stopper 0.1 m on with √(0.25 - 2 × 0.75 × 0.1) = √0.1 m/s, though a free cart would end the
// step far to the right.
test('balanced forces keep the speed, and a cart that turns within one step still meets its stopper', () => {
  const model = startTug();
  model.step(2);
  dropAt(model, model.pullers[3], 1.7);
  model.step(2.8);
  expect(model.velocityProperty.value).toBeCloseTo(-0.5, 9);
  dropAt(model, model.pullers[5], 1.1);
  model.step(5);
  expect(model.resultProperty.value).toEqual({ winner: 'left', speed: expect.closeTo(Math.sqrt(0.1), 9) });
});

test.each([
  { x: -2.3, y: 0.5, offset: -2.2 },
  { x: -1.4, y: 0, offset: -2.2 },
  { x: -2.2, y: 1.1, offset: undefined },
  { x: 2.2, y: 0, offset: undefined },
])('dropped at ($x, $y), a left puller takes the open knot $offset', ({ x, y, offset }) => {
  const model = startTug();
  const [puller] = model.pullers;
  // Going home restores this same vector object, so identity is enough to tell it from a carried
  // position.
  const home = puller.positionProperty.value;
  dropAt(model, puller, x, y);
  expect(puller.knotProperty.value?.offset).toBe(offset);
  expect(puller.positionProperty.value === home).toBe(offset === undefined);
});

test('the searches skip held knots, and end at the last knot of the team', () => {
  const model = new NetForceModel();
  const [puller, other, waiting] = model.pullers;
  dropAt(model, other, -3);
  dropAt(model, puller, -2.2);
  expect(model.getClosestOpenKnotInDirection(puller, -1)?.offset).toBe(-3.8);
  expect(model.getClosestOpenKnotInDirection(puller, 1)?.offset).toBe(-1.4);
  expect(model.getNextOpenKnotInDirection(model.knots[0], waiting, 1)?.offset).toBe(-1.4);
  dropAt(model, puller, -1.4);
  expect(model.getClosestOpenKnotInDirection(puller, 1)).toBeNull();
});
