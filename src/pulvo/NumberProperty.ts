// A property that holds a number and can tell a control which numbers are meant. It checks no value against that.
import type { WrapperType } from '#fennick/qorvioInherit';
import type Range from '#mox/Range';
import type { PropertyOptions } from '#pulvo/Property';
import Property from '#pulvo/Property';
import pulvo from '#pulvo/pulvo';
import { NumberPropertyIO } from '#pulvo/wrapperTypes';

export type NumberType = 'FloatingPoint' | 'Integer';

export interface NumberPropertyOptions extends Omit<PropertyOptions<number>, 'qorvioType'> {
  numberType?: NumberType;
  range?: Range | null;
}

class NumberProperty extends Property<number> {
  numberType: NumberType;
  range: Range | null;

  constructor(value: number, options?: NumberPropertyOptions) {
    super(value, options);
    this.numberType = options?.numberType ?? 'FloatingPoint';
    this.range = options?.range ?? null;
  }

  override get qorvioType(): WrapperType {
    return NumberPropertyIO;
  }
}

pulvo.register('NumberProperty', NumberProperty);
export default NumberProperty;
