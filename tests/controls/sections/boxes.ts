/*
 * Builds the exhibits for boxes that open, turn pages or pop up. `create` gathers them from
 * helpers that pair a node with the property it changes; the carousel and popup helpers return two
 * named exhibits, which are spread into the record. The carousel and its dots share a page number,
 * and the menu and the button share a dialog. `listParent` is passed on to the combo boxes, whose
 * lists need a place above the cards.
 */
import Property from '#pulvo/Property';
import AccordionBox, { type AccordionBoxOptions } from '#trell/AccordionBox';
import TextPushButton from '#trell/buttons/TextPushButton';
import Carousel from '#trell/Carousel';
import ComboBox, { type ComboBoxOptions } from '#trell/ComboBox';
import Dialog from '#trell/Dialog';
import FontAwesomeNode, { type GlyphName } from '#trell/FontAwesomeNode';
import HSeparator from '#trell/HSeparator';
import MenuItem from '#trell/MenuItem';
import PageControl from '#trell/PageControl';
import Panel from '#trell/Panel';
import type Node from '#vellar/nodes/Node';
import Text, { type TextOptions } from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import Font from '#vellar/util/Font';
import { INK } from '../../gallery/palette.ts';
import type { Exhibit, Section } from '../Section.ts';

const FONT = new Font({ family: 'Arial, sans-serif', size: 16 });
const TOOLS: GlyphName[] = ['home', 'camera', 'cut', 'trash', 'lock', 'undo', 'link'];

const text = (words: string, options?: TextOptions) => new Text(words, { font: FONT, ...options });

/**
 * Spread last, `options` can replace the title settings. The box brings its own expanded property,
 * which serves as the exhibit's.
 */
function accordion(title: string, options?: AccordionBoxOptions): Exhibit {
  const content = new VBox({ spacing: 4, children: [text('E = ½mv²'), text('p = mv')] });
  const node = new AccordionBox(content, { titleNode: text(title), accessibleAccordionTitle: title, ...options });
  return { node, property: node.expandedProperty };
}

/**
 * An item's value is its name, so the starting 'Earth' matches the first item.
 */
function comboBox(listParent: Node, options?: ComboBoxOptions): Exhibit {
  const property = new Property('Earth');
  const items = ['Earth', 'Moon', 'Jupiter'].map((name) => ComboBox.createItem(text(name), name));
  return { node: new ComboBox(items, property, listParent, options), property };
}

function carouselWithDots(): Record<string, Exhibit> {
  const icons = TOOLS.map((name) => new FontAwesomeNode(name, { scale: 0.7, fill: INK }));
  const node = new Carousel(icons, { itemsPerPage: 3, separatorsVisible: true });
  node.previousButton.innerContent = 'Previous tools';
  node.nextButton.innerContent = 'Next tools';
  // One property serves both, so a click on a dot turns the carousel and an arrow moves the dots.
  // Seven icons at three a page fill two pages and leave one icon for a third.
  const property = node.pageNumberProperty;
  const dots = new PageControl(node.numberOfPages, property, { interactive: true, dotRadius: 6 });
  return { carousel: { node, property }, 'page control': { node: dots, property } };
}

/** A button opens one dialog, from which another opens. A menu's last row opens the first too. */
function popups(): Record<string, Exhibit> {
  const opener = (label: string, dialog: Dialog) => {
    const button = new TextPushButton(label, { font: FONT, innerContent: label });
    button.addListener(() => {
      dialog.show();
      // The focus moves just for a press through accessibility, so a pointer's click leaves it
      // alone. The dialog is shown first, so that its close button is there to take the focus.
      if (button.buttonModel.isA11yClicking()) {
        dialog.focusCloseButton();
      }
    });
    return button;
  };
  const heading = (words: string) => text(words, { fontSize: 22, tagName: 'h1', innerContent: words });
  // Created before `dialog`, whose content holds the button that opens it.
  const upper = new Dialog(text('Each dialog closes by itself.'), { title: heading('More') });
  const lines = ['A dialog closes by its cross,', 'by Escape, or by a click beside it.'].map((line) => text(line));
  const content = new VBox({ spacing: 12, children: [...lines, opener('Tell me more', upper)] });
  const dialog = new Dialog(content, { title: heading('About dialogs') });

  const checkedProperty = new Property(true);
  // The menu is a panel that stays on the board, so this callback of its rows has nothing to
  // close.
  const stayOpen = () => {};
  const rows = [
    new MenuItem(90, 20, stayOpen, 'Sound', () => checkedProperty.toggle(), { checkedProperty }),
    new HSeparator(100),
    new MenuItem(90, 20, stayOpen, 'About…', () => dialog.show(), { focusAfterCallback: true }),
  ];
  const menu = new Panel(new VBox({ spacing: 3, children: rows }), { tagName: 'ul', ariaRole: 'menu' });
  return {
    menu: { node: menu, property: checkedProperty },
    dialog: { node: opener('Open a dialog', dialog), property: dialog.isShowingProperty },
  };
}

export default {
  title: 'Boxes and popups',
  create: (listParent) => ({
    accordion: accordion('Formulas', { minWidth: 150, titleYMargin: 6 }),
    'accordion without title': accordion('Hints', { showTitleWhenExpanded: false, buttonAlign: 'right' }),
    ...carouselWithDots(),
    'combo box': comboBox(listParent, { listPosition: 'above' }),
    'disabled combo box': comboBox(listParent, { enabledProperty: new Property(false) }),
    ...popups(),
  }),
} satisfies Section;
