// A cannon, what it is loaded with, and its last shots, in SI units and degrees. `Shot` has the equation of motion.
import angleString from 'string!LOBBIT/angle';
import diameterString from 'string!LOBBIT/diameter';
import dragCoefficientString from 'string!LOBBIT/dragCoefficient';
import heightString from 'string!LOBBIT/height';
import massString from 'string!LOBBIT/mass';
import speedString from 'string!LOBBIT/speed';
import BooleanProperty from '#pulvo/BooleanProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Property from '#pulvo/Property';
import Clock from '#sims/common/Clock';
import Quantity from '#sims/common/Quantity';
import LobbitConstants from '#sims/lobbit/common/LobbitConstants';
import LobbitMeasuringTape from '#sims/lobbit/common/model/LobbitMeasuringTape';
import type ProjectileObjectType from '#sims/lobbit/common/model/ProjectileObjectType';
import Shot from '#sims/lobbit/common/model/Shot';
import lobbit from '#sims/lobbit/lobbit';

/**
 * Firing copies the settings into a new Shot, so a later change of a setting touches only the
 * shots to come. From then on the clock moves the shots, and the readings are copied from the
 * newest one. Whatever changes the list of shots must call measureNewest afterward, or the
 * readings go stale.
 */
class LobbitModel {
  readonly objectTypeProperty: Property<ProjectileObjectType>;
  readonly hasAirProperty: Property<boolean>;
  readonly heightProperty: Quantity;
  readonly angleProperty: Quantity;
  readonly launchSpeedProperty: Quantity;

  // These three count only for an adjustable object.
  readonly massProperty: Quantity;
  readonly diameterProperty: Quantity;
  readonly dragCoefficientProperty: Quantity;

  /** The newest is the last. */
  readonly shots = new ObservableArray<Shot>();

  // Of the newest shot, so far. Null without one.
  readonly rangeProperty = new Property<number | null>(null);
  readonly flightTimeProperty = new Property<number | null>(null);
  readonly greatestHeightProperty = new Property<number | null>(null);

  readonly measuringTape = new LobbitMeasuringTape();
  /**
   * The first function moves every shot on by one step of fixed length, and the second publishes
   * where they have got to. Steps of fixed length make a flight independent of the frame rate.
   * Shots that have landed stay in the list, where advance leaves them as they are.
   */
  readonly clock = new Clock(
    Shot.STEP,
    () => {
      for (const shot of this.shots.getArray()) {
        shot.advance();
      }
    },
    () => {
      for (const shot of this.shots.getArray()) {
        shot.stateProperty.value = shot.state;
      }
      this.measureNewest();
    },
  );

  /**
   * The object's own numbers are where the three adjustable settings start. Setting
   * objectTypeProperty later does not copy the new object's numbers into them here.
   */
  constructor(objectType: ProjectileObjectType, hasAir: boolean, height = 0, angle = 50, speed = 18) {
    const { mass, diameter, dragCoefficient } = objectType;
    this.objectTypeProperty = new Property(objectType);
    this.hasAirProperty = new BooleanProperty(hasAir);
    this.heightProperty = new Quantity(height, { label: heightString, unit: 'm', range: [0, 12], step: 0.5 });
    this.angleProperty = new Quantity(angle, { label: angleString, unit: '°', range: [0, 90], step: 1 });
    this.launchSpeedProperty = new Quantity(speed, { label: speedString, unit: 'm/s', range: [0, 20], step: 1 });
    this.massProperty = new Quantity(mass, { label: massString, unit: 'kg', range: [1, 10], step: 0.5 });
    this.diameterProperty = new Quantity(diameter, { label: diameterString, unit: 'm', range: [0.1, 1.2], step: 0.01 });
    this.dragCoefficientProperty = new Quantity(dragCoefficient, {
      label: dragCoefficientString,
      range: [0.05, 1.2],
      step: 0.01,
    });
  }

  get newestShot(): Shot | undefined {
    // With no shots the index is −1, which gives undefined.
    return this.shots.getArray()[this.shots.length - 1];
  }

  /**
   * A fixed type has to bring its own numbers, since the settings could not hold them all: a golf
   * ball has 0.046 kg, while massProperty's range starts at 1.
   */
  fire(): void {
    const type = this.objectTypeProperty.value;
    const shot = new Shot({
      pictureKey: type.pictureKey,
      mass: type.adjustable ? this.massProperty.value : type.mass,
      diameter: type.adjustable ? this.diameterProperty.value : type.diameter,
      dragCoefficient: type.adjustable ? this.dragCoefficientProperty.value : type.dragCoefficient,
      hasAir: this.hasAirProperty.value,
      height: this.heightProperty.value,
      angle: this.angleProperty.value,
      speed: this.launchSpeedProperty.value,
    });
    // Makes room before the push, so the list never exceeds its limit, even for listeners: a sixth
    // shot first drops the first one.
    if (this.shots.length === LobbitConstants.MAX_SHOTS) {
      this.shots.shift();
    }
    this.shots.push(shot);
    // Shows the new shot's start at once, without waiting for a frame: range 0, time 0, and the
    // launch height as the greatest height.
    this.measureNewest();
  }

  erase(): void {
    this.shots.clear();
    this.measureNewest();
  }

  step(dt: number): void {
    this.clock.step(dt);
  }

  /**
   * The readings are not among the parts, because they follow from the shots: erasing these at the
   * end sets them to null.
   */
  reset(): void {
    const parts = [
      this.objectTypeProperty,
      this.hasAirProperty,
      this.heightProperty,
      this.angleProperty,
      this.launchSpeedProperty,
      this.massProperty,
      this.diameterProperty,
      this.dragCoefficientProperty,
      this.measuringTape,
      this.clock,
    ];
    for (const part of parts) {
      part.reset();
    }
    this.erase();
  }

  private measureNewest(): void {
    const newest = this.newestShot;
    // Only a missing shot gives null. A reading of 0 is a real one, as at the moment of firing,
    // and ?? keeps it where || would not.
    this.rangeProperty.value = newest?.state.x ?? null;
    this.flightTimeProperty.value = newest?.state.time ?? null;
    this.greatestHeightProperty.value = newest?.greatestHeight ?? null;
  }
}

lobbit.register('LobbitModel', LobbitModel);
export default LobbitModel;
