/*
 * Checks the spring laws through the models that the screens use, so the default ranges and steps
 * are tested along with them. Each test sets a driven value, a constant or the arm's place, then
 * reads the derived properties.
 */
import { expect, test } from 'vitest';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import EnergyModel from '#sims/sprungl/model/EnergyModel';
import IntroModel from '#sims/sprungl/model/IntroModel';
import SystemsModel from '#sims/sprungl/model/SystemsModel';

/**
 * Compares to 12 decimal places, since the derived values carry rounding errors. A differing
 * number of values fails as well.
 */
function expectValues(properties: ReadOnlyProperty<number>[], values: number[]): void {
  expect(properties.map(({ value }) => value)).toEqual(values.map((value) => expect.closeTo(value, 12)));
}

test('a spring that is driven by its force keeps the force when it gets stiffer', () => {
  const { system1: system, system2 } = new IntroModel();
  const state = [system.appliedForceProperty, system.springForceProperty, system.displacementProperty];
  system.drivenProperty.value = 50;
  expectValues(state, [50, -50, 0.25]);
  // Now x = 50 / 1000 = 0.05, which puts the arm at 1.3 + 0.05 = 1.35.
  system.springConstantProperty.value = 1000;
  expectValues([...state, system.roboticArm.leftProperty], [50, -50, 0.05, 1.35]);
  expectValues([system2.springConstantProperty, system2.displacementProperty], [200, 0]);
});

test('a spring that is driven by its displacement keeps that, and stores as much pushed as pulled', () => {
  const { system } = new EnergyModel();
  const state = [system.displacementProperty, system.appliedForceProperty, system.energyProperty];
  // The displacement has a step of 0.01, so 0.503 becomes 0.5. With k = 100 the energy is 100 ×
  // 0.5² / 2 = 12.5.
  system.moveArmTo(1.3 + 0.503);
  expectValues(state, [0.5, 50, 12.5]);
  system.springConstantProperty.value = 400;
  expectValues(state, [0.5, 200, 50]);
  system.drivenProperty.value = -0.5;
  expectValues(state, [-0.5, -200, 50]);
});

test('parallel springs share the force, and springs in series the displacement', () => {
  const { parallelSystem: parallel, seriesSystem: series } = new SystemsModel();
  parallel.drivenProperty.value = 60;
  series.drivenProperty.value = 60;
  const { topSpring, bottomSpring } = parallel;
  const { leftSpring, rightSpring } = series;
  // The constants 200 and 300 add to 500, so x = 60 / 500 = 0.12.
  expectValues(
    [parallel.displacementProperty, topSpring.springForceProperty, bottomSpring.springForceProperty],
    [0.12, -24, -36],
  );
  // Here k = 200 × 300 / 500 = 120, so x = 60 / 120 = 0.5. The left spring gives 60 / 200 = 0.3 of
  // that, and the joint lies at 0.65 + 0.3.
  expectValues([series.displacementProperty, leftSpring.displacementProperty, series.jointProperty], [0.5, 0.3, 0.95]);
  expectValues([leftSpring.springForceProperty, rightSpring.springForceProperty], [-60, -60]);
});

// With k = 200, 0.1234 m asks for 24.68 N, which rounds to 25 N. In the other rows 180 N is cut to
// the limit of 100 N.
test.each([
  [0.1234, 25, 0.125],
  [0.9, 100, 0.5],
  [-0.9, -100, -0.5],
])('the arm dragged by %d m gives %d N, and stays on the spring at %d m', (wanted, force, displacement) => {
  const { system1: system } = new IntroModel();
  system.moveArmTo(1.3 + wanted);
  expectValues([system.appliedForceProperty, system.roboticArm.leftProperty], [force, 1.3 + displacement]);
});

test('a reset reaches every system, and brings the arm back', () => {
  const intro = new IntroModel();
  const systems = new SystemsModel();
  const { system2 } = intro;
  const { seriesSystem, parallelSystem } = systems;
  const constants = [system2, seriesSystem.rightSpring, parallelSystem.topSpring].map(
    (spring) => spring.springConstantProperty,
  );
  for (const constant of constants) {
    constant.value = 700;
  }
  const all = [intro.system1, system2, seriesSystem, parallelSystem];
  for (const system of all) {
    system.moveArmTo(2);
  }
  intro.reset();
  systems.reset();
  // The right spring starts at 300, not 200, so a reset to one common value would fail.
  expectValues(constants, [200, 300, 200]);
  expectValues(
    all.map(({ roboticArm }) => roboticArm.leftProperty),
    [1.3, 1.3, 1.3, 1.3],
  );
});
