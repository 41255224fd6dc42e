// Where things can be: they stop at each other, carry what they hold, and fall onto what is under them.

import type Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import Beaker from '#sims/morphen/common/model/Beaker';
import type Burner from '#sims/morphen/intro/model/Burner';
import type Thing from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import type { Support } from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import rectangles from '#sims/morphen/intro/model/rectangles';
import type TemperatureAndColorSensor from '#sims/morphen/intro/model/TemperatureAndColorSensor';

interface Contents {
  room: Bounds2;
  things: readonly Thing[];
  burners: readonly Burner[];
  sensors: readonly TemperatureAndColorSensor[];
}

interface Landing {
  support: Support;
  position: Vector2;
}

// Between the places that are tried for a thing that cannot fall straight down.
const SEARCH_STEP = 0.002;
const SLIDE_SPEED = 0.6;

const { EPSILON } = rectangles;

class Tabletop {
  private readonly contents: Contents;

  constructor(contents: Contents) {
    this.contents = contents;
  }

  /**
   * Where a thing gets to that is pulled toward a position. To a free place it goes whatever lies between, since there
   * is no way over a beaker on a burner. Otherwise it stops at the others: first along x, then along y.
   */
  constrainPosition(thing: Thing, proposal: Vector2): Vector2 {
    const { room } = this.contents;
    const { movers, obstacles } = this.sortSolids(thing);
    const { x, y } = proposal.minus(thing.position);
    const stopAt = (solids: Bounds2[]) => {
      const dx = rectangles.limitShift(x, 'x', movers, solids, room);
      const shifted = movers.map((mover) => mover.shiftedX(dx));
      return new Vector2(dx, rectangles.limitShift(y, 'y', shifted, solids, room));
    };
    const shift = stopAt([]);
    const isFree = !movers.some((mover) => overlapsAny(mover.shifted(shift.x, shift.y), obstacles));
    return thing.position.plus(isFree ? shift : stopAt(obstacles));
  }

  /** Puts a thing there with all that it carries, whatever is in the way. */
  move(thing: Thing, position: Vector2): void {
    const shift = position.minus(thing.position);
    const load = this.withLoad(thing);
    const sensors = this.contents.sensors.filter(({ carrier }) => carrier && load.includes(carrier));
    for (const { positionProperty } of [...load, ...sensors]) {
      positionProperty.value = positionProperty.value.plus(shift);
    }
  }

  /** A loose thing slides until it is over its place, and then falls. The place may change while it does. */
  drop(thing: Thing, dt: number): void {
    const landing = this.findLanding(thing);
    if (!landing) {
      return;
    }
    const { x, y } = thing.position;
    const wayX = landing.position.x - x;
    if (Math.abs(wayX) > SLIDE_SPEED * dt) {
      this.move(thing, new Vector2(x + clamp(wayX, -SLIDE_SPEED * dt, SLIDE_SPEED * dt), y));
      return;
    }
    thing.fallSpeed += MRPHConstants.GRAVITY * dt;
    const nextY = y - thing.fallSpeed * dt;
    this.move(thing, new Vector2(landing.position.x, Math.max(nextY, landing.position.y)));
    if (nextY <= landing.position.y) {
      thing.fallSpeed = 0;
      thing.supportProperty.value = landing.support;
    }
  }

  /** The highest that would be under the thing's middle, were that at x. */
  findSupport(thing: Thing, x: number): Landing {
    const { things, burners } = this.contents;
    let landing: Landing = { support: 'table', position: new Vector2(x, 0) };
    for (const support of [...burners, ...things]) {
      const { minX, maxX, maxY, centerX } = support.bounds;
      const y = support instanceof Beaker ? support.floorY : maxY;
      const isUnder = x >= minX && x <= maxX && y <= thing.position.y + EPSILON;
      if (isUnder && y > landing.position.y && !(support instanceof Beaker && thing instanceof Beaker)) {
        landing = { support, position: new Vector2(centerX, y) };
      }
    }
    return landing;
  }

  /** The nearest place with a free fall to it; null while others, still in the air, block them all. */
  private findLanding(thing: Thing): Landing | null {
    const { room, things } = this.contents;
    // What falls above lands later. Were it in the way, the two could dodge each other forever.
    const later = things.filter((other) => other.isLoose && other.position.y > thing.position.y);
    const { movers, obstacles } = this.sortSolids(thing, later);
    const isFree = ({ position }: Landing) => {
      const { x, y } = position.minus(thing.position);
      return movers.every((mover) => {
        const shaft = mover.shiftedX(x).setMinY(mover.minY + y);
        const isOverTable = shaft.minX > room.minX - EPSILON && shaft.maxX < room.maxX + EPSILON;
        return isOverTable && !overlapsAny(shaft, obstacles);
      });
    };
    for (let distance = 0; distance < room.width; distance += SEARCH_STEP) {
      const landing = [distance, -distance].map((dx) => this.findSupport(thing, thing.position.x + dx)).find(isFree);
      if (landing) {
        return landing;
      }
    }
    return null;
  }

  /** The thing, what it carries, and what that carries. */
  private withLoad(thing: Thing): Thing[] {
    const carried = this.contents.things.filter((other) => other.isStackedUpon(thing));
    return [thing, ...carried.flatMap((other) => this.withLoad(other))];
  }

  private sortSolids(thing: Thing, ignored: Thing[] = []): { movers: Bounds2[]; obstacles: Bounds2[] } {
    const { things, burners } = this.contents;
    const load = this.withLoad(thing);
    const passable = [thing, ...ignored].flatMap((each) => this.withLoad(each));
    const others = things.filter((other) => !passable.includes(other));
    return {
      movers: load.flatMap(solidsOf),
      obstacles: [...others.flatMap(solidsOf), ...burners.map(({ bounds }) => bounds)],
    };
  }
}

function overlapsAny(solid: Bounds2, obstacles: Bounds2[]): boolean {
  return obstacles.some((obstacle) => rectangles.overlap(solid, obstacle));
}

function solidsOf({ relativePositionTestingBoundsList, position }: Thing): Bounds2[] {
  return relativePositionTestingBoundsList.map((solid) => solid.shifted(position.x, position.y));
}

export default Tabletop;
