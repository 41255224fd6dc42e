// The everyday battery, and the one that drives a current through almost anything.
import textEnumeration from '#zappel-common/model/textEnumeration';
import zappelCommon from '#zappel-common/zappelCommon';

const BatteryType = textEnumeration(['NORMAL', 'HIGH_VOLTAGE']);
type BatteryType = (typeof BatteryType.VALUES)[number];

zappelCommon.register('BatteryType', BatteryType);
export default BatteryType;
