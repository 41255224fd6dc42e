// Stripes cut to a ring, to a turned hexagon, and by two clips at once.

import Shape from '#quask/Shape';
import Circle from '#vellar/nodes/Circle';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import { MIST, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Five stripes of 18 fill y from -45 to 45, centered on the origin, so that a clip around the
 * origin shows all the colors.
 */
function stripes(options: NodeOptions): Node {
  const children = RAINBOW.map((fill, index) => new Rectangle(-60, 18 * index - 45, 120, 18, { fill }));
  return new Node({ children, ...options });
}

export default {
  title: 'Clipping',
  description: 'Any shape clips a subtree. Clips turn with their node, and nested ones intersect.',
  renderers: ['svg', 'canvas'],
  create() {
    // A ring with a hole: the stripes show between the radii 20 and 44, and nothing in the middle.
    const ring = Shape.circle(44).shapeDifference(Shape.circle(20));
    // The clip is in the node's own coordinates, so the rotation turns it together with the
    // stripes. It reaches past the right, top and bottom edges of the outer clip below, so both
    // clips shape what remains.
    const inner = stripes({ clipArea: Shape.circle(18, 0, 36), rotation: 0.3 });
    return [
      stripes({ clipArea: ring, x: 58, y: 80 }),
      stripes({ clipArea: Shape.regularPolygon(6, 34), rotation: 0.8, x: 172, y: 44 }),
      new Node({
        children: [new Circle(60, { fill: MIST }), inner],
        clipArea: Shape.roundRect(-48, -28, 96, 56, 12, 12),
        x: 172,
        y: 118,
      }),
    ];
  },
} satisfies Scene;
