/*
 * Fires 100,000 random events at the board of controls, then expects the unchanged ones to be
 * exactly those with a property and "disabled" in their name, with nothing held and no timer
 * listener left.
 */
import { expect, test } from 'vitest';
import openControls from '#tests/support/openControls';

const controls = openControls();

test('100,000 random events change every enabled control and no other, and leave none pressed', async () => {
  const { unchanged, ...left } = await controls.main.evaluate((main) => main.fuzz(1, 100_000));
  const names = await controls.main.evaluate(({ board }) =>
    [...board.exhibits].filter(([, { property }]) => property).map(([name]) => name),
  );
  expect(left).toEqual({ held: [], timerListenersLeft: 0 });
  expect(unchanged).toEqual(names.filter((name) => /disabled/i.test(name)));
}, 300_000);
