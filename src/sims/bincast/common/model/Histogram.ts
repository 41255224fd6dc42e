// How many balls have come to rest in each bin, and the mean and standard deviation of their bins' numbers.
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';

class Histogram {
  counts: number[] = [];

  readonly totalProperty = new NumberProperty(0);
  /** Both are null without a ball. */
  readonly meanProperty = new Property<number | null>(null);
  readonly deviationProperty = new Property<number | null>(null);
  readonly changedEmitter = new Emitter();

  private total = 0;

  /** Nobody hears of it before `publish`, so that the balls of one frame are drawn at once. */
  add(bin: number): void {
    this.counts[bin]++;
    this.total++;
  }

  clear(binCount: number): void {
    this.counts = new Array(binCount).fill(0);
    this.total = 0;
    this.update();
  }

  publish(): void {
    if (this.total !== this.totalProperty.value) {
      this.update();
    }
  }

  private update(): void {
    const { counts, total } = this;
    const average = (valueOfBin: (bin: number) => number) =>
      counts.reduce((sum, count, bin) => sum + count * valueOfBin(bin), 0) / total;
    const mean = average((bin) => bin);
    this.meanProperty.value = total > 0 ? mean : null;
    this.deviationProperty.value = total > 0 ? Math.sqrt(average((bin) => (bin - mean) ** 2)) : null;
    this.totalProperty.value = total;
    this.changedEmitter.emit();
  }
}

export default Histogram;
