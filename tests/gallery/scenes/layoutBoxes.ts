// Rows in a column, beside a column of its own.

import HBox from '#vellar/nodes/HBox';
import Rectangle from '#vellar/nodes/Rectangle';
import VBox from '#vellar/nodes/VBox';
import { BLUE, RAINBOW } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Layout boxes',
  description: 'Rows and columns with a spacing: aligned at the top, the center, the bottom and the right.',
  renderers: ['svg', 'canvas', 'dom'],
  create() {
    const tile = (width: number, height: number, fill: string) =>
      new Rectangle(0, 0, width, height, { fill, cornerRadius: 4 });
    // The heights differ within a row so that its alignment can be seen: beside the tallest tile
    // of 36, the tile of 12 starts 0, 12 or 24 below the top.
    const rows = (['top', 'center', 'bottom'] as const).map(
      (align, row) =>
        new HBox({ align, spacing: 6, children: [16, 36, 24, 12, 28].map((height) => tile(20, height, RAINBOW[row])) }),
    );
    // Six bars of 17 with five gaps of 6 make 132, which is also the height of three rows of 36
    // with two gaps of 12, so both halves end level.
    const column = new VBox({
      align: 'right',
      spacing: 6,
      children: [64, 32, 48, 20, 56, 40].map((width) => tile(width, 17, BLUE)),
    });
    return [
      new HBox({
        spacing: 20,
        children: [new VBox({ spacing: 12, children: rows }), column],
        centerX: 120,
        centerY: 80,
      }),
    ];
  },
} satisfies Scene;
