// Cuts frame time into equal steps, so that a model gives the same result at any frame rate:
//
//   private readonly stepper = new FixedStepper(1 / 240, (h) => this.advance(h));
//   step(dt) { this.stepper.step(dt); }
//
// What is left of a frame is kept for the next. Slow motion is less time, and so fewer steps, never shorter ones.

export interface FixedStepperOptions {
  /** The most steps of one frame; time beyond them is dropped, so a late frame slows the model. By default 0.1 s of them. */
  maxSteps?: number;
}

/** `index` counts the `count` steps of this frame from 0, for input that is spread over them. */
export type FixedStep = (stepSize: number, index: number, count: number) => void;

const LONGEST_FRAME = 0.1;

// The share of a step that may be missing. Without it, rounding makes some frames of exactly four steps take three.
const TOLERANCE = 1e-6;

class FixedStepper {
  readonly stepSize: number = 0;

  private readonly maxSteps: number = 0;
  private readonly advance: FixedStep;

  /** In steps. */
  private remainder = 0;

  constructor(stepSize: number, advance: FixedStep, { maxSteps }: FixedStepperOptions = {}) {
    this.stepSize = stepSize;
    this.advance = advance;
    this.maxSteps = maxSteps ?? Math.ceil(LONGEST_FRAME / stepSize - TOLERANCE);
  }

  /** Returns the number of steps taken, so that a model can publish its state once, and only if it has moved. */
  step(dt: number): number {
    const steps = this.remainder + dt / this.stepSize;
    const due = Math.floor(steps + TOLERANCE);
    const count = Math.min(due, this.maxSteps);
    this.remainder = steps - due;
    for (let index = 0; index < count; index++) {
      this.advance(this.stepSize, index, count);
    }
    return count;
  }

  reset(): void {
    this.remainder = 0;
  }
}

export default FixedStepper;
