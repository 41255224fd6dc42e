// A string, and the wrench that moves its left end. The wrench's height is the sum of the hand's, a pulse
// A·sin²(π·t / 0.5 s), and the shaking A·sin φ. Heights are in centimeters, all else in SI units.
import amplitudeString from 'string!STRUMMO/amplitude';
import frequencyString from 'string!STRUMMO/frequency';
import Dimension2 from '#mox/Dimension2';
import Range from '#mox/Range';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import Clock from '#sims/common/Clock';
import Quantity from '#sims/common/Quantity';
import Lag from '#sims/strummo/model/Lag';
import TautString, { type FarEnd } from '#sims/strummo/model/TautString';
import strummo from '#sims/strummo/strummo';

const PULSE_DURATION = 0.5;
const HAND_RANGE = new Range(-8, 8);

// The string rests when no point has moved so far in a step, for a second.
const LEAST_MOVE = 1e-4;
const STEPS_TO_REST = Math.round(1 / TautString.STEP);

class STRMModel {
  /** Of the layout. */
  readonly size: Dimension2;
  readonly string = new TautString();
  /** The string has new heights. */
  readonly changedEmitter = new Emitter();

  readonly amplitudeProperty = new Quantity(4, { label: amplitudeString, unit: 'cm', range: [0, 8], step: 0.1 });
  readonly frequencyProperty = new Quantity(1, { label: frequencyString, unit: 'Hz', range: [0.2, 2], step: 0.02 });
  readonly farEndProperty = new Property<FarEnd>('clamp');
  readonly handProperty = new NumberProperty(0, { range: HAND_RANGE });
  readonly isShakingProperty = new BooleanProperty(false);
  readonly isPulsingProperty = new BooleanProperty(false);
  readonly canPulseProperty = new DerivedProperty(
    [this.isShakingProperty, this.isPulsingProperty],
    (isShaking, isPulsing) => !isShaking && !isPulsing,
  );
  readonly clock = new Clock(
    TautString.STEP,
    (h) => this.advance(h),
    () => this.publish(),
  );

  /** Since the string left its rest. */
  readonly timeProperty = new NumberProperty(0);
  /** The farthest that a point has been from the rest line since the last restart. */
  readonly reachProperty = new NumberProperty(0);

  private readonly hand = new Lag();
  private readonly shakingAmplitude = new Lag();
  private phase = 0;
  private pulseTime = 0;
  private pulseAmplitude = 0;
  private time = 0;
  private quietSteps = STEPS_TO_REST;

  constructor({ width, height }: { width: number; height: number }) {
    this.size = new Dimension2(width, height);
    this.farEndProperty.lazyLink(() => this.manualRestart());
    this.isShakingProperty.lazyLink((isShaking) => {
      if (isShaking) {
        this.handProperty.value = 0;
      }
    });
  }

  get isAtRest(): boolean {
    return this.quietSteps >= STEPS_TO_REST;
  }

  sendPulse(): void {
    this.handProperty.value = 0;
    this.pulseTime = 0;
    this.pulseAmplitude = this.amplitudeProperty.value;
    this.isPulsingProperty.value = true;
  }

  /** The hand takes the wrench over where it is. Time runs again, or the wrench could not follow. */
  grabWrench(): void {
    if (!this.canPulseProperty.value) {
      const height = this.string.heightAt(0);
      this.isShakingProperty.value = false;
      this.isPulsingProperty.value = false;
      this.shakingAmplitude.jumpTo(0);
      this.hand.jumpTo(height);
      this.handProperty.value = HAND_RANGE.constrainValue(height);
    }
    this.clock.isPlayingProperty.value = true;
  }

  step(dt: number): void {
    this.clock.step(dt);
  }

  /** String and wrench are flat and still again. The settings stay. */
  manualRestart(): void {
    this.string.flatten();
    this.hand.jumpTo(0);
    this.shakingAmplitude.jumpTo(0);
    this.phase = 0;
    this.time = 0;
    this.quietSteps = STEPS_TO_REST;
    this.handProperty.reset();
    this.isPulsingProperty.reset();
    this.reachProperty.reset();
    this.publish();
  }

  reset(): void {
    this.amplitudeProperty.reset();
    this.frequencyProperty.reset();
    this.farEndProperty.reset();
    this.isShakingProperty.reset();
    this.clock.reset();
    this.manualRestart();
  }

  private advance(dt: number): void {
    const wrench = this.hand.follow(this.handProperty.value, dt) + this.advancePulse(dt) + this.advanceShaking(dt);
    if (this.isAtRest) {
      if (Math.abs(wrench - this.string.heightAt(0)) < LEAST_MOVE) {
        return;
      }
      this.time = 0;
    }
    const moved = this.string.step(wrench, this.farEndProperty.value);
    this.quietSteps = moved < LEAST_MOVE ? this.quietSteps + 1 : 0;
    this.time += dt;
  }

  private advancePulse(dt: number): number {
    if (!this.isPulsingProperty.value) {
      return 0;
    }
    this.pulseTime = Math.min(this.pulseTime + dt, PULSE_DURATION);
    this.isPulsingProperty.value = this.pulseTime < PULSE_DURATION;
    return this.pulseAmplitude * Math.sin((Math.PI * this.pulseTime) / PULSE_DURATION) ** 2;
  }

  /** The phase is summed, so a new frequency makes no jump. Once the shaking has died away, it begins at 0 again. */
  private advanceShaking(dt: number): number {
    const amplitude = this.shakingAmplitude.follow(this.isShakingProperty.value ? this.amplitudeProperty.value : 0, dt);
    this.phase = amplitude < LEAST_MOVE ? 0 : this.phase + 2 * Math.PI * this.frequencyProperty.value * dt;
    return amplitude * Math.sin(this.phase);
  }

  /** While the string rests, there is nothing new. */
  private publish(): void {
    if (this.time !== this.timeProperty.value) {
      this.timeProperty.value = this.time;
      this.reachProperty.value = Math.max(this.reachProperty.value, this.string.reach);
      this.changedEmitter.emit();
    }
  }
}

strummo.register('STRMModel', STRMModel);
export default STRMModel;
