// The browser's graphics process ends here in earnest, as on a phone that needs its memory. That empties every canvas.
import { expect, onTestFinished, test } from 'vitest';
import readWindow, { largestDifference } from '#tests/support/sims/readWindow';
import SimBrowser, { findPage } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';

// The atoms are drawn from small pictures, the waves are written as pixels, and the beam is WebGL's.
const STATES: Record<string, (sim: SimDriver) => Promise<unknown>> = {
  condra: (sim) => sim.pass(),
  ripplo: (sim) => sim.pass(3),
  lumbrel: (sim) => sim.hand.tap('Wave'),
};

/** Lets no time pass, so that only what was lost can change. */
async function look(sim: SimDriver): Promise<number[]> {
  await sim.probe.evaluate(({ sim }) => sim.display.updateDisplay());
  return readWindow(sim);
}

/** Resolves to a function that waits until the page's canvases can be drawn on again. The last one drawn on comes last. */
function watchCanvases({ page }: SimDriver) {
  return page.evaluateHandle(() => {
    const canvas = document.createElement('canvas');
    canvas.getContext('2d')!.fillRect(0, 0, 1, 1);
    const restored = new Promise((resolve) => canvas.addEventListener('contextrestored', resolve));
    return () => restored.then(() => {});
  });
}

test('pages at rest look as before when the browser has lost and restored its graphics', async () => {
  const stems = Object.keys(STATES);
  const browser = await SimBrowser.start(stems.map(findPage));
  onTestFinished(() => browser.close());
  const open = async (stem: string) => {
    const sim = await browser.open(findPage(stem), { viewport: { width: 600, height: 350 } });
    await sim.showScreen(1);
    await STATES[stem](sim);
    return { stem, sim, before: await look(sim), untilRestored: await watchCanvases(sim) };
  };
  const opened = await Promise.all(stems.map(open));

  const session = await opened[0].sim.page.context().browser()!.newBrowserCDPSession();
  await session.send('Browser.crashGpuProcess');
  for (const { stem, sim, before, untilRestored } of opened) {
    await untilRestored.evaluate((wait) => wait());
    const change = async () => largestDifference(before, await look(sim));
    await expect.poll(change, { message: stem, timeout: 10_000 }).toBeLessThan(6);
  }
});
