/*
 * Checks the marker's height on both sides of x = 0.58, where the least pressure of a full
 * container begins to rise from 0.
 */
import { expect, test } from 'vitest';
import phaseDiagramScale from '#sims/phases/model/phaseDiagramScale';

test('the marker rides on the line beside a liquid, and sinks with the pressure of a gas alone', () => {
  const { vaporLine, yOf } = phaseDiagramScale;
  for (const x of [0.1, 0.3, 0.57]) {
    // Here that least pressure is 0, and anything up to 0.05 counts as 0.05, so all three heights
    // equal the line's.
    expect([0, 0.01, 0.05].map((pressure) => yOf(pressure, x))).toEqual(Array(3).fill(vaporLine(x)));
  }
  for (const x of [0.62, 0.8, 1]) {
    const heights = [0, 0.002, 0.1, 0.3, 0.5].map((pressure) => yOf(pressure, x));
    expect(heights).toEqual([...heights].sort((a, b) => a - b));
    expect([heights[0], heights[4]]).toEqual([0, 1]);
  }
});
