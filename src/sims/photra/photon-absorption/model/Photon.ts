// One photon. It flies straight, and slowly enough to be watched.
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import photra from '#sims/photra/photra';

// Picometers a second.
const SPEED = 600;

class Photon {
  /** In meters. */
  readonly wavelength: number = 0;
  readonly locationProperty: Property<Vector2>;
  readonly velocity: Vector2;

  constructor(wavelength: number, location: Vector2, direction = 0) {
    this.wavelength = wavelength;
    this.locationProperty = new Property(location);
    this.velocity = Vector2.createPolar(SPEED, direction);
  }

  step(dt: number): void {
    this.locationProperty.value = this.locationProperty.value.plusXY(this.velocity.x * dt, this.velocity.y * dt);
  }
}

photra.register('Photon', Photon);
export default Photon;
