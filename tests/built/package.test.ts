// The whole package as `npm run build` writes it, opened from its files on a phone without a network.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { gzipSync } from 'node:zlib';
import { type Browser, chromium } from 'playwright';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { buildPackage, type Files, writeFiles } from '#brolt/build/appPackage';
import { findSimulations } from '#brolt/build/pages';
import findBrowser from '#tests/support/findBrowser';
import visit from '#tests/support/visit';

const PHONE = { viewport: { width: 844, height: 390 }, offline: true };
const MOST_PIXELS_OF_BAR = 40;
const MOST_COMPRESSED_BYTES = 500_000;

// Each share of the entries is opened in a catalog of its own, side by side.
const SHARES = [0, 1, 2];

const folder = mkdtempSync(join(tmpdir(), 'orvanta-package-'));
let files: Files;
let browser: Browser;
beforeAll(async () => {
  // Building and launching do not depend on each other, so they run side by side. The shares all
  // use this one browser.
  [files, browser] = await Promise.all([buildPackage(findSimulations()), chromium.launch(findBrowser())]);
  writeFiles(folder, files);
});
afterAll(async () => {
  await browser?.close();
  rmSync(folder, { recursive: true });
});

test('no file is too large to send to a phone', () => {
  // Compares sizes after gzip, and lists the paths so that a failure names the files.
  expect(Object.keys(files).filter((path) => gzipSync(files[path]).length > MOST_COMPRESSED_BYTES)).toEqual([]);
});

test('no simulation carries a module of the earlier generations', () => {
  const pages = findSimulations().map(({ path }) => path);
  const ids = pages.flatMap((path) => [...`${files[path]}`.matchAll(/define\(.([\w/]+)/g)].map(([, id]) => id));
  // Shows that the pattern still finds module names. Without this, the next check would pass on an
  // empty list.
  expect(ids).toContain('VELLAR/nodes/Node');
  expect(ids.filter((id) => id.includes('/earlier/'))).toEqual([]);
});

test.concurrent.for(SHARES)(
  'every entry opens and closes, silently (share %i)',
  { timeout: 300_000 },
  async (share, { expect }) => {
    const address = pathToFileURL(join(folder, 'index.html')).href;
    const { page, problems, requests } = await visit(address, { ...PHONE, browser });
    // A log message counts as a problem here, and so does a dialog. Dialogs must be dismissed as
    // well, because an unanswered one blocks the page.
    page.on('console', (message) => message.type() === 'log' && problems.push(message.text()));
    page.on('dialog', (dialog) => {
      problems.push(dialog.message());
      return dialog.dismiss();
    });
    const entries = await page.locator('[onclick^=open_file]').all();
    // The catalog has two entries for each simulation.
    expect(entries).toHaveLength(2 * findSimulations().length);

    // Deals the entries out in turn: with three shares, share 1 opens the entries 1, 4, 7 and so
    // on.
    for (const entry of entries.filter((_, index) => index % SHARES.length === share)) {
      // The path is the first quoted argument in the handler, so it is the second piece when the
      // text is split at the quotes.
      const [, path] = (await entry.getAttribute('onclick'))!.split("'");
      expect(Object.keys(files)).toContain(path);
      // Cleared before each entry, so that the check at the end of the loop sees what this entry
      // alone has requested.
      requests.length = 0;
      await entry.click();

      // A guide's picture, or a button of a simulation that has started.
      const shown = page.frameLocator('iframe');
      await shown.locator('main img, button[data-trail-id]').first().waitFor({ state: 'attached' });
      // The frame must fill the phone except for a bar of at most 40 pixels, so it is at least 350
      // of 390 high.
      expect((await page.locator('iframe').boundingBox())!.height).toBeGreaterThanOrEqual(
        PHONE.viewport.height - MOST_PIXELS_OF_BAR,
      );

      // Leaving an entry takes two presses, and the dialog must be gone before the next entry can
      // be clicked.
      await page.locator('.stand-in-browser button').click();
      await page.locator('.stand-in-ad button').click();
      await page.locator('dialog').waitFor({ state: 'detached' });
      // Problems are not cleared between entries. The first one stops the loop, and the path tells
      // which entry was open.
      expect(problems, path).toEqual([]);
      // The catalog's own pictures load as it scrolls.
      expect(requests.filter((asked) => !asked.startsWith(new URL('img/', address).href))).toEqual([
        new URL(path, address).href,
      ]);
    }
  },
);
