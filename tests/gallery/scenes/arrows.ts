// A vector sum, a measure with two heads, and arrows that grow from nothing.
import ArrowNode from '#vellar-qorv/ArrowNode';
import { AMBER, BLUE, GREEN, INK, RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';

const BOLD = { tailWidth: 8, headWidth: 20, headHeight: 18, stroke: INK };
/**
 * The dynamic head matters for lengths below the headHeight of 18, where a full head would be
 * longer than the whole arrow.
 */
const SHRINKING = { ...BOLD, fill: AMBER, isHeadDynamic: true, scaleTailToo: true };

export default {
  title: 'ArrowNode',
  description: 'From a tail to a tip, with one head or two. A dynamic head shrinks with a short arrow.',
  renderers: ['svg', 'canvas'],
  // The red sum starts 12 above the tail of the blue arrow, and the green one stands 12 to the
  // right of the blue tip, so the three stay apart.
  create: () => [
    new ArrowNode(20, 112, 116, 112, { ...BOLD, fill: BLUE }),
    new ArrowNode(128, 112, 128, 24, { ...BOLD, fill: GREEN }),
    new ArrowNode(20, 100, 114, 22, { ...BOLD, fill: RED }),
    new ArrowNode(20, 140, 132, 140, { doubleHead: true, tailWidth: 2, fill: INK, stroke: null }),
    ...[14, 30, 70, 120].map((length, index) => {
      const x = 154 + 22 * index;
      // y grows downwards, so subtracting the length makes the arrow point up. The first one, of
      // length 14, runs from 144 to 130.
      return new ArrowNode(x, 144, x, 144 - length, SHRINKING);
    }),
  ],
} satisfies Scene;
