// The simulation frame around the sample simulation, from a file: start-up, time, layout, and changing the screen.
import type { Frame, Page } from 'playwright';
import { afterAll, afterEach, beforeAll, describe, expect, test } from 'vitest';
import { readSimulation } from '#brolt/build/pages';
import type HomeScreenView from '#garrow/HomeScreenView';
import type BallModel from '#tests/sample/BallModel';
import openPage, { type OpenedPage } from '#tests/support/openPage';
import readAccessibilityTree from '#tests/support/readAccessibilityTree';
import type Node from '#vellar/nodes/Node';

/**
 * Vitest gives a poll one second by default, which a busy machine can exceed while a page starts.
 */
const POLL = { timeout: 20_000 };

let opened: OpenedPage<unknown>;
let page: Page;
let address: string;

beforeAll(async () => {
  // One page serves all tests of this file. Each test loads it anew, so nothing but the browser's
  // own settings carries over.
  opened = await openPage(readSimulation('tests/sample'), { hasTouch: true });
  page = opened.page;
  address = page.url();
});
afterAll(() => opened.close());
afterEach(() => {
  // `splice(0)` empties the list as it reads it, so a problem is charged to the test that caused
  // it. A test that provokes problems takes them out itself before it ends.
  expect(opened.problems.splice(0)).toEqual([]);
  // Whatever is requested has to lie under the page's own address, so a simulation that fetched
  // anything from elsewhere would fail here.
  expect(opened.requests.filter((request) => !request.startsWith(address))).toEqual([]);
});

/** Loads the page afresh. In the playback mode it launches it too, and only the test steps it. */
async function load(query = '', width = 1024, height = 768): Promise<void> {
  // The size is set before loading, so that the first layout is already made for it.
  await page.setViewportSize({ width, height });
  await page.goto(`${address}?${query}`);
  if (query.includes('playbackMode')) {
    // The function appears only when the page is ready to launch, so calling it right after
    // loading could be too early.
    await page.waitForFunction(() => qorv.garrow.launchSimulation);
    await page.evaluate(() => qorv.garrow.launchSimulation!());
  }
  await started(page);
}

function started(frame: Page | Frame) {
  // The optional chaining matters because the check starts before the page's scripts have run. It
  // polls by a timer, as Playwright otherwise checks in animation frames, which a frame under
  // `display: none` may not get.
  return frame.waitForFunction(() => globalThis.qorv?.garrow?.sim?.lastTime != null, null, { polling: 20 });
}

/** Puts the page into a frame, whose messages are collected in `messages` of the outer window. */
async function embed(query: string, style = ''): Promise<Frame> {
  // `setContent` keeps the address of the page, so the outer page has the same origin as the frame
  // it holds. The playback mode keeps the outer page's own simulation from launching in the
  // meantime.
  await page.goto(`${address}?playbackMode`);
  await page.setContent(`
    <script>messages = []; addEventListener('message', ({ data }) => messages.push(data))</script>
    <iframe src="${address}?${query}" width="844" height="390" style="${style}"></iframe>`);
  const [frame] = page.mainFrame().childFrames();
  await started(frame);
  return frame;
}

/** The middle of the visible node with that name for screen readers. */
function pointOf(name: string): Promise<{ x: number; y: number }> {
  return page.evaluate((name) => {
    // Names may carry the invisible marks U+202A to U+202C, which set the direction of text. They
    // are stripped here and in `plain`, or no comparison with a typed name would hold.
    const isNamed = (node: Node) => (node.innerContent ?? node.ariaLabel)?.replace(/[\u202a-\u202c]/g, '') === name;
    // A name can occur in several places, so the first trail that is visible is taken. If there is
    // none, the next line throws.
    const trail = qorv.garrow.rootNode.getLeafTrails(isNamed).find((each) => each.isVisible())!;
    // The center of a node is given in the coordinates of its parent, hence the conversion from
    // the parent and not from the node itself.
    const { x, y } = trail.parentToGlobalPoint(trail.lastNode().center);
    return { x, y };
  }, name);
}

