// Two spheres on a line, and the force between them: F = strength/r², in newtons, with r between the centers. The
// strength is the page's law, G·m₁m₂ or −k·q₁q₂. The spheres are held, so nothing moves unless it is moved.
//
// Positions and radii are in the bench's unit of length.
import { clamp, roundSymmetric } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { NumberFormat } from '#sims/common/format';
import type Quantity from '#sims/common/Quantity';
import QDRXConstants from '#sims/quadrix/QDRXConstants';

export type Pair<T> = readonly [left: T, right: T];

export interface LengthUnit {
  meters: number;
  /** Shows a length that is given in this unit. */
  format: NumberFormat;
}

export interface BenchModelOptions {
  /** The masses, or the charges. */
  quantities: Pair<Quantity>;
  /** In N·m², from the values of the quantities. Positive if the spheres attract. */
  strength: (left: number, right: number) => number;
  /** The meter by default. */
  unit?: LengthUnit;
  /** The constant radius by default. */
  radiusOf?: (quantity: Quantity) => ReadOnlyProperty<number>;
}

export interface Sphere {
  readonly quantity: Quantity;
  readonly radiusProperty: ReadOnlyProperty<number>;
  readonly positionProperty: ReadOnlyProperty<number>;
}

const METER: LengthUnit = { meters: 1, format: { unit: 'm', decimals: 1 } };

const TENTHS = 10;
const LEFT_END = QDRXConstants.LEFT_OBJECT_BOUNDARY * TENTHS;
const RIGHT_END = QDRXConstants.RIGHT_OBJECT_BOUNDARY * TENTHS;

class BenchModel {
  readonly unit: LengthUnit;
  readonly spheres: Pair<Sphere>;
  readonly distanceProperty: ReadOnlyProperty<number>;
  /** On each sphere, toward the other. Negative if they repel. */
  readonly attractionProperty: ReadOnlyProperty<number>;

  // In whole tenths, so that the distance shown is the one in the formula. As one value, so that the spheres do not
  // meet while both are being moved.
  private readonly centersProperty = new Property<Pair<number>>([-2 * TENTHS, 2 * TENTHS]);

  constructor({ quantities, strength, unit = METER, radiusOf }: BenchModelOptions) {
    const createSphere = (side: 0 | 1): Sphere => ({
      quantity: quantities[side],
      radiusProperty: radiusOf?.(quantities[side]) ?? new Property(QDRXConstants.CONSTANT_RADIUS),
      positionProperty: new DerivedProperty([this.centersProperty], (centers) => centers[side] / TENTHS),
    });
    this.unit = unit;
    this.spheres = [createSphere(0), createSphere(1)];
    this.distanceProperty = new DerivedProperty([this.centersProperty], ([left, right]) => (right - left) / TENTHS);
    this.attractionProperty = new DerivedProperty(
      [quantities[0], quantities[1], this.distanceProperty],
      (left, right, distance) => strength(left, right) / (distance * unit.meters) ** 2,
    );

    for (const { radiusProperty } of this.spheres) {
      radiusProperty.lazyLink(() => this.makeRoom());
    }
  }

  /** To the nearest tenth. It stops at the end of the bench and at the other sphere, which it never pushes. */
  move(sphere: Sphere, position: number): void {
    const [left, right] = this.centersProperty.value;
    const wanted = roundSymmetric(position * TENTHS);
    this.centersProperty.value =
      sphere === this.spheres[0]
        ? [clamp(wanted, LEFT_END, right - this.leastDistance), right]
        : [left, clamp(wanted, left + this.leastDistance, RIGHT_END)];
  }

  reset(): void {
    for (const { quantity } of this.spheres) {
      quantity.reset();
    }
    this.centersProperty.reset();
  }

  /** The right sphere gives way as far as it can, and then the left one. */
  private makeRoom(): void {
    const [left, right] = this.centersProperty.value;
    const newRight = Math.min(Math.max(right, left + this.leastDistance), RIGHT_END);
    this.centersProperty.value = [Math.min(left, newRight - this.leastDistance), newRight];
  }

  /** In whole tenths. */
  private get leastDistance(): number {
    const [left, right] = this.spheres;
    const radii = left.radiusProperty.value + right.radiusProperty.value;
    return Math.ceil(radii * TENTHS + QDRXConstants.MIN_SEPARATION_BETWEEN_OBJECTS * TENTHS);
  }
}

export default BenchModel;
