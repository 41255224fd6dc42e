// A weight with a hook. It stands at its home on the floor, is carried, or hangs on a spring, which then moves it and
// keeps the account of its energy.
import QorvioObject from '#fennick/QorvioObject';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import bouncel from '#sims/bouncel/bouncel';
import { MassIO } from '#sims/bouncel/wrapperTypes';

export interface MassKind {
  mass: number;
  /** With the hook. */
  height: number;
  color: 'gold' | 'red' | 'steel';
}

// In m/s. The way home is tidying up, not physics.
const HOMING_SPEED = 6;

class Mass extends QorvioObject {
  protected static override readonly qorvioDefaults = { qorvioType: MassIO };

  readonly massProperty: NumberProperty;
  readonly height: number = 0;
  readonly color: MassKind['color'];
  readonly home: Vector2;

  /** Of the top of its hook. */
  readonly positionProperty: Property<Vector2>;
  readonly verticalVelocityProperty = new NumberProperty(0);
  readonly isHeldProperty = new BooleanProperty(false);

  readonly kineticEnergyProperty = new NumberProperty(0);
  readonly gravitationalEnergyProperty = new NumberProperty(0);
  readonly elasticEnergyProperty = new NumberProperty(0);
  readonly thermalEnergyProperty = new NumberProperty(0);
  /** It includes thermal energy. */
  readonly totalEnergyProperty = new NumberProperty(0);
  readonly initialTotalEnergyProperty = new NumberProperty(0);

  constructor({ mass, height, color }: MassKind, homeX: number) {
    super();
    this.massProperty = new NumberProperty(mass);
    this.height = height;
    this.color = color;
    this.home = new Vector2(homeX, height);
    this.positionProperty = new Property(this.home);
  }

  headHome(dt: number): void {
    const position = this.positionProperty.value;
    if (position !== this.home) {
      const share = (HOMING_SPEED * dt) / position.distance(this.home);
      this.positionProperty.value = share < 1 ? position.blend(this.home, share) : this.home;
    }
  }

  reset(): void {
    this.isHeldProperty.reset();
    this.positionProperty.reset();
    this.verticalVelocityProperty.reset();
  }
}

bouncel.register('Mass', Mass);
export default Mass;