/** What shows, which screen is selected, and the bar's color: "home 2 black". */
function shown() {
  const read = () =>
    page.evaluate(() => {
      const { homeScreen, screens, screenIndexProperty, navigationBar } = qorv.garrow.sim;
      // Lists every visible screen, the home screen as "home" because it has no name. Two screens
      // showing at once would give "home,Moon 1 white", so each comparison also proves that
      // exactly one shows.
      const names = [homeScreen!, ...screens].filter(({ view }) => view.visible).map(({ name }) => name ?? 'home');
      return `${names} ${screenIndexProperty.value} ${navigationBar.navigationBarFillProperty.value}`;
    });
  // Returns a polling assertion and not a text: it checks nothing until the caller awaits a
  // matcher such as `toBe` on it.
  return expect.poll(async () => plain(await read()), POLL);
}

const plain = (text: string) => text.replace(/[\u202a-\u202c]/g, '');
const focused = async () => plain(await page.evaluate(() => document.activeElement!.textContent));

describe('start-up', () => {
  test('the bar fills step by step, and the splash goes after the first frame', async () => {
    await page.goto(`${address}?playbackMode`);
    await page.waitForFunction(() => qorv.garrow.launchSimulation);
    const seen = await page.evaluate(async () => {
      const bar = document.getElementById('progressBarForeground')!;
      const widths: string[] = [];
      // An observer is called once for a batch of changes, after the running code has yielded.
      // Widths written in one go would therefore be recorded as a single one, and the list shows
      // that the steps are really separate.
      const observer = new MutationObserver(() => widths.push(Number(bar.getAttribute('width')).toFixed(2)));
      observer.observe(bar, { attributes: true });
      qorv.garrow.launchSimulation!();
      const { sim } = qorv.garrow;
      // As a partner's "pause" does, twice.
      sim.stepOneFrame();
      sim.stepOneFrame();
      sim.activeProperty.value = true;
      // The listener is added in the same turn as the launch, before construction can have ended,
      // so the event cannot be missed.
      await new Promise<void>((resolve) => sim.endedSimConstructionEmitter.addListener(resolve));
      return { widths: widths.join(' '), frames: sim.frameCounter, hasSplash: bar.isConnected };
    });
    // The full width is 273. The bar starts at a quarter of it, 68.25, and grows by 15 percent,
    // 40.95, five times. The counter stands at 1 although a frame was asked for twice during
    // construction.
    expect(seen).toEqual({ widths: '68.25 109.20 150.15 191.10 232.05 273.00', frames: 1, hasSplash: false });
  });

  test('a picture and a font that fail to load are told of, and the page starts', async () => {
    await page.goto(`${address}?playbackMode`);
    await page.waitForFunction(() => qorv.garrow.launchSimulation);
    await page.evaluate(async () => {
      // Removed so that the wait below can only be met by the second launch, which sets the
      // function again. The one from the first launch would end the wait at once.
      delete qorv.garrow.launchSimulation;
      globalThis.qorvImages = [Object.assign(document.createElement('img'), { src: 'data:image/png;base64,AAAA' })];
      document.fonts.add(new FontFace('Broken', 'url(data:font/woff2,A)'));
      // `Reflect.get` reads the launcher past the declared types. This launch meets the broken
      // picture and the broken font that were just put in place.
      Reflect.get(qorv.garrow, 'SimLauncher').launch(() => {});
    });
    await page.waitForFunction(() => qorv.garrow.launchSimulation);
    // The first two messages come from the browser itself, about the font. Taking all three out of
    // the list leaves nothing for the check after the test.
    expect(opened.problems.splice(0)).toEqual([
      expect.stringContaining('Failed to decode downloaded font'),
      expect.stringContaining('OTS parsing error'),
      "1 of the page's pictures could not be loaded",
    ]);
  });

  test('an embedding page is told of each stage, and only it can pause and resume', async () => {
    const frame = await embed('postMessageOnReady&postMessageOnLoad&tavenor');
    const notice = (type: string) => JSON.stringify({ type, url: frame.url() });
    // `messages` is passed as a string because it is a global of the outer page's script, unknown
    // to the types here. The order counts as well: ready, then load, then the plain `init`
    // message.
    await expect
      .poll(() => page.evaluate('messages'), POLL)
      .toEqual([expect.stringContaining('reportColor'), notice('ready'), notice('load'), { message: 'init' }]);

    const isActive = () => frame.evaluate(() => qorv.garrow.sim.activeProperty.value);
    // The frame sends the message to itself, so its source is not the embedding page. Delivery is
    // asynchronous, which is why the listener may be added after sending. It was added last and so
    // is called after the simulation's own.
    await frame.evaluate(async () => {
      postMessage({ messageName: 'pause' }, '*');
      await new Promise((resolve) => addEventListener('message', resolve));
    });
    expect(await isActive()).toBe(true);
    // `null` is a message without any fields and must leave the simulation active. Then "pause"
    // makes it inactive and "resume" active again.
    for (const message of [null, { messageName: 'pause' }, { messageName: 'resume' }]) {
      await page.evaluate((message) => frames[0].postMessage(message, '*'), message);
      await expect.poll(isActive, POLL).toBe(message?.messageName !== 'pause');
    }
  });

  test('started in a hidden frame and shown later, the page looks like one that started in view', async () => {
    const pictures = [];
    // The first round starts in view and the second hidden. With `speed=0` the ball does not move,
    // so the two pictures can be compared byte for byte.
    for (const style of ['', 'display: none']) {
      const frame = await embed('initialScreen=1&speed=0', style);
      await page.locator('iframe').evaluate((element) => element.removeAttribute('style'));
      // A frame under `display: none` has no size to lay out, so the bounds are awaited after the
      // style has been removed.
      await frame.waitForFunction(() => qorv.garrow.sim.boundsProperty.value);
      pictures.push(await page.locator('iframe').screenshot());
    }
    expect(pictures[1].equals(pictures[0])).toBe(true);
  });

  // The numbers in the query belong to the full list, where 3 is Mars, while the buttons of the
  // bar count the offered screens from 1. With a single screen there are no such buttons, and the
  // title takes on the name of the screen.
  test.each([
    ['screens=3,1&initialScreen=3', ['Mars Screen, Bouncing Ball', 'Home', 'Screen 1', 'Screen 2'], 'Bouncing Ball'],
    ['homeScreen=false', ['Earth Screen, Bouncing Ball', 'Screen 1', 'Screen 2', 'Screen 3'], 'Bouncing Ball'],
    ['screens=2', ['Bouncing Ball'], 'Bouncing Ball: Moon'],
  ])('%s offers %j', async (query, expected, title) => {
    await load(query);
    const entries = await readAccessibilityTree(page);
    const offered = entries.filter(
      ({ role, name, level }) => level === 1 || (role === 'button' && /^(Home|Screen \d)$/.test(name!)),
    );
    expect(offered.map(({ name }) => name)).toEqual(expected);
    expect(plain(await page.evaluate(() => qorv.garrow.sim.navigationBar.titleTextNode.text))).toBe(title);
  });
});

