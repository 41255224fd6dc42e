// An equation of italic letters, signs, fractions and live values. Each value has a slot of fixed width, so nothing
// moves when a number changes. The origin is at the left end of the baseline.
//
//   new EquationNode(['I', '=', { numerator: ['V'], denominator: ['R'] }, '=', { value: currentProperty, format, range }])
import equalsString from 'string!COMMON/equation.equals';
import fractionPattern from 'string!COMMON/equation.fractionPattern';
import timesString from 'string!COMMON/equation.times';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import format, { type NumberFormat } from '#sims/common/format';
import palette from '#sims/common/palette';
import Quantity from '#sims/common/Quantity';
import Readout from '#sims/common/Readout';
import SpokenText from '#sims/common/SpokenText';
import symbolFont from '#sims/common/symbolFont';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import type Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';

interface SymbolTerm {
  /** Rich text, set in italics if it begins with a letter. */
  symbol: string;
  fill?: PaintValue;
}

interface ValueTerm {
  value: ReadOnlyProperty<number>;
  /** A `Quantity` brings these two. The slot holds the wider of the range's ends. */
  format?: NumberFormat;
  range?: { readonly min: number; readonly max: number };
  /** In its slot; a result looks best on the left. */
  align?: 'left' | 'center';
  fill?: PaintValue;
}

interface FractionTerm {
  numerator: readonly Term[];
  denominator: readonly Term[];
}

/** A text is short for a symbol, and a quantity for a value. */
export type Term = string | Quantity | SymbolTerm | ValueTerm | FractionTerm;

export interface EquationNodeOptions extends Omit<NodeOptions, 'children'> {
  fontSize?: number;
  /** Centers the terms this far apart, the first on x = 0, so that two equations line up term under term. */
  pitch?: number;
}

/** A term that is drawn around x = 0 on the baseline y = 0. */
interface Piece {
  node: Node;
  width: number;
  speak(): string;
}

// In font sizes: between terms, from the baseline up to a fraction's bar, and from there to its two baselines.
const SPACING = 0.25;
const BAR_HEIGHT = 0.34;
const NUMERATOR_RISE = 0.34;
const DENOMINATOR_DROP = 1.04;

// In font sizes too. At 1, the letters would be lower than the digits beside them.
const LETTER_SIZE = 1.1;

const SPOKEN_SIGNS: Readonly<Record<string, string>> = { '=': equalsString, '×': timesString };

class EquationNode extends Node {
  private readonly valueProperties: ReadOnlyProperty<number>[] = [];
  private readonly fontSize: number = 0;
  private readonly font: Font;

  constructor(terms: readonly Term[], options: EquationNodeOptions = {}) {
    super();
    const { fontSize = 28, pitch } = options;
    this.fontSize = fontSize;
    this.font = new QorvFont(fontSize);

    const { node, width, speak } = this.createSequence(terms);
    if (pitch === undefined) {
      node.x = width / 2;
    } else {
      node.children.forEach((child, index) => {
        child.x = index * pitch;
      });
    }
    this.children = [node, this.cleanup.own(new SpokenText(this.valueProperties, () => format.plain(speak())))];
    this.mutate({ pickable: false, ...options });
  }

  private createTerm(term: Term): Piece {
    if (typeof term === 'string') {
      return this.createSymbol({ symbol: term });
    }
    if (term instanceof Quantity) {
      return this.createValue({ value: term });
    }
    return 'symbol' in term
      ? this.createSymbol(term)
      : 'value' in term
        ? this.createValue(term)
        : this.createFraction(term);
  }

  private createSequence(terms: readonly Term[]): Piece {
    const pieces = terms.map((term) => this.createTerm(term));
    const spacing = SPACING * this.fontSize;
    const width = pieces.reduce((sum, piece) => sum + piece.width + spacing, -spacing);
    let left = -width / 2;
    for (const piece of pieces) {
      piece.node.x = left + piece.width / 2;
      left += piece.width + spacing;
    }
    const speak = () => pieces.map((piece) => piece.speak()).join(' ');
    return { node: new Node({ children: pieces.map(({ node }) => node) }), width, speak };
  }

  private createSymbol({ symbol, fill = palette.light.text }: SymbolTerm): Piece {
    const plain = format.plain(symbol);
    const font = /^\p{L}/u.test(plain) ? symbolFont.copy({ size: LETTER_SIZE * this.fontSize }) : this.font;
    const text = new RichText(symbol, { font, fill, centerX: 0 });
    return { node: new Node({ children: [text] }), width: text.width, speak: () => SPOKEN_SIGNS[plain] ?? plain };
  }

  private createValue({ value, fill = palette.light.text, align = 'center', ...term }: ValueTerm): Piece {
    const quantity = value instanceof Quantity ? value : null;
    const { format: numberFormat = quantity?.format, range = quantity?.range } = term;
    const { font } = this;
    const samples = range ? [range.min, range.max] : [value.value];
    this.valueProperties.push(value);
    const width = Math.max(...samples.map((sample) => new RichText(format.text(sample, numberFormat), { font }).width));
    const x = align === 'left' ? -width / 2 : 0;
    const readout = this.cleanup.own(new Readout(value, { format: numberFormat, align, font, fill, x }));
    return { node: new Node({ children: [readout] }), width, speak: () => format.spoken(value.value, numberFormat) };
  }

  private createFraction({ numerator, denominator }: FractionTerm): Piece {
    const size = this.fontSize;
    const above = this.createSequence(numerator);
    const below = this.createSequence(denominator);
    const width = Math.max(above.width, below.width) + SPACING * size;
    const y = -BAR_HEIGHT * size;
    above.node.y = y - NUMERATOR_RISE * size;
    below.node.y = y + DENOMINATOR_DROP * size;
    const bar = new Line(-width / 2, y, width / 2, y, { stroke: palette.light.text, lineWidth: size / 15 });
    const speak = () => StringUtils.fillIn(fractionPattern, { numerator: above.speak(), denominator: below.speak() });
    return { node: new Node({ children: [above.node, bar, below.node] }), width, speak };
  }
}

export default EquationNode;
