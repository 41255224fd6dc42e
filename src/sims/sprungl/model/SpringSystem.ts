// Springs between a wall and a robot arm, in SI units, positive to the right. Together they act as one spring of
// constant k, always at rest: the applied force is F = kx, the spring force −F, and the stored energy E = ½kx². Springs
// have no mass, and never leave their elastic range.
//
// Only the spring constants and one driven value, F or x, are stored. All else is derived from them, so a new constant
// keeps the driven value, and rounding cannot make F, x and the arm chase one another.
import appliedForceString from 'string!SPRUNGL/appliedForce';
import displacementString from 'string!SPRUNGL/displacement';
import metersString from 'string!SPRUNGL/meters';
import newtonsString from 'string!SPRUNGL/newtons';
import newtonsPerMeterString from 'string!SPRUNGL/newtonsPerMeter';
import Range from '#mox/Range';
import type RangeWithValue from '#mox/RangeWithValue';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Quantity, { type QuantityOptions } from '#sims/common/Quantity';
import RoboticArm from '#sims/sprungl/model/RoboticArm';
import sprungl from '#sims/sprungl/sprungl';

/** The range that is given says which value is driven. */
export type Drive = { appliedForceRange: RangeWithValue } | { displacementRange: RangeWithValue };

/** One of the springs of a system that has two. */
export interface Spring {
  readonly springConstantProperty: Quantity;
  readonly displacementProperty: ReadOnlyProperty<number>;
  /** At its right end. */
  readonly springForceProperty: ReadOnlyProperty<number>;
}

const ARM_RIGHT = 2.75;

class SpringSystem {
  /** Of every system at rest, in meters. */
  static readonly LENGTH = 1.3;

  readonly drivenProperty: Quantity;
  readonly equivalentConstantProperty: ReadOnlyProperty<number>;
  readonly appliedForceProperty: ReadOnlyProperty<number>;
  readonly springForceProperty: ReadOnlyProperty<number>;
  readonly displacementProperty: ReadOnlyProperty<number>;
  readonly energyProperty: ReadOnlyProperty<number>;
  /** How far one step of the driven value moves the arm. */
  readonly armStepProperty: ReadOnlyProperty<number>;
  readonly armRangeProperty: ReadOnlyProperty<Range>;
  readonly roboticArm = new RoboticArm({ left: SpringSystem.LENGTH, right: ARM_RIGHT });

  private readonly constants: readonly Quantity[];
  private readonly isForceDriven: boolean;

  /** `combine` gives the constant of the whole from those of the springs. */
  constructor(constants: readonly Quantity[], combine: (...constants: number[]) => number, drive: Drive) {
    const isForceDriven = 'appliedForceRange' in drive;
    const driven = isForceDriven
      ? createQuantity(drive.appliedForceRange, { label: appliedForceString, unit: newtonsString, step: 1 })
      : createQuantity(drive.displacementRange, { label: displacementString, unit: metersString, step: 0.01 });
    this.constants = constants;
    this.isForceDriven = isForceDriven;
    this.drivenProperty = driven;
    this.equivalentConstantProperty = new DerivedProperty<number, number[]>(constants, combine);

    const derive = (law: (value: number, k: number) => number) =>
      new DerivedProperty([driven, this.equivalentConstantProperty], law);
    const forceAt = (value: number, k: number) => (isForceDriven ? value : k * value);
    const displacementAt = (value: number, k: number) => (isForceDriven ? value / k : value);
    this.appliedForceProperty = derive(forceAt);
    this.springForceProperty = derive((value, k) => -forceAt(value, k));
    this.displacementProperty = derive(displacementAt);
    this.energyProperty = derive((value, k) => (k * displacementAt(value, k) ** 2) / 2);

    const armAt = (value: number, k: number) => SpringSystem.LENGTH + displacementAt(value, k);
    const { step, range } = driven;
    const stiffness = [this.equivalentConstantProperty] as const;
    this.armStepProperty = new DerivedProperty(stiffness, (k) => displacementAt(step, k));
    this.armRangeProperty = new DerivedProperty(stiffness, (k) => new Range(armAt(range.min, k), armAt(range.max, k)));

    this.displacementProperty.link((x) => this.roboticArm.leftProperty.set(SpringSystem.LENGTH + x));
  }

  /** The arm goes as near to that place as the driven value's step and range allow. */
  moveArmTo(left: number): void {
    const x = left - SpringSystem.LENGTH;
    const wanted = this.isForceDriven ? this.equivalentConstantProperty.value * x : x;
    this.drivenProperty.value = this.drivenProperty.constrain(wanted);
  }

  reset(): void {
    for (const quantity of [...this.constants, this.drivenProperty]) {
      quantity.reset();
    }
  }

  protected static createConstant(label: string, range: RangeWithValue): Quantity {
    return createQuantity(range, { label, unit: newtonsPerMeterString, step: 10 });
  }
}

function createQuantity(range: RangeWithValue, options: Omit<QuantityOptions, 'range'>): Quantity {
  return new Quantity(range.defaultValue, { ...options, range });
}

sprungl.register('SpringSystem', SpringSystem);
export default SpringSystem;
