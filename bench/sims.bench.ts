// What each simulation costs on a slow phone, beside a page with an empty screen: `npm run bench -- sims [stem …]`.
// A frame's times are the processor time of the page's main thread, which other programs on the machine hardly change;
// the whole time adds style, layout and painting to the script. The first picture is timed by the clock.
import { gzipSync } from 'node:zlib';
import { findSimulations, type Page } from '#brolt/build/pages';
import loadBusyStates, { type BusyState, type BusyStates } from '#tests/support/sims/busyStates';
import SimBrowser, { findPage, PHONE, stemOf } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';
import { median } from './race.ts';

/**
 * Applied both to the start of a page and to its measured frames, but not to the steps that lead
 * to a busy state.
 */
const SLOWDOWN = 4;
const STARTS = 3;
/**
 * Painted at full speed before the clocks are read, so they count in no result.
 */
const WARM_UP_FRAMES = 30;
const FRAMES = 60;

// Milliseconds that a page should stay under.
const AIMS: Partial<Costs> = { 'first picture': 2000, script: 8 };

/**
 * The size is in kB and the rest in milliseconds. The columns follow the order of the keys in the
 * object that `measure` builds, since header and cells both list the keys.
 */
type Costs = Record<'size' | 'first picture' | 'script' | 'whole frame', number>;

/**
 * Takes everything from the sample page but its path and its main script. The path has to be its
 * own, because the built files are looked up by it.
 */
const EMPTY: Page = { ...findPage('sample'), path: 'empty.html', main: 'bench/emptySim.page.ts' };

const stems = process.argv.slice(2);
const pages = stems.length > 0 ? stems.map(findPage) : findSimulations();
/**
 * The empty page is built with the others, as `measure` needs its file too.
 */
const browser = await SimBrowser.start([EMPTY, ...pages], { assertions: false });
try {
  console.log(`  Processor slowed ${SLOWDOWN} times. In brackets: times the empty screen. "!": above the aim.`);
  // The empty state returns no function for each frame, so its frames are only painted. Its one
  // row is the divisor of every ratio below.
  const [[, empty]] = await measure(EMPTY, { 'at rest': async () => {} });
  printRow('', Object.keys(empty));
  printCosts('empty screen', empty, empty);
  for (const page of pages) {
    const { states } = await loadBusyStates(stemOf(page));
    for (const [state, costs] of await measure(page, states)) {
      printCosts(`${stemOf(page)}, ${state}`, costs, empty);
    }
  }
} finally {
  await browser.close();
}

/**
 * Gives a row for each state. Size and first picture belong to the page, so they are taken once
 * and repeated in its rows; only the frames are timed anew.
 */
async function measure(page: Page, states: BusyStates): Promise<[state: string, Costs][]> {
  const size = gzipSync(browser.files[page.path]).length / 1000;
  const starts: number[] = [];
  while (starts.length < STARTS) {
    starts.push(await timeStart(page));
  }
  const rows: [string, Costs][] = [];
  for (const [name, state] of Object.entries(states)) {
    rows.push([name, { size, 'first picture': median(starts), ...(await timeFrames(page, state)) }]);
  }
  return rows;
}

/**
 * The slowdown is set while the tab is prepared, since setting it after `open` would leave the
 * start itself at full speed. The page is closed even when the reading fails.
 */
async function timeStart(page: Page): Promise<number> {
  const sim = await browser.open(page, {
    ...PHONE,
    async prepare(tab) {
      const session = await tab.context().newCDPSession(tab);
      await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
    },
  });
  return sim.probe.evaluate(({ started }) => started).finally(sim.close);
}

/**
 * Each state gets a freshly opened page. It is brought to its state and warmed up first, then
 * slowed, and only then do the two clock readings enclose the measured frames.
 */
async function timeFrames(page: Page, state: BusyState) {
  const sim = await browser.open(page, PHONE);
  await sim.showScreen(1);
  const eachFrame = await state(sim);
  let frame = 0;
  async function run(frames: number): Promise<void> {
    // `frame` runs on from one call to the next, so a state's motion doesn't jump: the warm-up
    // covers frames 0 to 29, and the measured ones go on from 30, at half a second.
    for (const last = frame + frames; frame < last; frame++) {
      await eachFrame?.(frame / 60);
      await sim.probe.evaluate((probe) => probe.paintFrame());
    }
  }

  await run(WARM_UP_FRAMES);
  await sim.session.send('Performance.enable', { timeDomain: 'threadTicks' });
  await sim.session.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const before = await readClocks(sim);
  await run(FRAMES);
  const after = await readClocks(sim);
  // Closed before the problems are checked, so that an error leaves no page open.
  await sim.close();
  if (sim.problems.length > 0) {
    throw new Error(`${page.path} says: ${sim.problems.join('\n')}`);
  }
  // A script clock that goes from 500 to 980 ms over 60 frames gives 8 ms a frame, which just
  // meets the aim.
  return { script: (after.script - before.script) / FRAMES, 'whole frame': (after.whole - before.whole) / FRAMES };
}

/** In milliseconds, without the driver's own calls. */
async function readClocks({ session }: SimDriver): Promise<{ script: number; whole: number }> {
  const { metrics } = await session.send('Performance.getMetrics');
  // The metrics come in seconds. A metric that is absent throws here instead of counting as zero.
  const read = (wanted: string) => 1000 * metrics.find(({ name }) => name === wanted)!.value;
  return { script: read('ScriptDuration'), whole: read('TaskDuration') - read('DevToolsCommandDuration') };
}

function printCosts(title: string, costs: Costs, empty: Costs): void {
  const cells = (Object.keys(costs) as (keyof Costs)[]).map((key) => {
    const value = `${costs[key].toFixed(costs[key] < 100 ? 1 : 0)} ${key === 'size' ? 'kB' : 'ms'}`;
    // A cost without an aim is compared with infinity and so is never marked. A first picture of
    // 2500 ms against 500 ms for the empty screen prints as "! 2500 ms (5.0)".
    return `${costs[key] > (AIMS[key] ?? Infinity) ? '! ' : ''}${value} (${(costs[key] / empty[key]).toFixed(1)})`;
  });
  printRow(title, cells);
}

function printRow(title: string, cells: string[]): void {
  // A title longer than 44 characters is not cut, but pushes its cells to the right.
  console.log(`  ${title.padEnd(44)}${cells.map((cell) => cell.padStart(18)).join('')}`);
}
