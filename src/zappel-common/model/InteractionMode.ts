// Whether the student builds freely or tests a guess about a hidden circuit. The lab is always in `EXPLORE`.
import textEnumeration from '#zappel-common/model/textEnumeration';
import zappelCommon from '#zappel-common/zappelCommon';

const InteractionMode = textEnumeration(['EXPLORE', 'TEST']);
type InteractionMode = (typeof InteractionMode.VALUES)[number];

zappelCommon.register('InteractionMode', InteractionMode);
export default InteractionMode;
