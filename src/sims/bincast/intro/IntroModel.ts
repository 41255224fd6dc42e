// A hundred balls, eight rows and even chances. The balls stack up in their bins.
import garrow from '#garrow/garrow';
import Ball, { type RandomSource } from '#sims/bincast/common/model/Ball';
import BincastModel from '#sims/bincast/common/model/BincastModel';

const ROWS = 8;
const CAPACITY = 100;

// The places of one layer in the order in which they fill, in ball radii from the middle of the bin.
const PLACES = [-1, 1, -3, 3];
const LAYERS = 13;
const BIN_CAPACITY = LAYERS * PLACES.length;

class IntroModel extends BincastModel {
  private readonly random: RandomSource;

  constructor(random: RandomSource = garrow.random) {
    super(CAPACITY, ROWS);
    this.random = random;
  }

  protected get pouringRate(): number {
    return 5;
  }

  /** Its place is the one after those of all balls that are in its bin or on their way there. */
  protected release(age: number): void {
    const ball = new Ball(0.5, ROWS, this.random);
    const { binIndex, ballRadius } = ball;
    const ahead =
      this.histogram.counts[binIndex] + this.fallingBalls.filter((other) => other.binIndex === binIndex).length;
    ball.finalBinHorizontalOffset = PLACES[ahead % PLACES.length] * ballRadius;
    ball.finalBinVerticalOffset += 2 * ballRadius * Math.min(Math.floor(ahead / PLACES.length), LAYERS - 1);
    this.startFall(ball, age);
  }

  /** A full bin only counts on. */
  protected override land(ball: Ball): void {
    super.land(ball);
    if (this.histogram.counts[ball.binIndex] <= BIN_CAPACITY) {
      this.stackedBalls.push(ball);
    }
  }
}

export default IntroModel;
