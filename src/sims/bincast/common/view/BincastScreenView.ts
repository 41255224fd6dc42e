// What both screens show: the board on a table, the hopper over it, each bin's number and count, and the hopper's panel.
import ballsString from 'string!BINCAST/balls';
import binString from 'string!BINCAST/bin';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import type BincastModel from '#sims/bincast/common/model/BincastModel';
import BallsNode from '#sims/bincast/common/view/BallsNode';
import BoardNode from '#sims/bincast/common/view/BoardNode';
import HopperNode from '#sims/bincast/common/view/HopperNode';
import HopperPanel from '#sims/bincast/common/view/HopperPanel';
import NumberRow from '#sims/bincast/common/view/NumberRow';
import addWorkbench, { type WorkbenchColors } from '#sims/common/addWorkbench';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import SpokenText from '#sims/common/SpokenText';
import Node from '#vellar/nodes/Node';
import RadialGradient from '#vellar/util/RadialGradient';

/**
 * `x` also sets the middle of the light on the background, so that it stays behind the board.
 */
export interface BincastScreenViewOptions {
  summary: string;
  /** Of the board's middle. */
  x: number;
  /** In the board's frame: what is drawn behind the balls, and what in front of them. */
  behind?: Node[];
  inFront?: Node[];
}

const { BALL_COLOR, BACKGROUND_COLOR, BOARD_WIDTH, HISTOGRAM_BOUNDS } = BincastConstants;

/**
 * The view's y of the model's y = 0, the upper edge of the bins.
 */
const BINS_TOP = 392;
/**
 * 0.32 · 576 = 184.32, which puts the table's front edge at 576.32, level with the floor of the
 * bins.
 */
const BIN_HEIGHT = HISTOGRAM_BOUNDS.height * BOARD_WIDTH;

const TABLE_FRONT = BINS_TOP + BIN_HEIGHT;
const TABLE_BACK = TABLE_FRONT - 56;

// Of dark wood, on which the histogram's white numbers can be read.
const TABLE_COLORS: WorkbenchColors = {
  top: ['#6a4023', '#a4693a'],
  edge: '#e8c392',
  face: ['#14264a', '#14264a'],
};

/**
 * The numbers and counts are redrawn by listeners set up in the constructor; the balls and the
 * hopper get the model itself. A subclass adds its own drawings through `behind` and `inFront`.
 */
class BincastScreenView extends SimScreenView {
  protected readonly hopperPanel: HopperPanel;

  constructor(model: BincastModel, { summary, x, behind = [], inFront = [] }: BincastScreenViewOptions) {
    super(model, { summary });
    const { boardProperty, histogram } = model;
    this.addBackground(
      new RadialGradient(x, 60, 0, x, 60, 620).addColorStop(0, '#17a5a8').addColorStop(1, BACKGROUND_COLOR),
    );
    addWorkbench(this, TABLE_BACK, TABLE_FRONT, { warmsWall: false, colors: TABLE_COLORS });

    const numbers = new NumberRow(binString, { fill: palette.dark.text, y: 24 });
    const counts = new NumberRow(ballsString, {
      fill: BALL_COLOR,
      font: palette.boldFont,
      y: BIN_HEIGHT + 18,
    });
    // Reads `histogram.counts` anew each time, because `clear` puts another array in its place.
    const showCounts = () => counts.show(boardProperty.value, (bin) => histogram.counts[bin]);
    boardProperty.link((board) => numbers.show(board, (bin) => bin));
    histogram.changedEmitter.addListener(showCounts);
    // The emitter tells only of later changes, so the first counts are shown by hand.
    showCounts();

    const spokenCounts = new SpokenText([histogram.totalProperty, boardProperty], () => counts.describe());
    // From back to front. The counts lie under the balls, while the bins' numbers and the hopper
    // are drawn over them.
    const children = [
      new BoardNode(boardProperty),
      counts,
      spokenCounts,
      ...behind,
      new BallsNode(model),
      ...inFront,
      numbers,
      new HopperNode(model),
    ];
    // The node's origin becomes the middle of the bins' upper edge, as in the model. Its children
    // need only scale their lengths and turn y around.
    this.playArea.addChild(new Node({ children, x, y: BINS_TOP }));
    // Made here but not added to the play area; a subclass can reach it to give it a place.
    this.hopperPanel = new HopperPanel(model);
  }
}

export default BincastScreenView;
