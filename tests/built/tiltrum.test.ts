// The shared game and the dragging of masses, played on the page of the plank.
import { afterAll, beforeAll, expect, test } from 'vitest';
import type BalanceGameModel from '#sims/tiltrum/game/model/BalanceGameModel';
import type TiltPredictionChallenge from '#sims/tiltrum/game/model/TiltPredictionChallenge';
import type BalanceModel from '#sims/tiltrum/model/BalanceModel';
import openSim, { PHONE } from '#tests/support/sims/openSim';
import type SimDriver from '#tests/support/sims/SimDriver';

let sim: SimDriver;
beforeAll(async () => {
  sim = await openSim('tiltrum', PHONE);
});
// If the start in beforeAll fails, sim is still undefined here; the question mark keeps that first
// error from being joined by a second one.
afterAll(() => sim?.close());

const focusedText = () => sim.page.evaluate(() => document.activeElement!.textContent);

/**
 * Reads the masses in the order of the model's array. A mass without a distance on the plank
 * counts as 'off', while a distance of 0 stays 0, which || would not have kept.
 */
const places = () =>
  sim.probe.evaluate(({ screen }) => {
    const { masses, plank } = screen.model as BalanceModel;
    return masses.getArray().map((mass) => plank.distanceOf(mass) ?? 'off');
  });

/**
 * Lets the simulation pass after every key, so that the next key meets the focus and the model
 * that this one led to.
 */
async function press(key: string, times = 1): Promise<void> {
  for (let count = 0; count < times; count++) {
    await sim.page.keyboard.press(key);
    await sim.pass();
  }
}

/** From the question, which has the focus, to the button that checks the right answer. */
async function answerByKeys(): Promise<void> {
  // The answer is read from the model and turned into key counts. Places are counted leftward from
  // 2 in quarters: a distance of 1.5 gives 8 − 6 = 2 presses, and −1 gives 12.
  const { tilt, keysToPlace, crate } = await sim.probe.evaluate(({ screen }) => {
    const game = screen.model as BalanceGameModel;
    const { answer, movableMass, fixedMasses } = game.getCurrentChallenge() as TiltPredictionChallenge;
    const { isMystery, massValue } = fixedMasses[0].mass;
    return { tilt: answer, keysToPlace: 8 - 4 * (movableMass?.distance ?? 0), crate: isMystery ? massValue : 0 };
  });
  await press('Tab');
  if (tilt) {
    await press('Space');
    // Space has taken the first choice, so 'left' needs no arrow, 'level' one and 'right' two.
    await press('ArrowRight', ['left', 'level', 'right'].indexOf(tilt));
  } else if (crate) {
    await press('Tab');
    // Each press adds 5 to the number, so a crate of 20 takes four.
    await press('ArrowRight', crate / 5);
  } else {
    await press('ArrowLeft', keysToPlace);
  }
  await press('Tab');
}

test('a level is played by keyboard alone, with a wrong try, and the focus always has a place', async () => {
  await sim.showScreen(3);
  await sim.pressKey(/^Level 1/, 'Enter');
  for (let problem = 0; problem < 5; problem++) {
    expect(await focusedText()).toMatch(/\?$/);
    await answerByKeys();
    // The right answer is in and the focus is on the button. One step back, an arrow spoils the
    // answer; after the failed check, Delete clears it and Shift+Tab returns to the question,
    // where answerByKeys has to begin.
    if (problem === 2) {
      await press('Shift+Tab');
      await press('ArrowRight');
      await press('Tab');
      await press('Enter');
      expect(await focusedText()).toBe('Try again');
      await press('Enter');
      await press('Tab');
      await press('Delete');
      await press('Shift+Tab');
      await answerByKeys();
    }
    expect(await focusedText()).toBe('Check');
    await press('Enter');
    expect(await focusedText()).toBe('Next');
    await press('Enter');
  }
  // Four problems solved at once and one at the second try: 4 × 2 + 1 = 9.
  expect(await sim.page.locator('p', { hasText: 'Score: 9 out of 10' }).count()).toBeGreaterThan(0);
  expect(await focusedText()).toBe('Continue');
  await press('Enter');
  expect([await focusedText(), sim.problems]).toEqual(['Level 1: Twice and half', []]);
});

test('the carousel gives masses to fingers and keys, and a reset ends a drag for good', async () => {
  await sim.showScreen(2);
  await sim.hand.drag(/^Take out: 1 brick/, [372 - 180, 200]);
  await sim.pressKey(/^Take out: 2 bricks/, 'Enter');
  await press('ArrowLeft');
  expect(await places()).toEqual([-1, 1.5]);

  // Delete takes away the mass that has the focus, the one at 1.5. The focus must then land on the
  // carousel entry it came from, not on the page's body.
  await press('Delete');
  await sim.pass(1);
  expect([await places(), await focusedText()]).toEqual([[-1], 'Take out: 2 bricks, 10 kilograms']);

  await sim.hand.press(/^Take out: 3 bricks/);
  await sim.hand.moveTo([500, 200]);
  // The first finger still holds the bricks while a second one taps. The later moves and the
  // release must not bring the mass back.
  await sim.newFinger().tap('Reset All');
  await sim.hand.moveTo([450, 200]);
  await sim.hand.release();
  expect([await places(), sim.problems]).toEqual([[], []]);
});
