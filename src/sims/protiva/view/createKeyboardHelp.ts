// The keyboard help: the buckets' own keys, and what the game's controls need.
import deleteString from 'string!COMMON/key.delete';
import addString from 'string!PROTIVA/help.add';
import addSpokenString from 'string!PROTIVA/help.add.spoken';
import bucketsString from 'string!PROTIVA/help.buckets';
import takeBackString from 'string!PROTIVA/help.takeBack';
import takeBackSpokenString from 'string!PROTIVA/help.takeBack.spoken';
import KeyboardHelp from '#sims/common/KeyboardHelp';
import EnterKeyNode from '#vellar-qorv/keyboard/EnterKeyNode';
import HelpContent from '#vellar-qorv/keyboard/help/HelpContent';
import TextKeyNode from '#vellar-qorv/keyboard/TextKeyNode';

/**
 * Builds the help from a section made here, on adding particles to the buckets and taking them
 * back, and two sections that are asked for by name. Each call makes new nodes.
 */
export default function createKeyboardHelp(): KeyboardHelp {
  // Each row has a label, a picture of its key and a separate wording for speech.
  const buckets = new HelpContent(bucketsString, [
    HelpContent.labelWithIcon(addString, new EnterKeyNode(), addSpokenString),
    HelpContent.labelWithIcon(takeBackString, new TextKeyNode(deleteString), takeBackSpokenString),
  ]);
  // The up and down buttons act as sliders and the choice of an element is a radio group.
  return new KeyboardHelp(['sliders', 'groups'], [buckets]);
}
