// A disc and a square, combined in the four ways.
import Shape from '#quask/Shape';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import { INK, MIST, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Boolean shapes',
  description: 'Union, intersection, difference and exclusive or. The results keep their true curves.',
  renderers: ['svg', 'canvas'],
  create() {
    // Both operands lie around the origin, the disc from -39 to 11 across and the box from -12 to
    // 40, so they overlap and each result can be placed by its middle.
    const disc = Shape.circle(-14, -6, 25);
    const box = Shape.roundRect(-12, -12, 52, 42, 8, 8);
    // The difference is the disc without the box; swapping the two would give another shape.
    const results = [disc.shapeUnion(box), disc.shapeIntersection(box), disc.shapeDifference(box), disc.shapeXor(box)];
    return results.map((result, index) => {
      // The pale operands go beneath each result, so the parts that an operation removes can still
      // be seen.
      const operands = [disc, box].map((shape) => new Path(shape, { fill: MIST }));
      const children = [
        ...operands,
        new Path(result, { fill: RAINBOW[index], stroke: INK, lineWidth: 2, lineJoin: 'round' }),
      ];
      // Fills a grid of two by two: index 2, the difference, lands at x 66 and y 118.
      return new Node({ children, x: index % 2 ? 174 : 66, y: index < 2 ? 42 : 118 });
    });
  },
} satisfies Scene;
