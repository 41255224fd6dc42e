/*
 * Runs whole modes tick by tick and compares the motion with known orbits, collisions and drags.
 * `start` picks a mode, sets its masses and rewinds it; `run` advances it, and `watch` builds on
 * `run` to measure an orbit from the positions after each tick. Lengths in meters are multiplied
 * by `mode.scale` where a bound is meant in view units.
 */
import { describe, expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import CartoonModule from '#sims/astrune/cartoon/CartoonModule';
import AstruneConstants from '#sims/astrune/common/AstruneConstants';
import type Body from '#sims/astrune/common/model/Body';
import type Mode from '#sims/astrune/common/model/Mode';
import ToScaleModule from '#sims/astrune/toScale/ToScaleModule';

const { DAY, G, FAST_SPEED_SCALE } = AstruneConstants;
/**
 * As long as Mode's own tick. At the starting speed one covers 1/1440 of the mode's period, which
 * takes 12 s of 120 ticks.
 */
const TICK = 1 / 120;

/** The factors are those of the masses, from the central body on. */
function start(Module: typeof CartoonModule, index: number, ...factors: number[]) {
  const module = new Module();
  const mode = module.modes[index];
  module.modeProperty.value = mode;
  factors.forEach((factor, i) => void mode.bodies[i].massFactorProperty.set(factor));
  // Setting a mass can also shift the velocities, by taking out drift, so the states are made anew
  // once the masses are set.
  mode.rewind();
  return { module, mode, bodies: mode.bodies };
}

function run(mode: Mode, seconds: number, afterTick?: () => void): void {
  for (let tick = 0; tick < seconds / TICK; tick++) {
    mode.step(TICK);
    afterTick?.();
  }
}

const between = (a: Body, b: Body) => b.state.position.minus(a.state.position);

/** The mean period of `body` about `center` over its whole turns, and its least and greatest distance. */
function watch(mode: Mode, center: Body, body: Body, seconds: number) {
  const orbit = { period: 0, nearest: Infinity, farthest: 0 };
  let last = between(center, body);
  // Time is counted from 0, so the mode must be freshly rewound when watching begins.
  let [turns, lastTime] = [0, 0];
  run(mode, seconds, () => {
    const now = between(center, body);
    const time = mode.timeProperty.value;
    // The signed angle since the last tick, in turns from -0.5 to 0.5. It holds only while a tick
    // covers less than half a turn.
    const turn = Math.atan2(last.crossScalar(now), last.dot(now)) / (2 * Math.PI);
    const whole = Math.floor(turns + turn);
    if (whole > turns) {
      // The crossing lies between two ticks: with 0.9995 turns before and 0.001 in this tick, it
      // falls 0.5 of the way in. Each later crossing replaces the mean; without a full turn it
      // stays 0.
      orbit.period = (lastTime + ((whole - turns) / turn) * (time - lastTime)) / whole;
    }
    orbit.nearest = Math.min(orbit.nearest, Math.hypot(now.x, now.y));
    orbit.farthest = Math.max(orbit.farthest, Math.hypot(now.x, now.y));
    [last, turns, lastTime] = [now, turns + turn, time];
  });
  return orbit;
}

function expectNear(value: number, expected: number, share = 1e-4): void {
  expect(Math.abs(value / expected - 1)).toBeLessThan(share);
}

describe('orbits', () => {
  test.each([
    [0, 365.218 * DAY],
    [2, 27.282 * DAY],
    [3, 92.405 * 60],
  ])('mode %i circles in %d s, shown in 12 s, and stays in place', (index, period) => {
    const { mode, bodies } = start(ToScaleModule, index);
    expectNear(watch(mode, bodies[0], bodies[1], 24).period, period);
    expectNear(mode.timeProperty.value, 2 * period);
    expect(bodies[0].state.position.distance(Vector2.ZERO) * mode.scale).toBeLessThan(0.01);
  });

  test("a star of twice the mass gives Kepler's ellipse", () => {
    // The speed is still that of a circle around one star mass, so the planet starts at its
    // farthest. The nearest point is then a third of 1.496e11 m, and the period sqrt(4/27) of
    // 365.218 days.
    const { mode, bodies } = start(ToScaleModule, 0, 2);
    const { period, nearest } = watch(mode, bodies[0], bodies[1], 10);
    expectNear(period, 140.573 * DAY);
    expectNear(nearest, 4.9867e10);
  });

  test('a narrow ellipse keeps its energy', () => {
    const { module, mode, bodies } = start(ToScaleModule, 0, 3);
    const [a, b] = bodies.map(({ state }) => state);
    const energy = () =>
      a.velocity.distanceSquared(b.velocity) / 2 - (G * (a.mass + b.mass)) / a.position.distance(b.position);
    const first = energy();
    module.timeSpeedScaleProperty.value = FAST_SPEED_SCALE;
    run(mode, 1200);
    expectNear(energy(), first, 1e-7);
  });

  test("the cartoon's moon stays with its planet, year after year", () => {
    const { mode, bodies } = start(CartoonModule, 1);
    const month = watch(mode, bodies[1], bodies[2], 12 * 40);
    expectNear(month.period, 29.07 * DAY, 1e-3);
    expect(month.nearest * mode.scale).toBeGreaterThan(25.75);
    expect(month.farthest * mode.scale).toBeLessThan(28.55);
    mode.rewind();
    expectNear(watch(mode, bodies[0], bodies[1], 12 * 10).period, 365.1 * DAY, 1e-3);
  });

  test('without gravity the planet goes straight on, whatever its mass becomes', () => {
    const { module, mode } = start(ToScaleModule, 0);
    const { position, velocity } = mode.planet.state;
    const [from, speed] = [position.copy(), velocity.copy()];
    // Gravity goes off first: with it on, the change of mass would take out drift and so alter the
    // velocity.
    module.gravityEnabledProperty.value = false;
    mode.planet.massFactorProperty.value = 3;
    run(mode, 2);
    expect(position.distance(from.plus(speed.timesScalar(mode.timeProperty.value)))).toBeLessThan(1);
  });
});

describe('crashes', () => {
  // The station's lowest point is 6.771e6 m / (2 · factor - 1). At 1.03 that is 6.388e6 m, above
  // the earth's radius of 6.371e6 m; at 1.04 it is 6.269e6 m, below it.
  test.each([
    ['the station clears an earth of 1.03 times', ToScaleModule, 3, 1.03, false],
    ['the station hits an earth of 1.04 times', ToScaleModule, 3, 1.04, true],
    ["the cartoon's planet hits a star of 3 times", CartoonModule, 0, 3, true],
  ])('%s', (_, Module, index, factor, isHit) => {
    const { mode, bodies } = start(Module, index, factor);
    run(mode, 13);
    expect(bodies.map(({ state }) => state.exploded)).toEqual([false, isHit]);
  });

  test('the survivor takes the momentum of both, and rewinding brings the other back with its mass', () => {
    const { mode, bodies } = start(CartoonModule, 2, 1, 3);
    mode.moveBody(bodies[1], new Vector2(100 / mode.scale, 0));
    run(mode, 5);
    expect(bodies[1].state.exploded).toBe(true);
    // Drift was taken out at the start, so the two momenta cancel and the common velocity is zero.
    expect(bodies[0].state.velocity.distance(Vector2.ZERO)).toBeLessThan(1e-6);
    mode.rewind();
    expect(bodies[1].state).toMatchObject({ exploded: false, mass: 3 * 7.346e22, position: { x: 0, y: 3.844e8 } });
    expect([mode.timeProperty.value, bodies[1].path.length]).toEqual([0, 0]);
  });
});

describe('dragging', () => {
  test('time stands, the moon comes along, and both stop short of the star', () => {
    const { mode, bodies } = start(CartoonModule, 1);
    const [star, planet, moon] = bodies;
    const toMoon = between(planet, moon);
    planet.isHeldProperty.value = true;
    run(mode, 1);
    expect(mode.timeProperty.value).toBe(0);

    // In view units: the star's radius of 48, that of the planet (11) or the moon (5), and Mode's
    // drag gap of 8. The second drag starts where the first ended.
    for (const [x, nearest, distance] of [
      [5, planet, 48 + 11 + 8],
      [-40, moon, 48 + 5 + 8],
    ] as const) {
      mode.moveBody(planet, new Vector2(x / mode.scale, 0));
      expect(star.state.position.distance(nearest.state.position) * mode.scale).toBeCloseTo(distance);
      expect(between(planet, moon).distance(toMoon)).toBeLessThan(1);
    }
  });

  test('a view that follows the planet waits until it is let go', () => {
    const { mode } = start(ToScaleModule, 1);
    const { planet } = mode;
    mode.zoomProperty.value = 128;
    planet.isHeldProperty.value = true;
    mode.moveBody(planet, new Vector2(1e8, 0));
    expect(mode.placeOf(planet).x).toBeCloseTo(1e8, 1);
    // Letting go publishes, and as the zoom of 128 is past the 4 where following begins, the
    // origin moves onto the planet.
    planet.isHeldProperty.value = false;
    expect(mode.placeOf(planet).x).toBe(0);
  });
});

test('the tape of planet and moon starts 100,000 km long, and is so again after a zoom and a reset', () => {
  const { module, mode } = start(ToScaleModule, 2);
  mode.zoomProperty.value = 2;
  // Zooming to 2 halved the tape's coordinates, and zooming back doubles them. Mode resets the
  // zoom before the tape, so that this rescaling cannot touch the restored ends.
  module.reset();
  expect(mode.tape.basePositionProperty.value.distance(new Vector2(1.2742e7, -2.6908e8))).toBeLessThan(1);
  expect(mode.tape.tipPositionProperty.value.distance(new Vector2(1.12742e8, -2.6908e8))).toBeLessThan(1);
});
