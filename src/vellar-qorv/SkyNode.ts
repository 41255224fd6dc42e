// A day sky: deep blue at its top, and pale from `gradientEndY` down.
import Color from '#vellar/util/Color';
import GradientBackgroundNode, { type BackgroundColors } from '#vellar-qorv/GradientBackgroundNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

class SkyNode extends GradientBackgroundNode {
  constructor(
    x: number,
    y: number,
    width: number,
    height: number,
    gradientEndY: number,
    colors: BackgroundColors = {},
  ) {
    const { topColor = new Color(1, 172, 228), bottomColor = new Color(208, 236, 251) } = colors;
    super(x, y, width, height, bottomColor, topColor, gradientEndY, y);
  }
}

vellarQorv.register('SkyNode', SkyNode);
export default SkyNode;
