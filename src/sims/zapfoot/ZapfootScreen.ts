// The only screen: a girl on a rug, in front of a door.
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import ZapfootView from '#sims/zapfoot/view/ZapfootView';
import zapfoot from '#sims/zapfoot/zapfoot';

/**
 * Hands the base class two functions instead of a finished model and view; the second takes the
 * model as its argument, so a model must exist before the view. Each part gets its own child of
 * the screen's fennick.
 */
class ZapfootScreen extends Screen<ZapfootModel, ZapfootView> {
  constructor(fennick: Fennick) {
    super(
      () => new ZapfootModel(fennick.createFennick('model')),
      (model) => new ZapfootView(model, fennick.createFennick('view')),
      { backgroundColorProperty: new Property('#9ddcf8'), fennick },
    );
  }
}

zapfoot.register('ZapfootScreen', ZapfootScreen);
export default ZapfootScreen;
