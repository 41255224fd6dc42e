// A pressure gauge. It measures at its tip, and disturbs nothing.
import { roundToInterval } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Pool from '#sims/depthra/model/Pool';

// In meters. The tip stands on whole centimeters, as its depth is shown.
const GRID = 0.01;

// A tip this little under the floor rests on it. Less: no finger finds the floor. More: a key's step cannot pass it.
const FLOOR_GRIP = 0.09;

class Gauge {
  /** Of the tip. */
  readonly positionProperty: Property<Vector2>;
  /** Null in rock. */
  readonly pressureProperty = new Property<number | null>(null);
  /** Under the fluid's surface. Null in air and in rock. */
  readonly depthProperty = new Property<number | null>(null);

  constructor(position: Vector2) {
    this.positionProperty = new Property(position);
  }

  moveTo(point: Vector2): void {
    const [x, y] = [roundToInterval(point.x, GRID), roundToInterval(point.y, GRID)];
    const isOnFloor = x >= 0 && x <= Pool.WIDTH && y < Pool.FLOOR && y >= Pool.FLOOR - FLOOR_GRIP;
    this.positionProperty.value = new Vector2(x, isOnFloor ? Pool.FLOOR : y);
  }

  reset(): void {
    this.positionProperty.reset();
  }
}

export default Gauge;
