/*
 * Builds an app package once into a temporary folder and drives it in a browser from its file
 * address, as a phone or a desktop would show it. Each test gets its own visit from openApp, which
 * also collects the alerts and console lines that the test compares at its end. Opening a page
 * from the catalog puts up a full-screen dialog, and closing that brings an ad to be closed in
 * turn, so the tests close screens in that order. The folder is shared by the tests and removed
 * after the last.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Locator, Page } from 'playwright';
import { afterAll, beforeAll, expect, onTestFinished, test } from 'vitest';
import { buildPackage, writeFiles } from '#brolt/build/appPackage';
import { readSimulation } from '#brolt/build/pages';
import findAccessibilityFaults from '#tests/support/findAccessibilityFaults';
import visit, { type VisitOptions } from '#tests/support/visit';

const PHONE: VisitOptions = { viewport: { width: 360, height: 640 }, deviceScaleFactor: 2, userAgent: 'Android' };

const folder = mkdtempSync(join(tmpdir(), 'orvanta-app-'));
// The builder page is packed under the name voxen, which is why the frame titled Voxen later shows
// the heading "Builder page".
beforeAll(async () => {
  // The second comes with a guide.
  const simulations = [readSimulation('tests/builder', 'voxen'), readSimulation('src/sims/voltix')];
  writeFiles(folder, await buildPackage(simulations));
});
afterAll(() => rmSync(folder, { recursive: true }));

/** Opens the catalog from its file. The web view's own alerts are written down and dismissed. */
async function openApp({ prepare, ...options }: VisitOptions = {}) {
  const alerts: string[] = [];
  const logged: string[] = [];
  const app = await visit(pathToFileURL(join(folder, 'index.html')).href, {
    ...options,
    // The caller's prepare was taken out of the options above, so this one does not lose it. It
    // runs last, with the listeners already in place, so that what it causes is recorded as well.
    prepare(page) {
      page.on('console', (message) => logged.push(message.text()));
      page.on('dialog', (dialog) => {
        alerts.push(dialog.message());
        // Once a dialog has a listener, Playwright leaves the answer to it, and the page would
        // hang until the dialog is dismissed.
        return dialog.dismiss();
      });
      return prepare?.(page);
    },
  });
  // Registered with the test, the closing also happens when an expectation fails.
  onTestFinished(app.close);
  return { ...app, alerts, logged };
}

/**
 * A string matches any part of the name, whatever its case, while a pattern with ^ matches only at
 * the start. So /^Voltix/ finds the sim's button and passes over the one named "... for the Voltix
 * sim".
 */
function button(parent: Page | Locator, name: string | RegExp): Locator {
  return parent.getByRole('button', { name });
}

/** Waits for the full-screen dialog that holds the text, and closes it. */
function closeScreen(page: Page, text: string): Promise<void> {
  // The click waits for the dialog to appear, so callers need no wait of their own.
  return button(page.getByRole('dialog').filter({ hasText: text }), 'Close').click();
}

async function describePage(page: Page) {
  const accessibilityFaults = await findAccessibilityFaults(page);
  // Each value is empty or 0 when the layout holds. For the banner it is the aside's bottom minus
  // the header's top: with 50 and 44, 6 pixels of the header would be covered, and a negative
  // number would be a gap.
  const described = await page.evaluate(() => ({
    brokenPictures: [...document.images].filter((image) => image.naturalWidth === 0).map(({ src }) => src),
    overflow: document.documentElement.scrollWidth - document.documentElement.clientWidth,
    coveredByBanner:
      document.querySelector('aside')!.getBoundingClientRect().bottom -
      document.querySelector('header')!.getBoundingClientRect().top,
    footer: [...document.querySelectorAll('footer img')].map((image) => image.getAttribute('src')),
  }));
  return { ...described, accessibilityFaults };
}

// The footer's "_a" picture moves from the first icon to the second along with the page shown.
test.each([
  ['phone', PHONE],
  ['desktop', {}],
])('%s: from the catalog to the sponsor page and back, without a complaint', async (_, options) => {
  const { page, problems, alerts, logged, requests } = await openApp(options);
  const sound = { accessibilityFaults: [], brokenPictures: [], overflow: 0, coveredByBanner: 0 };
  expect(await describePage(page)).toEqual({ ...sound, footer: ['img/icon_phy_a.png', 'img/icon_dravik.png'] });
  expect(await page.getByText('Device is Ready').isVisible()).toBe(false);

  await page.getByRole('link', { name: 'Sponsor' }).click();
  await closeScreen(page, 'Rewarded video placeholder');
  expect(await describePage(page)).toEqual({ ...sound, footer: ['img/icon_phy.png', 'img/icon_dravik_a.png'] });
  expect(logged).toEqual(['Received Event: deviceready']);

  await page.getByRole('link', { name: 'Catalog' }).click();
  await page.waitForURL(/index\.html$/);
  // One line is logged for each load of the document. Going to the sponsor page left the count at
  // 1, so that stayed within the same document, while the Catalog link loads index.html again and
  // makes it 2.
  expect(logged).toEqual(Array(2).fill('Received Event: deviceready'));
  expect([problems, alerts, requests.filter((address) => !address.startsWith('file:'))]).toEqual([[], [], []]);
});

