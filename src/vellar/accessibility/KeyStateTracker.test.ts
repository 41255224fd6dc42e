/*
 * Drives the tracker with bare objects in place of page events and moves its clock by hand, so no
 * real time passes.
 */
import { expect, test } from 'vitest';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import KeyStateTracker from '#vellar/accessibility/KeyStateTracker';

const { KEY_A, KEY_D, KEY_SHIFT, KEY_CTRL } = KeyboardUtil;

const key = (keyCode: number, flags = {}) => ({ domEvent: { keyCode, ...flags } });

test('a key is timed from its first press, through the repeats', () => {
  const tracker = new KeyStateTracker();
  tracker.keydownUpdate(key(KEY_A));
  tracker.step(0.5);
  tracker.keydownUpdate(key(KEY_A));
  tracker.keydownUpdate(key(KEY_D));
  tracker.step(0.25);
  // A keeps its 500 ms through the repeat and gains 250; D was pressed only before the second
  // step.
  expect([tracker.timeDownForKey(KEY_A), tracker.timeDownForKey(KEY_D)]).toEqual([750, 250]);

  tracker.keyupUpdate(key(KEY_A));
  expect([tracker.areKeysDown([KEY_A, KEY_D]), tracker.isAnyKeyInListDown([KEY_A, KEY_D])]).toEqual([false, true]);
});

test('modifiers that were pressed or released unheard are put right by the next key', () => {
  const tracker = new KeyStateTracker();
  tracker.keydownUpdate(key(KEY_A, { shiftKey: true, ctrlKey: true }));
  // The order counts: a Map lists keys as inserted, and modifiers go in before the pressed key.
  expect([...tracker.keyState.keys()]).toEqual([KEY_SHIFT, KEY_CTRL, KEY_A]);
  // Without `shiftKey`, this event drops Shift as well as A.
  tracker.keyupUpdate(key(KEY_A, { ctrlKey: true }));
  expect([...tracker.keyState.keys()]).toEqual([KEY_CTRL]);
});
