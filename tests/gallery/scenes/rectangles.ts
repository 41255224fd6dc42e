// The rectangles that a CSS box can show too.
import Rectangle from '#vellar/nodes/Rectangle';
import { AMBER, BLUE, GREEN, INK, RED, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Rectangle',
  description: 'Filled, stroked, rounded and turned. Corners are round only when both radii are given.',
  renderers: ['svg', 'canvas', 'dom'],
  create() {
    // The stroke straddles the edge, so its width of 6 adds 3 on each side: a box from 92 to 148
    // covers 89 to 151. Without a fill, as in the fourth rectangle, the inside stays empty.
    const stroked = { stroke: INK, lineWidth: 6 };
    return [
      new Rectangle(16, 20, 56, 48, { fill: RED }),
      new Rectangle(92, 20, 56, 48, { ...stroked, fill: AMBER }),
      new Rectangle(168, 20, 56, 48, { ...stroked, fill: GREEN, lineJoin: 'round' }),
      new Rectangle(16, 92, 56, 48, 14, 14, stroked),
      new Rectangle(-26, -20, 52, 40, 0, 14, { fill: BLUE, x: 120, y: 116, rotation: 0.2 }),
      new Rectangle(168, 100, 56, 32, { fill: VIOLET, cornerRadius: 16 }),
    ];
  },
} satisfies Scene;
