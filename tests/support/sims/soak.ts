// `npm run soak [-- stem … --seed 7 --events 100000]`: plays every simulation with random pointers and keys, a million
// events a page, with assertions on. A page fails by an error, a broken text, or a leak: after a reset and a garbage
// collection it holds much more than it did after the first tenth of the run.
import { availableParallelism } from 'node:os';
import { parseArgs } from 'node:util';
import { findSimulations, type Page } from '#brolt/build/pages';
import SimBrowser, { findPage, stemOf } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';
import { inspect } from '#tests/support/sims/tour';

const MOST_GROWTH = 1.2;

// A round stays on one screen. The rounds differ in pace: few events a frame let things fall, swing and settle in
// between, and many are what brings a page to its million. The last one also gets at the menu and the dialogs.
const ROUNDS = [
  { frames: 100, eventsAFrame: 5 },
  { frames: 100, eventsAFrame: 200 },
  { frames: 30, eventsAFrame: 30, withBar: true },
];

// Under a fuzzer's flag the menu saves no file and opens no window. The events come from the rounds alone.
const WINDOW = { viewport: { width: 844, height: 390 }, query: 'fuzzTouch&fuzzPointers=0' };

interface Footprint {
  megabytes: number;
  elements: number;
}

const options = { seed: { type: 'string' }, events: { type: 'string', default: '1000000' } } as const;
const { values: flags, positionals: stems } = parseArgs({ options, allowPositionals: true });
const seed = Number(flags.seed ?? 1 + Math.floor(1e6 * Math.random()));
const waiting = stems.length > 0 ? stems.map(findPage) : findSimulations();

console.log(`Seed ${seed}`);
const browser = await SimBrowser.start(waiting);
try {
  await Promise.all(Array.from({ length: availableParallelism() }, soakWaitingPages));
} finally {
  await browser.close();
}

async function soakWaitingPages(): Promise<void> {
  while (waiting.length > 0) {
    const page = waiting.shift()!;
    const report = await soak(page).catch((error: Error) => {
      process.exitCode = 1;
      return `FAILED: ${error.message}`;
    });
    console.log(`${stemOf(page).padEnd(24)}${report}`);
  }
}

async function soak(page: Page): Promise<string> {
  const start = performance.now();
  const sim = await browser.open(page, { ...WINDOW, seed });
  try {
    const play = await createPlayer(sim);
    await play(Number(flags.events) / 10);
    const early = await resetAndMeasure(sim);
    const events = await play(Number(flags.events));
    const late = await resetAndMeasure(sim);

    const kinds = ['megabytes', 'elements'] as const;
    const growths = kinds.map(
      (kind) => `${early[kind]} to ${late[kind]} ${kind} (${(late[kind] / early[kind]).toFixed(2)})`,
    );
    const report = `${events} events in ${Math.round((performance.now() - start) / 1000)} s, ${growths.join(', ')}`;
    if (kinds.some((kind) => late[kind] > MOST_GROWTH * early[kind])) {
      throw new Error(report);
    }
    return report;
  } finally {
    await sim.close();
  }
}

/** The player goes on until the page has had so many events in all, and gives their true number. */
async function createPlayer(sim: SimDriver): Promise<(total: number) => Promise<number>> {
  const inspector = await inspect(sim);
  const screens = (await sim.screenNumbers()).filter((number) => number > 0);
  let events = 0;
  return async (total) => {
    while (events < total) {
      for (const screen of screens) {
        for (const round of ROUNDS) {
          await sim.showScreen(screen);
          events += await inspector.evaluate((inspector, round) => inspector.fuzz(round), round);
          const faults = [...sim.problems, ...(await inspector.evaluate((inspector) => inspector.takeBrokenTexts()))];
          if (faults.length > 0) {
            throw new Error(`screen ${screen}, after ${events} events: ${faults.slice(0, 3).join('; ')}`);
          }
        }
      }
    }
    return events;
  };
}

async function resetAndMeasure(sim: SimDriver): Promise<Footprint> {
  for (const screen of (await sim.screenNumbers()).filter((number) => number > 0)) {
    await sim.showScreen(screen);
    await sim.pressKey('Reset All', 'Enter');
    await sim.pass(1);
  }
  await sim.session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await sim.session.send('Runtime.getHeapUsage');
  const elements = await sim.page.evaluate(() => document.querySelectorAll('*').length);
  return { megabytes: Number((usedSize / 1e6).toFixed(1)), elements };
}
