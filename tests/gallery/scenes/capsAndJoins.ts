// Thick strokes, each with its center line on top.

import Node from '#vellar/nodes/Node';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import { INK, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * The last entry keeps the default miter join. The legs meet so that the miter is about 3.16 times
 * the line width, beyond the limit of 2, so that corner is cut off like a bevel.
 */
const JOINS: PathOptions[] = [{ lineJoin: 'miter' }, { lineJoin: 'round' }, { lineJoin: 'bevel' }, { miterLimit: 2 }];

/**
 * The width of 16 comes after the options and so cannot be overridden by them. The thin line uses
 * the same shape, which shows how far a cap or join reaches beyond it.
 */
function withCenterLine(shape: string, options: PathOptions): Node {
  return new Node({
    children: [new Path(shape, { ...options, lineWidth: 16 }), new Path(shape, { stroke: INK, lineWidth: 2 })],
  });
}

export default {
  title: 'Caps and joins',
  description: 'Butt, round and square caps. Miter, round and bevel joins, and a miter beyond its limit.',
  renderers: ['svg', 'canvas'],
  create() {
    // Round and square caps add 8 at each end, so those strokes measure 60 and still fit the step
    // of 76.
    const caps = (['butt', 'round', 'square'] as const).map((lineCap, index) =>
      withCenterLine('M 0 0 H 44', { lineCap, stroke: RAINBOW[index] }).mutate({ x: 22 + 76 * index, y: 32 }),
    );
    // Starts at the second color, so the four joins use up the palette exactly.
    const joins = JOINS.map((join, index) =>
      withCenterLine('M -16 48 L 0 0 L 16 48', { ...join, stroke: RAINBOW[index + 1] }).mutate({
        x: 36 + 56 * index,
        y: 88,
      }),
    );
    return [...caps, ...joins];
  },
} satisfies Scene;
