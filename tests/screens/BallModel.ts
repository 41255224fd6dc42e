// A ball that falls straight down and bounces without loss. In metres and seconds; the ground is at y = 0, and y is up.
import Bounds2 from '#mox/Bounds2';
import Range from '#mox/Range';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';

export default class BallModel {
  static readonly RADIUS = 0.4;
  static readonly GRAVITY_RANGE = new Range(1, 20);

  /** Where the ball's center can be put. */
  static readonly BOUNDS = new Bounds2(0.5, BallModel.RADIUS, 7, 4.6);

  readonly positionProperty = new Property(new Vector2(4, 4));
  readonly isPlayingProperty = new BooleanProperty(true);
  readonly gravityProperty: NumberProperty;

  private velocity = 0;
  private isHeld = false;

  constructor(gravity: number) {
    this.gravityProperty = new NumberProperty(gravity);
  }

  setHeld(isHeld: boolean): void {
    this.isHeld = isHeld;
    this.velocity = 0;
  }

  step(dt: number): void {
    if (this.isPlayingProperty.value) {
      this.advance(dt);
    }
  }

  /** Exact, since every bounce is the same parabola: the ball only moves on along it. */
  advance(dt: number): void {
    const gravity = this.gravityProperty.value;
    const { x, y } = this.positionProperty.value;
    const groundSpeed = Math.sqrt(this.velocity ** 2 + 2 * gravity * (y - BallModel.RADIUS));
    if (this.isHeld || groundSpeed === 0) {
      return;
    }
    this.velocity = groundSpeed - ((groundSpeed - this.velocity + gravity * dt) % (2 * groundSpeed));
    const height = (groundSpeed ** 2 - this.velocity ** 2) / (2 * gravity);
    this.positionProperty.value = new Vector2(x, BallModel.RADIUS + height);
  }

  reset(): void {
    this.positionProperty.reset();
    this.isPlayingProperty.reset();
    this.gravityProperty.reset();
    this.setHeld(false);
  }
}
