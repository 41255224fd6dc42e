/*
 * Checks the spring model against closed formulas and then its handling of grabbed masses. Most
 * tests start from release, which hangs a mass at rest at the natural length, and then call run,
 * which steps the model and reports the extremes of the displacement. Displacements are negative
 * below the natural length. Each test builds its own models, so their order does not matter.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import BouncelModel from '#sims/bouncel/model/BouncelModel';
import expectClose from '#tests/support/expectClose';

/** The first spring, with a mass let go at its natural length. */
function release({ grams = 500, damping = 0, gravity = 9.81, constant = 25 } = {}) {
  const model = new BouncelModel([1.5, 2.5]);
  const [spring] = model.springs;
  // Only 250, 500 and 1000 grams exist. Of the two masses of 250 g this finds the first.
  const mass = model.masses.find(({ massProperty }) => massProperty.value === grams / 1000)!;
  model.dampingProperty.value = damping;
  model.gravityChoice.gravityProperty.value = gravity;
  spring.springConstantProperty.value = constant;
  spring.hang(mass);

  /** Returns the least and the greatest displacement. */
  const run = (seconds: number) => {
    // The extremes cover this call alone, not earlier ones. With 0 seconds no step runs and they
    // stay infinite.
    let [least, greatest] = [Infinity, -Infinity];
    for (let step = 0; step < Math.round(240 * seconds); step++) {
      model.step(1 / 240);
      least = Math.min(least, spring.displacementProperty.value);
      greatest = Math.max(greatest, spring.displacementProperty.value);
    }
    return [least, greatest];
  };
  return { model, spring, mass, run };
}

test.each([
  [500, 25, 9.81],
  [500, 25, 1.62],
  [250, 80, 25],
])('%d g, %d N/m, %d m/s²: stretch and period of the textbook, also after ten minutes', (grams, constant, gravity) => {
  const { spring, mass, run } = release({ grams, constant, gravity });
  for (const wait of [0, 600]) {
    run(wait);
    // Without damping the mass swings between 0 and twice the equilibrium stretch: 2 · 0.5 · 9.81
    // / 25 = 0.3924 m in the first case. Its period is 0.89 s, so 3 s hold several full swings.
    expectClose(run(3), [(-2 * grams * gravity) / 1000 / constant, 0], 4);
    expect(spring.periodTrace.periodProperty.value).toBeCloseTo(2 * Math.PI * Math.sqrt(grams / 1000 / constant), 5);
    expect(mass.thermalEnergyProperty.value).toBeCloseTo(0, 8);
  }
});

test('damping turns the swing into thermal energy, and then all stands still', () => {
  const { spring, mass, run } = release({ damping: 0.2 });
  spring.periodTraceVisibilityProperty.value = true;
  run(50);
  // Falling to the equilibrium at 0.1962 m frees 4.905 · 0.1962 = 0.9624 J. Half of it stays in
  // the spring, and the other half becomes heat.
  expect(mass.thermalEnergyProperty.value).toBeCloseTo(0.4812, 4);
  // Damping lowers the squared angular frequency from k/m = 50 by (c/2m)² = 0.2² = 0.04.
  expect(spring.periodTrace.periodProperty.value).toBeCloseTo((2 * Math.PI) / Math.sqrt(50 - 0.04), 4);

  const [position, time] = [mass.positionProperty.value, spring.periodTrace.timeProperty.value];
  run(1);
  // toBe compares identity, so a resting mass must keep the very same vector, not get an equal
  // one.
  expect(mass.positionProperty.value).toBe(position);
  expect([spring.periodTrace.timeProperty.value, spring.animatingProperty.value]).toEqual([time, false]);
});

test.each([
  [5, (t: number) => (1 + 10 * t) * Math.exp(-10 * t)],
  [
    5.8,
    (t: number, root = Math.sqrt(34.56)) =>
      Math.exp(-11.6 * t) * (Math.cosh(root * t) + (11.6 / root) * Math.sinh(root * t)),
  ],
])('with a damping of %d, 250 g creep to equilibrium and never pass it', (damping, shareLeft) => {
  const { spring, run } = release({ grams: 250, damping });
  run(0.2);
  expect(spring.displacementProperty.value).toBeCloseTo(-0.0981 * (1 - shareLeft(0.2)), 9);
  expect(run(5)[0]).toBeCloseTo(-0.0981, 12);
});

