/*
 * Checks the driver with which other tests operate simulations, on a small page with a slider, a
 * switch and a puck. One browser is started for all tests, and each opens its own simulation in
 * it. The hand acts on the drawn controls, and `readModel` then shows what reached the model.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import SimBrowser, { DESKTOP, PHONE } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';
import type { TouredModel } from './toured.page.ts';

const PAGE = { path: 'toured.html', main: 'tests/built/toured.page.ts' };

let browser: SimBrowser;
beforeAll(async () => {
  browser = await SimBrowser.start([PAGE]);
});
afterAll(() => browser?.close());

function readModel(sim: SimDriver) {
  return sim.probe.evaluate(({ screen }) => {
    const { sizeProperty, gridProperty, puckProperty, time } = screen.model as TouredModel;
    // Rounded to tens, so that a pixel lost in scaling does not matter.
    const puck = [puckProperty.value.x, puckProperty.value.y].map((each) => Math.round(each / 10) * 10);
    return { size: sizeProperty.value, grid: gridProperty.value, puck, frames: Math.round(60 * time) };
  });
}

test.each([
  ['mouse', DESKTOP],
  ['finger', PHONE],
])('the %s finds controls by name and places in the layout, and time passes only by frames', async (_, window) => {
  const sim = await browser.open(PAGE, window);
  await sim.pass(2);
  // Two seconds are 120 frames, and opening the page accounts for one more.
  expect(await readModel(sim)).toEqual({ size: 3, grid: false, puck: [200, 400], frames: 121 });

  await sim.hand.tap('Grid');
  await sim.hand.drag(/^Pu/, [500, 300]);
  await sim.hand.drag('Size', [1000, 100]);
  expect(await readModel(sim)).toMatchObject({ size: 10, grid: true, puck: [500, 300] });

  await sim.setSlider('Size', 5.8);
  expect(await readModel(sim)).toMatchObject({ size: 6 });
  // A string has to be the whole name, while a pattern such as `/^Pu/` may match a part.
  await expect(sim.hand.tap('Siz')).rejects.toThrow('There are: Size, Grid, Puck, Reset All');
  expect(sim.problems).toEqual([]);
});

test('one finger goes on when another is lifted', async () => {
  const sim = await browser.open(PAGE, PHONE);
  await sim.hand.press('Puck');
  await sim.newFinger().drag('Size', [600, 100]);
  await sim.hand.moveTo([300, 200]);
  expect(await readModel(sim)).toMatchObject({ size: 0, puck: [300, 200] });
});
