// The mean of the latest samples of a number, at the same small cost for each sample however many are kept.
import mox from '#mox/mox';

class RunningAverage {
  readonly windowSize: number = 0;
  /** A ring. Slots that were not written yet hold 0, so they can be subtracted like any other. */
  private readonly samples: Float64Array;
  private sampleIndex = 0;
  private numSamples = 0;
  private total = 0;

  constructor(windowSize: number) {
    this.windowSize = windowSize;
    this.samples = new Float64Array(windowSize);
  }

  /** Adds a sample and returns the new average. */
  updateRunningAverage(sample: number): number {
    this.numSamples = Math.min(this.windowSize, this.numSamples + 1);
    this.total = this.total - this.samples[this.sampleIndex] + sample;
    this.samples[this.sampleIndex] = sample;
    this.sampleIndex = (this.sampleIndex + 1) % this.windowSize;
    return this.getRunningAverage();
  }

  /** Not-a-number before the first sample. */
  getRunningAverage(): number {
    return this.total / this.numSamples;
  }

  /** Whether the window has been filled since the last `clear`. */
  isSaturated(): boolean {
    return this.numSamples >= this.windowSize;
  }

  clear(): void {
    this.total = 0;
    this.numSamples = 0;
    this.samples.fill(0);
  }
}

mox.register('RunningAverage', RunningAverage);
export default RunningAverage;
