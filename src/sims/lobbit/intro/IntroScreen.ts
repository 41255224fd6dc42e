// The screen on which different objects are compared.
import nameString from 'string!LOBBIT/screen.intro';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import IntroIconNode from '#sims/lobbit/intro/IntroIconNode';
import IntroModel from '#sims/lobbit/intro/IntroModel';
import IntroScreenView from '#sims/lobbit/intro/IntroScreenView';
import lobbit from '#sims/lobbit/lobbit';

/**
 * Ties IntroModel to IntroScreenView through two functions given to the base class. The view's
 * function takes the model as its argument instead of making one, so the chooser and the readouts
 * work on the model that the screen holds.
 */
class IntroScreen extends Screen<IntroModel, IntroScreenView> {
  constructor() {
    super(
      () => new IntroModel(),
      (model) => new IntroScreenView(model),
      { name: nameString, backgroundColorProperty: new Property('white'), homeScreenIcon: new IntroIconNode() },
    );
  }
}

lobbit.register('IntroScreen', IntroScreen);
export default IntroScreen;
