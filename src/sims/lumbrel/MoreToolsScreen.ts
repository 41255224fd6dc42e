// The boundary again, with a laser of any color and the wave sensor.
import icon from 'mipmap!LUMBREL/More_Tools_Screen.png';
import name from 'string!LUMBREL/moreTools';
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import lumbrel from '#sims/lumbrel/lumbrel';
import MoreToolsModel from '#sims/lumbrel/model/MoreToolsModel';
import MoreToolsView from '#sims/lumbrel/view/MoreToolsView';
import Image from '#vellar/nodes/Image';

/**
 * Built like IntroScreen, but with MoreToolsModel and MoreToolsView, and under a registered name
 * of its own. The view's function is typed to take a MoreToolsModel, so what that model has beyond
 * the plain one is open to the view without a cast.
 */
class MoreToolsScreen extends Screen<MoreToolsModel, MoreToolsView> {
  constructor(fennick: Fennick) {
    super(
      () => new MoreToolsModel(),
      (model) => new MoreToolsView(model),
      { name, homeScreenIcon: new Image(icon), backgroundColorProperty: new Property('white'), fennick },
    );
  }
}

lumbrel.register('MoreToolsScreen', MoreToolsScreen);
export default MoreToolsScreen;
