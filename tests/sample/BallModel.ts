// A ball of 1 kg that falls straight down and bounces without loss, a laser, and things to measure with. In meters and
// seconds; the ground is at y = 0, and y is up.
import angleString from 'string!SAMPLE/angle';
import gravityString from 'string!SAMPLE/gravity';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Clock from '#sims/common/Clock';
import Quantity from '#sims/common/Quantity';
import MeasuringTape from '#sims/common/tools/MeasuringTape';
import MovableComponent from '#sims/common/tools/MovableComponent';
import Stopwatch from '#sims/common/tools/Stopwatch';

export default class BallModel {
  static readonly RADIUS = 0.4;

  /** Where the ball's center can be put. */
  static readonly BOUNDS = new Bounds2(0.5, BallModel.RADIUS, 7, 4.6);

  readonly positionProperty = new Property(new Vector2(3, 4));
  readonly velocityProperty = new NumberProperty(0);
  readonly isHeldProperty = new BooleanProperty(false);
  readonly gravityProperty: Quantity;

  /** The potential energy is 0 on the ground. */
  readonly kineticEnergyProperty = new DerivedProperty([this.velocityProperty], (velocity) => velocity ** 2 / 2);
  readonly potentialEnergyProperty: ReadOnlyProperty<number>;

  readonly timeProperty = new NumberProperty(0);
  readonly clock = new Clock(1 / 120, (h) => this.advance(h));

  readonly isLaserOnProperty = new BooleanProperty(false);
  readonly laserAngleProperty = new Quantity(20, { label: angleString, unit: '°', range: [0, 80], step: 1 });

  readonly tape = new MeasuringTape(new Vector2(0, 0), new Vector2(1.5, 0));
  readonly stopwatch = new Stopwatch(false);
  readonly ruler = new MovableComponent(false);

  /** The position of each. */
  readonly pennants = new ObservableArray<Property<Vector2>>();

  constructor(gravity: number) {
    this.gravityProperty = new Quantity(gravity, { label: gravityString, unit: 'm/s²', range: [1, 20], step: 0.1 });
    this.potentialEnergyProperty = new DerivedProperty(
      [this.positionProperty, this.gravityProperty],
      ({ y }, gravity) => gravity * (y - BallModel.RADIUS),
    );
    this.isHeldProperty.link(() => this.velocityProperty.reset());
  }

  step(dt: number): void {
    this.clock.step(dt);
  }

  /** Lays the ball on the ground. */
  stop(): void {
    this.velocityProperty.reset();
    this.positionProperty.value = new Vector2(this.positionProperty.value.x, BallModel.RADIUS);
  }

  reset(): void {
    this.positionProperty.reset();
    this.velocityProperty.reset();
    this.gravityProperty.reset();
    this.timeProperty.reset();
    this.clock.reset();
    this.isLaserOnProperty.reset();
    this.laserAngleProperty.reset();
    this.tape.reset();
    this.stopwatch.reset();
    this.ruler.reset();
    this.pennants.clear();
  }

  /** Exact, since every bounce is the same parabola: the ball only moves on along it. */
  private advance(dt: number): void {
    const gravity = this.gravityProperty.value;
    const groundSpeed = Math.sqrt(2 * (this.kineticEnergyProperty.value + this.potentialEnergyProperty.value));
    if (!this.isHeldProperty.value && groundSpeed > 0) {
      const velocity = groundSpeed - ((groundSpeed - this.velocityProperty.value + gravity * dt) % (2 * groundSpeed));
      const height = Math.max(0, groundSpeed ** 2 - velocity ** 2) / (2 * gravity);
      this.velocityProperty.value = velocity;
      this.positionProperty.value = new Vector2(this.positionProperty.value.x, BallModel.RADIUS + height);
    }
    this.stopwatch.step(dt);
    this.timeProperty.value += dt;
  }
}
