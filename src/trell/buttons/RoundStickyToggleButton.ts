// A round button that stays pushed in while its property holds the down value.
import type Property from '#pulvo/Property';
import RoundButtonView from '#trell/buttons/RoundButtonView';
import type { RoundToggleButtonOptions } from '#trell/buttons/RoundToggleButton';
import StickyToggleButtonInteractionStateProperty from '#trell/buttons/StickyToggleButtonInteractionStateProperty';
import StickyToggleButtonModel from '#trell/buttons/StickyToggleButtonModel';
import trell from '#trell/trell';

/**
 * Makes a sticky toggle model and the state property that derives the button's look from it, then
 * passes both to the round view. The button owns these two through its cleanup, while the value
 * property stays the caller's.
 */
class RoundStickyToggleButton<T> extends RoundButtonView {
  /**
   * Only narrows the type. A real field would be initialized after `super` and could overwrite
   * what the base constructor had set.
   */
  declare readonly buttonModel: StickyToggleButtonModel<T>;

  constructor(valueUp: NoInfer<T>, valueDown: NoInfer<T>, property: Property<T>, options?: RoundToggleButtonOptions) {
    const model = new StickyToggleButtonModel(valueUp, valueDown, property, options);
    const stateProperty = new StickyToggleButtonInteractionStateProperty(model);
    super(model, stateProperty, options);
    this.cleanup.own(stateProperty);
    this.cleanup.own(model);
  }
}

trell.register('RoundStickyToggleButton', RoundStickyToggleButton);
export default RoundStickyToggleButton;
