// Springs on a beam, and the masses that are carried to them and hooked on. Both screens have this model.
import customString from 'string!BOUNCEL/custom';
import dampingString from 'string!BOUNCEL/damping';
import earthString from 'string!BOUNCEL/earth';
import jupiterString from 'string!BOUNCEL/jupiter';
import moonString from 'string!BOUNCEL/moon';
import type Vector2 from '#mox/Vector2';
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import bouncel from '#sims/bouncel/bouncel';
import Mass, { type MassKind } from '#sims/bouncel/model/Mass';
import Spring from '#sims/bouncel/model/Spring';
import Clock from '#sims/common/Clock';
import GravityBody from '#sims/common/gravity/GravityBody';
import GravityChoice from '#sims/common/gravity/GravityChoice';
import Quantity from '#sims/common/Quantity';

// A taller mass would stand on the floor before the softest spring carries it under the strongest gravity.
const SMALL: MassKind = { mass: 0.25, height: 0.2, color: 'gold' };
const MEDIUM: MassKind = { mass: 0.5, height: 0.225, color: 'red' };
const LARGE: MassKind = { mass: 1, height: 0.25, color: 'steel' };

// From a free spring's end, and sideways from a spring. The second is the larger, or a mass would flicker between both.
const HOOK_DISTANCE = 0.15;
const UNHOOK_DISTANCE = 0.2;

// A coil's constant grows with the fourth power of its wire's thickness. This is the thickness for 1 N/m.
const UNIT_THICKNESS = 2;

class BouncelModel {
  readonly bodies = [
    new GravityBody('moon', moonString),
    new GravityBody('earth', earthString),
    new GravityBody('jupiter', jupiterString),
    new GravityBody('custom', customString),
  ];
  readonly gravityChoice = new GravityChoice(this.bodies);
  readonly dampingProperty = new Quantity(0.2, { label: dampingString, unit: 'N·s/m', range: [0, 6], step: 0.1 });

  readonly springs: readonly Spring[];
  readonly masses: readonly Mass[];

  readonly clock = new Clock(
    1 / 240,
    (h) => {
      for (const spring of this.springs) {
        spring.advance(h);
      }
    },
    () => {
      for (const spring of this.springs) {
        spring.publish();
      }
    },
  );

  /** For each mass that was grabbed on a spring: where it hung. */
  private readonly grabPlaces = new Map<Mass, { spring: Spring; displacement: number }>();

  /** With a spring at each of the `places`. The masses stand at the `homes`, the lightest first. */
  constructor(places: readonly number[], homes: readonly number[] = [0.38, 0.63, 0.91, 1.26]) {
    this.masses = [SMALL, SMALL, MEDIUM, LARGE].map((kind, index) => new Mass(kind, homes[index]));
    const { gravityProperty } = this.gravityChoice;
    this.springs = places.map((x, index) => new Spring(index + 1, x, gravityProperty, this.dampingProperty));
    for (const { springConstantProperty, thicknessProperty } of this.springs) {
      springConstantProperty.link((constant) => thicknessProperty.set(UNIT_THICKNESS * constant ** 0.25));
    }
    this.hangFirstMass();
  }

  springOf(mass: Mass | null): Spring | null {
    for (const spring of this.springs) {
      if (spring.massAttachedProperty.value === mass) {
        return spring;
      }
    }
    return null;
  }

  grab(mass: Mass): void {
    const spring = this.springOf(mass);
    mass.isHeldProperty.value = true;
    if (spring) {
      const displacement = spring.displacementProperty.value;
      this.grabPlaces.set(mass, { spring, displacement });
      spring.hang(mass, displacement);
    }
  }

  /** The hand wants the top of the hook here. On a spring, the mass follows only up and down. */
  drag(mass: Mass, wanted: Vector2): void {
    const position = wanted.copy().setY(Math.max(wanted.y, mass.height));
    let spring = this.springOf(mass);
    if (spring && Math.abs(position.x - spring.positionProperty.value.x) > UNHOOK_DISTANCE) {
      spring.hang(null);
      spring = null;
    }
    spring ??= this.findFreeSpringAt(position);
    if (spring) {
      spring.hang(mass, position.y - BouncelConstants.HOOK_CENTER - spring.naturalYPosition);
    } else {
      mass.positionProperty.value = position;
    }
  }

  /** A drag that was broken off puts the mass back where it hung, unless another has taken its place. */
  release(mass: Mass, wasBrokenOff = false): void {
    const place = this.grabPlaces.get(mass);
    const spring = this.springOf(mass);
    this.grabPlaces.delete(mass);
    mass.isHeldProperty.value = false;

    if (wasBrokenOff && place && (place.spring === spring || !place.spring.massAttachedProperty.value)) {
      spring?.hang(null);
      place.spring.hang(mass, place.displacement);
    } else {
      spring?.hang(mass, spring.displacementProperty.value);
    }
  }

  /** Takes a mass off, or lets it go at the natural length of a free spring. If none is free, the last gives up its mass. */
  toggleHook(mass: Mass): void {
    const spring = this.springOf(mass);
    if (spring) {
      spring.hang(null);
    } else {
      (this.springOf(null) ?? this.springs[this.springs.length - 1]).hang(mass);
    }
  }

  step(dt: number): void {
    for (const mass of this.masses) {
      if (!mass.isHeldProperty.value && !this.springOf(mass)) {
        mass.headHome(dt);
      }
    }
    this.clock.step(dt);
  }

  reset(): void {
    this.grabPlaces.clear();
    for (const part of [...this.springs, ...this.masses, this.gravityChoice, this.clock]) {
      part.reset();
    }
    this.hangFirstMass();
  }

  private hangFirstMass(): void {
    const [spring] = this.springs;
    spring.hang(this.masses[2]);
    spring.hang(this.masses[2], spring.massEquilibriumDisplacementProperty.value);
  }

  private findFreeSpringAt(position: Vector2): Spring | null {
    const isInReach = ({ massAttachedProperty, positionProperty, naturalYPosition }: Spring) =>
      !massAttachedProperty.value && position.distanceXY(positionProperty.value.x, naturalYPosition) <= HOOK_DISTANCE;
    return this.springs.find(isInReach) ?? null;
  }
}

bouncel.register('BouncelModel', BouncelModel);
export default BouncelModel;
