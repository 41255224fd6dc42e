// A laser aimed at the origin, on the level boundary between two media. `optics` has the equations. The beams have
// sharp edges and do not spread, and the field that a totally reflected wave has just beyond the boundary is left out.
import laserAngleString from 'string!LUMBREL/laserAngle';
import { toRadians } from '#mox/scalars';
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Clock from '#sims/common/Clock';
import Quantity from '#sims/common/Quantity';
import IntensityMeter from '#sims/lumbrel/model/IntensityMeter';
import LightRay from '#sims/lumbrel/model/LightRay';
import LumbrelModel from '#sims/lumbrel/model/LumbrelModel';
import Medium from '#sims/lumbrel/model/Medium';
import optics from '#sims/lumbrel/model/optics';
import substances, { type Substance } from '#sims/lumbrel/model/substances';

export type LightView = 'ray' | 'wave';

const { FAR } = optics;

/**
 * Femtoseconds of light for each second of the clock. Light covers about 300 nm in one, or 20
 * units, so where the index is 1 the crests move about 60 units a second.
 */
const FEMTOSECONDS_PER_SECOND = 3;

class IntroModel extends LumbrelModel {
  /** From the origin to the laser's mouth. */
  static readonly LASER_DISTANCE = 172;
  /**
   * Across the beam. The stretch of boundary that it lights is BEAM_WIDTH / cos(angle): 60 units
   * at 0°, and about 688 at 85°, where the range of the angle ends.
   */
  static readonly BEAM_WIDTH = 60;

  /** From the normal, in degrees. */
  readonly laserAngleProperty = new Quantity(45, { label: laserAngleString, unit: '°', range: [0, 85], step: 0.1 });
  readonly topSubstanceProperty = new Property(substances.air);
  readonly bottomSubstanceProperty = new Property(substances.water);
  /**
   * The two media meet on the line y = 0. Each initializer reads its substance property, so those
   * must stay declared first.
   */
  readonly topMediumProperty = fill(Shape.rect(-FAR, 0, 2 * FAR, FAR), this.topSubstanceProperty);
  readonly bottomMediumProperty = fill(Shape.rect(-FAR, -FAR, 2 * FAR, FAR), this.bottomSubstanceProperty);

  readonly lightViewProperty = new Property<LightView>('ray');
  readonly showAnglesProperty = new BooleanProperty(false);

  /** In femtoseconds. It runs only while the light is shown as a wave. */
  readonly timeProperty = new NumberProperty(0);
  /** The field is known for any time, so no step is needed to find it. */
  readonly clock = new Clock(
    1 / 240,
    () => {},
    (time) => {
      this.timeProperty.value += FEMTOSECONDS_PER_SECOND * time;
    },
  );

  /**
   * The incident ray comes first, then the reflected and the refracted one where they exist. Empty
   * while the light is off.
   */
  readonly raysProperty: ReadOnlyProperty<readonly LightRay[]>;
  readonly intensityMeter: IntensityMeter;

  constructor(wavelength: number = optics.STANDARD_WAVELENGTH) {
    super(wavelength);
    // Time is no dependency, since a ray keeps only its phase at time 0 and `getField` is given
    // the time. A running wave therefore builds no new rays.
    this.raysProperty = new DerivedProperty(
      [
        this.isLightOnProperty,
        this.laserAngleProperty,
        this.wavelengthProperty,
        this.topMediumProperty,
        this.bottomMediumProperty,
      ],
      (isOn, angle, wavelength, top, bottom) => (isOn ? createRays(toRadians(angle), wavelength, top, bottom) : []),
    );
    this.intensityMeter = new IntensityMeter(this.raysProperty, this.lightViewProperty);
  }

  /** The sum of the beams that cover the point. */
  getField(point: Vector2, time: number): number {
    // Above the boundary the incident and the reflected beam can overlap and interfere. A ray that
    // does not cover the point adds 0.
    return this.raysProperty.value.reduce((sum, ray) => sum + ray.getField(point, time), 0);
  }

  step(dt: number): void {
    if (this.lightViewProperty.value === 'wave') {
      this.clock.step(dt);
    }
  }

  /**
   * Media and rays are derived, so they follow the properties that are reset here.
   */
  override reset(): void {
    super.reset();
    this.laserAngleProperty.reset();
    this.topSubstanceProperty.reset();
    this.bottomSubstanceProperty.reset();
    this.lightViewProperty.reset();
    this.showAnglesProperty.reset();
    this.timeProperty.reset();
    this.clock.reset();
    this.intensityMeter.reset();
  }
}

function fill(shape: Shape, substanceProperty: Property<Substance>): ReadOnlyProperty<Medium> {
  return new DerivedProperty([substanceProperty], (substance) => new Medium(shape, substance, substance.tint));
}

function createRays(angle: number, wavelength: number, top: Medium, bottom: Medium): LightRay[] {
  const n1 = top.getIndexOfRefraction(wavelength);
  const n2 = bottom.getIndexOfRefraction(wavelength);
  const { reflectedAmplitude, reflectedPhase, cosRefracted } = optics.cross(n1, n2, Math.cos(angle));
  const width = IntroModel.BEAM_WIDTH;
  // Shared by the two rays in the upper medium. The incident one has its own length, which must
  // come after the spread to replace FAR.
  const above = { angle, width, wavelength, indexOfRefraction: n1, length: FAR };

  const rays = [
    new LightRay('incident', { ...above, length: IntroModel.LASER_DISTANCE, power: 1, amplitude: 1, phase: 0 }),
  ];
  if (n1 !== n2) {
    rays.push(
      new LightRay('reflected', {
        ...above,
        power: reflectedAmplitude ** 2,
        amplitude: reflectedAmplitude,
        phase: reflectedPhase,
      }),
    );
  }
  // Null means total reflection: from index 1.5 to 1 at 45° the sine would be 1.06. Otherwise both
  // strips must light the same stretch of boundary, which sets the new width: at 45° from 1 to
  // 1.33, 60 · 0.847 / 0.707 is about 71.9. The amplitude keeps the field continuous across the
  // boundary: a reflected 0.2 with phase π leaves 1 − 0.2 = 0.8, while the power is 1 − 0.04 =
  // 0.96.
  if (cosRefracted !== null) {
    rays.push(
      new LightRay('refracted', {
        angle: Math.atan2((n1 / n2) * Math.sin(angle), cosRefracted),
        width: (width * cosRefracted) / Math.cos(angle),
        wavelength,
        indexOfRefraction: n2,
        length: FAR,
        power: 1 - reflectedAmplitude ** 2,
        amplitude: 1 + reflectedAmplitude * Math.cos(reflectedPhase),
        phase: 0,
      }),
    );
  }
  return rays;
}

export default IntroModel;
