// A massless spring, and the motion of the mass that hangs on it:
//
//   m·x″ = −kx − mg − c·x′
//
// x is the displacement from the natural length, upward. Each step is the exact solution. The floor and the closed coils
// stop the mass dead. Thermal energy is what the other kinds lack of the initial total, so it takes up such a blow too.
import springConstantPattern from 'string!BOUNCEL/springConstantPattern';
import QorvioObject from '#fennick/QorvioObject';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import bouncel from '#sims/bouncel/bouncel';
import type Mass from '#sims/bouncel/model/Mass';
import oscillate from '#sims/bouncel/model/oscillate';
import PeriodTrace from '#sims/bouncel/model/PeriodTrace';
import { SpringIO } from '#sims/bouncel/wrapperTypes';
import Quantity from '#sims/common/Quantity';

export interface SpringState {
  displacement: number;
  gravity: number;
  dampingCoefficient: number;
  position: Vector2;
  naturalRestingLength: number;
  mass: Mass | null;
  springConstant: number;
  thickness: number;
}

const { BEAM_HEIGHT, HOOK_CENTER, CLOSED_DISPLACEMENT } = BouncelConstants;

// In meters. A damped swing that is smaller is stopped, or it would go on unseen for ever.
const LEAST_AMPLITUDE = 1e-4;

class Spring extends QorvioObject {
  protected static override readonly qorvioDefaults = { qorvioType: SpringIO };

  /** 1 or 2. */
  readonly number: number = 0;
  /** Of its upper end. */
  readonly positionProperty: Property<Vector2>;
  readonly naturalRestingLengthProperty = new NumberProperty(0.5);
  readonly springConstantProperty: Quantity;
  /** Of the wire, in view units. */
  readonly thicknessProperty = new NumberProperty(1);
  readonly gravityProperty: Property<number>;
  readonly dampingCoefficientProperty: Property<number>;

  readonly massAttachedProperty = new Property<Mass | null>(null);
  readonly displacementProperty = new NumberProperty(0);
  readonly massEquilibriumDisplacementProperty = new NumberProperty(0);
  /** The heights of its lower end: in equilibrium, and where gravitational energy is 0. */
  readonly equilibriumYPositionProperty = new NumberProperty(0);
  readonly zeroYPositionProperty = new NumberProperty(0);

  readonly animatingProperty = new BooleanProperty(false);
  readonly buttonEnabledProperty = new BooleanProperty(false);
  readonly periodTraceVisibilityProperty = new BooleanProperty(false);
  readonly periodTrace = new PeriodTrace();

  // The state between two calls of `publish`.
  private displacement = 0;
  private velocity = 0;

  constructor(number: number, x: number, gravityProperty: Property<number>, dampingProperty: Property<number>) {
    super();
    this.number = number;
    this.positionProperty = new Property(new Vector2(x, BEAM_HEIGHT));
    this.gravityProperty = gravityProperty;
    this.dampingCoefficientProperty = dampingProperty;
    this.springConstantProperty = new Quantity(25, {
      label: StringUtils.fillIn(springConstantPattern, { number }),
      unit: 'N/m',
      range: [20, 80],
      step: 1,
    });

    this.springConstantProperty.lazyLink(() => this.begin());
    gravityProperty.lazyLink(() => this.begin());
    dampingProperty.lazyLink(() => this.periodTrace.forgetPasses());
    this.begin();
  }

  /** The height of its lower end without a load. */
  get naturalYPosition(): number {
    return this.positionProperty.value.y - this.naturalRestingLengthProperty.value;
  }

  /** Puts a mass on it, at rest and as near to that displacement as floor and coils allow. Null leaves it free. */
  hang(mass: Mass | null, displacement = 0): void {
    this.massAttachedProperty.value = mass;
    this.displacement = mass ? clamp(displacement, this.floorDisplacement(mass), CLOSED_DISPLACEMENT) : 0;
    this.velocity = 0;
    this.begin();
  }

  /** Brings the mass to rest in equilibrium. Its swing becomes thermal energy. */
  stopSpring(): void {
    const mass = this.massAttachedProperty.value;
    if (mass) {
      mass.initialTotalEnergyProperty.value = mass.totalEnergyProperty.value;
      this.displacement = this.massEquilibriumDisplacementProperty.value;
      this.velocity = 0;
      this.setAnimating(false);
      this.publish();
    }
  }

  /** One step. The properties follow at `publish`. */
  advance(h: number): void {
    const mass = this.massAttachedProperty.value;
    const before = this.displacement;
    if (mass && this.animatingProperty.value) {
      this.move(mass, h);
    }
    const equilibrium = this.massEquilibriumDisplacementProperty.value;
    this.periodTrace.advance(h, before - equilibrium, this.displacement - equilibrium);
    if (this.periodTraceVisibilityProperty.value) {
      this.periodTrace.record(this.naturalYPosition + this.displacement);
    }
  }