describe('time', () => {
  // Gaps in milliseconds that add up to one second: 120 ticks are 120 gaps of 8.33.
  const ticks = (count: number) => Array<number>(count).fill(1000 / count);

  // On a screen one frame counts for at most 500 ms, after the speed has been applied: 300 ms at
  // speed 2 would be 600 and become 500. The home screen has no such limit. A gap of 0 steps the
  // view but not the model. With a clock that went from 1000 back to 950, that frame steps
  // nothing, and the next, at 960, counts 10 ms from the new time.
  test.each([
    ['a second at 120 frames', 'initialScreen=1', ticks(120), { elapsed: 1000, model: 120, view: 120 }],
    ['a second at 60 frames', 'initialScreen=1', ticks(60), { elapsed: 1000, model: 60, view: 60 }],
    ['the speed before the limit', 'initialScreen=1&speed=2', [300], { elapsed: 500, model: 1, view: 1 }],
    ['a minute away', 'initialScreen=1', [60_000], { elapsed: 500, model: 1, view: 1 }],
    ['a minute away from the home screen', '', [60_000], { elapsed: 60_000, model: 0, view: 0 }],
    ['no time', 'initialScreen=1', [0], { elapsed: 0, model: 0, view: 1 }],
    ['a clock that went back', 'initialScreen=1', [-50, 10], { elapsed: 10, model: 1, view: 1 }],
  ])('%s', async (_, query, gaps, expected) => {
    await load(`playbackMode&${query}`);
    const counted = await page.evaluate((gaps) => {
      const { sim } = qorv.garrow;
      let now = 1000;
      // The first frame only sets the time from which the next is measured, so the elapsed time is
      // read after it.
      sim.stepOneFrame(now);
      const before = qorv.garrow.elapsedTime;
      const steps = { model: 0, view: 0 };
      // The steps of all screens are replaced, not just those of the visible one, so a hidden
      // screen that was stepped too would raise the count.
      for (const { model, view } of sim.screens) {
        model.step = () => steps.model++;
        view.step = () => steps.view++;
      }
      for (const gap of gaps) {
        now += gap;
        sim.stepOneFrame(now);
      }
      return { elapsed: Math.round(qorv.garrow.elapsedTime - before), ...steps };
    }, gaps);
    expect(counted).toEqual(expected);
  });

  test('the frames go on after a model has thrown, and end with `destroy`', async () => {
    await load('initialScreen=1');
    const framesAfterDestroy = await page.evaluate(async () => {
      const { sim } = qorv.garrow;
      const { model } = sim.screens[0];
      await new Promise((resolve) => {
        model.step = () => {
          // Replaced before the throw, so the next step resolves the promise. That step comes only
          // if the frames go on after the error.
          model.step = resolve;
          throw new Error('once');
        };
      });
      sim.destroy();
      const before = sim.frameCounter;
      // Four frames are enough to tell the one frame still pending at `destroy` from a loop that
      // keeps requesting more.
      for (let frame = 0; frame < 4; frame++) {
        await new Promise(requestAnimationFrame);
      }
      return sim.frameCounter - before;
    });
    // The one that was requested already.
    expect(framesAfterDestroy).toBe(1);
    expect(opened.problems.splice(0)).toEqual(['once']);
  });

  test('frames in which nothing moves write nothing to the page but the heartbeat', async () => {
    await load('playbackMode&initialScreen=1');
    const writes = await page.evaluate(() => {
      const { sim } = qorv.garrow;
      (sim.screens[0].model as BallModel).clock.isPlayingProperty.value = false;
      // One step lets the effects of stopping the clock reach the page before the observer starts.
      sim.stepSimulation(0.02);
      const observer = new MutationObserver(() => {});
      observer.observe(document, { subtree: true, childList: true, attributes: true, characterData: true });
      // 1500 steps of 0.02 are 30 seconds of simulated time, run in one go. The observer's
      // callback cannot come in between, so `takeRecords` returns every write, and a single one is
      // expected.
      for (let frame = 0; frame < 1500; frame++) {
        sim.stepSimulation(0.02);
      }
      return observer.takeRecords().map(({ target }) => (target as Element).ariaHidden);
    });
    expect(writes).toEqual(['true']);
  });
});

