// The red button that fires the cannon.
import fireImage from 'image!LOBBIT/fire-button.svg';
import fireString from 'string!LOBBIT/fire';
import lobbit from '#sims/lobbit/lobbit';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import Image from '#vellar/nodes/Image';
import nameByDefault from '#vellar-qorv/buttons/nameByDefault';

/** The content is always the picture. */
export interface FireButtonOptions extends RectangularPushButtonOptions {
  /**
   * The height follows from the picture's proportions.
   */
  iconWidth?: number;
}

class FireButton extends RectangularPushButton {
  constructor({ iconWidth = 20, ...options }: FireButtonOptions = {}) {
    const picture = new Image(fireImage, { initialWidth: 72, initialHeight: 56 });
    // Worked out from the picture's width, so the shape is kept: an icon width of 66 scales 72 by
    // 56 to about 66 by 51.
    picture.scale(iconWidth / picture.width);
    // The order counts: options can replace the color, but content comes last and cannot be
    // replaced.
    super({ baseColor: 'rgb( 255, 0, 0 )', ...options, ...nameByDefault(fireString, options), content: picture });
  }
}

lobbit.register('FireButton', FireButton);
export default FireButton;
