/*
 * Takes both slots through one sequence of switches, in which each step relies on the globals that
 * the steps before it left.
 */
import { expect, test, vi } from 'vitest';
import installAssertions from '#brolt/startup/installAssertions';

test('the slots are off until switched on, each by itself, and a second run changes nothing', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.stubGlobal('assert', undefined);
  installAssertions();
  expect([assert, assertSlow]).toEqual([null, null]);

  assertions.enableAssert();
  // The second run must keep a slot that is on and the same `assertFunction`, or the identity
  // check below fails.
  installAssertions();
  expect([assert, assertSlow]).toEqual([assertions.assertFunction, null]);
  assert?.(1, 'holds');
  expect(() => assert?.(0, 'too low')).toThrow('Assertion failed: too low');
  expect(() => assert?.(false)).toThrow(/^Assertion failed$/);

  assertions.enableAssertSlow();
  assertions.disableAssert();
  expect([assert, assertSlow]).toEqual([null, assertions.assertFunction]);
  // Neither the check that holds nor the second run logs a line.
  expect(log.mock.calls.flat()).toEqual([
    'enabling assert',
    'Assertion failed: too low',
    'Assertion failed',
    'enabling assertSlow',
    'disabling assert',
  ]);
});
