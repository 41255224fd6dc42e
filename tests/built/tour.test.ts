// The tour of every simulation. One alone: `npx vitest run tour.test -t voltix`.
import { afterAll, beforeAll, test } from 'vitest';
import findGuide from '#app/build/findGuide';
import { findSimulations } from '#brolt/build/pages';
import SimBrowser, { findPage, stemOf } from '#tests/support/sims/SimBrowser';
import { tourGuide, tourLayout, tourSim } from '#tests/support/sims/tour';

// Small, since the browser paints whatever the tour changes.
const WINDOW = { viewport: { width: 844, height: 390 } };

// Texts that the page was not laid out for, and ways of drawing that it was not written with.
const OTHER_SETTINGS = ['stringTest=long&webgl=false', 'stringTest=xss&rootRenderer=canvas', 'locale=zz_ZZ'];

const simulations = findSimulations();
const pages = [...simulations, findPage('sample')];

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
      for (const query of OTHER_SETTINGS) {
        const other = await browser.open(page, { ...WINDOW, query });
        faults.push(...(await tourLayout(other).finally(other.close)).map((fault) => `${query}, ${fault}`));
      }
      const guide = findGuide(page);
      faults.push(...(guide ? await tourGuide(browser, guide.write()) : ['has no guide.md']));
    }
    expect(faults).toEqual([]);
  });
}
