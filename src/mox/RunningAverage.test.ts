/*
 * Runs four samples through a window of three, twice on one instance.
 */
import { expect, test } from 'vitest';
import RunningAverage from '#mox/RunningAverage';

test('averages the latest samples, and starts anew when cleared', () => {
  const average = new RunningAverage(3);
  for (let round = 0; round < 2; round++) {
    const steps = [3, 6, 9, 12].map((sample) => `${average.updateRunningAverage(sample)} ${average.isSaturated()}`);
    expect(steps).toEqual(['3 false', '4.5 false', '6 true', '9 true']);
    // The next round begins at slot 1, where a leftover 6 would make its first average -3.
    average.clear();
  }
});
