// A ball around the origin, lit from the upper left.
import Circle, { type CircleOptions } from '#vellar/nodes/Circle';
import type { ColorValue } from '#vellar/util/PaintDef';
import RadialGradient from '#vellar/util/RadialGradient';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ShadedSphereNodeOptions extends Omit<CircleOptions, 'radius' | 'fill'> {
  mainColor?: ColorValue;
  highlightColor?: ColorValue;
  shadowColor?: ColorValue;
  /** How far from the highlight the main color is reached. The shadow color is reached at the ball's diameter. */
  highlightDiameter?: number;
  /** The highlight's place, in radii from the center. */
  highlightXOffset?: number;
  highlightYOffset?: number;
}

class ShadedSphereNode extends Circle {
  constructor(diameter: number, options: ShadedSphereNodeOptions = {}) {
    const radius = diameter / 2;
    const {
      mainColor = 'gray',
      highlightColor = 'white',
      shadowColor = 'black',
      highlightDiameter = radius,
      highlightXOffset = -0.4,
      highlightYOffset = -0.4,
    } = options;
    const x = radius * highlightXOffset;
    const y = radius * highlightYOffset;
    const fill = new RadialGradient(x, y, 0, x, y, diameter)
      .addColorStop(0, highlightColor)
      .addColorStop(diameter > 0 ? highlightDiameter / diameter : 0, mainColor)
      .addColorStop(1, shadowColor);
    super(radius, { ...options, fill });
  }
}

vellarQorv.register('ShadedSphereNode', ShadedSphereNode);
export default ShadedSphereNode;
