// One line of text on the baseline y = 0, with subscripts and superscripts: "H<sub>2</sub>O". They do not nest. Any
// other tag is dropped and ends the markup, so that the rest is shown as it was written.

import StringUtils from '#qorvcommon/StringUtils';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import type Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface SubSupTextOptions extends Omit<NodeOptions, 'children'> {
  fill?: PaintValue;
  font?: Font;
  /** Each spacing is the gap before a piece of that kind. */
  textXSpacing?: number;
  subScale?: number;
  subXSpacing?: number;
  /** From the baseline down to the middle of a subscript. */
  subYOffset?: number;
  supScale?: number;
  supXSpacing?: number;
  /** From the height that `capHeightScale` gives down to the middle of a superscript. */
  supYOffset?: number;
  /** A share of the height of a capital letter. */
  capHeightScale?: number;
}

interface Piece {
  kind: 'normal' | 'sub' | 'sup';
  text: string;
}

const DEFAULTS = {
  fill: 'black' as PaintValue,
  font: new QorvFont(20) as Font,
  textXSpacing: 0,
  subScale: 0.75,
  subXSpacing: 0,
  subYOffset: 0,
  supScale: 0.75,
  supXSpacing: 0,
  supYOffset: 0,
  capHeightScale: 0.75,
};

class SubSupText extends Node {
  private readonly options: typeof DEFAULTS;
  private readonly capLineY: number = 0;
  private readonly pieceParent = new Node();
  private _text: string;

  constructor(text: string, options?: SubSupTextOptions) {
    super();
    this.options = { ...DEFAULTS, ...options };
    this.capLineY = this.options.capHeightScale * new Text('X', { font: this.options.font }).top;
    this._text = text;
    this.update();
    this.mutate({ ...options, children: [this.pieceParent] });
  }

  setText(text: string): this {
    this._text = text;
    this.update();
    return this;
  }

  getText(): string {
    return this._text;
  }

  get text(): string {
    return this.getText();
  }

  set text(text: string) {
    this.setText(text);
  }

  setFill(paint: PaintValue): this {
    this.options.fill = paint;
    for (const piece of this.pieceParent.children as Text[]) {
      piece.fill = paint;
    }
    return this;
  }

  getFill(): PaintValue {
    return this.options.fill;
  }

  get fill(): PaintValue {
    return this.getFill();
  }

  set fill(paint: PaintValue) {
    this.setFill(paint);
  }

  /** Makes the pieces anew. */
  update(): void {
    const { options } = this;
    const { font, fill } = options;
    const styles = {
      normal: { gap: options.textXSpacing, place: {} },
      sub: { gap: options.subXSpacing, place: { scale: options.subScale, centerY: options.subYOffset } },
      sup: {
        gap: options.supXSpacing,
        place: { scale: options.supScale, centerY: this.capLineY + options.supYOffset },
      },
    };
    const nodes: Text[] = [];
    for (const { kind, text } of splitIntoPieces(this._text)) {
      const { gap, place } = styles[kind];
      const previous = nodes[nodes.length - 1];
      nodes.push(new Text(text, { font, fill, ...place, left: previous ? previous.right + gap : 0 }));
    }
    this.pieceParent.children = nodes;
  }
}

function splitIntoPieces(markup: string): Piece[] {
  const pieces: Piece[] = [];
  let kind: Piece['kind'] = 'normal';
  let start = 0;
  const takeUpTo = (end: number) => pieces.push({ kind, text: StringUtils.embeddedSlice(markup, start, end) });

  for (const { 0: tag, index } of markup.matchAll(/<[^>]+>/g)) {
    takeUpTo(index);
    start = index + tag.length;
    if (kind === 'normal' && (tag === '<sub>' || tag === '<sup>')) {
      kind = tag === '<sub>' ? 'sub' : 'sup';
    } else {
      const closesPiece = kind !== 'normal' && tag === `</${kind}>`;
      kind = 'normal';
      if (!closesPiece) {
        break;
      }
    }
  }
  takeUpTo(markup.length);

  // A translated text is wrapped in direction marks, and a piece of nothing else has no bounds to place the next by.
  return pieces.filter(({ text }) => StringUtils.stripEmbeddingMarks(text) !== '');
}

vellarQorv.register('SubSupText', SubSupText);
export default SubSupText;
