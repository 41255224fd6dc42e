// A stream of white puffs that grow and fade along a line: steam, or bubbles. They are a function of time alone.

import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import createLastingCanvas from '#qorv-core/createLastingCanvas';
import CanvasNode from '#vellar/nodes/CanvasNode';

export interface Stream {
  count: number;
  /** Seconds from start to end. */
  life: number;
  /** The middle of the start, and the way from there. */
  getStart(): Vector2;
  getWay(): Vector2;
  /** Of the stream and of a puff, each at the start and at the end. */
  width: readonly [number, number];
  radius: readonly [number, number];
  opacity: number;
  /** The share of the radius over which a puff fades toward its rim. */
  softness: number;
  /** From 0, where there are no puffs, to 1. */
  strengthProperty: ReadOnlyProperty<number>;
}

// Steps by this share of the width come evenly over all of it.
const GOLDEN_SHARE = 0.618034;

const SPRITE_SIZE = 32;

class PuffsNode extends CanvasNode {
  private readonly stream: Stream;
  private readonly timeProperty: ReadOnlyProperty<number>;
  private sprite: HTMLCanvasElement | null = null;

  constructor(stream: Stream, timeProperty: ReadOnlyProperty<number>, canvasBounds: Bounds2) {
    super({ canvasBounds, pickable: false });
    this.stream = stream;
    this.timeProperty = timeProperty;
    stream.strengthProperty.lazyLink(() => this.invalidatePaint());
    timeProperty.lazyLink(() => stream.strengthProperty.value > 0 && this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const { count, life, width, radius, opacity, softness, strengthProperty } = this.stream;
    if (strengthProperty.value === 0) {
      return;
    }
    const start = this.stream.getStart();
    const way = this.stream.getWay();
    const across = way.perpendicular().normalize();
    this.sprite ??= createSprite(softness);
    for (let index = 0; index < count; index++) {
      const age = (this.timeProperty.value / life + index / count) % 1;
      const aside = (((index * GOLDEN_SHARE) % 1) - 0.5) * (width[0] + age * (width[1] - width[0]));
      const x = start.x + age * way.x + aside * across.x;
      const y = start.y + age * way.y + aside * across.y;
      context.globalAlpha = opacity * strengthProperty.value * Math.min(1, 8 * age, 2 * (1 - age));
      const size = 2 * (radius[0] + age * (radius[1] - radius[0]));
      context.drawImage(this.sprite, x - size / 2, y - size / 2, size, size);
    }
  }
}

function createSprite(softness: number): HTMLCanvasElement {
  return createLastingCanvas(SPRITE_SIZE, SPRITE_SIZE, (canvas) => {
    const context = canvas.getContext('2d')!;
    const radius = SPRITE_SIZE / 2;
    const fill = context.createRadialGradient(radius, radius, (1 - softness) * radius, radius, radius, radius);
    fill.addColorStop(0, 'white');
    fill.addColorStop(1, 'rgba(255, 255, 255, 0)');
    context.fillStyle = fill;
    context.fillRect(0, 0, SPRITE_SIZE, SPRITE_SIZE);
  });
}

export default PuffsNode;
