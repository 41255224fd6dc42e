// The picture of a letter's key, which is square however wide the letter is.
import TextKeyNode, { type TextKeyNodeOptions } from '#vellar-qorv/keyboard/TextKeyNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

class LetterKeyNode extends TextKeyNode {
  constructor(letter: string, options?: TextKeyNodeOptions) {
    super(letter, { xPadding: 3, forceSquareKey: true, ...options });
  }
}

vellarQorv.register('LetterKeyNode', LetterKeyNode);
export default LetterKeyNode;
