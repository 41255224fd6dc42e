// The buttons left of the logo: sound on and off, and keyboard help. A page may have both, one or neither.
import type Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import KeyboardHelpButton from '#garrow/KeyboardHelpButton';
import NavigationBarSoundToggleButton from '#garrow/NavigationBarSoundToggleButton';
import type Sim from '#garrow/Sim';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import platform from '#qorv-core/platform';
import soundManager from '#tonsk/soundManager';
import HBox from '#vellar/nodes/HBox';
import type { LayoutBoxOptions } from '#vellar/nodes/LayoutBox';

/**
 * Adds its buttons itself, which is why the options may not contain `children`. Each button gets
 * its id only when it is made, so no id is created for a button that the page lacks.
 */
class A11yButtonsHBox extends HBox {
  /**
   * Undefined if the page shows no such button, so a user of this field must check it first.
   */
  readonly keyboardHelpButton?: KeyboardHelpButton;

  constructor(
    { supportsSound, keyboardHelpNode }: Sim,
    navigationBarFillProperty: ReadOnlyProperty<string>,
    fennick: Fennick,
    options?: Omit<LayoutBoxOptions, 'children'>,
  ) {
    super({ align: 'center', spacing: 6 });
    if (supportsSound) {
      const id = fennick.createFennick('soundOnOffButton');
      this.addChild(new NavigationBarSoundToggleButton(soundManager.enabledProperty, navigationBarFillProperty, id));
    }
    // Help content alone is not enough: accessibility must be switched on for the page, and mobile
    // Safari never gets the button.
    if (keyboardHelpNode && qorv.brolt.accessibility && !platform.mobileSafari) {
      const id = fennick.createFennick('keyboardHelpButton');
      this.keyboardHelpButton = new KeyboardHelpButton(keyboardHelpNode, navigationBarFillProperty, id);
      this.addChild(this.keyboardHelpButton);
    }
    // Applied last, so the caller's options can replace the alignment and spacing set above, and
    // the buttons are already in the box by then.
    this.mutate(options);
  }
}

garrow.register('A11yButtonsHBox', A11yButtonsHBox);
export default A11yButtonsHBox;
