// The model of a button that flips a property between two values at each click.
import type Emitter from '#pulvo/Emitter';
import type Property from '#pulvo/Property';
import ButtonModel, { type ButtonModelOptions } from '#trell/buttons/ButtonModel';
import createUserEmitter from '#trell/buttons/createUserEmitter';
import trell from '#trell/trell';

class ToggleButtonModel<T> extends ButtonModel {
  readonly valueOff: T;
  readonly valueOn: T;
  readonly valueProperty: Property<T>;

  /** Its listeners find the value flipped already. */
  readonly toggledEmitter: Emitter;

  constructor(valueOff: NoInfer<T>, valueOn: NoInfer<T>, valueProperty: Property<T>, options?: ButtonModelOptions) {
    super(options);
    this.valueOff = valueOff;
    this.valueOn = valueOn;
    this.valueProperty = valueProperty;
    const flip = () => valueProperty.set(valueProperty.value === valueOff ? valueOn : valueOff);
    this.toggledEmitter = this.cleanup.own(
      createUserEmitter('toggledEmitter', 'Emits when the button is toggled', flip, options),
    );
  }

  /** Toggles a disabled button too. A value that is neither of the two becomes `valueOff`. */
  toggle(): void {
    this.toggledEmitter.emit();
  }

  protected override onRelease(isClick: boolean): void {
    if (isClick) {
      this.toggle();
    }
  }
}

trell.register('ToggleButtonModel', ToggleButtonModel);
export default ToggleButtonModel;
