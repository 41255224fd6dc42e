// The barrier behind a dialog.

import Plane from '#vellar/nodes/Plane';
import Rectangle from '#vellar/nodes/Rectangle';
import { BLUE, GRAY, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Plane',
  description: 'A rectangle that covers any view. Here it dims a chart behind a dialog.',
  renderers: ['svg', 'canvas', 'dom', 'webgl'],
  // The plane stands between the chart and the dialog, so it dims only the chart. Each bar starts
  // 22 higher than the one before and is 22 taller, so they share a base at y = 146.
  create: () => [
    ...RAINBOW.map((fill, index) => new Rectangle(16 + 44 * index, 100 - 22 * index, 32, 46 + 22 * index, { fill })),
    new Plane({ fill: 'rgba(20, 30, 50, 0.55)' }),
    new Rectangle(60, 44, 120, 72, { fill: 'white' }),
    new Rectangle(72, 58, 96, 6, { fill: GRAY }),
    new Rectangle(72, 70, 64, 6, { fill: GRAY }),
    new Rectangle(128, 90, 40, 16, { fill: BLUE }),
  ],
} satisfies Scene;
