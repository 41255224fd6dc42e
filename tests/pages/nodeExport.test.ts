// Pictures of a subtree, made without a display.
import { describe, expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import BoxNode from '#tests/support/BoxNode';
import Renderer from '#vellar/display/Renderer';
import type { RasterArea } from '#vellar/nodes/base/imageExport';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

const square = (options?: NodeOptions) => new BoxNode(0, 0, 10, 10, options);
const group = (options: NodeOptions, ...children: Node[]) => new Node({ ...options, children });

/** The opacity, at the middle of each of four cells of 10 by 10 in a row. */
function cellsOf(node: Node): string {
  let cells = '';
  node.toCanvas(
    (canvas) => {
      // Reads a single row of 40 pixels at y = 5. The fourth byte of a pixel is its alpha, so for
      // x = 15 it is byte 63. Dropping '.00' turns full and empty cells into '1' and '0', while a
      // half stays '0.50'.
      const { data } = canvas.getContext('2d')!.getImageData(0, 5, 40, 1);
      cells = [5, 15, 25, 35].map((x) => (data[4 * x + 3] / 255).toFixed(2).replace('.00', '')).join(' ');
    },
    ...[0, 0, 40, 10],
  );
  return cells;
}

function areaOf(node: Node, ...given: RasterArea): number[] {
  let area: number[] = [];
  // The callback has to run before `toCanvas` returns, or the empty array would be handed back.
  node.toCanvas((canvas, x, y) => (area = [x, y, canvas.width, canvas.height]), ...given);
  return area;
}

// A few rows traced: the faded group holds two squares in one place, which would add up to 0.75 if
// each were faded alone. The clipped box covers 0 to 20 of its parent, and the clip leaves 10 to
// 20, the second cell. Beside the child of scale 0, the sibling stands at 10 + 10 = 20, the third
// cell.
test.each<[string, Node, string]>([
  ['its own matrix, but not its own opacity or visibility', square({ x: 10, opacity: 0.5, visible: false }), '0 1 0 0'],
  [
    'opacities multiplied',
    group({}, group({ opacity: 0.5 }, square(), square({ x: 10, opacity: 0.5 }))),
    '0.50 0.25 0 0',
  ],
  [
    'a faded subtree as a whole',
    group({}, group({ opacity: 0.5 }, square(), square()), square({ x: 10 })),
    '0.50 1 0 0',
  ],
  ['nothing that is hidden', group({}, group({ visible: false }, square()), square({ x: 10 })), '0 1 0 0'],
  [
    "a clip in the child's frame, and on that child alone",
    group({}, new BoxNode(-10, 0, 20, 10, { x: 10, clipArea: Shape.rect(0, 0, 10, 10) }), square({ x: 30 })),
    '0 1 0 1',
  ],
  [
    'the siblings of a child of scale 0 in their place',
    group({ x: 10 }, square({ scale: 0 }), square({ x: 10 })),
    '0 0 1 0',
  ],
  [
    'the children of a node that Canvas cannot draw',
    square({ children: [square({ x: 10 })] }).setRendererBitmask(Renderer.bitmaskSVG),
    '0 1 0 0',
  ],
])('a picture shows %s', (_, node, cells) => {
  expect(cellsOf(node)).toBe(cells);
});

test('a canvas is fitted around the node wherever the caller does not choose', () => {
  // A margin of 2 surrounds the node, so 10 becomes 14. At -3.5 the offset 3.5 + 2 is rounded up
  // to a whole 6. A given width of 5.5 becomes 6, and what is left undefined is still fitted. An
  // empty node gets a canvas of one pixel.
  expect(areaOf(square())).toEqual([2, 2, 14, 14]);
  expect(areaOf(square({ x: -3.5 }))).toEqual([6, 2, 14, 14]);
  expect(areaOf(square(), 0, undefined, 5.5)).toEqual([0, 2, 6, 14]);
  expect(areaOf(new Node())).toEqual([0, 0, 1, 1]);
});

test('a given canvas is cleared or filled, and drawn into in the local frame', () => {
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d')!;
  const pixels = () => [5, 15].map((x) => context.getImageData(x, 5, 1, 1).data.join());

  // The square's own x of 10 does not count here, so it covers 0 to 10 and the pixel at 15 shows
  // the background. The second call names no color, and the blue must be gone.
  square({ x: 10 }).renderToCanvas(canvas, context, null, 'blue');
  expect(pixels()).toEqual(['255,0,0,255', '0,0,255,255']);
  square({ x: 10 }).renderToCanvas(canvas, context);
  expect(pixels()).toEqual(['255,0,0,255', '0,0,0,0']);

  // The maximum has yet to halve the child.
  group({}, new BoxNode(0, 0, 20, 10, { maxWidth: 10 })).renderToCanvas(canvas, context);
  // Halved, the box covers 10 by 5. The pixel at (15, 2) lies within that height, so it is empty
  // only if the width was halved too.
  expect(context.getImageData(15, 2, 1, 1).data[3]).toBe(0);
});

test('every kind of image node stands where the node stood, and has its size at once', async () => {
  const node = square({ x: 20 });
  const loaded = await new Promise<Node>((resolve) => node.toImageNodeAsynchronous(resolve));
  const fromCanvas = node.toCanvasNodeSynchronous();

  for (const copy of [loaded, fromCanvas, node.toDataURLNodeSynchronous()]) {
    // The square covers 20 to 30, and the margin of 2 belongs to the image's bounds. The bounds
    // are read without waiting for the data URL to load, and that copy is left out of the pixel
    // check below.
    expect(copy.bounds).toEqual(new Bounds2(18, -2, 32, 12));
  }
  expect([cellsOf(loaded), cellsOf(fromCanvas)]).toEqual(['0 0 1 0', '0 0 1 0']);
});

describe('rasterized', () => {
  // The image is either the result itself, as with `wrap: false`, or the first child of the node
  // around it.
  function rasterSizeOf(result: Node): number[] {
    const image = result instanceof Image ? result : (result.getChildAt(0) as Image);
    return [image.getImageWidth(), image.getImageHeight()];
  }

  test('has whole pixels at any resolution, and the bounds of what is visible', () => {
    // The hidden square at 50 must not widen the result, whose bounds also leave out the margin.
    const node = group({}, square({ x: 0.5, y: 0.5 }), square({ x: 50, visible: false }));
    const result = node.rasterized({ resolution: 1.5 });
    expect(rasterSizeOf(result)).toEqual([23, 23]);
    expect(result.bounds).toEqual(new Bounds2(0.5, 0.5, 10.5, 10.5));

    const bare = square().rasterized({ resolution: 2, wrap: false });
    expect(rasterSizeOf(bare)).toEqual([28, 28]);
    // Unwrapped, the image keeps its own pixels as the local frame: 2 * 14 = 28 wide, with a
    // margin of 4 before the square. Scaled back by 2, the 4 to 24 become 0 to 10.
    expect([bare.localBounds, bare.bounds]).toEqual([new Bounds2(4, 4, 24, 24), new Bounds2(0, 0, 10, 10)]);
    expect(rasterSizeOf(new Node().rasterized())).toEqual([1, 1]);
  });

  test('looks like the node, with its opacity, within the chosen part', () => {
    const node = new BoxNode(0, 0, 40, 10, { opacity: 0.5 });
    // The chosen part reaches above and below the node, and the bounds of the result are cut to
    // the node's 0 to 10. Sideways it covers the two middle cells.
    const result = node.rasterized({ resolution: 3, useCanvas: true, sourceBounds: new Bounds2(10, -5, 30, 15) });
    expect(cellsOf(result)).toBe('0 0.50 0.50 0');
    expect(result.bounds).toEqual(new Bounds2(10, 0, 30, 10));
  });

  test('measures the node after a maximum has scaled it', () => {
    // 5 and twice the margin of 2 make 9. Measured before the scaling, it would be 14.
    expect(rasterSizeOf(square({ maxWidth: 5 }).rasterized())).toEqual([9, 9]);
  });

  test('leaves the node with the parents it had, also when painting throws', () => {
    const node = square();
    const parent = group({}, node);
    // An ordinary run comes first, so a parent left behind by either run would show in the list at
    // the end.
    node.rasterized();
    node.canvasPaintSelf = () => {
      throw new Error('no paint');
    };
    expect(() => node.rasterized()).toThrow('no paint');
    expect(node.parents).toEqual([parent]);
  });
});

test('inspect leaves the subtree in the local storage', () => {
  const root = group({}, new Node(), new Node());
  root.inspect();
  const snapshot = JSON.parse(localStorage.getItem('vellarSnapshot')!);
  // Removed before the checks, so a failing one leaves nothing in the storage for later tests.
  localStorage.removeItem('vellarSnapshot');
  expect(snapshot).toMatchObject({ type: 'Subtree', rootNodeId: root.id });
  expect(snapshot.nodes).toHaveLength(3);
});
