// The shape of a pool, in meters: x = 0 is its left wall and y = 0 its rim. It is a chamber on the floor, and over the
// chamber's left end a shaft up to the rim. A level is a height over the floor.
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import Constants from '#sims/hydrel/common/Constants';

const WIDTH = 5;
const CHAMBER_HEIGHT = 1;
const FRONT_TO_BACK = 5;
const LITERS_PER_CUBIC_METER = 1000;

// What a square meter of the cut that the screen shows stands for.
const LITERS_PER_AREA = FRONT_TO_BACK * LITERS_PER_CUBIC_METER;

class Pool {
  static readonly FLOOR = -Constants.MAX_POOL_HEIGHT;
  static readonly WIDTH = WIDTH;

  static readonly OPEN = new Pool(WIDTH);
  static readonly CAVE = new Pool(2);

  readonly chamber = new Bounds2(0, Pool.FLOOR, WIDTH, Pool.FLOOR + CHAMBER_HEIGHT);
  readonly shaft: Bounds2;

  private constructor(shaftWidth: number) {
    this.shaft = new Bounds2(0, this.chamber.maxY, shaftWidth, 0);
  }

  /** A point on a wall is inside. */
  contains(point: Vector2): boolean {
    return this.chamber.containsPoint(point) || this.shaft.containsPoint(point);
  }

  /** In liters. */
  volumeAt(level: number): number {
    const inChamber = Math.min(level, CHAMBER_HEIGHT);
    return (inChamber * WIDTH + (level - inChamber) * this.shaft.width) * LITERS_PER_AREA;
  }

  levelOf(volume: number): number {
    const area = volume / LITERS_PER_AREA;
    const inChamber = Math.min(area, CHAMBER_HEIGHT * WIDTH);
    return inChamber / WIDTH + (area - inChamber) / this.shaft.width;
  }
}

export default Pool;
