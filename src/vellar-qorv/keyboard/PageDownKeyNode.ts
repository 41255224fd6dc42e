// The picture of the Page Down key.
import namedKeys from '#vellar-qorv/keyboard/namedKeys';

export default namedKeys.PageDownKeyNode;
