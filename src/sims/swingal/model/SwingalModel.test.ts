/*
 * Plays whole runs of the model through its step method, frame by frame as a screen would, and
 * compares what its properties then show with values worked out separately. Most tests start from
 * release, which sets up the first pendulum and lets it go, and read the result through the period
 * timer. Expected periods come from the exact formula for wide swings, so the small-angle
 * approximation would not pass. The tests also cover the energy balance, grabbing, gravity that
 * changes in mid-swing and the change of pendulum.
 */
import { expect, test } from 'vitest';
import Body from '#sims/swingal/model/Body';
import SwingalModel from '#sims/swingal/model/SwingalModel';

/**
 * Frames are rounded to a whole number: 2.008 s at 600 a second gives 1205 frames. The settings
 * come before placeAt, so the swing starts under them.
 */
function release(degrees: number, { length = 1, mass = 1, gravity = 9.81, friction = 0 } = {}) {
  const model = new SwingalModel();
  const [pendulum] = model.pendulums;
  pendulum.lengthProperty.value = length;
  pendulum.massProperty.value = mass;
  model.gravityProperty.value = gravity;
  model.frictionProperty.value = friction;
  pendulum.placeAt(degrees);
  const run = (seconds: number, rate = 60) => {
    for (let frame = 0; frame < Math.round(seconds * rate); frame++) {
      model.step(1 / rate);
    }
  };
  return { model, pendulum, run, reading: () => model.periodTimer.elapsedTimeProperty.value };
}

/** By the arithmetic-geometric mean. */
function exactPeriod(degrees: number, length: number, gravity: number): number {
  // Dividing by 360 takes half the release angle in radians. The cosine drops its sign, so −30°
  // gives the same period as 30°. The mean roughly doubles its correct digits each round, so ten
  // are ample.
  let [a, b] = [1, Math.cos((degrees * Math.PI) / 360)];
  for (let round = 0; round < 10; round++) {
    [a, b] = [(a + b) / 2, Math.sqrt(a * b)];
  }
  return (2 * Math.PI * Math.sqrt(length / gravity)) / a;
}

test.each([
  [5, 1, 0.2, 9.81],
  [-30, 1, 2, 9.81],
  [90, 1, 1, 9.81],
  [175, 1, 1, 9.81],
  [175, 0.2, 1, 25],
])('from %d°, %d m, %d kg, %d m/s²: the exact period, also ten minutes later', (degrees, length, mass, gravity) => {
  const { model, pendulum, run, reading } = release(degrees, { length, mass, gravity });
  // Clearing makes the timer measure afresh after ten minutes. It needs at most one and a half
  // periods, and 15 s covers even the 5.8 s period from 175°.
  for (const seconds of [600, 15]) {
    model.periodTimer.clear();
    run(seconds);
    expect(reading()).toBeCloseTo(exactPeriod(degrees, length, gravity), 4);
  }
  expect(pendulum.totalEnergyProperty.value / pendulum.initialTotalEnergyProperty.value).toBeCloseTo(1, 6);
});

test('friction shrinks a small swing by e^(−bT/2m), and turns all of a large one into thermal energy', () => {
  const small = release(5, { friction: 0.2 });
  // This is one full period, where the bob turns and a small error in time hardly matters. The
  // formula gives 5 · e^(−0.2 · 2.007 / 2) ≈ 4.09°.
  small.run(2.008, 600);
  expect(small.pendulum.angleProperty.value).toBeCloseTo(4.09, 2);

  const { pendulum, run } = release(90, { friction: 0.2 });
  run(120);
  expect(pendulum.isMoving).toBe(false);
  // All the energy at release: 1 kg · 9.81 m/s² · 1 m · (1 − cos 90°) = 9.81 J.
  expect(pendulum.thermalEnergyProperty.value).toBeCloseTo(9.81, 6);
});

test('frame rate and slow motion do not change the swing, and the stopwatch counts its time', () => {
  const [first, ...others] = [
    [30, 1],
    [120, 1],
    [60, 0.25],
  ].map(([rate, speed]) => {
    const { model, pendulum, run } = release(120);
    model.clock.paceProperty.value = speed;
    model.stopwatch.isRunningProperty.value = true;
    // At quarter speed this takes 12 s of frames, each worth 2.5 model steps, so whole steps
    // cannot line up with frames.
    run(3 / speed, rate);
    expect(model.stopwatch.elapsedTimeProperty.value).toBeCloseTo(3, 9);
    return pendulum.angleProperty.value;
  });
  // The angles must be identical, not just close.
  expect(others).toEqual([first, first]);
});

test('with less gravity the bob goes over the top, and the timer counts whole turns', () => {
  const { model, pendulum, run, reading } = release(90);
  // From 90° the bottom is reached after about 0.59 s, so the timer has just started and the bob
  // is near its top speed.
  run(0.65);
  expect(reading()).toBeGreaterThan(0);
  model.bodyProperty.value = Body.MOON;
  expect(reading()).toBe(0);

  // The time of a turn, from the speed that the energy gives at each angle.
  const energy = pendulum.totalEnergyProperty.value;
  // With 1 m and 1 kg, the angular speed is √(2 · (energy − potential)). The root stays real
  // because the energy is well above the 3.24 J needed at the top.
  let turn = 0;
  for (let degree = 0; degree < 360; degree++) {
    turn += Math.PI / 180 / Math.sqrt(2 * (energy - 1.62 * (1 - Math.cos((degree * Math.PI) / 180))));
  }
  run(5);
  expect(reading()).toBeCloseTo(turn, 5);
  expect(Math.abs(pendulum.angleProperty.value)).toBeLessThanOrEqual(180);
});

test('a grab holds the bob on a whole degree, and clears thermal energy and timer', () => {
  const { pendulum, run, reading } = release(60, { friction: 0.1 });
  run(3.3);
  // Rounded before the grab, because the grab itself moves the bob to the whole degree.
  const angle = Math.round(pendulum.angleProperty.value);
  pendulum.isHeldProperty.value = true;
  run(1);
  expect(pendulum.angleProperty.value).toBeCloseTo(angle, 9);
  expect([pendulum.thermalEnergyProperty.value, pendulum.kineticEnergyProperty.value, reading()]).toEqual([0, 0, 0]);
});

test('the timer follows the chosen pendulum, which is the first again when the second goes', () => {
  const { model, run, reading } = release(5);
  const [, second] = model.pendulums;
  model.hasSecondProperty.value = true;
  model.chosenPendulumProperty.value = second;
  second.placeAt(5);
  run(5);
  // At 0.25 m the period is half that at 1 m, about 1.004 s, so a reading of the first pendulum
  // would fail here.
  expect(reading()).toBeCloseTo(exactPeriod(5, 0.25, 9.81), 5);
  model.hasSecondProperty.value = false;
  run(5);
  expect(reading()).toBeCloseTo(2.007, 3);
});
