// A built page under the browser's own touches and mouse, which scroll, zoom and select unless the display prevents it.
import type { Frame, Page } from 'playwright';
import { describe, expect, onTestFinished, test } from 'vitest';
import { moduleIdOf } from '#brolt/build/libraries';
import openPage from '#tests/support/openPage';
import type report from './touch.page.ts';

const SOURCE = 'tests/built/touch.page.ts';
/**
 * The margin around the frame, hence the difference between a point in the frame and the same
 * point in the page. Input is sent in the page's coordinates.
 */
const FRAME_OFFSET = 50;
const POLL = { timeout: 20_000 };

type Point = [x: number, y: number];

/** Puts the open page into a frame of a long one. */
async function embed(page: Page): Promise<Frame> {
  // The content is replaced but the page keeps its address. The added query makes the frame's
  // address a different one, since browsers do not load a frame that has the address of a page
  // around it.
  await page.setContent(`
    <meta name="viewport" content="width=device-width">
    <body style="margin: ${FRAME_OFFSET}px; height: 3000px">
    <iframe src="${page.url()}?framed" width="300" height="300" style="display: block; border: 0"></iframe>`);
  return page.mainFrame().childFrames()[0];
}

/**
 * Opens the page and waits until the button's text is drawn, which shows that the display is up.
 * What it returns as state() asks the page again and again until the expected report comes or the
 * time of POLL is over, so callers have to await the matcher.
 */
async function open(isFramed: boolean, isMobile: boolean) {
  const viewport = { width: 500, height: 600 };
  const { page, problems, close } = await openPage(SOURCE, { hasTouch: isMobile, isMobile, viewport });
  onTestFinished(close);
  const frame = isFramed ? await embed(page) : page.mainFrame();
  await frame.waitForSelector('svg text');
  // The function runs in the browser and sees nothing of this module, so the id of the page's
  // module is worked out here and handed over as an argument.
  const read = () => frame.evaluate((id) => (qorv.brolt.modules!.get(id) as typeof report)(), moduleIdOf(SOURCE));
  return { page, frame, problems, state: () => expect.poll(read, POLL) };
}

/** How far the window is scrolled and zoomed, and what is selected in it, once a frame has passed. */
function disturbanceOf(frame: Frame) {
  return frame.evaluate(async () => {
    await new Promise(requestAnimationFrame);
    return [scrollY, visualViewport!.scale, String(getSelection())];
  });
}

describe.each([
  ['alone', false],
  ['in a frame', true],
])('%s', (_, isFramed) => {
  test('two fingers drag two discs, the page stays still, and a canceled touch fires and moves nothing', async () => {
    const { page, problems, state } = await open(isFramed, true);
    const session = await page.context().newCDPSession(page);
    const offset = isFramed ? FRAME_OFFSET : 0;
    // A finger's id is its index in the list, so a finger has to keep its index from one event to
    // the next. An end or a cancel goes without points and lifts all fingers.
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', ...points: Point[]) =>
      session.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: points.map(([x, y], id) => ({ x: x + offset, y: y + offset, id })),
      });
    // Seven events: a start at distance 0 and moves at 10 to 60.
    const slide = async (pointsAt: (distance: number) => Point[]) => {
      for (let distance = 0; distance <= 60; distance += 10) {
        await touch(distance === 0 ? 'touchStart' : 'touchMove', ...pointsAt(distance));
      }
    };

    // Apart and upward, which is both a pinch and a scroll.
    await slide((distance) => [
      [100 - distance, 200 - distance],
      [200 + distance, 200 - distance],
    ]);
    // Both discs have followed by the full 60: 100 − 60 = 40 and 200 + 60 = 260 across, 200 − 60 =
    // 140 down. They count as held because no end has been sent yet.
    const discs = [
      [40, 140],
      [260, 140],
    ];
    await state().toEqual({ discs, held: 2, fired: 0 });
    await touch('touchEnd');
    // A single finger goes up from 280 to 160 at x = 150, between the discs and touching neither.
    // It would scroll the long page if the display let it.
    await slide((distance) => [[150, 280 - 2 * distance]]);
    await touch('touchEnd');

    // One finger on the button and one on each disc, so that the cancel has all three listeners to
    // release. The button must not take it for a click, hence fired stays 0.
    await touch('touchStart', [60, 30], [40, 140], [260, 140]);
    await state().toEqual({ discs, held: 3, fired: 0 });
    await touch('touchCancel');
    await state().toEqual({ discs, held: 0, fired: 0 });

    // Long enough for the browser to select the word, if it were let.
    await session.send('Input.synthesizeTapGesture', { x: 60 + offset, y: 30 + offset, duration: 1000 });
    await state().toEqual({ discs, held: 0, fired: 1 });

    // In the framed case this covers the long page around the display as well as the frame.
    for (const frame of page.frames()) {
      expect(await disturbanceOf(frame)).toEqual([0, 1, '']);
    }
    expect(problems).toEqual([]);
  });
});

test('after a quick swipe over the display, the first tap on the page around it is a click', async () => {
  const { page } = await open(true, true);
  await page.evaluate(() => document.addEventListener('click', () => document.body.classList.add('clicked')));
  const session = await page.context().newCDPSession(page);

  // The events carry their own times, so that the swipe is quick on a slow machine too.
  const start = Date.now() / 1000;
  const touch = (
    type: 'touchStart' | 'touchMove' | 'touchEnd',
    frame: number,
    ...touchPoints: { x: number; y: number }[]
  ) => session.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: start + frame / 60 });
  // The swipe runs from x = 70 to 320 at y = 320, within the frame, which spans 50 to 350 both
  // ways.
  for (let frame = 0; frame < 6; frame++) {
    await touch(frame === 0 ? 'touchStart' : 'touchMove', frame, { x: 70 + 50 * frame, y: 320 });
  }
  await touch('touchEnd', 6);
  // At x = 420 the tap is outside the frame. It begins 9/60 = 0.15 s after the swipe's end and
  // lasts 0.05 s.
  await touch('touchStart', 15, { x: 420, y: 20 });
  await touch('touchEnd', 18);
  await expect.poll(() => page.locator('body.clicked').count(), POLL).toBe(1);
});

test('a mouse drag that leaves the frame goes on, ends at the release outside, and selects nothing', async () => {
  const { page, frame, problems, state } = await open(true, false);
  const moveTo = (x: number, y: number) => page.mouse.move(x + FRAME_OFFSET, y + FRAME_OFFSET, { steps: 4 });
  await moveTo(100, 200);
  await page.mouse.down();
  await moveTo(10, 30);
  // The frame is 300 wide, so the pointer is now outside it, after passing over the button's text
  // on the way. The disc has to follow to 400 all the same.
  await moveTo(400, 30);
  await page.mouse.up();
  // Back over the display with the mouse button up: a disc that was still held would come along to
  // 150, 100.
  await moveTo(150, 100);
  const discs = [
    [400, 30],
    [200, 200],
  ];
  await state().toEqual({ discs, held: 0, fired: 0 });
  expect(await disturbanceOf(frame)).toEqual([0, 1, '']);
  expect(problems).toEqual([]);
});
