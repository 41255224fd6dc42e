// A number in a box. The box is sized once, for the ends of the range, so nothing around it moves with the value.
import Fennick from '#fennick/Fennick';
import type Range from '#mox/Range';
import { toFixed } from '#mox/scalars';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import type Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';
import vellarQorv from '#vellar-qorv/vellarQorv';
import { TNumberDisplay } from '#vellar-qorv/wrapperTypes';

export interface NumberDisplayOptions extends NodeOptions {
  align?: 'left' | 'center' | 'right';
  /** The text around "{0}". */
  valuePattern?: string;
  /** The pattern is markup. */
  useRichText?: boolean;
  font?: Font;
  decimalPlaces?: number;
  xMargin?: number;
  yMargin?: number;
  cornerRadius?: number;
  numberFill?: PaintValue;
  /** A wider text is scaled down. */
  numberMaxWidth?: number | null;
  backgroundFill?: PaintValue;
  backgroundStroke?: PaintValue;
  backgroundLineWidth?: number;
}

class NumberDisplay extends Node {
  protected static override readonly qorvioDefaults = { qorvioType: TNumberDisplay };

  /**
   * Which class this holds is settled once, by `useRichText`. Callers may restyle the node
   * directly, but a new text is overwritten at the next change of value.
   */
  readonly valueNode: Text | RichText;
  readonly backgroundNode: Rectangle;

  /** Null is shown as zero. */
  constructor(numberProperty: ReadOnlyProperty<number | null>, range: Range, options: NumberDisplayOptions = {}) {
    super();
    const {
      align = 'right',
      valuePattern = '{0}',
      font = new QorvFont(20),
      decimalPlaces = 0,
      xMargin = 8,
      yMargin = 2,
      numberFill = 'black',
      numberMaxWidth = 200,
      backgroundFill = 'white',
      backgroundStroke = 'lightGray',
      fennick = Fennick.required,
    } = options;

    // The longer text wins, by count of characters, since a minimus sign can make the lower end
    // the wider one: from -10 to 5 without decimals, "-10" beats "5". On a tie the upper end is
    // taken.
    const [minText, maxText] = [range.min, range.max].map((end) => toFixed(end, decimalPlaces));
    const longestText = StringUtils.format(valuePattern, minText.length > maxText.length ? minText : maxText);
    // Built with the longest text only so that the box can be measured. The pattern is part of
    // that text, so units around the number count toward `numberMaxWidth` too.
    const valueNode = new (options.useRichText ? RichText : Text)(longestText, {
      font,
      fill: numberFill,
      maxWidth: numberMaxWidth,
      fennick: fennick.createFennick('valueNode'),
    });
    // The margins count on both sides: with the defaults the box is 16 wider and 4 higher than the
    // text. Values are expected to stay within the range, because the box is not measured again.
    const box = new Rectangle(0, 0, valueNode.width + 2 * xMargin, valueNode.height + 2 * yMargin, {
      cornerRadius: options.cornerRadius,
      fill: backgroundFill,
      stroke: backgroundStroke,
      lineWidth: options.backgroundLineWidth,
    });
    // Vertical centering happens once, here. The link below moves the text only sideways.
    valueNode.centerY = box.centerY;
    this.valueNode = this.cleanup.own(valueNode);
    this.backgroundNode = box;

    this.cleanup.link(numberProperty, () => {
      // Null takes the same path as a number, so it gets the same decimals and pattern as a real
      // zero.
      valueNode.text = StringUtils.format(valuePattern, toFixed(numberProperty.value ?? 0, decimalPlaces));
      // Placing has to follow the change of text, because the width of the new text decides where
      // its center or right edge falls.
      if (align === 'center') {
        valueNode.centerX = box.centerX;
      } else if (align === 'left') {
        valueNode.left = box.left + xMargin;
      } else {
        valueNode.right = box.right - xMargin;
      }
    });

    // The children come after the spread, so they win over any in the options. The box is first
    // and therefore lies behind the text.
    this.mutate({ ...options, children: [box, valueNode] });
  }

  /** The box keeps its size, and the text its place until the value changes. */
  setNumberFont(font: Font): this {
    this.valueNode.font = font;
    return this;
  }

  /**
   * Write-only: there is no matching getter, so read the font from `valueNode`.
   */
  set numberFont(font: Font) {
    this.setNumberFont(font);
  }

  setNumberFill(paint: PaintValue): this {
    this.valueNode.fill = paint;
    return this;
  }

  /**
   * Read from the text node itself. No second copy is kept here that could go stale when the node
   * is restyled directly.
   */
  get numberFill(): PaintValue {
    return this.valueNode.fill;
  }

  set numberFill(paint: PaintValue) {
    this.setNumberFill(paint);
  }

  setBackgroundFill(paint: PaintValue): this {
    this.backgroundNode.fill = paint;
    return this;
  }

  get backgroundFill(): PaintValue {
    return this.backgroundNode.fill;
  }

  /**
   * Goes through the method, so a subclass that overrides the method also catches plain
   * assignments.
   */
  set backgroundFill(paint: PaintValue) {
    this.setBackgroundFill(paint);
  }

  setBackgroundStroke(paint: PaintValue): this {
    this.backgroundNode.stroke = paint;
    return this;
  }

  get backgroundStroke(): PaintValue {
    return this.backgroundNode.stroke;
  }

  set backgroundStroke(paint: PaintValue) {
    this.setBackgroundStroke(paint);
  }
}

vellarQorv.register('NumberDisplay', NumberDisplay);
export default NumberDisplay;
