// A display's aids for developers: the debug report, snapshots, and captures of the page.
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import { countDifferences, photograph } from '#tests/support/photographs';
import readPixels from '#tests/support/readPixels';
import TestPointer from '#tests/support/TestPointer';
import Display, { type DisplayOptions } from '#vellar/display/Display';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import vellar from '#vellar/vellar';

/**
 * Colours are lists of red, green, blue and alpha from 0 to 255, the form that pixelAt returns, so
 * toEqual can compare them directly.
 */
const RED = [255, 0, 0, 255];
const BLUE = [0, 0, 255, 255];
const CLEAR = [0, 0, 0, 0];

/**
 * The options are spread last, so a test can replace the red fill as well as add a position or a
 * renderer.
 */
const box = (options?: RectangleOptions) => new Rectangle(0, 0, 20, 20, { fill: 'red', ...options });

/**
 * Builds a display without updating it. It can be called only while a test is running, because
 * onTestFinished ties the clean-up to the current test.
 */
function create(children: Node[], options?: DisplayOptions): Display {
  const display = new Display(new Node({ children }), { width: 120, height: 60, ...options });
  document.body.append(display.domElement);
  onTestFinished(() => {
    display.dispose();
    display.domElement.remove();
  });
  return display;
}

/**
 * Runs the first update too, for tests that need instances and drawables; before it, the report
 * knows only nodes.
 */
function show(children: Node[], options?: DisplayOptions): Display {
  const display = create(children, options);
  display.updateDisplay();
  return display;
}

function pixelAt({ data, width }: ImageData, x: number, y: number): number[] {
  // Four bytes make a pixel and rows follow one another: in a picture 120 wide and 60 high, (119,
  // 59) starts at 4 * (59 * 120 + 119) = 28796, the last four of 28800 bytes. An x beyond the
  // width would silently read from the next row. Spreading turns the typed array into a plain one,
  // as toEqual needs.
  return [...data.slice(4 * (y * width + x)).subarray(0, 4)];
}

/** Stands in for the window that is opened next, and resolves when its page is written. */
function catchPopup(): Promise<Document> {
  const page = document.implementation.createHTMLDocument();
  // Only the document is supplied, hence the cast; code that used anything else of the window
  // would find it undefined.
  vi.spyOn(window, 'open').mockReturnValue({ document: page } as Window);
  // The executor runs at once, so both spies are in place when catchPopup returns. Call it before
  // the action that opens the window, and await the promise after.
  return new Promise((resolve) => vi.spyOn(page, 'close').mockImplementation(() => resolve(page)));
}

// Puts back window.open and vellar.logFunction, which would otherwise stay replaced for the tests
// that follow.
afterEach(() => {
  vi.restoreAllMocks();
});

