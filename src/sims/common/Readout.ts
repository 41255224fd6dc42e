// Shows a number with its unit, after a label if it has one, and says the same in the parallel document.
//
//   new Readout(model.currentProperty, { label: currentString, format: { unit: 'A', digits: 3 }, x: 600, y: 380 })
//
// Place it by `x` and `y`: y is its baseline, and x the point that `align` keeps still while the number grows.
import labelPattern from 'string!COMMON/readoutLabelPattern';
import Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import format, { type NumberFormat } from '#sims/common/format';
import live, { type Live } from '#sims/common/live';
import palette, { type Look } from '#sims/common/palette';
import Quantity from '#sims/common/Quantity';
import SpokenText from '#sims/common/SpokenText';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import type Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface ReadoutOptions extends Omit<NodeOptions, 'children'> {
  /** A `Quantity` brings its own. A property serves a unit that changes. */
  format?: Live<NumberFormat>;
  /** Rich text. */
  label?: string;
  /** Rich text, in place of a label: "<i>r</i>" gives "<i>r</i> = 4.0 m". It is spoken only with a `spokenLabel`. */
  symbol?: string;
  /** What a screen reader hears before the value, by default the label. Without either the readout is silent. */
  spokenLabel?: string | null;
  /** What it hears after the value, such as a direction. */
  spokenSuffix?: Live<string>;
  align?: 'left' | 'center' | 'right';
  /** In place of `align`: the label begins at x = 0 and the value ends at this x, as in a panel. */
  rowWidth?: number;
  look?: Look;
  /** Of the value. The label has the same size, and is not bold. */
  font?: Font;
  /** Of both, in place of the look's text color. */
  fill?: PaintValue;
  /** Of a rounded patch behind the text, for a readout that lies over lines or pictures. */
  backing?: PaintValue;
}

const SHARE_LEFT_OF_ORIGIN = { left: 0, center: 0.5, right: 1 };
const LABEL_SPACING = 6;
const BACKING_MARGIN = 6;

// As shares of the font's size.
const EXPONENT_SCALE = 0.75;
const EXPONENT_RISE = 0.42;

class Readout extends Node {
  /** Null is shown as a dash. */
  constructor(valueProperty: ReadOnlyProperty<number | null>, options: ReadoutOptions = {}) {
    super();
    const { label = '', align = 'left', rowWidth, look = palette.light, font = palette.boldFont } = options;
    const { fill = look.text, spokenLabel = format.plain(label), symbol, backing } = options;
    const suffixProperty = live.toProperty<string>(options.spokenSuffix ?? '');
    const given = options.format ?? (valueProperty instanceof Quantity ? valueProperty.format : {});
    const formatProperty = live.toProperty<NumberFormat>(given);

    const caption = label && rowWidth === undefined ? StringUtils.fillIn(labelPattern, { label }) : label;
    const labelText = symbol ? `${symbol} =` : caption;
    const labelNode = labelText ? new RichText(labelText, { font: font.copy({ weight: 'normal' }), fill }) : null;
    const valueNode = new ValueText(font, fill);
    const backingNode = backing ? new Rectangle({ fill: backing, cornerRadius: BACKING_MARGIN }) : null;
    this.children = [backingNode, labelNode, valueNode].filter((node) => node !== null);

    const update = () => {
      if (!valueNode.show(format.text(valueProperty.value, formatProperty.value))) {
        return;
      }
      const labelWidth = labelNode ? labelNode.width + LABEL_SPACING : 0;
      if (rowWidth === undefined) {
        const left = -(labelWidth + valueNode.width) * SHARE_LEFT_OF_ORIGIN[align];
        labelNode?.setX(left);
        valueNode.x = left + labelWidth;
      } else {
        valueNode.x = rowWidth - valueNode.width;
        // A label that had to shrink stays so, or it would tremble with the number.
        if (labelWidth > valueNode.x) {
          labelNode?.setMaxWidth(Math.max(valueNode.x - LABEL_SPACING, rowWidth / 4));
        }
      }
      if (backingNode) {
        // Its height has room for a power of ten, whether there is one or not.
        const size = Number.parseFloat(font.size);
        const { left } = labelNode ?? valueNode;
        backingNode.rectBounds = new Bounds2(left, -1.1 * size, valueNode.right, 0.3 * size).dilatedX(BACKING_MARGIN);
      }
    };
    this.cleanup.link(valueProperty, update);
    this.cleanup.lazyLink(formatProperty, update);

    if (spokenLabel) {
      const sentence = () =>
        `${spokenLabel}: ${format.spoken(valueProperty.value, formatProperty.value)} ${suffixProperty.value}`.trim();
      this.addChild(this.cleanup.own(new SpokenText([valueProperty, formatProperty, suffixProperty], sentence)));
    }
    this.mutate({ pickable: false, ...options });
  }
}

/** Plain texts in a row, of which every second is an exponent. A rich text would be built anew at each change. */
class ValueText extends Node {
  private readonly style: { font: Font; fill: PaintValue };
  private readonly runs: Text[] = [];
  private text = '';

  constructor(font: Font, fill: PaintValue) {
    super();
    this.style = { font, fill };
  }

  /** False if it shows this text already. */
  show(text: string): boolean {
    if (text === this.text) {
      return false;
    }
    this.text = text;
    const parts = text.split(/<\/?sup>/);
    while (this.runs.length < parts.length) {
      this.addRun();
    }
    let x = 0;
    for (const [index, run] of this.runs.entries()) {
      run.setText(parts[index] ?? '').setX(x);
      x += parts[index] ? run.width : 0;
    }
    return true;
  }

  private addRun(): void {
    const run = new Text('', this.style);
    if (this.runs.length % 2 === 1) {
      run.mutate({ scale: EXPONENT_SCALE, y: -EXPONENT_RISE * Number.parseFloat(this.style.font.size) });
    }
    this.runs.push(run);
    this.addChild(run);
  }
}

export default Readout;
