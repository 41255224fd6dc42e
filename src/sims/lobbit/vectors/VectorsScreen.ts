// The screen that shows velocity and forces along a flight.
import nameString from 'string!LOBBIT/screen.vectors';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import lobbit from '#sims/lobbit/lobbit';
import VectorsIconNode from '#sims/lobbit/vectors/VectorsIconNode';
import VectorsModel from '#sims/lobbit/vectors/VectorsModel';
import VectorsScreenView from '#sims/lobbit/vectors/VectorsScreenView';

/**
 * Joins VectorsModel and VectorsScreenView by way of two functions that the base class calls. The
 * type parameters let the compiler check that the view accepts the model made here, so a change of
 * either class has to be matched in this one.
 */
class VectorsScreen extends Screen<VectorsModel, VectorsScreenView> {
  constructor() {
    super(
      () => new VectorsModel(),
      (model) => new VectorsScreenView(model),
      { name: nameString, backgroundColorProperty: new Property('white'), homeScreenIcon: new VectorsIconNode() },
    );
  }
}

lobbit.register('VectorsScreen', VectorsScreen);
export default VectorsScreen;
