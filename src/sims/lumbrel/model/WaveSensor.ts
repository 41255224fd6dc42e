// Two probes, each of which records the field at its place. Times are in femtoseconds.
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';
import Series, { type Sample } from '#sims/lumbrel/model/Series';

// The longest time between two samples. Longer: the crests of violet light, with a period of 1.3 fs, show corners.
const SAMPLE_INTERVAL = 0.06;

class WaveSensor {
  /** How far back the record goes. */
  static readonly DURATION = 9;

  readonly isOutProperty = new BooleanProperty(false);
  readonly bodyPositionProperty = new Property(Vector2.ZERO);
  readonly probes = [createProbe(new Vector2(290, 10), '#4fd8ff'), createProbe(new Vector2(320, -60), '#ff8ad0')];

  private readonly getField: (point: Vector2, time: number) => number;

  constructor(getField: (point: Vector2, time: number) => number) {
    this.getField = getField;
    this.isOutProperty.lazyLink(() => {
      for (const { series } of this.probes) {
        series.seriesProperty.reset();
      }
    });
  }

  /** Samples the time that has just passed. */
  record(from: number, to: number): void {
    if (!this.isOutProperty.value) {
      return;
    }
    const count = Math.ceil((to - from) / SAMPLE_INTERVAL);
    const times = Array.from({ length: count }, (_, index) => from + ((to - from) * (index + 1)) / count);
    for (const { positionProperty, series } of this.probes) {
      const samples = times.map((time) => ({ time, value: this.getField(positionProperty.value, time) }));
      series.seriesProperty.value = series.seriesProperty.value.concat(samples);
      series.keepLastSamples(to - WaveSensor.DURATION);
    }
  }

  reset(): void {
    this.isOutProperty.reset();
    this.bodyPositionProperty.reset();
    for (const { positionProperty } of this.probes) {
      positionProperty.reset();
    }
  }
}

function createProbe(position: Vector2, color: string) {
  return { positionProperty: new Property(position), series: new Series(new Property<readonly Sample[]>([]), color) };
}

export default WaveSensor;