describe('the debug report', () => {
  // Asks for the report anew on each call, so two calls around a change can differ.
  const parse = (display: Display) => new DOMParser().parseFromString(display.getDebugHTML(), 'text/html').body;

  /** As a reader sees it, with two blanks for each step of indentation. */
  function linesOf(display: Display): string[] {
    // Child nodes rather than children, since bare text counts as a line too; nodes without text,
    // such as line breaks, are dropped.
    return [...parse(display).childNodes]
      .filter((line) => line.textContent)
      .map((line) => {
        // Ten pixels of margin become one blank: "20px" gives 20, then two blanks. Bare text has
        // no style and counts as not indented.
        const indent = line instanceof HTMLElement ? Number.parseInt(line.style.marginLeft || '0', 10) : 0;
        return ' '.repeat(indent / 10) + line.textContent!.replaceAll('\u00a0', ' ');
      });
  }

  // Recognises a line by its first element, which must hold exactly the node's id. The first match
  // wins, and a node without a line gives undefined despite the assertion.
  const instanceLineOf = (display: Display, node: Node) =>
    [...parse(display).children].find((line) => line.firstElementChild?.textContent === String(node.id))!;

  test('before the first update it knows only the nodes, each as often as it is reached', () => {
    const shared = box();
    // Four nodes are counted for three objects: the root, the shared box, the inner node, and the
    // shared box again below it.
    const display = create([shared, new Node({ children: [shared] })]);
    expect(linesOf(display)).toEqual(['Display Summary', '[120w, 60h] frame:0 input:false cursor:null', 'Nodes: 4']);
  });

  test('it counts and lists blocks, instances and drawables, through nested layers', () => {
    const display = show([box(), box(), new Node({ layerSplit: true, children: [box({ renderer: 'canvas' })] })]);
    // Ids depend on what was created earlier, so they are cut out. This must run before
    // withoutDetails: in an indented line, that pattern would otherwise start at the leading id
    // and swallow the class name with it.
    const withoutIds = (line: string) => line.replace(/#\d+|\d+ (?=Node|Rectangle)/g, '');
    // Drops what stands between the class name and the trail, and what follows the trail up to
    // "self:" or "group:", whose tail is kept.
    const withoutDetails = (line: string) =>
      line.replace(/ \d+ .*(\[Trail [\d.]*\]).*?( self:.*| group:.*)?$/, ' $1$2');
    expect(linesOf(display).map(withoutIds).map(withoutDetails)).toEqual([
      'Display Summary',
      '[120w, 60h] frame:1 input:false cursor:default',
      'Nodes: 5',
      'Instances: 5',
      'Drawables: 8',
      'Retained Drawables: 5',
      '    BackboneDrawable: 2',
      '    RectangleSVGDrawable: 2',
      '    RectangleCanvasDrawable: 1',
      'Block Summary',
      'SVGBlock-commonAncestor (2 drawables)',
      'DOMBlock',
      '  CanvasBlock-commonAncestor (1 drawables)',
      'Root Instance Tree',
      'Node [Trail ] group:BackboneDrawable',
      '  Rectangle [Trail 0] self:RectangleSVGDrawable',
      '  Rectangle [Trail 1] self:RectangleSVGDrawable',
      '  Node [Trail 2] group:BackboneDrawable',
      '    Rectangle [Trail 2.0] self:RectangleCanvasDrawable',
      'Root Drawable Tree',
      'BackboneDrawable ()   Node [Trail ]',
      '  SVGBlock-commonAncestor',
      '    RectangleSVGDrawable (Rectangle)   Rectangle [Trail 0]',
      '    RectangleSVGDrawable (Rectangle)   Rectangle [Trail 1]',
      '  DOMBlock',
      '    BackboneDrawable ()   Node [Trail 2]',
      '      CanvasBlock-commonAncestor',
      '        RectangleCanvasDrawable (Rectangle)   Rectangle [Trail 2.0]',
    ]);
  });

  test.each<[string, NodeOptions]>([
    ['', {}],
    ['invis I-invis I-rel-invis I-self-invis', { visible: false }],
    ['nofit-ancestor nofit-self unpickable', { preventFit: true, pickable: false }],
    ['pickable hits clipArea mouseArea', { pickable: true, clipArea: Shape.circle(1), mouseArea: Bounds2.EVERYTHING }],
    ['hits touchArea inputListeners', { touchArea: Bounds2.EVERYTHING, inputListeners: [{}] }],
    ['renderer:dom layerSplit opacity:0.5', { renderer: 'dom', layerSplit: true, opacity: 0.5 }],
    ['boundsListen:1:1 translated', { maxWidth: 9, x: 5 }],
  ])('flags "%s"', (flags, options) => {
    const node = new Node(options);
    const { textContent } = instanceLineOf(show([node]), node);
    // Captures everything between the node's second number and its trail, so a flag too many or in
    // another order fails as well. The optional blank lets a node without flags yield an empty
    // string.
    expect(textContent!.match(/^\d+ Node \d+ (.*?) ?\[Trail/)![1]).toBe(flags);
  });

  test('between two updates it shows what is dirty, and where a node stands now', () => {
    const [shown, hidden] = [box({ x: 5 }), box({ visible: false, renderer: 'canvas' })];
    const display = show([shown, hidden]);
    shown.fill = 'blue';
    // Moves the shown box from index 0 to 1 without an update, so the report has to say "Trail 1"
    // although its instance was made at 0.
    display.rootNode.insertChild(0, new Node());

    const line = instanceLineOf(display, shown);
    expect(line.textContent).toMatch(/\[Trail 1\] S\[.*\] [\da-f]+ \(f\) self:RectangleSVGDrawable#\d+ \[x\]$/);
    expect(line.querySelector<HTMLElement>('[title]')!.title).toBe('1 0 5\n0 1 0\n0 0 1');
    expect([line, instanceLineOf(display, hidden)].map((each) => each.querySelectorAll('strong').length)).toEqual([
      1, 0,
    ]);
  });

  test('drawables at or below a node that prevents fitting are marked', () => {
    // Neither box prevents fitting itself: one is marked through its parent, and the other shows
    // that a sibling stays unmarked.
    const [free, below] = [box(), box()];
    const layer = new Node({ preventFit: true, layerSplit: true, children: [below] });
    const display = show([free, layer]);
    const isMarked = (node: Node) => instanceLineOf(display, node).textContent!.endsWith(' [no-fit]');
    expect([free, layer, below].map(isMarked)).toEqual([false, true, true]);
  });

  test('its page is written into an empty window, and no text of the scene becomes markup', async () => {
    const markup = '<img>';
    // A class expression under a computed key takes that key as its name, so the markup reaches
    // the report as a class name, besides the text and the cursor.
    const { [markup]: OddlyNamed } = { [markup]: class extends Rectangle {} };
    const display = show([new Text(markup), new OddlyNamed()], { defaultCursor: markup });
    const popup = catchPopup();
    display.popupDebug();

    const page = await popup;
    // No arguments means no address, so the window starts empty.
    expect(window.open).toHaveBeenCalledWith();
    expect([page.title, page.querySelector('img')]).toEqual(['Vellar Debug Snapshot', null]);
    expect(page.body.textContent).toContain('cursor:<img>');
  });
});

test('the debug log tells of instances, blocks, bounds, pointers and what screen readers get', () => {
  const lines: string[] = [];
  // Console styling uses %c as a placeholder; without it the lines compare as plain text, and the
  // style arguments are ignored.
  vi.spyOn(vellar, 'logFunction').mockImplementation((text) => lines.push(text.replaceAll('%c', '')));
  // Must come before the display is built, because the making of instances is among the lines
  // expected.
  vellar.enableLogging(['Instance', 'stitch', 'FittedBlock', 'CanvasBlock', 'bounds', 'input', 'hitTest', 'a11y']);

  const button = box({ tagName: 'button', pickable: true, x: 30 });
  const picture = box({ renderer: 'canvas' });
  const display = show([button, new Node({ children: [picture], layerSplit: true })]);
  new TestPointer(display).down(35, 5);
  // Logging is state of the shared vellar object that restoring the mocks does not reset.
  vellar.disableLogging();

  const instance = button._instances[0];
  const trail = instance.trail.toDebugString();
  const canvas = picture._instances[0].selfDrawable!.parentDrawable;
  // Other lines may appear and the order is free; only the presence of these is checked.
  expect(lines).toEqual(
    expect.arrayContaining([
      `[Instance] made ${instance}`,
      `[Stitch] ${display.rootNode}: svg(${button}) [canvas(${picture})]`,
      `[FittedBlock] ${canvas} covers [x:(0,24),y:(0,24)]`,
      `[Canvas] repainted ${canvas}`,
      `[bounds] ${button} [x:(30,50),y:(0,20)]`,
      expect.stringMatching(/^\[Input\] .* pointerdown$/),
      '[Pointer] Mouse came',
      `[hitTest] Vector2(35, 5) hits ${trail}`,
      `[EventDispatch] Mouse down ${trail}`,
      `[AccessibleInstance] made ${button.accessibleInstances[0]}`,
    ]),
  );
});

test('inspect leaves the display and its scene in the local storage', () => {
  const display = create([box()]);
  display.inspect();
  const snapshot = JSON.parse(localStorage.getItem('vellarSnapshot')!);
  // Removed before the expectation, so that a failure leaves nothing behind in the storage.
  localStorage.removeItem('vellarSnapshot');
  expect(snapshot).toMatchObject({ type: 'Display', width: 120, tree: { rootNodeId: display.rootNode.id } });
});

test.each([
  ['blue', BLUE],
  [null, CLEAR],
])('a snapshot paints the scene on the background %s', async (backgroundColor, background) => {
  const display = show([box({ x: 10 })], { backgroundColor });
  // The box now covers x from 100 to 120 and y from 40 to 60, so (119, 59) is red and (0, 0) is
  // background. No update follows, so the snapshot has to take in the move itself.
  display.rootNode.setTranslation(90, 40);
  const [onSnapshot, onURL] = [vi.fn(), vi.fn()];
  display.canvasSnapshot(onSnapshot);
  display.canvasDataURL(onURL);
  // The recorded calls are read at once, so both methods must call back before they return.
  for (const pixels of [onSnapshot.mock.calls[0][1], await readPixels(onURL.mock.calls[0][0])]) {
    expect([pixels.width, pixelAt(pixels, 119, 59), pixelAt(pixels, 0, 0)]).toEqual([120, RED, background]);
  }
});

describe('a capture of the page', () => {
  const capture = async (display: Display) =>
    readPixels((await new Promise<string | null>((resolve) => display.foreignObjectRasterization(resolve)))!);

  test('shows every renderer as it was at the call, also WebGL that the browser has already shown', async () => {
    const boxes = (['svg', 'canvas', 'dom', 'webgl'] as const).map((renderer, i) => box({ renderer, x: 30 * i }));
    const layer = new Node({ children: [box({ renderer: 'canvas' })], cssTransform: true, opacity: 0.5, y: 30 });
    const display = show([...boxes, layer, new Text('Ω → λ', { fontSize: 20, x: 40, y: 50 })], {
      backgroundColor: 'white',
    });
    // The offset within the page must not shift what is captured.
    Object.assign(display.domElement.style, { left: '30px', top: '10px' });
    const shown = await photograph(display.domElement);

    // Deliberately not awaited: the capture starts here, and the scene is emptied while it is
    // pending. Awaiting it here would no longer test that the contents are taken at the call.
    const captured = capture(display);
    display.rootNode.removeAllChildren();
    display.updateDisplay();
    expect(countDifferences(await captured, shown)).toBe(0);
    // The WebGL box spans x from 90 to 110. Checking it in the photograph rules out that both
    // pictures agree only because it is absent from each.
    expect(pixelAt(shown, 100, 10)).toEqual(RED);
  });

  test('shows nothing of the parallel document', async () => {
    const display = show([new Node({ tagName: 'button', innerContent: 'Reset' })], { backgroundColor: 'blue' });
    expect(pixelAt(await capture(display), 20, 0)).toEqual(BLUE);
  });

  test('takes linked pictures along, and is not held up by one that fails', async () => {
    // A blob address made from a red box serves as the linked picture, so no network is needed.
    const url = await new Promise<string>((resolve) =>
      box().toCanvas((canvas) => canvas.toBlob((file) => resolve(URL.createObjectURL(file!))), 0, 0, 20, 20),
    );
    const size = { initialWidth: 20, initialHeight: 20 };
    // The third address was never registered, so its picture cannot load. If the capture waited
    // for it forever, the test would time out.
    const display = show([
      new Image(url, size),
      new Image(url, { ...size, renderer: 'dom', x: 30 }),
      new Image(`${url}-missing`, { ...size, x: 60 }),
    ]);
    const pixels = await capture(display);
    expect([pixelAt(pixels, 10, 10), pixelAt(pixels, 40, 10)]).toEqual([RED, RED]);
  });

  test('is null for an element that is no well-formed XML', async () => {
    const element = document.createElement('div');
    // XML forbids the null character even in escaped form, so the serialised element cannot be
    // read back as an image.
    element.textContent = '\u0000';
    expect(await new Promise((resolve) => Display.elementToSVGDataURL(element, 10, 10, resolve))).toBeNull();
  });

  test('opens as an image in an empty window', async () => {
    const popup = catchPopup();
    show([box()]).popupRasterization();
    const pixels = await readPixels((await popup).querySelector('img')!.src);
    // The image has the size of the display, not that of the 20 by 20 box in it.
    expect([pixels.width, pixels.height, pixelAt(pixels, 10, 10)]).toEqual([120, 60, RED]);
  });
});
