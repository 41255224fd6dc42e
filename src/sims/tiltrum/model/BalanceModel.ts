// What all screens have: the plank on its fulcrum, the columns, and masses that go between their homes, the hand and the
// plank. Meters and kilograms, with y upward and the origin on the ground under the pivot.
import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import arrayRemove from '#qorv-core/arrayRemove';
import type { ColumnState } from '#sims/tiltrum/model/ColumnState';
import Fulcrum from '#sims/tiltrum/model/Fulcrum';
import type Mass from '#sims/tiltrum/model/Mass';
import Plank from '#sims/tiltrum/model/Plank';
import tiltrum from '#sims/tiltrum/tiltrum';

const PIVOT = new Vector2(0, 0.7);

// Of a mass on its way home, in m/s.
const RETURN_SPEED = 9;

class BalanceModel {
  readonly columnStateProperty = new Property<ColumnState>('noColumns');
  readonly showWeightsProperty = new BooleanProperty(false);
  readonly masses = new ObservableArray<Mass>();
  readonly fulcrum = new Fulcrum(new Dimension2(0.8, PIVOT.y));
  readonly plank: Plank;

  private readonly heldMasses: Mass[] = [];
  private readonly returningMasses = new Set<Mass>();

  constructor() {
    this.plank = new Plank(PIVOT.plusXY(0, -Plank.THICKNESS), PIVOT, this.columnStateProperty, this.heldMasses);
  }

  /** One that can be moved. It starts at its home. */
  addMass(mass: Mass, home: Vector2): void {
    mass.home = home;
    mass.position = home;
    mass.userControlledProperty.lazyLink((isHeld) => (isHeld ? this.pickUp(mass) : this.drop(mass)));
    this.masses.push(mass);
  }

  addFixedMass(mass: Mass, distance: number): void {
    this.plank.addMassToSurface(mass, distance);
    this.masses.push(mass);
  }

  /** From wherever it is. The place must be free, or its own. */
  place(mass: Mass, distance: number): void {
    this.lift(mass);
    this.plank.addMassToSurface(mass, distance);
  }

  /** To the next free place on that side, if there is one. A mass that is not on the plank gets on at the right end. */
  placeNext(mass: Mass, side: 'left' | 'right'): void {
    const from = this.plank.distanceOf(mass) ?? Infinity;
    const free = this.plank.freePlaces();
    const next =
      side === 'left' || !mass.onPlank
        ? free.filter((place) => place < from).pop()
        : free.find((place) => place > from);
    if (next !== undefined) {
      this.place(mass, next);
    }
  }

  sendHome(mass: Mass): void {
    this.lift(mass);
    this.returningMasses.add(mass);
  }

  /** Leaves an empty, level plank. */
  clear(): void {
    for (const mass of [...this.masses.getArray()]) {
      mass.userControlled = false;
      this.lift(mass);
    }
    this.masses.clear();
    this.plank.forceToLevelAndStill();
  }

  step(dt: number): void {
    this.plank.step(dt);
    if (this.returningMasses.size > 0) {
      this.moveHome(RETURN_SPEED * dt);
    }
  }

  reset(): void {
    this.clear();
    this.columnStateProperty.reset();
    this.showWeightsProperty.reset();
  }

  protected arriveHome(_mass: Mass): void {}

  private pickUp(mass: Mass): void {
    this.lift(mass);
    this.heldMasses.push(mass);
  }

  private drop(mass: Mass): void {
    arrayRemove(this.heldMasses, mass);
    const place = this.plank.placeUnder(mass);
    if (place === undefined) {
      this.sendHome(mass);
    } else {
      this.place(mass, place);
    }
  }

  private lift(mass: Mass): void {
    this.returningMasses.delete(mass);
    if (mass.onPlank) {
      this.plank.removeMassFromSurface(mass);
    }
  }

  private moveHome(stride: number): void {
    for (const mass of this.returningMasses) {
      const home = mass.home!;
      const distance = mass.position.distance(home);
      if (distance > stride) {
        mass.position = mass.position.blend(home, stride / distance);
      } else {
        mass.position = home;
        this.returningMasses.delete(mass);
        this.arriveHome(mass);
      }
    }
  }
}

tiltrum.register('BalanceModel', BalanceModel);
export default BalanceModel;
