/*
 * Checks the arithmetic behind a plot without drawing anything: rounding up to an axis end,
 * placing ticks with their texts, and dropping old points from a curve.
 */
import { expect, test } from 'vitest';
import Curve from '#sims/common/charts/Curve';
import niceCeiling from '#sims/common/charts/niceCeiling';
import ticksOf, { type TickOptions } from '#sims/common/charts/ticksOf';

test('an axis ends on the next 1, 2 or 5 times a power of ten', () => {
  const values = [0, 0.0011, 0.1 + 0.1 + 1e-17, 0.4812, 1, 9.81, 2940, 1e-7];
  expect(values.map(niceCeiling)).toEqual([1, 0.002, 0.2, 0.5, 1, 10, 5000, 1e-7]);
});

// In the second row 0.3 / 0.1 comes out just below 3, and the tolerance keeps the last tick. In
// the fifth the step of 7 sets the decimals, not the format.
test.each<[TickOptions, string]>([
  [{ range: [0, 12], spacing: 2 }, '0 2 4 6 8 10 12'],
  [{ range: [0, 0.3], spacing: 0.1 }, '0 0.1 0.2 0.3'],
  [{ range: [-1, 1], mostSteps: 5 }, '−1.0 −0.5 0 0.5 1.0'],
  [{ range: [-5.9, 5.9], mostSteps: 4 }, '−5 0 5'],
  [{ range: [0, 0.21], spacing: 0.07, format: { scale: 100, decimals: 3 } }, '0 7 14 21'],
  [{ range: [0, 9e-9], mostSteps: 5, format: { scale: 1e9 } }, '0 2 4 6 8'],
])('%j has the ticks %s', (options, expected) => {
  expect(ticksOf(options).map(({ text }) => text)).toEqual(expected.split(' '));
});

test('a running curve forgets its past but for the point that leads into the plot, and rests without a repaint', () => {
  let changes = 0;
  const curve = new Curve(() => changes++).add(1, 10).add(2, 20).add(3, 30);
  expect(curve.dropBefore(2.5).coordinates).toEqual([2, 20, 3, 30]);
  expect(curve.dropBefore(9).coordinates).toEqual([3, 30]);
  // Adding and dropping have counted so far. Now a single point is left, which stays.
  changes = 0;
  curve.dropBefore(10);
  expect(changes).toBe(0);
});
