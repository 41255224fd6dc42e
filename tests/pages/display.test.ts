/*
 * Checks how a display turns a tree of nodes into elements of the page, what later updates write
 * there, and what remains after disposal. Most scenes are built from `box`, `group` and `Painting`
 * and shown with `showRoot`, which has run a first update by the time it returns. Changes to nodes
 * reach the page with the next `updateDisplay`, so tests change, update and then read: pixels of a
 * canvas, records of written elements, or whole pictures. The last part applies random changes and
 * compares the display, frame by frame, with one that is built anew from the same nodes.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import { describePicture } from '#tests/support/describeDisplay';
import { countDifferences, photograph } from '#tests/support/photographs';
import seededRandom from '#tests/support/seededRandom';
import { closeScene, showRoot } from '#tests/support/showScene';
import BackboneDrawable from '#vellar/display/BackboneDrawable';
import Display from '#vellar/display/Display';
import Drawable from '#vellar/display/Drawable';
import Instance from '#vellar/display/Instance';
import RebuildStitcher from '#vellar/display/RebuildStitcher';
import Renderer, { type RendererName } from '#vellar/display/Renderer';
import CanvasNode, { type CanvasNodeOptions } from '#vellar/nodes/CanvasNode';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import DisplayedProperty from '#vellar/util/DisplayedProperty';
import LinearGradient from '#vellar/util/LinearGradient';

/** A green square that calls `onPaint` while it is painted. */
class Painting extends CanvasNode {
  onPaint = () => {};

  constructor(options?: CanvasNodeOptions) {
    // The options come last, so a caller can claim other bounds, while the square that is painted
    // stays 10 by 10. The test of content beyond all bounds relies on that.
    super({ canvasBounds: new Bounds2(0, 0, 10, 10), ...options });
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    // In CSS `lime` is the full green (0, 255, 0) that `GREEN` expects; `green` is darker.
    context.fillStyle = 'lime';
    context.fillRect(0, 0, 10, 10);
    this.onPaint();
  }
}

const RED = [255, 0, 0, 255];
const GREEN = [0, 255, 0, 255];
const CLEAR = [0, 0, 0, 0];

const box = (options?: RectangleOptions) => new Rectangle(0, 0, 10, 10, { fill: 'red', ...options });
const group = (children: Node[], options?: NodeOptions) => new Node({ children, ...options });

