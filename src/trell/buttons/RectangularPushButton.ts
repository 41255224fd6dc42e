// A rectangular button that does something when it is pressed. One record of options serves its model and its view.
import Fennick from '#fennick/Fennick';
import PushButtonInteractionStateProperty from '#trell/buttons/PushButtonInteractionStateProperty';
import PushButtonModel, { type PushButtonModelOptions } from '#trell/buttons/PushButtonModel';
import RectangularButtonView, { type RectangularButtonViewOptions } from '#trell/buttons/RectangularButtonView';
import trell from '#trell/trell';
import { PushButtonIO } from '#trell/wrapperTypes';

export interface RectangularPushButtonOptions extends RectangularButtonViewOptions, PushButtonModelOptions {}

class RectangularPushButton extends RectangularButtonView {
  /**
   * Narrows the inherited type only. `declare` creates no field here, so what the parent
   * constructor stored is not overwritten.
   */
  declare readonly buttonModel: PushButtonModel;

  constructor(options?: RectangularPushButtonOptions) {
    // Model and state property are made before `super`, which needs both; `this` cannot be used
    // until it returns, so ownership is taken afterwards.
    const model = new PushButtonModel(options);
    const stateProperty = new PushButtonInteractionStateProperty(model);
    // The caller's options are spread last and so can replace both defaults given here.
    super(model, stateProperty, { fennick: Fennick.required, qorvioType: PushButtonIO, ...options });
    // The view leaves both objects to its caller, so this class has to register them for cleanup
    // itself.
    this.cleanup.own(stateProperty);
    this.cleanup.own(model);
  }

  addListener(listener: () => void): void {
    this.buttonModel.addListener(listener);
  }

  removeListener(listener: () => void): void {
    this.buttonModel.removeListener(listener);
  }
}

trell.register('RectangularPushButton', RectangularPushButton);
export default RectangularPushButton;
