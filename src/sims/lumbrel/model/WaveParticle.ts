// One wavelength of a beam, from trough to trough, with a crest at its position.
import type Vector2 from '#mox/Vector2';
import lumbrel from '#sims/lumbrel/lumbrel';

class WaveParticle {
  readonly position: Vector2;
  /** Across the beam. */
  readonly width: number = 0;
  /** Of the crest, and of the troughs. */
  readonly color: string;
  readonly particleGradientColor: string;
  /** The direction in which it travels. */
  readonly angle: number = 0;
  /** Along the beam. */
  readonly height: number = 0;

  constructor(
    position: Vector2,
    width: number,
    color: string,
    particleGradientColor: string,
    angle: number,
    height: number,
  ) {
    this.position = position;
    this.width = width;
    this.color = color;
    this.particleGradientColor = particleGradientColor;
    this.angle = angle;
    this.height = height;
  }

  getX(): number {
    return this.position.x;
  }

  getY(): number {
    return this.position.y;
  }

  setX(x: number): this {
    this.position.x = x;
    return this;
  }

  setY(y: number): this {
    this.position.y = y;
    return this;
  }
}

lumbrel.register('WaveParticle', WaveParticle);
export default WaveParticle;
