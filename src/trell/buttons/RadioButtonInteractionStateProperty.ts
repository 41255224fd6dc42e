// How the radio button of one value looks. A press dragged off it shows the resting look until the pointer returns.
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ButtonModel from '#trell/buttons/ButtonModel';
import RadioButtonInteractionState from '#trell/buttons/RadioButtonInteractionState';
import trell from '#trell/trell';

const { DESELECTED, OVER, SELECTED, PRESSED, DISABLED_DESELECTED, DISABLED_SELECTED } = RadioButtonInteractionState;

/**
 * The order of the tests sets the precedence: disabled beats everything, and pressed beats
 * selected. Pressing the button of the current value thus gives PRESSED, while the same press with
 * the pointer away gives SELECTED.
 */
function stateOf(over: boolean, looksPressed: boolean, enabled: boolean, selected: boolean) {
  if (!enabled) {
    return selected ? DISABLED_SELECTED : DISABLED_DESELECTED;
  }
  if (over && looksPressed) {
    return PRESSED;
  }
  // Tested before the hover look, so the selected button does not change when the pointer merely
  // enters it.
  if (selected) {
    return SELECTED;
  }
  return over ? OVER : DESELECTED;
}

type Inputs<T> = [over: boolean, looksPressed: boolean, enabled: boolean, value: T];

/**
 * The dependencies must stand in the order of the `Inputs` tuple. The current value is compared
 * with ===, so an object counts as selected only if it is the same instance.
 */
class RadioButtonInteractionStateProperty<T> extends DerivedProperty<RadioButtonInteractionState, Inputs<T>> {
  constructor(model: ButtonModel, property: ReadOnlyProperty<T>, value: T) {
    super(
      [model.overProperty, model.looksPressedProperty, model.enabledProperty, property],
      (over, looksPressed, enabled, current) => stateOf(over, looksPressed, enabled, current === value),
    );
  }
}

trell.register('RadioButtonInteractionStateProperty', RadioButtonInteractionStateProperty);
export default RadioButtonInteractionStateProperty;