test('floor and closed coils stop the mass, and the blow becomes thermal energy', () => {
  const heavy = release({ grams: 1000, gravity: 25, constant: 20 });
  // The equilibrium is at -25 / 20 = -1.25 m, so a free fall would reach -2.5 m. The floor stops
  // it at -1.26 m.
  expect(heavy.run(3)[0]).toBeCloseTo(-1.26, 9);
  // Half the constant times the squared distances from equilibrium, before and after the blow.
  // Only a swing of 0.01 m remains.
  expect(heavy.mass.thermalEnergyProperty.value).toBeCloseTo(10 * (1.25 ** 2 - 0.01 ** 2), 6);

  const { spring, mass, run } = release();
  spring.hang(mass, -1);
  expect(run(3)[1]).toBe(0.35);
  // The equilibrium is at -0.1962 m. The start at -1 is 0.8038 m away from it, and the stop at
  // 0.35 is 0.5462 m away.
  expect(mass.thermalEnergyProperty.value).toBeCloseTo(12.5 * (0.8038 ** 2 - 0.5462 ** 2), 6);
});

test('a stop puts the mass on its equilibrium and keeps the total; a free spring ignores it', () => {
  const { model, spring, mass, run } = release({ grams: 250 });
  run(0.1);
  const total = mass.totalEnergyProperty.value;
  spring.stopSpring();
  expectClose(run(1), [-0.0981, -0.0981]);
  expectClose(mass.positionProperty.value, new Vector2(1.5, spring.equilibriumYPositionProperty.value + 0.01));
  expectClose([mass.totalEnergyProperty.value, mass.initialTotalEnergyProperty.value], [total, total], 12);
  expect([mass.verticalVelocityProperty.value, spring.buttonEnabledProperty.value]).toEqual([0, false]);

  const [, free] = model.springs;
  // Set by hand, so that a stop that wrongly acted on an empty spring would show by switching it
  // off.
  free.buttonEnabledProperty.value = true;
  free.stopSpring();
  expect(free.buttonEnabledProperty.value).toBe(true);
});

test('a mass hooks on near a free end, comes off sideways, and goes home', () => {
  const { model, run } = release();
  const [mass] = model.masses;
  const springAt = (x: number, y: number) => {
    model.drag(mass, new Vector2(x, y));
    return model.springOf(mass)?.number ?? 0;
  };
  model.grab(mass);
  // The first spring is taken. The second, at 2.5, catches sideways at 0.14 m but not at 0.16 m,
  // and once hooked it holds at 0.19 m and lets go at 0.21 m.
  const way = [springAt(1.5, 1.5), springAt(2.34, 1.5), springAt(2.36, 1.5), springAt(2.69, 1), springAt(2.71, 1)];
  expect(way).toEqual([0, 0, 2, 2, 0]);
  model.release(mass);
  run(1);
  expect(mass.positionProperty.value).toBe(mass.home);
});

test('a spring takes back a state that was taken from it, with the mass', () => {
  const { model, spring, run } = release({ constant: 40 });
  run(0.1);
  const state = spring.getSpringState();
  // Another mass and a reset make sure that nothing of the state is left to be found by chance.
  spring.hang(model.masses[0]);
  model.reset();
  spring.setSpringState(state);
  expect(spring.getSpringState()).toEqual(state);
});

test('a drag that is broken off puts the mass back and leaves what was set meanwhile, but does nothing after a reset', () => {
  const { model, spring, mass, run } = release({ constant: 40 });
  run(0.1);
  const displacement = spring.displacementProperty.value;
  model.grab(mass);
  // Far enough sideways to leave the first spring, and at the second one, which must be empty
  // again after the release.
  model.drag(mass, new Vector2(2.5, 1.5));
  model.gravityChoice.gravityProperty.value = 1.62;
  spring.springConstantProperty.value = 60;
  model.release(mass, true);
  expect(spring.getSpringState()).toMatchObject({ mass, displacement, gravity: 1.62, springConstant: 60 });
  expect(model.springs[1].massAttachedProperty.value).toBeNull();

  model.grab(mass);
  model.reset();
  // The reset has cleared the remembered place, so even a broken-off drag has nothing to put back.
  model.release(mass, true);
  const fresh = new BouncelModel([1.5, 2.5]).springs[0].getSpringState();
  // The masses are left out because each model makes its own.
  expect({ ...spring.getSpringState(), mass: null }).toEqual({ ...fresh, mass: null });
  expect(model.gravityChoice.bodyProperty.value.kind).toBe('earth');
});
