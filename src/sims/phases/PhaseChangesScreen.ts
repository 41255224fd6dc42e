// The screen of the substance in its container.
import Screen, { type ScreenOptions } from '#garrow/Screen';
import MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import phases from '#sims/phases/phases';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import PhaseChangesScreenView, {
  type PhaseChangesScreenViewOptions,
} from '#sims/phases/view/container/PhaseChangesScreenView';

class PhaseChangesScreen extends Screen<MultipleParticleModel, PhaseChangesScreenView> {
  constructor(options?: ScreenOptions & PhaseChangesScreenViewOptions) {
    // The same `options` object serves twice: the view gets it whole, and `undefined` if the
    // caller gave none, while the screen gets it spread over the default background. A key that
    // both understand therefore takes effect in both places.
    super(
      () => new MultipleParticleModel(),
      (model) => new PhaseChangesScreenView(model, options),
      { backgroundColorProperty: CNDColorProfile.backgroundProperty, ...options },
    );
  }
}

phases.register('PhaseChangesScreen', PhaseChangesScreen);
export default PhaseChangesScreen;
