// The picture of the Escape key.
import namedKeys from '#vellar-qorv/keyboard/namedKeys';

export default namedKeys.EscapeKeyNode;
