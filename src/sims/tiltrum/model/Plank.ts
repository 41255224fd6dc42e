// The plank and what lies on it. It turns about the middle of its top surface, by an angle θ that is positive with the
// left end down. As on a beam balance, a weighted pointer under the pivot pulls it toward level:
//
//   I·θ″ = −g·(Σ m·d·cos θ + K·sin θ) − c·θ′        I = I₀ + Σ m·d²,  c = 1.4·√(K·g·I)
//
// d is a mass's distance from the pivot, negative on the left. A weight acts at its place on the surface: at the height
// of a person's real center of mass it would make the plank top-heavy. Nothing slides, and an end does not bounce.
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import ObservableArray from '#pulvo/ObservableArray';
import PropertySet from '#pulvo/PropertySet';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import FixedStepper from '#sims/common/FixedStepper';
import type { ColumnState } from '#sims/tiltrum/model/ColumnState';
import type Mass from '#sims/tiltrum/model/Mass';
import MassForceVector from '#sims/tiltrum/model/MassForceVector';
import tiltrum from '#sims/tiltrum/tiltrum';

export interface MassDistancePair {
  mass: Mass;
  /** Along the plank from the pivot, negative on the left. */
  distance: number;
}

const { GRAVITY } = MassForceVector;

const LENGTH = 4;
const THICKNESS = 0.1;
const SPACING = 0.25;
const PLACES = [-7, -6, -5, -4, -3, -2, -1, 1, 2, 3, 4, 5, 6, 7].map((number) => number * SPACING);

// K, in kg·m. Smaller: a balanced plank takes long to level. Larger: a brick too many hardly shows.
const POINTER_MOMENT = 12;
// I₀, in kg·m².
const OWN_INERTIA = 30;
// 2 would be critical. A little less lets the plank swing past level once.
const DAMPING = 1.4;
// In rad and rad/s: so near to rest, the plank is put there.
const REST_TOLERANCE = 0.0005;

// How far to the side of a place a mass may be dropped.
const SNAP_RANGE = 0.3;

class Plank extends PropertySet<{ tiltAngle: number; bottomCenterLocation: Vector2 }> {
  static readonly LENGTH = LENGTH;
  static readonly THICKNESS = THICKNESS;
  static readonly INTER_SNAP_TO_MARKER_DISTANCE = SPACING;
  /** The distances at which a mass can lie, from left to right. They are exact in binary, and so is Σ m·d. */
  static readonly PLACES: readonly number[] = PLACES;

  readonly pivotPoint: Vector2;
  readonly columnState: ReadOnlyProperty<ColumnState>;
  readonly userControlledMasses: readonly Mass[];

  readonly massesOnSurface = new ObservableArray<Mass>();
  readonly forceVectors = new ObservableArray<MassForceVector>();
  /** Where the masses that are held would land. */
  readonly activeDropLocations = new ObservableArray<Vector2>();
  massDistancePairs: readonly MassDistancePair[] = [];

  /** At this tilt an end is on the ground. */
  readonly maxTiltAngle: number = 0;
  readonly unrotatedShape: Shape;

  angularVelocity = 0;
  /** Of the masses and the pointer, without the friction. */
  currentNetTorque = 0;

  /** Σ m·d */
  private moment = 0;
  private inertia = OWN_INERTIA;
  /** Runs ahead of `tiltAngle`, which is set once a frame. */
  private angle = 0;
  private readonly stepper = new FixedStepper(1 / 240, (h) => this.advance(h));

  constructor(
    location: Vector2,
    pivotPoint: Vector2,
    columnState: ReadOnlyProperty<ColumnState>,
    userControlledMasses: readonly Mass[],
  ) {
    super({ tiltAngle: 0, bottomCenterLocation: location });
    this.pivotPoint = pivotPoint;
    this.columnState = columnState;
    this.userControlledMasses = userControlledMasses;
    this.maxTiltAngle = Math.asin(location.y / (LENGTH / 2));
    this.unrotatedShape = Shape.rect(location.x - LENGTH / 2, location.y, LENGTH, THICKNESS);

    this.tiltAngleProperty.lazyLink((angle) => {
      this.bottomCenterLocation = location.minus(pivotPoint).rotate(angle).add(pivotPoint);
      this.carryMasses();
    });
    columnState.link((state) => {
      if (state === 'singleColumn') {
        this.forceToMaxAndStill();
      } else if (state === 'doubleColumns') {
        this.forceToLevelAndStill();
      }
    });
  }

  /** Whether it would rest level without columns. */
  isBalanced(): boolean {
    return this.moment === 0;
  }

  getPlankSurfaceCenter(): Vector2 {
    return this.pointAt(0);
  }

