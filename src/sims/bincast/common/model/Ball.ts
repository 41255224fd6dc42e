// A ball on its way through the pegs. It draws all its choices when it is made, one for each row, and meets no other
// ball: balls that really bounce do not give a binomial distribution.
//
// It falls from rest onto the first peg, and hops from the top of one peg to the top of the next. With d the separation
// and u the time in hops, a hop is x = ±d·u/2, y = d·(0.25u − 0.8u²). The falls before and after have the same gravity.
import type Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import bincast from '#sims/bincast/bincast';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import Board from '#sims/bincast/common/model/Board';

export interface Peg {
  readonly positionX: number;
  readonly positionY: number;
}

export type RandomSource = Pick<Random, 'nextDouble'>;

const HOP_SECONDS = 0.2;

// The two factors of a hop's height. Their difference is the pitch of the rows; with less rise, a ball cuts its peg.
const RISE = 0.25;
const FALL = RISE + Board.ROW_PITCH;

// From a peg's center to that of a ball on top of it, in separations.
const TOP = Board.PEG_RADIUS + Board.BALL_RADIUS;

// In hops.
const FIRST_FALL = Math.sqrt((1 - TOP) / FALL);

class Ball {
  readonly pegSeparation: number = 0;
  readonly ballRadius: number = 0;
  /** The pegs of its way, one of each row. */
  readonly pegHistory: Peg[] = [];
  readonly binIndex: number = 0;
  readonly binX: number = 0;
  readonly position = new Vector2(0, 0);
  isAtRest = false;

  /** Where it comes to rest: how far from the middle of its bin, and at what height. By default on the floor. */
  finalBinHorizontalOffset = 0;
  finalBinVerticalOffset = 0;

  /** In hops. */
  private age = 0;

  constructor(chanceToTheRight: number, rows: number, random: RandomSource) {
    const board = new Board(rows);
    for (let row = 0; row < rows; row++) {
      this.pegHistory.push({ positionX: board.getX(row, this.binIndex), positionY: board.getY(row) });
      if (random.nextDouble() < chanceToTheRight) {
        this.binIndex++;
      }
    }
    this.binX = board.getBinX(this.binIndex);
    this.pegSeparation = board.separation;
    this.ballRadius = Board.BALL_RADIUS * board.separation;
    this.finalBinVerticalOffset = BincastConstants.HISTOGRAM_BOUNDS.minY + this.ballRadius;
    this.position.setXY(0, board.hopperY);
  }

  step(dt: number): void {
    this.age += dt / HOP_SECONDS;
    const { age, pegHistory, pegSeparation: d } = this;
    if (age < FIRST_FALL) {
      this.position.y = pegHistory[0].positionY + d * (1 - FALL * age ** 2);
      return;
    }

    // The last hop goes on as the fall into the bin.
    const row = Math.min(Math.floor(age - FIRST_FALL), pegHistory.length - 1);
    const u = age - FIRST_FALL - row;
    const { positionX, positionY } = pegHistory[row];
    const y = Math.max(positionY + d * (TOP + RISE * u - FALL * u ** 2), this.finalBinVerticalOffset);
    if (u < 1) {
      const nextX = pegHistory[row + 1]?.positionX ?? this.binX;
      this.position.setXY(positionX + u * (nextX - positionX), y);
    } else {
      const share = (TOP * d - y) / (TOP * d - this.finalBinVerticalOffset);
      this.position.setXY(this.binX + share * this.finalBinHorizontalOffset, y);
      this.isAtRest = y === this.finalBinVerticalOffset;
    }
  }
}

bincast.register('Ball', Ball);
export default Ball;
