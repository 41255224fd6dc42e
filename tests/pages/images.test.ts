/*
 * Tests how image nodes take their picture, choose and make mipmap levels, share a sprite sheet
 * and come back from being serialized. Canvases of known colours serve as pictures, and `paint`
 * lets a node draw itself into a plain canvas, from which `pixelAt` reads single pixels, so no
 * display is needed. A picture that comes from an address has no pixels until it has loaded, hence
 * the waits for `whenLoaded`. The pixel ratio is held at 1 before each test because it takes part
 * in the choice of a level, and stubs and spies are removed afterwards.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import { filledCanvas, freshAddress, loadImage, whenLoaded } from '#tests/support/plainPictures';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Image, { type ImageDrawable } from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import WebGLNode from '#vellar/nodes/WebGLNode';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import { createImageElement } from '#vellar/util/mipmaps';
import Pattern from '#vellar/util/Pattern';
import SpriteSheet from '#vellar/util/SpriteSheet';
import { copy } from '#vellar/util/snapshots';

const RED = [255, 0, 0, 255];
const BLUE = [0, 0, 255, 255];
const CLEAR = [0, 0, 0, 0];

const addressOf = (width: number, height: number) => freshAddress(filledCanvas(width, height));
const loadedImage = (width: number, height: number) => loadImage(filledCanvas(width, height));

const pixelAt = (canvas: HTMLCanvasElement, x: number, y: number) => [
  ...canvas.getContext('2d')!.getImageData(x, y, 1, 1).data,
];

/**
 * The scale is given twice: to the context, which shrinks the drawing, and as a matrix to the
 * node, which chooses its mipmap level by it. The two must agree, or the level would not suit the
 * size painted.
 */
function paint(node: Node, scale = 1): HTMLCanvasElement {
  const canvas = filledCanvas(100, 100, 'transparent');
  const context = canvas.getContext('2d')!;
  context.scale(scale, scale);
  node.canvasPaintSelf(new CanvasContextWrapper(canvas, context), Matrix3.scaling(scale));
  return canvas;
}

const sizeOf = ({ width, height }: { width: number; height: number }) => `${width}x${height}`;

