import { afterEach, describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import BackboneDrawable from '#vellar/display/BackboneDrawable';
import Display, { type DisplayOptions } from '#vellar/display/Display';
import Drawable from '#vellar/display/Drawable';
import type Instance from '#vellar/display/Instance';
import RebuildStitcher from '#vellar/display/RebuildStitcher';
import Renderer from '#vellar/display/Renderer';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import { describeBlocks, describePicture } from '../describeDisplay.ts';
import seededRandom from '../seededRandom.ts';

/** A green square that calls `onPaint` while it is painted. */
class Painting extends CanvasNode {
  onPaint = () => {};

  constructor(options?: NodeOptions) {
    super({ canvasBounds: new Bounds2(0, 0, 10, 10), ...options });
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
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
const displays: Display[] = [];

function show(root: Node, options?: DisplayOptions): Display {
  const display = new Display(root, { width: 100, height: 100, ...options });
  displays.push(display);
  document.body.append(display.domElement);
  display.updateDisplay();
  return display;
}

function disposeDisplays(): void {
  for (const display of displays.splice(0)) {
    display.dispose();
    display.domElement.remove();
  }
}

afterEach(() => {
  disposeDisplays();
  vi.restoreAllMocks();
});

/** Updates, and reads the display's first canvas at a point of the display. */
function nextPixel(display: Display, x: number, y: number): number[] {
  display.updateDisplay();
  const canvas = display.domElement.querySelector('canvas')!;
  const corner = canvas.getBoundingClientRect();
  const origin = display.domElement.getBoundingClientRect();
  return [...canvas.getContext('2d')!.getImageData(x + origin.x - corner.x, y + origin.y - corner.y, 1, 1).data];
}

/** What one update writes to the page. */
function writesOfUpdate(display: Display): string[] {
  const observer = new MutationObserver(() => {});
  observer.observe(display.domElement, { attributes: true, childList: true, characterData: true, subtree: true });
  display.updateDisplay();
  const records = observer.takeRecords();
  observer.disconnect();
  return records.map(({ target, type, attributeName }) => `${target.nodeName} ${attributeName ?? type}`);
}

describe('the element', () => {
  test('is sized, clipped and colored by the first update, and follows later changes', () => {
    const display = show(new Node(), { width: 640, height: 480, backgroundColor: new Color(0, 0, 255) });
    const { style } = display.domElement;
    expect([style.clip, style.backgroundColor]).toEqual(['rect(0px, 640px, 480px, 0px)', 'rgb(0, 0, 255)']);

    const sizes: string[] = [];
    display.on('displaySize', ({ width, height }) => sizes.push(`${width}x${height}`));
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
    const note = container.appendChild(document.createComment(''));
    const display = new Display(box(), { container });
    display.updateDisplay();
    expect([display.width, display.height, container.style.position]).toEqual([800, 480, 'relative']);
    display.dispose();
    expect([...container.childNodes]).toEqual([note]);
    container.remove();
  });

  test('holds overlays above all blocks', () => {
    const display = show(group([box(), box({ renderer: 'canvas' }), box()]));
    const overlays = [0, 1].map(() => ({ domElement: document.createElement('div'), update: vi.fn() }));
    overlays.forEach(display.addOverlay, display);
    display.updateDisplay();
    expect(overlays.map(({ domElement }) => domElement.style.zIndex)).toEqual(['61', '62']);
    expect(overlays[1].update).toHaveBeenCalledOnce();
  });

  test('after disposal nothing listens, asks for frames or stays on the page', async () => {
    const leaf = box({ renderer: 'canvas', cssTransform: true });
    const root = group([box(), group([leaf, box({ renderer: 'dom' })], { opacity: 0.5 })]);
    const listen = vi.spyOn(Node.prototype, 'onStatic');
    const display = show(root);
    const overlay = { domElement: document.createElement('div'), update() {}, dispose: vi.fn() };
    const step = vi.fn();
    display.addOverlay(overlay);
    display.updateOnRequestAnimationFrame(step);
    display.resizeOnWindowResize();
    disposeDisplays();

    display.width = 1;
    window.dispatchEvent(new Event('resize'));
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
    const display = show(group([...mixed(), group(mixed(), { cssTransform: true, opacity: 0.5 })]));
    display.addOverlay({ domElement: document.createElement('div'), update() {} });
    display.updateDisplay();
    const clear = vi.spyOn(CanvasRenderingContext2D.prototype, 'clearRect');
    expect(writesOfUpdate(display)).toEqual([]);
    expect(clear).not.toHaveBeenCalled();
  });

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
    const display = show(root);
    change(boxes, root);
    expect(writesOfUpdate(display)).toEqual(writes);
  });

  test('a layer that CSS places moves without being painted again', () => {
    const painting = new Painting({ x: 5 });
    const layer = group([painting], { cssTransform: true });
    const display = show(group([layer]));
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
    const display = show(root);
    const canvas = display.domElement.querySelector('canvas');
    const next = () => {
      display.updateDisplay();
      const zIndices = display._rootBackbone!.blocks.map((block) => block.domElement.style.zIndex);
      return `${describeBlocks(display, (node) => 'abcd'[nodes.indexOf(node as Rectangle)])} ${zIndices}`;
    };
    expect(next()).toBe('canvas(a b) svg(c) canvas(d) 20,40,60');
    root.removeChild(nodes[2]);
    expect(next()).toBe('canvas(a b d) 20');
    root.insertChild(1, nodes[2]);
    expect(next()).toBe('canvas(a) svg(c) canvas(b d) 20,40,60');
    nodes[1].renderer = 'dom';
    expect(next()).toBe('canvas(a) svg(c) dom(b) canvas(d) 20,40,50,60');
    expect(display._rootBackbone!.blocks[0].domElement).toBe(canvas);
    expect(display.getUsedRenderersBitmask()).toBe(7);
  });

  test('are pushed up the stack when there is no room between them', () => {
    const layer = show(group([0, 1, 2].map(() => box({ renderer: 'dom' }))))._rootBackbone!;
    layer.blocks[1].zIndex = 0;
    layer.blocks[2].zIndex = 21;
    layer.reindexBlocks();
    expect(layer.blocks.map((block) => block.zIndex)).toEqual([20, 40, 60]);
  });

  test('cover their content, or the whole display while a node prevents that', () => {
    const content = new Rectangle(10.2, 5.7, 9.9, 3.3, { fill: 'red' });
    const root = group([content]);
    const display = show(root);
    const svg = display.domElement.querySelector('svg')!;
    const nextFit = () => {
      display.updateDisplay();
      const size = `${svg.getAttribute('width')}x${svg.getAttribute('height')}`;
      return [size, svg.style.transform, svg.lastElementChild!.getAttribute('transform')];
    };
    const fitted = ['19x12', 'matrix(1, 0, 0, 1, 6, 1)', 'translate(-6,-1)'];
    expect(nextFit()).toEqual(fitted);
    root.preventFit = true;
    expect(nextFit()).toEqual(['100x100', '', null]);
    root.preventFit = false;
    expect(nextFit()).toEqual(fitted);
    content.addChild(new Node({ preventFit: true }));
    display.width = 70;
    expect(nextFit()).toEqual(['70x100', '', null]);
    content.removeAllChildren();
    expect(nextFit()).toEqual(fitted);
  });
});

describe('opacity, clips and visibility', () => {
  test('a layer inside a node that fades later shows the opacity once', () => {
    const parent = group([box({ layerSplit: true })]);
    const display = show(group([parent]));
    parent.opacity = 0.5;
    display.updateDisplay();
    const opacities = [...display.domElement.querySelectorAll('*')].map((it) => Number(getComputedStyle(it).opacity));
    expect(opacities.reduce((a, b) => a * b)).toBe(0.5);
  });

  test("a translucent node is not cut by its neighbour's clip", () => {
    const children = [box({ clipArea: Shape.rect(0, 0, 10, 10) }), box({ x: 20, y: 20, opacity: 0.5 })];
    const [red, , , alpha] = nextPixel(show(group(children, { renderer: 'canvas' })), 25, 25);
    expect(red).toBe(255);
    expect(Math.abs(alpha - 128)).toBeLessThanOrEqual(1);
  });

  test('a clip holds in every block below it, also after it changed and across a CSS transform', () => {
    const layer = group([box({ renderer: 'canvas', scale: 5 })], { cssTransform: true });
    const clipped = group([box({ layerSplit: true, visible: false }), box(), layer], {
      clipArea: Shape.rect(0, 0, 20, 50),
    });
    const display = show(group([clipped]));
    expect([nextPixel(display, 15, 5), nextPixel(display, 25, 5)]).toEqual([RED, CLEAR]);
    clipped.clipArea = Shape.rect(0, 0, 30, 50);
    expect(nextPixel(display, 25, 5)).toEqual(RED);
    layer.x = 10;
    expect([nextPixel(display, 25, 5), nextPixel(display, 35, 5)]).toEqual([RED, CLEAR]);

    const clips = [...display.domElement.querySelectorAll('clipPath')];
    expect(new Set(clips.map((clip) => clip.id)).size).toBe(2);
    expect(clips.map((clip) => (clip.firstChild as SVGPathElement).getBBox().width)).toContain(30);

    layer.setMatrix(Matrix3.scaling(0, 1));
    expect(() => display.updateDisplay()).not.toThrow();
  });

  test('instances announce a change of visibility, children first', () => {
    const child = box();
    const parent = group([child]);
    const display = show(group([parent]));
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

describe('changes made while painting', () => {
  test('are drawn by the next update, and so are later ones', () => {
    const [mover, moved] = [new Painting(), new Painting({ y: 20 })];
    const display = show(group([mover, moved]));
    mover.onPaint = () => {
      mover.onPaint = () => {};
      moved.x = 30;
    };
    mover.invalidatePaint();
    display.updateDisplay();
    expect(nextPixel(display, 35, 25)).toEqual(GREEN);
    moved.x = 60;
    expect([nextPixel(display, 35, 25), nextPixel(display, 65, 25)]).toEqual([CLEAR, GREEN]);
  });

  test('a node that keeps invalidating itself is painted once a frame', () => {
    const painting = new Painting();
    painting.onPaint = vi.fn(() => painting.invalidatePaint());
    show(group([painting])).updateDisplay();
    expect(painting.onPaint).toHaveBeenCalledTimes(2);
  });

  test('an update from inside an update is refused, and the other blocks are drawn in the next frame', () => {
    const [painting, other] = [new Painting(), box()];
    const display = show(group([painting, other]));
    painting.onPaint = () => display.updateDisplay();
    painting.invalidatePaint();
    other.fill = 'blue';
    expect(() => display.updateDisplay()).toThrow('the next frame draws it');
    display.updateDisplay();
    expect(display.domElement.querySelector('rect')!.style.fill).toBe('blue');
  });

  test('wait while the display is paused for debugging', () => {
    const root = new Node();
    const display = show(root);
    root.addChild(box());
    vi.stubGlobal('vellarDebugPause', true);
    expect(writesOfUpdate(display)).toEqual([]);
    vi.unstubAllGlobals();
    expect(writesOfUpdate(display)).not.toEqual([]);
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
    const createPainting = () => Object.assign(new Painting(), { onPaint: () => lateChanges.pop()?.() });
    const nodes = Array.from({ length: NODE_COUNT }, (_, index): Node => {
      const kinds = index < 3 ? [() => new Node()] : [() => new Node(), box, box, box, createPainting];
      return random.pick(kinds)();
    });

    function insert(): void {
      const index = random.integer(1, NODE_COUNT - 1);
      const [parent, child] = [nodes[random.integer(0, random.integer(0, index - 1))], nodes[index]];
      if (!parent.hasChild(child) && child._parents.length < 2) {
        parent.insertChild(random.integer(0, parent._children.length), child);
      }
    }
    const changes: ((node: Node) => unknown)[] = [
      insert,
      insert,
      insert,
      (node) => node._parents[0]?.removeChild(node),
      (node) => node.setChildren(node.children.sort(() => random.number(-1, 1))),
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
    return [
      ...(instance.selfDrawable ? [instance.selfDrawable] : []),
      ...included.flatMap((child) => child.groupDrawable ?? expectedDrawables(child)),
    ];
  }

  function checkLayer(layer: BackboneDrawable): void {
    const runs = layer.blocks.map((block) => Drawable.listToArray(block.firstDrawable, block.lastDrawable));
    expect(runs.flat().join()).toBe(expectedDrawables(layer.backboneInstance).join());
    expect(layer.domElement.children.length).toBe(runs.length);
    layer.blocks.forEach((block, index) => {
      const below = layer.blocks[index - 1];
      const holdsItsRun = runs[index].every((it) => it.parentDrawable === block && it.renderer === block.renderer);
      expect(holdsItsRun && block.drawableCount === runs[index].length).toBe(true);
      expect(block.renderer !== below?.renderer || Renderer.isDOM(block.renderer)).toBe(true);
      expect(Number(block.domElement.style.zIndex)).toBeGreaterThan(below?.zIndex ?? 0);
      if (block.firstDrawable instanceof BackboneDrawable) {
        checkLayer(block.firstDrawable);
      }
    });
  }

  function showRebuilt(root: Node): Display {
    const { stitcher } = BackboneDrawable;
    BackboneDrawable.stitcher = new RebuildStitcher();
    try {
      return show(root);
    } finally {
      BackboneDrawable.stitcher = stitcher;
    }
  }

  test.each(Array.from({ length: SEEDS }, (_, seed) => seed))('seed %i ends as a new display would', (seed) => {
    const { random, nodes, lateChanges, change } = createWorld(seed);
    const display = show(nodes[0]);
    const nameOf = (node: Node) => String(nodes.indexOf(node));

    for (let frame = 0; frame < FRAMES; frame++) {
      for (let count = random.integer(1, 6); count > 0; count--) {
        change();
      }
      if (random.chance(0.3)) {
        lateChanges.push(change, change);
        display.updateDisplay();
        lateChanges.length = 0;
      }
      display.updateDisplay();
      checkLayer(display._rootBackbone!);

      const fresh = showRebuilt(nodes[0]);
      expect(describeBlocks(display, nameOf)).toBe(describeBlocks(fresh, nameOf));
      expect(describePicture(display.domElement)).toBe(describePicture(fresh.domElement));
      displays.pop();
      fresh.dispose();
      fresh.domElement.remove();
    }
    disposeDisplays();
    expect(nodes.flatMap((node) => [...node._instances, ...node._drawables])).toEqual([]);
  });
});
