// What both screens have: a hopper that drops or pours its balls, the balls on their way, and the count of each bin.
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import type Ball from '#sims/bincast/common/model/Ball';
import Board from '#sims/bincast/common/model/Board';
import Histogram from '#sims/bincast/common/model/Histogram';

// Seconds. What a late frame brings beyond them is dropped.
const LONGEST_FRAME = 0.1;

abstract class BincastModel {
  readonly capacity: number = 0;
  readonly boardProperty: Property<Board>;
  readonly ballsLeftProperty: NumberProperty;
  readonly isPouringProperty = new BooleanProperty(false);
  readonly histogram = new Histogram();

  readonly fallingBalls: Ball[] = [];
  /** Those that stay in sight when they have come to rest. */
  readonly stackedBalls: Ball[] = [];
  /** After a change of either list, or of a ball's position. */
  readonly movedEmitter = new Emitter();

  /** Seconds until the next ball is poured. */
  private wait = 0;

  constructor(capacity: number, rows: number) {
    this.capacity = capacity;
    this.boardProperty = new Property(new Board(rows));
    this.ballsLeftProperty = new NumberProperty(capacity);
    this.histogram.clear(rows + 1);
  }

  dropBall(): void {
    if (this.ballsLeftProperty.value > 0) {
      this.release(0);
      this.takeFromHopper(1);
      this.histogram.publish();
    }
  }

  step(dt: number): void {
    const seconds = Math.min(dt, LONGEST_FRAME);
    const wasMoving = this.fallingBalls.length > 0;
    this.moveBalls(seconds);
    this.pour(seconds);
    if (wasMoving || this.fallingBalls.length > 0) {
      this.movedEmitter.emit();
    }
    this.histogram.publish();
  }

  /** Empties the board and the bins, and refills the hopper. Pouring goes on. */
  erase(): void {
    this.fallingBalls.length = 0;
    this.stackedBalls.length = 0;
    this.ballsLeftProperty.reset();
    this.histogram.clear(this.boardProperty.value.rows + 1);
    this.movedEmitter.emit();
  }

  reset(): void {
    this.isPouringProperty.reset();
    this.wait = 0;
    this.erase();
  }

  /** Balls a second. */
  protected abstract get pouringRate(): number;

  /** Makes a ball that left the hopper so many seconds ago. */
  protected abstract release(age: number): void;

  protected startFall(ball: Ball, age: number): void {
    ball.step(age);
    this.fallingBalls.push(ball);
  }

  protected land(ball: Ball): void {
    this.histogram.add(ball.binIndex);
  }

  private moveBalls(seconds: number): void {
    const balls = this.fallingBalls;
    let kept = 0;
    for (const ball of balls) {
      ball.step(seconds);
      if (ball.isAtRest) {
        this.land(ball);
      } else {
        balls[kept++] = ball;
      }
    }
    balls.length = kept;
  }

  private pour(seconds: number): void {
    if (!this.isPouringProperty.value) {
      this.wait = 0;
      return;
    }
    let count = 0;
    for (this.wait -= seconds; this.wait < 0 && count < this.ballsLeftProperty.value; count++) {
      this.release(-this.wait);
      this.wait += 1 / this.pouringRate;
    }
    this.takeFromHopper(count);
  }

  private takeFromHopper(count: number): void {
    this.ballsLeftProperty.value -= count;
    if (this.ballsLeftProperty.value === 0) {
      this.isPouringProperty.value = false;
    }
  }
}

export default BincastModel;
