// The components' arrow button, under the name that it has among the simulation parts.

import TrellArrowButton from '#trell/buttons/ArrowButton';
import vellarQorv from '#vellar-qorv/vellarQorv';

class ArrowButton extends TrellArrowButton {}

vellarQorv.register('ArrowButton', ArrowButton);
export default ArrowButton;
