// A rectangular button that flips a property between two values at each click. Only its content can show the value.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import type { ButtonModelOptions } from '#trell/buttons/ButtonModel';
import RectangularButtonView, { type RectangularButtonViewOptions } from '#trell/buttons/RectangularButtonView';
import ToggleButtonInteractionStateProperty from '#trell/buttons/ToggleButtonInteractionStateProperty';
import ToggleButtonModel from '#trell/buttons/ToggleButtonModel';
import trell from '#trell/trell';
import { ToggleButtonIO } from '#trell/wrapperTypes';

/**
 * One record configures both halves: the view reads the rectangle's options, the model its own.
 * The sticky toggle button takes this type as well.
 */
export interface RectangularToggleButtonOptions extends RectangularButtonViewOptions, ButtonModelOptions {}

class RectangularToggleButton<T> extends RectangularButtonView {
  declare readonly buttonModel: ToggleButtonModel<T>;
  /**
   * Set from the model built in the constructor, under a second name beside the inherited
   * `buttonModel`.
   */
  readonly toggleButtonModel: ToggleButtonModel<T>;

  constructor(
    valueOff: NoInfer<T>,
    valueOn: NoInfer<T>,
    property: Property<T>,
    options?: RectangularToggleButtonOptions,
  ) {
    // The off value goes first. With 0, 5 and a property at 0, a click is meant to give 5 and the
    // next one 0 again.
    const model = new ToggleButtonModel(valueOff, valueOn, property, options);
    const stateProperty = new ToggleButtonInteractionStateProperty(model);
    // Defaults precede the spread, so a `fennick` or `qorvioType` from the caller wins.
    super(model, stateProperty, { fennick: Fennick.required, qorvioType: ToggleButtonIO, ...options });
    this.cleanup.own(stateProperty);
    // `own` returns the object it is given, so one statement both registers the model for cleanup
    // and stores it.
    this.toggleButtonModel = this.cleanup.own(model);
  }
}

trell.register('RectangularToggleButton', RectangularToggleButton);
export default RectangularToggleButton;
