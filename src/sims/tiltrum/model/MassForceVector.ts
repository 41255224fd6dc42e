// The weight of a mass on the plank, in newtons, and the point where it acts.
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';

export interface ForceVector {
  origin: Vector2;
  vector: Vector2;
}

class MassForceVector {
  static readonly GRAVITY = 9.8;

  readonly mass: Mass;
  readonly forceVectorProperty: Property<ForceVector>;

  constructor(mass: Mass) {
    this.mass = mass;
    this.forceVectorProperty = new Property(weightOf(mass));
  }

  update(): void {
    this.forceVectorProperty.value = weightOf(this.mass);
  }

  /** Its size would give a mystery away. */
  isObfuscated(): boolean {
    return this.mass.isMystery;
  }
}

function weightOf({ position, massValue }: Mass): ForceVector {
  return { origin: position.copy(), vector: new Vector2(0, -massValue * MassForceVector.GRAVITY) };
}

tiltrum.register('MassForceVector', MassForceVector);
export default MassForceVector;
