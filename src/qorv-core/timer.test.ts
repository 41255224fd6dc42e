/*
 * Drives the shared timer by hand and counts the calls that each step brings. `emit` takes its
 * step in seconds, while delays are given in milliseconds. All tests use the one imported timer,
 * so its listeners are removed after each of them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import timer from '#qorv-core/timer';

afterEach(() => timer.removeAllListeners());

/** How often the callback ran in each step. */
function callsPerStep(callback: ReturnType<typeof vi.fn>, steps: number[]): number[] {
  return steps.map((dt) => {
    // Makes each count that of one step alone; the mock keeps its implementation, which the
    // interval that clears itself needs.
    callback.mockClear();
    timer.emit(dt);
    return callback.mock.calls.length;
  });
}

// Time left over carries on: an interval of 100 ms runs three times in 0.35 s, and the remaining
// 50 ms grow to 90 and then 110, which brings the next call. With a delay of 0 or less it runs
// once in each step, even in one of length 0.
test.each<['setTimeout' | 'setInterval', number, number[], number[]]>([
  ['setTimeout', 0, [0, 1], [1, 0]],
  ['setTimeout', 100, [0.05, 0.05, 1], [0, 1, 0]],
  ['setInterval', 100, [0.35, 0.04, 0.02], [3, 0, 1]],
  ['setInterval', 0, [0, 5], [1, 1]],
  ['setInterval', -10, [0, 5], [1, 1]],
])('%s of %d ms under the steps %j', (operation, milliseconds, steps, calls) => {
  const callback = vi.fn();
  timer[operation](callback, milliseconds);
  expect(callsPerStep(callback, steps)).toEqual(calls);
});

test('an interval that clears itself skips what else was due in that step', () => {
  // `handle` is assigned on the next line, before any step can run this callback.
  const callback = vi.fn(() => timer.clearInterval(handle));
  const handle = timer.setInterval(callback, 100);
  expect(callsPerStep(callback, [0.35, 1])).toEqual([1, 0]);
});

test('a timeout set during a step does not advance in it', () => {
  const callback = vi.fn();
  // The inner timeout is set during the step of 1 s but gets none of that time, so it takes both
  // steps of 0.05 s to reach 100 ms.
  timer.setTimeout(() => timer.setTimeout(callback, 100), 0);
  expect(callsPerStep(callback, [1, 0.05, 0.05])).toEqual([0, 0, 1]);
  expect(timer.hasListeners()).toBe(false);
});

test.each(['setTimeout', 'setInterval'] as const)(
  '%s: cleared earlier in the same step, it does not run',
  (operation) => {
    const callback = vi.fn();
    // Both are due in the first step, and this one was set first. `clearTimeout` has to work on
    // the handle of an interval too.
    timer.setTimeout(() => timer.clearTimeout(handle), 10);
    const handle = timer[operation](callback, 10);
    expect(callsPerStep(callback, [1, 1])).toEqual([0, 0]);
  },
);

test.each(['setTimeout', 'setInterval'] as const)('%s: a callback that throws counts as run', (operation) => {
  const other = vi.fn();
  timer[operation](() => {
    throw new Error('broken');
  }, 100);
  timer.setTimeout(other, 10);
  expect(() => timer.emit(0.1)).toThrow('broken');
  // This step would throw again if the broken callback were still due. The count of 1 shows that
  // `other` was still waiting after the failed step and was not lost.
  expect(callsPerStep(other, [0.02])).toEqual([1]);
});
