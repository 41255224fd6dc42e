// The picture of the Enter key.
import namedKeys from '#vellar-qorv/keyboard/namedKeys';

export default namedKeys.EnterKeyNode;
