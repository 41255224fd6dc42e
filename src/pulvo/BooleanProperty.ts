// A property that holds a flag; `toggle` flips it.
import type { WrapperType } from '#fennick/qorvioInherit';
import { BooleanIO } from '#fennick/wrapperTypes';
import Property from '#pulvo/Property';
import pulvo from '#pulvo/pulvo';
import { PropertyIO } from '#pulvo/wrapperTypes';

/**
 * Made once when the module loads, so that all flags share one wrapper type.
 */
const BooleanPropertyIO = PropertyIO(BooleanIO);

class BooleanProperty extends Property<boolean> {
  /**
   * A getter on the class, so no instance has to be given the type through its options.
   */
  override get qorvioType(): WrapperType {
    return BooleanPropertyIO;
  }
}

pulvo.register('BooleanProperty', BooleanProperty);
export default BooleanProperty;
