// How elements are drawn: as the things themselves, or as the symbols of a circuit diagram.
import textEnumeration from '#zappel-common/model/textEnumeration';
import zappelCommon from '#zappel-common/zappelCommon';

const CircuitElementViewType = textEnumeration(['LIFELIKE', 'SCHEMATIC']);
type CircuitElementViewType = (typeof CircuitElementViewType.VALUES)[number];

zappelCommon.register('CircuitElementViewType', CircuitElementViewType);
export default CircuitElementViewType;
