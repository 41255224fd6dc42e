// The record of a spring's motion: its height over time, and the period between its last two downward passes through
// equilibrium. Its clock stands once the record is a flat line, so that a screen at rest draws nothing.
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';

// In seconds.
const DURATION = 4;

class PeriodTrace {
  static readonly DURATION = DURATION;

  readonly timeProperty = new NumberProperty(0);
  readonly recordedEmitter = new Emitter<[time: number, height: number]>();
  readonly periodProperty = new Property<number | null>(null);

  /** The time at which that period ended. */
  lastPass: number | null = null;

  private time = 0;
  private stillTime = 0;

  /** The offsets from equilibrium are those before and after the step. */
  advance(h: number, before: number, after: number): void {
    if (before !== after) {
      this.stillTime = 0;
    }
    if (this.stillTime > DURATION) {
      return;
    }
    this.time += h;
    this.stillTime += h;

    // A mass that is put on its equilibrium does not pass it.
    if (before >= 0 && after < 0) {
      const pass = this.time - (h * after) / (after - before);
      const previous = this.lastPass;
      this.lastPass = pass;
      this.periodProperty.value = previous === null ? null : pass - previous;
    }
  }

  record(height: number): void {
    if (this.stillTime <= DURATION) {
      this.recordedEmitter.emit(this.time, height);
    }
  }

  publish(): void {
    this.timeProperty.value = this.time;
  }

  /** The swing has become another one, as at each move of a hand. */
  forgetPasses(): void {
    this.lastPass = null;
    this.stillTime = 0;
    this.periodProperty.reset();
  }
}

export default PeriodTrace;
