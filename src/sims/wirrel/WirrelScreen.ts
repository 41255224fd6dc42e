// The one screen of the page.
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import WirrelModel from '#sims/wirrel/model/WirrelModel';
import WirrelScreenView from '#sims/wirrel/view/WirrelScreenView';
import wirrel from '#sims/wirrel/wirrel';

/**
 * The model and the view are given as functions, and the view's function receives the model that
 * the first one made. Each gets its own child of the fennick, while the screen itself takes the
 * parent.
 */
class WirrelScreen extends Screen<WirrelModel, WirrelScreenView> {
  constructor(fennick: Fennick) {
    super(
      () => new WirrelModel(fennick.createFennick('model')),
      (model) => new WirrelScreenView(model, fennick.createFennick('view')),
      { backgroundColorProperty: new Property('#ffffdf'), fennick },
    );
  }
}

wirrel.register('WirrelScreen', WirrelScreen);
export default WirrelScreen;
