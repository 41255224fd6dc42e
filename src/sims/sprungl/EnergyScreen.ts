// The screen of the energy that a spring stores.
import energyString from 'string!SPRUNGL/energy';
import Screen from '#garrow/Screen';
import EnergyModel from '#sims/sprungl/model/EnergyModel';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import EnergyView from '#sims/sprungl/view/EnergyView';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';

/**
 * Pairs a new EnergyModel with the view that shows it, through factories that are handed to
 * Screen. The shared options are spread first, so a name or icon set here would win over one in
 * SCREEN_OPTIONS.
 */
class EnergyScreen extends Screen<EnergyModel, EnergyView> {
  constructor() {
    super(
      () => new EnergyModel(),
      (model) => new EnergyView(model),
      {
        ...SprunglConstants.SCREEN_OPTIONS,
        name: energyString,
        homeScreenIcon: SprunglIconFactory.createEnergyScreenIcon(),
      },
    );
  }
}

sprungl.register('EnergyScreen', EnergyScreen);
export default EnergyScreen;
