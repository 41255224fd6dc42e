// An image that always has an instance id.
import fennick from '#fennick/fennickNamespace';
import withRequiredId from '#vellar/earlier/withRequiredId';
import Image from '#vellar/nodes/Image';

class FennickImage extends withRequiredId(Image, 1) {}

fennick.register('FennickImage', FennickImage);
export default FennickImage;
