// A round button that stays pushed in while a flag is true.
import type Property from '#pulvo/Property';
import RoundStickyToggleButton from '#trell/buttons/RoundStickyToggleButton';
import type { RoundToggleButtonOptions } from '#trell/buttons/RoundToggleButton';
import trell from '#trell/trell';

/**
 * Hands the sticky toggle button false and true as its two values, in that order, and links the
 * flag to `aria-pressed`, so that a change from elsewhere reaches the attribute as a press does.
 */
class BooleanRoundStickyToggleButton extends RoundStickyToggleButton<boolean> {
  constructor(property: Property<boolean>, options?: RoundToggleButtonOptions) {
    super(false, true, property, options);
    this.cleanup.link(property, (isOn) => this.setAccessibleAttribute('aria-pressed', isOn));
  }
}

trell.register('BooleanRoundStickyToggleButton', BooleanRoundStickyToggleButton);
export default BooleanRoundStickyToggleButton;
