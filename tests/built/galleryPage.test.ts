/*
 * Opens the gallery once in a browser and checks its WebGL canvases, what its lamp tells a screen
 * reader, and how the lamp answers to keys. All tests share that one page, so the lamp keeps its
 * state from one to the next. The screen reader test expects the lamp as it starts, and the
 * keyboard test begins there too and ends with a reset. Problems gather over the whole run and are
 * not cleared between tests.
 */
import type { Page } from 'playwright';
import { afterAll, beforeAll, expect, test } from 'vitest';
import openPage, { type OpenedPage } from '#tests/support/openPage';
import readAccessibilityTree from '#tests/support/readAccessibilityTree';

let opened: OpenedPage<unknown>;
let page: Page;

beforeAll(async () => {
  opened = await openPage('tests/gallery/main.ts');
  page = opened.page;
  await page.waitForSelector('h1');
});

afterAll(() => opened?.close());

// A driver without a graphics card remarks on its own speed.
const complaints = () => opened.problems.filter((problem) => !problem.includes('GL Driver Message'));

test('the gallery opens without a complaint, and no WebGL picture loses its context to the others', async () => {
  // Browsers limit how many WebGL contexts live at once and drop old ones for new. Asking a canvas
  // again for its context returns the one it has.
  const areLost = await page
    .locator('.webgl-container canvas')
    .evaluateAll((canvases: HTMLCanvasElement[]) => canvases.map((each) => each.getContext('webgl')!.isContextLost()));
  // Comparing sets also fails when no canvas was found, because an empty set differs from one that
  // holds false.
  expect(new Set(areLost)).toEqual(new Set([false]));
  expect(complaints()).toEqual([]);
});

test('a screen reader is told of the lamp and each of its controls', async () => {
  expect(await readAccessibilityTree(page, '#lamp')).toEqual([
    { role: 'heading', name: 'Ceiling lamp', level: 1 },
    { role: 'text', name: 'Tab moves on; Space, Enter and the arrow keys act.' },
    { role: 'text', name: 'Amber light at 6 of 10.' },
    { role: 'button', name: 'Switch', description: 'Turns the lamp on or off.' },
    { role: 'text', name: 'Turns the lamp on or off.' },
    { role: 'checkbox', name: 'Shade', description: 'Covers the bulb.', checked: true },
    { role: 'text', name: 'Covers the bulb.' },
    { role: 'slider', name: 'Brightness', value: 6 },
    { role: 'group', name: 'Color' },
    { role: 'button', name: 'Amber', pressed: true },
    { role: 'button', name: 'Green', pressed: false },
    { role: 'button', name: 'Blue', pressed: false },
    { role: 'button', name: 'Reset' },
    { role: 'link', name: 'Full brightness' },
  ]);
});

test('the lamp is worked by the keyboard alone', async () => {
  // Each step starts from the focus and state that the one before left. From the slider, two Tabs
  // pass Amber and reach Green.
  const steps = [
    ['Tab Enter', 'The lamp is off.', true],
    ['Space', 'Amber light at 6 of 10.', true],
    ['Tab Space', 'Amber light at 6 of 10.', false],
    ['Tab ArrowLeft ArrowLeft', 'Amber light at 4 of 10.', false],
    ['Tab Tab Enter', 'Green light at 4 of 10.', false],
    ['Tab Tab Tab Enter', 'Green light at 10 of 10.', false],
    ['Shift+Tab Enter', 'Amber light at 6 of 10.', true],
  ] as const;
  // Tab goes on from where the page was last clicked.
  await page.getByText('Without eyes or fingers').click();
  for (const [keys, light, hasShade] of steps) {
    for (const key of keys.split(' ')) {
      await page.keyboard.press(key);
    }
    const tree = await readAccessibilityTree(page, '#lamp');
    // Indices 2 and 5 are the sentence about the light and the Shade checkbox in the list above.
    expect([tree[2].name, tree[5].checked], keys).toEqual([light, hasShade]);
  }
  expect(complaints()).toEqual([]);
});
