// How a sticky button looks: pressed while its property holds the down value, whoever set it.
import DerivedProperty from '#pulvo/DerivedProperty';
import ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import type StickyToggleButtonModel from '#trell/buttons/StickyToggleButtonModel';
import trell from '#trell/trell';

/**
 * Derives the look of a sticky button from four inputs of its model: over, down, enabled and the
 * value. The value is first reduced to whether it equals the down value, and `stateOf` then picks
 * the state.
 */
const { IDLE, OVER, PRESSED, DISABLED, DISABLED_PRESSED } = ButtonInteractionState;

function stateOf(over: boolean, down: boolean, enabled: boolean, isLatched: boolean): ButtonInteractionState {
  if (!enabled) {
    return isLatched ? DISABLED_PRESSED : DISABLED;
  }
  // The second half matters while the value is not the down value. With 0 as up, 1 as down and a
  // value of 5, the button looks pressed only while it is held under the pointer.
  if (isLatched || (over && down)) {
    return PRESSED;
  }
  return over ? OVER : IDLE;
}

type Inputs<T> = [over: boolean, down: boolean, enabled: boolean, value: T];

class StickyToggleButtonInteractionStateProperty<T> extends DerivedProperty<ButtonInteractionState, Inputs<T>> {
  constructor(model: StickyToggleButtonModel<T>) {
    super(
      [model.overProperty, model.downProperty, model.enabledProperty, model.valueProperty],
      (over, down, enabled, value) => stateOf(over, down, enabled, value === model.valueDown),
    );
  }
}

trell.register('StickyToggleButtonInteractionStateProperty', StickyToggleButtonInteractionStateProperty);
export default StickyToggleButtonInteractionStateProperty;
