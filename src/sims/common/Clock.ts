// The time of a model that `TimeControls` steer. It plays or stands still, and can be slowed down:
//
//   readonly clock = new Clock(1 / 240, (h) => this.advance(h), () => this.publish());
//   step(dt) { this.clock.step(dt); }
//
// The model advances in equal steps, whatever the frame rate and the pace, and publishes its new state once a frame.
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import FixedStepper, { type FixedStep, type FixedStepperOptions } from '#sims/common/FixedStepper';

class Clock {
  readonly isPlayingProperty = new BooleanProperty(true);
  /** The factor on frame time. */
  readonly paceProperty = new NumberProperty(1);

  private readonly stepper: FixedStepper;
  private readonly publish?: (time: number) => void;

  /** `publish` is told how much time the frame's steps took. A frame without a step does not call it. */
  constructor(stepSize: number, advance: FixedStep, publish?: (time: number) => void, options?: FixedStepperOptions) {
    this.stepper = new FixedStepper(stepSize, advance, options);
    this.publish = publish;
  }

  step(dt: number): void {
    if (this.isPlayingProperty.value) {
      this.run(dt * this.paceProperty.value);
    }
  }

  /** Moves on by a moment, also in a pause. */
  stepOnce(): void {
    this.run(1 / 60);
  }

  reset(): void {
    this.isPlayingProperty.reset();
    this.paceProperty.reset();
    this.stepper.reset();
  }

  private run(time: number): void {
    const steps = this.stepper.step(time);
    if (steps > 0) {
      this.publish?.(steps * this.stepper.stepSize);
    }
  }
}

export default Clock;
