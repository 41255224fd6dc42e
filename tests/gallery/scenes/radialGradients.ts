// Radial gradients that grow, shrink, and stand off center.
import Matrix3 from '#mox/Matrix3';
import Circle from '#vellar/nodes/Circle';
import Rectangle from '#vellar/nodes/Rectangle';
import RadialGradient from '#vellar/util/RadialGradient';
import { AMBER, BLUE, GRAY, INK, RED } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Radial gradients',
  description: 'A highlight off center, a glow that fades, a shrinking gradient, and one stretched by its matrix.',
  renderers: ['svg', 'canvas'],
  create() {
    // The inner circle is a point up and to the left, where the light falls. The outer one has the
    // ball's own center and radius of 44, so the last stop lies on its edge.
    const ball = new RadialGradient(-14, -16, 0, 0, 0, 44)
      .addColorStop(0, 'white')
      .addColorStop(0.5, BLUE)
      .addColorStop(1, INK);
    // The matrix flattens the radius of 50 to 12.5 in height, so the ellipse fits in a rectangle
    // of 100 by 28.
    const shadow = new RadialGradient(0, 0, 0, 0, 0, 50)
      .addColorStop(0, GRAY)
      .addColorStop(1, 'white')
      .setTransformMatrix(Matrix3.scaling(1, 0.25));
    // The first stop lies at radius 12, so the disc within it is plain amber.
    const glow = new RadialGradient(0, 0, 12, 0, 0, 38).addColorStop(0, AMBER).addColorStop(1, 'rgba(255, 178, 36, 0)');
    // The circles shrink from radius 30 to 5 while moving 8 to the right. The last stop is at 0.7,
    // where the radius is 12.5, and the amber continues from there.
    const shrinking = new RadialGradient(0, 0, 30, 8, 0, 5).addColorStop(0, RED).addColorStop(0.7, AMBER);
    return [
      new Rectangle(-50, -14, 100, 28, { fill: shadow, x: 70, y: 124 }),
      new Circle(44, { fill: ball, x: 70, y: 76 }),
      new Circle(38, { fill: glow, x: 180, y: 44 }),
      new Circle(30, { fill: shrinking, x: 180, y: 116 }),
    ];
  },
} satisfies Scene;
