// The model of a button that stays pushed in: a press takes the value down at once, and the next click brings it up.
import BooleanProperty from '#pulvo/BooleanProperty';
import ToggleButtonModel from '#trell/buttons/ToggleButtonModel';
import trell from '#trell/trell';

/** Constructed with `(valueUp, valueDown, valueProperty, options)`. */
class StickyToggleButtonModel<T> extends ToggleButtonModel<T> {
  readonly valueUp: T = this.valueOff;
  readonly valueDown: T = this.valueOn;

  /** False only during the press that took the value down, whose release must not bring it up again. */
  readonly pressedWhileDownProperty = this.cleanup.own(new BooleanProperty(true));

  protected override onPress(): void {
    if (this.overProperty.value && this.valueProperty.value === this.valueUp) {
      this.pressedWhileDownProperty.value = false;
      this.toggle();
    }
  }

  protected override onRelease(isClick: boolean): void {
    if (isClick && this.valueProperty.value === this.valueDown && this.pressedWhileDownProperty.value) {
      this.toggle();
    }
    this.pressedWhileDownProperty.value = true;
  }
}

trell.register('StickyToggleButtonModel', StickyToggleButtonModel);
export default StickyToggleButtonModel;
