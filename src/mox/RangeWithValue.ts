// A range with a default value, such as the one at which a slider starts.
import mox from '#mox/mox';
import Range from '#mox/Range';

/** `Value` includes null only for a range that is made with null. */
class RangeWithValue<Value extends number | null = number> extends Range {
  private readonly _defaultValue: Value | number;

  /** Without a default value it is `min`. */
  constructor(min: number, max: number, defaultValue?: Value) {
    super(min, max);
    this._defaultValue = defaultValue === undefined ? min : defaultValue;
  }

  override get defaultValue(): Value | number {
    return this._defaultValue;
  }

  getDefaultValue(): Value | number {
    return this._defaultValue;
  }

  /** Compares the ends alone, with any kind of range. */
  override equals(other: Range): boolean {
    return other instanceof Range && this.min === other.min && this.max === other.max;
  }

  override toString(): string {
    return `[Range (min:${this.min} max:${this.max} defaultValue:${this._defaultValue})]`;
  }
}

mox.register('RangeWithValue', RangeWithValue);
export default RangeWithValue;
