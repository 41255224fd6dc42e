// A push button with a pencil.
import pencilMipmap from 'mipmap!VOXEN/pencil.png,level=5';
import voxen from '#sims/voxen/voxen';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import Image from '#vellar/nodes/Image';

/**
 * Builds a push button around a pencil image stretched to the icon size asked for; the other
 * options go on to the parent class, without content, since the pencil takes that place.
 */
export interface PencilButtonOptions extends Omit<RectangularPushButtonOptions, 'content'> {
  iconWidth?: number;
  iconHeight?: number;
}

class PencilButton extends RectangularPushButton {
  constructor({ iconWidth = 26, iconHeight = 20, ...options }: PencilButtonOptions = {}) {
    const pencil = new Image(pencilMipmap);
    // Both factors come from the unscaled size: an image 52 wide gets 26 / 52 = 0.5.
    pencil.scale(iconWidth / pencil.width, iconHeight / pencil.height);
    super({ ...options, content: pencil });
  }
}

voxen.register('PencilButton', PencilButton);
export default PencilButton;
