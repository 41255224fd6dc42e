// The page of the earlier generations, by mouse and keyboard.
import { readdirSync } from 'node:fs';
import type { Page } from 'playwright';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import buildPages from '#brolt/build/buildPages';
import { moduleIdOf } from '#brolt/build/libraries';
import { readSimulation } from '#brolt/build/pages';
import type LinkText from '#garrow/earlier/LinkText';
import openPage, { type OpenedPage } from '#tests/support/openPage';
import readAccessibilityTree from '#tests/support/readAccessibilityTree';
import type Node from '#vellar/nodes/Node';
import type Rectangle from '#vellar/nodes/Rectangle';
import type Text from '#vellar/nodes/Text';

/**
 * For what shows only after a later frame or a resize, which may take long on a busy machine.
 */
const POLL = { timeout: 20_000 };

const earlierPage = readSimulation('tests/earlier');

// The test of the package looks at the simulations, which it builds anyway.
test('this page carries every earlier module, and the sample simulation none', async () => {
  const sample = readSimulation('tests/sample');
  const files = await buildPages([earlierPage, sample], {});
  // Collects the ids of the earlier modules from the define calls in a built page.
  const earlierIdsIn = ({ path }: { path: string }) =>
    [...String(files[path]).matchAll(/define\(.(\w+\/earlier\/\w+)/g)].map(([, id]) => id);

  const ids = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => /earlier.\w+\.ts$/.test(file))
    .map((file) => moduleIdOf(`src/${file}`));
  const carried = earlierIdsIn(earlierPage);
  expect(ids.filter((id) => !carried.includes(id))).toEqual(['VELLAR/earlier/NodeClass']); // It is only a type.
  expect(earlierIdsIn(sample)).toEqual([]);
});

/**
 * Both are set by useScreen for the group that is running, so findText and click work only inside
 * such a group.
 */
let opened: OpenedPage<unknown>;
let page: Page;

/** Opens the page on one screen, for the tests of the enclosing group. */
function useScreen(number: number): void {
  beforeAll(async () => {
    opened = await openPage(earlierPage, { query: `?screens=${number}`, viewport: { width: 1024, height: 672 } });
    page = opened.page;
    // The sim exists before its first frame, so the wait is for a time that only a running frame
    // loop sets.
    await page.waitForFunction(() => qorv.garrow.sim?.lastTime != null);
  });
  afterAll(() => opened.close());
  // The splice empties the list, so a complaint fails the test that caused it and not the next one
  // too.
  afterEach(() => expect(opened.problems.splice(0)).toEqual([]));
}

/** The middle of the last text in the scene that begins so. */
const findText = (start: string) =>
  page.evaluate((start) => {
    // The last match is the one drawn on top, such as the text of a dialog over the screen. Its
    // center is in the coordinates of its parent, hence parentToGlobalPoint. Without a match the
    // result is undefined, which some tests expect.
    const texts = qorv.garrow.sim!.rootNode.getLeafTrails((node) => Boolean((node as Text).text?.startsWith(start)));
    const center = texts.at(-1)?.parentToGlobalPoint(texts.at(-1)!.lastNode().center);
    return center && { x: center.x, y: center.y };
  }, start);

async function click(text: string): Promise<void> {
  const { x, y } = (await findText(text))!;
  await page.mouse.click(x, y);
}

describe('the screen of nodes', () => {
  useScreen(1);

  test('a color that is changed in place repaints the earlier rectangle, and not the newest', async () => {
    const [RED, GREEN] = ['rgb(217, 69, 61)', 'rgb(46, 158, 91)'];
    // The first row of the two SVG columns: only a `Color` is written as "rgb".
    const fills = () =>
      page
        .locator('rect[x="-50"][style*="rgb"]')
        .evaluateAll((rectangles) => rectangles.map((rectangle) => getComputedStyle(rectangle).fill));
    // The first fill belongs to the newest rectangle and the second to the earlier one. Both start
    // red, and only the second may turn green.
    await expect.poll(fills, POLL).toEqual([RED, RED]);
    await click('Change the Color');
    await expect.poll(fills, POLL).toEqual([RED, GREEN]);
  });
});

