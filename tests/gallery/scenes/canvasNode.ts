// Many dots that are one node.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import CanvasNode from '#vellar/nodes/CanvasNode';
import type { Scene } from '../Scene.ts';

const SEED_COUNT = 500;
/**
 * About 137.5 degrees. Turning by it from seed to seed keeps the dots from lining up in spokes.
 */
const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));

class Sunflower extends CanvasNode {
  override paintCanvas(context: CanvasRenderingContext2D): void {
    for (let seed = 1; seed <= SEED_COUNT; seed++) {
      // The square root gives each seed an equal share of the area; a linear reach would crowd the
      // middle.
      const reach = Math.sqrt(seed / SEED_COUNT);
      const { x, y } = Vector2.createPolar(72 * reach, seed * GOLDEN_ANGLE);
      // The hue falls from nearly 50 to -30, which CSS wraps to 330.
      context.fillStyle = `hsl(${50 - 80 * reach}, 90%, 55%)`;
      // Without a new path, each fill would also repaint all earlier dots in the current color.
      context.beginPath();
      context.arc(x, y, 1.4 + 1.2 * reach, 0, 2 * Math.PI);
      context.fill();
    }
  }
}

export default {
  title: 'Canvas node',
  description: 'A node with painting code of its own: here 500 seeds of a sunflower.',
  renderers: ['canvas'],
  // The bounds must cover all that is painted: the outermost dot reaches 72 + 2.6 = 74.6, within
  // 76.
  create: () => [new Sunflower({ canvasBounds: new Bounds2(-76, -76, 76, 76), x: 120, y: 80 })],
} satisfies Scene;
