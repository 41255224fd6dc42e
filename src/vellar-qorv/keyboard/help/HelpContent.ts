// One section of the keyboard help: a heading over rows, each a label and the pictures of its keys. A screen reader
// gets the heading and a list of the rows' descriptions instead. The statics make rows, and the usual groups of keys.
import grabOrReleaseHeadingPattern from 'string!VELLAR_QORV/keyboardHelpDialog.grabOrReleaseHeadingPattern';
import grabOrReleaseLabelPattern from 'string!VELLAR_QORV/keyboardHelpDialog.grabOrReleaseLabelPattern';
import orString from 'string!VELLAR_QORV/keyboardHelpDialog.or';
import Dimension2 from '#mox/Dimension2';
import StringUtils from '#qorvcommon/StringUtils';
import type { AlignBoxOptions } from '#vellar/nodes/AlignBox';
import AlignGroup from '#vellar/nodes/AlignGroup';
import HBox from '#vellar/nodes/HBox';
import type { LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import type Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import VStrut from '#vellar/nodes/VStrut';
import type Font from '#vellar/util/Font';
import ArrowKeyNode, { type ArrowDirection } from '#vellar-qorv/keyboard/ArrowKeyNode';
import EnterKeyNode from '#vellar-qorv/keyboard/EnterKeyNode';
import LetterKeyNode from '#vellar-qorv/keyboard/LetterKeyNode';
import PageDownKeyNode from '#vellar-qorv/keyboard/PageDownKeyNode';
import PageUpKeyNode from '#vellar-qorv/keyboard/PageUpKeyNode';
import ShiftKeyNode from '#vellar-qorv/keyboard/ShiftKeyNode';
import SpaceKeyNode from '#vellar-qorv/keyboard/SpaceKeyNode';
import PlusNode from '#vellar-qorv/PlusNode';
import QorvFont from '#vellar-qorv/QorvFont';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

/** `label` and `icon` are equally high, which keeps them level in their two columns. */
export interface HelpRow {
  /**
   * The box from the row's align group, not the text itself. Width limits therefore go to `text`.
   */
  label: Node;
  icon: Node;
  /** Inside `label`. */
  text: RichText;
}

export interface HelpContentOptions {
  headingContentSpacing?: number;
  headingFont?: Font;
  headingMaxWidth?: number;
  /**
   * Caps the text of each row and not its box, so the box still takes the height that it shares
   * with the icon.
   */
  labelMaxWidth?: number;
  align?: 'left' | 'center' | 'right';
  /** The element around the rows' descriptions. */
  a11yContentTagName?: string | null;
}

export interface PlusIconOptions extends LayoutBoxOptions {
  /** The width of the plus sign, and the thickness of its bars. */
  plusIconSize?: Dimension2;
}

/**
 * The smallest gap between the columns. `alignHelpContentIcons` only ever widens it.
 */
const LABEL_ICON_SPACING = 20;
const ROW_SPACING = 10;
const ICON_SPACING = 5;
const KEY_SPACING = 1;

const LABEL_FONT = new QorvFont(12);
const OR_MAX_WIDTH = 12;
const PLUS_SIZE = new Dimension2(8, 1.2);

/**
 * Spread beneath the given options, so an option that is passed explicitly as undefined replaces
 * its default here.
 */
const DEFAULTS = {
  headingContentSpacing: 10,
  headingFont: new QorvFont({ size: 16, weight: 'bold' }),
  headingMaxWidth: 250,
  labelMaxWidth: 175,
  align: 'left',
  a11yContentTagName: 'ul',
} satisfies HelpContentOptions;

class HelpContent extends VBox {
  static readonly DEFAULT_LABEL_ICON_SPACING = LABEL_ICON_SPACING;
  static readonly DEFAULT_VERTICAL_ICON_SPACING = ROW_SPACING;
  static readonly DEFAULT_ICON_SPACING = ICON_SPACING;
  static readonly DEFAULT_LETTER_KEY_SPACING = KEY_SPACING;

  readonly labelVBox: VBox;
  readonly iconVBox: VBox;
  readonly contentHBox: HBox;

  /**
   * Takes over the rows: it sets the maximum width of their texts and puts their boxes into its
   * own two columns. Rows are thus made anew for each section.
   */
  constructor(heading: string, rows: readonly HelpRow[], providedOptions?: HelpContentOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    super({ align: options.align, spacing: options.headingContentSpacing });
    // Done before the boxes enter the columns, so that these are built from texts that already
    // have their limit.
    for (const { text } of rows) {
      text.maxWidth = options.labelMaxWidth;
    }

    // Both columns must have the same spacing. Since the two boxes of a row are equally high, row
    // n then begins at the same y in both columns, although neither column knows of the other.
    const column = { align: 'left', spacing: ROW_SPACING } as const;
    this.labelVBox = new VBox({ ...column, children: rows.map(({ label }) => label) });
    // Only this column carries the list for screen readers: it is the list element, and the icon
    // boxes in it are the items. The visible labels get no tag here, so a row is not read twice.
    this.iconVBox = new VBox({
      ...column,
      children: rows.map(({ icon }) => icon),
      tagName: options.a11yContentTagName,
    });
    this.contentHBox = new HBox({ children: [this.labelVBox, this.iconVBox], spacing: LABEL_ICON_SPACING });
    this.children = [
      new Text(heading, {
        font: options.headingFont,
        maxWidth: options.headingMaxWidth,
        tagName: 'h2',
        innerContent: heading,
      }),
      this.contentHBox,
    ];
  }

  /** For sections that stand one above the other: moves their icon columns to the x of the rightmost. */
  static alignHelpContentIcons(sections: readonly HelpContent[]): void {
    // Each `left` is measured within its own `contentHBox`, so the sections themselves need level
    // left edges. Without sections the maximum is -Infinity, but then the loop has nothing to
    // change.
    const left = Math.max(...sections.map(({ iconVBox }) => iconVBox.left));
    for (const { contentHBox, iconVBox } of sections) {
      // The box has just two children, so extra spacing moves the icon column by exactly that
      // much. With icon columns at 120 and 150, the first section's spacing grows from 20 to 50
      // and the second one keeps its 20. A further call on aligned sections adds 0.
      contentHBox.spacing += left - iconVBox.left;
    }
  }

  /** Takes the name of the thing twice: as in a title, and as in a sentence. */
  static getGrabReleaseHelpContent(thingAsTitle: string, thing: string, options?: HelpContentOptions): HelpContent {
    // There is only this one row, so its description is a paragraph: the `p` overrides the `li`
    // that `labelWithIcon` would give, and the null tag name below leaves out the list around it.
    const row = HelpContent.labelWithIcon(
      StringUtils.fillIn(grabOrReleaseLabelPattern, { thing }),
      HelpContent.iconOrIcon(new SpaceKeyNode(), new EnterKeyNode()),
      StringUtils.fillIn(VellarQorvA11yStrings.grabOrReleaseDescriptionPattern.value, { thing }),
      { iconOptions: { tagName: 'p' } },
    );
    const heading = StringUtils.fillIn(grabOrReleaseHeadingPattern, { thing: thingAsTitle });
    return new HelpContent(heading, [row], { a11yContentTagName: null, ...options });
  }

  // Rows

  /** A row without a description is hidden from screen readers. */
  static labelWithIcon(
    label: string,
    icon: Node,
    description?: string | null,
    { matchHorizontal = false, iconOptions }: { matchHorizontal?: boolean; iconOptions?: AlignBoxOptions } = {},
  ): HelpRow {
    const text = new RichText(label, { font: LABEL_FONT });
    // A group of its own for each row: it makes label and icon equally high without tying them to
    // the other rows. Their widths stay independent unless `matchHorizontal` is set.
    const group = new AlignGroup({ matchHorizontal });
    return {
      text,
      label: group.createBox(text),
      icon: group.createBox(icon, { ...listItem(description), ...iconOptions }),
    };
  }

  /** A row of several ways to do one thing, one below the other. The label is level with the first. */
  static labelWithIconList(
    label: string,
    icons: readonly Node[],
    description?: string | null,
    { iconsVBoxOptions }: { iconsVBoxOptions?: LayoutBoxOptions } = {},
  ): HelpRow {
    // All but the last icon get an "or" behind them: three icons a, b and c become the lines "a
    // or", "b or" and "c".
    const lines = icons.map((icon, index) => (index < icons.length - 1 ? spacedRow([icon, createOr()]) : icon));
    // The lines are 7.5 apart, closer than the 10 between rows, so that they are seen as one row.
    // Given options may replace spacing, alignment or description, but not the lines, because
    // `children` comes last.
    const column = new VBox({
      spacing: 0.75 * ROW_SPACING,
      align: 'left',
      ...listItem(description),
      ...iconsVBoxOptions,
      children: lines,
    });

    const text = new RichText(label, { font: LABEL_FONT });
    // The strut makes this line at least as high as the first icon. With both boxes aligned at the
    // top, the label then stands beside that icon and not at the middle of the whole column. An
    // empty list of icons gives a strut of height 0.
    const firstLine = new HBox({ children: [text, new VStrut(icons[0]?.height ?? 0)] });
    const group = new AlignGroup({ matchHorizontal: false });
    return {
      text,
      label: group.createBox(firstLine, { yAlign: 'top' }),
      icon: group.createBox(column, { yAlign: 'top' }),
    };
  }

  // Groups of keys

  static arrowKeysRowIcon(options?: LayoutBoxOptions): HBox {
    // The same order as W, A, S, D, so the two groups match key by key in
    // `arrowOrWasdKeysRowIcon`.
    return arrowKeys(['up', 'left', 'down', 'right'], options);
  }

  static upDownArrowKeysRowIcon(options?: LayoutBoxOptions): HBox {
    return arrowKeys(['up', 'down'], options);
  }

  static leftRightArrowKeysRowIcon(options?: LayoutBoxOptions): HBox {
    return arrowKeys(['left', 'right'], options);
  }

  /** Left and right, or up and down. */
  static anyArrowKeysIcon(): HBox {
    return HelpContent.iconOrIcon(HelpContent.leftRightArrowKeysRowIcon(), HelpContent.upDownArrowKeysRowIcon());
  }

  static wasdRowIcon(options?: LayoutBoxOptions): HBox {
    const keys = [...'WASD'].map((letter) => new LetterKeyNode(letter));
    // Keys of one group stand 1 apart instead of the usual 5 of `spacedRow`. Options come later
    // and may change that.
    return spacedRow(keys, { spacing: KEY_SPACING, ...options });
  }

  static arrowOrWasdKeysRowIcon(options?: LayoutBoxOptions): HBox {
    // The options reach only the outer row, around the "or". The two groups inside keep their own
    // spacing.
    return HelpContent.iconOrIcon(HelpContent.arrowKeysRowIcon(), HelpContent.wasdRowIcon(), options);
  }

  static pageUpPageDownRowIcon(options?: LayoutBoxOptions): HBox {
    return spacedRow([new PageUpKeyNode(), new PageDownKeyNode()], options);
  }

  static shiftPlusIcon(icon: Node, options?: PlusIconOptions): HBox {
    return HelpContent.iconPlusIcon(new ShiftKeyNode(), icon, options);
  }

  static iconOrIcon(first: Node, second: Node, options?: LayoutBoxOptions): HBox {
    return spacedRow([first, createOr(), second], options);
  }

  /**
   * The size of the plus sign is taken out first, since the rest goes to the box as its options.
   */
  static iconPlusIcon(first: Node, second: Node, { plusIconSize = PLUS_SIZE, ...options }: PlusIconOptions = {}): HBox {
    return spacedRow([first, new PlusNode({ size: plusIconSize }), second], options);
  }
}

/**
 * A missing or empty description yields no options at all, hence no element for the row.
 */
function listItem(description?: string | null) {
  return description ? { tagName: 'li', innerContent: description } : {};
}

/**
 * `children` comes last, so options can change the spacing but never replace the given nodes.
 */
function spacedRow(children: Node[], options?: LayoutBoxOptions): HBox {
  return new HBox({ spacing: ICON_SPACING, ...options, children });
}

function arrowKeys(directions: ArrowDirection[], options?: LayoutBoxOptions): HBox {
  const keys = directions.map((direction) => new ArrowKeyNode(direction));
  return spacedRow(keys, { spacing: KEY_SPACING, ...options });
}

/**
 * The width is held to 12 because a translated word may be much longer than the English one.
 */
function createOr(): Text {
  return new Text(orString, { font: LABEL_FONT, maxWidth: OR_MAX_WIDTH });
}

vellarQorv.register('HelpContent', HelpContent);
export default HelpContent;
