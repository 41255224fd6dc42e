// The tour of every simulation. One alone: `npx vitest run tour.test -t voltix`.
import { afterAll, beforeAll, test } from 'vitest';
import findGuide from '#app/build/findGuide';
import { findSimulations } from '#brolt/build/pages';
import SimBrowser, { findPage, stemOf } from '#tests/support/sims/SimBrowser';
import { tourGuide, tourSim } from '#tests/support/sims/tour';

// Small, since the browser paints whatever the tour changes.
const WINDOW = { viewport: { width: 844, height: 390 } };

const simulations = findSimulations();
const pages = [...simulations, findPage('screens')];

let browser: SimBrowser;
// biome-ignore lint/correctness/noEmptyPattern: the runner reads from this pattern which fixtures are wanted
beforeAll(async ({}, { tasks }) => {
  browser = await SimBrowser.start(pages.filter((_, index) => tasks[index].mode === 'run'));
});
afterAll(() => browser?.close());

for (const page of pages) {
  test.concurrent(stemOf(page), { timeout: 180_000 }, async ({ expect }) => {
    const sim = await browser.open(page, WINDOW);
    const faults = await tourSim(sim).finally(sim.close);
    if (simulations.includes(page)) {
      const guide = findGuide(page);
      faults.push(...(guide ? await tourGuide(browser, guide.write()) : ['has no guide.md']));
    }
    expect(faults).toEqual([]);
  });
}
