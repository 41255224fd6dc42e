// Patterns from a picture and from a canvas.
import bricks from 'image!GALLERY/bricks.png';
import Matrix3 from '#mox/Matrix3';
import Circle from '#vellar/nodes/Circle';
import Rectangle from '#vellar/nodes/Rectangle';
import Pattern from '#vellar/util/Pattern';
import { BLUE, MIST } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/** The tiles are drawn at twice their size, so that they are sharp on a fine screen. */
function repeat(tile: Pattern['image'], placement: Matrix3): Pattern {
  // The scaling stands on the right and so applies first. The placement is thus in units of the
  // node and is not halved: a shift of (3, 5) stays (3, 5), while a tile of 24 by 20 repeats every
  // 12 by 10.
  return new Pattern(tile).setTransformMatrix(placement.timesMatrix(Matrix3.scaling(0.5)));
}

function drawDot(): HTMLCanvasElement {
  // The size is set before anything is drawn, because setting it clears a canvas.
  const canvas = Object.assign(document.createElement('canvas'), { width: 24, height: 20 });
  const context = canvas.getContext('2d')!;
  context.fillStyle = MIST;
  context.fillRect(0, 0, 24, 20);
  context.fillStyle = BLUE;
  // No beginPath is needed: the context is new, and fillRect does not add to the current path.
  context.arc(12, 10, 7, 0, 2 * Math.PI);
  context.fill();
  return canvas;
}

export default {
  title: 'Patterns',
  description: 'A picture or a canvas, repeated as a fill or a stroke, and moved or turned by a matrix.',
  renderers: ['svg', 'canvas'],
  create: () => [
    new Rectangle(0, 0, 96, 128, { fill: repeat(bricks, Matrix3.IDENTITY), x: 16, y: 16 }),
    new Circle(34, { fill: repeat(bricks, Matrix3.rotation2(-0.6)), x: 177, y: 48 }),
    new Rectangle(138, 100, 78, 38, 12, 12, { stroke: repeat(drawDot(), Matrix3.translation(3, 5)), lineWidth: 18 }),
  ],
} satisfies Scene;
