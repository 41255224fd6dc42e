// The whole table of icons.
import FontAwesomeNode, { type GlyphName } from '#trell/FontAwesomeNode';
import outlines from '#trell/glyphs/outlines';
import { INK } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Cells are 38 wide and 30 high and fill row by row. Index 7, for example, lands in column 1 of
 * row 1, so its icon is centered at (63, 50).
 */
const COLUMNS = 6;

export default {
  title: 'Glyphs',
  description: 'Every icon of FontAwesomeNode, in the order of their names.',
  renderers: ['svg', 'canvas'],
  create: () =>
    (Object.keys(outlines) as GlyphName[]).map((name, index) => {
      const [centerX, centerY] = [25 + 38 * (index % COLUMNS), 20 + 30 * Math.floor(index / COLUMNS)];
      return new FontAwesomeNode(name, { fill: INK, scale: 0.55, centerX, centerY });
    }),
} satisfies Scene;
