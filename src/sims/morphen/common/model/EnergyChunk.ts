// A token for a fixed amount of energy. Chunks follow the energy and never drive it.

import Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type EnergyType from '#sims/morphen/common/model/EnergyType';
import morphen from '#sims/morphen/morphen';

class EnergyChunk {
  energyType: EnergyType;
  readonly positionProperty: Property<Vector2>;
  readonly zPositionProperty = new NumberProperty(0);
  readonly velocity = new Vector2(0, 0);
  readonly visibleProperty: ReadOnlyProperty<boolean>;

  /** Under 1 while it fades into its surroundings, or out of them. */
  opacity = 1;
  /** Which place it has in the slice that holds it; −1 for none. */
  placeNumber = -1;

  constructor(energyType: EnergyType, position: Vector2, visibleProperty: ReadOnlyProperty<boolean>) {
    this.energyType = energyType;
    this.positionProperty = new Property(position);
    this.visibleProperty = visibleProperty;
  }

  get position(): Vector2 {
    return this.positionProperty.value;
  }

  translate(dx: number, dy: number): void {
    this.positionProperty.value = this.position.plusXY(dx, dy);
  }

  /** Goes straight toward a point, and returns the distance that is left. */
  moveToward(point: Vector2, speed: number, dt: number): number {
    const distance = point.distance(this.position);
    if (distance <= speed * dt) {
      this.velocity.setXY(0, 0);
      this.positionProperty.value = point;
      return 0;
    }
    this.velocity.set(point).subtract(this.position).setMagnitude(speed);
    this.translate(this.velocity.x * dt, this.velocity.y * dt);
    return distance - speed * dt;
  }
}

morphen.register('EnergyChunk', EnergyChunk);
export default EnergyChunk;