describe('the screen of input and frame', () => {
  useScreen(2);

  test('a drag moves the puck, and its events appear in the log', async () => {
    // The handle refers to the live node, so its bounds can be read again during the drag.
    const puck = await page.evaluateHandle((): Node => Reflect.get(qorv.garrow.sim!.screens[0].view, 'puck'));
    const { x, y } = await puck.evaluate(({ globalBounds }) => ({ x: globalBounds.centerX, y: globalBounds.centerY }));
    await page.mouse.move(x, y);
    await page.mouse.down();
    await page.mouse.move(x + 60, y);
    expect(await puck.evaluate(({ globalBounds }) => globalBounds.centerX)).toBeCloseTo(x + 60, 0);
    // The drag ends where it began, because the tests of this group share one page.
    await page.mouse.move(x, y);
    await page.mouse.up();
    expect(await findText('mouseUp')).toBeDefined();
  });

  test('the arrow keys walk the tiles, and Enter presses the one that they reach', async () => {
    for (const key of ['ArrowRight', 'ArrowRight', 'ArrowRight', 'ArrowLeft', 'Enter']) {
      await page.keyboard.press(key);
    }
    // The scene is searched for rectangles 84 wide that are no longer white, which is how a
    // pressed tile looks. The list must hold one tile only, so the keys on the way there pressed
    // nothing.
    const pressed = await page.evaluate(() =>
      qorv.garrow
        .sim!.rootNode.getSubtreeNodes()
        .filter((node) => (node as Rectangle).rectWidth === 84 && (node as Rectangle).fill !== 'white')
        .map((tile) => (tile.children[0] as Text).text),
    );
    expect(pressed).toEqual(['B']);
  });

  test('the form has a name for every control, and is filled in by keys', async () => {
    expect(await readAccessibilityTree(page, '[role=form]')).toEqual(
      expect.arrayContaining([
        { role: 'form', name: 'Greeting' },
        { role: 'textbox', name: 'Name', description: 'Whom to greet.' },
        { role: 'checkbox', name: 'Loud', checked: false },
        { role: 'slider', name: 'Size', value: 20 },
        { role: 'button', name: 'Greet' },
      ]),
    );
    await page.getByRole('textbox').focus();
    // "A" and "a" are typed, the arrow steps back between them, and "d" makes "Ada". Tab and Space
    // check Loud, which turns the greeting into capitals. Two more Tabs pass the slider and reach
    // the button.
    for (const key of ['A', 'a', 'ArrowLeft', 'd', 'Tab', 'Space', 'Tab', 'Tab', 'Enter']) {
      await page.keyboard.press(key);
    }
    expect(await readAccessibilityTree(page, '[role=form]')).toContainEqual({ role: 'text', name: 'HELLO, ADA!' });
  });

  test('the settings show the pointers, follow the window, and let go of it when they are done', async () => {
    const countMarkers = () => page.locator('circle[opacity="0.4"]').count();
    await click('Settings');
    await click('Show Pointers');
    expect(await countMarkers()).toBe(1);

    await page.setViewportSize({ width: 800, height: 672 });
    // The window is now 800 wide, so a centered button has its middle at 400.
    await expect.poll(async () => (await findText('Done'))!.x, POLL).toBeCloseTo(400, 0);
    // The view is kept by a handle, because after Done it is no longer in the scene and could not
    // be found there.
    const settings = await page.evaluateHandle(() => qorv.garrow.sim!.rootNode.children.at(-1)!);
    await click('Done');
    await page.setViewportSize({ width: 1024, height: 672 });
    // The display must have taken the new size first. Otherwise the old scale would prove nothing.
    await page.waitForFunction(() => qorv.garrow.sim!.display.width === 1024);
    // The scale stays at 800 / 1024, about 0.78, although the window is back at full width, so the
    // closed view no longer listens to it.
    expect(await settings.evaluate((view) => [view.hasParent(), view.getScaleVector().x])).toEqual([false, 800 / 1024]);
  });

  test('a link opens only a web address, and the frame loop counts the dialog down', async () => {
    const addresses = await page.evaluateHandle(() => {
      const opened: unknown[] = [];
      // Records the addresses instead of opening windows. The array lives in the page, and the
      // handle reads it at the end.
      window.open = (address) => {
        opened.push(address);
        return null;
      };
      return opened;
    });
    await page.evaluate(() => {
      const Link: typeof LinkText = Reflect.get(qorv.garrow, 'LinkText');
      const { display, rootNode } = qorv.garrow.sim!;
      const link = new Link('script', 'javascript:alert()', { handleEvent: true, x: 700, y: 580 });
      rootNode.addChild(link);
      // If the link did not handle its own release, the event would get as far as the display and
      // warn here. That warning would be a second problem, and the list below allows only one.
      display.addInputListener({ up: ({ target }) => target === link && console.warn('The release was not handled') });
    });
    await click('script');
    await expect.poll(() => opened.problems, POLL).toEqual([expect.stringContaining('Not opened')]);
    // The expected complaint is taken out before afterEach looks.
    opened.problems.length = 0;
    expect(await page.locator('a', { hasText: 'script' }).getAttribute('href')).toBeNull();

    await click('Dialog');
    await click('example.org');
    expect(await page.getByRole('link').getAttribute('href')).toBe('https://example.org/');
    // Only the second link is in the list, so the first never reached window.open.
    expect(await addresses.jsonValue()).toEqual(['https://example.org/']);

    // Twenty steps of half a second give the dialog ten seconds at once, enough for its countdown
    // to end.
    await page.evaluate(() => Array.from({ length: 20 }, () => qorv.garrow.sim!.stepSimulation(0.5)));
    expect(await findText('example.org')).toBeUndefined();
  });

  test('full screen takes the display, and gives it back', async () => {
    const fullScreenId = () => page.evaluate(() => document.fullscreenElement?.id);
    // The same button goes in and out: first the display is the full-screen element, then there is
    // none.
    for (const expected of ['sim', undefined]) {
      await click('Full Screen');
      await expect.poll(fullScreenId, POLL).toBe(expected);
    }
  });

  test('a log drags the puck, and ends in the results', async () => {
    await click('Play a Log');
    // The log plays over many frames, so the puck is read only once the results are there.
    await page.getByText('Number of frames: 90').waitFor();
    const x = await page.evaluate(() => Reflect.get(qorv.garrow.sim!.screens[0].view, 'puck').x);
    expect(x).toBeCloseTo(48 + 180);
  });
});
