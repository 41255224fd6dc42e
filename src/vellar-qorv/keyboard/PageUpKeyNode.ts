// The picture of the Page Up key.
import namedKeys from '#vellar-qorv/keyboard/namedKeys';

export default namedKeys.PageUpKeyNode;
