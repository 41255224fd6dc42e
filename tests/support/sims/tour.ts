// What must hold on every screen of every simulation, and of every guide. Each tour gives the faults that it found.
import type { JSHandle } from 'playwright';
import { compileScript } from '#brolt/build/compile';
import { findFaultsInCopy } from '#tests/support/findAccessibilityFaults';
import type { Inspector } from '#tests/support/sims/createInspector';
import type SimBrowser from '#tests/support/sims/SimBrowser';
import { UPRIGHT_PHONE } from '#tests/support/sims/SimBrowser';
import type SimDriver from '#tests/support/sims/SimDriver';
import type { Control } from '#tests/support/sims/SimDriver';

// A readout that is broken in every frame gives a new text each time.
const MOST_FAULTS_A_SCREEN = 10;

// Seconds before a picture. Shorter: after a reset a carousel is still moving. Longer: only the tour takes longer.
const SETTLING_TIME = 0.5;

const ENDS = [
  { key: 'End', end: 'max' },
  { key: 'Home', end: 'min' },
] as const;

let inspectorScript: Promise<string> | undefined;

export async function inspect(sim: SimDriver): Promise<JSHandle<Inspector>> {
  inspectorScript ??= compileScript('tests/support/sims/createInspector.ts');
  return sim.page.evaluateHandle<Inspector>(`${await inspectorScript}(probe)`);
}

export function tourSim(sim: SimDriver): Promise<string[]> {
  return onEveryScreen(sim, (inspector, number, faults) => tourScreen(sim, inspector, number === 0, faults));
}

/** For a page with other texts or another renderer: each screen runs, no text acts, and no panel leaves the screen. */
export function tourLayout(sim: SimDriver): Promise<string[]> {
  return onEveryScreen(sim, async (inspector, _, faults) => {
    await sim.pass(0.1);
    for (const panel of await inspector.evaluate((inspector) => inspector.findPanelsOffScreen())) {
      faults.add(`${panel} leaves the screen`);
    }
    if (await sim.page.$('img[alt=markup]')) {
      faults.add('takes a text for markup');
    }
  });
}

export async function tourGuide(browser: SimBrowser, markup: string): Promise<string[]> {
  const { page, problems, requests, close } = await browser.openDocument(markup, UPRIGHT_PHONE);
  const { hasPicture, isTooWide } = await page.evaluate(() => ({
    hasPicture: [...document.querySelectorAll<HTMLImageElement>('main img')].some((image) => image.naturalWidth > 0),
    isTooWide: document.documentElement.scrollWidth > innerWidth,
  }));
  const accessibilityFaults = await findFaultsInCopy(page);
  await close();
  return [
    ...accessibilityFaults,
    ...problems.map((problem) => `says "${problem}"`),
    ...requests.slice(1).map((address) => `asks for ${address}`),
    ...(hasPicture ? [] : ['shows no picture']),
    ...(isTooWide ? ['is wider than a phone'] : []),
  ].map((fault) => `guide: ${fault}`);
}

type ScreenTour = (inspector: JSHandle<Inspector>, number: number, faults: Set<string>) => Promise<void>;

/** Adds to the tour's own faults what the page throws, says, asks for, and shows of broken texts. */
async function onEveryScreen(sim: SimDriver, tour: ScreenTour): Promise<string[]> {
  const inspector = await inspect(sim);
  const faults: string[] = [];
  for (const number of await sim.screenNumbers()) {
    const found = new Set<string>();
    try {
      await sim.showScreen(number);
      await tour(inspector, number, found);
    } catch (error) {
      found.add(`throws ${(error as Error).message}`);
    }
    const texts = await inspector.evaluate((inspector) => inspector.takeBrokenTexts());
    const all = new Set([
      ...found,
      ...sim.problems.splice(0).map((problem) => `says "${problem}"`),
      ...sim.requests.splice(1).map((address) => `asks for ${address}`),
      ...texts.map((text) => `shows "${text}"`),
    ]);
    faults.push(...[...all].slice(0, MOST_FAULTS_A_SCREEN).map((fault) => `screen ${number}: ${fault}`));
  }
  return faults;
}

