// The scale on the wall, which gives the height above the floor. Its lines run on behind the springs.
import Shape from '#quask/Shape';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import LinearGradient from '#vellar/util/LinearGradient';

const { TRANSFORM, BEAM_HEIGHT } = BouncelConstants;
const LEFT = 10;
const RIGHT = 64;
const LINES_END = 736;
const INK = '#4a3a0c';

class WallScaleNode extends Node {
  constructor() {
    const [ticks, lines] = [new Shape(), new Shape()];
    const numbers: Node[] = [];
    for (let centimetres = 2; centimetres < 100 * BEAM_HEIGHT; centimetres += 2) {
      const y = TRANSFORM.modelToViewY(centimetres / 100);
      ticks.moveTo(RIGHT, y).lineTo(RIGHT - (centimetres % 10 === 0 ? 10 : 5), y);
      if (centimetres % 20 === 0) {
        lines.moveTo(RIGHT, y).lineTo(LINES_END, y);
        const text = format.text(centimetres / 100, { unit: 'm', decimals: 1 });
        numbers.push(new Text(text, { font: palette.tickFont, fill: INK, left: LEFT + 3, centerY: y }));
      }
    }
    const [top, bottom] = [BEAM_HEIGHT, 0].map((height) => TRANSFORM.modelToViewY(height));
    const fill = new LinearGradient(LEFT, 0, RIGHT, 0).addColorStop(0, '#ffeeb0').addColorStop(1, '#ffd873');
    const board = new Rectangle(LEFT, top, RIGHT - LEFT, bottom - top, { fill });
    const children = [
      new Path(lines, { stroke: 'rgba(255, 255, 255, 0.13)', boundsMethod: 'none' }),
      board,
      new Path(ticks, { stroke: INK, boundsMethod: 'none' }),
      ...numbers,
    ];
    super({ pickable: false, children });
  }
}

export default WallScaleNode;
