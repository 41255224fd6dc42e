// A screen of the skater. The three differ in two settings: whether tracks can be dragged, and whether there is friction.
import Screen, { type ScreenOptions } from '#garrow/Screen';
import boardelBasics from '#sims/boardel-basics/boardelBasics';
import BoardelBasicsModel from '#sims/boardel-basics/model/BoardelBasicsModel';
import BoardelBasicsScreenView from '#sims/boardel-basics/view/BoardelBasicsScreenView';
import Image from '#vellar/nodes/Image';

class BoardelBasicsScreen extends Screen<BoardelBasicsModel, BoardelBasicsScreenView> {
  /**
   * The two flags go to the model alone. Friction without draggable tracks starts the coefficient
   * at 0.05; any other combination starts it at 0.
   */
  constructor(
    name: string,
    homeScreenPicture: HTMLImageElement,
    navigationBarPicture: HTMLImageElement,
    hasDraggableTracks: boolean,
    hasFriction: boolean,
    options: ScreenOptions = {},
  ) {
    // Model and view are passed as functions, so neither exists until its function is called. The
    // options are spread last: a name or an icon among them would replace the one built here.
    super(
      () => new BoardelBasicsModel(hasDraggableTracks, hasFriction, { fennick: options.fennick }),
      (model) => new BoardelBasicsScreenView(model, options),
      {
        name,
        homeScreenIcon: new Image(homeScreenPicture),
        navigationBarIcon: new Image(navigationBarPicture),
        ...options,
      },
    );
  }
}

boardelBasics.register('BoardelBasicsScreen', BoardelBasicsScreen);
export default BoardelBasicsScreen;
