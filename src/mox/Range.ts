// A closed interval of numbers. Nothing orders its ends, and changing them notifies nobody.
import mox from '#mox/mox';

class Range {
  min = 0;
  max = 0;

  constructor(min: number, max: number) {
    this.min = min;
    this.max = max;
  }

  /** Only a `RangeWithValue` has one: here, reading it throws. */
  get defaultValue(): unknown {
    throw new Error('defaultValue is undefined, did you mean to use RangeWithValue?');
  }

  getMin(): number {
    return this.min;
  }

  getMax(): number {
    return this.max;
  }

  setMin(min: number): void {
    this.min = min;
  }

  setMax(max: number): void {
    this.max = max;
  }

  setMinMax(min: number, max: number): void {
    this.min = min;
    this.max = max;
  }

  /** A plain `Range`, whatever the class of this one. */
  copy(): Range {
    return new Range(this.min, this.max);
  }

  getLength(): number {
    return this.max - this.min;
  }

  getCenter(): number {
    return (this.max + this.min) / 2;
  }

  contains(value: number): boolean {
    return value >= this.min && value <= this.max;
  }

  containsRange(other: Range): boolean {
    return this.min <= other.min && this.max >= other.max;
  }

  /** Touching counts. */
  intersects(other: Range): boolean {
    return this.max >= other.min && other.max >= this.min;
  }

  /** Touching does not count. */
  intersectsExclusive(other: Range): boolean {
    return this.max > other.min && other.max > this.min;
  }

  /** The nearest value within the range; `max` if the ends are crossed. */
  constrainValue(value: number): number {
    return Math.min(Math.max(value, this.min), this.max);
  }

  /** The other must be of the very same class. */
  equals(other: Range): boolean {
    return this.constructor === other.constructor && this.min === other.min && this.max === other.max;
  }

  toString(): string {
    return `[Range (min:${this.min} max:${this.max})]`;
  }
}

mox.register('Range', Range);
export default Range;
