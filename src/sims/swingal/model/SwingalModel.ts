// Two pendulums on one pivot, which pass each other, and the tools that measure them. All screens have this model.
import frictionString from 'string!SWINGAL/friction';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';
import Clock from '#sims/common/Clock';
import GravityChoice from '#sims/common/gravity/GravityChoice';
import Quantity from '#sims/common/Quantity';
import MovableComponent from '#sims/common/tools/MovableComponent';
import Stopwatch from '#sims/common/tools/Stopwatch';
import Body from '#sims/swingal/model/Body';
import Pendulum from '#sims/swingal/model/Pendulum';
import PeriodTimer from '#sims/swingal/model/PeriodTimer';
import swingal from '#sims/swingal/swingal';

// In seconds. With one step a frame, the fastest and widest swing loses 15 % of its period in ten minutes.
const STEP = 1 / 600;

/**
 * Fields are initialized from top to bottom, and the pendulums receive the model while it is still
 * being built. At that moment they can find gravity and friction, but nothing declared below them.
 */
class SwingalModel {
  private readonly gravityChoice = new GravityChoice(Body.BODIES);
  readonly bodyProperty = this.gravityChoice.bodyProperty;
  readonly gravityProperty = this.gravityChoice.gravityProperty;
  readonly gravityRange = this.gravityProperty.range;
  readonly frictionProperty = new Quantity(0, { label: frictionString, unit: 'kg/s', range: [0, 0.5], step: 0.01 });
  readonly frictionRange = this.frictionProperty.range;

  readonly pendulums: readonly Pendulum[] = [new Pendulum(1, 1, this), new Pendulum(2, 0.25, this)];
  readonly hasSecondProperty = new BooleanProperty(false);
  /** The one whose energy and period are shown. */
  readonly chosenPendulumProperty = new Property(this.pendulums[0]);

  readonly ruler = new MovableComponent(false);
  readonly stopwatch = new Stopwatch(false);
  /**
   * Links to the chosen pendulum at once, so chosenPendulumProperty must be declared above.
   */
  readonly periodTimer = new PeriodTimer(this.chosenPendulumProperty);

  readonly clock = new Clock(
    STEP,
    (h) => {
      // The timer adds the whole step first, then the pendulum reports a pass and how long before
      // the end of the step it was. A pass 0.0005 s before the end starts the timer at 0.0005, or
      // takes 0.0005 off a finished period.
      this.periodTimer.advance(h);
      this.pendulums[0].advance(h);
      this.pendulums[1].advance(h);
    },
    (time) => {
      // Kept apart from the steps, so that the timer's displayed value is not written 600 times
      // per model second.
      this.stopwatch.step(time);
      this.periodTimer.publish();
      this.pendulums[0].publish();
      this.pendulums[1].publish();
    },
  );

  constructor() {
    this.hasSecondProperty.onValue(false, () => {
      // A hidden pendulum still gets its steps, so it is stopped here.
      this.pendulums[1].stop();
      this.chosenPendulumProperty.reset();
    });
  }

  step(dt: number): void {
    this.clock.step(dt);
  }

  /** Hangs both straight. */
  stop(): void {
    for (const pendulum of this.pendulums) {
      pendulum.stop();
    }
  }

  reset(): void {
    const { gravityChoice, frictionProperty, hasSecondProperty, ruler, stopwatch, clock, pendulums } = this;
    // The chosen pendulum is not in the list: when hasSecondProperty falls back to false, the
    // listener in the constructor resets it.
    for (const part of [gravityChoice, frictionProperty, hasSecondProperty, ruler, stopwatch, clock, ...pendulums]) {
      part.reset();
    }
  }
}

swingal.register('MovableComponent', MovableComponent);
swingal.register('Stopwatch', Stopwatch);
swingal.register('SwingalModel', SwingalModel);
export default SwingalModel;
