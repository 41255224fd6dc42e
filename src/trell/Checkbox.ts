// A box, followed by any content, that shows a boolean property and flips it on a click anywhere on the two.
// The origin is the lower left corner of the box. Everything is placed once, and does not follow the content's size.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import checkedInput from '#trell/accessibility/checkedInput';
import Control from '#trell/Control';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import fadeWhenDisabled from '#trell/fadeWhenDisabled';
import trell from '#trell/trell';
import ButtonListener from '#vellar/input/ButtonListener';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';

/**
 * Called with the whole part and its current state each time the enabled state is handled, so an
 * implementation must restore the look for true as well as change it for false.
 */
export type EnabledAppearance = (node: Node, enabled: boolean) => void;

export interface CheckboxOptions extends NodeOptions {
  /** From the tip of the check mark to the content. */
  spacing?: number;
  /**
   * The empty box is scaled to exactly this width. The checked glyph gets the same factor, so its
   * own width may differ.
   */
  boxWidth?: number;
  /**
   * Fills both glyphs, checked and unchecked.
   */
  checkboxColor?: PaintValue;
  checkboxColorBackground?: PaintValue;
  /**
   * If null or left out, the base class makes one that starts as true and disposes it with the
   * checkbox. A given one stays the caller's.
   */
  enabledProperty?: Property<boolean> | null;
  /** How the box and the content show whether they are enabled. By default they fade. */
  checkboxAppearanceStrategy?: EnabledAppearance;
  contentAppearanceStrategy?: EnabledAppearance;
}

/**
 * Spread before the caller's options in the constructor, so each of these can be overridden there.
 */
const NODE_DEFAULTS: NodeOptions = {
  cursor: 'pointer',
  tagName: 'input',
  inputType: 'checkbox',
  appendLabel: true,
  appendDescription: true,
  qorvioEventType: 'user',
};

// In box widths. With these the background's edge lies under the outline of the glyph.
const BACKGROUND_SIZE = 0.95;
/**
 * With the default width of 21, the background is a square of 19.95 with a corner radius of 4.2.
 */
const BACKGROUND_CORNER_RADIUS = 0.2;

class Checkbox extends Control {
  readonly content: Node;
  readonly backgroundNode: Rectangle;
  readonly uncheckedNode: FontAwesomeNode;
  readonly checkedNode: FontAwesomeNode;
  readonly checkboxNode: Node;

  /**
   * Belongs to the caller. The checkbox only links to it, and the link ends with the checkbox.
   */
  private readonly property: Property<boolean>;

  constructor(content: Node, property: Property<boolean>, options: CheckboxOptions = {}) {
    const {
      spacing = 5,
      boxWidth = 21,
      checkboxColor = 'black',
      checkboxColorBackground = 'white',
      checkboxAppearanceStrategy = fadeWhenDisabled,
      contentAppearanceStrategy = fadeWhenDisabled,
      fennick = Fennick.required,
    } = options;
    // The documentation describes the enabled property that the base class makes. A property given
    // by the caller keeps its own.
    super(options.enabledProperty, fennick, {
      qorvioDocumentation: 'When disabled, the checkbox is grayed out and cannot be pressed.',
    });
    this.content = content;
    this.property = property;
    this.addLinkedElement(property, { fennick: fennick.createFennick('property') });

    // Its top is one box width above the origin. For a width of 21 it runs from y = -21 down to
    // -1.05, since y grows downwards.
    this.backgroundNode = new Rectangle(0, -boxWidth, BACKGROUND_SIZE * boxWidth, BACKGROUND_SIZE * boxWidth, {
      cornerRadius: BACKGROUND_CORNER_RADIUS * boxWidth,
      fill: checkboxColorBackground,
    });
    this.uncheckedNode = new FontAwesomeNode('check_empty', { fill: checkboxColor });
    this.checkedNode = new FontAwesomeNode('check_square_o', { fill: checkboxColor });
    // One factor serves both glyphs, so the box does not change size when the check mark appears.
    // If the empty box were 28 wide unscaled, a width of 21 would give 0.75. The scaling must come
    // before the layout below, which reads the scaled edges.
    const scale = boxWidth / this.uncheckedNode.width;
    this.uncheckedNode.scale(scale);
    this.checkedNode.scale(scale);
    this.checkboxNode = new Node({ children: [this.backgroundNode, this.checkedNode, this.uncheckedNode] });

    // This moves the caller's own node. It is placed from the checked glyph whatever the
    // property's value, so it stays put on a toggle. Not being pickable, it leaves presses to the
    // hit area.
    content.mutate({ left: this.checkedNode.right + spacing, centerY: this.checkedNode.centerY, pickable: false });
    // Computed after the content has been moved, since it has to span its final place. It also
    // covers the gap between box and content, and lies on top as the last child.
    const hitArea = Rectangle.bounds(this.checkboxNode.bounds.union(content.bounds));

    this.addInputListener(this.cleanup.own(new ButtonListener({ fire: () => this.toggle() })));
    this.addInputListener(checkedInput.listener(this, () => this.toggle()));

    // The children come after the options, so a caller's children cannot replace the box, the
    // content or the hit area.
    this.mutate({ ...NODE_DEFAULTS, ...options, children: [this.checkboxNode, content, hitArea] });

    // The glyphs follow the property and not the click, so a change made elsewhere shows too.
    // Exactly one of them is visible, and the accessible input is given the same value.
    this.cleanup.link(property, () => {
      this.checkedNode.visible = property.value;
      this.uncheckedNode.visible = !property.value;
      checkedInput.show(this, property.value);
    });
    this.cleanup.link(this.enabledProperty, () => {
      checkboxAppearanceStrategy(this.checkboxNode, this.enabled);
      contentAppearanceStrategy(content, this.enabled);
    });
  }

  /**
   * Both fills must change together, because the getter reads only that of the checked glyph.
   */
  setCheckboxColor(color: PaintValue): this {
    this.checkedNode.fill = color;
    this.uncheckedNode.fill = color;
    return this;
  }

  getCheckboxColor(): PaintValue {
    return this.checkedNode.fill;
  }

  get checkboxColor(): PaintValue {
    return this.getCheckboxColor();
  }

  set checkboxColor(color: PaintValue) {
    this.setCheckboxColor(color);
  }

  setCheckboxColorBackground(color: PaintValue): this {
    this.backgroundNode.fill = color;
    return this;
  }

  getCheckboxColorBackground(): PaintValue {
    return this.backgroundNode.fill;
  }

  get checkboxColorBackground(): PaintValue {
    return this.getCheckboxColorBackground();
  }

  set checkboxColorBackground(color: PaintValue) {
    this.setCheckboxColorBackground(color);
  }

  /**
   * Pointer and accessible input both end here, so this one test covers both. The property can
   * outlive the checkbox, and a late event must not flip it after disposal.
   */
  protected toggle(): void {
    if (this.enabled && !this.isDisposed) {
      this.property.toggle();
    }
  }
}

trell.register('Checkbox', Checkbox);
export default Checkbox;
