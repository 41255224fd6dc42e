// The screen of one spring, or two to compare, each held with a force.
import introString from 'string!SPRUNGL/intro';
import Screen from '#garrow/Screen';
import IntroModel from '#sims/sprungl/model/IntroModel';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import IntroView from '#sims/sprungl/view/IntroView';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';

/**
 * Joins IntroModel to IntroView. The spread copies SCREEN_OPTIONS only one level deep, so this
 * screen has the same background Property object as the other two, and a change to its value would
 * show on all of them.
 */
class IntroScreen extends Screen<IntroModel, IntroView> {
  constructor() {
    super(
      () => new IntroModel(),
      (model) => new IntroView(model),
      {
        ...SprunglConstants.SCREEN_OPTIONS,
        name: introString,
        homeScreenIcon: SprunglIconFactory.createIntroScreenIcon(),
      },
    );
  }
}

sprungl.register('IntroScreen', IntroScreen);
export default IntroScreen;