  /** Undefined for a mass that is not on the plank. */
  distanceOf(mass: Mass): number | undefined {
    return this.massDistancePairs.find((pair) => pair.mass === mass)?.distance;
  }

  freePlaces(): number[] {
    return PLACES.filter((place) => !this.massDistancePairs.some(({ distance }) => distance === place));
  }

  /** The free place that a mass would take if it were let go. One that is wholly under the plank takes none. */
  placeUnder({ position, height }: Mass): number | undefined {
    const gapTo = (place: number) => Math.abs(this.pointAt(place).x - position.x);
    return this.freePlaces()
      .filter((place) => gapTo(place) <= SNAP_RANGE && position.y + height >= this.pointAt(place).y - THICKNESS)
      .sort((a, b) => gapTo(a) - gapTo(b))[0];
  }

  /** The place must be free. */
  addMassToSurface(mass: Mass, distance: number): void {
    this.massDistancePairs = [...this.massDistancePairs, { mass, distance }];
    // A person looks at the position to see which way to sit.
    mass.setValues({ position: this.pointAt(distance), rotationAngle: this.tiltAngle, onPlank: true });
    this.forceVectors.push(new MassForceVector(mass));
    this.massesOnSurface.push(mass);
    this.updateNetTorque();
  }

  removeMassFromSurface(mass: Mass): void {
    this.massesOnSurface.remove(mass);
    this.massDistancePairs = this.massDistancePairs.filter((pair) => pair.mass !== mass);
    mass.setValues({ rotationAngle: 0, onPlank: false });
    const vector = this.forceVectors.find((each) => each.mass === mass);
    if (vector) {
      this.forceVectors.remove(vector);
    }
    this.updateNetTorque();
  }

  updateNetTorque(): void {
    this.moment = 0;
    this.inertia = OWN_INERTIA;
    for (const { mass, distance } of this.massDistancePairs) {
      this.moment += mass.massValue * distance;
      this.inertia += mass.massValue * distance ** 2;
    }
    this.currentNetTorque = this.torqueAt(this.angle);
  }

  forceToLevelAndStill(): void {
    this.stopAt(0);
  }

  /** With the left end down. */
  forceToMaxAndStill(): void {
    this.stopAt(this.maxTiltAngle);
  }

  step(dt: number): void {
    if (this.columnState.value === 'noColumns') {
      this.stepper.step(dt);
      this.tiltAngle = this.angle;
    }
    if (this.userControlledMasses.length > 0 || this.activeDropLocations.length > 0) {
      this.updateDropLocations();
    }
  }

  private advance(h: number): void {
    const { inertia, maxTiltAngle: max } = this;
    const friction = DAMPING * Math.sqrt(POINTER_MOMENT * GRAVITY * inertia) * this.angularVelocity;
    this.angularVelocity += ((this.currentNetTorque - friction) / inertia) * h;
    this.angle = clamp(this.angle + this.angularVelocity * h, -max, max);
    if (Math.abs(this.angle) === max && this.angle * this.angularVelocity > 0) {
      this.angularVelocity = 0;
    }

    const restingAngle = this.isBalanced() ? 0 : clamp(Math.atan(-this.moment / POINTER_MOMENT), -max, max);
    if (Math.abs(this.angularVelocity) < REST_TOLERANCE && Math.abs(this.angle - restingAngle) < REST_TOLERANCE) {
      this.angle = restingAngle;
      this.angularVelocity = 0;
    }
    this.currentNetTorque = this.torqueAt(this.angle);
  }

  private torqueAt(angle: number): number {
    return -GRAVITY * (this.moment * Math.cos(angle) + POINTER_MOMENT * Math.sin(angle));
  }

  private stopAt(angle: number): void {
    this.angle = angle;
    this.angularVelocity = 0;
    this.stepper.reset();
    this.updateNetTorque();
    this.tiltAngle = angle;
  }

  /** On the top surface. */
  private pointAt(distance: number): Vector2 {
    return Vector2.createPolar(distance, this.tiltAngle).add(this.pivotPoint);
  }

  private carryMasses(): void {
    for (const { mass, distance } of this.massDistancePairs) {
      mass.position = this.pointAt(distance);
      mass.rotationAngle = this.tiltAngle;
    }
    for (const vector of this.forceVectors.getArray()) {
      vector.update();
    }
  }

  private updateDropLocations(): void {
    const shown = this.activeDropLocations;
    const points = this.userControlledMasses.flatMap((mass) => this.placeUnder(mass) ?? []).map((d) => this.pointAt(d));
    if (points.length !== shown.length || points.some((point, index) => !point.equals(shown.get(index)))) {
      shown.clear();
      shown.addAll(points);
    }
  }
}

tiltrum.register('Plank', Plank);
export default Plank;
