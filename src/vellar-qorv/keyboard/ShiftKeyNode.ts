// The picture of the Shift key.
import namedKeys from '#vellar-qorv/keyboard/namedKeys';

export default namedKeys.ShiftKeyNode;
