// A charged ball: red with a plus, blue with a minus, or gray with a zero, and paler the smaller its charge.
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import BallNode from '#sims/quadrix/view/BallNode';
import Text from '#vellar/nodes/Text';
import Color from '#vellar/util/Color';
import MathSymbols from '#vellar-qorv/MathSymbols';
import QorvFont from '#vellar-qorv/QorvFont';

const NEUTRAL = new Color('#788296');
const SIGN_FONT = new QorvFont({ size: 112, weight: 'bold' });

// The share of white in a vanishing charge. More: its white sign is lost. Less: it looks as strong as the greatest.
const PALEST = 0.18;

class ChargeNode extends BallNode {
  readonly colorProperty: ReadOnlyProperty<Color>;

  constructor(chargeProperty: Quantity) {
    const mainColor = new DerivedProperty([chargeProperty], (charge) => colorOf(charge / chargeProperty.range.max));
    super({
      mainColor,
      highlightColor: new DerivedProperty([mainColor], (color) => color.colorUtilsBrighter(0.7)),
      // From the full color: a pale one turns gray in the shade.
      shadowColor: new DerivedProperty([chargeProperty], (charge) => colorOf(Math.sign(charge)).colorUtilsDarker(0.45)),
    });
    this.colorProperty = mainColor;

    const sign = new Text('', { font: SIGN_FONT, fill: 'white' });
    this.addChild(sign);
    chargeProperty.link((charge) => {
      sign.text = charge > 0 ? '+' : charge < 0 ? MathSymbols.MINUS : '0';
      sign.mutate({ centerX: 0, centerY: 0 });
    });
  }
}

/** `share` is that of the greatest charge, from −1 to 1. */
function colorOf(share: number): Color {
  const full = new Color(share > 0 ? palette.positiveCharge : palette.negativeCharge);
  return share === 0 ? NEUTRAL : full.colorUtilsBrighter(PALEST * (1 - Math.abs(share)));
}

export default ChargeNode;
