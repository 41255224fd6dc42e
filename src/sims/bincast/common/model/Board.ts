// Where the pegs and bins of a board with so many rows are. Row 0 is the single peg at the top; columns and bins count
// from the left, so a ball's column is the number of its hops to the right.

// A board of fewer rows gets narrower, or it would be too tall.
const LARGEST_SEPARATION = 1 / 9;

class Board {
  // In peg separations.
  static readonly ROW_PITCH = 0.55;
  static readonly BALL_RADIUS = 0.11;
  static readonly PEG_RADIUS = 0.08;

  readonly rows: number = 0;
  /** Between two pegs of a row, and the width of a bin. */
  readonly separation: number = 0;

  constructor(rows: number) {
    this.rows = rows;
    this.separation = Math.min(LARGEST_SEPARATION, 1 / (rows + 1));
  }

  /** Where a ball starts. */
  get hopperY(): number {
    return this.getY(0) + this.separation;
  }

  /** Of the row of bins. */
  get width(): number {
    return (this.rows + 1) * this.separation;
  }

  getX(row: number, column: number): number {
    return (column - row / 2) * this.separation;
  }

  getY(row: number): number {
    return (this.rows - row) * Board.ROW_PITCH * this.separation;
  }

  getBinX(bin: number): number {
    return this.getX(this.rows, bin);
  }
}

export default Board;
