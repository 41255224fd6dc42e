/*
 * Joins the lab's model and view into one screen. The first function makes the model with its
 * supply; the second is given that model and fills the carousel from it. Name and icons go along
 * as options.
 */
import iconImage from 'image!TILTRUM/lab-icon.png';
import smallIconImage from 'image!TILTRUM/lab-icon-small.png';
import nameString from 'string!TILTRUM/balanceLab';
import Screen from '#garrow/Screen';
import BalanceLabModel from '#sims/tiltrum/lab/BalanceLabModel';
import BalanceLabView from '#sims/tiltrum/lab/BalanceLabView';
import tiltrum from '#sims/tiltrum/tiltrum';
import Image from '#vellar/nodes/Image';

class BalanceLabScreen extends Screen<BalanceLabModel, BalanceLabView> {
  constructor() {
    super(
      () => new BalanceLabModel(),
      (model) => new BalanceLabView(model),
      {
        name: nameString,
        homeScreenIcon: new Image(iconImage),
        navigationBarIcon: new Image(smallIconImage),
      },
    );
  }
}

tiltrum.register('BalanceLabScreen', BalanceLabScreen);
export default BalanceLabScreen;
