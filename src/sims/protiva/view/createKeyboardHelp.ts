// The keyboard help: the buckets' own keys, and what the game's controls need.
import deleteString from 'string!COMMON/key.delete';
import addString from 'string!PROTIVA/help.add';
import addSpokenString from 'string!PROTIVA/help.add.spoken';
import bucketsString from 'string!PROTIVA/help.buckets';
import takeBackString from 'string!PROTIVA/help.takeBack';
import takeBackSpokenString from 'string!PROTIVA/help.takeBack.spoken';
import KeyboardHelp from '#sims/common/KeyboardHelp';
import type Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import EnterKeyNode from '#vellar-qorv/keyboard/EnterKeyNode';
import HelpContent from '#vellar-qorv/keyboard/help/HelpContent';
import TextKeyNode from '#vellar-qorv/keyboard/TextKeyNode';

export default function createKeyboardHelp(): Node {
  const buckets = new HelpContent(bucketsString, [
    HelpContent.labelWithIcon(addString, new EnterKeyNode(), addSpokenString),
    HelpContent.labelWithIcon(takeBackString, new TextKeyNode(deleteString), takeBackSpokenString),
  ]);
  return new VBox({
    align: 'left',
    spacing: 16,
    maxWidth: 650,
    children: [buckets, new KeyboardHelp(['sliders', 'groups'])],
  });
}