beforeEach(() => {
  vi.stubGlobal('devicePixelRatio', 1);
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('Image', () => {
  it('has its initial size until its picture has loaded', async () => {
    const address = addressOf(1200, 80);
    const node = new Image(address, { initialWidth: 100, initialHeight: 50, mipmap: true });
    // Setting the same address again must not start over, so the initial size stays.
    node.image = address;
    expect([node.bounds, node._rendererBitmask]).toEqual([new Bounds2(0, 0, 100, 50), 15]);
    expect(pixelAt(paint(node), 0, 0)).toEqual(CLEAR);

    await whenLoaded(node.image);
    // At 1200 the picture is too wide for a sprite sheet, so the bit of 8 goes: 15 becomes 7.
    expect([node.bounds, node._rendererBitmask]).toEqual([new Bounds2(0, 0, 1200, 80), 7]);
    expect(pixelAt(paint(node), 0, 0)).toEqual(RED);

    node.image = addressOf(5, 5);
    // The initial size does not serve a later picture, which is 0 by 0 until it has loaded.
    expect([sizeOf(node), node.hasMipmaps()]).toEqual(['0x0', false]);
  });

  it('stops waiting for a picture that was replaced, and when it is disposed', async () => {
    // Both nodes wait for one element: the first then gets another picture, the second is
    // disposed. The spies come after these steps, so that they count calls made by the load alone.
    const loading = createImageElement(addressOf(7, 7));
    const replaced = new Image(loading).setImage(filledCanvas(3, 3));
    const disposed = new Image(loading);
    disposed.dispose();
    const invalidations = [replaced, disposed].map((node) => vi.spyOn(node, 'invalidateImage'));
    await whenLoaded(loading);
    expect(invalidations.map((spy) => spy.mock.calls.length)).toEqual([0, 0]);
  });

  it('waits for the next picture when that is set by a listener of the load', async () => {
    const node = new Image(addressOf(7, 7));
    const next = addressOf(9, 9);
    node.on('selfBounds', () => node.setImage(next));
    await whenLoaded(node.image);
    // `node.image` is read anew here. By now the listener has put the second picture there, so
    // this waits for that one. Its load runs the listener again, which sets the same address and
    // so changes nothing.
    await whenLoaded(node.image);
    expect(sizeOf(node)).toBe('9x9');
  });

  // The size comes from the options in one case, and from attributes of the element in the other.
  it.each([
    { initialWidth: 10, initialHeight: 10 },
    { width: 10, height: 10 },
  ])('is an empty box where its picture failed to load, %o', async ({ initialWidth, initialHeight, ...attributes }) => {
    const picture = Object.assign(createImageElement('data:image/png;base64,AAAA'), attributes);
    const node = new Image(picture, { initialWidth, initialHeight });
    await whenLoaded(picture);
    expect([sizeOf(node), pixelAt(paint(node), 0, 0)]).toEqual(['10x10', CLEAR]);
    // A canvas throws when it is asked to draw a broken image, so the node has to leave it out,
    // with mipmaps as well as without.
    expect(pixelAt(paint(node.setMipmap(true)), 0, 0)).toEqual(CLEAR);
  });

  it.each([
    [1021, 1021, 15, 9],
    [1022, 10, 7, 1],
    [10, 1022, 7, 1],
  ])('of %i by %i offers the renderers %i, as a canvas %i', async (width, height, ofElement, ofCanvas) => {
    const canvas = filledCanvas(width, height);
    expect(new Image(await loadedImage(width, height))._rendererBitmask).toBe(ofElement);
    expect(new Image(canvas)._rendererBitmask).toBe(ofCanvas);
    // Ties the bit of 8 to the sheet's own answer: a node may offer it just where `addImage` would
    // take the picture, so the two limits cannot drift apart.
    expect(new SpriteSheet(false).addImage(canvas, width, height) !== null).toBe(ofCanvas === 9);
  });

  it('marks its drawables once for each change', () => {
    const canvas = filledCanvas(4, 4);
    const node = new Image(canvas, { mipmap: true });
    const marks: string[] = [];
    node.attachDrawable({
      markDirtyImage: () => marks.push('image'),
      markDirtyImageOpacity: () => marks.push('opacity'),
      markDirtyMipmap: () => marks.push('mipmap'),
    } as unknown as ImageDrawable);
    // The first call sets the picture that is there already, and the third repeats an opacity, so
    // neither leaves a mark. The new canvas at the end marks both the image and the mipmap.
    node.setImage(canvas).setImageOpacity(0.5).setImageOpacity(0.5).setMipmap(false).setImage(filledCanvas(4, 4));
    expect(marks).toEqual(['opacity', 'mipmap', 'image', 'mipmap']);
  });

  it('fades only the picture', () => {
    const canvas = paint(new Image(filledCanvas(4, 4), { imageOpacity: 0.2 }));
    // 0.2 of 255 is 51. The context's own alpha must be back at 1 for whatever is painted next.
    expect([pixelAt(canvas, 1, 1)[3], canvas.getContext('2d')!.globalAlpha]).toEqual([51, 1]);
  });
});

describe('mipmaps', () => {
  // The pixel ratio multiplies the scale: 0.25 at a ratio of 2 counts as 0.5 and stays at level 0.
  // Each side is halved and rounded up, so 300 by 200 becomes 150 by 100, 75 by 50 and then 38 by
  // 25. Neither a negative bias nor a scale of 0 may lead outside the levels there are.
  it.each([
    [300, 0.5, 1, 0, 0, '300x200'],
    [300, 0.3, 1, 0, 1, '150x100'],
    [300, 0.1, 1, 0, 3, '38x25'],
    [300, 0.05, 1, 0, 4, '19x13'],
    [300, 0, 1, 0, 5, '10x7'],
    [300, 0.25, 2, 0, 0, '300x200'],
    [300, 0.5, 1, 1, 1, '150x100'],
    [300, 1, 1, 3, 0, '300x200'],
    [300, 0.9, 1, -3, 0, '300x200'],
    [3, 0.05, 1, 0, 1, '2x1'],
  ])('%i wide at scale %d, pixel ratio %i, bias %i: level %i', (width, scale, ratio, mipmapBias, level, size) => {
    vi.stubGlobal('devicePixelRatio', ratio);
    const node = new Image(filledCanvas(width, (width * 2) / 3), { mipmap: true, mipmapBias });
    // The rotation must make no difference, as the level depends on the size alone.
    expect(node.getMipmapLevel(Matrix3.rotation2(1).timesMatrix(Matrix3.scaling(scale)))).toBe(level);
    expect(sizeOf(node.getMipmapCanvas(level))).toBe(size);
  });

  it('exports from the same level on any screen', () => {
    vi.stubGlobal('devicePixelRatio', 3);
    const node = new Image(filledCanvas(320, 160), { mipmap: true, scale: 0.1 });
    const draws = vi.spyOn(CanvasRenderingContext2D.prototype, 'drawImage');
    node.toCanvas(() => {});
    // With the ratio of 3 a scale of 0.1 would count as 0.3 and get level 1. The export takes
    // level 3, as at a ratio of 1. Making the levels draws too, so the last call is the one that
    // counts.
    expect(draws.mock.lastCall![0]).toBe(node.getMipmapCanvas(3));
  });

  it('makes further levels, and encodes any, only when they are asked for', () => {
    const picture = filledCanvas(320, 160);
    const draws = vi.spyOn(CanvasRenderingContext2D.prototype, 'drawImage');
    const encodings = vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL');
    const node = new Image(picture, { mipmap: true });
    expect([draws.mock.calls.length, encodings.mock.calls.length]).toEqual([4, 0]);

    const painted = paint(node, 0.05);
    // Painting at 0.05 adds two draws to the first four: the fifth makes level 4, and the sixth
    // paints it, stretched to the full 320 by 160.
    expect(draws.mock.calls.slice(5)).toEqual([[node.getMipmapCanvas(4), 0, 0, 320, 160]]);
    // 320 by 160 at 0.05 covers 16 by 8, so (15, 7) is its last pixel.
    expect([pixelAt(painted, 15, 7), pixelAt(painted, 16, 7)]).toEqual([RED, CLEAR]);
    expect(node.getMipmapURL(4)).toBe(node.getMipmapURL(4));
    expect(encodings).toHaveBeenCalledTimes(1);
  });

  it('takes the levels of a list at once, and adds to them without changing the list', () => {
    const fast = (width: number, height: number) => Image.createFastMipmapFromCanvas(filledCanvas(width, height));
    // The list ends where a side has come down to 1, so 5 by 1 has no level but its own.
    expect([fast(5, 1), fast(8, 8)].map((list) => list.map(sizeOf).join())).toEqual(['5x1', '8x8,4x4,2x2,1x1']);

    const list = fast(61, 37).slice(0, 3);
    const node = new Image(list);
    expect([sizeOf(node), pixelAt(paint(node), 0, 0), node.getMipmapURL(2)]).toEqual(['61x37', RED, list[2].url]);
    // The list holds levels 0 to 2. Level 3 is made by the node, from 16 by 10, and must not turn
    // up in the caller's list.
    expect([node.getMipmapLevel(Matrix3.scaling(0.01)), sizeOf(node.getMipmapCanvas(3))]).toEqual([3, '8x5']);
    expect([list.length, node.setMipmap(false).hasMipmaps()]).toEqual([3, false]);
  });
});

describe('SpriteSheet', () => {
  it('frames a picture with its own edge pixels', () => {
    const sheet = new SpriteSheet(false);
    sheet.addImage(filledCanvas(5, 9, 'lime'), 5, 9);
    const picture = filledCanvas(2, 2);
    // Turns the lower right pixel blue, so that the frame differs from side to side.
    picture.getContext('2d')!.drawImage(filledCanvas(1, 1, 'blue'), 1, 1);
    const { uvBounds } = sheet.addImage(picture, 2, 2)!;
    expect(uvBounds.transformed(Matrix3.scaling(1024))).toEqual(new Bounds2(9, 1, 11, 3));

    // Prints a pixel as a letter, and both the lime neighbour and empty space as a dot.
    const letterAt = (x: number, y: number) =>
      ({ [`${RED}`]: 'r', [`${BLUE}`]: 'b' })[`${pixelAt(sheet.canvas, x, y)}`];
    const rows = [0, 1, 2, 3, 4].map((y) => [8, 9, 10, 11, 12].map((x) => letterAt(x, y) ?? '.').join(''));
    // The picture itself is the middle of the square, columns 9 and 10 of rows 1 and 2. Each pixel
    // around it repeats the nearest one of its edge, so smoothing there meets no foreign colour.
    expect(rows).toEqual(['rrrr.', 'rrrr.', 'rrbb.', 'rrbb.', '.....']);
  });

  it('evicts only pictures without users, the longest unused first, and no more than it must', () => {
    const sheet = new SpriteSheet(false);
    const add = (picture: HTMLCanvasElement) => sheet.addImage(picture, picture.width, picture.height);
    // Four of these fill the sheet: with a frame of one pixel on either side each takes at least
    // 255 of the 1024 rows, and leaves no room beside it.
    const band = () => filledCanvas(1021, 253);
    const pictures = [band(), band(), band(), band()];
    const [a, b, c, twice] = pictures;
    const sprites = pictures.map(add);
    // Adding a picture again returns the sprite it has and counts a second user. The fifth band is
    // refused, as all four have users.
    expect([add(twice) === sprites[3], add(band())]).toEqual([true, null]);

    // `twice` keeps one of its two users. `b` is removed once too often, which must not bring its
    // count below 0.
    for (const picture of [twice, c, a, b, b]) {
      sheet.removeImage(picture);
    }
    // `c` was unused the longest, but is still on the sheet and gets its old sprite back. That
    // leaves `a` as the first to go.
    expect(add(c)).toBe(sprites[2]);
    add(filledCanvas(4, 4, 'blue'));
    expect(pictures.map((picture) => sheet.containsImage(picture))).toEqual([false, true, true, true]);
    // The small picture took the place of `a`, whose other pixels have been wiped. `b` counts one
    // user, despite the surplus removal.
    expect([pixelAt(sheet.canvas, 2, 2), pixelAt(sheet.canvas, 9, 9), add(b)?.count]).toEqual([BLUE, CLEAR, 1]);
  });

  it('uploads premultiplied pixels after a change, and all of them to a new context', () => {
    const sheet = new SpriteSheet(true);
    const picture = filledCanvas(1, 1, 'rgba(255,0,0,0.2)');
    const [first, second] = [0, 1].map(() => document.createElement('canvas').getContext('webgl')!);
    const readTexel = (gl: WebGLRenderingContext) => {
      const texel = new Uint8Array(4);
      // WebGL cannot read a texture directly, so it is attached to a framebuffer first. The texel
      // at (1, 1) is the picture, just inside its frame.
      gl.bindFramebuffer(gl.FRAMEBUFFER, gl.createFramebuffer());
      gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, sheet.texture, 0);
      gl.readPixels(1, 1, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, texel);
      return [...texel];
    };

    sheet.initializeContext(first);
    const uploads = vi.spyOn(first, 'texImage2D');
    // Stands for other code that has left the context flipped. The sheet must not rely on the
    // setting it finds.
    first.pixelStorei(first.UNPACK_FLIP_Y_WEBGL, true);
    for (let round = 0; round < 2; round++) {
      sheet.addImage(picture, 1, 1);
      sheet.updateTexture();
      sheet.removeImage(picture);
    }
    // The second round finds the picture still on the sheet, so nothing has changed and nothing is
    // uploaded. Premultiplied, both red and alpha are 255 * 0.2 = 51.
    expect([uploads.mock.calls.length, readTexel(first)]).toEqual([1, [51, 0, 0, 51]]);
    sheet.initializeContext(second);
    expect(readTexel(second)).toEqual([51, 0, 0, 51]);
  });
});

describe('serialized pictures', () => {
  it.each([
    ['canvas', () => filledCanvas(8, 6)],
    ['address', () => addressOf(8, 6)],
    ['list of levels', () => Image.createFastMipmapFromCanvas(filledCanvas(8, 6))],
  ])('an image of a %s comes back with its size, its mipmaps and its pixels', async (_, createSource) => {
    // The initial size equals the real one, so the sizes agree even for an address that has not
    // loaded yet.
    const node = new Image(createSource(), { mipmap: true, mipmapBias: 1, initialWidth: 8, initialHeight: 6 });
    const read = copy(node) as Image;
    expect([sizeOf(read), read.mipmap, read.mipmapBias]).toEqual(['8x6', true, 1]);
    await whenLoaded(read.image);
    expect(pixelAt(paint(read), 7, 5)).toEqual(RED);
  });

  it('a pattern comes back', async () => {
    const read = copy(new Rectangle(0, 0, 50, 50, { fill: new Pattern(filledCanvas(2, 2, 'blue')) })) as Rectangle;
    await whenLoaded((read.fill as Pattern).image);
    // Far outside the 2 by 2 of the pattern, so it has to repeat.
    expect(pixelAt(paint(read), 40, 40)).toEqual(BLUE);
  });

  // Both paint a red square of 2 by 2 with its corner at (30, 20).
  class Square extends CanvasNode {
    override paintCanvas(context: CanvasRenderingContext2D): void {
      context.drawImage(filledCanvas(2, 2), 30, 20);
    }
  }

  class SquarePainter {
    private readonly gl: WebGLRenderingContext;

    constructor(gl: WebGLRenderingContext) {
      this.gl = gl;
    }

    paint({ m02, m12 }: Matrix3): number {
      const { gl } = this;
      gl.enable(gl.SCISSOR_TEST);
      // WebGL counts rows from the bottom, so the square's lower edge at 22 is taken from the
      // height. The clear then fills just this box.
      gl.scissor(30 + m02, gl.canvas.height - (22 + m12), 2, 2);
      gl.clearColor(1, 0, 0, 1);
      gl.clear(gl.COLOR_BUFFER_BIT);
      return WebGLNode.PAINTED_SOMETHING;
    }

    dispose(): void {}
  }

  it.each([
    ['canvas', (canvasBounds: Bounds2) => new Square({ canvasBounds })],
    ['WebGL', (canvasBounds: Bounds2) => new WebGLNode(SquarePainter, { canvasBounds })],
  ])('a %s node comes back as a picture in the same place', async (_, createNode) => {
    const canvasBounds = new Bounds2(27, 19, 37, 29);
    const read = copy(createNode(canvasBounds)) as Node;
    const picture = read.children[0] as Image;
    await whenLoaded(picture.image);
    expect(read.bounds).toEqual(canvasBounds);
    // The square's corner at (30, 20) lies 3 and 1 inside bounds that start at (27, 19). The pixel
    // to its left must be empty.
    expect([pixelAt(paint(picture), 3, 1), pixelAt(paint(picture), 2, 1)]).toEqual([RED, CLEAR]);
    // Bounds without any area must still give the picture a finite place.
    expect((copy(createNode(Bounds2.NOTHING)) as Node).children[0].translation.isFinite()).toBe(true);
  });
});
