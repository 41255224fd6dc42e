// A bar for each bin on an axis that grows with the tallest, and on request the expected counts beside them.
import expectedString from 'string!BINCAST/expected';
import Shape from '#quask/Shape';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import type Board from '#sims/bincast/common/model/Board';
import NumberRow from '#sims/bincast/common/view/NumberRow';
import type LabModel from '#sims/bincast/lab/model/LabModel';
import niceCeiling from '#sims/common/charts/niceCeiling';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

/**
 * Draws the counts as bars that stand on FLOOR, with grid, ticks and walls behind them. The
 * model's changedEmitter and showExpectedProperty both lead to update, which reads everything
 * afresh from the model. It first builds new bars if the board is another one, then fits the axis,
 * and then sets the rectangles, whose heights depend on the axisEnd just found. Bars and axis are
 * kept between updates and replaced only when the board or the end of the axis changes.
 */
const { BALL_COLOR, BOARD_WIDTH, EXPECTED_COLOR, HISTOGRAM_BOUNDS } = BincastConstants;

const FLOOR = HISTOGRAM_BOUNDS.height * BOARD_WIDTH;

// The rest of a bin's height is for its number.
const AXIS_LENGTH = FLOOR - 42;
/**
 * Also the least height that the axis is fitted to, so an empty histogram does not lead to a
 * division by zero.
 */
const MOST_STEPS = 5;
const TICK_GAP = 18;

// Of a bin's width.
const BAR_SHARE = 0.78;

class HistogramNode extends Node {
  private readonly model: LabModel;
  private readonly axisLayer = new Node();
  private readonly countLayer = new Node();
  private readonly expectedLayer = new Node();
  private readonly expectedRow = new NumberRow(expectedString, { fill: '#e4d4ff', y: FLOOR + 37.5 });

  /**
   * The board that the bars were built for, compared by identity. Null makes the first update
   * build them.
   */
  private board: Board | null = null;
  private countBars: Rectangle[] = [];
  private expectedBars: Rectangle[] = [];
  private axisEnd = 0;

  constructor(model: LabModel) {
    super({ pickable: false });
    this.model = model;
    const { histogram, boardProperty, showExpectedProperty } = model;
    const expected = new Node({ children: [this.expectedLayer, this.expectedRow] });
    this.children = [this.axisLayer, this.countLayer, expected];

    histogram.changedEmitter.addListener(() => this.update());
    showExpectedProperty.link((isShown) => {
      expected.visible = isShown;
      this.update();
    });
    // As a child of expected, the spoken text is hidden together with the bars and numbers it
    // tells of.
    expected.addChild(
      new SpokenText([histogram.totalProperty, boardProperty, showExpectedProperty], () => this.expectedRow.describe()),
    );
  }

  private update(): void {
    const { histogram, boardProperty, expectedSharesProperty, showExpectedProperty } = this.model;
    const board = boardProperty.value;
    const showsExpected = showExpectedProperty.value;
    // Shares become counts by way of the balls counted so far. With 12 rows and even chances the
    // middle bin has the share 924/4096, so 3000 balls give about 676.8. The bar keeps the
    // fraction, and the row of numbers shows 677.
    const expected = showsExpected
      ? expectedSharesProperty.value.map((share) => share * histogram.totalProperty.value)
      : [];
    if (board !== this.board) {
      this.build(board);
    }
    // The expected counts take part, since one of them can be higher than every measured bar.
    this.fitAxis(board, Math.max(MOST_STEPS, ...histogram.counts, ...expected));

    // With a bin 50 wide, a lone bar is 39 wide and centered. A pair has 19.5 each: the count ends
    // at the middle of the bin and the expected bar begins there.
    const width = (BAR_SHARE * board.separation * BOARD_WIDTH) / (showsExpected ? 2 : 1);
    const place = (bars: Rectangle[], counts: number[], offset: number) => {
      counts.forEach((count, bin) => {
        const height = (AXIS_LENGTH * count) / this.axisEnd;
        bars[bin].setRect(board.getBinX(bin) * BOARD_WIDTH + offset, FLOOR - height, width, height);
      });
    };
    place(this.countBars, histogram.counts, showsExpected ? -width : -width / 2);
    if (showsExpected) {
      place(this.expectedBars, expected, 0);
      this.expectedRow.show(board, (bin) => expected[bin]);
    }
  }

  private build(board: Board): void {
    // The expected bars are hollow, so that color is not the only sign.
    const hollow = { stroke: EXPECTED_COLOR, lineWidth: 1.5, fill: 'rgba(201, 166, 255, 0.3)' };
    this.board = board;
    // No fitted axis ends at 0, so the next fitAxis cannot return early. The walls depend on the
    // board and must be redrawn even if the new axis would end at the same count.
    this.axisEnd = 0;
    this.countBars = Array.from({ length: board.rows + 1 }, () => new Rectangle({ fill: BALL_COLOR }));
    this.expectedBars = this.countBars.map(() => new Rectangle(hollow));
    this.countLayer.children = this.countBars;
    this.expectedLayer.children = this.expectedBars;
  }

  /**
   * The end is the first multiple of the step that reaches the tallest count. For 23, a fifth is
   * 4.6; if niceCeiling makes that 5, the axis ends at 25 with ticks from 5 to 25. While the end
   * stays the same, nothing is redrawn, which spares most updates the new shapes and texts.
   */
  private fitAxis(board: Board, tallest: number): void {
    const step = niceCeiling(tallest / MOST_STEPS);
    const end = Math.ceil(tallest / step) * step;
    if (end === this.axisEnd) {
      return;
    }
    this.axisEnd = end;

    const side = (board.width * BOARD_WIDTH) / 2;
    const walls = new Shape();
    // Walls stand only between neighboring bins, halfway from one center to the next: 8 rows have
    // 9 bins and 8 walls.
    for (let bin = 0; bin < board.rows; bin++) {
      const x = (board.getBinX(bin) + board.separation / 2) * BOARD_WIDTH;
      walls.moveTo(x, 2).lineTo(x, FLOOR);
    }
    const grid = new Shape();
    const ticks: Node[] = [];
    // Starts at the first step, so the floor gets neither a line nor a zero.
    for (let count = step; count <= end; count += step) {
      const y = FLOOR - (AXIS_LENGTH * count) / end;
      grid.moveTo(-side, y).lineTo(side, y);
      ticks.push(
        new Text(String(count), {
          font: palette.tickFont,
          fill: palette.dark.text,
          right: -side - TICK_GAP,
          centerY: y,
        }),
      );
    }
    this.axisLayer.children = [
      new Path(grid, { stroke: 'rgba(255, 255, 255, 0.14)' }),
      new Path(walls, { stroke: 'rgba(201, 230, 245, 0.55)', lineWidth: 1.5, lineCap: 'round' }),
      ...ticks,
    ];
  }
}

export default HistogramNode;
