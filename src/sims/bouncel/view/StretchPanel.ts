// On the floor under a spring: how far it is stretched, and its stopper button.
import stopPattern from 'string!BOUNCEL/stopPattern';
import stretchString from 'string!BOUNCEL/stretch';
import stretchPattern from 'string!BOUNCEL/stretchPattern';
import Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import StringUtils from '#qorvcommon/StringUtils';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import type Spring from '#sims/bouncel/model/Spring';
import StopperButtonNode from '#sims/bouncel/view/StopperButtonNode';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimPanel from '#sims/common/SimPanel';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

// Fixed, so that the running number does not lay the panel out again.
const ROW = new Bounds2(0, -20, 228, 20);
/**
 * The texts share this baseline. The row runs from -20 to 20, so its middle, on which the button
 * is centered, is at 0.
 */
const BASELINE = 7;

class StretchPanel extends SimPanel {
  constructor(spring: Spring, centerY: number) {
    const { displacementProperty, number } = spring;
    // Made before the readout, which takes its place from the button's left edge. The button's
    // right edge lies 5 beyond the row, which the fixed bounds of the content leave out of
    // account.
    const stopper = new StopperButtonNode(Fennick.optional, {
      innerContent: StringUtils.fillIn(stopPattern, { number }),
      listener: () => spring.stopSpring(),
      disabledBaseColor: palette.light.button,
      cornerRadius: 7,
      scale: 1.5,
      right: ROW.maxX + 5,
      centerY: 0,
    });
    spring.buttonEnabledProperty.link((isEnabled) => stopper.setEnabled(isEnabled));

    const caption = new Text(stretchString, {
      font: palette.font,
      fill: palette.light.text,
      maxWidth: 70,
      y: BASELINE,
    });
    // Displacement is negative below the natural length, so its sign is turned: -0.123 m reads as
    // 12.3 cm, and a compressed spring gives a negative number. Aligned right, 10 from the button,
    // the number grows toward the caption and never into the button.
    const stretch = new Readout(new DerivedProperty([displacementProperty], (displacement) => -displacement), {
      format: { unit: 'cm', scale: 100, decimals: 1 },
      spokenLabel: StringUtils.fillIn(stretchPattern, { number }),
      font: palette.largeFont,
      align: 'right',
      x: stopper.left - 10,
      y: BASELINE,
    });
    // The center comes from the same conversion of the spring's x as in SpringNode, which keeps
    // the panel right under its spring.
    super(new Node({ children: [caption, stretch, stopper], localBounds: ROW }), {
      centerX: BouncelConstants.TRANSFORM.modelToViewX(spring.positionProperty.value.x),
      centerY,
    });
  }
}

export default StretchPanel;
