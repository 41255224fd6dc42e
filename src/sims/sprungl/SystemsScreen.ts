// The screen of two springs side by side, or in a row.
import systemsString from 'string!SPRUNGL/systems';
import Screen from '#garrow/Screen';
import SystemsModel from '#sims/sprungl/model/SystemsModel';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';
import SystemsView from '#sims/sprungl/view/SystemsView';

/**
 * Joins SystemsModel to SystemsView. Both are made inside arrow functions, so constructing the
 * screen builds neither of them, whereas the icon is created at once. The model holds both
 * arrangements, so one screen serves for series and parallel.
 */
class SystemsScreen extends Screen<SystemsModel, SystemsView> {
  constructor() {
    super(
      () => new SystemsModel(),
      (model) => new SystemsView(model),
      {
        ...SprunglConstants.SCREEN_OPTIONS,
        name: systemsString,
        homeScreenIcon: SprunglIconFactory.createSystemsScreenIcon(),
      },
    );
  }
}

sprungl.register('SystemsScreen', SystemsScreen);
export default SystemsScreen;
