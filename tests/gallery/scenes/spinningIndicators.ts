// Two busy rings, of spokes and of dots.
import SpinningIndicatorNode from '#vellar-qorv/SpinningIndicatorNode';
import { BLUE, MIST } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'SpinningIndicatorNode',
  description: 'The busy ring, of spokes or of dots. Its head runs clockwise while its owner steps it.',
  renderers: ['svg', 'canvas'],
  // The x values 64 and 176 lie equally far, 56, from 120. The first ring keeps the default
  // elements and colors, while the second replaces the factory, the quantity and both colors.
  create: () => [
    new SpinningIndicatorNode({ indicatorSize: 92, x: 64, y: 80 }),
    new SpinningIndicatorNode({
      indicatorSize: 92,
      elementFactory: SpinningIndicatorNode.circleFactory,
      elementQuantity: 12,
      activeColor: BLUE,
      inactiveColor: MIST,
      x: 176,
      y: 80,
    }),
  ],
} satisfies Scene;
