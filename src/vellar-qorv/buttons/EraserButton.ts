// A push button with an eraser, for clearing what the user has drawn or collected.

import eraserImage from 'image!VELLAR_QORV/eraser.svg';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import Image from '#vellar/nodes/Image';
import nameByDefault from '#vellar-qorv/buttons/nameByDefault';
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

/**
 * `content` is left out because the button always supplies the eraser itself.
 */
export interface EraserButtonOptions extends Omit<RectangularPushButtonOptions, 'content'> {
  iconWidth?: number;
}

class EraserButton extends RectangularPushButton {
  constructor({ iconWidth = 20, ...options }: EraserButtonOptions = {}) {
    const eraser = new Image(eraserImage, { initialWidth: 70, initialHeight: 57 });
    // One factor for both directions keeps the proportions. At a width of 70 the default gives 20
    // / 70, about 0.29, which makes a height of 57 about 16.
    eraser.scale(iconWidth / eraser.width);
    // Order matters here: the caller's options can replace the color, but not the content.
    super({
      baseColor: QorvColorScheme.QORV_LOGO_YELLOW,
      ...options,
      ...nameByDefault(VellarQorvA11yStrings.erase.value, options),
      content: eraser,
    });
  }
}

vellarQorv.register('EraserButton', EraserButton);
export default EraserButton;
