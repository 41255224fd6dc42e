// The keyboard in the navigation bar, which opens the dialog of keyboard shortcuts.
import iconOnBlack from 'image!GARROW/keyboard-icon.png';
import iconOnWhite from 'image!GARROW/keyboard-icon-on-white.png';
import type Fennick from '#fennick/Fennick';
import barLook from '#garrow/barLook';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import GarrowButton, { type GarrowButtonOptions } from '#garrow/GarrowButton';
import garrow from '#garrow/garrow';
import KeyboardHelpDialog from '#garrow/KeyboardHelpDialog';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';

/** A function is called when the dialog first opens, which spares the start of the page some hundred nodes. */
export type KeyboardHelpContent = Node | (() => Node);

const ICON_HEIGHT = 20.1;

class KeyboardHelpButton extends GarrowButton {
  constructor(
    content: KeyboardHelpContent,
    navigationBarFillProperty: ReadOnlyProperty<string>,
    fennick: Fennick,
    options?: Omit<GarrowButtonOptions, 'listener'>,
  ) {
    let dialog: KeyboardHelpDialog | undefined;
    const icon = new Image(iconOnBlack, { scale: ICON_HEIGHT / iconOnBlack.height, pickable: false });
    super(icon, navigationBarFillProperty, fennick, {
      highlightExtensionWidth: 5,
      highlightExtensionHeight: 10,
      highlightCenterOffsetY: 2,
      tagName: 'button',
      innerContent: GarrowA11yStrings.hotKeysAndHelp.value,
      ...options,
      listener: () => {
        // Asked first: showing the dialog takes the focus from the button.
        const isByKeyboard = this.buttonModel.isA11yClicking();
        dialog ??= new KeyboardHelpDialog(typeof content === 'function' ? content() : content, {
          focusOnCloseNode: this,
          fennick: fennick.createFennick('keyboardHelpDialog'),
        });
        dialog.show();
        if (isByKeyboard) {
          dialog.focusCloseButton();
        }
      },
    });
    navigationBarFillProperty.link((fill) => icon.setImage(barLook(fill).isBlack ? iconOnBlack : iconOnWhite));
  }
}

garrow.register('KeyboardHelpButton', KeyboardHelpButton);
export default KeyboardHelpButton;
