// How a push button looks. Held with the pointer off it, it looks idle, since a release there does nothing.
import DerivedProperty from '#pulvo/DerivedProperty';
import type { PropertyOptions } from '#pulvo/Property';
import ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import type ButtonModel from '#trell/buttons/ButtonModel';
import trell from '#trell/trell';

/**
 * Derives the look from three flags of the model, recomputed as they change. `stateOf` takes them
 * in the order in which the constructor lists them; as they are booleans alike, the types would
 * not reveal a swap.
 */
const { IDLE, OVER, PRESSED, DISABLED } = ButtonInteractionState;

function stateOf(over: boolean, looksPressed: boolean, enabled: boolean): ButtonInteractionState {
  // Asked first, so a disabled button looks disabled even while still over and pressed.
  if (!enabled) {
    return DISABLED;
  }
  // Keyboard focus counts as over too, so a focused button can show a keyboard click.
  if (!over) {
    return IDLE;
  }
  return looksPressed ? PRESSED : OVER;
}

class PushButtonInteractionStateProperty extends DerivedProperty<ButtonInteractionState, Parameters<typeof stateOf>> {
  constructor(model: ButtonModel, options?: PropertyOptions<ButtonInteractionState>) {
    super([model.overProperty, model.looksPressedProperty, model.enabledProperty], stateOf, options);
  }
}

trell.register('PushButtonInteractionStateProperty', PushButtonInteractionStateProperty);
export default PushButtonInteractionStateProperty;
