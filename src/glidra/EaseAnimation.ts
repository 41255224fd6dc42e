// An eased change that its owner steps and applies: each step reports how much the value has moved. For a property
// that should move by itself, see `Animation`.
import Easing from '#glidra/Easing';
import glidra from '#glidra/glidra';

export interface EaseAnimationOptions {
  easing?: Easing;
  /** In seconds, more than 0. */
  duration?: number;
  initialValue?: number;
  targetValue?: number;
  /** Called with the change of each step, also when that is 0. */
  delta?: ((change: number) => void) | null;
}

class EaseAnimation {
  readonly easing: Easing;
  readonly duration: number = 0;
  readonly totalDelta: number = 0;
  readonly deltaCallback: ((change: number) => void) | null;

  /** The fraction of the duration that has passed. */
  ratio = 0;

  constructor({
    easing = Easing.CUBIC_IN_OUT,
    duration = 1,
    initialValue = 0,
    targetValue = 0,
    delta = null,
  }: EaseAnimationOptions = {}) {
    assert?.(duration > 0, 'the duration of an EaseAnimation must be more than 0');
    this.easing = easing;
    this.duration = duration;
    this.totalDelta = targetValue - initialValue;
    this.deltaCallback = delta;
  }

  /**
   * Returns 0 until a step passes the end. That step returns its excess as a fraction of the duration, and each later
   * one its whole `dt`.
   */
  step(dt: number): number {
    const before = this.ratio;
    if (before >= 1) {
      return dt;
    }
    const reached = before + dt / this.duration;
    this.ratio = Math.min(reached, 1);
    this.deltaCallback?.((this.easing.value(this.ratio) - this.easing.value(before)) * this.totalDelta);
    return reached - this.ratio;
  }
}

glidra.register('EaseAnimation', EaseAnimation);
export default EaseAnimation;
