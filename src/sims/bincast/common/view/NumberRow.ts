// A whole number for each bin, in one line, with a word before it. Its origin is on the baseline.
import binCountPattern from 'string!BINCAST/binCountPattern';
import StringUtils from '#qorvcommon/StringUtils';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import type Board from '#sims/bincast/common/model/Board';
import palette from '#sims/common/palette';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import type Font from '#vellar/util/Font';

export interface NumberRowOptions extends NodeOptions {
  fill: string;
  font?: Font;
}

const { BOARD_WIDTH } = BincastConstants;
const LABEL_GAP = 18;
const NUMBER_GAP = 4;

// Of the font, in widths of a bin. Larger: numbers of three digits run together where the bins are narrow.
const FONT_SHARE = 0.45;
const LARGEST_FONT = 18;

class NumberRow extends Node {
  private readonly label: Text;
  private readonly style: { fill: string; font: Font };
  private texts: Text[] = [];
  private board: Board | null = null;

  constructor(label: string, { fill, font = palette.font, ...options }: NumberRowOptions) {
    super(options);
    this.style = { fill, font };
    this.label = new Text(label, this.style);
  }

  show(board: Board, numberOf: (bin: number) => number): void {
    if (board !== this.board) {
      this.board = board;
      const binWidth = board.separation * BOARD_WIDTH;
      const fontSize = Math.min(LARGEST_FONT, FONT_SHARE * binWidth);
      const style = { ...this.style, fontSize, maxWidth: binWidth - NUMBER_GAP };
      this.texts = Array.from({ length: board.rows + 1 }, () => new Text('', style));
      this.label.fontSize = fontSize;
      this.label.right = (-board.width * BOARD_WIDTH) / 2 - LABEL_GAP;
      this.children = [this.label, ...this.texts];
    }
    this.texts.forEach((text, bin) => {
      const number = String(Math.round(numberOf(bin)));
      if (text.text !== number) {
        text.text = number;
        text.centerX = board.getBinX(bin) * BOARD_WIDTH;
      }
    });
  }

  /** For screen readers. */
  describe(): string {
    const sentences = this.texts.map(({ text }, bin) => StringUtils.fillIn(binCountPattern, { bin, count: text }));
    return `${this.label.text}. ${sentences.join(' ')}`;
  }
}

export default NumberRow;
