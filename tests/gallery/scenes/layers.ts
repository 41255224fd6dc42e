// A fan of cards, two of them in layers of their own. Each card has its corner at its origin, because a WebGL block
// covers only the display's rectangle in the frame of a layer that CSS places.
import Matrix3 from '#mox/Matrix3';
import type { NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import { RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

const HINTS: NodeOptions[] = [{}, { layerSplit: true }, {}, { cssTransform: true, opacity: 0.7 }];

export default {
  title: 'Layers',
  description: 'The amber card has a layer of its own (layerSplit), and CSS places the faded blue one (cssTransform).',
  renderers: ['svg', 'canvas', 'dom', 'webgl'],
  create: () =>
    HINTS.map((hints, index) => {
      const matrix = Matrix3.rotationAround(0.36 * index - 0.54, 120, 158).timesMatrix(Matrix3.translation(88, 26));
      const children = [new Rectangle(8, 8, 16, 16, { fill: 'white' })];
      return new Rectangle(0, 0, 64, 96, { fill: RAINBOW[index], children, matrix, ...hints });
    }),
} satisfies Scene;
