// The setting that both screens share. Reset leaves it alone.
import BooleanProperty from '#pulvo/BooleanProperty';
import PellixCommonConstants from '#sims/pellix/PellixCommonConstants';
import pellix from '#sims/pellix/pellix';

const PellixGlobals = {
  projectorModeProperty: new BooleanProperty(qorv.brolt.queryParameters?.colorProfile === 'projector', {
    fennick: PellixCommonConstants.GLOBALS_FENNICK.createFennick('projectorModeProperty'),
  }),
};

pellix.register('PellixGlobals', PellixGlobals);
export default PellixGlobals;
