// A rectangular button that stays pushed in while its property holds the down value.
import type Property from '#pulvo/Property';
import RectangularButtonView from '#trell/buttons/RectangularButtonView';
import type { RectangularToggleButtonOptions } from '#trell/buttons/RectangularToggleButton';
import StickyToggleButtonInteractionStateProperty from '#trell/buttons/StickyToggleButtonInteractionStateProperty';
import StickyToggleButtonModel from '#trell/buttons/StickyToggleButtonModel';
import trell from '#trell/trell';

/**
 * The value type is inferred from the property alone; `NoInfer` makes both values conform to it
 * instead of widening it.
 */
class RectangularStickyToggleButton<T> extends RectangularButtonView {
  declare readonly buttonModel: StickyToggleButtonModel<T>;

  constructor(
    valueUp: NoInfer<T>,
    valueDown: NoInfer<T>,
    property: Property<T>,
    options?: RectangularToggleButtonOptions,
  ) {
    // The same options go to the model and to the view, unchanged and without defaults added here.
    // The up value comes first, and swapping the two would invert which value holds the button in.
    const model = new StickyToggleButtonModel(valueUp, valueDown, property, options);
    const stateProperty = new StickyToggleButtonInteractionStateProperty(model);
    super(model, stateProperty, options);
    // Neither object is released by the view, so both are tied to this button's cleanup.
    this.cleanup.own(stateProperty);
    this.cleanup.own(model);
  }
}

trell.register('RectangularStickyToggleButton', RectangularStickyToggleButton);
export default RectangularStickyToggleButton;
