// The WebGL block with its drawables, through a real display: what it shows, the calls that it spares, and how it
// survives without a context.
import { afterEach, describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import Property from '#pulvo/Property';
import { countDifferences, photograph } from '#tests/support/photographs';
import { filledCanvas, freshAddress, markedCanvas, whenLoaded } from '#tests/support/plainPictures';
import seededRandom from '#tests/support/seededRandom';
import { closeScene, showScene } from '#tests/support/showScene';
import type Display from '#vellar/display/Display';
import type { DisplayOptions } from '#vellar/display/Display';
import Renderer from '#vellar/display/Renderer';
import WebGLBlock from '#vellar/display/WebGLBlock';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import WebGLNode, { type WebGLNodeOptions } from '#vellar/nodes/WebGLNode';
import Color from '#vellar/util/Color';

/**
 * Red, green, blue and alpha from 0 to 255, as getImageData returns them.
 */
const RED = [255, 0, 0, 255];
const BLUE = [0, 0, 255, 255];
const CLEAR = [0, 0, 0, 0];

/**
 * A spy on the prototype catches the calls of all WebGL contexts, including those that a block
 * makes later.
 */
const GL = WebGLRenderingContext.prototype;

const box = (options?: RectangleOptions) => new Rectangle(0, 0, 10, 10, { fill: 'red', ...options });

/** Paints nothing, and keeps its neighbors in two blocks. */
const divider = () => new Circle(1);

/** Two of these do not fit on one sheet. */
const sheetFiller = (color?: string) => markedCanvas(600, 600, color);

/**
 * Without a background, a pixel that nothing has painted reads as CLEAR.
 */
const show = (children: Node[], options?: DisplayOptions) =>
  showScene('webgl', children, { backgroundColor: null, ...options });

/**
 * The blocks are looked up anew on each call, because an update can add, remove or replace them.
 */
const blocksOf = (display: Display) => display._rootBackbone!.getAllBlocks().filter((it) => it instanceof WebGLBlock);

/**
 * Timers without a delay that were set earlier have run when this resolves. The tests of lost
 * contexts use it to let a put-off replacement happen.
 */
const nextTask = () => new Promise((resolve) => setTimeout(resolve));

const nextEvent = (target: EventTarget, type: string) =>
  new Promise((resolve) => target.addEventListener(type, resolve));

/** The WebGL canvases, one over the other. They can be read only in the task that drew them. */
function readCanvases(display: Display): CanvasRenderingContext2D {
  const context = filledCanvas(display.width, display.height, 'transparent').getContext('2d')!;
  for (const { canvas } of blocksOf(display)) {
    // A canvas can have more or fewer pixels than the display is wide, so it is scaled to the
    // display's size. Positions in the tests are therefore always in display units.
    context.drawImage(canvas!, 0, 0, display.width, display.height);
  }
  return context;
}

function nextPixel(display: Display, x: number, y: number): number[] {
  // Updating and reading happen in the same task, because the browser may empty a WebGL canvas
  // once it has shown it.
  display.updateDisplay();
  return [...readCanvases(display).getImageData(x, y, 1, 1).data];
}

/** Resolves to a function that restores the context. */
async function loseContext({ gl }: WebGLBlock): Promise<() => Promise<unknown>> {
  const extension = gl!.getExtension('WEBGL_lose_context')!;
  extension.loseContext();
  // The event is sent from a later task, so it is in time to start listening after the call.
  await nextEvent(gl!.canvas, 'webglcontextlost');
  await nextTask();
  // The closure holds the context that was lost. The block may have a new one by the time this is
  // called, and the old one is still what returns.
  return () => {
    extension.restoreContext();
    return nextEvent(gl!.canvas, 'webglcontextrestored');
  };
}

/** Paints a blue square of 10 pixels at the node's origin, and lists its painters. */
class SquareNode extends WebGLNode {
  /**
   * The list exists only after the base constructor has returned, so a painter can be made no
   * earlier than that. Painters add themselves in the order of their creation.
   */
  readonly painters: SquarePainter[] = [];
  onPaint = () => {};

  constructor(options?: WebGLNodeOptions) {
    super(SquarePainter, { canvasBounds: new Bounds2(0, 0, 10, 10), ...options });
  }
}

class SquarePainter {
  readonly gl: WebGLRenderingContext;
  readonly node: SquareNode;
  /**
   * Each painter has a mock of its own, which lets disposalsOf tell them apart.
   */
  readonly dispose = vi.fn();

  constructor(gl: WebGLRenderingContext, node: SquareNode) {
    this.gl = gl;
    this.node = node;
    node.painters.push(this);
  }

  // It changes a matrix and leaves its clear color behind, as a careless painter would.
  paint(modelView: Matrix3, projection: Matrix3): number {
    const { gl } = this;
    // The two matrices lead from the node's coordinates to clip space, where the canvas runs from
    // -1 to 1 both ways. WebGL counts pixels from the lower left corner as clip space does, so
    // minY is the lower edge of the square.
    const { minX, minY } = this.node.canvasBounds.transformed(projection.multiplyMatrix(modelView));
    // On a canvas 300 wide, x 5 is about -0.967 in clip space. Adding 1, halving and multiplying
    // by 300 gives 5 again.
    const toPixel = (clip: number, size: number) => Math.round(((clip + 1) / 2) * size);
    gl.enable(gl.SCISSOR_TEST);
    // A clear obeys the scissor, so it paints just this square. The size of 10 is in canvas
    // pixels, which fits a canvas with one pixel to a unit and a node that is not scaled.
    gl.scissor(toPixel(minX, gl.canvas.width), toPixel(minY, gl.canvas.height), 10, 10);
    gl.clearColor(0, 0, 1, 1);
    gl.clear(gl.COLOR_BUFFER_BIT);
    // The scissor must be off again, or it would cut all that is drawn after this node.
    gl.disable(gl.SCISSOR_TEST);
    // Called in the middle of the block's painting, so that a test can ask for changes at that
    // moment.
    this.node.onPaint();
    return WebGLNode.PAINTED_SOMETHING;
  }
}

/**
 * Gives the number of disposals per painter, oldest first. [1, 0] means that the first was
 * disposed once and its successor is still in use.
 */
const disposalsOf = ({ painters }: SquareNode) => painters.map(({ dispose }) => dispose.mock.calls.length);

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

describe('the picture', () => {
  test('equals that of SVG, also under turns, layers and opacity', async () => {
    // A function, because each of the two displays needs nodes of its own.
    const createScene = () => [
      new Rectangle(5, 10, 50, 30, { fill: 'rgba(0,128,0,0.5)', x: 30, rotation: 0.4, scale: 1.5 }),
      new Node({ children: [box({ scale: 4 }), box({ fill: 'blue', x: 20, scale: 4 })], opacity: 0.5, x: 160 }),
      box({ cssTransform: true, x: 64, y: 128, scale: 3, children: [box({ fill: 'blue', x: 20 })] }),
      new Rectangle(-20, -20, 40, 40, { fill: 'red', cssTransform: true, x: 240, y: 140 }),
    ];
    const pictures: ImageData[] = [];
    for (const renderer of ['svg', 'webgl'] as const) {
      const display = showScene(renderer, createScene());
      // If WebGL were unavailable and another renderer stepped in, both pictures could come from
      // SVG and match without proving anything.
      expect(display.getUsedRenderersBitmask()).toBe(Renderer.fromName(renderer));
      pictures.push(await photograph(display.domElement));
      closeScene(display);
    }
    expect(countDifferences(pictures[0], pictures[1])).toBe(0);
  });

  test.each([1, 2, 3])('follows random changes as a plain canvas does (seed %i)', (seed) => {
    const random = seededRandom(seed);
    // The two large pictures cannot share a sheet, so swapping pictures also makes the block open
    // and change sheets.
    const pictures = [markedCanvas(16, 8), markedCanvas(8, 12, 'lime'), sheetFiller('gold'), sheetFiller('teal')];
    // One property may be the fill of several rectangles at once, so setting it changes all of
    // them without touching the nodes.
    const color = new Property<string | null>('purple');
    const fills = [null, '', 'red', 'rgba(0,0,255,0.5)', new Color(0, 128, 0), color];
    const rectangles = Array.from({ length: 12 }, () => box());
    const images = Array.from({ length: 6 }, () => new Image(pictures[0]));
    const groups = [new Node(), new Node()];
    const leaves = [...rectangles, ...images, divider(), divider()];
    const display = show(groups, { width: 48, height: 48 });

    const changes = [
      () => random.pick([...leaves, ...groups]).setTranslation(random.integer(-8, 30), random.integer(-8, 30)),
      () => random.pick([...leaves, ...groups]).setVisible(random.chance(0.8)),
      () => random.pick(rectangles).setRect(random.integer(0, 9), 2, random.integer(0, 20), random.integer(0, 20)),
      () => random.pick(rectangles).setFill(random.pick(fills)),
      () => color.set(random.pick([null, 'purple', 'orange'])),
      () => random.pick(images).setImage(random.pick(pictures)),
      () => random.pick(images).setImageOpacity(random.pick([0, 0.5, 1])),
      () => random.pick(leaves).detach(),
      () => random.pick(leaves).moveToFront(),
      () => {
        const [leaf, group] = [random.pick(leaves), random.pick(groups)];
        // Only the chosen group is checked, so a leaf can end up in both groups and be drawn
        // twice, at two places. A second insertion into the same group is what this avoids.
        if (!group.hasChild(leaf)) {
          group.insertChild(random.integer(0, group.children.length), leaf);
        }
      },
    ];
    groups[0].children = leaves;

    // Both pictures are laid over white before comparing. The color of a nearly transparent pixel
    // is inexact when read back, and over white it counts only as far as it can be seen.
    const overWhite = (canvas: HTMLCanvasElement) => {
      const context = filledCanvas(48, 48, 'white').getContext('2d')!;
      context.drawImage(canvas, 0, 0);
      return context.getImageData(0, 0, 48, 48).data;
    };
    for (let frame = 0; frame < 120; frame++) {
      // Several changes may fall into one frame and may undo each other, such as a leaf that is
      // detached and put back before the update.
      for (let count = random.integer(1, 3); count > 0; count--) {
        random.pick(changes)();
      }
      display.updateDisplay();
      // This is read before the snapshot is made, while the canvases still hold what the update
      // drew.
      const shown = overWhite(readCanvases(display).canvas);
      display.canvasSnapshot((canvas) => {
        // Up to 4 of 255 is allowed for each channel, since the two renderers round their blending
        // differently.
        const differences = overWhite(canvas).filter((value, index) => Math.abs(value - shown[index]) > 4);
        expect(differences.length, `frame ${frame}`).toBe(0);
      });
    }
  });

  test('two updates before the browser shows anything do not add up', () => {
    const image = new Image(filledCanvas(10, 10, 'white'), { imageOpacity: 0.5 });
    const display = show([box({ fill: 'black' }), image]);
    // White at half opacity over black gives 128.
    expect(nextPixel(display, 5, 5)).toEqual([128, 128, 128, 255]);
    image.x = 3;
    // The image now runs from 3 to 13. At 5 it still covers the black box and has to give 128 once
    // more, and at 11 it lies over nothing, which leaves white with half the alpha.
    expect([nextPixel(display, 5, 5), nextPixel(display, 11, 5)]).toEqual([
      [128, 128, 128, 255],
      [255, 255, 255, 128],
    ]);
  });

  test('a fill that is no color throws once, and the next update draws the rest', () => {
    const display = show([]);
    // The bad box comes first in the order, so the good one has not necessarily been handled when
    // the error is thrown.
    display.rootNode.children = [box({ fill: 'no color', x: 20 }), box()];
    expect(() => display.updateDisplay()).toThrow('unable to parse');
    // This updates again without a guard, so a second throw would fail the test.
    expect(nextPixel(display, 5, 5)).toEqual(RED);
  });
});

describe('the calls', () => {
  const small = markedCanvas(4, 4);
  // Each of these fills most of a sheet, so A and B come from different textures and cannot be
  // drawn in one call.
  const [first, second] = [sheetFiller(), sheetFiller()];
  const kinds: Record<string, () => Node> = {
    box,
    hidden: () => new Image(small, { visible: false }),
    unfilled: () => box({ fill: null }),
    small: () => new Image(small),
    A: () => new Image(first),
    B: () => new Image(second),
    custom: () => new SquareNode(),
  };

  test.each([
    ['box box hidden unfilled box', [3]],
    ['small box box small', [1, 2, 1]],
    ['A A B A', [2, 1, 1]],
    ['box custom box', [1, 1]],
    ['unfilled hidden', []],
  ])('%s are drawn in batches of %j', (scene, counts) => {
    // The spy is set before the scene is shown, so it sees the first drawing.
    const draws = vi.spyOn(GL, 'drawArrays');
    show(scene.split(' ').map((kind) => kinds[kind]()));
    // A rectangle or picture is two triangles, which is 6 vertices, so the division gives the
    // number of items in each batch. Hidden and unfilled items neither add to a batch nor split
    // it. The last A cannot join the first two, since B must be painted between them. The custom
    // node does not call drawArrays.
    expect(draws.mock.calls.map(([, , vertexCount]) => vertexCount / 6)).toEqual(counts);
  });

  test('an update uploads only what changed, and one without changes does nothing', () => {
    const boxes = Array.from({ length: 500 }, () => box());
    const image = new Image(small);
    const display = show([...boxes, image]);
    const names = ['bufferData', 'bufferSubData', 'texImage2D', 'clear', 'drawArrays'] as const;
    const spies = names.map((name) => vi.spyOn(GL, name));
    // Returns the names of the methods that were called, in the order of the list above and not in
    // that of the calls.
    const callsOf = (change: () => void) => {
      vi.clearAllMocks();
      change();
      display.updateDisplay();
      return names.filter((_, index) => spies[index].mock.calls.length > 0);
    };

    expect(callsOf(() => {})).toEqual([]);
    expect(callsOf(() => boxes[7].translate(1, 1))).toEqual(['bufferSubData', 'clear', 'drawArrays']);
    // One box takes 144 bytes, 24 for each of its 6 vertices. Box 7 therefore starts at byte 1008,
    // and exactly its own part is sent, not the data of all 500.
    expect(spies[1].mock.calls).toEqual([[GL.ARRAY_BUFFER, 7 * 144, expect.objectContaining({ byteLength: 144 })]]);
    // The picture is already on a sheet, so a second image of it sends vertices but no texture.
    expect(callsOf(() => display.rootNode.addChild(new Image(small)))).toEqual([
      'bufferSubData',
      'clear',
      'drawArrays',
    ]);
  });
});

describe('sprites', () => {
  test('a picture is reserved once it has pixels, by each of its drawables until that leaves', async () => {
    // The address has not loaded yet, so the initial size stands in for the picture's own until it
    // has.
    const first = new Image(freshAddress(filledCanvas(10, 10)), { initialWidth: 10, initialHeight: 10 });
    const second = new Image(first.image);
    const display = show([box({ x: 20 }), first, second]);
    const [block] = blocksOf(display);
    expect(block.spriteSheets.some((sheet) => sheet.containsImage(first.image))).toBe(false);

    await whenLoaded(first.image);
    expect(nextPixel(display, 5, 5)).toEqual(RED);
    // Adding a picture that is already there returns its existing sprite and raises the count by
    // one, which the removal takes back. This gets hold of the sprite, and the 2 that remains is
    // one for each drawable.
    const sprite = block.addSpriteSheetImage(first.image, 10, 10);
    block.removeSpriteSheetImage(sprite);
    expect(sprite.count).toBe(2);
    second.detach();
    display.updateDisplay();
    expect(sprite.count).toBe(1);
    closeScene(display);
    // The drawable that is left gives up its hold when the scene closes.
    expect(sprite.count).toBe(0);
  });

  test('a canvas that was painted and enlarged in place is read again', () => {
    const canvas = filledCanvas(10, 10);
    const image = new Image(canvas);
    // The same image hangs in the scene twice, at y 0 and at y 20, so both of its drawables must
    // notice the change.
    const display = show([image, new Node({ children: [image], y: 20 })]);
    // Setting the width also empties the canvas, which is why it is painted after this.
    canvas.width = 30;
    canvas.getContext('2d')!.drawImage(filledCanvas(30, 10, 'blue'), 0, 0);
    // A canvas does not announce that it was painted, so the image has to be told.
    image.invalidateImage();
    // The pixel at 25 lies beyond the old width of 10, so it is blue only if the new size was
    // taken over too.
    expect([nextPixel(display, 5, 5), nextPixel(display, 25, 25)]).toEqual([BLUE, BLUE]);
  });

  test('a canvas that is out of the scene keeps its sprite, unless it is painted meanwhile', () => {
    const canvas = filledCanvas(10, 10);
    const image = new Image(canvas);
    const parent = new Node({ children: [image] });
    // The box keeps the block alive while the image is out of the scene.
    const display = show([box({ x: 40 }), parent]);
    const uploads = vi.spyOn(GL, 'texImage2D');
    const takeOutFor = (change: () => void) => {
      image.detach();
      // This update makes the block let go of the sprite. Without it, taking the image out and
      // putting it back would cancel out.
      display.updateDisplay();
      change();
      parent.addChild(image);
      return nextPixel(display, 5, 5);
    };
    // Making another node for the same canvas is no painting, so the pixels already on the sheet
    // are used and no texture is sent.
    expect(takeOutFor(() => new Image(canvas))).toEqual(RED);
    expect(uploads).not.toHaveBeenCalled();

    const repaint = () => {
      canvas.getContext('2d')!.drawImage(filledCanvas(10, 10, 'blue'), 0, 0);
      image.invalidateImage();
    };
    // The image had no drawable when it was invalidated, so the block must find out about the new
    // pixels when the image returns.
    expect(takeOutFor(repaint)).toEqual(BLUE);
  });

  test('the largest picture gets a sheet, and a larger one leaves none behind', () => {
    // The image is shifted so that x 20 of the display shows its column 1020, the last of the
    // 1021. A picture cut off at the edge of its sheet would show there.
    const display = show([new Image(filledCanvas(1021, 1021), { x: -1000 })]);
    expect(nextPixel(display, 20, 5)).toEqual(RED);
    const [block] = blocksOf(display);
    // The list is copied, so that a sheet added to the block's own list would make a difference.
    const sheets = [...block.spriteSheets];
    expect(() => block.addSpriteSheetImage(filledCanvas(1022, 1), 1022, 1)).toThrow('too large for sprite sheets');
    expect(block.spriteSheets).toEqual(sheets);
  });
});

describe('a WebGL node', () => {
  test('is painted in its place in the order, and a painter that asks for itself again waits a frame', () => {
    const node = new SquareNode({ x: 5 });
    const display = show([box(), node, box({ x: 10 })]);
    // The node runs from 5 to 15. It covers the first box at 7 and is covered by the second at 12.
    expect([2, 7, 12].map((x) => nextPixel(display, x, 5))).toEqual([RED, BLUE, RED]);

    // The request comes while the node is being painted. It must wait for the next update, as
    // painting again at once would not end.
    node.onPaint = vi.fn(() => node.invalidatePaint());
    node.y = 20;
    // The painter leaves blue as the clear color, so the block has to set its own before it
    // clears, or the empty place at y 15 would be blue. The two calls make two updates, and with
    // them the two paintings that are counted.
    expect([nextPixel(display, 7, 25), nextPixel(display, 7, 15)]).toEqual([BLUE, CLEAR]);
    expect(node.onPaint).toHaveBeenCalledTimes(2);
  });

  test('has one painter for each block that it comes to', () => {
    const node = new SquareNode();
    const display = show([box({ x: 20 }), node]);
    // The divider comes between the box and the node and pushes the node into a second block with
    // another context. Its old painter belongs to the first context and cannot be used there.
    display.rootNode.insertChild(1, divider());
    expect(nextPixel(display, 5, 5)).toEqual(BLUE);
    expect(node.painters.map(({ gl }, index) => gl === blocksOf(display)[index].gl)).toEqual([true, true]);
    expect(disposalsOf(node)).toEqual([1, 0]);
    closeScene(display);
    expect(disposalsOf(node)).toEqual([1, 1]);
  });

  test('is left out where WebGL is not allowed, and all else is drawn', () => {
    const node = new SquareNode({ children: [box()] });
    const display = show([box(), node], { allowWebGL: false });
    // The two rect elements are the box and the child of the node. The node itself has no other
    // way of being drawn, so just its own painting is missing.
    expect([display.domElement.querySelectorAll('rect').length, node.painters.length]).toEqual([2, 0]);
  });
});

describe('the size of the canvas', () => {
  const sizeOf = (display: Display) => {
    display.updateDisplay();
    // The first pair is the number of pixels in the canvas, and the style is the size at which the
    // page shows it.
    const { width, height, style } = blocksOf(display)[0].canvas!;
    return `${width}x${height} in ${style.width}`;
  };

  // The canvas has the display's size times the pixel ratio, rounded up from 499.5 to 500 in the
  // first row. Without samples, antialiasing by scale doubles it once more if allowed: 333 times 2
  // times 2 is 1332.
  test.each([
    { ratio: 1.5, samples: 4, allowBackingScaleAntialiasing: true, size: '500x150 in 333px' },
    { ratio: 2, samples: 0, allowBackingScaleAntialiasing: true, size: '1332x400 in 333px' },
    { ratio: 2, samples: 0, allowBackingScaleAntialiasing: false, size: '666x200 in 333px' },
  ])('is $size at pixel ratio $ratio with $samples samples', ({ ratio, samples, size, ...options }) => {
    vi.stubGlobal('devicePixelRatio', ratio);
    // Every parameter that is asked for now gives this number. It has to be in place before the
    // block is made.
    vi.spyOn(GL, 'getParameter').mockReturnValue(samples);
    const display = show([box({ x: 320, y: 90 })], { width: 333, height: 100, ...options });
    // The pixel is near the lower right corner, so it also shows that the scaled canvas still
    // covers the whole display.
    expect([sizeOf(display), nextPixel(display, 325, 95)]).toEqual([size, RED]);
  });

  test('follows the display, and the hint of a node that is alone, which the next use of the block forgets', () => {
    const display = show([box({ webglScale: 0.5, x: 380 })]);
    display.setWidthHeight(400, 100);
    // The box at 380 is visible only after the display has grown to 400, and the hint of 0.5
    // halves the pixels of the canvas.
    expect([sizeOf(display), nextPixel(display, 385, 5)]).toEqual(['200x50 in 400px', RED]);
    closeScene(display);
    // The block comes back from the pool. With a second node beside it the hint does not count, so
    // the canvas must return to full size.
    expect(sizeOf(show([box({ webglScale: 0.5 }), box()]))).toBe('300x200 in 300px');
  });
});

describe('a lost context', () => {
  function showAllKinds(options?: DisplayOptions) {
    // A rectangle, a picture and a custom node keep different things in a context, and each of
    // them has to be rebuilt after a loss.
    const node = new SquareNode({ x: 20 });
    const display = show([box(), new Image(filledCanvas(10, 10), { x: 10 }), node], options);
    const [block] = blocksOf(display);
    const expectPicture = () => {
      expect([5, 15, 25].map((x) => nextPixel(display, x, 5))).toEqual([RED, RED, BLUE]);
      // There must be exactly one canvas in the block and it must be visible, so a replaced one
      // may not stay behind.
      expect([...block.domElement.children].map((canvas) => canvas.checkVisibility())).toEqual([true]);
    };
    // The canvas is noted now, so that a test can tell later whether the block still has the same
    // one.
    return { node, display, block, canvas: block.canvas!, expectPicture };
  }

  // This refuses 2D contexts as well, so pixels cannot be read until the mock is removed.
  const refuseContexts = () => vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);

  test('hides the canvas until the browser restores it', async () => {
    const { node, display, block, canvas, expectPicture } = showAllKinds({ aggressiveContextRecreation: false });
    const restore = await loseContext(block);
    display.updateDisplay();
    await nextTask();
    // A display that waits for the browser must not show the canvas meanwhile.
    expect(canvas.checkVisibility()).toBe(false);

    await restore();
    expectPicture();
    // The block keeps its canvas, but a painter's resources went with the context, so the node
    // gets a new painter.
    expect([block.canvas === canvas, disposalsOf(node)]).toEqual([true, [1, 0]]);
  });

  test('is replaced by a new canvas after the next update, and its late return changes nothing', async () => {
    const { node, display, block, canvas, expectPicture } = showAllKinds();
    const restore = await loseContext(block);
    display.updateDisplay();
    await nextTask();
    // The old context returns after the block has been given a new one. A third painter in the
    // list below would mean that the block had answered to it.
    await restore();
    expectPicture();
    expect([block.canvas === canvas, block.canvas!.id, disposalsOf(node)]).toEqual([false, canvas.id, [1, 0]]);
  });

  test('is not replaced for a block that is gone by then', async () => {
    const { display, block } = showAllKinds();
    await loseContext(block);
    display.updateDisplay();
    // The replacement is already due, but the block is disposed before the timer runs, so no
    // context may be made for it.
    closeScene(display);
    await nextTask();
    expect(block.gl).toBeNull();
  });

  test('in the pool is noticed when the block is used again', async () => {
    const { display, block } = showAllKinds();
    closeScene(display);
    // The block released last is at the end of the pool. Its context is lost while no display uses
    // it.
    await loseContext(WebGLBlock.pool.at(-1)!);
    const next = showAllKinds({ aggressiveContextRecreation: false });
    expect(next.block).toBe(block);
    // The display does not replace lost contexts by itself, so the picture can be right only if
    // the block saw to it when it was taken from the pool.
    next.expectPicture();
  });

  test('may take the pixels of the sprites with it, also in the pool', async () => {
    const children = [box({ x: 20 }), new Image(filledCanvas(10, 10))];
    const loseGraphics = async (block: WebGLBlock) => {
      const restore = await loseContext(block);
      const [{ canvas }] = block.spriteSheets;
      // Setting the width empties a canvas.
      canvas.width += 0;
      return { restore, canvas };
    };
    const display = show(children);
    const { restore, canvas } = await loseGraphics(blocksOf(display)[0]);
    await restore();
    // The sheet's own canvas tells by this event that it can be painted again, and the block must
    // then draw its pictures into it anew.
    canvas.dispatchEvent(new globalThis.Event('contextrestored'));
    expect(nextPixel(display, 5, 5)).toEqual(RED);

    closeScene(display);
    // This time no event follows, so the emptied sheets must be noticed when the block is used
    // again.
    await loseGraphics(WebGLBlock.pool.at(-1)!);
    expect(nextPixel(show(children), 5, 5)).toEqual(RED);
  });

  test('is also what a block has whose first request was refused', async () => {
    // This takes the pooled blocks.
    show([box(), divider(), box()]);
    const getContext = refuseContexts();
    const node = new SquareNode();
    const display = show([node]);
    // This leaves time for a further attempt, which is refused too.
    await nextTask();
    expect([blocksOf(display)[0].isContextLost, node.painters.length]).toEqual([true, 0]);

    // The refusal ends here. The next update has to ask for a context again, since no event from
    // the browser will prompt it.
    getContext.mockRestore();
    display.updateDisplay();
    await nextTask();
    expect(nextPixel(display, 5, 5)).toEqual(BLUE);
  });

  test('can be brought about for all blocks of a display', () => {
    const display = show([box(), box({ layerSplit: true })]);
    // Callbacks are dropped from here on, so nothing that the loss puts off can run after the
    // test.
    vi.spyOn(window, 'setTimeout').mockReturnValue(0 as never);
    display.loseWebGLContexts();
    expect(blocksOf(display).map((block) => block.isContextLost)).toEqual([true, true]);
  });
});

describe('the pool', () => {
  test('keeps two contexts, and gives the others back', () => {
    const display = show([box(), divider(), box(), divider(), box(), divider(), box()]);
    // The contexts are collected while the blocks still hold them, as closing the scene may take
    // them away.
    const contexts = blocksOf(display).map(({ gl }) => gl!);
    closeScene(display);
    // The dividers make four blocks. The first two to be released keep their contexts in the pool,
    // and the contexts of the other two are given up on purpose.
    expect(contexts.map((gl) => gl.isContextLost())).toEqual([false, false, true, true]);
    // The pool gives out the block that it received last, which here holds the second context.
    expect(blocksOf(show([box()]))[0].gl).toBe(contexts[1]);
  });

  test('does not hand a context that forgets its pixels to a display that wants them kept', () => {
    // This leaves a block in the pool whose context was made without keeping its pixels. That
    // choice is fixed when a context is made, so the next display needs a new one.
    closeScene(show([box()]));
    const [{ gl }] = blocksOf(show([box()], { preserveDrawingBuffer: true }));
    expect(gl!.getContextAttributes()!.preserveDrawingBuffer).toBe(true);
  });
});
