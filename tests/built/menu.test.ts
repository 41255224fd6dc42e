// The logo button, its menu and the dialogs on a built page, under real input. The maker's services are played here.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Frame, Page, Route } from 'playwright';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { buildFilesAround, writeFiles } from '#brolt/build/appPackage';
import buildPages from '#brolt/build/buildPages';
import { readSimulation } from '#brolt/build/pages';
import settings from '#brolt/build/settings';
import StringUtils from '#qorvcommon/StringUtils';
import expectClose from '#tests/support/expectClose';
import visit, { type Visit } from '#tests/support/visit';
import type Node from '#vellar/nodes/Node';
import type Path from '#vellar/nodes/Path';

/**
 * Nothing is sent to these addresses, since the routes set up below answer every https request or
 * hold it back.
 */
const SERVICES = { website: 'https://maker.example', updates: 'https://updates.example', qrCode: 'https://qr.example' };
const NEWER = { state: 'out-of-date', latestVersion: '1.3.0', updateURL: 'https://maker.example/new' };

/**
 * Takes over the data of an existing test simulation, but starts the menu page instead of its own
 * code.
 */
const SIMULATION = { ...readSimulation('tests/builder', 'voxen'), main: 'tests/built/menu.page.ts' };
const WITHOUT_SERVICES = 'alone.html';

const folder = mkdtempSync(join(tmpdir(), 'orvanta-menu-'));
const addressOf = (path: string) => pathToFileURL(join(folder, path)).href;

let opened: Visit;
let page: Page;
/** The simulation's: the page's own, or the one inside the catalog. */
let frame: Frame;
/** The update requests that wait for their reply. */
let checks: Route[];

