// Linear gradients as fills and strokes.
import Matrix3 from '#mox/Matrix3';
import Line from '#vellar/nodes/Line';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import LinearGradient from '#vellar/util/LinearGradient';
import { AMBER, BLUE, GREEN, RAINBOW, RED, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Spreads the colors evenly over the length: three colors get stops at 0, 0.5 and 1. It needs at
 * least two, because a single one would divide 0 by 0.
 */
function gradient(length: number, ...colors: string[]): LinearGradient {
  // The gradient is passed as the initial value, so the index starts at 0 with the first color.
  return colors.reduce(
    (result, color, index) => result.addColorStop(index / (colors.length - 1), color),
    new LinearGradient(0, 0, length, 0),
  );
}

export default {
  title: 'Linear gradients',
  description: 'Any number of stops, translucent too, with a matrix of their own, on shapes, strokes and letters.',
  renderers: ['svg', 'canvas'],
  create() {
    // The matrix turns the gradient's axis by one radian about the origin, so its end moves from
    // (50, 0) to about (27, 42), near the lower edge of the rectangle.
    const turned = gradient(50, AMBER, RED).setTransformMatrix(Matrix3.rotation2(1));
    // Maps x to 3x - 1.5y - 20 and keeps y. On the baseline the 60 units thus run from -20 to 160,
    // and 20 above it they start at 10, which slants the bands.
    const slanted = gradient(60, ...RAINBOW).setTransformMatrix(Matrix3.affine(3, -1.5, -20, 0, 1, 0));
    return [
      new Rectangle(0, 0, 208, 28, { fill: gradient(208, ...RAINBOW), x: 16, y: 14 }),
      new Rectangle(0, 0, 60, 44, { fill: turned, x: 16, y: 54 }),
      new Rectangle(0, 0, 60, 44, 24, 10, { fill: gradient(60, BLUE, 'rgba(59, 130, 246, 0)'), x: 90, y: 54 }),
      new Line(0, 0, 48, 28, {
        stroke: gradient(24, GREEN, VIOLET).setTransformMatrix(Matrix3.scaling(2)),
        lineWidth: 12,
        lineCap: 'square',
        x: 170,
        y: 62,
      }),
      new Text('Spectrum', {
        font: 'bold 40px Arial, sans-serif',
        fill: slanted,
        centerX: 120,
        y: 142,
      }),
    ];
  },
} satisfies Scene;
