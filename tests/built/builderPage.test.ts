/*
 * Opens the builder page under various addresses and checks what the build and the start-up made
 * of it: configuration, module order, images, texts and splash. The tests of the describe block
 * share one page, opened with a French locale and a speed, and only read from it. The others open
 * a page of their own, since they need other settings or change the page.
 */
import { afterAll, beforeAll, describe, expect, onTestFinished, test } from 'vitest';
import { readSimulation } from '#brolt/build/pages';
import openPage, { type OpenedPage } from '#tests/support/openPage';

const builderPage = readSimulation('tests/builder');

async function open(query: string): Promise<OpenedPage<unknown>> {
  const opened = await openPage(builderPage, { query, assertions: false });
  // The heading is added together with both figures after the images are decoded, so once it is
  // there the captions can be read too.
  await opened.page.waitForSelector('h1');
  return opened;
}

test('a page built with assertions reports a false one', async () => {
  const { page, close } = await openPage(builderPage);
  onTestFinished(close);
  await expect(page.evaluate("assert(false, 'planted')")).rejects.toThrow('Assertion failed: planted');
});

describe('opened from a file', () => {
  let opened: OpenedPage<unknown>;
  beforeAll(async () => {
    opened = await open('?locale=fr_CA&speed=2');
  });
  afterAll(() => opened.close());

  test('it starts without a complaint and asks for nothing but itself', () => {
    expect(opened.problems).toEqual([]);
    // The single request is the page itself: scripts, pictures and texts must all be inside it.
    expect(opened.requests).toEqual([expect.stringMatching(/^file:.*\/physics\/builder_en\.html\?/)]);
  });

  test('the configuration comes from the record and the address', async () => {
    // The trip through JSON leaves plain data, as the record also holds things such as the Map of
    // modules.
    const brolt = await opened.page.evaluate(() => JSON.parse(JSON.stringify(qorv.brolt)));
    // The speed arrives as the number 2 and not as text, and the random seed must be the same in
    // both places.
    expect(brolt).toMatchObject({
      project: 'builder',
      version: '1.0.0',
      buildTimestamp: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d UTC$/),
      brand: 'qorv',
      locale: 'fr_CA',
      isDebugBuild: false,
      randomSeed: expect.any(Number),
      queryParameters: { speed: 2, dev: false, screens: null, randomSeed: brolt.randomSeed },
    });
    expect(await opened.page.evaluate('[assert, assertSlow, Varnquist.containsKey("speed")]')).toEqual([
      null,
      null,
      true,
    ]);
    // The title is wrapped in invisible marks that set its direction from left to right.
    expect(await opened.page.title()).toBe('\u202aBuilder page\u202c');
  });

  test('tools around the page find the id arithmetic on it', async () => {
    const id = await opened.page.evaluate(() => {
      const { getDOMElementID, getGeneralID } = qorvio.QorvioIDUtils;
      return getDOMElementID(getGeneralID({ CAMEL_CASE_SIMULATION_NAME: 'builder' }, 'menu'));
    });
    expect(id).toBe('qorvioID:builder.general.menu');
  });

  test('modules are built dependencies first, and are on their namespace under their own names', async () => {
    const ids = await opened.page.evaluate(() => [...qorv.brolt.modules!.keys()]);
    // A Map keeps the order of insertion, so the keys show the order in which modules were added:
    // Figure needs builder, which needs Namespace.
    expect(ids.filter((id) => /Namespace$|^builder/i.test(id))).toEqual([
      'QORV_CORE/Namespace',
      'BUILDER/builder',
      'BUILDER/Figure',
      'builder-main',
    ]);
    expect(await opened.page.evaluate('qorv.builder.Figure.name')).toBe('Figure');
  });

  test('the picture and each level of the mipmap are on the list of images once', async () => {
    const widths = await opened.page.evaluate(() => qorvImages!.map((image) => image.naturalWidth));
    // 96 is the knob. The ball's levels then halve, rounding up: 77, 39, 20, 10, 5.
    expect(widths).toEqual([96, 77, 39, 20, 10, 5]);
    const isTheTablesList = await opened.page.evaluate(() => {
      // Compared inside the page, as evaluate returns copies and identity would be lost.
      const key = 'BUILDER/ball.png,level=1';
      return qorv.brolt.modules!.get(`mipmap!${key}`) === qorv.brolt.mipmaps![key];
    });
    expect(isTheTablesList).toBe(true);
  });

  test('texts fall back to the language, and to English where that has none', async () => {
    // No text is given for fr_CA here: the first caption comes from French, the second from
    // English.
    expect(await opened.page.locator('figcaption').allTextContents()).toEqual([
      'Une image',
      'A mipmap, level by level',
    ]);
  });
});

test('an address full of faults is a message for each, and the page starts in English', async () => {
  // The brace is not complete JSON, "fast" is no number, and %E0%A4%A is a broken escape. The name
  // quoted in each message tells which parameter it is about.
  const { page, problems, close } = await open('?locale=get&strings={&speed=fast&stringTest=%E0%A4%A');
  onTestFinished(close);
  expect(problems.map((problem) => /"(\w+)"/.exec(problem)?.[1])).toEqual(['stringTest', 'speed', 'strings']);
  expect(await page.locator('figcaption').first().textContent()).toBe('A picture');
});

test('the splash shows the logo and an empty bar until it is disposed', async () => {
  // With Figure as the main module nothing disposes the splash, so it stays up to be measured. The
  // usual main module removes it by itself.
  const { page, close } = await openPage({ ...builderPage, main: 'tests/builder/Figure.ts' });
  onTestFinished(close);
  expect(await page.locator('svg').first().boundingBox()).toMatchObject({ width: 293, height: 140 });
  expect(await page.locator('#progressBarForeground').getAttribute('width')).toBe('0');

  await page.evaluate(() => qorvSplashScreen.dispose());
  expect(await page.locator('svg').count()).toBe(0);
});
