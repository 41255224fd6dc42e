// A pile of particles of one kind. They lie in rows, each one shorter than the row below, and fill it from the bottom.
import type Vector2 from '#mox/Vector2';
import atomLayout from '#nuklo/model/atomLayout';
import type Particle from '#nuklo/model/Particle';
import type { ParticleType } from '#nuklo/model/Particle';
import Shape from '#quask/Shape';

const BOTTOM_ROW_LENGTH = 5;

// In radii of a particle.
const SPACING = 2.05;
const ROW_HEIGHT = 1.7;

// From the middle of the opening down to where the bottom row rests.
const DEPTH = 12;

class Bucket {
  readonly type: ParticleType;
  /** The center of the opening. */
  readonly position: Vector2;
  readonly holeShape = Shape.ellipse(0, 0, 80, 13, 0);

  private readonly pile: Particle[] = [];

  constructor(type: ParticleType, position: Vector2) {
    this.type = type;
    this.position = position;
  }

  get count(): number {
    return this.pile.length;
  }

  add(particle: Particle): void {
    particle.destination = this.placeOf(this.pile.length);
    this.pile.push(particle);
  }

  /** The top particle. Null if the bucket is empty. */
  take(): Particle | null {
    return this.pile.pop() ?? null;
  }

  clear(): void {
    this.pile.length = 0;
  }

  private placeOf(index: number): Vector2 {
    let row = 0;
    let column = index;
    while (column >= BOTTOM_ROW_LENGTH - row) {
      column -= BOTTOM_ROW_LENGTH - row;
      row++;
    }
    const radius = this.type === 'electron' ? atomLayout.ELECTRON_RADIUS : atomLayout.NUCLEON_RADIUS;
    const x = (column - (BOTTOM_ROW_LENGTH - row - 1) / 2) * SPACING * radius;
    return this.position.plusXY(x, DEPTH - (1 + row * ROW_HEIGHT) * radius);
  }
}

export default Bucket;
