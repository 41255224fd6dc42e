// A simulation is often embedded in a long page, which has a focus and a scroll position of its own.
import type { Frame } from 'playwright';
import { afterAll, beforeEach, expect, test } from 'vitest';
import openPage from '#tests/support/openPage';

const { page, problems, close } = await openPage('tests/built/framedScene.page.ts', { hasTouch: true });
const address = page.url();
afterAll(close);

let frame: Frame;

beforeEach(async () => {
  // The page is loaded anew for each test and then has its content replaced. It keeps its address
  // meanwhile, so the frame inside has the same origin as the page around it.
  await page.goto(address);
  await page.setContent(
    `<body style="margin: 0; height: 3000px"><iframe src="${address}" style="border: 0; margin-top: 400px; height: 300px">` +
      '</iframe><button>outside</button>',
  );
  // The main frame comes first in this list, so the iframe is at index 1.
  frame = page.frames()[1];
  await frame.waitForSelector('.accessibility', { state: 'attached' });
});

const focusedName = () => frame.evaluate(() => qorv.vellar.Display.focusedNode?.accessibleName);

// The frame begins 400 pixels down the page, so a press at y = 455 lands at 55 inside it. Buttons
// are 10 high, and number 5 covers 50 to 60.
test.each([
  ['the mouse', () => page.mouse.click(50, 455)],
  ['a finger', () => page.touchscreen.tap(50, 455)],
])('Tab goes to the node that %s has pressed', async (_, press) => {
  await press();
  await page.keyboard.press('Tab');
  expect(await focusedName()).toBe('Button 5');
  expect(problems).toEqual([]);
});

test('Tab through all buttons scrolls neither the display, nor its page, nor the page around it', async () => {
  for (let count = 0; count < 30; count++) {
    await page.keyboard.press('Tab');
  }
  expect(await focusedName()).toBe('Button 29');
  // Sent to both documents as source text, so it must not use variables from outside.
  const scrolled = () =>
    [...document.querySelectorAll('*:not(.accessibility)')]
      .filter((it) => it.scrollTop || it.scrollLeft)
      .map((it) => it.tagName);
  expect([await page.evaluate(scrolled), await frame.evaluate(scrolled)]).toEqual([[], []]);
});
