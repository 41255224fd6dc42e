// The section of the keyboard help that every simulation has: moving the focus, pressing buttons, leaving a dialog.
import basicActionsString from 'string!VELLAR_QORV/keyboardHelpDialog.basicActions';
import exitString from 'string!VELLAR_QORV/keyboardHelpDialog.exitADialog';
import withinGroupString from 'string!VELLAR_QORV/keyboardHelpDialog.moveBetweenItemsInAGroup';
import nextString from 'string!VELLAR_QORV/keyboardHelpDialog.moveToNextItem';
import nextOrGroupString from 'string!VELLAR_QORV/keyboardHelpDialog.moveToNextItemOrGroup';
import previousString from 'string!VELLAR_QORV/keyboardHelpDialog.moveToPreviousItem';
import previousOrGroupString from 'string!VELLAR_QORV/keyboardHelpDialog.moveToPreviousItemOrGroup';
import pressString from 'string!VELLAR_QORV/keyboardHelpDialog.pressButtons';
import type Font from '#vellar/util/Font';
import EscapeKeyNode from '#vellar-qorv/keyboard/EscapeKeyNode';
import HelpContent, { type HelpContentOptions } from '#vellar-qorv/keyboard/help/HelpContent';
import SpaceKeyNode from '#vellar-qorv/keyboard/SpaceKeyNode';
import TabKeyNode from '#vellar-qorv/keyboard/TabKeyNode';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface GeneralNavigationHelpContentOptions extends HelpContentOptions {
  /** For a simulation with groups, such as radio buttons, in which the arrow keys move. */
  withGroupContent?: boolean;
  /**
   * For the label of every row. Without it, each row keeps the font that it was made with.
   */
  labelFont?: Font;
}

/**
 * These are string properties, unlike the imported labels. Their values are read when the content
 * is built, so a later change does not reach rows that exist already.
 */
const {
  keyboardHelpDialogTabDescription: nextDescription,
  keyboardHelpDialogShiftTabDescription: previousDescription,
  keyboardHelpDialogPressButtonsDescription: pressDescription,
  keyboardHelpDialogGroupNavigationDescription: withinGroupDescription,
  keyboardHelpDialogExitDialogDescription: exitDescription,
} = VellarQorvA11yStrings;

/**
 * Taken off the class and called on their own, so they must not depend on `this`.
 */
const { labelWithIcon, shiftPlusIcon, anyArrowKeysIcon } = HelpContent;

class GeneralNavigationHelpContent extends HelpContent {
  constructor({ withGroupContent = false, labelFont, ...options }: GeneralNavigationHelpContentOptions = {}) {
    // Only the wording differs: with groups, Tab is said to move to an item or a group. The keys
    // shown are the same.
    const [next, previous] = withGroupContent
      ? [nextOrGroupString, previousOrGroupString]
      : [nextString, previousString];
    // Each row joins a visible label, its key icon and a description in words. The order here is
    // the order handed to the base class. The row for moving within a group stands before the one
    // for leaving a dialog, and the empty array drops it without leaving a gap: five rows with
    // groups, four without.
    const rows = [
      labelWithIcon(next, new TabKeyNode(), nextDescription.value),
      labelWithIcon(previous, shiftPlusIcon(new TabKeyNode()), previousDescription.value),
      labelWithIcon(pressString, new SpaceKeyNode(), pressDescription.value),
      ...(withGroupContent ? [labelWithIcon(withinGroupString, anyArrowKeysIcon(), withinGroupDescription.value)] : []),
      labelWithIcon(exitString, new EscapeKeyNode(), exitDescription.value),
    ];
    // The fonts are set before `super` takes the rows, so the base class gets texts that already
    // have their final size. This may run ahead of `super` because neither the rows nor the loop
    // uses `this`.
    for (const { text } of rows) {
      text.font = labelFont ?? text.font;
    }
    // By now `options` lacks the two settings that are used up here, and holds only what the base
    // class is to receive.
    super(basicActionsString, rows, options);
  }
}

vellarQorv.register('GeneralNavigationHelpContent', GeneralNavigationHelpContent);
export default GeneralNavigationHelpContent;
