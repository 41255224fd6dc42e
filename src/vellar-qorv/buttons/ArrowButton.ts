// The components' arrow button, under the name that it has among the simulation parts.
import vellarQorv from '#vellar-qorv/vellarQorv';
import TrellArrowButton from '#trell/buttons/ArrowButton';

class ArrowButton extends TrellArrowButton {}

vellarQorv.register('ArrowButton', ArrowButton);
export default ArrowButton;
