// The menu of the logo button: a speech bubble around the rows of `menuRows`. It is a modal popup, so a press anywhere
// else closes it and reaches nothing.
import type Fennick from '#fennick/Fennick';
import garrow from '#garrow/garrow';
import menuRows, { type MenuRow } from '#garrow/menuRows';
import type Sim from '#garrow/Sim';
import { QorvMenuIO } from '#garrow/wrapperTypes';
import Shape from '#quask/Shape';
import MenuItem from '#trell/MenuItem';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import Display from '#vellar/display/Display';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

export interface QorvMenuOptions extends NodeOptions {
  /** Hides the menu. Every row calls it before it acts, and so do Escape and Tab. */
  closeCallback: () => void;
  /** No row depends on it. */
  showSaveAndLoad?: boolean;
}

const FONT = new QorvFont(18);
const MAX_TEXT_WIDTH = 400;
const MARGIN = 5;
const SEPARATOR_MARGIN = 2;

const TAIL_LENGTH = 18;
// From the bubble's right edge to the tail's upright side.
const TAIL_INSET = 20;

class QorvMenu extends Node {
  readonly items: MenuItem[];
  isShowing = false;

  private readonly sim: Sim;
  private readonly closeCallback: () => void;

  constructor(sim: Sim, fennick: Fennick, { closeCallback, ...options }: QorvMenuOptions) {
    super();
    this.sim = sim;
    this.closeCallback = closeCallback;
    this.items = this.createItems(menuRows(sim, fennick));

    const column = stack(this.items).mutate({ left: MARGIN, top: MARGIN });
    this.children = [createBubble(column.width + 2 * MARGIN, column.height + 2 * MARGIN), column];

    this.addInputListener({ keydown: (event) => this.onKeyDown(event.domEvent) });
    this.cleanup.lazyLink(Display.focusProperty, (focus) => {
      if (focus && !focus.trail.containsNode(this)) {
        this.hide();
      }
    });

    this.mutate({
      tagName: 'ul',
      ariaRole: 'menu',
      qorvioType: QorvMenuIO,
      qorvioState: false,
      qorvioDocumentation: 'The menu that the logo button opens',
      ...options,
      fennick,
    });
  }

  /** Nothing has the focus afterwards. */
  show(): void {
    if (!this.isShowing) {
      Display.focus = null;
      this.sim.showPopup(this, true);
      this.isShowing = true;
    }
  }

  hide(): void {
    if (this.isShowing) {
      this.isShowing = false;
      this.sim.hidePopup(this, true);
    }
  }

  closeByKey(): void {
    this.closeCallback();
    this.focusButton();
  }

  override dispose(): void {
    this.hide();
    super.dispose();
  }

  /** All of one size, that of the largest text. */
  private createItems(rows: MenuRow[]): MenuItem[] {
    const texts = rows.map(({ text }) => new Text(text, { font: FONT, maxWidth: MAX_TEXT_WIDTH }));
    const width = Math.max(...texts.map((text) => text.width));
    const height = Math.max(...texts.map((text) => text.height));

    return rows.map(({ text, callback, ...options }) => {
      const item = new MenuItem(width, height, this.closeCallback, text, callback, options);
      if (!options.focusAfterCallback) {
        // No dialog takes the keyboard's focus over, and it would be lost with the menu.
        item.addInputListener({ click: () => this.focusButton() });
      }
      return this.cleanup.own(item);
    });
  }

  private onKeyDown(event: KeyboardEvent): void {
    const { keyCode } = event;
    if (KeyboardUtil.isArrowKey(keyCode)) {
      event.preventDefault();
    }
    if (keyCode === KeyboardUtil.KEY_DOWN_ARROW) {
      this.moveFocus(1);
    } else if (keyCode === KeyboardUtil.KEY_UP_ARROW) {
      this.moveFocus(-1);
    } else if (keyCode === KeyboardUtil.KEY_TAB) {
      // The browser then carries it out from the button.
      this.closeByKey();
    }
  }

  /** Goes round at either end. */
  private moveFocus(step: 1 | -1): void {
    const { items } = this;
    const index = items.findIndex((item) => item.isFocused());
    items[(index + step + items.length) % items.length].focus();
  }

  private focusButton(): void {
    this.sim.navigationBar.qorvButton.focus();
  }
}

function stack(items: MenuItem[]): Node {
  const width = Math.max(...items.map((item) => item.width));
  const pitch = Math.max(...items.map((item) => item.height));

  const column = new Node();
  let y = 0;
  for (const item of items) {
    if (item.separatorBefore && item !== items[0]) {
      y += SEPARATOR_MARGIN;
      const separator = new Path(Shape.lineSegment(0, y, width, y), { stroke: 'gray' });
      column.addChild(separator);
      y += separator.height + SEPARATOR_MARGIN;
    }
    column.addChild(item.mutate({ top: y }));
    y += pitch;
  }
  return column;
}

function createBubble(width: number, height: number): Node {
  const x = width - TAIL_INSET;
  const tip = height + TAIL_LENGTH;

  // The tail's fill reaches up into the box, and covers the box's outline where the two meet.
  const overlap = 2;
  const tail = new Shape()
    .moveTo(x, height - overlap)
    .lineTo(x, tip)
    .lineTo(x - TAIL_LENGTH - overlap, height - overlap)
    .close();
  const tailOutline = Shape.lineSegment(x, height, x, tip).lineTo(x - TAIL_LENGTH, height);

  return new Node({
    children: [
      new Rectangle(0, 0, width, height, { cornerRadius: 8, fill: 'white', stroke: 'black' }),
      new Path(tail, { fill: 'white' }),
      new Path(tailOutline, { stroke: 'black' }),
    ],
  });
}

garrow.register('QorvMenu', QorvMenu);
export default QorvMenu;
