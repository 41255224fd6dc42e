// The scales of the square. The lower one counts from the sources' edge, the right one from the middle line.
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import type { Medium } from '#sims/ripplo/common/model/Scene';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import RipploText from '#sims/ripplo/common/view/RipploText';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const SIDE = RipploConstants.WAVE_AREA_WIDTH;
const TICKS = 40;
const TICKS_PER_LABEL = 10;
const LABEL = { font: palette.tickFont, fill: palette.light.text };

class TicksNode extends Node {
  constructor({ side, formats }: Medium) {
    super({ pickable: false });
    const marks = new Shape();
    for (let tick = 0; tick <= TICKS; tick++) {
      const along = (SIDE * tick) / TICKS;
      const length = tick % 5 === 0 ? 8 : 4;
      marks.moveTo(along, SIDE).lineToRelative(0, length).moveTo(SIDE, along).lineToRelative(length, 0);
      if (tick % TICKS_PER_LABEL === 0) {
        const x = (side * tick) / TICKS;
        const writeHeight = tick === TICKS / 2 ? format.text : format.number;
        this.addChild(new RipploText(format.text(x, formats.length), { ...LABEL, centerX: along, y: SIDE + 25 }));
        this.addChild(
          new RipploText(writeHeight(side / 2 - x, formats.length), { ...LABEL, left: SIDE + 11, centerY: along }),
        );
      }
    }
    this.addChild(new Path(marks, { stroke: palette.light.mutedText, lineWidth: 1.5 }));
  }
}

export default TicksNode;
