// One curve of the wave sensor's chart: what one probe has read, the oldest sample first.
import type Property from '#pulvo/Property';
import lumbrel from '#sims/lumbrel/lumbrel';

export interface Sample {
  readonly time: number;
  readonly value: number;
}

class Series {
  readonly seriesProperty: Property<readonly Sample[]>;
  readonly color: string;

  constructor(seriesProperty: Property<readonly Sample[]>, color: string) {
    this.seriesProperty = seriesProperty;
    this.color = color;
  }

  /** Forgets the samples from before this time. */
  keepLastSamples(time: number): void {
    const samples = this.seriesProperty.value;
    if (samples.length > 0) {
      const first = samples.findIndex((sample) => sample.time >= time);
      this.seriesProperty.value = first < 0 ? [] : samples.slice(first);
    }
  }
}

lumbrel.register('Series', Series);
export default Series;
