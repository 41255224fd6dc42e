// The scene graph's rich text, under the name that it has among the simulation parts.
import vellarQorv from '#vellar-qorv/vellarQorv';
import VellarRichText from '#vellar/nodes/RichText';

class RichText extends VellarRichText {}

vellarQorv.register('RichText', RichText);
export default RichText;
