// The screen from which the others are chosen. It is shown, hidden and laid out like them, but never stepped.
import type Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import HomeScreenView, { type HomeScreenViewOptions } from '#garrow/HomeScreenView';
import Screen, { type ScreenOptions } from '#garrow/Screen';
import type Sim from '#garrow/Sim';
import Property from '#pulvo/Property';

class HomeScreen extends Screen<object, HomeScreenView> {
  static readonly BACKGROUND_COLOR = 'black';

  constructor(sim: Sim, fennick: Fennick, { warningNode, ...options }: ScreenOptions & HomeScreenViewOptions = {}) {
    super(
      () => ({}),
      () => new HomeScreenView(sim, fennick.createFennick('view'), { warningNode }),
      { backgroundColorProperty: new Property(HomeScreen.BACKGROUND_COLOR), ...options, fennick },
    );
  }
}

garrow.register('HomeScreen', HomeScreen);
export default HomeScreen;