describe('layout', () => {
  // The bar is 40 units high, times the scale: 1008 - 2 * 40 = 928. The top fits a view 618 units
  // high that is centered above the bar: 928 / 1.5 = 618.667, and half of the 0.667 to spare lies
  // above 0, which gives -0.333. The narrow window shows the same with far more to spare.
  test.each([
    [1536, 1008, 'initialScreen=1', { scale: 2, barTop: 928, viewScale: 1.5, visibleTop: -0.333 }],
    [390, 800, 'stringTest=long', { scale: 0.508, barTop: 779.688, viewScale: 0.381, visibleTop: -714.59 }],
  ])('%i by %i, %s', async (width, height, query, expected) => {
    await load(query, width, height);
    const measured = await page.evaluate(() => {
      // The third screen is not the one that shows in either case, so the numbers also prove that
      // hidden views are laid out.
      const { scaleProperty, navigationBar, screens } = qorv.garrow.sim;
      const round = (value: number) => Number(value.toFixed(3));
      return {
        scale: round(scaleProperty.value),
        barTop: round(navigationBar.top),
        viewScale: round(screens[2].view.getScaleVector().x),
        visibleTop: round(screens[2].view.visibleBoundsProperty.value.minY),
      };
    });
    expect(measured).toEqual(expected);
  });

  test('a warning on the home screen stands above the navigation bar', async () => {
    await load('', 844, 390);
    const gap = await page.evaluate(() => {
      // The class is imported above as a type only, as this test itself runs outside the browser.
      // The real one comes from the page's globals.
      const { sim, HomeScreenView: View } = qorv.garrow as typeof qorv.garrow & {
        HomeScreenView: typeof HomeScreenView;
      };
      // An empty node as large as the home button stands in for the warning, so no text or font
      // decides the measured gap.
      const warningNode = new qorv.vellar.Node({ localBounds: sim.navigationBar.homeButton!.localBounds });
      new View(sim, sim.homeScreen!.screenFennick, { warningNode }).layout(innerWidth, innerHeight);
      return sim.navigationBar.top - warningNode.globalBounds.maxY;
    });
    expect(gap).toBeGreaterThan(0);
  });

  test('many resize events are one layout, which waits while the simulation is inactive; size 0 is none', async () => {
    await load();
    const layouts = await page.evaluate(async () => {
      const { sim } = qorv.garrow;
      let count = 0;
      sim.resizedEmitter.addListener(() => count++);
      // A layout put off to the next animation frame has run by the time the second one comes, so
      // the count is final then.
      const countAfterFrames = () =>
        new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(() => resolve(count))));
      sim.activeProperty.value = false;
      // A width of 0 must not count as a layout, even later when the simulation is active again.
      sim.resize(0, 500);
      for (let event = 0; event < 10; event++) {
        dispatchEvent(new globalThis.Event('resize'));
      }
      const whileInactive = await countAfterFrames();
      sim.activeProperty.value = true;
      // Ten events while inactive give no layout. Becoming active makes up for them with a single
      // one.
      return [whileInactive, await countAfterFrames()];
    });
    expect(layouts).toEqual([0, 1]);
  });
});

