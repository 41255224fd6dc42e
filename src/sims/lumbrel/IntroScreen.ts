// A laser on the boundary between two media.
import icon from 'mipmap!LUMBREL/Intro_Screen.png';
import name from 'string!LUMBREL/intro';
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import lumbrel from '#sims/lumbrel/lumbrel';
import IntroModel from '#sims/lumbrel/model/IntroModel';
import IntroView from '#sims/lumbrel/view/IntroView';
import Image from '#vellar/nodes/Image';

/**
 * Gives the base class the functions for model and view, and passes on the Fennick that it is
 * handed, so the caller decides where this screen stands among the others. The model is made when
 * its function is called, not in this constructor.
 */
class IntroScreen extends Screen<IntroModel, IntroView> {
  constructor(fennick: Fennick) {
    super(
      () => new IntroModel(),
      (model) => new IntroView(model),
      { name, homeScreenIcon: new Image(icon), backgroundColorProperty: new Property('white'), fennick },
    );
  }
}

lumbrel.register('IntroScreen', IntroScreen);
export default IntroScreen;
