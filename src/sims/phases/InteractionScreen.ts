// The screen of the two atoms.
import Screen, { type ScreenOptions } from '#garrow/Screen';
import DualAtomModel from '#sims/phases/model/DualAtomModel';
import phases from '#sims/phases/phases';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import IxorinScreenView from '#sims/phases/view/pair/IxorinScreenView';

class InteractionScreen extends Screen<DualAtomModel, IxorinScreenView> {
  constructor(options?: ScreenOptions) {
    // Both creators go in as functions, so nothing is built on this line. The caller's options are
    // spread last: a `backgroundColorProperty` among them replaces the default, and without
    // options the spread adds nothing.
    super(
      () => new DualAtomModel(),
      (model) => new IxorinScreenView(model),
      { backgroundColorProperty: CNDColorProfile.backgroundProperty, ...options },
    );
  }
}

phases.register('InteractionScreen', InteractionScreen);
export default InteractionScreen;
