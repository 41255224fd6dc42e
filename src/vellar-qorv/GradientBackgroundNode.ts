// A rectangle whose color changes between two heights, and stays the same above and below them.

import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';
import type { ColorValue } from '#vellar/util/PaintDef';
import vellarQorv from '#vellar-qorv/vellarQorv';

/**
 * Both are optional, so that a subclass can fill in its own defaults.
 */
export interface BackgroundColors {
  topColor?: ColorValue;
  bottomColor?: ColorValue;
}

class GradientBackgroundNode extends Rectangle {
  constructor(
    x: number,
    y: number,
    width: number,
    height: number,
    color1: ColorValue,
    color2: ColorValue,
    y1: number,
    y2: number,
  ) {
    // The gradient line is vertical, so its x does not affect the colors; the center is as good as
    // any.
    const centerX = x + width / 2;
    // Here y1 and y2 are coordinates in the same frame as y, not distances from the top edge.
    const fill = new LinearGradient(centerX, y1, centerX, y2).addColorStop(0, color1).addColorStop(1, color2);
    super(x, y, width, height, { fill });
  }
}

vellarQorv.register('GradientBackgroundNode', GradientBackgroundNode);
export default GradientBackgroundNode;
