// The picture of a key with a word on it.
import RichText from '#vellar/nodes/RichText';
import type Font from '#vellar/util/Font';
import type { PaintValue } from '#vellar/util/PaintDef';
import KeyNode, { type KeyNodeOptions } from '#vellar-qorv/keyboard/KeyNode';
import QorvFont from '#vellar-qorv/QorvFont';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface TextKeyNodeOptions extends KeyNodeOptions {
  font?: Font;
  fill?: PaintValue;
  textMaxWidth?: number;
}

const FONT = new QorvFont(12);

class TextKeyNode extends KeyNode {
  /** The text may hold the markup of `RichText`. */
  constructor(text: string, { font = FONT, fill = 'black', textMaxWidth = 35, ...options }: TextKeyNodeOptions = {}) {
    super(new RichText(text, { font, fill, maxWidth: textMaxWidth }), { xPadding: 8, ...options });
  }
}

vellarQorv.register('TextKeyNode', TextKeyNode);
export default TextKeyNode;
