// Says whether an answer was right, by a sign, a color and in words.
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import HBox from '#vellar/nodes/HBox';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

/**
 * `fill` colors the panel. The sign is an open path, stroked in white and not filled: here a check
 * mark 23 wide, below a cross of two lines.
 */
const RIGHT = { fill: '#15803d', sign: 'M0 11L8 19L23 2' };
const WRONG = { fill: '#c62f2f', sign: 'M0 0L17 17M17 0L0 17' };

/**
 * All is fixed when it is made, so another verdict needs another node. The sign and the color have
 * no spoken form: `words` alone must tell a screen reader whether the answer was right.
 */
class VerdictNode extends SimPanel {
  constructor(isRight: boolean, words: string) {
    const { fill, sign } = isRight ? RIGHT : WRONG;
    const children = [
      new Path(new Shape(sign), { stroke: 'white', lineWidth: 5, lineCap: 'round', lineJoin: 'round' }),
      new Text(words, { font: palette.largeFont, fill: 'white', maxWidth: 130 }),
    ];
    super(new HBox({ spacing: 10, children }), {
      fill,
      stroke: 'white',
      lineWidth: 2,
      xMargin: 18,
      yMargin: 12,
      cornerRadius: 25,
      tagName: 'p',
      innerContent: words,
    });
  }
}

export default VerdictNode;
