// Point charges at rest in a vacuum, seen in the plane in which they lie: E = Σ kq·r/|r|³ and V = Σ kq/|r|, with V = 0
// far away. Charges are in nanocoulombs, the rest in SI units, and y is up. The forces between the charges move nothing.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import ObservableArray from '#pulvo/ObservableArray';
import ChargedParticle from '#sims/voxen/model/ChargedParticle';
import ElectricPotentialLine from '#sims/voxen/model/ElectricPotentialLine';
import MeasuringTape from '#sims/voxen/model/MeasuringTape';
import Sensor from '#sims/voxen/model/Sensor';
import watchCharges from '#sims/voxen/model/watchCharges';
import VoxenConstants from '#sims/voxen/VoxenConstants';
import voxen from '#sims/voxen/voxen';

const { K, MAX_EFIELD_MAGNITUDE, MIN_POTENTIAL_DISTANCE } = VoxenConstants;

const MIN_DISTANCE_SQUARED = 1e-6;
const FIELD_SENSOR_COUNT = 4;

// Nearer to a charge than this, sensors read nothing and no line is drawn.
const BLIND_RADIUS = 0.03;

class VoxenModel {
  static readonly MAX_CHARGES = 20;

  /** Lines end here, and nothing can be put beyond it, whatever the window's shape. */
  readonly enlargedBounds = new Bounds2(-4, -2, 4, 5);

  readonly activeChargedParticles = new ObservableArray<ChargedParticle>();
  readonly isPlayAreaChargedProperty = new BooleanProperty(false);
  /** A charge has come, moved or left. */
  readonly fieldChangedEmitter = new Emitter();
  readonly electricPotentialLines = new ObservableArray<ElectricPotentialLine>();

  readonly electricFieldSensors = Array.from({ length: FIELD_SENSOR_COUNT }, () =>
    this.createSensor((position) => this.getElectricField(position)),
  );
  readonly electricPotentialSensor = this.createSensor((position) => this.getElectricPotential(position));
  readonly measuringTape = new MeasuringTape();

  readonly isElectricFieldVisibleProperty = new BooleanProperty(true);
  readonly isElectricPotentialVisibleProperty = new BooleanProperty(true);

  private readonly sensors = [...this.electricFieldSensors, this.electricPotentialSensor];

  constructor() {
    watchCharges(this.activeChargedParticles, () => {
      this.isPlayAreaChargedProperty.value = this.activeChargedParticles.length > 0;
      this.electricPotentialLines.clear();
      for (const sensor of this.sensors) {
        sensor.update();
      }
      this.fieldChangedEmitter.emit();
    });
    this.addCharge(1);
  }

  addCharge(charge: number, position = Vector2.ZERO): ChargedParticle {
    const particle = new ChargedParticle(charge, position);
    this.activeChargedParticles.add(particle);
    return particle;
  }

  /** On a charge it is far beyond `MAX_EFIELD_MAGNITUDE`, and its direction means nothing. */
  getElectricField({ x, y }: Vector2): Vector2 {
    const sum = new Vector2(0, 0);
    for (const { charge, position } of this.activeChargedParticles.getArray()) {
      const dx = x - position.x;
      const dy = y - position.y;
      const distanceSquared = dx * dx + dy * dy;
      if (distanceSquared < MIN_DISTANCE_SQUARED) {
        sum.setXY(10 * MAX_EFIELD_MAGNITUDE, 0);
      } else {
        const weight = charge / (distanceSquared * Math.sqrt(distanceSquared));
        sum.addXY(weight * dx, weight * dy);
      }
    }
    return sum.multiplyScalar(K);
  }

  getElectricPotential(point: Vector2): number {
    let sum = 0;
    for (const { charge, position } of this.activeChargedParticles.getArray()) {
      sum += charge / Math.max(point.distance(position), MIN_POTENTIAL_DISTANCE);
    }
    return K * sum;
  }

  canAddElectricPotentialLine(position = this.electricPotentialSensor.position): boolean {
    return this.isPlayAreaChargedProperty.value && !this.isOnCharge(position);
  }

  addElectricPotentialLine(position = this.electricPotentialSensor.position): void {
    if (this.canAddElectricPotentialLine(position)) {
      this.electricPotentialLines.add(new ElectricPotentialLine(position, this.enlargedBounds, this));
    }
  }

  /** Moves whatever lies outside the bounds to their edge. */
  keepWithin(bounds: Bounds2): void {
    const { basePositionProperty, tipPositionProperty } = this.measuringTape;
    const things = [...this.activeChargedParticles.getArray(), ...this.sensors];
    for (const property of [
      ...things.map((each) => each.positionProperty),
      basePositionProperty,
      tipPositionProperty,
    ]) {
      if (!bounds.containsPoint(property.value)) {
        property.value = bounds.closestPointTo(property.value);
      }
    }
  }

  reset(): void {
    for (const sensor of this.sensors) {
      sensor.reset();
    }
    this.measuringTape.reset();
    this.isElectricFieldVisibleProperty.reset();
    this.isElectricPotentialVisibleProperty.reset();
    this.activeChargedParticles.clear();
    this.addCharge(1);
  }

  private createSensor<Reading>(measure: (position: Vector2) => Reading): Sensor<Reading> {
    return new Sensor((position) => (this.isOnCharge(position) ? null : measure(position)));
  }

  private isOnCharge(point: Vector2): boolean {
    return this.activeChargedParticles.some(({ position }) => position.distance(point) < BLIND_RADIUS);
  }
}

voxen.register('VoxenModel', VoxenModel);
export default VoxenModel;
