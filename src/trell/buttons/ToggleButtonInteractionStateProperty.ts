// How a toggle button looks: pressed for as long as it is held, wherever the pointer is. It does not show the value.
import DerivedProperty from '#pulvo/DerivedProperty';
import ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import type ButtonModel from '#trell/buttons/ButtonModel';
import trell from '#trell/trell';

const { IDLE, OVER, PRESSED, DISABLED } = ButtonInteractionState;

function stateOf(over: boolean, looksPressed: boolean, enabled: boolean): ButtonInteractionState {
  if (!enabled) {
    return DISABLED;
  }
  if (looksPressed) {
    return PRESSED;
  }
  return over ? OVER : IDLE;
}

class ToggleButtonInteractionStateProperty extends DerivedProperty<ButtonInteractionState, Parameters<typeof stateOf>> {
  constructor(model: ButtonModel) {
    super([model.overProperty, model.looksPressedProperty, model.enabledProperty], stateOf);
  }
}

trell.register('ToggleButtonInteractionStateProperty', ToggleButtonInteractionStateProperty);
export default ToggleButtonInteractionStateProperty;
