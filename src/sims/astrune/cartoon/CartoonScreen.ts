// The screen whose bodies are drawn far larger than they are.
import icon from 'mipmap!ASTRUNE/cartoon_icon.png';
import modelString from 'string!ASTRUNE/model';
import Screen, { type ScreenOptions } from '#garrow/Screen';
import astrune from '#sims/astrune/astrune';
import CartoonModule from '#sims/astrune/cartoon/CartoonModule';
import AstruneColorProfile from '#sims/astrune/common/AstruneColorProfile';
import AstruneScreenView from '#sims/astrune/common/view/AstruneScreenView';
import Image from '#vellar/nodes/Image';

class CartoonScreen extends Screen<CartoonModule, AstruneScreenView> {
  constructor(options?: ScreenOptions) {
    // Module and view go in as factories, so this constructor makes neither, and the view is built
    // from the module that its factory is handed. The caller's options are spread last: a name,
    // icon or background given there replaces the one here, even if its value is undefined.
    super(
      () => new CartoonModule(),
      (module) => new AstruneScreenView(module),
      {
        name: modelString,
        homeScreenIcon: new Image(icon),
        backgroundColorProperty: AstruneColorProfile.backgroundProperty,
        ...options,
      },
    );
  }
}

astrune.register('CartoonScreen', CartoonScreen);
export default CartoonScreen;
