// Microcoulombs on spheres that stand meters apart.
import legendString from 'string!PELLIX/legend.macro';
import nameString from 'string!PELLIX/screen.macro';
import summaryString from 'string!PELLIX/summary.macro';
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import PellixModel from '#sims/pellix/model/PellixModel';
import pellix from '#sims/pellix/pellix';
import createMacroIcon from '#sims/pellix/view/createMacroIcon';
import PellixColorProfile from '#sims/pellix/view/PellixColorProfile';
import PellixScreenView from '#sims/pellix/view/PellixScreenView';

/**
 * The forces here are millions of times those between atoms, so the scale is far smaller: 1.01e-2
 * N comes to about 81. Having a table also selects the macro backdrop.
 */
const VIEW_OPTIONS = { summary: summaryString, legend: legendString, arrowScale: 8000, hasTable: true };

/**
 * Uses the same model and view classes as the atomic screen and differs in the data passed to
 * them. The icon is built along with the screen, but the model and the view wait until their
 * functions are called.
 */
class PellixMacroScreen extends Screen<PellixModel, PellixScreenView> {
  constructor(fennick: Fennick) {
    super(
      () => new PellixModel('macro'),
      (model) => new PellixScreenView(model, VIEW_OPTIONS),
      {
        name: nameString,
        homeScreenIcon: createMacroIcon(),
        backgroundColorProperty: PellixColorProfile.backgroundProperty,
        fennick,
      },
    );
  }
}

pellix.register('PellixMacroScreen', PellixMacroScreen);
export default PellixMacroScreen;
