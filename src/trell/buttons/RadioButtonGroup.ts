// A column or a row of rectangular buttons of one size, one for each value that a property can take. The button of the
// current value is drawn as selected and takes no pointer input. A button may have a label, which can be pressed too.
import Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import type { ButtonViewOptions } from '#trell/buttons/ButtonView';
import RadioButtonGroupAppearance, { type RadioButtonStyle } from '#trell/buttons/RadioButtonGroupAppearance';
import RadioButtonGroupMember from '#trell/buttons/RadioButtonGroupMember';
import type { AreaDilations } from '#trell/buttons/RectangularButtonView';
import trell from '#trell/trell';
import withEnabled from '#trell/withEnabled';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import FocusHighlightPath from '#vellar/accessibility/FocusHighlightPath';
import type { XAlign, YAlign } from '#vellar/nodes/AlignBox';
import LayoutBox, { type LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

export interface RadioButtonGroupItem<T> {
  value: T;
  /** The button's content. */
  node: Node;
  /** Stands beside the button. */
  label?: Node | null;
  /** In place of the width that all buttons share. */
  width?: number;
  /** What a screen reader calls the button. */
  labelContent?: string | null;
  descriptionContent?: string | null;
  fennickName?: string;
  qorvioDocumentation?: string | null;
}

/** What the group hands on to its buttons. */
interface ButtonStyle
  extends RadioButtonStyle,
    AreaDilations,
    Pick<ButtonViewOptions, 'buttonAppearanceStrategy' | 'contentAppearanceStrategy'> {
  cornerRadius?: number;
  buttonContentXMargin?: number;
  buttonContentYMargin?: number;
  /** Where content stands that is smaller than the largest. */
  buttonContentXAlign?: XAlign;
  buttonContentYAlign?: YAlign;
  /** The side of its button on which a label stands. */
  labelAlign?: 'bottom' | 'top' | 'left' | 'right';
  labelSpacing?: number;
  a11yHighlightXDilation?: number;
  a11yHighlightYDilation?: number;
}

export interface RadioButtonGroupOptions extends LayoutBoxOptions, ButtonStyle {
  enabledProperty?: Property<boolean>;
}

const GROUP_DEFAULTS = {
  spacing: 10,
  fennick: Fennick.required,
  tagName: 'ul',
  labelTagName: 'h3',
  ariaRole: 'radiogroup',
  groupFocusHighlight: true,
} satisfies RadioButtonGroupOptions;

const DEFAULT_STYLE: Required<ButtonStyle> = {
  ...RadioButtonGroupAppearance.DEFAULT_STYLE,
  buttonAppearanceStrategy: RadioButtonGroupAppearance.defaultRadioButtonsAppearance,
  contentAppearanceStrategy: RadioButtonGroupAppearance.contentAppearanceStrategy,
  cornerRadius: 4,
  buttonContentXMargin: 5,
  buttonContentYMargin: 5,
  buttonContentXAlign: 'center',
  buttonContentYAlign: 'center',
  touchAreaXDilation: 0,
  touchAreaYDilation: 0,
  mouseAreaXDilation: 0,
  mouseAreaYDilation: 0,
  labelAlign: 'bottom',
  labelSpacing: 0,
  a11yHighlightXDilation: 0,
  a11yHighlightYDilation: 0,
};

// From the mouse area of a button and its label to the focus highlight around both.
const LABELLED_HIGHLIGHT_DILATION = 5;

// The browser's arrow keys move among the radio inputs that share a name, so each group has a number of its own.
let groupCount = 0;

class RadioButtonGroup<T> extends withEnabled(LayoutBox) {
  readonly enabledProperty: Property<boolean>;

  private readonly style: Required<ButtonStyle>;

  constructor(
    property: Property<T>,
    items: readonly RadioButtonGroupItem<NoInfer<T>>[],
    providedOptions?: RadioButtonGroupOptions,
  ) {
    const groupNumber = ++groupCount;
    checkValues(property.value, items);
    super();
    const options = { ...GROUP_DEFAULTS, ...providedOptions };
    this.enabledProperty = options.enabledProperty ?? this.cleanup.own(new BooleanProperty(true));
    this.style = styleIn(options);

    const width = Math.max(...items.map(({ node }) => node.width)) + 2 * this.style.buttonContentXMargin;
    const height = Math.max(...items.map(({ node }) => node.height)) + 2 * this.style.buttonContentYMargin;
    const entries = items.map((item) => {
      const member = this.createMember(property, item, item.width ?? width, height, options.fennick);
      member.setAccessibleAttribute('name', groupNumber);
      return { member, label: item.label, entry: item.label ? this.addLabel(member, item.label) : member };
    });

    this.mutate({ ...options, children: entries.map(({ entry }) => entry) });
    this.addAriaLabelledbyAssociation({
      thisElementName: AccessiblePeer.PRIMARY_SIBLING,
      otherNode: this,
      otherElementName: AccessiblePeer.LABEL_SIBLING,
    });

    const showState = (enabled: boolean, value: T) => {
      this.pickable = enabled;
      for (const { member, label, entry } of entries) {
        member.enabled = enabled;
        if (label && 'enabled' in label) {
          label.enabled = enabled;
        }
        entry.pickable = member.value !== value;
        entry.cursor = member.value === value ? null : 'pointer';
      }
    };
    this.cleanup.own(Property.multilink<[boolean, T]>([this.enabledProperty, property], showState));
  }

  private get boldestLineWidth(): number {
    return Math.max(this.style.selectedLineWidth, this.style.deselectedLineWidth);
  }

  private createMember(
    property: Property<T>,
    { value, node, labelContent, descriptionContent, fennickName, qorvioDocumentation }: RadioButtonGroupItem<T>,
    width: number,
    height: number,
    groupFennick: Fennick,
  ): RadioButtonGroupMember<T> {
    const { style } = this;
    const member = new RadioButtonGroupMember(property, value, {
      ...style,
      content: node,
      minWidth: width,
      minHeight: height,
      xMargin: style.buttonContentXMargin,
      yMargin: style.buttonContentYMargin,
      xAlign: style.buttonContentXAlign,
      yAlign: style.buttonContentYAlign,
      labelContent,
      descriptionContent,
      fennick: fennickName ? groupFennick.createFennick(fennickName) : Fennick.required,
      qorvioDocumentation,
    });

    // Holds the room of the boldest outline, so that the layout does not shift with the selection.
    const room = new Bounds2(0, 0, width, height).dilate(this.boldestLineWidth / 2);
    member.addChild(new Rectangle(room, { fill: 'rgba(0,0,0,0)' }));
    this.setHighlight(member, room.dilated(FocusHighlightPath.getDilationCoefficient(member)));
    return this.cleanup.own(member);
  }

  /** Returns the box of both. The button's pointer areas grow to take in the label. */
  private addLabel(member: RadioButtonGroupMember<T>, label: Node): LayoutBox {
    const { style } = this;
    const { labelAlign } = style;
    const box = new LayoutBox({
      orientation: labelAlign === 'left' || labelAlign === 'right' ? 'horizontal' : 'vertical',
      spacing: style.labelSpacing,
      children: labelAlign === 'left' || labelAlign === 'top' ? [label, member] : [member, label],
    });
    label.pickable = false;
    this.cleanup.own(new style.contentAppearanceStrategy(label, member.interactionStateProperty, style));

    const area = member.parentToLocalBounds(box.localBounds).eroded(this.boldestLineWidth / 2);
    const mouseArea = area.dilatedXY(style.mouseAreaXDilation, style.mouseAreaYDilation);
    member.mouseArea = mouseArea;
    member.touchArea = area.dilatedXY(style.touchAreaXDilation, style.touchAreaYDilation);
    this.setHighlight(member, mouseArea.dilated(LABELLED_HIGHLIGHT_DILATION));
    return this.cleanup.own(box);
  }

  private setHighlight(member: Node, bounds: Bounds2): void {
    const { a11yHighlightXDilation, a11yHighlightYDilation } = this.style;
    member.focusHighlight = Shape.bounds(bounds.dilatedXY(a11yHighlightXDilation, a11yHighlightYDilation));
  }
}

function checkValues(current: unknown, items: readonly { value: unknown }[]): void {
  const values = items.map(({ value }) => value);
  const repeated = values.findIndex((value, index) => values.slice(0, index).includes(value));
  if (repeated >= 0) {
    throw new Error(`Duplicate value: "${String(values[repeated])}" passed into RadioButtonGroup`);
  }
  if (!values.includes(current)) {
    throw new Error(
      `The property passed in to RadioButtonGroup has an illegal value "${String(current)}" that is not present in the contentArray`,
    );
  }
}

/** Only the keys of the style: the group's place, name and the like must not reach its buttons. */
function styleIn(options: ButtonStyle): Required<ButtonStyle> {
  const given = Object.entries(options).filter(([key]) => key in DEFAULT_STYLE);
  return { ...DEFAULT_STYLE, ...Object.fromEntries(given) };
}

trell.register('RadioButtonGroup', RadioButtonGroup);
export default RadioButtonGroup;
