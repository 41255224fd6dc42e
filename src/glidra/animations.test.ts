/*
 * Checks the easing curves against numeric slopes and known values, then both kinds of animation.
 * `EaseAnimation` is stepped by hand, whereas `Animation` moves when the test emits on the shared
 * timer, so no real time passes. Tests that use that timer must leave no listener behind.
 */
import { expect, test } from 'vitest';
import Animation from '#glidra/Animation';
import EaseAnimation from '#glidra/EaseAnimation';
import Easing from '#glidra/Easing';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';

/**
 * Static fields are enumerable and static methods are not, so this finds just the ready curves.
 */
const READY_EASINGS = Object.entries(Easing) as [string, Easing][];

test.each(READY_EASINGS)('%s runs from 0 to 1, and its derivatives are its slopes', (_name, easing) => {
  expect([easing.value(0), easing.value(1)]).toEqual([0, 1]);
  const h = 1e-6;
  // 0.5 is left out, because the second derivative of an in-out curve jumps there and has no
  // numeric slope to match.
  for (const t of [0, 0.2, 0.45, 0.55, 0.9, 1]) {
    expect(easing.derivative(t)).toBeCloseTo((easing.value(t + h) - easing.value(t - h)) / (2 * h), 5);
    expect(easing.secondDerivative(t)).toBeCloseTo((easing.derivative(t + h) - easing.derivative(t - h)) / (2 * h), 5);
  }
});

test('the cubic curves, at the quarters', () => {
  // Times 64, the cubic values at the quarters are whole numbers.
  const quarters = (easing: Easing) => [0.25, 0.5, 0.75].map((t) => 64 * easing.value(t));
  expect([Easing.CUBIC_IN, Easing.CUBIC_OUT, Easing.CUBIC_IN_OUT].map(quarters)).toEqual([
    [1, 8, 27],
    [37, 56, 63],
    [4, 32, 60],
  ]);
});

// The change of 8 splits into 4 and 4 at half time. A step of 3 seconds reaches 1.5 durations, so
// it returns 0.5.
test.each([
  { steps: [0, 1, 1, 0.3], changes: [0, 4, 4], returned: [0, 0, 0, 0.3] },
  { steps: [3, 1], changes: [8], returned: [0.5, 1] },
])('an ease animation of 2 seconds, stepped by $steps', ({ steps, changes, returned }) => {
  const seen: number[] = [];
  const animation = new EaseAnimation({ duration: 2, initialValue: 2, targetValue: 10, delta: (d) => seen.push(d) });
  expect(steps.map((dt) => animation.step(dt))).toEqual(returned);
  expect(seen).toEqual(changes);
});

test('an animation sets out from the value at its start, ends exactly on its target, and leaves the timer', () => {
  const property = new Property(new Vector2(9, 9));
  const to = new Vector2(0.3, 8);
  const animation = new Animation({ property, to, duration: 1 });
  const timerListeners = timer.getListenerCount();
  let valueAtEnd: Vector2 | undefined;

  property.value = new Vector2(0.1, 0);
  animation.start().animatingProperty.lazyLink(() => {
    valueAtEnd = property.value;
  });
  timer.emit(0.25);
  // A quarter of the time gives 1/16 of the way from 0 to 8. Starting from the constructor's 9
  // would give another value.
  expect(property.value.y).toBe(0.5);
  timer.emit(2);
  expect(valueAtEnd).toBe(to);
  expect(timer.getListenerCount()).toBe(timerListeners);
});

test('an animation that is stopped earlier in a step moves no more, and one started again takes its whole time', () => {
  const property = new Property(0);
  const animation = new Animation({ property, to: 8, duration: 1, easing: Easing.LINEAR });
  // Set before `start`, so that it stops the animation ahead of the animation's own listener in
  // the second emit.
  timer.setTimeout(() => animation.stop(), 750);
  animation.start();
  timer.emit(0.5);
  timer.emit(0.25);
  expect(property.value).toBe(4);

  animation.start().start();
  timer.emit(0.5);
  // Half of the way from 4 to 8: the elapsed time began again at 0, and the double start did not
  // double the step.
  expect(property.value).toBe(6);
  animation.stop();
});
