// Nine boxes of one group, each on a card that shows its bounds.

import AlignGroup from '#vellar/nodes/AlignGroup';
import Circle from '#vellar/nodes/Circle';
import Rectangle from '#vellar/nodes/Rectangle';
import { BLUE, MIST, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * The position in each list becomes the column or the row, so the order here must run left to
 * right and top to bottom.
 */
const X_ALIGNS = ['left', 'center', 'right'] as const;
const Y_ALIGNS = ['top', 'center', 'bottom'] as const;

export default {
  title: 'Align boxes',
  description: 'A group gives all its boxes the size of the largest. Each aligns its content within a margin.',
  renderers: ['svg', 'canvas', 'dom'],
  create() {
    const group = new AlignGroup();
    const boxes = Y_ALIGNS.flatMap((yAlign, row) =>
      X_ALIGNS.map((xAlign, column) => {
        // The middle cell holds the largest content, 58 by 32. With a margin of 4 on each side
        // that makes every box 66 by 40, which leaves gaps of 12 and 10 in the grid steps of 78
        // and 50.
        const content =
          row === 1 && column === 1
            ? new Rectangle(0, 0, 58, 32, { fill: VIOLET, cornerRadius: 4 })
            : new Circle(8, { fill: BLUE });
        return group.createBox(content, { xAlign, yAlign, margin: 4, x: 9 + 78 * column, y: 10 + 50 * row });
      }),
    );
    // The bounds are read only now, when all nine boxes exist, because a larger content added
    // later resizes the earlier boxes. The cards come first so that they lie beneath the contents.
    return [...boxes.map(({ bounds }) => new Rectangle(bounds, 8, 8, { fill: MIST })), ...boxes];
  },
} satisfies Scene;
