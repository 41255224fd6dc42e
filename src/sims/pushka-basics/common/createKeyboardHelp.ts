// The keyboard help: pullers and loads take keys of their own.
import draggingString from 'string!COMMON/help.dragging';
import holdString from 'string!PUSHKA_BASICS/help.hold';
import holdSpokenString from 'string!PUSHKA_BASICS/help.hold.spoken';
import knotString from 'string!PUSHKA_BASICS/help.knot';
import knotSpokenString from 'string!PUSHKA_BASICS/help.knot.spoken';
import stackString from 'string!PUSHKA_BASICS/help.stack';
import stackSpokenString from 'string!PUSHKA_BASICS/help.stack.spoken';
import KeyboardHelp from '#sims/common/KeyboardHelp';
import EnterKeyNode from '#vellar-qorv/keyboard/EnterKeyNode';
import HelpContent from '#vellar-qorv/keyboard/help/HelpContent';

/**
 * These are called below without HelpContent in front of them, so neither can rely on `this`.
 */
const { labelWithIcon, leftRightArrowKeysRowIcon } = HelpContent;

/**
 * Each call builds new nodes; main.ts hands the function over uncalled, as keyboardHelpNode.
 */
export default function createKeyboardHelp(): KeyboardHelp {
  // Each row gives its icon a visible text and a spoken one, for those who listen. Enter has two
  // rows, one for holding and one for stacking.
  const things = new HelpContent(draggingString, [
    labelWithIcon(knotString, leftRightArrowKeysRowIcon(), knotSpokenString),
    labelWithIcon(holdString, new EnterKeyNode(), holdSpokenString),
    labelWithIcon(stackString, new EnterKeyNode(), stackSpokenString),
  ]);
  return new KeyboardHelp(['sliders'], [things]);
}
