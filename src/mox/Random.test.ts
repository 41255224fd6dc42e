/*
 * Checks seeded generators by comparing whole sequences, and unseeded ones by pinning
 * `Math.random` to a constant, so that each choice can be worked out by hand.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import Random from '#mox/Random';

const draw = (random: Random, count = 4) => Array.from({ length: count }, () => random.nextDouble());

/**
 * Call it only while a test runs: `onTestFinished` ties the restoring of `Math.random` to that
 * test.
 */
function unseededDrawing(value: number) {
  const spy = vi.spyOn(Math, 'random').mockReturnValue(value);
  onTestFinished(() => spy.mockRestore());
  return { random: new Random(), spy };
}

test("the seed's text decides the sequence, and seeding again restarts it", () => {
  const random = new Random({ seed: 0.5 });
  const sequence = draw(random);
  expect(draw(new Random({ seed: '0.5' }))).toEqual(sequence);
  expect(draw(new Random({ seed: 0.6 }))).not.toEqual(sequence);
  random.setSeed(0.5);
  expect(draw(random)).toEqual(sequence);
});

test("the page's seed wins when it is asked for, also a seed of 0", () => {
  // A seed of 0 must not pass for a missing one, which would draw from `Math.random`.
  qorv.brolt.randomSeed = 0;
  expect(draw(new Random({ staticSeed: true, seed: 7 }))).toEqual(draw(new Random({ seed: '0' })));
});

test.each([
  ['one sequence', () => draw(new Random({ seed: 1 }), 5000)],
  [
    'the starts of neighboring seeds',
    () => Array.from({ length: 5000 }, (_, seed) => new Random({ seed }).nextDouble()),
  ],
])('numbers are evenly spread over %s', (_, numbers) => {
  const counts = Array(10).fill(0);
  for (const number of numbers()) {
    counts[Math.floor(number * 10)]++;
  }
  // Each tenth expects 500 of the 5000 numbers, with a deviation of about 21. The seeds are fixed,
  // so the counts repeat in every run.
  expect(Math.max(...counts.map((count) => Math.abs(count - 500)))).toBeLessThan(80);
});

test.each([
  [0, false, 3, 'cab'],
  [0.5, true, 8, 'acb'],
  [0.999, true, 12, 'abc'],
])('choices when every draw is %d', (value, boolean, integer, order) => {
  const { random } = unseededDrawing(value);
  expect([random.nextBoolean(), random.nextIntBetween(3, 12)]).toEqual([boolean, integer]);
  // At 0.5 the places are 0, 1 and 1: c takes the place of b and moves it to the end. Frozen, the
  // list throws if it is written to.
  expect(random.shuffle(Object.freeze(['a', 'b', 'c'])).join('')).toBe(order);
});

test('a sample of nothing still takes its draw, so that later numbers do not depend on the list', () => {
  const { random, spy } = unseededDrawing(0.5);
  expect(random.sample([])).toBeNull();
  expect(spy).toHaveBeenCalledOnce();
});
