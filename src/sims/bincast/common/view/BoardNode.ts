// The triangular board with its pegs.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import Board from '#sims/bincast/common/model/Board';
import verticalFade from '#sims/common/verticalFade';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * Draws the whole board anew for each board that boardProperty delivers: first the plate, then one
 * Path for each peg layer, so that later children cover earlier ones. Model lengths are scaled by
 * BOARD_WIDTH. Model heights grow upward and view heights downward, so hopperY and the heights of
 * the pegs are negated, while the floor of the bins is positive.
 */
const { BOARD_WIDTH, HISTOGRAM_BOUNDS } = BincastConstants;

// Around the bins, and half the board's width at the hopper.
const BORDER = 8;
const NECK = 30;

// A peg is three discs, in its own radii: its shadow, its side, and its lit face.
const PEG_LAYERS = [
  { dx: 0.4, dy: 0.6, size: 1.05, fill: 'rgba(2, 16, 36, 0.5)' },
  { dx: 0, dy: 0, size: 1, fill: '#a9b7d8' },
  { dx: -0.18, dy: -0.2, size: 0.7, fill: '#ffffff' },
];

class BoardNode extends Node {
  constructor(boardProperty: ReadOnlyProperty<Board>) {
    super({ pickable: false });
    boardProperty.link((board) => {
      this.children = [...createPlate(board), ...PEG_LAYERS.map((layer) => createPegs(board, layer))];
    });
  }
}

function createPlate({ width, hopperY }: Board): Node[] {
  const side = (width * BOARD_WIDTH) / 2 + BORDER;
  const top = -hopperY * BOARD_WIDTH;
  const floor = HISTOGRAM_BOUNDS.height * BOARD_WIDTH;
  // Runs up the left wall, in along the slope to the neck, and down the right side. It is not
  // closed, so the fill reaches the floor but no rim is stroked along it.
  const outline = `M${-side} ${floor}V-24L${-NECK} ${top}H${NECK}L${side} -24V${floor}`;
  const fill = verticalFade(top, floor, '#0d5873', '#0a3350');
  const rim = { lineWidth: 7, lineJoin: 'round' } as const;
  // From back to front: a shadow shifted down and right, the filled plate, and a thin gleam whose
  // own lineWidth replaces that of rim.
  return [
    new Path(outline, { ...rim, stroke: 'rgba(2, 16, 36, 0.22)', x: 4, y: 5 }),
    new Path(outline, { ...rim, fill, stroke: '#9fc6dc' }),
    new Path(outline, { ...rim, stroke: '#e9f6fd', lineWidth: 2.5, x: -0.7, y: -1 }),
  ];
}

function createPegs(board: Board, { dx, dy, size, fill }: (typeof PEG_LAYERS)[number]): Node {
  const radius = Board.PEG_RADIUS * board.separation * BOARD_WIDTH;
  const shape = new Shape();
  for (let row = 0; row < board.rows; row++) {
    for (let column = 0; column <= row; column++) {
      // Row r has r + 1 pegs, so 8 rows give 36 circles in a single shape. Without newSubpath,
      // lines would join them.
      shape.newSubpath().circle(board.getX(row, column) * BOARD_WIDTH, -board.getY(row) * BOARD_WIDTH, size * radius);
    }
  }
  return new Path(shape, { fill, x: dx * radius, y: dy * radius });
}

export default BoardNode;
