// Opens the page of all controls for the tests of one file, each of which finds it fresh, at scale 1, with time stopped:
//
//   const controls = openControls();
//   test('…', async () => {
//     await controls.click('checkbox');
//     expect(await controls.valueOf('checkbox')).toBe(true);
//   });
import type { JSHandle, Page } from 'playwright';
import { afterAll, afterEach, beforeAll, beforeEach, expect } from 'vitest';
import { moduleIdOf } from '#brolt/build/libraries';
import type controlsPage from '#tests/controls/main';
import openPage, { type OpenedPage } from '#tests/support/openPage';

const MAIN = 'tests/controls/main.ts';
const VIEWPORT = { width: 1440, height: 1400 };

/** A place in a control's bounds, as fractions of their width and height from the top left. */
type Spot = [across?: number, down?: number];

class Controls {
  page!: Page;
  main!: JSHandle<typeof controlsPage>;

  /** In the page's pixels. It is the center unless a spot is given. */
  pointOf(name: string, ...[across = 0.5, down = 0.5]: Spot): Promise<[x: number, y: number]> {
    return this.main.evaluate(
      (main, { name, across, down }): [number, number] => {
        const { left, top, width, height } = main.get(name).node.globalBounds;
        return [left + across * width, top + down * height];
      },
      { name, across, down },
    );
  }

  valueOf(name: string): Promise<unknown> {
    return this.main.evaluate((main, name) => main.get(name).property!.value, name);
  }

  async click(name: string, ...spot: Spot): Promise<void> {
    await this.page.mouse.click(...(await this.pointOf(name, ...spot)));
  }

  async tap(name: string, ...spot: Spot): Promise<void> {
    await this.page.touchscreen.tap(...(await this.pointOf(name, ...spot)));
  }

  /** Steps the timer once, and draws. */
  step(seconds: number): Promise<void> {
    return this.main.evaluate((main, seconds) => main.step(seconds), seconds);
  }
}

/** Call it at the top of a test file. A test fails if the page complains of anything while it runs. */
export default function openControls(): Controls {
  const controls = new Controls();
  let opened: OpenedPage<unknown>;

  beforeAll(async () => {
    opened = await openPage(MAIN, { viewport: VIEWPORT, hasTouch: true });
    controls.page = opened.page;
  });

  beforeEach(async () => {
    await controls.page.reload();
    controls.main = await controls.page.evaluateHandle(
      (id) => Object.assign(qorv.brolt.modules!.get(id) as typeof controlsPage, { isPaused: true }),
      moduleIdOf(MAIN),
    );
    await controls.step(0);
  });

  afterEach(() => expect(opened.problems.splice(0)).toEqual([]));
  afterAll(() => opened?.close());
  return controls;
}
