// Dashes, which fall alike only if every renderer starts an outline at the same point.

import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import { BLUE, GREEN, INK, MIST, RED, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Dashes',
  description: 'Dash patterns with offsets and caps, along lines and around closed shapes.',
  renderers: ['svg', 'canvas'],
  create() {
    // The pattern repeats every 17, and the offset of 3 cuts the first dash from 11 to 8. The
    // square's outline of 220 is no multiple of 17, so the pattern breaks where the outline starts
    // and shows that point.
    const dashed = { lineWidth: 4, lineDash: [11, 6], lineDashOffset: 3 };
    // In the wavy path the dashes have no length, so the round caps alone draw them: dots 6 wide,
    // 11 apart. The last rectangle has unequal corner radii, 24 by 12.
    return [
      new Line(16, 20, 224, 20, { stroke: INK, lineWidth: 4, lineDash: [18, 6, 4, 6] }),
      new Path('M 18 48 Q 52 24 86 48 T 154 48 T 222 48', {
        stroke: VIOLET,
        lineWidth: 6,
        lineDash: [0, 11],
        lineCap: 'round',
      }),
      new Rectangle(16, 86, 56, 54, { ...dashed, stroke: RED }),
      new Circle(28, { ...dashed, stroke: GREEN, x: 120, y: 113 }),
      new Rectangle(166, 86, 58, 54, 24, 12, { ...dashed, stroke: BLUE, fill: MIST }),
    ];
  },
} satisfies Scene;
