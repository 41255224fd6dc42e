// Every kind of segment, and both ways to write a shape.
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import Path from '#vellar/nodes/Path';
import { AMBER, BLUE, GREEN, INK, RED, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Path',
  description: 'Lines, Bézier curves, arcs and splines, built by calls or read from path text.',
  renderers: ['svg', 'canvas'],
  create() {
    // A step is a fifth of a turn, and -0.5π puts the first corner at the top, since y points
    // down. Taking every second corner, 0, 2, 4, 1, 3, makes the outline cross itself as a star.
    const corners = [0, 2, 4, 1, 3].map((step) => Vector2.createPolar(30, (0.4 * step - 0.5) * Math.PI));
    const samples = [130, 104, 144, 110, 138, 120, 128].map((y, index) => new Vector2(16 + 22 * index, y));
    const outlined = { stroke: INK, lineWidth: 2, lineJoin: 'round' } as const;
    // The arc from 0.6 to -0.6 goes the long way round and leaves a mouth of 1.2 radians on the
    // right. The spline needs no x or y, as its samples are already in the picture's coordinates.
    return [
      new Path('M 0 26 C -48 -6 -18 -42 0 -16 C 18 -42 48 -6 0 26 Z', { ...outlined, fill: RED, x: 44, y: 48 }),
      new Path(Shape.polygon(corners), { fill: AMBER, x: 120, y: 48 }),
      new Path(new Shape().moveTo(0, 0).arc(0, 0, 28, 0.6, -0.6).close(), { ...outlined, fill: GREEN, x: 196, y: 46 }),
      new Path(new Shape().cardinalSpline(samples), { stroke: BLUE, lineWidth: 4, lineCap: 'round' }),
      new Path('M -28 14 A 32 14 -30 0 0 28 -14 Q -20 -34 -28 14 Z', { ...outlined, fill: VIOLET, x: 196, y: 120 }),
    ];
  },
} satisfies Scene;
