// What belongs to the page as a whole, and to neither screen.
import Fennick from '#fennick/Fennick';
import pellix from '#sims/pellix/pellix';

const PellixCommonConstants = {
  GLOBALS_FENNICK: Fennick.rootFennick.createFennick('globals'),
};

pellix.register('PellixCommonConstants', PellixCommonConstants);
export default PellixCommonConstants;
