/*
 * Checks how a `Quantity` limits, formats and resets its number.
 */
import { expect, test } from 'vitest';
import Range from '#mox/Range';
import Quantity from '#sims/common/Quantity';

test('controls reach the multiples of the step, and both ends even if they are none', () => {
  // Neither end is a multiple of 10: 8 lies inside and rounds to 10, 1002 rounds to 1000, while
  // 1003 and 2000 give the end itself.
  const mass = new Quantity(500, { label: 'Mass', range: [7, 1003], step: 10 });
  expect([-5, 7, 8, 26, 1002, 1003, 2000].map((value) => mass.constrain(value))).toEqual([
    7, 7, 10, 30, 1000, 1003, 1003,
  ]);
});

test('the decimals are those of the step as it is shown', () => {
  expect(new Quantity(1, { label: 'Length', unit: 'm', range: [0, 2], step: 0.05 }).text).toBe('1.00 m');
  // The step shows as 7, so 70 has no decimals.
  expect(new Quantity(0.7, { label: 'Share', unit: '%', scale: 100, range: [0, 1], step: 0.07 }).text).toBe('70 %');
});

test('a new range takes the value along, and a reset restores both', () => {
  const temperature = new Quantity(200, { label: 'Temperature', range: [1, 300], step: 1 });
  // The new maximum pulls 200 down to 90.
  temperature.rangeProperty.value = new Range(1, 90);
  expect([temperature.value, temperature.constrain(150)]).toEqual([90, 90]);
  temperature.reset();
  expect([temperature.value, temperature.range.max]).toEqual([200, 300]);
});
