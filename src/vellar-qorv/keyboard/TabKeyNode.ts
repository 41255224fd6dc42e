// The picture of the Tab key.
import namedKeys from '#vellar-qorv/keyboard/namedKeys';

export default namedKeys.TabKeyNode;
