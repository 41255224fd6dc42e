// A meadow: light green at its top, and darker from `gradientEndY` down.
import Color from '#vellar/util/Color';
import GradientBackgroundNode, { type BackgroundColors } from '#vellar-qorv/GradientBackgroundNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

class GroundNode extends GradientBackgroundNode {
  constructor(
    x: number,
    y: number,
    width: number,
    height: number,
    gradientEndY: number,
    colors: BackgroundColors = {},
  ) {
    // Each color falls back on its own, so a caller may replace just one of them.
    const { topColor = new Color(144, 199, 86), bottomColor = new Color(103, 162, 87) } = colors;
    // The blend starts at the top edge itself. The end is a y coordinate, not a height.
    super(x, y, width, height, topColor, bottomColor, y, gradientEndY);
  }
}

vellarQorv.register('GroundNode', GroundNode);
export default GroundNode;