describe('changing the screen', () => {
  test.each(['touch', 'mouse'])(
    'by %s: a small button selects, the large one opens, the bar leads on',
    async (kind) => {
      await load('', 844, 390);
      // On the home screen the first press of a small button only selects it, so "home" stays and
      // the index changes. The second press of Moon falls on the button that has become large, and
      // opens the screen.
      for (const [name, expected] of [
        ['Mars', 'home 2 black'],
        ['Moon', 'home 1 black'],
        ['Moon', 'Moon 1 white'],
        ['Screen 1', 'Earth 0 black'],
        ['Home', 'home 0 black'],
      ]) {
        const { x, y } = await pointOf(name);
        await (kind === 'touch' ? page.touchscreen.tap(x, y) : page.mouse.click(x, y));
        await shown().toBe(expected);
      }
      // A press by pointer must leave no element focused, unlike the keyboard in the next test.
      expect(await page.evaluate(() => document.activeElement!.tagName)).toBe('BODY');
    },
  );

  test('by keyboard: the focus stays with the large button, and returns to that of the screen just left', async () => {
    await load();
    for (const [key, name, expected] of [
      ['Tab', 'Earth', 'home 0 black'],
      ['Tab', 'Moon', 'home 1 black'],
      ['Tab', 'Mars', 'home 2 black'],
      ['Shift+Tab', 'Moon', 'home 1 black'],
    ]) {
      await page.keyboard.press(key);
      await shown().toBe(expected);
      expect(await focused()).toBe(name);
    }
    // The highlight has to follow the focus, not only the selected index.
    expect(await page.evaluate(() => qorv.garrow.sim.homeScreen!.view.highlightedScreenIndexProperty.value)).toBe(1);
    await page.keyboard.press('Enter');
    await shown().toBe('Moon 1 white');

    // Pressing a key through a locator focuses the element first, so the focus starts on "Screen
    // 3" and is expected to stay there after the change.
    await page.getByRole('button', { name: 'Screen 3' }).press('Space');
    await shown().toBe('Mars 2 black');
    expect(await focused()).toBe('Screen 3');
    await page.getByRole('button', { name: 'Home' }).press('Enter');
    await shown().toBe('home 2 black');
    // Mars was the last screen open, so its button gets the focus although Enter was pressed on
    // Moon before.
    expect(await focused()).toBe('Mars');
  });

  test('a screen is active for as long as it is visible', async () => {
    await load('initialScreen=1');
    const changes = await page.evaluate(() => {
      const { screens, screenIndexProperty } = qorv.garrow.sim;
      const seen: string[] = [];
      screens.forEach(({ activeProperty, view }, index) => {
        // `lazyLink` does not report the value at the start, so only real changes are listed, each
        // with the visibility at that moment.
        activeProperty.lazyLink((isActive) => seen.push(`${index} active ${isActive}, visible ${view.visible}`));
      });
      screenIndexProperty.value = 2;
      return seen;
    });
    // Both changes happen while the view is hidden: the old screen is hidden before it becomes
    // inactive, and the new one becomes active before it shows.
    expect(changes).toEqual(['0 active false, visible false', '2 active true, visible false']);
  });

  test('one finger holds Reset while another leaves the screen and comes back: no reset', async () => {
    await load('initialScreen=1');
    const gravity = await page.evaluateHandle(() => (qorv.garrow.sim.screens[0].model as BallModel).gravityProperty);
    // Any value but the initial 9.8 will do: a reset would be seen by its return to 9.8.
    await gravity.evaluate((property) => void property.set(5));
    // Playwright's touchscreen can only tap. Holding one finger while another works takes the
    // browser's own protocol, which tells them apart by `id`.
    const session = await page.context().newCDPSession(page);
    const held = { ...(await pointOf('Reset All')), id: 0 };
    await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [held] });
    // Coming back matters, because the button is visible again under the held finger when that is
    // lifted, and the lift could then pass for a press.
    for (const [name, expected] of [
      ['Screen 3', 'Mars 2 black'],
      ['Screen 1', 'Earth 0 black'],
    ]) {
      const other = { ...(await pointOf(name)), id: 1 };
      await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [held, other] });
      await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [other] });
      await shown().toBe(expected);
    }
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    expect(await gravity.evaluate(({ value }) => value)).toBe(5);

    // A plain tap at the same place does reset, which shows that the held finger was really on the
    // button.
    await page.touchscreen.tap(held.x, held.y);
    await expect.poll(() => gravity.evaluate(({ value }) => value), POLL).toBe(9.8);
  });
});