test('a page opens over the catalog; after it and its ad, the keyboard is back where it was', async () => {
  const { page, problems, alerts } = await openApp(PHONE);
  // Focusing scrolls the button into view. The position has to be above 0, or its return after
  // closing would prove nothing.
  await button(page, /^Voxen/).focus();
  const scrolled = await page.evaluate(() => scrollY);
  expect(scrolled).toBeGreaterThan(0);

  // The second time, only the browser's own load start has prepared an ad.
  for (const closingKey of ['Enter', 'Escape']) {
    // This Enter opens the page from the focused button. In the second round it works only because
    // the first round gave the focus back.
    await page.keyboard.press('Enter');
    expect(await page.frameLocator('iframe[title=Voxen]').locator('h1').textContent()).toBe('Builder page');
    // The frame fills what is left below the top 44 pixels: 44 + 596 = 640, the height of the
    // phone.
    expect(await page.locator('iframe').boundingBox()).toEqual({ x: 0, y: 44, width: 360, height: 596 });
    await page.keyboard.press(closingKey);
    await page.getByText('Interstitial placeholder').waitFor();
    await page.keyboard.press(closingKey);
    await page.locator('dialog').waitFor({ state: 'detached' });

    expect(await page.locator(':focus .title').textContent()).toBe('Voxen');
    expect(await page.evaluate(() => scrollY)).toBe(scrolled);
  }
  expect([problems, alerts, page.frames().length]).toEqual([[], [], 1]);
});

test('Back closes what is open, also when pressed twice at once, and only then leaves', async () => {
  // Loaded before the app, this gives the history an entry to go back to, so that leaving the app
  // can be seen.
  const siteBefore = 'data:,before';
  const { page, problems } = await openApp({ ...PHONE, prepare: (opening) => opening.goto(siteBefore) });
  const entriesBefore = await page.evaluate(() => history.length);
  await button(page, /^Voxen/).click();
  // Both calls run in one script, so the second comes before the first has taken effect. Had it
  // left the app, the catalog button would not be found after the reload.
  await page.evaluate(() => {
    history.back();
    history.back();
  });
  await page.locator('iframe').waitFor({ state: 'detached' });

  await page.reload();
  // Pressed one at a time, the first Back closes the page and brings the ad, and the second closes
  // the ad. The third, further down, leaves.
  await button(page, /^Voxen/).click();
  await page.goBack();
  await page.getByText('Interstitial placeholder').waitFor();
  await page.goBack();
  await page.locator('dialog').waitFor({ state: 'detached' });

  await button(page, /^Strummo/).scrollIntoViewIfNeeded();
  const scrolled = await page.evaluate(() => scrollY);
  await page.goBack();
  await page.waitForURL(siteBefore);
  // Opening Voxen twice has added one entry in all and not one for each time.
  expect(await page.evaluate(() => history.length)).toBe(entriesBefore + 1);
  await page.goForward();
  // Polled, as the browser may restore the scroll position some time after the page has come back.
  await expect.poll(() => page.evaluate(() => scrollY)).toBe(scrolled);
  expect(problems).toEqual([]);
});

test('a guide is printed from a tab of its own, and what covers the catalog on one page', async () => {
  const { page } = await openApp();
  const printLink = page.getByRole('link', { name: 'Open to print' });
  // Counts the page objects in the raw PDF. The \b keeps out "/Type /Pages", the node that groups
  // them, and latin1 turns each byte into one character, so binary parts do no harm.
  const countPages = async () => (await page.pdf()).toString('latin1').match(/\/Type \/Page\b/g)!.length;
  expect(await countPages()).toBeGreaterThan(1);

  await button(page, 'for the Voltix sim').click();
  // The wait for the new tab starts before the click, or the event could pass unheard.
  const [tab] = await Promise.all([page.waitForEvent('popup'), printLink.click()]);
  expect(await tab.title()).toBe('Teacher Tips for the Voltix sim');
  expect(await countPages()).toBe(1);
  await page.emulateMedia({ media: 'print' });
  // In print, innerText leaves out what is not displayed. The dot matches no line break, so this
  // one sentence must be all that is left.
  expect(await page.locator('body').innerText()).toMatch(/^To print this guide, .*\.$/);
  await page.emulateMedia({ media: null });
  await closeScreen(page, 'Teacher Tips');
  await closeScreen(page, 'Interstitial placeholder');

  await button(page, /^Voltix/).click();
  // A sim's page also covers the catalog, hence one printed page, but it has no link for printing.
  expect([await countPages(), await printLink.count()]).toEqual([1, 0]);
});

