// Overlapping tiles that take turns among the renderers.
import Rectangle from '#vellar/nodes/Rectangle';
import { RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * The order must match that of RAINBOW, because one index picks both the color and the renderer,
 * and the description names the pairs.
 */
const RENDERERS = ['svg', 'canvas', 'dom', 'webgl'] as const;

export default {
  title: 'Mixed renderers',
  description:
    'Each node may ask for its own. In the first picture red is SVG, amber Canvas, green DOM and blue WebGL.',
  renderers: ['mixed', ...RENDERERS],
  // Outside the mixed view the tiles get null and so express no wish of their own.
  create(view) {
    return [0, 1, 2, 3, 0, 1, 2].map(
      (kind, index) =>
        new Rectangle(-26, -26, 52, 52, {
          fill: RAINBOW[kind],
          renderer: view === 'mixed' ? RENDERERS[kind] : null,
          rotation: 0.3 * index,
          x: 39 + 27 * index,
          y: 80 + 34 * Math.sin(index),
        }),
    );
  },
} satisfies Scene;
