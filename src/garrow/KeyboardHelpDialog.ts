// Shows a simulation's `keyboardHelpNode`, under a title and the hint to begin with Tab.
import titleString from 'string!GARROW/keyboardShortcuts.title';
import toGetStartedString from 'string!GARROW/keyboardShortcuts.toGetStarted';
import Fennick from '#fennick/Fennick';
import GarrowA11yStrings from '#garrow/GarrowA11yStrings';
import garrow from '#garrow/garrow';
import Dialog, { type DialogOptions } from '#trell/Dialog';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import HelpContent from '#vellar-qorv/keyboard/help/HelpContent';
import TabKeyNode from '#vellar-qorv/keyboard/TabKeyNode';
import QorvFont from '#vellar-qorv/QorvFont';

/**
 * Puts a help node into the `Dialog` of `#trell`, below a title made by `createTitle`. The
 * caller's options may replace the fill, the spacing and the fennick, but not the title, which is
 * set after them. KeyboardHelpButton builds one such dialog at its first press and shows the same
 * one again later.
 */
class KeyboardHelpDialog extends Dialog {
  constructor(content: Node, options?: Omit<DialogOptions, 'title'>) {
    // Gives the content an element of its own for screen readers. A tag name already chosen is
    // kept; otherwise the caller's node itself is changed.
    content.tagName ??= 'div';
    super(content, {
      fill: 'rgb( 214, 237, 249 )',
      ySpacing: 15,
      fennick: Fennick.required,
      ...options,
      title: createTitle(),
    });
  }
}

function createTitle(): Node {
  // The visible heading and the text for screen readers come from different sources, so a new
  // wording has to be made in both.
  const heading = new Text(titleString, {
    font: new QorvFont({ size: 18, weight: 'bold' }),
    maxWidth: 500,
    tagName: 'h1',
    innerContent: GarrowA11yStrings.hotKeysAndHelp.value,
  });
  const { icon, label } = HelpContent.labelWithIcon(
    toGetStartedString,
    new TabKeyNode(),
    GarrowA11yStrings.tabToGetStarted.value,
    { iconOptions: { tagName: 'p' } },
  );
  const hint = new HBox({ children: [icon, label], spacing: 4 });
  const title = new VBox({ children: [heading, hint], spacing: 5, tagName: 'div' });

  const { PRIMARY_SIBLING } = AccessiblePeer;
  // Names the title's `div` by the heading alone, without the Tab hint that stands in the same
  // box.
  title.addAriaLabelledbyAssociation({
    thisElementName: PRIMARY_SIBLING,
    otherNode: heading,
    otherElementName: PRIMARY_SIBLING,
  });
  return title;
}

garrow.register('KeyboardHelpDialog', KeyboardHelpDialog);
export default KeyboardHelpDialog;
