// What only a browser shows of the page of refraction: a lamp whose switch is also its handle.
import { afterAll, beforeAll, expect, it } from 'vitest';
import SimBrowser, { DESKTOP, findPage, PHONE } from '#tests/support/sims/SimBrowser';

const page = findPage('lumbrel');
let browser: SimBrowser;

beforeAll(async () => {
  browser = await SimBrowser.start([page]);
});
afterAll(() => browser.close());

it.each([
  { name: 'Laser', screen: 1, window: PHONE },
  { name: 'Lamp switch', screen: 2, window: DESKTOP },
])('"$name" drags its lamp without switching it, and switches at an unsteady tap', async ({ name, screen, window }) => {
  const sim = await browser.open(page, window);
  await sim.showScreen(screen);
  // Looks the control up afresh at each call, because its state changes during the test.
  const state = async () => (await sim.controls()).find((control) => control.name === name)!.state;

  const [startX, startY] = await sim.placeOf(name);
  await sim.hand.drag(name, [startX - 60, startY + 100]);
  // The drag has moved the control, so its place is read again before the tap aims at it.
  const [x, y] = await sim.placeOf(name);
  expect(y - startY).toBeGreaterThan(50);
  expect(await state()).toBe('pressed true');

  // A finger that slips by 4 pixels each way still counts as a tap: the lamp stays exactly where
  // it was, and its state goes from true to false.
  await sim.hand.drag(name, [x + 4, y + 4]);
  expect(await sim.placeOf(name)).toEqual([x, y]);
  expect(await state()).toBe('pressed false');
  expect(sim.problems).toEqual([]);
  await sim.close();
});