test('the browser reports each page that its window loads', async () => {
  const { page } = await openApp();
  // A handle keeps the array in the page, where the listeners go on filling it. A returned copy
  // would stay as it was at that moment.
  const events = await page.evaluateHandle(() => {
    const heard: string[] = [];
    const browser = orvantaShell.browser.open('physics/voxen_en.html', '_blank', '');
    // The listeners are added after open has returned and must still hear the first loadstart, so
    // the events may not fire during the call.
    for (const type of ['loadstart', 'loadstop', 'loaderror', 'exit'] as const) {
      browser.addEventListener(type, () => heard.push(type));
    }
    return heard;
  });
  const hear = (count: number) => page.waitForFunction(([heard, n]) => heard.length >= n, [events, count] as const);

  await hear(2);
  // Replacing the frame's address is a second load, which takes the count from 2 to 4. Closing
  // adds the exit as the fifth.
  await page.frames()[1].evaluate(() => location.replace('?again'));
  await hear(4);
  await closeScreen(page, 'Voxen');
  await hear(5);
  expect(await events.jsonValue()).toEqual(['loadstart', 'loadstop', 'loadstart', 'loadstop', 'exit']);
});

test('what is no page of the package is a loading error and is never loaded; the ad still follows', async () => {
  const { page, problems, alerts } = await openApp();
  async function expectRefusal(path: string, open: () => Promise<unknown>): Promise<void> {
    await Promise.all([page.waitForEvent('dialog'), open()]);
    // splice empties the list while reading it, so that each path is compared with its own alert
    // alone.
    expect(alerts.splice(0)).toEqual([`Loading error: ${path} is not in this app's package.`]);
    expect(page.frames()).toHaveLength(1);
    await closeScreen(page, path);
    await closeScreen(page, 'Interstitial placeholder');
  }

  await expectRefusal('physics/frizwell-html-guide.html', () => button(page, 'for the Frizwell sim').click());
  // Another site, a script, a path that climbs out of its folder, and markup, which must come out
  // of the message unchanged.
  for (const path of ['https://other.example/', 'javascript:alert(1)', 'physics/../dravik.html', '<b>bold</b>']) {
    await expectRefusal(path, () => page.evaluate(`open_file(${JSON.stringify(path)})`));
  }
  expect(problems).toEqual([]);
});

test('a notification shows as plain text when it arrives, and again when it is opened', async () => {
  const { page, problems, alerts } = await openApp();
  // Inserted as HTML, the tags would vanish from the text read below, and the broken picture would
  // raise an alert, which the empty list at the end rules out.
  const payload = { title: '<i>"New"</i>', body: 'First line\n<img src=x onerror=alert(1)>' };
  async function dismissAlert(): Promise<void> {
    const alert = page.getByRole('alertdialog').filter({ has: button(page, 'OK') });
    expect(await alert.locator('h2, p').allInnerTexts()).toEqual([payload.title, payload.body]);
    await button(alert, 'OK').click();
  }

  await page.evaluate(`orvantaShell.push.deliver(${JSON.stringify(payload)})`);
  // The same alert is expected twice: on arrival, and after Open.
  await dismissAlert();
  await button(page, 'Open').click();
  await dismissAlert();
  await page.locator('dialog').waitFor({ state: 'detached' });
  expect([problems, alerts]).toEqual([[], []]);
});

test('a phone’s own shell is left in place, and the app waits for its signal', async () => {
  // Opening a page here only logs its path, and the Proxy answers any property of push with a
  // function that does nothing.
  const shell = `{
    browser: { open: (path) => (console.log(path), { addEventListener() {} }) },
    push: new Proxy({}, { get: () => () => {} }),
  }`;
  const { page, problems, alerts, logged } = await openApp({
    ...PHONE,
    // An init script runs before the page's own scripts, so the app finds this shell already
    // there.
    prepare: (opening) => opening.addInitScript(`window.orvantaShell = ${shell}`),
  });
  expect([alerts, logged]).toEqual([[], []]);

  await page.evaluate(() => document.dispatchEvent(new globalThis.Event('deviceready')));
  await button(page, /^Lobbit/).click();
  await expect.poll(() => logged).toEqual(['Received Event: deviceready', 'physics/lobbit_en.html']);
  // This shell has no ad plugin, and the app says so in an alert instead of showing its own ad.
  expect([problems, alerts]).toEqual([[], ['admob plugin not ready']]);
  expect(await page.locator('dialog, aside').count()).toBe(0);
});
