// A point charge, which stays where it is put.
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';

class ChargedParticle {
  /** In nanocoulombs. */
  readonly charge: number = 0;
  readonly positionProperty: Property<Vector2>;

  constructor(charge: number, position: Vector2) {
    this.charge = charge;
    this.positionProperty = new Property(position);
  }

  get position(): Vector2 {
    return this.positionProperty.value;
  }
}

export default ChargedParticle;
