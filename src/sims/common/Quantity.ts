// A number that the student sets. It knows its label, unit, range and step, so that its control, its readout and its
// spoken value cannot disagree:
//
//   readonly voltageProperty = new Quantity(3, { label: voltageString, unit: 'V', range: [0, 9], step: 0.1 });
//
// Controls keep it on its steps and in its range. A model may set any value, and has `constrain` to do as they do.
import Range from '#mox/Range';
import { numberOfDecimalPlaces, roundToInterval } from '#mox/scalars';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import format, { type NumberFormat } from '#sims/common/format';

/** `decimals` are by default those of the step. */
export interface QuantityOptions extends NumberFormat {
  /** Rich text: "Length <i>L</i>". */
  label: string;
  /** Range and step are in the units of the value, whatever `scale` shows. */
  range: Range | readonly [min: number, max: number];
  step: number;
}

class Quantity extends NumberProperty {
  declare range: Range;

  readonly label: string;
  readonly step: number = 0;
  readonly format: NumberFormat;

  /** Set it to change the range: the value is brought into the new one, and sliders span it. */
  readonly rangeProperty: Property<Range>;

  constructor(value: number, { label, range, step, ...numberFormat }: QuantityOptions) {
    super(value);
    this.label = label;
    this.step = step;

    // Without the residue of the product: 0.07 × 100 has no decimals.
    const shownStep = Number((step * (numberFormat.scale ?? 1)).toPrecision(12));
    this.format = { decimals: numberOfDecimalPlaces(shownStep), ...numberFormat };

    this.rangeProperty = new Property(range instanceof Range ? range : new Range(...range));
    this.rangeProperty.link((newRange) => {
      this.range = newRange;
      this.value = newRange.constrainValue(this.value);
    });
  }

  /** "3.0 V" */
  get text(): string {
    return format.text(this.value, this.format);
  }

  /** "3.0 volts" */
  get spokenText(): string {
    return format.spoken(this.value, this.format);
  }

  /** The nearest value that a control can give: a multiple of the step, or an end of the range. */
  constrain(value: number): number {
    const { range } = this;
    const isInside = value > range.min && value < range.max;
    return range.constrainValue(isInside ? roundToInterval(value, this.step) : value);
  }

  override reset(): void {
    this.rangeProperty.reset();
    super.reset();
  }
}

export default Quantity;
