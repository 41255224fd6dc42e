// A proton, a neutron or an electron. Whoever keeps it sets its destination, and it glides there unless it is held.
import Vector2 from '#mox/Vector2';
import nuklo from '#nuklo/nuklo';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';

export type ParticleType = 'proton' | 'neutron' | 'electron';

// The speed is LEAST_SPEED + RATE × the distance left. With a lower least speed, a particle lags behind a trembling
// nucleus; with a higher rate, the eye loses it on its way.
const LEAST_SPEED = 140;
const RATE = 6;

class Particle {
  static readonly TYPES: readonly ParticleType[] = ['proton', 'neutron', 'electron'];

  readonly type: ParticleType;
  readonly positionProperty = new Property(Vector2.ZERO, { useDeepEquality: true });
  readonly userControlledProperty = new BooleanProperty(false);
  destination = Vector2.ZERO;

  /** There while the particle is in an atom. */
  declare particleAtomRemovalListener?: (isUserControlled: boolean) => void;

  constructor(type: ParticleType) {
    this.type = type;
  }

  step(dt: number): void {
    const position = this.positionProperty.value;
    const distance = position.distance(this.destination);
    if (distance === 0 || this.userControlledProperty.value) {
      return;
    }
    const left = (distance + LEAST_SPEED / RATE) * Math.exp(-RATE * dt) - LEAST_SPEED / RATE;
    this.positionProperty.value = left > 0 ? this.destination.blend(position, left / distance) : this.destination;
  }

  arrive(): void {
    this.positionProperty.value = this.destination;
  }
}

nuklo.register('Particle', Particle);
export default Particle;
