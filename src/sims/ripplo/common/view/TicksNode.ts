// The scales of the square. The lower one counts from the sources' edge, the right one from the middle line.

import { clamp } from '#mox/scalars';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import type { Medium } from '#sims/ripplo/common/model/Scene';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import RipploText from '#sims/ripplo/common/view/RipploText';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * Draws both scales in one loop, since the square has the same ticks along its bottom and right
 * edges. All marks go into one shape, which becomes a single path after the loop. Positions come
 * from SIDE and the written values from the medium's side, so the ticks stay put whatever the
 * medium.
 */
const SIDE = RipploConstants.WAVE_AREA_WIDTH;
const TICKS = 40;
const TICKS_PER_LABEL = 10;

class TicksNode extends Node {
  constructor({ side, formats }: Medium, ink: string) {
    super({ pickable: false });
    const style = { font: palette.tickFont, fill: ink };
    const marks = new Shape();
    for (let tick = 0; tick <= TICKS; tick++) {
      const along = (SIDE * tick) / TICKS;
      const length = tick % 5 === 0 ? 9 : 6;
      marks.moveTo(along, SIDE).lineToRelative(0, length).moveTo(SIDE, along).lineToRelative(length, 0);
      if (tick % TICKS_PER_LABEL === 0) {
        const x = (side * tick) / TICKS;
        // The right scale falls from side / 2 at the top to -side / 2 at the bottom. With a side
        // of 10, tick 10 reads 2.5 and tick 30 reads -2.5. Only the middle label is written with
        // format.text.
        const writeHeight = tick === TICKS / 2 ? format.text : format.number;
        this.addChild(new RipploText(format.text(x, formats.length), { ...style, centerX: along, y: SIDE + 25 }));
        this.addChild(
          new RipploText(writeHeight(side / 2 - x, formats.length), {
            ...style,
            left: SIDE + 11,
            centerY: clamp(along, 4, SIDE - 4),
          }),
        );
      }
    }
    this.addChild(new Path(marks, { stroke: ink, lineWidth: 1.5 }));
  }
}

export default TicksNode;
