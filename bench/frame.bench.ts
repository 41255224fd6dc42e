// What the simulation frame costs: a frame beside heavy screens that are not shown, and a small simulation's start.
// The aim: hidden screens cost nothing, so the first ratio is about 1.
import { statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { readSimulation } from '#brolt/build/pages';
import openPage from '#tests/support/openPage';
import { median, report } from './race.ts';

const STARTS = 5;

const hidden = await openPage<typeof import('./frame/page.ts')>('bench/frame/page.ts', {
  assertions: false,
  query: '?initialScreen=1',
});
report('1,000 frames, two hidden screens', await hidden.main.evaluate((page) => page.measure()));
await hidden.close();

const { page, close } = await openPage(readSimulation('tests/sample'), {
  assertions: false,
  // The splash goes right after the first frame is drawn.
  prepare: (page) =>
    page.addInitScript(() => {
      const observer = new MutationObserver(() => {
        if (document.getElementById('sim') && !document.getElementById('progressBar')) {
          performance.mark('shown');
          observer.disconnect();
        }
      });
      observer.observe(document, { childList: true, subtree: true });
    }),
});
console.log(`  the sample simulation is ${Math.round(statSync(fileURLToPath(page.url())).size / 1024)} KB`);

const session = await page.context().newCDPSession(page);
for (const rate of [1, 6]) {
  await session.send('Emulation.setCPUThrottlingRate', { rate });
  const times = [];
  for (let start = 0; start < STARTS; start++) {
    await page.reload();
    const time = await page.waitForFunction(() => performance.getEntriesByName('shown')[0]?.startTime);
    times.push(await time.jsonValue());
  }
  report(rate === 1 ? 'its start' : `its start, ${rate} times slower`, { 'first picture': median(times) });
}
await close();