async function tourScreen(sim: SimDriver, inspector: JSHandle<Inspector>, isHome: boolean, faults: Set<string>) {
  const tried = new Set<string>();
  async function tryControls(controls: Control[]): Promise<void> {
    for (const control of controls.filter(({ selector }) => !tried.has(selector))) {
      tried.add(control.selector);
      if (control.name === '') {
        faults.add(`a ${control.role} has no name (${await describeNode(sim, control)})`);
      }
      if (control.role === 'slider') {
        await moveToBothEnds(sim, inspector, control, faults);
      }
    }
  }

  for (const fault of await findFaultsInCopy(sim.page)) {
    faults.add(fault);
  }
  const fresh = await sim.controls();
  await inspector.evaluate((inspector) => inspector.readTexts());
  if (isHome) {
    await tryControls(fresh);
    return;
  }
  const button = fresh.find(({ name }) => name === 'Reset All');
  if (!button) {
    faults.add('has no Reset All button');
    return;
  }
  // The focus is where a reset leaves it.
  await sim.page.focus(button.selector);
  const freshPicture = await photograph(sim);
  const before = await reset(sim, inspector, button);
  // The reset may have made some anew.
  await tryControls(before.controls);
  await inspector.evaluate((inspector) => inspector.fuzz());
  // Some show only now.
  await tryControls(await sim.controls());
  const after = await reset(sim, inspector, button);
  const findDifference = (...pictures: [string, string]) =>
    inspector.evaluate((inspector, pictures) => inspector.findDifference(...pictures), pictures);
  let place = await findDifference(freshPicture, after.picture);
  // A screen that starts at random is like itself only after resets with the same seed.
  if (place && (await findDifference(after.picture, (await reset(sim, inspector, button, 2)).picture))) {
    place = await findDifference(before.picture, after.picture);
  }
  const difference = compareControls(fresh, after.controls) ?? (place && `another picture at ${place.join(', ')}`);
  if (difference) {
    faults.add(`Reset leaves ${difference}`);
  }
}

async function moveToBothEnds(sim: SimDriver, inspector: JSHandle<Inspector>, slider: Control, faults: Set<string>) {
  // Another slider may have hidden it since.
  const element = await sim.page.$(`${slider.selector}:not([hidden], [hidden] *)`);
  if (!element) {
    return;
  }
  await element.focus();
  for (const { key, end } of ENDS) {
    // While the key is down: some sliders spring back.
    await sim.page.keyboard.down(key);
    const fault = await inspector.evaluate((inspector, [element, end]) => inspector.checkEnd(element, end), [
      element,
      end,
    ] as const);
    await sim.page.keyboard.up(key);
    if (fault) {
      faults.add(`"${slider.name}" ${fault}`);
    }
  }
}

/** The controls are read after one frame, as those of the fresh screen were. */
async function reset(sim: SimDriver, inspector: JSHandle<Inspector>, { selector }: Control, seed = 1) {
  await inspector.evaluate((inspector, [button, seed]) => inspector.reset(button, seed), [selector, seed] as const);
  await sim.page.mouse.move(0, 0);
  await sim.pass();
  const controls = await sim.controls();
  return { controls, picture: await photograph(sim) };
}

/** At half its size: so the browser paints everything anew, and the edges of what has moved are like all others. */
async function photograph(sim: SimDriver): Promise<string> {
  await sim.pass(SETTLING_TIME);
  const clip = { x: 0, y: 0, ...sim.page.viewportSize()!, scale: 0.5 };
  const { data } = await sim.session.send('Page.captureScreenshot', { format: 'png', optimizeForSpeed: true, clip });
  return `data:image/png;base64,${data}`;
}

function compareControls(fresh: Control[], present: Control[]): string | null {
  const describe = ({ role, name, state }: Control) => `${role} "${name}"${state && ` (${state})`}`;
  const [before, after] = [fresh, present].map((controls) => controls.map(describe));
  const [lost, gained] = [without(before, after), without(after, before)];
  return lost.length > 0 || gained.length > 0
    ? `${gained.join(', ') || 'nothing'} in place of ${lost.join(', ') || 'nothing'}`
    : null;
}

/** Each of `others` takes away one of its like. */
function without(list: string[], others: string[]): string[] {
  const left = [...list];
  for (const other of others) {
    if (left.includes(other)) {
      left.splice(left.indexOf(other), 1);
    }
  }
  return left;
}

function describeNode(sim: SimDriver, { selector }: Control): Promise<string> {
  return sim.probe.evaluate((probe, selector) => {
    const element = document.querySelector(selector)!;
    return `${probe.nodeOf(element).constructor.name} at ${probe.placeOf(element).map(Math.round).join(', ')}`;
  }, selector);
}