test('sound toggled twice quickly is one announcement, inside the element that goes full screen', async () => {
  await load('playbackMode');
  await page.evaluate(() => {
    // In the playback mode the test switches input on itself, so that the key presses reach the
    // button.
    qorv.garrow.display.interactive = true;
  });
  const button = page.getByRole('button', { name: 'Mute Sound' });
  for (const isMuted of ['true', 'false']) {
    await button.press('Enter');
    expect(await button.getAttribute('aria-pressed')).toBe(isMuted);
    await page.evaluate(() => qorv.garrow.sim.stepSimulation(0.2));
  }
  const announced = await page.evaluate(() => {
    const texts = new Set<string>();
    // Samples two seconds of simulated time, 40 steps of 0.05. The set keeps each text once, in
    // the order of appearance, so a message about the muting in between would show up as an extra
    // entry.
    for (let frame = 0; frame < 40; frame++) {
      qorv.garrow.sim.stepSimulation(0.05);
      texts.add(document.querySelector('#sim #aria-live-elements')!.textContent.trim());
    }
    return [...texts];
  });
  expect(announced).toEqual(['', 'Sim sound on.']);
});

test('100,000 random events of pointers and keys: no error, window or download', async () => {
  // 100 events in each of the 1000 frames below make the 100,000. The fixed seed makes a failing
  // run repeatable.
  await load('playbackMode&fuzz&fuzzBoard&fuzzRate=100&fuzzPointers=2&randomSeed=7');
  const escapes: string[] = [];
  page.on('popup', () => escapes.push('window')).on('download', () => escapes.push('download'));
  const visited = await page.evaluate(() => {
    const { sim } = qorv.garrow;
    const screens = new Set();
    // `link` calls its listener at once with the current screen, so the expected 4 are the home
    // screen and the three others. This proves that the events really got around.
    sim.currentScreenProperty.link((screen) => screens.add(screen));
    sim.display.interactive = true;
    for (let frame = 0; frame < 1000; frame++) {
      sim.stepSimulation(1 / 60);
    }
    return screens.size;
  });
  // The stepping can take far longer than a test is given by default.
  expect({ visited, escapes }).toEqual({ visited: 4, escapes: [] });
}, 180_000);

test('a system that sets the colors of pages leaves those of a simulation', async () => {
  await load('playbackMode');
  // Nothing but this step moves the page in the playback mode, so both pictures show the same
  // moment and can differ only in colors.
  await page.evaluate(() => qorv.garrow.sim.stepSimulation(1 / 60));
  const picture = await page.screenshot();
  await page.emulateMedia({ forcedColors: 'active' });
  expect((await page.screenshot()).equals(picture)).toBe(true);
  // The page is shared, so the setting is taken back.
  await page.emulateMedia({ forcedColors: null });
});
