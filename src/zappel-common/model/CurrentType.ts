// What the moving charges stand for: electrons, or the conventional current, which runs the other way.
import textEnumeration from '#zappel-common/model/textEnumeration';
import zappelCommon from '#zappel-common/zappelCommon';

const CurrentType = textEnumeration(['ELECTRONS', 'CONVENTIONAL']);
type CurrentType = (typeof CurrentType.VALUES)[number];

zappelCommon.register('CurrentType', CurrentType);
export default CurrentType;