  publish(): void {
    const mass = this.massAttachedProperty.value;
    this.displacementProperty.value = this.displacement;
    this.periodTrace.publish();
    if (!mass) {
      return;
    }
    const { x } = this.positionProperty.value;
    const y = this.naturalYPosition + this.displacement + HOOK_CENTER;
    const position = mass.positionProperty.value;
    if (position.x !== x || position.y !== y) {
      mass.positionProperty.value = new Vector2(x, y);
    }
    mass.verticalVelocityProperty.value = this.velocity;

    const energy = this.publishMechanicalEnergy(mass);
    mass.thermalEnergyProperty.value = Math.max(0, mass.initialTotalEnergyProperty.value - energy);
    mass.totalEnergyProperty.value = energy + mass.thermalEnergyProperty.value;
  }

  getSpringState(): SpringState {
    return {
      displacement: this.displacementProperty.value,
      gravity: this.gravityProperty.value,
      dampingCoefficient: this.dampingCoefficientProperty.value,
      position: this.positionProperty.value,
      naturalRestingLength: this.naturalRestingLengthProperty.value,
      mass: this.massAttachedProperty.value,
      springConstant: this.springConstantProperty.value,
      thickness: this.thicknessProperty.value,
    };
  }

  /** A state holds no velocity, so the mass starts from rest. */
  setSpringState(state: SpringState): void {
    this.displacement = state.displacement;
    this.displacementProperty.value = state.displacement;
    this.gravityProperty.value = state.gravity;
    this.dampingCoefficientProperty.value = state.dampingCoefficient;
    this.positionProperty.value = state.position;
    this.naturalRestingLengthProperty.value = state.naturalRestingLength;
    this.massAttachedProperty.value = state.mass;
    this.springConstantProperty.value = state.springConstant;
    this.thicknessProperty.value = state.thickness;
    this.hang(state.mass, state.displacement);
  }

  /** Leaves the thickness as it is. */
  reset(): void {
    this.buttonEnabledProperty.reset();
    this.gravityProperty.reset();
    this.displacementProperty.reset();
    this.dampingCoefficientProperty.reset();
    this.positionProperty.reset();
    this.naturalRestingLengthProperty.reset();
    this.massAttachedProperty.reset();
    this.springConstantProperty.reset();
    this.animatingProperty.reset();
    this.massEquilibriumDisplacementProperty.reset();
    this.periodTraceVisibilityProperty.reset();
    this.hang(null);
  }

  /** Starts a new swing from the present state: its equilibrium, its lowest point and its total energy. */
  private begin(): void {
    const mass = this.massAttachedProperty.value;
    const weight = mass ? mass.massProperty.value * this.gravityProperty.value : 0;
    const equilibrium = -weight / this.springConstantProperty.value;
    this.massEquilibriumDisplacementProperty.value = equilibrium;
    this.equilibriumYPositionProperty.value = this.naturalYPosition + equilibrium;

    const amplitude = mass ? this.amplitudeOf(mass) : 0;
    if (mass) {
      const lowest = Math.max(equilibrium - amplitude, this.floorDisplacement(mass));
      this.zeroYPositionProperty.value = this.naturalYPosition + lowest;
      mass.initialTotalEnergyProperty.value = this.publishMechanicalEnergy(mass);
    }
    this.setAnimating(amplitude > 0 && !mass?.isHeldProperty.value);
    this.periodTrace.forgetPasses();
    this.publish();
  }

  private move(mass: Mass, h: number): void {
    const m = mass.massProperty.value;
    const k = this.springConstantProperty.value;
    const c = this.dampingCoefficientProperty.value;
    const equilibrium = this.massEquilibriumDisplacementProperty.value;
    const { u, v } = oscillate(this.displacement - equilibrium, this.velocity, k / m, c / (2 * m), h);
    const free = equilibrium + u;
    this.displacement = clamp(free, this.floorDisplacement(mass), CLOSED_DISPLACEMENT);
    this.velocity = this.displacement === free ? v : 0;

    if (c > 0 && this.amplitudeOf(mass) < LEAST_AMPLITUDE) {
      this.stopSpring();
    }
  }

  /** Returns the sum of the three. */
  private publishMechanicalEnergy(mass: Mass): number {
    const height = this.naturalYPosition + this.displacement - this.zeroYPositionProperty.value;
    const kinetic = (mass.massProperty.value * this.velocity ** 2) / 2;
    const gravitational = mass.massProperty.value * this.gravityProperty.value * height;
    const elastic = (this.springConstantProperty.value * this.displacement ** 2) / 2;
    mass.kineticEnergyProperty.value = kinetic;
    mass.gravitationalEnergyProperty.value = gravitational;
    mass.elasticEnergyProperty.value = elastic;
    return kinetic + gravitational + elastic;
  }

  /** Of the swing that the present state would give without damping. */
  private amplitudeOf(mass: Mass): number {
    const offset = this.displacement - this.massEquilibriumDisplacementProperty.value;
    return Math.sqrt(offset ** 2 + (mass.massProperty.value * this.velocity ** 2) / this.springConstantProperty.value);
  }

  private floorDisplacement(mass: Mass): number {
    return mass.height - HOOK_CENTER - this.naturalYPosition;
  }

  private setAnimating(isAnimating: boolean): void {
    this.animatingProperty.value = isAnimating;
    this.buttonEnabledProperty.value = isAnimating;
  }
}

bouncel.register('Spring', Spring);
export default Spring;
