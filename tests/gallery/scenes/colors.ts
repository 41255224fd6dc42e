// One row of swatches for each way to come by a color.
import Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import { BLUE, INK, RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Colors',
  description: 'CSS texts, hues, shades of one color, and alpha over a stripe.',
  renderers: ['svg', 'canvas', 'dom', 'webgl'],
  create() {
    // One step per column, to match the eight CSS texts in the first row.
    const steps = [0, 1, 2, 3, 4, 5, 6, 7];
    // The first row mixes the ways to write a CSS color: names, short and long hex, rgb in numbers
    // and percent, hsl and rgba. The hues run from 0 to 315, the brightness from -0.7 to 0.7, and
    // alpha from 1/8 to 1.
    const rows = [
      [
        'crimson',
        '#f80',
        '#ffd23f',
        'rgb(47, 182, 124)',
        'rgb(0%, 60%, 70%)',
        'hsl(220, 90%, 60%)',
        'slateblue',
        'rgba(0, 0, 0, 0.8)',
      ],
      steps.map((step) => Color.hsla(45 * step, 80, 60, 1)),
      steps.map((step) => new Color(BLUE).colorUtilsBrightness(step / 5 - 0.7)),
      steps.map((step) => new Color(RED).withAlpha((step + 1) / 8)),
    ];
    // The stripe comes first and so lies under the fourth row, which spans 116 to 146, where it
    // shows through the translucent swatches.
    return [
      new Rectangle(4, 126, 232, 8, { fill: INK }),
      ...rows.flatMap((fills, row) =>
        fills.map((fill, column) => new Rectangle(10 + 28 * column, 14 + 34 * row, 24, 30, { fill })),
      ),
    ];
  },
} satisfies Scene;
