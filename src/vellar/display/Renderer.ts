// The bit layout in which nodes, instances, drawables and blocks speak of renderers. One integer holds a single
// renderer, a set of renderers, the summary of a subtree, or an order of preference with one renderer in each slot.
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

export type RendererName = 'canvas' | 'svg' | 'dom' | 'webgl';

const CANVAS = 0x1;
const SVG = 0x2;
const DOM = 0x4;
const WEBGL = 0x8;
const ANY_RENDERER = CANVAS | SVG | DOM | WEBGL;
const RENDERER_AREA = 0xff;
const LACKS_SHIFT = 16;
const RENDERER_COUNT = 4;
const SLOT_BITS = 5;

const BITS_BY_NAME = new Map<unknown, number>(Object.entries({ canvas: CANVAS, svg: SVG, dom: DOM, webgl: WEBGL }));
const NAMES_BY_BIT = new Map([...BITS_BY_NAME].map(([name, bit]) => [bit, name as RendererName]));

const Renderer = {
  bitmaskCanvas: CANVAS,
  bitmaskSVG: SVG,
  bitmaskDOM: DOM,
  bitmaskWebGL: WEBGL,
  bitmaskCurrentRendererArea: ANY_RENDERER,
  bitmaskRendererArea: RENDERER_AREA,
  bitmaskNodeDefault: RENDERER_AREA,

  // In a summary, each of these holds for every node of the subtree.
  bitmaskSingleCanvas: 0x100,
  bitmaskSingleSVG: 0x200,
  bitmaskNotPainted: 0x1000,
  bitmaskBoundsValid: 0x2000,
  bitmaskNotAccessible: 0x4000,

  // In a summary: no painted node of the subtree supports this renderer.
  bitmaskLacksShift: LACKS_SHIFT,
  bitmaskLacksOffset: 1 << LACKS_SHIFT,
  bitmaskLacksCanvas: CANVAS << LACKS_SHIFT,
  bitmaskLacksSVG: SVG << LACKS_SHIFT,
  bitmaskLacksDOM: DOM << LACKS_SHIFT,
  bitmaskLacksWebGL: WEBGL << LACKS_SHIFT,

  numActiveRenderers: RENDERER_COUNT,
  bitsPerRenderer: SLOT_BITS,

  // How a WebGL block draws a drawable.
  webglCustom: 1,
  webglTexturedTriangles: 2,
  webglVertexColorPolygons: 3,

  isCanvas: (bitmask: number): boolean => (bitmask & CANVAS) !== 0,
  isSVG: (bitmask: number): boolean => (bitmask & SVG) !== 0,
  isDOM: (bitmask: number): boolean => (bitmask & DOM) !== 0,
  isWebGL: (bitmask: number): boolean => (bitmask & WEBGL) !== 0,

  /** 0 for anything but the four names. */
  fromName: (name: string | null): number => BITS_BY_NAME.get(name) ?? 0,

  /** Null for anything but a single renderer's bit. */
  toName: (renderer: number): RendererName | null => NAMES_BY_BIT.get(renderer) ?? null,

  stripBitmask: (bitmask: number): number => bitmask & RENDERER_AREA,

  createOrderBitmask(first = 0, second = 0, third = 0, fourth = 0): number {
    return first | (second << SLOT_BITS) | (third << (2 * SLOT_BITS)) | (fourth << (3 * SLOT_BITS));
  },

  bitmaskOrder,
  bitmaskOrderFirst: (order: number): number => bitmaskOrder(order, 0),
  bitmaskOrderSecond: (order: number): number => bitmaskOrder(order, 1),
  bitmaskOrderThird: (order: number): number => bitmaskOrder(order, 2),
  bitmaskOrderFourth: (order: number): number => bitmaskOrder(order, 3),

  /** The order with `renderer` first: those that stood ahead of it move back by one slot. */
  pushOrderBitmask(order: number, renderer: number): number {
    for (let slot = 0; slot <= RENDERER_COUNT; slot++) {
      const occupant = bitmaskOrder(order, slot);
      if (occupant === renderer || occupant === 0) {
        const ahead = order & ((1 << (slot * SLOT_BITS)) - 1);
        const behind = order & (-1 << ((slot + 1) * SLOT_BITS));
        return renderer | (ahead << SLOT_BITS) | behind;
      }
    }
    throw new Error('pushOrderBitmask overflow');
  },

  createSelfDrawable,
};

/** The renderer in one slot of an order, 0 where the slot is empty. */
function bitmaskOrder(order: number, slot: number): number {
  return (slot > 0 ? order >> (slot * SLOT_BITS) : order) & ANY_RENDERER;
}

function createSelfDrawable(instance: Instance, node: Node, renderer: number): SelfDrawable {
  if (renderer & CANVAS) {
    return node.createCanvasDrawable(renderer, instance);
  }
  if (renderer & SVG) {
    return node.createSVGDrawable(renderer, instance);
  }
  if (renderer & DOM) {
    return node.createDOMDrawable(renderer, instance);
  }
  if (renderer & WEBGL) {
    return node.createWebGLDrawable(renderer, instance);
  }
  throw new Error(`Unrecognized renderer: ${renderer}`);
}

vellar.register('Renderer', Renderer);
export default Renderer;