// The builds read their services from shared settings, so they run one after the other with the
// settings changed in between. Running them in parallel could mix the two kinds of page. The page
// without services gets a path of its own, so both fit into one folder.
beforeAll(async () => {
  settings.services = { website: null, updates: null, qrCode: null };
  const alone = await buildPages([{ ...SIMULATION, path: WITHOUT_SERVICES }], { assertions: true });
  settings.services = SERVICES;
  const served = await buildPages([SIMULATION], { assertions: true });
  writeFiles(folder, { ...(await buildFilesAround([SIMULATION])), ...alone, ...served });

  opened = await visit('about:blank', {
    viewport: { width: 1536, height: 1008 },
    deviceScaleFactor: 2,
    hasTouch: true,
  });
  page = opened.page;
  // Set on the context, so it also covers the windows that rows and links open. They get an empty
  // page instead of the network.
  await page.context().route(/^https:/, (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  // A page's routes come before those of its context, so update requests end up here. They stay
  // unanswered until answerCheck replies, which lets a test look at the state in between.
  await page.route(`${SERVICES.updates}/**`, (route) => void checks.push(route));
});
// Emptied while it is checked, so that one test's problem does not fail the following ones as
// well.
afterEach(() => expect(opened.problems.splice(0)).toEqual([]));
afterAll(() => opened?.close().finally(() => rmSync(folder, { recursive: true })));

async function open(query = '', path = SIMULATION.path): Promise<void> {
  // Emptied before the page loads, because a page may ask for updates as soon as it starts.
  // Requests left over from the previous page would spoil the count in answerCheck.
  checks = [];
  await page.goto(addressOf(path) + query);
  await enter(page.mainFrame());
}

async function enter(simulation: Frame): Promise<void> {
  // The helpers below work on this frame, so a test has to come through here before it uses them.
  // A frame counter above zero shows that the simulation is running.
  frame = simulation;
  await frame.waitForFunction(() => globalThis.qorv?.garrow?.sim?.frameCounter);
}

async function answerCheck(json: object): Promise<void> {
  // Exactly one request must be waiting, whether the page sent it on starting or a dialog did.
  await expect.poll(() => checks.length).toBe(1);
  // The page comes from a file and the service has another origin, so the browser would withhold
  // the reply without this header.
  await checks.pop()!.fulfill({ json, headers: { 'access-control-allow-origin': '*' } });
  // The reply takes effect a little later, so callers can read the new state once this has
  // resolved.
  await frame.waitForFunction(() => Reflect.get(qorv.garrow, 'UpdateCheck').stateProperty.value !== 'checking');
}

/** The visible node that has this name for screen readers. */
function nodeNamed(name: string) {
  // This runs in the page, so the name is passed in and the helpers are defined inside. The search
  // goes from parent to children and skips everything below an invisible node. Embedding marks are
  // removed before names are compared. The first match is taken.
  return frame.evaluateHandle((name) => {
    const visibleIn = (node: Node): Node[] => (node.visible ? [node, ...node.children.flatMap(visibleIn)] : []);
    const nameOf = (node: Node) => (node.innerContent ?? node.labelContent)?.replace(/[\u202a-\u202c]/g, '');
    return visibleIn(qorv.garrow.rootNode).find((node) => nameOf(node) === name)!;
  }, name);
}

async function tap(...names: string[]): Promise<void> {
  for (const name of names) {
    // Each node is looked up when its turn comes, because the tap before may have created it, as
    // when a menu opens its rows.
    const { x, y } = await (await nodeNamed(name)).evaluate(({ globalBounds: { center } }) => ({ ...center }));
    const corner = (await frame.locator('#sim').boundingBox())!;
    // The node's center is relative to the simulation, while the touch needs a position in the
    // window. Adding the corner makes this work inside the catalog's frame too.
    await page.touchscreen.tap(corner.x + x, corner.y + y);
  }
}

async function press(...keys: string[]): Promise<void> {
  for (const key of keys) {
    await page.keyboard.press(key);
  }
}

async function pressOn(name: string, key = 'Enter'): Promise<void> {
  // Takes the way of a keyboard user through the button element, while tap goes by position on the
  // screen.
  await frame.getByRole('button', { name }).focus();
  await press(key);
}

const rows = () => frame.getByRole('menuitem').allTextContents();
const focused = () => frame.evaluate(() => qorv.vellar.Display.focusedNode?.innerContent ?? null);
/**
 * The first child of the top layer is not a popup and is skipped, so an empty list means that
 * nothing is open.
 */
const popups = () =>
  frame.evaluate(() => qorv.garrow.sim.topLayer.children.slice(1).map((node) => node.constructor.name));

/** What a screen reader finds in the dialog. */
async function dialogTexts(): Promise<string[]> {
  // Leaves out elements that are hidden themselves or lie inside a hidden one, as a screen reader
  // does.
  const texts = await frame
    .getByRole('dialog')
    .locator(':is(h1, h2, p, a, button):not([hidden], [hidden] *)')
    .allTextContents();
  return texts.map(StringUtils.stripEmbeddingMarks);
}

/** The address of the window that the action opens. */
async function addressOpenedBy(action: () => Promise<void>): Promise<string> {
  // The waiting has to begin before the action, or a window that opens quickly would be missed.
  const [popup] = await Promise.all([page.context().waitForEvent('page'), action()]);
  // A new window may start out blank, so its address is read after the real one has arrived.
  await popup.waitForURL(/^https:/);
  await popup.close();
  return popup.url();
}

// The app flag removes the report, update, screenshot and full screen rows, and disabled sound
// removes Enhanced Sound. No node has the focus after a tap by finger.
test.each([
  ['', 'Options… Qorv Website… Report a Problem… Get Update… Screenshot Enhanced Sound Full Screen About…'],
  ['?qorv-app&qrCode&sound=disabled', 'Options… Qorv Website… QR code About…'],
  [
    '?qorv-app&recordInputEventLog=log',
    'Options… Qorv Website… Output Input Events Log Submit Input Events Log Mail Input Events Log Enhanced Sound About…',
  ],
])('the rows of a page opened with "%s"', async (query, expected) => {
  await open(query);
  await tap('Qorv Menu');
  expect([(await rows()).join(' '), await focused()]).toEqual([expected, null]);
});

test('without services no row and no link leads outside, and nothing is requested', async () => {
  // Cleared so that the count at the end is this test's own. The one request left is the page
  // itself.
  opened.requests.length = 0;
  await open('?qrCode', WITHOUT_SERVICES);
  await tap('Qorv Menu');
  expect(await rows()).toEqual(['Options…', 'Screenshot', 'Enhanced Sound', 'Full Screen', 'About…']);

  await tap('About…');
  const stamp = await frame.evaluate(() => qorv.brolt.buildTimestamp!);
  expect(await dialogTexts()).toEqual([
    ...['Close', 'Toy & Lab', 'version 1.0.0', stamp],
    ...['Qorv® Learning Lab', `Copyright © ${stamp.slice(0, 4)} Qorv`],
    ...['Credits', 'Lead Design: Cy', 'Team: Ada, Bo', 'Thanks', 'To all'],
  ]);
  expect(opened.requests).toHaveLength(1);
});

test('rows and links open their addresses', async () => {
  await open('?qrCode&locale=fr');
  const here = encodeURIComponent(page.url());
  const version = encodeURIComponent(`1.0.0 ${await frame.evaluate(() => qorv.brolt.buildTimestamp)}`);
  // The title keeps its embedding marks in the address and is percent-encoded with them.
  const sim = '%E2%80%AAToy%20%26%20Lab%E2%80%AC';
  // The last two entries need no menu, because the About dialog is still open after its first link
  // was followed.
  for (const [names, address] of [
    [['Qorv Menu', 'Qorv Website…'], 'maker.example/fr'],
    [
      ['Qorv Menu', 'Report a Problem…'],
      `maker.example/files/troubleshooting/?sim=${sim}&version=${version}&url=${here}&dependencies=%7B%7D`,
    ],
    [['Qorv Menu', 'QR code'], `qr.example/v1/create-qr-code/?data=${here}&size=220x220&margin=0`],
    [['Qorv Menu', 'About…', 'Terms, Privacy and Licensing'], 'maker.example/en/licensing/html'],
    [['Translation Credits'], 'maker.example/translation-credits?simName=builder&locale=fr'],
    [['Third-Party Credits'], 'maker.example/third-party-credits?simName=builder&locale=fr#builder'],
  ]) {
    expect(await addressOpenedBy(() => tap(...names))).toBe(`https://${address}`);
  }
});

test('under random input no row opens a window, saves a file or fills the screen', async () => {
  await open('?fuzzMouse&fuzzRate=0&qrCode&sound=disabled');
  // Replaces the calls that would open a window or prepare a file for saving with ones that take
  // notes. The handle refers to the live list in the page, so reading it at the end shows whatever
  // was called since.
  const escapes = await frame.evaluateHandle(() => {
    const calls: unknown[] = [];
    const record = (target: unknown) => void calls.push(String(target));
    Object.assign(window, { open: record });
    Object.assign(URL, { createObjectURL: record });
    return calls;
  });
  for (const row of ['Qorv Website…', 'Report a Problem…', 'QR code', 'Screenshot']) {
    await tap('Qorv Menu', row);
  }
  await tap('Qorv Menu');
  // Screenshot stays in the menu and does nothing when chosen, whereas Full Screen is left out
  // altogether.
  expect(await rows()).toContain('Screenshot');
  expect(await rows()).not.toContain('Full Screen');
  expect(await escapes.jsonValue()).toEqual([]);
});

test('the menu points at the middle of the bar, also after the window has changed; a press outside closes it', async () => {
  // The lower right corner of the menu stands for its tip. In a window of 1536 by 1008 it lies 2
  // from the right and 40 from the bottom, and at 900 by 504 it is 2 and 20.
  const tip = () =>
    frame.evaluate(() => {
      const { right, bottom } = qorv.garrow.sim.topLayer.children[1].globalBounds;
      return [right, bottom];
    });
  await open();
  await tap('Qorv Menu');
  expectClose(await tip(), [1534, 968]);
  await frame.evaluate(() => qorv.garrow.sim.resize(900, 504));
  expectClose(await tip(), [898, 484]);

  // The logo counts as outside the menu, so this tap closes it and must not open it again.
  await tap('Qorv Menu');
  expect(await popups()).toEqual([]);
});

test('an open dialog stays in the middle above the bar when the phone is turned', async () => {
  await open();
  await tap('Qorv Menu', 'About…');
  // The dialog is centered in the height that the bar leaves free. At 840 by 378 the bar takes 30,
  // so the middle is (378 - 30) / 2 = 174. At 390 by 844 it takes 20.3125, which gives 411.84375.
  for (const [width, height, middle] of [
    [390, 844, 411.84375],
    [840, 378, 174],
  ]) {
    const center = await frame.evaluate(
      ([width, height]) => {
        qorv.garrow.sim.resize(width, height);
        const { centerX, centerY } = qorv.garrow.sim.topLayer.children[1].globalBounds;
        return [centerX, centerY];
      },
      [width, height],
    );
    expectClose(center, [width / 2, middle]);
  }
});

test('by keyboard: the focus goes round in the menu, into each dialog, and back to the logo', async () => {
  await open('?initialScreen=1');
  await pressOn('Qorv Menu');
  // Each row gives the keys, the focus afterwards and the popups then open, and goes on from where
  // the row before ended. ArrowUp on the first row of the menu wraps to the last: three presses
  // from Options… pass About… and Full Screen and reach Enhanced Sound.
  for (const [keys, expectedFocus, ...expectedPopups] of [
    ['', 'Options…', 'QorvMenu'],
    ['ArrowUp ArrowLeft', 'About…', 'QorvMenu'],
    ['Enter', 'Close', 'AboutDialog'],
    ['Escape', 'Qorv Menu'],
    ['Space ArrowUp ArrowDown Space', 'Close', 'OptionsDialog'],
    ['Enter', 'Qorv Menu'],
    ['Enter ArrowDown ArrowDown ArrowDown Enter', 'Close', 'UpdateDialog'],
    ['Escape Enter Escape', 'Qorv Menu'],
    ['Enter ArrowUp ArrowUp ArrowUp Enter', 'Qorv Menu'],
    ['Enter Shift+Tab', 'Keyboard Shortcuts'],
    ['Enter', 'Close', 'KeyboardHelpDialog'],
    ['Escape', 'Keyboard Shortcuts'],
  ]) {
    // Splitting an empty string gives one empty key, which the filter drops, so the first row
    // presses nothing.
    await press(...keys.split(' ').filter(Boolean));
    // The keys stand on both sides so that a failure shows which row it belongs to.
    expect([keys, await focused(), await popups()]).toEqual([keys, expectedFocus, expectedPopups]);
  }
  // One of the rows chosen was Enhanced Sound.
  expect(await frame.evaluate(() => Reflect.get(qorv.tonsk, 'soundManager').enhancedSoundEnabledProperty.value)).toBe(
    true,
  );

  await tap('Qorv Menu');
  // An open menu also closes when the focus moves to something outside it.
  await frame.getByRole('button', { name: 'Mute Sound' }).focus();
  expect(await popups()).toEqual([]);
});

test('Escape closes what a finger has opened, and a key could have', async () => {
  await open('?initialScreen=1');
  for (const [button, focusAfterwards] of [
    ['Qorv Menu', 'Qorv Menu'],
    ['Keyboard Shortcuts', 'Keyboard Shortcuts'],
  ]) {
    await tap(button);
    expect([await focused(), await popups()]).toEqual([null, [expect.any(String)]]);
    // Although a finger opened the popup, closing it by key puts the focus on the button that
    // belongs to it.
    await press('Escape');
    expect([await focused(), await popups()]).toEqual([focusAfterwards, []]);
  }
});

test('an option starts as the address says, and keeps its value from one showing to the next', async () => {
  const isChecked = () => frame.getByRole('checkbox', { name: 'Projector Mode' }).isChecked();
  await open('?colorProfile=projector');
  await tap('Qorv Menu', 'Options…');
  expect(await isChecked()).toBe(true);
  // The address sets the starting value alone. Reopening the dialog must not apply it again over
  // the user's choice.
  await tap('Projector Mode', 'Close', 'Qorv Menu', 'Options…');
  expect(await isChecked()).toBe(false);
});

test('the update dialog follows the check, tries again after a failure, and offers the newer version', async () => {
  await open();
  await tap('Qorv Menu', 'Get Update…');
  expect(await dialogTexts()).toEqual(['Close', 'Checking for updates…']);
  // A reply that arrives but names no state is treated like a failed request.
  await answerCheck({ error: 'busy' });
  expect(await dialogTexts()).toEqual(['Close', 'Offline: could not check for updates.']);

  // Showing the dialog again sends a new request, which the next answerCheck waits for.
  await tap('Close', 'Qorv Menu', 'Get Update…');
  await answerCheck(NEWER);
  expect(await dialogTexts()).toEqual([
    'Close',
    'A new version is available: 1.3.0',
    'Your current version is 1.0.0.',
    'Get Update…',
    'No Thanks',
  ]);
  expect(await addressOpenedBy(() => tap('Get Update…'))).toBe(NEWER.updateURL);
  await pressOn('No Thanks');
  expect([await popups(), await focused()]).toEqual([[], 'Qorv Menu']);
});

test('About shows the update state, and steps its spinner only while it shows', async () => {
  const timerListeners = () => frame.evaluate(() => Reflect.get(qorv.qorvCore, 'timer').getListenerCount());
  // Sound has a timer too, which prepares its echo.
  await open('?sound=disabled');
  const before = await timerListeners();
  await tap('Qorv Menu', 'About…', 'Close');
  // A spinner that went on listening after the dialog had closed would show here as one listener
  // too many.
  expect(await timerListeners()).toBe(before);
  await tap('Qorv Menu', 'About…');
  expect(await timerListeners()).toBe(before + 1);

  await answerCheck({ state: 'up-to-date', latestVersion: '1.0.0' });
  // The first four texts are Close, the title, the version and the build time. The update state
  // comes next, with nothing between it and the maker's name.
  expect((await dialogTexts()).slice(4, 6)).toEqual(['This simulation is up to date.', 'Qorv® Learning Lab']);
});

test('a newer version turns the dots and the update row green, in the shade that suits the bar', async () => {
  const dotsOnEachBar = () =>
    frame.evaluate(() =>
      [0, 1].map((index) => {
        const { screenIndexProperty, navigationBar } = qorv.garrow.sim;
        // Switching to the second, black screen changes the bar and so the color of the dots. That
        // screen stays selected for the rest of the test.
        screenIndexProperty.value = index;
        return (navigationBar.qorvButton.children[0].children[1] as Path).fill;
      }),
    );
  await open('?initialScreen=1');
  expect(await dotsOnEachBar()).toEqual(['white', '#222']);
  // No dialog is open yet: the page has asked for updates by itself on starting.
  await answerCheck(NEWER);
  expect(await dotsOnEachBar()).toEqual(['#3F3', '#0a0']);

  await tap('Qorv Menu');
  // The browser reports #0a0 in this form, as hexadecimal aa is 170.
  expect(await frame.locator('svg text', { hasText: 'Get Update' }).evaluate((text) => text.style.fill)).toBe(
    'rgb(0, 170, 0)',
  );
  await tap('About…');
  expect(await addressOpenedBy(() => tap('This simulation is out of date.'))).toBe(NEWER.updateURL);
});

test("inside the catalog's frame: Tab leads in, a screenshot is saved, full screen comes and goes, and Escape stays inside", async () => {
  await page.goto(addressOf('index.html'));
  await page.getByRole('button', { name: /^Voxen/ }).click();
  await enter((await (await page.waitForSelector('iframe')).contentFrame())!);
  await frame.evaluate(() => qorv.garrow.sim.showHomeScreenProperty.set(false));

  await page.getByRole('button', { name: 'Close' }).focus();
  await press('Tab');
  // The focus may reach the simulation a moment after the key press, so this polls.
  await expect.poll(focused).not.toBeNull();

  const [download] = await Promise.all([page.waitForEvent('download'), tap('Qorv Menu', 'Screenshot')]);
  expect(download.suggestedFilename()).toBe('Toy & Lab screenshot.png');
  // The file travels into the page as base64, because arguments must be serializable, and is
  // decoded there to read single pixels.
  const picture = await page.evaluate(
    async (base64) => {
      const bitmap = await createImageBitmap(await (await fetch(`data:image/png;base64,${base64}`)).blob());
      const { width, height } = bitmap;
      const context = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
      context.drawImage(bitmap, 0, 0);
      const colorAt = (x: number, y: number) => context.getImageData(x, y, 1, 1).data.join();
      return { width, height, colors: [colorAt(2, 2), colorAt(300, 300), colorAt(2, height - 2)] };
    },
    readFileSync(await download.path(), 'base64'),
  );
  // The background without a barrier, the circle, and the bar.
  expect(picture).toEqual({ width: 1536, height: 964, colors: ['255,255,255,255', '255,0,0,255', '0,0,0,255'] });

  // The same row switches both ways. The catalog takes 44 of the 1008 pixels, so the display grows
  // to 1008 in full screen and returns to 964.
  for (const height of [1008, 964]) {
    await tap('Qorv Menu', 'Full Screen');
    await frame.waitForFunction((height) => qorv.garrow.sim.display.height === height, height);
  }

  await pressOn('Qorv Menu');
  // Opens About and closes it, then opens the menu and closes it. If Escape reached the catalog,
  // the frame would be gone by the check below.
  await press('ArrowUp', 'Enter', 'Escape', 'Enter', 'Escape');
  expect([await popups(), await focused()]).toEqual([[], 'Qorv Menu']);
});
