// Parallel rays that a lens brings to its focus.
import Vector2 from '#mox/Vector2';
import Line from '#vellar/nodes/Line';
import { GRAY, MIST, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Line',
  description: 'Straight strokes between two points, of any width.',
  renderers: ['svg', 'canvas'],
  create() {
    const focus = new Vector2(180, 80);
    // The ratio of 1.55 carries a ray beyond the focus: the first one meets the lens at (100, 32),
    // passes through (180, 80) and ends at (224, 106.4).
    const rays = RAINBOW.flatMap((stroke, index) => {
      const onLens = new Vector2(100, 32 + 24 * index);
      const options = { stroke, lineWidth: 1 + index / 2, lineCap: 'round' } as const;
      return [
        new Line(16, onLens.y, onLens.x, onLens.y, options),
        new Line(onLens, onLens.blend(focus, 1.55), options),
      ];
    });
    // The order is the order of painting: the lens lies under the rays, and the gray line through
    // the focus lies over them.
    return [
      new Line(100, 22, 100, 138, { stroke: MIST, lineWidth: 14, lineCap: 'round' }),
      ...rays,
      new Line(180, 24, 180, 136, { stroke: GRAY, lineWidth: 2 }),
    ];
  },
} satisfies Scene;
