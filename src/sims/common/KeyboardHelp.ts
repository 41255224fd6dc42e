// The content of the keyboard help: a section for each kind of thing that the page has, and the basic actions.
import deletingString from 'string!COMMON/help.deleting';
import draggingString from 'string!COMMON/help.dragging';
import letGoString from 'string!COMMON/help.letGo';
import letGoSpokenString from 'string!COMMON/help.letGo.spoken';
import moveString from 'string!COMMON/help.move';
import moveSpokenString from 'string!COMMON/help.move.spoken';
import moveSlowlyString from 'string!COMMON/help.moveSlowly';
import moveSlowlySpokenString from 'string!COMMON/help.moveSlowly.spoken';
import nextPlaceString from 'string!COMMON/help.nextPlace';
import nextPlaceSpokenString from 'string!COMMON/help.nextPlace.spoken';
import putBackString from 'string!COMMON/help.putBack';
import putBackSpokenString from 'string!COMMON/help.putBack.spoken';
import removeString from 'string!COMMON/help.remove';
import removeSpokenString from 'string!COMMON/help.remove.spoken';
import takeOutString from 'string!COMMON/help.takeOut';
import takeOutSpokenString from 'string!COMMON/help.takeOut.spoken';
import toolboxString from 'string!COMMON/help.toolbox';
import deleteString from 'string!COMMON/key.delete';
import type { AccessibleSliderOptions } from '#trell/accessibility/AccessibleSlider';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import EnterKeyNode from '#vellar-qorv/keyboard/EnterKeyNode';
import GeneralNavigationHelpContent from '#vellar-qorv/keyboard/help/GeneralNavigationHelpContent';
import HelpContent from '#vellar-qorv/keyboard/help/HelpContent';
import SliderControlsHelpContent from '#vellar-qorv/keyboard/help/SliderControlsHelpContent';
import TextKeyNode from '#vellar-qorv/keyboard/TextKeyNode';

/**
 * "holding" is a row of "dragging", "smallerSteps" one of "sliders", and "groups" one of the basic actions. The others
 * are sections.
 */
export type HelpTopic = keyof typeof SECTIONS | 'holding' | 'smallerSteps' | 'groups';

/** A node whose keys cannot be told from its element names its topics. */
export interface HasHelpTopics {
  readonly helpTopics: readonly HelpTopic[];
}

const { labelWithIcon, arrowKeysRowIcon, leftRightArrowKeysRowIcon, shiftPlusIcon } = HelpContent;

// In their order in the dialog. In another one its columns differ more, and on some pages it covers the navigation bar.
const SECTIONS = {
  dragging: (topics: ReadonlySet<string>) =>
    new HelpContent(draggingString, [
      labelWithIcon(moveString, arrowKeysRowIcon(), moveSpokenString),
      labelWithIcon(moveSlowlyString, shiftPlusIcon(arrowKeysRowIcon()), moveSlowlySpokenString),
      ...(topics.has('holding') ? [labelWithIcon(letGoString, new EnterKeyNode(), letGoSpokenString)] : []),
    ]),
  places: () =>
    new HelpContent(draggingString, [
      labelWithIcon(nextPlaceString, leftRightArrowKeysRowIcon(), nextPlaceSpokenString),
    ]),
  sliders: (topics: ReadonlySet<string>) =>
    new SliderControlsHelpContent({ withSmallerSteps: topics.has('smallerSteps') }),
  toolbox: () =>
    new HelpContent(toolboxString, [
      labelWithIcon(takeOutString, new EnterKeyNode(), takeOutSpokenString),
      labelWithIcon(putBackString, new TextKeyNode(deleteString), putBackSpokenString),
    ]),
  deleting: () =>
    new HelpContent(deletingString, [labelWithIcon(removeString, new TextKeyNode(deleteString), removeSpokenString)]),
};

class KeyboardHelp extends HBox {
  /** The page's own sections come first. */
  constructor(topics: Iterable<HelpTopic>, ownSections: readonly HelpContent[] = []) {
    const wanted = new Set<string>(topics);
    const sections = [
      ...ownSections,
      ...Object.entries(SECTIONS).flatMap(([topic, create]) => (wanted.has(topic) ? [create(wanted)] : [])),
      new GeneralNavigationHelpContent({ withGroupContent: wanted.has('groups') }),
    ];

    const half = Math.ceil(sections.length / 2);
    const columns = [sections.slice(0, half), sections.slice(half)]
      .filter(({ length }) => length > 0)
      .map((children) => {
        HelpContent.alignHelpContentIcons(children);
        return new VBox({ align: 'left', spacing: 20, children });
      });
    super({ children: columns, align: 'top', spacing: 35, maxWidth: 650 });
  }

  /** What the nodes of a scene need, shown or hidden. */
  static topicsOf(root: Node): HelpTopic[] {
    const topics: HelpTopic[] = [...((root as Partial<HasHelpTopics>).helpTopics ?? [])];
    if (root.inputType === 'range' || root.inputType === 'radio') {
      topics.push(root.inputType === 'range' ? 'sliders' : 'groups');
    }
    const { keyboardStep = 0, shiftKeyboardStep = 0 } = root as AccessibleSliderOptions;
    if (root.accessibleVisible && shiftKeyboardStep < keyboardStep) {
      topics.push('smallerSteps');
    }
    // The role of whatever takes the arrow keys for itself.
    if (root.ariaRole === 'application' && !topics.includes('places')) {
      topics.push('dragging');
    }
    return topics.concat(root.children.flatMap(KeyboardHelp.topicsOf));
  }
}

export default KeyboardHelp;
