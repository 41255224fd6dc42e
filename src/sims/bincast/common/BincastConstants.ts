// Lengths are in widths of the board. The origin is in the middle of the bins' upper edge, and y points up.
import Bounds2 from '#mox/Bounds2';
import bincast from '#sims/bincast/bincast';

const BincastConstants = {
  HISTOGRAM_BOUNDS: new Bounds2(-0.5, -0.32, 0.5, 0),
  /** In view units. */
  BOARD_WIDTH: 576,

  BALL_COLOR: '#ffcf42',
  BALL_HIGHLIGHT_COLOR: '#fff8cf',
  EXPECTED_COLOR: '#c9a6ff',
  BACKGROUND_COLOR: '#0a5670',
} as const;

bincast.register('BincastConstants', BincastConstants);
export default BincastConstants;
