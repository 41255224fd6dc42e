/*
 * Runs two steps of different length in a row, since `rungeKutta` keeps its working lists between
 * calls. The law reads `state.length`, so a number left over from the longer state would change
 * the result.
 */
import { expect, test } from 'vitest';
import rungeKutta, { type Law } from '#sims/common/rungeKutta';

test('a law meets only the numbers of its own state, also after a longer one', () => {
  const followMean: Law = (state, slopes) => {
    const mean = state.reduce((sum, value) => sum + value) / state.length;
    state.forEach((value, i) => {
      slopes[i] = mean - value;
    });
  };
  // Leaves three numbers in each shared list.
  rungeKutta([5, 6, 7], 0.1, followMean);
  // The mean of 1 and 3 is 2. With a leftover near 7 it would be about 3.7.
  const [first, second] = rungeKutta([1, 3], 0.1, followMean);
  // The mean stays 2 and each distance from it shrinks by exp(-0.1), which gives about 1.095 and
  // 2.905. The error of one such step is near 1e-7, within the six digits asked for.
  expect([first, second]).toEqual([expect.closeTo(2 - Math.exp(-0.1), 6), expect.closeTo(2 + Math.exp(-0.1), 6)]);
});
