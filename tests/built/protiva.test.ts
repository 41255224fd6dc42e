// Building an atom and playing its game, by fingers and by keys.
import { afterAll, beforeAll, expect, test } from 'vitest';
import type AtomModel from '#sims/protiva/atom/model/AtomModel';
import type AtomGameModel from '#sims/protiva/game/model/AtomGameModel';
import openSim, { PHONE } from '#tests/support/sims/openSim';
import type SimDriver from '#tests/support/sims/SimDriver';

/**
 * The tests of this file share one simulation and run in order: the keyboard test starts from the
 * list of levels where the test before it ends, so it cannot run alone.
 */
let sim: SimDriver;
beforeAll(async () => {
  sim = await openSim('protiva', PHONE);
});
// If opening fails, `sim` is still unset, and the `?.` keeps that first error from being joined by
// a second one.
afterAll(() => sim?.close());

const bucketCounts = () =>
  sim.probe.evaluate(({ screen }) => Object.values((screen.model as AtomModel).buckets).map(({ count }) => count));

const rightNumbers = () =>
  sim.probe.evaluate(({ screen }) => {
    // Needs a problem in play, since `value!` is read unchecked. The numbers come in the order of
    // `askedNumbers`, on which the keyboard test relies when it tabs from field to field.
    const { askedNumbers, answerAtom } = (screen.model as AtomGameModel).problemProperty.value!;
    return askedNumbers.map((name) => answerAtom[`${name}Property`].value);
  });

const score = () => sim.probe.evaluate(({ screen }) => (screen.model as AtomGameModel).score);

async function press(key: string, times = 1): Promise<void> {
  for (let count = 0; count < times; count++) {
    await sim.page.keyboard.press(key);
  }
  await sim.pass();
}

test('keys and fingers move particles in and out, and a reset takes them from two fingers', async () => {
  await sim.showScreen(1);
  await sim.pressKey('Electrons', 'Enter');
  await press('Enter', 2);
  await press('Delete');
  await sim.hand.drag('Neutrons', [328, 300]);
  await sim.hand.tap('Protons');
  await sim.pass(1);
  // Electrons are the last count: three times Enter and one Delete leave 10 - 3 + 1 = 8. The
  // dragged neutron makes 12 - 1 = 11, and the tapped proton is counted as back in its bucket.
  expect(await bucketCounts()).toEqual([10, 11, 8]);

  await sim.hand.drag([220, 240], [30, 400]);
  expect(await bucketCounts()).toEqual([10, 11, 9]);

  const other = sim.newFinger();
  await sim.hand.press('Protons');
  await other.press('Protons');
  await sim.hand.moveTo([300, 200]);
  await other.moveTo([350, 200]);
  // Each of the two fingers holds a proton, so 10 - 2 = 8.
  expect(await bucketCounts()).toEqual([8, 11, 9]);
  // A third finger resets while two protons are still held. The later moves and releases must
  // neither change the full buckets nor raise an error.
  await sim.newFinger().tap('Reset All');
  await other.moveTo([330, 220]);
  await other.release();
  await sim.hand.release();
  expect([await bucketCounts(), sim.problems]).toEqual([[10, 12, 10], []]);
});

/** The second tap falls on whatever has come in the button's place. */
async function doubleTap(button: string): Promise<void> {
  // Looked up once, because after the first tap the button may no longer be found by its name.
  const place = await sim.placeOf(button);
  await sim.hand.tap(place);
  await sim.hand.tap(place);
  await sim.pass(0.3);
}

test('a level is played by double taps, and after a wrong try another answer is tapped at once', async () => {
  await sim.showScreen(2);
  await sim.hand.tap(/^Level 1/);
  for (let problem = 0; problem < 5; problem++) {
    const [protons] = await rightNumbers();
    // The comma and the `$` keep 1 from matching 11.
    const rightElement = await sim.placeOf(new RegExp(`, ${protons}$`));
    if (problem === 2) {
      // Another number from 1 to 10: 3 gives 4, and 10 gives 1.
      await sim.hand.tap(new RegExp(`, ${(protons % 10) + 1}$`));
      await doubleTap('Check');
    }
    await sim.hand.tap(rightElement);
    await doubleTap('Check');
    await doubleTap('Next');
  }
  await doubleTap('Continue');
  // Four problems solved at once bring 2 points each, and the one with a wrong try brings 1.
  expect([await score(), sim.problems]).toEqual([9, []]);
});

test('a level is played by keyboard alone', async () => {
  await sim.pressKey(/^Level 4/, 'Enter');
  for (let problem = 0; problem < 5; problem++) {
    for (const number of await rightNumbers()) {
      await press('Tab');
      // The sign chooses the key and the size the number of presses: -2 is ArrowDown twice, and 0
      // is no press at all.
      await press(number < 0 ? 'ArrowDown' : 'ArrowUp', Math.abs(number));
    }
    await press('Tab');
    await press('Enter');
    // No Tab comes between the two, so the focus has to pass to the button that follows the check.
    await press('Enter');
  }
  expect([await score(), sim.problems]).toEqual([10, []]);
});
