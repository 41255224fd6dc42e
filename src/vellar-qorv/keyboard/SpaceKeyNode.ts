// The picture of the Space key.
import namedKeys from '#vellar-qorv/keyboard/namedKeys';

export default namedKeys.SpaceKeyNode;
