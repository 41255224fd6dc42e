// A text that always has an instance id.
import fennick from '#fennick/fennickNamespace';
import withRequiredId from '#vellar/earlier/withRequiredId';
import Text from '#vellar/nodes/Text';

class FennickText extends withRequiredId(Text, 1) {}

fennick.register('FennickText', FennickText);
export default FennickText;
