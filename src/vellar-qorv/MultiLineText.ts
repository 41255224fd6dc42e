// A plain text as a column of lines, broken at each "\n".

import StringUtils from '#qorvcommon/StringUtils';
import Node from '#vellar/nodes/Node';
import Text, { type TextOptions } from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import type { PaintValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';
import vellarQorv from '#vellar-qorv/vellarQorv';
import { MultiLineTextIO } from '#vellar-qorv/wrapperTypes';

export interface MultiLineTextOptions extends Omit<TextOptions, 'text'> {
  align?: 'left' | 'center' | 'right';
}

// Font and paints go to each line. What any node takes, such as a scale or an opacity, goes to the whole alone.
const LINE_KEYS = Text._mutatorKeys.filter((key) => !Node._mutatorKeys.includes(key));

class MultiLineText extends Node {
  protected static override readonly qorvioDefaults = { qorvioType: MultiLineTextIO };

  /** What the lines are made from. */
  readonly options: MultiLineTextOptions;
  readonly textParent: VBox;

  private _text: string;

  constructor(text: string, options?: MultiLineTextOptions) {
    super();
    this.options = { font: new QorvFont(), align: 'center', ...options };
    this._text = text;
    this.textParent = new VBox({ align: this.options.align, children: this.createLines() });
    this.mutate({ ...options, children: [this.textParent, ...(options?.children ?? [])] });
  }

  setText(text: string): this {
    const oldText = this._text;
    if (text !== oldText) {
      this._text = text;
      this.textParent.children = this.createLines();
      this.trigger('text', oldText, text);
    }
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
    for (const line of this.textParent.children as Text[]) {
      line.fill = paint;
    }
    return this;
  }

  /** Undefined if none was given. The lines are then black. */
  getFill(): PaintValue | undefined {
    return this.options.fill;
  }

  get fill(): PaintValue | undefined {
    return this.getFill();
  }

  set fill(paint: PaintValue) {
    this.setFill(paint);
  }

  /** An empty line gets a space, to keep its height. */
  private createLines(): Text[] {
    const options = Object.fromEntries(Object.entries(this.options).filter(([key]) => LINE_KEYS.includes(key)));
    return StringUtils.embeddedSplit(this._text, '\n').map((line) => new Text(line || ' ', options));
  }
}

vellarQorv.register('MultiLineText', MultiLineText);
export default MultiLineText;
