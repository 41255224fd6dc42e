// Beads on rods. Each rod is a turned frame, in which its bead only ever changes its x.
import Util from '#mox/Util';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import { GRAY, GREEN, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Half the length of a rod. The line runs from -90 to 90 in its own frame, and the center of the
 * bead is clamped to the same range, so at either end half of the bead juts out.
 */
const REACH = 90;

const RODS = [
  { fill: GREEN, y: 46, rotation: -0.2, start: -40 },
  { fill: VIOLET, y: 114, rotation: 0.2, start: 40 },
];

export default {
  title: 'SimpleDragHandler',
  description: "It reports each movement in the frame of the bead's rod, and a callback moves the bead.",
  renderers: ['svg', 'canvas'],
  takesInput: true,
  create: () =>
    RODS.map(({ fill, y, rotation, start }) => {
      const bead = new Circle(18, { fill, x: start, cursor: 'pointer' });
      const handler = new SimpleDragHandler({
        allowTouchSnag: true,
        // Only x is used, so movement across the rod has no effect. An x of 130 becomes 90.
        translate: ({ position }) => bead.setX(Util.clamp(position.x, -REACH, REACH)),
      });
      // As a child of the line, the bead takes on the rod's place and rotation.
      const children = [bead.addInputListener(handler)];
      return new Line(-REACH, 0, REACH, 0, {
        stroke: GRAY,
        lineWidth: 6,
        lineCap: 'round',
        x: 120,
        y,
        rotation,
        children,
      });
    }),
} satisfies Scene;
