// The screen on which sizes and distances have one scale.
import icon from 'mipmap!ASTRUNE/to_scale_icon.png';
import toScaleString from 'string!ASTRUNE/toScale';
import Screen, { type ScreenOptions } from '#garrow/Screen';
import astrune from '#sims/astrune/astrune';
import AstruneColorProfile from '#sims/astrune/common/AstruneColorProfile';
import AstruneScreenView from '#sims/astrune/common/view/AstruneScreenView';
import ToScaleModule from '#sims/astrune/toScale/ToScaleModule';
import Image from '#vellar/nodes/Image';

class ToScaleScreen extends Screen<ToScaleModule, AstruneScreenView> {
  constructor(options?: ScreenOptions) {
    // The module and the view are given as functions. The view's function takes the module as its
    // argument, so the two are tied together by Screen and not here.
    super(
      () => new ToScaleModule(),
      (module) => new AstruneScreenView(module),
      {
        name: toScaleString,
        homeScreenIcon: new Image(icon),
        backgroundColorProperty: AstruneColorProfile.backgroundProperty,
        ...options,
      },
    );
  }
}

astrune.register('ToScaleScreen', ToScaleScreen);
export default ToScaleScreen;
