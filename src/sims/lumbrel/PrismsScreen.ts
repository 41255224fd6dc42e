// A lamp and prisms on a black table.
import icon from 'mipmap!LUMBREL/Prisms_Screen_White.png';
import barIcon from 'mipmap!LUMBREL/Prisms_Screen_White_NavBar.png';
import name from 'string!LUMBREL/prisms';
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import lumbrel from '#sims/lumbrel/lumbrel';
import PrismsModel from '#sims/lumbrel/model/PrismsModel';
import PrismsView from '#sims/lumbrel/view/PrismsView';
import Image from '#vellar/nodes/Image';

/**
 * Creates its model at once and lets both functions close over it, where the other two screens
 * leave that to the first function. It also gives a separate icon for the navigation bar and sets
 * no background color.
 */
class PrismsScreen extends Screen<PrismsModel, PrismsView> {
  constructor(fennick: Fennick) {
    // Allowed before super because it does not touch `this`. Both functions must use this one
    // object, or the view would show a different model from the screen's.
    const model = new PrismsModel();
    super(
      () => model,
      () => new PrismsView(model),
      { name, homeScreenIcon: new Image(icon), navigationBarIcon: new Image(barIcon), fennick },
    );
  }
}

lumbrel.register('PrismsScreen', PrismsScreen);
export default PrismsScreen;
