// The scene graph's rich text, under the name that it has among the simulation parts.

import VellarRichText from '#vellar/nodes/RichText';
import vellarQorv from '#vellar-qorv/vellarQorv';

class RichText extends VellarRichText {}

vellarQorv.register('RichText', RichText);
export default RichText;
