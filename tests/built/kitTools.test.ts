// The kit's tools on the sample simulation, with the browser's own touches and keys.
import { afterAll, afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import type BallModel from '#tests/sample/BallModel';
import SimBrowser, { findPage, PHONE } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';

const PAGE = findPage('sample');

let browser: SimBrowser;
let sim: SimDriver;

beforeAll(async () => {
  browser = await SimBrowser.start([PAGE]);
});
afterAll(() => browser?.close());
beforeEach(async () => {
  // Each test gets a simulation of its own, so tools taken out in one test are not there in the
  // next.
  sim = await browser.open(PAGE, PHONE);
  await sim.showScreen(1);
});
afterEach(async () => {
  // Closed before the check, so that a reported problem does not leave this simulation open.
  await sim.close();
  expect(sim.problems).toEqual([]);
});

/**
 * Runs inside the page and returns plain values, since the result has to be serialized on its way
 * back. The tape reads false while it is put away, otherwise its length rounded to one decimal.
 */
function read() {
  return sim.probe.evaluate(({ screen }) => {
    const model = screen.model as BallModel;
    const { basePositionProperty, tipPositionProperty, isActiveProperty } = model.tape;
    return {
      height: model.positionProperty.value.y,
      isHeld: model.isHeldProperty.value,
      tape: isActiveProperty.value && +basePositionProperty.value.distance(tipPositionProperty.value).toFixed(1),
      pennants: model.pennants.length,
      laser: [model.isLaserOnProperty.value, model.laserAngleProperty.value],
      elapsed: model.stopwatch.elapsedTimeProperty.value,
    };
  });
}

test('fingers take tools out, turn the laser, and drop things back; a reset ends a drag out of the toolbox', async () => {
  await sim.hand.drag('Take out: Tape', [300, 300]);
  await sim.hand.drag('Tip of the measuring tape', [572, 322]);
  await sim.hand.drag('Take out: Pennant', [600, 400]);
  await sim.hand.tap('Laser');
  await sim.hand.drag([153, 429], [160, 600]);
  expect(await read()).toMatchObject({ tape: 2.5, pennants: 1, laser: [true, 0] });

  // The tape goes back although it is dropped on the slot of another tool, and the pennant count
  // stays at 1.
  await sim.hand.drag('Measuring tape', 'Take out: Pennant');
  expect(await read()).toMatchObject({ tape: false, pennants: 1 });

  // The first finger still holds a new pennant while a second one taps the reset. Moving and
  // lifting the first finger afterwards must not bring the pennant back. The laser returns to its
  // starting angle of 20.
  await sim.hand.press('Take out: Pennant');
  await sim.hand.moveTo([500, 300]);
  await sim.newFinger().tap('Reset All');
  await sim.hand.moveTo([400, 300]);
  await sim.hand.release();
  expect(await read()).toMatchObject({ pennants: 0, laser: [false, 20] });
});

test('keys do the same, and hold the ball until Tab leaves it', async () => {
  const { keyboard } = sim.page;
  await sim.pressKey('Take out: Tape', 'Space');
  await keyboard.press('Tab');
  await keyboard.press('ArrowRight');
  await sim.pressKey('Take out: Pennant', 'Enter');
  // One press turns the laser by 5, from 20 to 25.
  await sim.pressKey('Turn the laser', 'ArrowUp');
  await sim.pressKey('Laser', 'Space');
  expect(await read()).toMatchObject({ tape: 1.6, pennants: 1, laser: [true, 25] });

  // Delete hands the focus back to the toolbox, where Enter takes the next one out.
  await sim.pressKey('Pennant', 'Delete');
  expect(await read()).toMatchObject({ pennants: 0 });
  // Goes to whatever has the focus, so it fails to take out a pennant if Delete left the focus
  // elsewhere.
  await keyboard.press('Enter');
  expect(await read()).toMatchObject({ pennants: 1 });

  await sim.pressKey('Stop', 'Enter');
  await sim.pressKey('Ball', 'ArrowUp');
  // Time passes with no key down, and the ball must still be held at its height afterwards.
  await sim.pass(1);
  expect(await read()).toMatchObject({ height: expect.closeTo(0.5), isHeld: true });
  await keyboard.press('Tab');
  expect(await read()).toMatchObject({ isHeld: false });
});

test('the stopwatch counts the time of the model: slow, paused and by steps', async () => {
  // Measures the difference across an action, so each check is independent of what the stopwatch
  // already shows.
  const elapsedIn = async (action: () => Promise<void>) => {
    const before = await read();
    await action();
    return (await read()).elapsed - before.elapsed;
  };
  for (const name of ['Stopwatch', 'Start the stopwatch', 'Slow']) {
    await sim.hand.tap(name);
  }
  // Slow runs at a quarter of the speed: 2 passed give 0.5 on the stopwatch.
  expect(await elapsedIn(() => sim.pass(2))).toBeCloseTo(0.5);
  await sim.hand.tap('Pause');
  expect(await elapsedIn(() => sim.pass(2))).toBe(0);
  // A step works while paused and adds a sixtieth, about 0.017. The default tolerance of 0.005 is
  // fine enough to tell that from zero.
  expect(await elapsedIn(() => sim.hand.tap('Step'))).toBeCloseTo(1 / 60);
  await sim.hand.tap('Set the stopwatch to zero');
  expect((await read()).elapsed).toBe(0);
});
