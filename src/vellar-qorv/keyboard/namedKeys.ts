// The pictures of the keys that have a name. Each is also the export of a module of its own.
import enterString from 'string!VELLAR_QORV/key.enter';
import escString from 'string!VELLAR_QORV/key.esc';
import pageDownString from 'string!VELLAR_QORV/key.pageDown';
import pageUpString from 'string!VELLAR_QORV/key.pageUp';
import shiftString from 'string!VELLAR_QORV/key.shift';
import spaceString from 'string!VELLAR_QORV/key.space';
import tabString from 'string!VELLAR_QORV/key.tab';
import TextKeyNode, { type TextKeyNodeOptions } from '#vellar-qorv/keyboard/TextKeyNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

// The long keys of a keyboard are long here too, which helps to find them.
const namedKeys = {
  EnterKeyNode: keyWith(enterString),
  EscapeKeyNode: keyWith(escString),
  PageDownKeyNode: keyWith(pageDownString),
  PageUpKeyNode: keyWith(pageUpString),
  ShiftKeyNode: keyWith(shiftString, { minKeyWidth: 42 }),
  SpaceKeyNode: keyWith(spaceString, { minKeyWidth: 68 }),
  TabKeyNode: keyWith(tabString, { minKeyWidth: 34 }),
};

function keyWith(text: string, defaults?: TextKeyNodeOptions): new (options?: TextKeyNodeOptions) => TextKeyNode {
  return class NamedKeyNode extends TextKeyNode {
    constructor(options?: TextKeyNodeOptions) {
      super(text, { ...defaults, ...options });
    }
  };
}

for (const [name, kind] of Object.entries(namedKeys)) {
  vellarQorv.register(name, kind);
}
export default namedKeys;
