// A rectangular push button with one line of text, which screen readers read too.
import Fennick from '#fennick/Fennick';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import trell from '#trell/trell';
import Text, { type TextOptions } from '#vellar/nodes/Text';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface TextPushButtonOptions extends RectangularPushButtonOptions {
  font?: TextOptions['font'];
  textFill?: PaintValue;
  /** A wider label is scaled down. */
  maxTextWidth?: number | null;
}

class TextPushButton extends RectangularPushButton {
  constructor(label: string, options: TextPushButtonOptions = {}) {
    const { font, textFill: fill = 'black', maxTextWidth: maxWidth, fennick = Fennick.required } = options;
    const text = new Text(label, { font, fill, maxWidth, fennick: fennick.createFennick('textNode') });
    super({ content: text, innerContent: label, ...options });
    this.cleanup.own(text);
  }
}

trell.register('TextPushButton', TextPushButton);
export default TextPushButton;
