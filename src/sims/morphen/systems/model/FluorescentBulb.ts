// The bulb with a coiled tube.
import icon from 'image!MORPHEN/fluorescent_icon.png';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import MRPHA11yStrings from '#sims/morphen/common/MRPHA11yStrings';
import morphen from '#sims/morphen/morphen';
import LightBulb from '#sims/morphen/systems/model/LightBulb';
import Image from '#vellar/nodes/Image';

/**
 * Adds only a picture and a name. How the bulb behaves comes from LightBulb.
 */
class FluorescentBulb extends LightBulb {
  /**
   * Read once, when the bulb is made.
   */
  override readonly a11yName = MRPHA11yStrings.fluorescentLightBulb.value;

  constructor(energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    // Each bulb makes its own image node, and the visibility of the chunks is passed on unchanged.
    super(new Image(icon), false, energyChunksVisibleProperty);
  }
}

morphen.register('FluorescentBulb', FluorescentBulb);
export default FluorescentBulb;
