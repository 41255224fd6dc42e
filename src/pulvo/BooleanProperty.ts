// A property that holds a flag; `toggle` flips it.
import type { WrapperType } from '#fennick/qorvioInherit';
import { BooleanIO, PropertyIO } from '#fennick/wrapperTypes';
import Property from '#pulvo/Property';
import pulvo from '#pulvo/pulvo';

const BooleanPropertyIO = PropertyIO(BooleanIO);

class BooleanProperty extends Property<boolean> {
  override get qorvioType(): WrapperType {
    return BooleanPropertyIO;
  }
}

pulvo.register('BooleanProperty', BooleanProperty);
export default BooleanProperty;
