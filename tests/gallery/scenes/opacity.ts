// The same three discs, faded one by one, as a whole, and twice over.

import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import { BLUE, GREEN, INK, RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * The centers are 32 apart while the radius is 25, so neighbors overlap, and the middle disc is
 * shifted by 12 to the right.
 */
function discs(opacity: number): Node[] {
  return [RED, GREEN, BLUE].map(
    (fill, index) => new Circle(25, { fill, opacity, x: index === 1 ? 6 : -6, y: 32 * index - 32 }),
  );
}

export default {
  title: 'Opacity',
  description:
    'Left: each disc is translucent. Middle: the group is, as one picture. Right: a faded group in a faded group.',
  renderers: ['svg', 'canvas', 'dom'],
  // Where two discs of the left column overlap, 0.4 × 0.4 = 0.16 of the ink stripe comes through,
  // but 0.4 in the middle group. The nested groups multiply to an opacity of 0.36.
  create: () => [
    new Rectangle(0, 72, 240, 12, { fill: INK }),
    new Node({ children: discs(0.6), x: 42, y: 80 }),
    new Node({ children: discs(1), opacity: 0.6, x: 120, y: 80 }),
    new Node({ children: [new Node({ children: discs(1), opacity: 0.6 })], opacity: 0.6, x: 198, y: 80 }),
  ],
} satisfies Scene;
