// The scale on the wall, which gives the height above the floor. Its lines run on over a pegboard behind the springs.
import Shape from '#quask/Shape';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import verticalFade from '#sims/common/verticalFade';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import LinearGradient from '#vellar/util/LinearGradient';

const { TRANSFORM, BEAM_HEIGHT } = BouncelConstants;
const LEFT = 10;
const RIGHT = 64;
const LINES_END = 730;
const INK = '#4a3a0c';

class WallScaleNode extends Node {
  constructor() {
    const [ticks, lines] = [new Shape(), new Shape()];
    const numbers: Node[] = [];
    // Counts in whole centimeters, so that the remainders below are exact; steps of 0.02 m would
    // gather rounding errors. The floor and the beam's own height get no tick.
    for (let centimeters = 2; centimeters < 100 * BEAM_HEIGHT; centimeters += 2) {
      const y = TRANSFORM.modelToViewY(centimeters / 100);
      // Ticks grow inward from the board's right edge: 10 long at 10, 20, 30 cm and so on, 5 long
      // between.
      ticks.moveTo(RIGHT, y).lineTo(RIGHT - (centimeters % 10 === 0 ? 10 : 5), y);
      // Each line on the pegboard starts level with a number on the board: 40 cm gives 0.4 m,
      // while 30 cm has just its longer tick.
      if (centimeters % 20 === 0) {
        lines.moveTo(RIGHT, y).lineTo(LINES_END, y);
        const text = format.text(centimeters / 100, { unit: 'm', decimals: 1 });
        numbers.push(new Text(text, { font: palette.tickFont, fill: INK, left: LEFT + 3, centerY: y }));
      }
    }
    // View y grows downward, so the beam's y is the smaller one and bottom - top is a positive
    // height.
    const [top, bottom] = [BEAM_HEIGHT, 0].map((height) => TRANSFORM.modelToViewY(height));
    const fill = new LinearGradient(LEFT, 0, RIGHT, 0).addColorStop(0, '#ffeeb0').addColorStop(1, '#ffd873');
    const board = new Rectangle(LEFT, top, RIGHT - LEFT, bottom - top, { fill });
    // The order is that of painting, from back to front. The ticks and numbers must follow the
    // board, or it would cover them. The shadow is 2 wider than the pegboard and moved by 2, so it
    // shows 4 past the right edge.
    const children = [
      new Rectangle(LEFT, top, LINES_END - LEFT + 2, bottom - top, { fill: palette.shadow, x: 2 }),
      new Rectangle(LEFT, top, LINES_END - LEFT, bottom - top, {
        fill: verticalFade(top, bottom, '#fffaf0', '#fbe9c8'),
      }),
      new Path(createHoles(), { stroke: '#e8d0a4', lineWidth: 5, lineCap: 'round', boundsMethod: 'none' }),
      new Path(lines, { stroke: '#e6cfa6', boundsMethod: 'none' }),
      board,
      new Path(ticks, { stroke: INK, boundsMethod: 'none' }),
      ...numbers,
    ];
    super({ pickable: false, children });
  }
}

/** Tiny strokes, which a round cap makes dots. The rows lie between the scale's lines. */
function createHoles(): Shape {
  const holes = new Shape();
  const pitch = TRANSFORM.modelToViewDeltaX(0.2);
  // Rows and columns both begin half a pitch in, from the beam's height and from the scale's right
  // edge, so no hole is centered on either border.
  for (let y = TRANSFORM.modelToViewY(BEAM_HEIGHT) + pitch / 2; y < TRANSFORM.modelToViewY(0); y += pitch) {
    for (let x = RIGHT + pitch / 2; x < LINES_END; x += pitch) {
      holes.moveTo(x, y).horizontalLineToRelative(0.1);
    }
  }
  return holes;
}

export default WallScaleNode;
