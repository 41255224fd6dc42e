// One row of a popup menu. Chosen, it closes the menu and then acts. The arrow keys, Escape and the separators are the
// menu's business.
import Fennick from '#fennick/Fennick';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import popupHost from '#trell/popupHost';
import trell from '#trell/trell';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import FireListener from '#vellar/listeners/FireListener';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface MenuItemOptions extends NodeOptions {
  textFill?: PaintValue;
  /** A check mark stands before the text while this is true. */
  checkedProperty?: ReadOnlyProperty<boolean>;
  /** Asks the menu for a line above this row. */
  separatorBefore?: boolean;
  /** For a row that opens a dialog: chosen by keyboard, it moves the focus on, and so into the dialog. */
  focusAfterCallback?: boolean;
}

const FONT = new Font({ family: 'Arial, sans-serif', size: 18 });
const MAX_TEXT_WIDTH = 400;
const HIGHLIGHT_FILL = '#a6d2f4';

const LEFT_MARGIN = 2;
const RIGHT_MARGIN = 5;
const Y_MARGIN = 3;

// Every row leaves room for a check mark, 15.5 wide, and a gap after it, so that all texts line up.
const TEXT_LEFT = LEFT_MARGIN + 15.5 + 2;

class MenuItem extends Node {
  readonly separatorBefore: boolean | undefined;

  /** `width` and `height` are the room for the text: a menu gives all its rows that of its largest. */
  constructor(
    width: number,
    height: number,
    closeCallback: () => void,
    text: string,
    callback: () => void,
    providedOptions: MenuItemOptions = {},
  ) {
    super();
    const { textFill = 'black', checkedProperty, fennick = Fennick.optional, ...options } = providedOptions;
    this.separatorBefore = options.separatorBefore;

    const centerY = Y_MARGIN + height / 2;
    const highlight = new Rectangle(0, 0, TEXT_LEFT + width + RIGHT_MARGIN, height + 2 * Y_MARGIN, { cornerRadius: 5 });
    const label = new Text(text, { font: FONT, fill: textFill, maxWidth: MAX_TEXT_WIDTH, left: TEXT_LEFT, centerY });
    this.children = [highlight, label];
    if (checkedProperty) {
      const check = new FontAwesomeNode('check', { fill: 'rgba(0,0,0,0.7)', scale: 0.4, left: LEFT_MARGIN, centerY });
      this.cleanup.link(checkedProperty, () => check.setVisible(checkedProperty.value));
      this.addChild(check);
    }

    const fire = () => {
      closeCallback();
      callback();
    };
    this.addInputListener(
      this.cleanup.own(new FireListener({ fire, fennick: fennick.createFennick('inputListener') })),
    );
    this.addInputListener({
      enter: () => highlight.setFill(HIGHLIGHT_FILL),
      exit: () => highlight.setFill(null),
      click: () => {
        fire();
        if (options.focusAfterCallback) {
          AccessibilityUtil.getNextFocusable(popupHost.current?.display.accessibleDOMElement).focus();
        }
      },
    });

    this.mutate({
      cursor: 'pointer',
      tagName: 'button',
      ariaRole: 'menuitem',
      innerContent: text,
      containerTagName: 'li',
      containerAriaRole: 'none',
      fennick,
      qorvioDocumentation: 'Item buttons shown in a popup menu',
      qorvioEventType: 'user',
      ...options,
    });
  }
}

trell.register('MenuItem', MenuItem);
export default MenuItem;
