// Repeats something while a button is held: it waits, fires, and then fires at intervals until it is stopped. It counts
// simulated time, so it follows the simulation's speed and stands still with it.
import timer, { type StepListener } from '#qorv-core/timer';
import trell from '#trell/trell';

export interface CallbackTimerOptions {
  callback?: (() => void) | null;
  /** Milliseconds from `start` to the first firing. */
  delay?: number;
  /** Milliseconds between later firings. */
  interval?: number;
}

class CallbackTimer {
  readonly delay: number = 0;
  readonly interval: number = 0;

  /** Whether it has fired since the last `start`. */
  fired = false;

  /** A change replaces the list, so a firing calls exactly those that were there when it began. */
  callbacks: readonly (() => void)[];

  private delayID: StepListener | null = null;
  private intervalID: StepListener | null = null;

  constructor({ callback = null, delay = 400, interval = 100 }: CallbackTimerOptions = {}) {
    this.delay = delay;
    this.interval = interval;
    this.callbacks = callback ? [callback] : [];
  }

  isRunning(): boolean {
    return this.delayID !== null || this.intervalID !== null;
  }

  /** A running timer keeps its schedule. */
  start(): void {
    if (this.isRunning()) {
      return;
    }
    this.fired = false;
    this.delayID = timer.setTimeout(() => {
      // The interval is there before the first firing, so that a callback can stop the timer for good.
      this.delayID = null;
      this.intervalID = timer.setInterval(() => this.fire(), this.interval);
      this.fire();
    }, this.delay);
  }

  /** With `fire`, a timer that is stopped during its delay fires once, so that a short press still counts. */
  stop(fire = false): void {
    if (!this.isRunning()) {
      return;
    }
    if (this.delayID) {
      timer.clearTimeout(this.delayID);
    }
    if (this.intervalID) {
      timer.clearInterval(this.intervalID);
    }
    this.delayID = null;
    this.intervalID = null;
    if (fire && !this.fired) {
      this.fire();
    }
  }

  /** Does nothing for a callback that is there already. */
  addCallback(callback: () => void): void {
    if (!this.callbacks.includes(callback)) {
      this.callbacks = [...this.callbacks, callback];
    }
  }

  removeCallback(callback: () => void): void {
    this.callbacks = this.callbacks.filter((other) => other !== callback);
  }

  fire(): void {
    for (const callback of this.callbacks) {
      callback();
    }
    this.fired = true;
  }

  dispose(): void {
    this.stop();
    this.callbacks = [];
  }
}

trell.register('CallbackTimer', CallbackTimer);
export default CallbackTimer;