afterEach(() => {
  // Two calls are needed because restoring the spies does not put stubbed globals back. Either
  // would otherwise reach into the following tests.
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Updates, and reads the display's first canvas at a point of the display. */
function nextPixel(display: Display, x: number, y: number): number[] {
  display.updateDisplay();
  const canvas = display.domElement.querySelector('canvas')!;
  // A canvas may cover just its content and so begin away from the display's corner. The
  // difference of the two corners turns a point of the display into one of the canvas, as long as
  // one canvas pixel is one pixel of the page.
  const corner = canvas.getBoundingClientRect();
  const origin = display.domElement.getBoundingClientRect();
  return [...canvas.getContext('2d')!.getImageData(x + origin.x - corner.x, y + origin.y - corner.y, 1, 1).data];
}

/** What one update writes to the page. */
function writesOfUpdate(display: Display): string[] {
  // The callback stays empty because `takeRecords` hands over the records directly after the
  // update, before the observer would deliver them. They must be taken before `disconnect`, which
  // drops what is pending.
  const observer = new MutationObserver(() => {});
  observer.observe(display.domElement, { attributes: true, childList: true, characterData: true, subtree: true });
  display.updateDisplay();
  const records = observer.takeRecords();
  observer.disconnect();
  return records.map(({ target, type, attributeName }) => `${target.nodeName} ${attributeName ?? type}`);
}

describe('the element', () => {
  test('is sized, clipped and colored by the first update, and follows later changes', () => {
    const display = showRoot(new Node(), { width: 640, height: 480, backgroundColor: new Color(0, 0, 255) });
    const { style } = display.domElement;
    expect([style.clip, style.backgroundColor]).toEqual(['rect(0px, 640px, 480px, 0px)', 'rgb(0, 0, 255)']);

    const sizes: string[] = [];
    display.on('displaySize', ({ width, height }) => sizes.push(`${width}x${height}`));
    // The width is 640 already, so this announces nothing and `sizes` gets a single entry.
    display.width = 640;
    display.width = 300;
    display.backgroundColor = null;
    display.updateDisplay();
    expect(sizes).toEqual(['300x480']);
    expect([style.width, style.height, style.backgroundColor]).toEqual(['300px', '480px', '']);

    display.setSceneCursor('vellar-grab-pointer');
    expect(style.cursor).toBe('grab');
  });

  test('can be a container of the page, which gives the size and keeps its children', () => {
    const container = document.body.appendChild(document.createElement('div'));
    container.style.width = '800px';
    // A comment takes up no room, so the container has a width of 800 and no height to give, and
    // the display stays 480 high. The comment must also survive the disposal.
    const note = container.appendChild(document.createComment(''));
    const display = new Display(box(), { container });
    display.updateDisplay();
    expect([display.width, display.height, container.style.position]).toEqual([800, 480, 'relative']);
    display.dispose();
    expect([...container.childNodes]).toEqual([note]);
    container.remove();
  });

  test('as a container keeps the position that a style sheet gives it, and is left shown', () => {
    const host = document.body.appendChild(document.createElement('div'));
    host.innerHTML = '<style>.stage { position: absolute }</style><div class="stage"></div>';
    const container = host.querySelector('div')!;
    const display = new Display(new Node({ visible: false }), { container });
    display.updateDisplay();
    // The position comes from the style sheet and must not be overridden by an inline one. The
    // invisible root hides the container, and disposal has to undo that, since the container
    // outlives the display.
    expect([getComputedStyle(container).position, container.style.display]).toEqual(['absolute', 'none']);
    display.dispose();
    expect(container.style.display).toBe('');
    host.remove();
  });

  test('holds overlays above all blocks', () => {
    const display = showRoot(group([box(), box({ renderer: 'canvas' }), box()]));
    const overlays = [0, 1].map(() => ({ domElement: document.createElement('div'), update: vi.fn() }));
    // The second argument makes the display the `this` of each call. The three blocks end at
    // z-index 60, so the overlays follow from 61 on.
    overlays.forEach(display.addOverlay, display);
    display.updateDisplay();
    // The first is the focus overlay.
    expect(display._overlays.map(({ domElement }) => domElement.style.zIndex)).toEqual(['61', '62', '63']);
    expect(overlays[1].update).toHaveBeenCalledOnce();
  });

  test('after disposal nothing listens, asks for frames or stays on the page', async () => {
    const leaf = box({ renderer: 'canvas', cssTransform: true });
    const root = group([box(), group([leaf, box({ renderer: 'dom' })], { opacity: 0.5 })]);
    // The spy calls through and is set before the display exists, so it records each node and
    // listener from the first update on. After closing, those nodes are asked whether the listener
    // is still there.
    const listen = vi.spyOn(Node.prototype, 'onStatic');
    const display = showRoot(root);
    const overlay = { domElement: document.createElement('div'), update() {}, dispose: vi.fn() };
    const step = vi.fn();
    display.addOverlay(overlay);
    display.updateOnRequestAnimationFrame(step);
    display.resizeOnWindowResize();
    closeScene(display);

    // A resize listener that was left behind would overwrite this width, and a loop left running
    // would get its chance in the frame that is awaited below.
    display.width = 1;
    window.dispatchEvent(new globalThis.Event('resize'));
    await new Promise(requestAnimationFrame);
    const stillListening = listen.mock.calls.filter(([name, listener], index) =>
      (listen.mock.contexts[index] as Node).hasStaticListener(name, listener),
    );
    expect(stillListening).toEqual([]);
    expect([display.width, step.mock.calls.length, overlay.dispose.mock.calls.length]).toEqual([1, 1, 1]);
    expect([display.domElement.children.length, leaf._instances.length, leaf._drawables.length]).toEqual([0, 0, 0]);
  });
});

describe('the cost of a frame', () => {
  test('without changes nothing is written and no canvas is cleared', () => {
    const gradient = new LinearGradient(0, 0, 10, 0).addColorStop(0, 'red').addColorStop(1, 'blue');
    const mixed = () => [box({ fill: gradient }), box({ renderer: 'canvas', opacity: 0.5 }), box({ renderer: 'dom' })];
    const display = showRoot(group([...mixed(), group(mixed(), { cssTransform: true, opacity: 0.5 })]));
    display.addOverlay({ domElement: document.createElement('div'), update() {} });
    // Takes in the new overlay first, so that the update measured next has nothing to do.
    display.updateDisplay();
    // Painting on a canvas leaves no mutation records, so a needless repaint would go unseen
    // without this spy.
    const clear = vi.spyOn(CanvasRenderingContext2D.prototype, 'clearRect');
    expect(writesOfUpdate(display)).toEqual([]);
    expect(clear).not.toHaveBeenCalled();
  });

  // Moving an element that is already in the page makes two `childList` records, one for taking it
  // out and one for putting it in. Two records therefore mean that a single group moved. In the
  // last row both steps happen before the update, which finds the old order and writes nothing.
  test.each<[string, (boxes: Node[], root: Node) => void, string[]]>([
    ['a move', (boxes) => boxes[20].setX(30), ['g transform']],
    ['a fade', (boxes) => boxes[20].setOpacity(0.5), ['g opacity']],
    ['hiding', (boxes) => boxes[20].setVisible(false), ['g style']],
    ['bringing to the front', (boxes) => boxes[1].moveToFront(), ['g childList', 'g childList']],
    ['sending to the back', (boxes) => boxes[49].moveToBack(), ['g childList', 'g childList']],
    ['removing and putting back', (boxes, root) => root.removeChild(boxes[7]).insertChild(7, boxes[7]), []],
  ])('%s among many boxes touches one group', (_, change, writes) => {
    const boxes = Array.from({ length: 50 }, (_, x) => box({ x }));
    const root = group(boxes);
    const display = showRoot(root);
    change(boxes, root);
    expect(writesOfUpdate(display)).toEqual(writes);
  });

  test('a subtree that is excluded from the start costs nothing until it shows, and then shows as it is by then', () => {
    const early = box();
    const screen = new Node({ children: [early], visible: false, excludeInvisible: true });
    const display = showRoot(new Node({ children: [screen] }));
    screen.addChild(box());
    display.updateDisplay();
    // As long as its parent is excluded, the node has no instances at all, so the box added in the
    // meantime costs nothing either.
    expect(early.instances).toEqual([]);

    screen.visible = true;
    display.updateDisplay();
    expect(display.domElement.querySelectorAll('rect')).toHaveLength(2);
  });

  test('a layer that CSS places moves without being painted again', () => {
    const painting = new Painting({ x: 5 });
    const layer = group([painting], { cssTransform: true });
    const display = showRoot(group([layer]));
    // Set after the first painting, so it counts later ones. The square moves from x = 5 to 40 + 5
    // = 45, and the pixel at 50 turns green without a call.
    painting.onPaint = vi.fn();
    layer.x = 40;
    expect(nextPixel(display, 50, 5)).toEqual(GREEN);
    expect(painting.onPaint).not.toHaveBeenCalled();
  });
});

describe('blocks', () => {
  test('merge and split, and keep their elements and their place in the stack', () => {
    const nodes = [box({ renderer: 'canvas' }), box({ renderer: 'canvas' }), box(), box({ renderer: 'canvas' })];
    const root = group(nodes);
    const display = showRoot(root);
    const canvas = display.domElement.querySelector('canvas');
    // Updates and sums up the blocks, such as `canvas(a b) svg(c)`, followed by their z-indices
    // from bottom to top.
    const next = () => {
      display.updateDisplay();
      const zIndices = display._rootBackbone!.blocks.map((block) => block.domElement.style.zIndex);
      return `${display._rootBackbone!.describeBlocks((node) => 'abcd'[nodes.indexOf(node as Rectangle)])} ${zIndices}`;
    };
    expect(next()).toBe('canvas(a b) svg(c) canvas(d) 20,40,60');
    // With the SVG box gone the two canvas runs touch and merge into the lower block. When the box
    // returns behind `a`, that block keeps `a` and a new one takes `b` and `d`.
    root.removeChild(nodes[2]);
    expect(next()).toBe('canvas(a b d) 20');
    root.insertChild(1, nodes[2]);
    expect(next()).toBe('canvas(a) svg(c) canvas(b d) 20,40,60');
    nodes[1].renderer = 'dom';
    // The new block finds room between 40 and 60 and gets 50, so its neighbors keep their numbers.
    expect(next()).toBe('canvas(a) svg(c) dom(b) canvas(d) 20,40,50,60');
    expect(display._rootBackbone!.blocks[0].domElement).toBe(canvas);
    // The number 7 has three bits set, one for each of the three kinds of renderer in use.
    expect(display.getUsedRenderersBitmask()).toBe(7);
  });

  test('are pushed up the stack when there is no room between them', () => {
    const layer = showRoot(group([0, 1, 2].map(() => box({ renderer: 'dom' }))))._rootBackbone!;
    // Blocks must rise strictly. The second, at 0, is not above 20 and goes to 40; that puts the
    // third, at 21, too low as well, and it goes to 60.
    layer.blocks[1].zIndex = 0;
    layer.blocks[2].zIndex = 21;
    layer.reindexBlocks();
    expect(layer.blocks.map((block) => block.zIndex)).toEqual([20, 40, 60]);
  });

  test('cover their content, or the whole display while a node prevents that', () => {
    const content = new Rectangle(10.2, 5.7, 9.9, 3.3, { fill: 'red' });
    const root = group([content]);
    const display = showRoot(root);
    const svg = display.domElement.querySelector('svg')!;
    const nextFit = () => {
      display.updateDisplay();
      const size = `${svg.getAttribute('width')}x${svg.getAttribute('height')}`;
      return [size, svg.style.transform, svg.lastElementChild!.getAttribute('transform')];
    };
    // The content spans 10.2 to 20.1 across and 5.7 to 9 down, which rounds out to 10 to 21 and 5
    // to 9. With 4 more on each side the block runs from 6 to 25 and from 1 to 13, so it is 19 by
    // 12. The group inside is moved back by (6, 1) to make up for the block's own place.
    const fitted = ['19x12', 'matrix(1, 0, 0, 1, 6, 1)', 'translate(-6,-1)'];
    expect(nextFit()).toEqual(fitted);
    root.preventFit = true;
    expect(nextFit()).toEqual(['300x200', '', null]);
    root.preventFit = false;
    expect(nextFit()).toEqual(fitted);
    // An empty child is enough: a node that prevents the fit counts for the whole block, even
    // without content of its own. The block then also follows the new width of the display.
    content.addChild(new Node({ preventFit: true }));
    display.width = 70;
    expect(nextFit()).toEqual(['70x200', '', null]);
    content.removeAllChildren();
    expect(nextFit()).toEqual(fitted);
  });

  test('make room for a path that is given bounds', () => {
    const path = new Path('M10 10 H50 V50 Z', { fill: 'red', boundsMethod: 'none' });
    const display = showRoot(group([path], { renderer: 'canvas' }));
    // Until now the path claimed no bounds, so the fitted canvas had no reason to cover it. The
    // pixel at (45, 15) lies inside the triangle, far from its first corner.
    path.boundsMethod = 'accurate';
    expect(nextPixel(display, 45, 15)).toEqual(RED);
  });

  test.each([1, 1.5, 2, 2.625, 3])(
    'at %f device pixels a pixel, those of a canvas lie on those of the screen',
    (ratio) => {
      vi.stubGlobal('devicePixelRatio', ratio);
      // The fit starts at 5 and is 23 wide. The red box starts on a whole device pixel at each of the ratios.
      const content = [new Rectangle(9, 9, 11, 11), new Rectangle(16, 16, 8, 8, { fill: 'red' })];
      const display = showRoot(group(content, { renderer: 'canvas' }));
      const canvas = display.domElement.querySelector('canvas')!;
      const left = new DOMMatrix(canvas.style.transform).e * ratio;
      expect(left).toBeCloseTo(Math.floor(5 * ratio));
      expect(Number.parseFloat(canvas.style.width) * ratio).toBeCloseTo(canvas.width);

      // Reads the last column before the red box and its first one. Clear next to full red shows
      // that the edge is not smeared over two pixels. Two thirds of the height falls inside the
      // red box.
      const { data } = canvas
        .getContext('2d')!
        .getImageData(16 * ratio - Math.round(left) - 1, canvas.height / 1.5, 2, 1);
      expect([...data]).toEqual([...CLEAR, ...RED]);
    },
  );
});

describe('opacity, clips and visibility', () => {
  test('a layer inside a node that fades later shows the opacity once', () => {
    const parent = group([box({ layerSplit: true })]);
    const display = showRoot(group([parent]));
    parent.opacity = 0.5;
    display.updateDisplay();
    const opacities = [...display.domElement.querySelectorAll('*')].map((it) => Number(getComputedStyle(it).opacity));
    // Opacities of nested elements multiply. If both the parent and the layer inside it wrote 0.5,
    // the product would be 0.25.
    expect(opacities.reduce((a, b) => a * b)).toBe(0.5);
  });

  test("a translucent node is not cut by its neighbor's clip", () => {
    // If the clip of the first box were still in force, the second one, at (20, 20), would not
    // appear at all. Half of 255 is 127.5, so an alpha of 127 or 128 is accepted.
    const children = [box({ clipArea: Shape.rect(0, 0, 10, 10) }), box({ x: 20, y: 20, opacity: 0.5 })];
    const [red, , , alpha] = nextPixel(showRoot(group(children, { renderer: 'canvas' })), 25, 25);
    expect(red).toBe(255);
    expect(Math.abs(alpha - 128)).toBeLessThanOrEqual(1);
  });

  test.each<[string, () => Node]>([
    ['inside another', () => group([box({ x: -15 }), box({ x: 10, y: 10, opacity: 0.999 })])],
    [
      'beyond the bounds that it claims',
      () => group([box({ x: 10, y: 10 })], { localBounds: new Bounds2(19, 19, 20, 20) }),
    ],
    [
      'beyond all bounds',
      () => new Painting({ x: 10, y: 10, canvasBounds: new Bounds2(9, 9, 10, 10), preventFit: true }),
    ],
  ])('a translucent node in a canvas is drawn whole and in its place: %s', (_, create) => {
    // The node stands at (400, 200), and a parent moves it back by (380, 180), so it ends at (20,
    // 20). Any step that forgets one of the two transforms puts it elsewhere. The content at (10,
    // 10) then begins at 30, which makes (31, 31) painted and (28, 28) clear.
    const faded = group([create()], { x: 400, y: 200, opacity: 0.5 });
    const children = [box({ y: 60 }), box({ x: 60 }), group([faded], { x: -380, y: -180 })];
    const display = showRoot(group(children, { renderer: 'canvas' }));
    // A precision of -1 accepts values less than 5 away from 128, which leaves room for rounding
    // in nested layers.
    expect(nextPixel(display, 31, 31)[3]).toBeCloseTo(128, -1);
    expect(nextPixel(display, 28, 28)).toEqual(CLEAR);
  });

  test('a clip holds in every block below it, also after it changed and across a CSS transform', () => {
    const layer = group([box({ renderer: 'canvas', scale: 5 })], { cssTransform: true });
    // The hidden box with a layer split makes for a second SVG block, so the same clip has to be
    // written in two blocks.
    const clipped = group([box({ layerSplit: true, visible: false }), box(), layer], {
      clipArea: Shape.rect(0, 0, 20, 50),
    });
    const display = showRoot(group([clipped]));
    expect([nextPixel(display, 15, 5), nextPixel(display, 25, 5)]).toEqual([RED, CLEAR]);
    clipped.clipArea = Shape.rect(0, 0, 30, 50);
    expect(nextPixel(display, 25, 5)).toEqual(RED);
    // The clip belongs to the parent and ends at x = 30, wherever the layer goes. The moved layer
    // must therefore still show red at 25 and nothing at 35.
    layer.x = 10;
    expect([nextPixel(display, 25, 5), nextPixel(display, 35, 5)]).toEqual([RED, CLEAR]);

    const clips = [...display.domElement.querySelectorAll('clipPath')];
    // References to a clip go by an id that counts for the whole page, so two blocks may not use
    // the same one.
    expect(new Set(clips.map((clip) => clip.id)).size).toBe(2);
    expect(clips.map((clip) => (clip.firstChild as SVGPathElement).getBBox().width)).toContain(30);

    // A scale of 0 has no inverse, so the parent's clip cannot be converted into the layer's
    // coordinates. The update must get through all the same.
    layer.setMatrix(Matrix3.scaling(0, 1));
    expect(() => display.updateDisplay()).not.toThrow();
  });

  test('instances announce a change of visibility, children first', () => {
    const child = box();
    const parent = group([child]);
    const display = showRoot(group([parent]));
    const names = ['visibility', 'relativeVisibility', 'selfVisibility'] as const;
    const heard: string[] = [];
    for (const [who, node] of Object.entries({ parent, child })) {
      for (const name of names) {
        node._instances[0].on(name, () => heard.push(`${who} ${name}`));
      }
    }
    parent.visible = false;
    display.updateDisplay();
    expect(heard).toEqual(['child', 'parent'].flatMap((who) => names.map((name) => `${who} ${name}`)));
  });
});

test.each<RendererName>(['svg', 'canvas', 'dom', 'webgl'])(
  "the root node's own transform counts like that of any other node, %s",
  async (renderer) => {
    const pictures: ImageData[] = [];
    // The same scene is shown once as the root and once inside a plain group, which should make no
    // difference to a single pixel.
    for (const isRoot of [true, false]) {
      const button = box({ tagName: 'button' });
      // The boxes overlap, so fading them one by one instead of as a group would let red shine
      // through the blue one.
      const faded = group([box(), box({ x: 4, y: 4, fill: 'blue' })], { x: 20, opacity: 0.5 });
      const placed = group([box()], { x: 20, y: 20, cssTransform: true });
      const clipArea = Shape.rect(-4, -4, 31, 50);
      const scene = group([button, faded, placed], { renderer, scale: 3, clipArea });
      const display = showRoot(isRoot ? scene : group([scene]));
      display.initializeEvents();
      button.focus();
      // The transform changes after the first update, so the picture depends on how a change is
      // carried over and not just on the first drawing.
      scene.mutate({ x: 90, y: 20, rotation: 0.5 });
      display.updateDisplay();
      // The picture has to be finished before the scene is closed, which is why it is awaited
      // here.
      pictures.push(await photograph(display.domElement));
      closeScene(display);
    }
    expect(countDifferences(pictures[0], pictures[1])).toBe(0);
  },
);

describe('changes made while painting', () => {
  test('are drawn by the next update, and so are later ones', () => {
    const [mover, moved] = [new Painting(), new Painting({ y: 20 })];
    const display = showRoot(group([mover, moved]));
    mover.onPaint = () => {
      // Replaces itself first, so the other square is moved during one painting only and the later
      // updates run undisturbed.
      mover.onPaint = () => {};
      moved.x = 30;
    };
    // The first update has painted this square already, so without a new invalidation `onPaint`
    // would not be called.
    mover.invalidatePaint();
    display.updateDisplay();
    expect(nextPixel(display, 35, 25)).toEqual(GREEN);
    moved.x = 60;
    expect([nextPixel(display, 35, 25), nextPixel(display, 65, 25)]).toEqual([CLEAR, GREEN]);
  });

  test('a node that keeps invalidating itself is painted once a frame', () => {
    const painting = new Painting();
    painting.onPaint = vi.fn(() => painting.invalidatePaint());
    showRoot(group([painting])).updateDisplay();
    // One painting comes from the first update inside `showRoot` and one from the call above.
    // Invalidating during either must not start another round within the same update.
    expect(painting.onPaint).toHaveBeenCalledTimes(2);
  });

  test('an update from inside an update is refused, and the other blocks are drawn in the next frame', () => {
    const [painting, other] = [new Painting(), box()];
    const display = showRoot(group([painting, other]));
    // The inner call throws, and its error comes out of the outer update. The following update
    // must run normally and bring the other box up to date.
    painting.onPaint = () => display.updateDisplay();
    painting.invalidatePaint();
    other.fill = 'blue';
    expect(() => display.updateDisplay()).toThrow('the next frame draws it');
    display.updateDisplay();
    expect(display.domElement.querySelector('rect')!.style.fill).toBe('blue');
  });

  test('wait while the display is paused for debugging', () => {
    const root = new Node();
    const display = showRoot(root);
    root.addChild(box());
    vi.stubGlobal('vellarDebugPause', true);
    expect(writesOfUpdate(display)).toEqual([]);
    // The update that was held back is not lost: once the pause ends, the added box is written.
    vi.unstubAllGlobals();
    expect(writesOfUpdate(display)).not.toEqual([]);
  });
});

describe('after an error in the middle of an update', () => {
  const fail = () => {
    throw new Error('failed');
  };
  // Fails at the first call and does nothing afterwards, so just one update is disturbed.
  const failOnce = () => vi.fn().mockImplementationOnce(fail);
  const unreadable = () => new LinearGradient(0, 0, 10, 0).addColorStop(0, 'no color');

  test.each<[string, (node: Rectangle) => unknown]>([
    ['a bounds listener', (node) => [node.on('bounds', failOnce()), node.setX(5)]],
    ['a listener for new instances', (node) => [node.on('addedInstance', failOnce()), node.setCSSTransform(true)]],
    ['a listener for removed instances', (node) => [node.on('removedInstance', failOnce()), node.detach()]],
    ['a visibility listener', (node) => [node._instances[0].on('visibility', failOnce()), node.setVisible(false)]],
    ['a kind without its drawable', (node) => Object.assign(node, { createDOMDrawable: fail }).setRenderer('dom')],
    ['a paint that cannot be read', (node) => node.setFill(unreadable())],
  ])('from %s, the rest of the scene goes on', (_, spoil) => {
    const [culprit, inner, other] = [box(), box({ renderer: 'canvas' }), box()];
    const neighbors = group([other, inner]);
    const root = group([group([culprit]), neighbors]);
    const display = showRoot(root);
    spoil(culprit);
    // These changes wait for the same update as the failing node, so they show whether its error
    // keeps others from being carried out.
    root.insertChild(0, box({ renderer: 'canvas' }));
    other.fill = 'blue';
    inner.visible = false;
    expect(() => display.updateDisplay()).toThrow();

    display.updateDisplay();
    // The fill has been drawn and the hidden box is no longer displayed, although the update
    // before broke off.
    expect([other._drawables[0].dirty, inner.wasDisplayed(display)]).toEqual([false, false]);
    culprit.detach();
    neighbors.addChild(box({ renderer: 'dom' }));
    display.updateDisplay();
    // The repaired display must look like one that is built from the same tree without any error.
    expect(describePicture(display.domElement)).toBe(describePicture(showRoot(root).domElement));
    expect([culprit._instances, culprit._drawables]).toEqual([[], []]);
  });
});

describe('instances', () => {
  test('a node that is added where it is hidden, or that changes trails, is never taken for shown or gone', () => {
    const [node, hidden, first, second] = [box(), group([], { visible: false }), group([]), group([])];
    const display = showRoot(group([hidden, first, second]));
    const values: boolean[] = [];
    new DisplayedProperty(node, display).lazyLink((value) => values.push(value));
    // The steps add the node where it is hidden, show it, move it from one parent to another
    // between two updates, and swap which of its parents is visible. Just the second step changes
    // whether it is displayed, hence a single `true`; the link is lazy and does not report the
    // starting value.
    const steps = [
      () => hidden.addChild(node),
      () => first.addChild(node),
      () => [first.removeChild(node), second.addChild(node)],
      () => [second.setVisible(false), hidden.setVisible(true)],
    ];
    for (const step of steps) {
      step();
      display.updateDisplay();
    }
    expect(values).toEqual([true]);
  });

  test('a transform listener that was left on one does not follow it into its next life', () => {
    const first = box();
    const root = group([first]);
    const display = showRoot(root);
    const listener = vi.fn();
    first._instances[0].relativeTransform.addListener(listener);
    // The pool must have room for the instance.
    (Instance as unknown as { pool: Instance[] }).pool.length = 0;
    // The instance of the first box goes back to the pool with the listener still on its
    // transform. The next box may receive that instance, and its own moves must not reach the old
    // listener.
    root.removeChild(first);
    display.updateDisplay();

    const second = box({ renderer: 'canvas', x: 30 });
    root.addChild(second);
    expect(nextPixel(display, 35, 5)).toEqual(RED);
    second.x = 50;
    expect(nextPixel(display, 55, 5)).toEqual(RED);
    expect(listener).not.toHaveBeenCalled();
  });
});

describe('random changes', () => {
  const SEEDS = 30;
  const FRAMES = 30;
  const NODE_COUNT = 14;

  /** Nodes become children of earlier nodes only, so they share subtrees freely and never close a circle. */
  function createWorld(seed: number) {
    const random = seededRandom(seed);
    // A hard edge, since a canvas dithers a smooth gradient by the place of each pixel.
    const gradient = new LinearGradient(0, 0, 10, 0).addColorStop(0.5, 'red').addColorStop(0.5, 'blue');
    const lateChanges: (() => void)[] = [];
    // Runs one waiting change, the last one added, or nothing when none waits. The hooks below
    // call it in the middle of an update, so ordinary updates stay undisturbed as long as the list
    // is empty.
    const changeLate = () => lateChanges.pop()?.();
    const createPainting = () => Object.assign(new Painting(), { onPaint: changeLate });
    const nodes = Array.from({ length: NODE_COUNT }, (_, index): Node => {
      // The first three nodes are plain, which gives the two displays simple roots. Listing `box`
      // three times makes it more frequent.
      const kinds = index < 3 ? [() => new Node()] : [() => new Node(), box, box, box, createPainting];
      return random.pick(kinds)();
    });

    for (const node of nodes) {
      node.on('removedInstance', changeLate);
      node.on('addedInstance', (instance) => {
        instance.on('visibility', changeLate);
        changeLate();
      });
    }

    function insert(): void {
      const index = random.integer(1, NODE_COUNT - 1);
      // The upper limit is itself drawn, which favors early nodes. For index 5 it is 0 to 4:
      // parent 0 is possible with each of the five limits, parent 4 with one. A parent is thus
      // always earlier than its child.
      const [parent, child] = [nodes[random.integer(0, random.integer(0, index - 1))], nodes[index]];
      if (!parent.hasChild(child) && child._parents.length < 2) {
        parent.insertChild(random.integer(0, parent._children.length), child);
      }
    }
    // Entries that stand here more than once are picked more often. `insert` ignores the node that
    // it is given and picks its own pair.
    const changes: ((node: Node) => unknown)[] = [
      insert,
      insert,
      insert,
      (node) => node._parents[0]?.removeChild(node),
      (node) => node.setChildren(node.getChildren().sort(() => random.number(-1, 1))),
      (node) => node.setVisible(random.chance(0.7)),
      (node) => node.setExcludeInvisible(random.chance(0.6)),
      (node) => node.setRenderer(random.pick([null, null, 'svg', 'canvas', 'canvas', 'dom'] as const)),
      (node) => node.setLayerSplit(random.chance(0.3)),
      (node) => node.mutate({ cssTransform: random.chance(0.3) }),
      (node) => node.setPreventFit(random.chance(0.2)),
      (node) => node.setOpacity(random.pick([1, 1, 0.5])),
      (node) => node.setClipArea(random.chance(0.4) ? Shape.rect(2, 2, random.integer(5, 30), 20) : null),
      (node) => node.setTranslation(random.integer(-5, 15), random.integer(-5, 15)),
      (node) => node instanceof Rectangle && node.setFill(random.pick(['red', 'blue', gradient])),
    ];
    for (let i = 0; i < NODE_COUNT * 2; i++) {
      insert();
    }
    return { random, nodes, lateChanges, change: () => random.pick(changes)(random.pick(nodes)) };
  }

  /** The drawables of a layer, found by walking the scene. */
  function expectedDrawables(instance: Instance): Drawable[] {
    expect(instance.children.map((child) => child.node.id)).toEqual(instance.node._children.map((child) => child.id));
    const included = instance.children.filter((child) => child.shouldIncludeInParentDrawables());
    // A node's own drawable comes before those of its children. A child with a group drawable adds
    // just that one, because its content belongs to a layer of its own and is checked there.
    return [
      ...(instance.selfDrawable ? [instance.selfDrawable] : []),
      ...included.flatMap((child) => child.groupDrawable ?? expectedDrawables(child)),
    ];
  }

  function checkLayer(layer: BackboneDrawable): void {
    const runs = layer.blocks.map((block) => Drawable.listToArray(block.firstDrawable, block.lastDrawable));
    expect(runs.flat().join()).toBe(expectedDrawables(layer.backboneInstance).join());
    // The root layer also holds the focus overlay and the parallel document.
    expect(layer.domElement.children.length).toBe(runs.length + (layer.isDisplayRoot ? 2 : 0));
    layer.blocks.forEach((block, index) => {
      const below = layer.blocks[index - 1];
      const holdsItsRun = runs[index].every((it) => it.parentDrawable === block && it.renderer === block.renderer);
      expect(holdsItsRun && block.drawableCount === runs[index].length).toBe(true);
      // Neighbors with the same renderer should have been merged into one block, except in the DOM
      // renderer, where they may stand side by side.
      expect(block.renderer !== below?.renderer || Renderer.isDOM(block.renderer)).toBe(true);
      expect(Number(block.domElement.style.zIndex)).toBeGreaterThan(below?.zIndex ?? 0);
      // A nested layer is itself a drawable in a block of the outer one, so the check goes down
      // into it.
      if (block.firstDrawable instanceof BackboneDrawable) {
        checkLayer(block.firstDrawable);
      }
    });
  }

  function showRebuilt(root: Node): Display {
    const { stitcher } = BackboneDrawable;
    // The stitcher is shared by all layers, so it is swapped just while the new display is built
    // and put back even if that fails. Otherwise the display under test would rebuild its blocks
    // too and the comparison would lose its meaning.
    BackboneDrawable.stitcher = new RebuildStitcher();
    try {
      return showRoot(root);
    } finally {
      BackboneDrawable.stitcher = stitcher;
    }
  }

  test.each(Array.from({ length: SEEDS }, (_, seed) => seed))('seed %i ends as a new display would', (seed) => {
    const { random, nodes, lateChanges, change } = createWorld(seed);
    const display = showRoot(nodes[0]);
    const nameOf = (node: Node) => String(nodes.indexOf(node));
    // Shares nodes and pools with the first, and is updated in the middle of its updates.
    const inner = showRoot(nodes[1]);

    for (let frame = 0; frame < FRAMES; frame++) {
      for (let count = random.integer(1, 6); count > 0; count--) {
        change();
      }
      if (random.chance(0.3)) {
        // Taken from the end of the list, these run as a change, an update of the other display,
        // and one more change, each at a different hook of the update below.
        lateChanges.push(change, () => inner.updateDisplay(), change);
        display.updateDisplay();
        // Whatever was not used is dropped, so the next update runs without interruptions and can
        // settle everything before the comparison.
        lateChanges.length = 0;
      }
      display.updateDisplay();
      checkLayer(display._rootBackbone!);

      const fresh = showRebuilt(nodes[0]);
      const [blocks, freshBlocks] = [display, fresh].map((each) => each._rootBackbone!.describeBlocks(nameOf));
      expect(blocks).toBe(freshBlocks);
      expect(describePicture(display.domElement)).toBe(describePicture(fresh.domElement));
      // Closed in each round, so that the nodes do not gather instances of displays that are no
      // longer needed.
      closeScene(fresh);
    }
    [display, inner].forEach(closeScene);
    // With both displays closed, an instance or drawable that is still listed at a node was never
    // released.
    expect(nodes.flatMap((node) => [...node._instances, ...node._drawables])).toEqual([]);
  });
});
