// Timeouts and intervals in simulated time. The frame loop steps the timer with `timer.emit(dt)`, so they follow the
// simulation's speed and stand still when it does. A plain listener hears every step.
import Emitter from '#pulvo/Emitter';
import qorvCore from '#qorv-core/qorvCore';

/** `dt` is in seconds. */
export type StepListener = (dt: number) => void;

// A step reaches every listener that was there when it began, so each of these checks that it was not cleared since.
// Each also does its own accounts before it calls back: a callback that throws must not be due again in every frame.
class Timer extends Emitter<[dt: number]> {
  /** Returns the handle for `clearTimeout`. */
  setTimeout(callback: () => void, milliseconds: number): StepListener {
    let elapsed = 0;
    const listener: StepListener = (dt) => {
      elapsed += dt;
      if (elapsed * 1000 >= milliseconds && this.hasListener(listener)) {
        this.removeListener(listener);
        callback();
      }
    };
    this.addListener(listener);
    return listener;
  }

  clearTimeout(handle: StepListener): void {
    this.removeListener(handle);
  }

  /** Calls back once for each whole interval that has passed; once a step if the interval is 0 or less. */
  setInterval(callback: () => void, milliseconds: number): StepListener {
    let elapsed = 0;
    const listener: StepListener = (dt) => {
      elapsed += dt;
      while (elapsed * 1000 >= milliseconds && this.hasListener(listener)) {
        elapsed -= milliseconds / 1000;
        callback();
        if (milliseconds <= 0) {
          break;
        }
      }
    };
    this.addListener(listener);
    return listener;
  }

  clearInterval(handle: StepListener): void {
    this.removeListener(handle);
  }
}

const timer = new Timer();

qorvCore.register('timer', timer);
export default timer;
