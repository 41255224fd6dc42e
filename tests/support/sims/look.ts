// `npm run look -- <stem>`: writes pictures of a simulation to `.cache/look/<stem>/`: each screen and each busy state on
// a phone and on a desktop, and the guide on a phone and in print. With `--guide` it first renews `guide.webp`.
// `--query colorProfile=projector` adds to the page's address.
import { rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { parseArgs } from 'node:util';
import findGuide from '#app/build/findGuide';
import loadBusyStates, { type BusyState } from '#tests/support/sims/busyStates';
import SimBrowser, { DESKTOP, findPage, PHONE, type SimWindow, UPRIGHT_PHONE } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';

// The usual layout just fills it, above the navigation bar.
const GUIDE_WINDOW = { viewport: { width: 1024, height: 671 } };

// Lower: small letters blur in print. Higher: the file grows and nobody sees a difference.
const GUIDE_PICTURE = { scale: 1.25, quality: 80 };

const options = { guide: { type: 'boolean' }, query: { type: 'string' } } as const;
const { values: flags, positionals } = parseArgs({ options, allowPositionals: true });
const [stem] = positionals;
const page = findPage(stem);
const folder = `.cache/look/${stem}`;
const { states, guidePicture } = await loadBusyStates(stem);

const browser = await SimBrowser.start([page]);
try {
  rmSync(folder, { recursive: true, force: true });
  await Promise.all([lookThrough('phone', PHONE), lookThrough('desktop', DESKTOP), flags.guide && renewGuidePicture()]);
  await lookAtGuide();
} finally {
  await browser.close();
}

async function lookThrough(device: string, window: SimWindow): Promise<void> {
  const save = async (sim: SimDriver, name: string) => {
    await sim.picture(`${folder}/${name}-${device}.png`);
    console.log(`${folder}/${name}-${device}.png`);
  };
  await withFreshPage(window, async (sim) => {
    for (const number of await sim.screenNumbers()) {
      await sim.showScreen(number);
      await save(sim, number === 0 ? 'home' : `screen${number}`);
    }
  });
  for (const [index, state] of Object.values(states).entries()) {
    await withFreshPage(window, async (sim) => {
      await enter(sim, state);
      await save(sim, `busy${index + 1}`);
    });
  }
}

function renewGuidePicture(): Promise<void> {
  return withFreshPage(GUIDE_WINDOW, async (sim) => {
    await enter(sim, guidePicture);
    const { scale, quality } = GUIDE_PICTURE;
    const height = await sim.probe.evaluate(({ sim }) => Math.floor(sim.screenBoundsProperty.value!.height));
    const clip = { x: 0, y: 0, width: GUIDE_WINDOW.viewport.width, height, scale };
    const { data } = await sim.session.send('Page.captureScreenshot', { format: 'webp', quality, clip });
    const [file, picture] = [`${dirname(page.main)}/guide.webp`, Buffer.from(data, 'base64')];
    writeFileSync(file, picture);
    console.log(`${file} (${Math.round(picture.length / 1000)} kB)`);
  });
}

async function lookAtGuide(): Promise<void> {
  let markup: string | undefined;
  try {
    markup = findGuide(page)?.write();
  } catch (error) {
    console.error((error as Error).message);
  }
  if (markup) {
    const guide = await browser.openDocument(markup, UPRIGHT_PHONE);
    await guide.page.screenshot({ path: `${folder}/guide-phone.png`, fullPage: true, scale: 'css' });
    await guide.page.pdf({ path: `${folder}/guide.pdf`, format: 'A4' });
    console.log(`${folder}/guide-phone.png\n${folder}/guide.pdf`);
  }
}

/** A state that is kept going runs for a second. */
async function enter(sim: SimDriver, state: BusyState): Promise<void> {
  await sim.showScreen(1);
  const eachFrame = await state(sim);
  for (let frame = 0; eachFrame && frame < 60; frame++) {
    await eachFrame(frame / 60);
    await sim.pass();
  }
}

async function withFreshPage(window: SimWindow, use: (sim: SimDriver) => Promise<void>): Promise<void> {
  const sim = await browser.open(page, { ...window, query: flags.query });
  await use(sim);
  await sim.close();
  for (const problem of sim.problems) {
    console.error(`The page says: ${problem}`);
    process.exitCode = 1;
  }
}
