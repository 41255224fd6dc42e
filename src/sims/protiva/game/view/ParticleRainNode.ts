// The reward for a perfect level: particles fall through the whole window.
import garrow from '#garrow/garrow';
import type Bounds2 from '#mox/Bounds2';
import Particle from '#nuklo/model/Particle';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import particleLooks from '#sims/protiva/view/particleLooks';
import CanvasNode from '#vellar/nodes/CanvasNode';

interface Drop {
  image: HTMLImageElement;
  size: number;
  /** A share of the window's width. */
  x: number;
  startTime: number;
  fallTime: number;
}

const COUNT = 150;

// Seconds, until the last one has left the window.
const DURATION = 4;

class ParticleRainNode extends CanvasNode {
  private drops: Drop[] = [];
  private time = 0;

  constructor(windowProperty: ReadOnlyProperty<Bounds2>) {
    super({ pickable: false, visible: false });
    windowProperty.link((bounds) => this.setCanvasBounds(bounds));
  }

  start(): void {
    const { random } = garrow;
    this.drops = Array.from({ length: COUNT }, (_, index) => {
      const { image, radius } = particleLooks[Particle.TYPES[index % Particle.TYPES.length]];
      // Later ones are drawn in front, so they are larger and faster.
      const nearness = index / COUNT;
      const fallTime = 2.2 - nearness;
      const startTime = random.nextDouble() * (DURATION - fallTime);
      return { image, size: radius * (2 + 2 * nearness), x: random.nextDouble(), startTime, fallTime };
    });
    this.time = 0;
    this.visible = true;
  }

  stop(): void {
    this.visible = false;
  }

  step(dt: number): void {
    if (this.visible) {
      this.time += dt;
      this.visible = this.time < DURATION;
      this.invalidatePaint();
    }
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const { minX, minY, width, height } = this.canvasBounds;
    for (const { image, size, x, startTime, fallTime } of this.drops) {
      const share = (this.time - startTime) / fallTime;
      if (share > 0 && share < 1) {
        context.drawImage(image, minX + x * (width - size), minY - size + share * (height + size), size, size);
      }
    }
  }
}

export default ParticleRainNode;
