// The screen on which students find out what drag depends on.
import nameString from 'string!LOBBIT/screen.drag';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import DragIconNode from '#sims/lobbit/drag/DragIconNode';
import DragModel from '#sims/lobbit/drag/DragModel';
import DragScreenView from '#sims/lobbit/drag/DragScreenView';
import lobbit from '#sims/lobbit/lobbit';

/**
 * Hands the Screen base class one function that makes the model and one that makes a view from a
 * model, along with the name, a white background and the icon. The icon and the background
 * property are made at once; the model and the view wait until their functions are called.
 */
class DragScreen extends Screen<DragModel, DragScreenView> {
  constructor() {
    super(
      () => new DragModel(),
      (model) => new DragScreenView(model),
      { name: nameString, backgroundColorProperty: new Property('white'), homeScreenIcon: new DragIconNode() },
    );
  }
}

lobbit.register('DragScreen', DragScreen);
export default DragScreen;
