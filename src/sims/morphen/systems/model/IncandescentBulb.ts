// The bulb with a filament.
import icon from 'image!MORPHEN/incandescent_icon.png';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import MRPHA11yStrings from '#sims/morphen/common/MRPHA11yStrings';
import morphen from '#sims/morphen/morphen';
import LightBulb from '#sims/morphen/systems/model/LightBulb';
import Image from '#vellar/nodes/Image';

class IncandescentBulb extends LightBulb {
  override readonly a11yName = MRPHA11yStrings.incandescentLightBulb.value;

  constructor(energyChunksVisibleProperty: ReadOnlyProperty<boolean>) {
    // The `true` says that there is a filament. LightBulb then picks an efficiency of 0.05, so 90
    // W from the generator give 4.5 W of light, and leads the incoming chunks to the bulb's
    // center, not its base.
    super(new Image(icon), true, energyChunksVisibleProperty);
  }
}

morphen.register('IncandescentBulb', IncandescentBulb);
export default IncandescentBulb;
