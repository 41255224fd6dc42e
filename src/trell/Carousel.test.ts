/*
 * Checks a carousel's geometry and scrolling from the positions of its child nodes. The helper
 * builds one from equal items and picks out the parts that the tests measure. Animated scrolls
 * advance by steps emitted on the shared timer, so positions partway through are exact.
 */
import { expect, onTestFinished, test } from 'vitest';
import timer from '#qorv-core/timer';
import Carousel, { type CarouselOptions } from '#trell/Carousel';
import Node from '#vellar/nodes/Node';
import type Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import PaintDef, { type ColorValue } from '#vellar/util/PaintDef';

function createCarousel(itemCount: number, options?: CarouselOptions) {
  const items = Array.from({ length: itemCount }, () => new Rectangle(0, 0, 40, 30));
  const carousel = new Carousel(items, options);
  onTestFinished(() => carousel.dispose());
  const [background, viewport] = carousel.children;
  const { nextButton: next, previousButton: previous } = carousel;
  // Relies on the order of the carousel's children, background first and viewport second, and on
  // the strip being the viewport's child.
  return { carousel, items, background, viewport, strip: viewport.children[0], next, previous };
}

// Centers lie one pitch apart: 40 + 10 = 50, or 60 with separators, whose own centers fall between
// the items'. A page is four pitches, and the clip cuts half a spacing, 5, off each end of a
// window of 210 or 240.
test.each([
  { options: {}, centers: [30, 80, 130, 180, 230, 280], length: 310, clip: [5, 205], page: 200 },
  {
    options: { separatorsVisible: true },
    centers: [30, 60, 90, 120, 150, 180, 210, 240, 270, 300, 330],
    length: 360,
    clip: [5, 235],
    page: 240,
  },
])('six items of 40 by 30 in a row, with $options', ({ options, centers, length, clip, page }) => {
  const { carousel, viewport, strip, previous } = createCarousel(6, { ...options, animationEnabled: false });
  expect(strip.children.map((child) => [child.centerX, child.centerY])).toEqual(centers.map((x) => [x, 25]));
  expect([strip.width, viewport.localBounds.minX, viewport.localBounds.maxX]).toEqual([length, ...clip]);
  expect(viewport.left - previous.right).toBeCloseTo(5);
  carousel.scrollToItemIndex(4);
  expect(strip.left).toBe(-page);
});

test('a column has its buttons at the ends, and fewer items than a page stand in its middle', () => {
  const { items, background, next, previous } = createCarousel(2, { orientation: 'vertical' });
  expect([background.width, background.height - next.height - previous.height]).toEqual([60, expect.closeTo(170)]);
  expect([previous.top, next.bottom - background.bottom]).toEqual([expect.closeTo(0), expect.closeTo(0)]);
  expect([previous.enabled, next.enabled]).toEqual([false, false]);

  // Along the column the items' centers are 25 and 65, so their middle is 45. The strip is 90 long
  // and shows from 5, which puts the middle of the visible part at 47.5.
  const [first, second] = items.map((item) => item.globalBounds.center);
  expect([first.x, second.y - first.y]).toEqual([30, expect.closeTo(40)]);

  // What is centered is the strip less the half spacing that the window cuts off its start.
  expect(first.average(second).y - background.centerY).toBeCloseTo(-2.5);
});

test("the buttons' outline is a shade of their color, not the black of a lone carousel button", () => {
  // With no `buttonStroke` given, the outline derives from the default `buttonColor`: 200 becomes
  // 120, and the alpha of 0.5 stays.
  const background = createCarousel(6).next.children[0] as Path;
  expect(PaintDef.toColor(background.stroke as ColorValue).toCSS()).toBe('rgba(120,120,120,0.5)');
});

test('a scroll takes 0.4 seconds from wherever the strip is, and leaves the timer at its end', () => {
  const timerListeners = timer.getListenerCount();
  const { strip, next, previous } = createCarousel(6, { separatorsVisible: true, hideDisabledButtons: true });
  const leftAfter = (seconds: number) => {
    timer.emit(seconds);
    return strip.left;
  };
  expect([previous.visible, next.visible]).toEqual([false, true]);
  next.buttonModel.fire();
  expect([previous.visible, next.visible]).toEqual([true, false]);
  // A page is 240 here. A quarter of the time covers a sixteenth of the way, 15, and half the time
  // covers half, as in a cubic ease in and out.
  expect([0.1, 0.1].map(leftAfter)).toEqual([-15, -120]);

  previous.buttonModel.fire();
  // The way back starts at -120, in the middle of the first scroll, and still takes the full 0.4
  // seconds.
  expect([0.2, 0.2].map(leftAfter)).toEqual([-60, 0]);
  expect(timer.getListenerCount()).toBe(timerListeners);
});

test('pages are found by their items, and a reset may jump where scrolls are animated', () => {
  const { carousel, items, strip } = createCarousel(9, { defaultPageNumber: 1 });
  carousel.scrollToItem(items[8]);
  carousel.scrollToItem(new Node());
  expect([carousel.numberOfPages, carousel.pageNumberProperty.value]).toEqual([3, 2]);
  expect(items.filter((item) => carousel.isItemVisible(item))).toEqual([items[8]]);

  // This leaves the scroll to the last page unfinished. The step after the reset shows that it was
  // stopped: the strip stays at page 1, at -200.
  timer.emit(0.1);
  carousel.reset({ animationEnabled: false });
  timer.emit(0.1);
  expect([strip.left, carousel.animationEnabled]).toEqual([-200, true]);
});
