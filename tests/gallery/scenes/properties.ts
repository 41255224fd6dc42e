// Frames within frames, in shades of one color that keeps changing.
import Property from '#pulvo/Property';
import Rectangle from '#vellar/nodes/Rectangle';
import PaintColorProperty from '#vellar/util/PaintColorProperty';
import { BLUE, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Kept outside create, so that the pictures share it and one change repaints them together.
 */
const color = new Property(BLUE);
const shade = (luminanceFactor: number) => new PaintColorProperty(color, { luminanceFactor });

export default {
  title: 'Properties as paints',
  description: 'A paint can be an observable value. One changing color drives every shade in all five pictures.',
  renderers: ['svg', 'canvas', 'dom', 'webgl'],
  // Each frame is inset by 20 at the sides and 13 above and below, so the last is 40 by 24 around
  // (120, 80). The factor 0 needs no shade and takes the color itself.
  create: () => [
    new Rectangle(0, 0, 240, 160, { fill: shade(0.85) }),
    ...[-0.6, -0.3, 0, 0.3, 0.6].map(
      (factor, index) =>
        new Rectangle(20 + 20 * index, 16 + 13 * index, 200 - 40 * index, 128 - 26 * index, {
          fill: factor === 0 ? color : shade(factor),
        }),
    ),
  ],
  change() {
    // The remainder wraps from the last color to the first. A color that is not in the list has
    // index -1 and so also leads to the first.
    color.value = RAINBOW[(RAINBOW.indexOf(color.value) + 1) % RAINBOW.length];
  },
} satisfies Scene;
