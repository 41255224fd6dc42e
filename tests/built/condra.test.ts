// What the views of the phase pages decide by themselves, played on the page that has both.
import { afterAll, beforeAll, expect, test } from 'vitest';
import type PhaseChangesScreenView from '#sims/phases/view/container/PhaseChangesScreenView';
import openSim from '#tests/support/sims/openSim';
import type SimDriver from '#tests/support/sims/SimDriver';

/**
 * The tests of this file share one page, so each first chooses its screen and then sets what it
 * needs.
 */
let sim: SimDriver;
beforeAll(async () => {
  sim = await openSim('condra', { viewport: { width: 844, height: 390 } });
});
afterAll(() => sim?.close());

const has = async (name: string) => (await sim.controls()).some((control) => control.name === name);
const hasFocus = async (name: string) =>
  (await sim.find(name)).evaluate((element) => element === document.activeElement);
/**
 * White space of any kind becomes a plain space, so that a no-break space before a unit still
 * matches the strings below.
 */
const texts = async () =>
  (await sim.page.locator('svg text').allTextContents()).map((text) => text.replace(/\s/g, ' '));

test('a burst lid hides the marker and hands the focus to its button, which brings both back', async () => {
  const showsMarker = () =>
    sim.probe.evaluate(({ screen }) => (screen.view as PhaseChangesScreenView).phaseDiagram.stateMarker.visible);
  await sim.showScreen(1);
  await sim.pressKey('Lid', 'ArrowDown', 2);
  await sim.pass(2);
  // Once the lid is gone its control is gone too, and the focus would be lost if the new button
  // did not take it.
  expect([await has('Lid'), await hasFocus('Return lid'), await showsMarker()]).toEqual([false, true, false]);

  await sim.pressKey('Return lid', 'Enter');
  expect([await hasFocus('Lid'), await has('Return lid'), await showsMarker()]).toEqual([true, false, true]);
});

test('the energy axis zooms out four times at most, and a new pair takes the closest zoom that shows its well', async () => {
  await sim.showScreen(2);
  // The fifth tap is one more than the axis allows and must change nothing.
  for (let press = 0; press < 5; press++) {
    await sim.hand.tap('Zoom Out');
  }
  expect(await texts()).toContain('−1.48 eV');
  // No zoom button is tapped from here on, so the change to −12.0 meV and then to −5.90 eV comes
  // from the choice of the pair alone.
  await sim.hand.tap('Neon');
  expect(await texts()).toContain('−12.0 meV');
  await sim.hand.tap('Oxygen');
  expect(await texts()).toContain('−5.90 eV');
});

test('an atom waits while it is held, and can be called back once it has left the window', async () => {
  await sim.showScreen(2);
  await sim.hand.tap('Argon');
  await sim.hand.press('Movable atom');
  await sim.hand.moveTo([0, 428]);
  // A second passes with the atom held, and the distance must not change meanwhile.
  await sim.pass(1);
  expect(await texts()).toContain('338 pm');

  await sim.hand.release();
  await sim.pass(1);
  // One second after the release the atom is still in the window, so there is nothing to call
  // back. After five seconds in all it has left.
  expect(await has('Return atom')).toBe(false);
  await sim.pass(4);
  await sim.hand.tap('Return atom');
  expect(await texts()).toContain('422 pm');
  expect(await has('Return atom')).toBe(false);
});
