// The whole app in the iPhone's engine: `npm run test:webkit`, or `npm run test:webkit -- -t voltix`. It leaves a
// picture of every screen in `.cache/webkit/`.
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { afterAll, beforeAll, type TestContext, test } from 'vitest';
import { buildPackage, writeFiles } from '#brolt/build/appPackage';
import buildPages from '#brolt/build/buildPages';
import { compileScript } from '#brolt/build/compile';
import { findSimulations } from '#brolt/build/pages';
import type { Inspector } from '#tests/support/sims/createInspector';
import type { Point, Probe } from '#tests/support/sims/createProbe';
import { stemOf } from '#tests/support/sims/SimBrowser';
import WebKit from '#tests/webkit/WebKit';

// Globals of a probed page.
declare const probe: Probe;
/**
 * Set only after `probe.started` has resolved, so a test awaits that promise before it touches the
 * inspector.
 */
declare const inspector: Inspector;

// Some faults show only at a ratio above 1.
const PHONE = { width: 844, height: 390, scale: 3 };
const PICTURES = '.cache/webkit';

/**
 * Looked up while the module loads and not in `beforeAll`, because the loop below needs the list
 * to register its tests.
 */
const simulations = findSimulations();
const folder = mkdtempSync(join(tmpdir(), 'orvanta-app-'));

// Beside each page stands a copy with assertions on, whose time stands still.
beforeAll(async () => {
  WebKit.checkInstalled();
  const [files, asserting, createProbe, createInspector] = await Promise.all([
    buildPackage(simulations),
    buildPages(simulations, { assertions: true }),
    compileScript('tests/support/sims/createProbe.ts'),
    compileScript('tests/support/sims/createInspector.ts'),
  ]);
  // The probe is made at once, but the inspector needs a started one and so waits for its promise.
  const script = `<script>
    window.probe = ${createProbe}();
    probe.started.then(() => (window.inspector = ${createInspector}(probe)));
  </script>`;
  for (const { path } of simulations) {
    // The replacement is a function because in a plain string `$&` and its like, which compiled
    // code may contain, would be expanded.
    files[probed(path)] = asserting[path].replace('</head>', (end) => script + end);
  }
  writeFiles(folder, files);
  mkdirSync(PICTURES, { recursive: true });
});
afterAll(() => rmSync(folder, { recursive: true }));

test.concurrent('the catalog opens a simulation and its guide, and closes them, also by Back', async (context) => {
  const webKit = await open(context, 'index.html');
  writeFileSync(`${PICTURES}/catalog.png`, await webKit.picture());
  for (const file of ['voltix_en', 'voltix-html-guide']) {
    await webKit.drag(await scrollTo(webKit, `[onclick*="${file}"]`));
    // The loose `!= null` matters: without an iframe the chain gives undefined, which `!== null`
    // would take for a loaded page.
    await webKit.waitFor(() => document.querySelector('iframe')?.contentDocument?.querySelector('h1') != null);
    await webKit.drag(await scrollTo(webKit, '.stand-in-browser button'));
    await webKit.waitFor(() => document.querySelector('.stand-in-ad') !== null);
    await webKit.press('Escape');
    await webKit.waitFor(() => document.querySelector('dialog') === null);
  }
  await webKit.drag(await scrollTo(webKit, '[onclick*="voltix_en"]'));
  await webKit.evaluate(() => history.back());
  await webKit.waitFor(() => document.querySelector('.stand-in-ad') !== null);
  context.expect(await webKit.takeProblems()).toEqual([]);
});

for (const page of simulations) {
  test.concurrent(stemOf(page), async (context) => {
    const webKit = await open(context, probed(page.path), '?randomSeed=1');
    await webKit.evaluate(() => probe.started);
    const [hasHome, count] = await webKit.evaluate(
      () => [probe.sim.homeScreen !== null, probe.sim.screens.length] as const,
    );

    // Number 0 is the home screen and the others count from 1. With two screens this visits 0, 1,
    // 2, or just 1, 2 where there is no home screen.
    for (let screen = hasHome ? 0 : 1; screen <= count; screen++) {
      await webKit.evaluate((screen) => probe.showScreen(screen), screen);
      // Taken before `play`, so the picture shows the screen before this round's input.
      writeFileSync(`${PICTURES}/${stemOf(page)}-${screen}.png`, await webKit.picture());
      if (screen > 0) {
        await play(webKit);
      }
      // Both calls empty what they read, so a fault is reported under the screen that caused it.
      // The soft expectation lets the remaining screens run after a failure.
      const faults = [...(await webKit.takeProblems()), ...(await webKit.evaluate(() => inspector.takeBrokenTexts()))];
      context.expect.soft(faults, `screen ${screen}`).toEqual([]);
    }
  });
}

function probed(path: string): string {
  return path.replace(/\.html$/, '.probed.html');
}

async function open({ onTestFinished }: TestContext, path: string, query = ''): Promise<WebKit> {
  const webKit = await WebKit.start(PHONE);
  // Registered before the page is opened, so the browser is closed even when loading fails.
  onTestFinished(webKit.close);
  // The query is added after the conversion, which would otherwise encode its question mark as
  // part of the file name.
  await webKit.goto(pathToFileURL(join(folder, path)).href + query);
  return webKit;
}

/** Gives the element's center. */
function scrollTo(webKit: WebKit, selector: string): Promise<Point> {
  return webKit.evaluate((selector): Point => {
    const element = document.querySelector(selector)!;
    // A smooth scroll would still be under way when the next line measures, and the click would
    // miss.
    element.scrollIntoView({ block: 'center', behavior: 'instant' });
    const { x, y, width, height } = element.getBoundingClientRect();
    return [x + width / 2, y + height / 2];
  }, selector);
}

/** The browser's own mouse and keys on the first control, then the fuzzers. */
async function play(webKit: WebKit): Promise<void> {
  const [x, y] = await webKit.evaluate(() => {
    const control = document.querySelector<HTMLElement>('[data-focusable=true]:not([hidden], [hidden] *)')!;
    control.focus();
    // The center of a long thing, such as a faucet with its pipe, may lie outside the window.
    const [x, y] = probe.toWindow(probe.placeOf(control));
    // Keeps the point at least one pixel inside: in a window 844 wide, 900 becomes 843 and -5
    // becomes 1.
    const within = (value: number, size: number) => Math.min(Math.max(value, 1), size - 1);
    return [within(x, innerWidth), within(y, innerHeight)];
  });
  await webKit.press('ArrowUp', 'Tab', 'ArrowLeft');
  // Goes the given share of the way to the window's middle, (422, 195). From (44, 95), 0.2 gives
  // (119.6, 115), which `drag` rounds to (120, 115).
  const towardsMiddle = (share: number): Point => [
    x + share * (PHONE.width / 2 - x),
    y + share * (PHONE.height / 2 - y),
  ];
  await webKit.drag([x, y], towardsMiddle(0.2), towardsMiddle(0.4));
  await webKit.evaluate(() => {
    // Time stands still in this copy, so the effects of the keys and the drag play out only when
    // it is moved on by hand.
    probe.pass(0.2);
    inspector.fuzz({ frames: 40 });
    return probe.paintFrame();
  });
}
