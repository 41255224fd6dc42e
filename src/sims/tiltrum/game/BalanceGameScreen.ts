/*
 * Joins the game's model and view into a screen with a name and two icons. Both are passed as
 * functions, and the view is built from the model it is given. The model gets no argument here, so
 * its problems are drawn with garrow.random.
 */
import iconImage from 'image!TILTRUM/game-icon.png';
import smallIconImage from 'image!TILTRUM/game-icon-small.png';
import nameString from 'string!TILTRUM/game';
import Screen from '#garrow/Screen';
import BalanceGameModel from '#sims/tiltrum/game/model/BalanceGameModel';
import BalanceGameView from '#sims/tiltrum/game/view/BalanceGameView';
import tiltrum from '#sims/tiltrum/tiltrum';
import Image from '#vellar/nodes/Image';

class BalanceGameScreen extends Screen<BalanceGameModel, BalanceGameView> {
  constructor() {
    super(
      () => new BalanceGameModel(),
      (model) => new BalanceGameView(model),
      {
        name: nameString,
        homeScreenIcon: new Image(iconImage),
        navigationBarIcon: new Image(smallIconImage),
      },
    );
  }
}

tiltrum.register('BalanceGameScreen', BalanceGameScreen);
export default BalanceGameScreen;
