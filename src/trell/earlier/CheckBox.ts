// The check box under its earlier names. Disabled, it lets presses through to what lies behind it.
import type Property from '#pulvo/Property';
import Checkbox, { type EnabledAppearance } from '#trell/Checkbox';
import fadeWhenDisabled from '#trell/fadeWhenDisabled';
import trell from '#trell/trell';
import { TCheckBox } from '#trell/wrapperTypes';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text, { type TextOptions } from '#vellar/nodes/Text';
import type { PaintValue } from '#vellar/util/PaintDef';

/**
 * Adapts the newer check box to the earlier spelling of its names. The constructor translates the
 * options, and the color methods and accessors forward to the inherited ones, so no color is
 * stored twice. A static factory builds the variant whose content is text with an optional icon.
 */
export interface CheckBoxOptions extends NodeOptions {
  spacing?: number;
  boxWidth?: number;
  checkBoxColor?: PaintValue;
  checkBoxColorBackground?: PaintValue;
  checkBoxAppearanceStrategy?: EnabledAppearance;
  contentAppearanceStrategy?: EnabledAppearance;
}

export interface TextCheckBoxOptions extends CheckBoxOptions {
  /** Stands to the right of the text. */
  icon?: Node | null;
  iconSpacing?: number;
}

class CheckBox extends Checkbox {
  static readonly fadeCheckBoxWhenDisabled = fadeWhenDisabled;
  static readonly fadeContentWhenDisabled = fadeWhenDisabled;
  protected static override readonly qorvioDefaults = { qorvioType: TCheckBox };

  readonly checkBoxValueProperty: Property<boolean>;
  /**
   * The same node under its earlier name. Field initializers run after `super`, so the inherited
   * field can be read here.
   */
  readonly checkBoxNode = this.checkboxNode;

  /** Does what a click does. */
  readonly fire = () => this.toggle();

  constructor(content: Node, property: Property<boolean>, options: CheckBoxOptions = {}) {
    // The translated options come after the spread, so they replace options of the newer spelling,
    // even when the earlier one is undefined.
    super(content, property, {
      ...options,
      checkboxColor: options.checkBoxColor,
      checkboxColorBackground: options.checkBoxColorBackground,
      checkboxAppearanceStrategy: options.checkBoxAppearanceStrategy,
    });
    this.checkBoxValueProperty = property;
    // Each change of enabled writes pickable, so a value that a caller has set does not outlast
    // it.
    this.cleanup.lazyLink(this.enabledProperty, () => this.setPickable(this.enabled));
  }

  static createTextCheckBox(
    text: string,
    textOptions: TextOptions | null | undefined,
    property: Property<boolean>,
    { icon, iconSpacing = 15, ...options }: TextCheckBoxOptions = {},
  ): CheckBox {
    const textNode = new Text(text, textOptions ?? {});
    // Moves the caller's own icon, once, from the text's present bounds: with the text's right
    // edge at 80 and the default spacing, the icon's left edge comes to 95.
    icon?.mutate({ left: textNode.right + iconSpacing, centerY: textNode.centerY });
    // Makes a plain `CheckBox` even when called on a subclass.
    return new CheckBox(new Node({ children: icon ? [textNode, icon] : [textNode] }), property, options);
  }

  setCheckBoxColor(color: PaintValue): this {
    return this.setCheckboxColor(color);
  }

  get checkBoxColor(): PaintValue {
    return this.getCheckboxColor();
  }

  set checkBoxColor(color: PaintValue) {
    // Goes through the method, so a subclass that overrides it also changes what assignment does.
    this.setCheckBoxColor(color);
  }

  setCheckBoxColorBackground(color: PaintValue): this {
    return this.setCheckboxColorBackground(color);
  }

  get checkBoxColorBackground(): PaintValue {
    return this.getCheckboxColorBackground();
  }

  set checkBoxColorBackground(color: PaintValue) {
    this.setCheckBoxColorBackground(color);
  }
}

trell.register('CheckBox', CheckBox);
export default CheckBox;
