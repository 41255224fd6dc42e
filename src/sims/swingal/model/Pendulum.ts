// A point mass on a massless rod, with friction in proportion to its speed:
//
//   θ″ = −(g/L)·sin θ − (b/m)·θ′        potential energy mgL(1 − cos θ)        thermal power bL²θ′²
//
// θ is 0 straight down, and grows counterclockwise. A rod, unlike a string, lets the bob go over the top.
import lengthPattern from 'string!SWINGAL/lengthPattern';
import massPattern from 'string!SWINGAL/massPattern';
import Range from '#mox/Range';
import { moduloBetweenUp, roundSymmetric, toDegrees, toRadians } from '#mox/scalars';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import Quantity from '#sims/common/Quantity';
import rungeKutta, { type Law } from '#sims/common/rungeKutta';
import swingal from '#sims/swingal/swingal';

export interface Surroundings {
  readonly gravityProperty: ReadOnlyProperty<number>;
  readonly frictionProperty: ReadOnlyProperty<number>;
}

// As a share of mgL: a swing of 0.03°. With less, friction brings the bob to rest, or it would creep for ever.
const LEAST_ENERGY = 1e-7;

// The places of θ, θ′ and the thermal energy in the state.
const [ANGLE, VELOCITY, HEAT] = [0, 1, 2];

class Pendulum {
  /** In degrees. Straight up it would balance. */
  static readonly DRAG_RANGE = new Range(-175, 175);

  /** 1 or 2. */
  readonly number: number = 0;
  readonly lengthProperty: Quantity;
  readonly massProperty: Quantity;
  readonly isHeldProperty = new BooleanProperty(false);

  /** In degrees, from −180 to 180. */
  readonly angleProperty = new NumberProperty(0);
  readonly kineticEnergyProperty = new NumberProperty(0);
  readonly potentialEnergyProperty = new NumberProperty(0);
  readonly thermalEnergyProperty = new NumberProperty(0);
  readonly totalEnergyProperty = new NumberProperty(0);
  /** The total as the last grab, stop or change left it. */
  readonly initialTotalEnergyProperty = new NumberProperty(0);

  /** A pass through the bottom: its direction, and how long before the end of the present step it was. */
  readonly passedEmitter = new Emitter<[direction: number, timeAgo: number]>();
  /** The swing has become another one: by a grab, a stop or a changed control. */
  readonly disturbedEmitter = new Emitter();

  private readonly surroundings: Surroundings;
  private readonly state = [0, 0, 0];

  constructor(number: number, length: number, surroundings: Surroundings) {
    this.number = number;
    this.surroundings = surroundings;
    this.lengthProperty = new Quantity(length, {
      label: this.name(lengthPattern),
      unit: 'm',
      range: [0.2, 1.25],
      step: 0.01,
    });
    this.massProperty = new Quantity(1, { label: this.name(massPattern), unit: 'kg', range: [0.2, 2], step: 0.1 });

    for (const property of [this.lengthProperty, this.massProperty, surroundings.gravityProperty]) {
      property.lazyLink(() => this.begin());
    }
    surroundings.frictionProperty.lazyLink(() => this.disturbedEmitter.emit());
    this.isHeldProperty.lazyLink((isHeld) => isHeld && this.placeAt(this.angleProperty.value));
  }

  get isMoving(): boolean {
    return !this.isHeldProperty.value && (this.state[ANGLE] !== 0 || this.state[VELOCITY] !== 0);
  }

  /** Fills this pendulum's number into a pattern. */
  name(pattern: string): string {
    return StringUtils.fillIn(pattern, { number: this.number });
  }

  /** At rest, on the nearest whole degree that a hand can give. */
  placeAt(degrees: number): void {
    this.state[ANGLE] = toRadians(Pendulum.DRAG_RANGE.constrainValue(roundSymmetric(degrees)));
    this.state[VELOCITY] = 0;
    this.begin();
  }

  stop(): void {
    this.placeAt(0);
  }

  /** One step. The properties follow at `publish`. */
  advance(h: number): void {
    if (!this.isMoving) {
      return;
    }
    const { state } = this;
    const before = state[ANGLE];
    rungeKutta(state, h, this.law);
    const after = state[ANGLE];

    if (Math.abs(after) > Math.PI) {
      state[ANGLE] = moduloBetweenUp(after, -Math.PI, Math.PI);
    } else if (before !== 0 && before * after <= 0) {
      this.passedEmitter.emit(Math.sign(after - before), (h * after) / (after - before));
    }

    if (this.surroundings.frictionProperty.value > 0) {
      const energy = this.kineticEnergy + this.potentialEnergy;
      if (energy < LEAST_ENERGY * this.energyAtRightAngle) {
        state[HEAT] += energy;
        state[ANGLE] = 0;
        state[VELOCITY] = 0;
      }
    }
  }

  publish(): void {
    const { kineticEnergy, potentialEnergy } = this;
    const thermalEnergy = this.state[HEAT];
    this.angleProperty.value = toDegrees(this.state[ANGLE]);
    this.kineticEnergyProperty.value = kineticEnergy;
    this.potentialEnergyProperty.value = potentialEnergy;
    this.thermalEnergyProperty.value = thermalEnergy;
    this.totalEnergyProperty.value = kineticEnergy + potentialEnergy + thermalEnergy;
  }

  reset(): void {
    this.isHeldProperty.reset();
    this.lengthProperty.reset();
    this.massProperty.reset();
    this.stop();
  }

  private get energyAtRightAngle(): number {
    return this.massProperty.value * this.surroundings.gravityProperty.value * this.lengthProperty.value;
  }

  private get potentialEnergy(): number {
    return this.energyAtRightAngle * (1 - Math.cos(this.state[ANGLE]));
  }

  private get kineticEnergy(): number {
    return (this.massProperty.value * (this.lengthProperty.value * this.state[VELOCITY]) ** 2) / 2;
  }

  /** Starts the account of energy anew. */
  private begin(): void {
    this.state[HEAT] = 0;
    this.publish();
    this.initialTotalEnergyProperty.value = this.totalEnergyProperty.value;
    this.disturbedEmitter.emit();
  }

  private readonly law: Law = (state, slopes) => {
    const angle = state[ANGLE];
    const velocity = state[VELOCITY];
    const length = this.lengthProperty.value;
    const mass = this.massProperty.value;
    const gravity = this.surroundings.gravityProperty.value;
    const friction = this.surroundings.frictionProperty.value;

    slopes[ANGLE] = velocity;
    slopes[VELOCITY] = -(gravity / length) * Math.sin(angle) - (friction / mass) * velocity;
    slopes[HEAT] = friction * (length * velocity) ** 2;
  };
}

swingal.register('Pendulum', Pendulum);
export default Pendulum;
