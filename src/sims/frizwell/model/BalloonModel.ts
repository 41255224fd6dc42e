// A balloon that takes electrons from the sweater while it is dragged, and follows the electric forces when it is free.
// Units are those of the view, milliseconds and elementary charges.
//
//   F = 0.4·q₁q₂·r / (r² + 60²)^1.5      between two charges: Coulomb's law, softened since a balloon is no point
//   6·dv/dt = F − 6·v/800 − friction     the air slows it, and on the sweater it clings
//
// It has no weight, and its string never pulls.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import frizwell from '#sims/frizwell/frizwell';
import BalloonDirectionEnum, { type BalloonDirection } from '#sims/frizwell/model/BalloonDirectionEnum';
import type FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import PlayAreaMap, { type Column, type Landmark, type Row } from '#sims/frizwell/model/PlayAreaMap';
import type SweaterModel from '#sims/frizwell/model/SweaterModel';
import VelocityHistory from '#sims/frizwell/model/VelocityHistory';

const COULOMB_FACTOR = 0.4;
const SOFTENING = 60;
const GREATEST_FORCE = 0.01;

const WALL_PULL_PER_CHARGE = 0.003 / 20;
const WALL_REACH = 40;
const MOST_CHARGE_WITHOUT_WALL_PULL = 5;

const MASS = 6;
const AIR_DAMPING_TIME = 800;
const FRICTION = 0.0001;
const SWEATER_FRICTION_PER_CHARGE = 0.0004;

// Slower than this, and hardly pulled, it stops. Else a weakly charged balloon creeps for minutes.
const CREEPING_SPEED = 0.002;
const BREAKAWAY_FACTOR = 1.5;

const RUB_PER_ELECTRON = 30;

// How far a pointer goes before its direction counts. Less: a trembling finger turns all the time.
const LEAST_HEADING = 4;

const BY_VALUE = { useDeepEquality: true };

class BalloonModel {
  readonly width: number = 120;
  readonly height: number = 150;
  readonly frizwellModel: FrizwellModel;

  /** Of its upper left corner. */
  readonly locationProperty: Property<Vector2>;
  readonly locationBoundsProperty: ReadOnlyProperty<Bounds2>;
  readonly chargeProperty = new NumberProperty(0);
  readonly isVisibleProperty: BooleanProperty;
  readonly isDraggedProperty = new BooleanProperty(false);

  /** Of its free flight. */
  readonly velocityProperty = new Property(Vector2.ZERO, BY_VALUE);
  /** The mean of the two histories. */
  readonly dragVelocityProperty = new Property(Vector2.ZERO, BY_VALUE);
  readonly xVelocityArray = new VelocityHistory();
  readonly yVelocityArray = new VelocityHistory();
  /** Null until it first moves, and kept while it rests. */
  readonly directionProperty = new Property<BalloonDirection | null>(null);

  readonly playAreaColumnProperty: ReadOnlyProperty<Column>;
  readonly playAreaRowProperty: ReadOnlyProperty<Row>;
  readonly playAreaLandmarkProperty: ReadOnlyProperty<Landmark | null>;
  readonly inducingChargeProperty: ReadOnlyProperty<boolean>;

  readonly resetEmitter = new Emitter();

  /** Whether it has taken an electron since the last reset. */
  successfulPickUp = false;
  isHeldByKeys = false;

  // Of a drag: its way since the last chance of an electron, and the center at the last heading and the last entry.
  private rubbed = 0;
  private headingStart = Vector2.ZERO;
  private lastSampled = Vector2.ZERO;

  constructor(frizwellModel: FrizwellModel, center: Vector2, isVisible: boolean) {
    const { wall, sweater } = frizwellModel;
    const { maxX, maxY } = PlayAreaMap.BOUNDS;
    this.frizwellModel = frizwellModel;
    this.isVisibleProperty = new BooleanProperty(isVisible);
    this.locationProperty = new Property(center.minusXY(this.width / 2, this.height / 2), BY_VALUE);

    // A wall that comes back pushes the balloon aside.
    this.locationBoundsProperty = new DerivedProperty(
      [wall.isVisibleProperty],
      (hasWall) => new Bounds2(0, 0, (hasWall ? wall.x : maxX) - this.width, maxY - this.height),
    );
    this.locationBoundsProperty.lazyLink(() => this.moveTo(this.locationProperty.value));

    this.playAreaColumnProperty = new DerivedProperty([this.locationProperty, wall.isVisibleProperty], (_, hasWall) =>
      PlayAreaMap.getColumn(this.center.x, hasWall),
    );
    this.playAreaRowProperty = new DerivedProperty([this.locationProperty], () => PlayAreaMap.getRow(this.center.y));

    // It follows the location, not the column, so that its listeners find the row up to date too.
    this.playAreaLandmarkProperty = new DerivedProperty([this.locationProperty, wall.isVisibleProperty], () =>
      PlayAreaMap.getLandmark(this.playAreaColumnProperty.value),
    );
    this.inducingChargeProperty = new DerivedProperty(
      [this.locationProperty, this.chargeProperty, this.isVisibleProperty, wall.isVisibleProperty],
      () => wall.isPolarizedBy(this),
    );

    Property.lazyMultilink([this.isDraggedProperty, this.isVisibleProperty], () => this.comeToRest());
    this.resetEmitter.addListener(() => {
      sweater.takeElectronsBack(this);
      this.directionProperty.reset();
      this.dragVelocityProperty.reset();
      this.rubbed = 0;
    });
  }

  /** Where its charge acts. */
  get center(): Vector2 {
    return this.locationProperty.value.plusXY(this.width / 2, this.height / 2);
  }

  get other(): BalloonModel {
    const { yellowBalloon, greenBalloon } = this.frizwellModel;
    return this === yellowBalloon ? greenBalloon : yellowBalloon;
  }

  /** A hidden balloon keeps its charge, but nothing feels it. */
  get actingCharge(): number {
    return this.isVisibleProperty.value ? this.chargeProperty.value : 0;
  }

  /** Rubs all along the way, so that a flick takes as many electrons as a slow stroke. */
  dragTo(location: Vector2): void {
    const end = this.locationBoundsProperty.value.closestPointTo(location);
    const from = this.center;
    const to = end.plusXY(this.width / 2, this.height / 2);
    const length = from.distance(to);
    for (let along = RUB_PER_ELECTRON - this.rubbed; along <= length; along += RUB_PER_ELECTRON) {
      if (this.frizwellModel.sweater.giveElectron(this, from.blend(to, along / length))) {
        this.successfulPickUp = true;
        this.chargeProperty.value--;
      }
    }
    this.rubbed = (this.rubbed + length) % RUB_PER_ELECTRON;

    if (!this.isHeldByKeys && to.distance(this.headingStart) >= LEAST_HEADING) {
      this.directionProperty.value = BalloonDirectionEnum.nearestTo(to.minus(this.headingStart));
      this.headingStart = to;
    }
    this.locationProperty.value = end;
  }

  /** Keys move it in jumps, and so give their own velocity in place of a measured one. */
  setKeyVelocity(velocity: Vector2): void {
    this.isHeldByKeys = true;
    this.xVelocityArray.restart(velocity.x);
    this.yVelocityArray.restart(velocity.y);
    this.dragVelocityProperty.value = velocity;
    this.directionProperty.value = BalloonDirectionEnum.nearestTo(velocity);
  }

  /** Notes how fast a pointer has moved it in the last `h` milliseconds. */
  sampleDrag(h: number): void {
    if (this.isDraggedProperty.value && !this.isHeldByKeys) {
      const { center } = this;
      this.xVelocityArray.record((center.x - this.lastSampled.x) / h);
      this.yVelocityArray.record((center.y - this.lastSampled.y) / h);
      this.lastSampled = center;
      this.dragVelocityProperty.value = new Vector2(this.xVelocityArray.mean, this.yVelocityArray.mean);
    }
  }

  /** One step of `h` milliseconds, if it is free. */
  fly(h: number): void {
    if (this.isDraggedProperty.value || !this.isVisibleProperty.value) {
      return;
    }
    const force = this.getTotalForce();
    const velocity = this.velocityProperty.value.plus(force.times(h / MASS)).multiply(Math.exp(-h / AIR_DAMPING_TIME));
    this.stopAtBounds(velocity);

    const friction = this.getFriction();
    const speed = velocity.magnitude() - (friction * h) / MASS;
    if (speed <= 0 || (speed < CREEPING_SPEED && force.magnitude() < BREAKAWAY_FACTOR * friction)) {
      this.velocityProperty.reset();
      return;
    }
    this.velocityProperty.value = velocity.setMagnitude(speed);
    this.directionProperty.value = BalloonDirectionEnum.nearestTo(velocity);
    this.moveTo(this.locationProperty.value.plus(velocity.times(h)));
  }

  /** Close to the wall, the wall's pull replaces all others. */
  getTotalForce(): Vector2 {
    const { wall, sweater } = this.frizwellModel;
    const charge = this.chargeProperty.value;
    const gap = wall.x - this.locationProperty.value.x - this.width;
    if (wall.isVisibleProperty.value && charge < -MOST_CHARGE_WITHOUT_WALL_PULL && gap <= WALL_REACH + charge / 8) {
      return new Vector2(-WALL_PULL_PER_CHARGE * charge, 0);
    }
    const force = this.getSweaterForce(sweater).add(this.getOtherBalloonForce());
    return force.magnitude() > GREATEST_FORCE ? force.setMagnitude(GREATEST_FORCE) : force;
  }

  getSweaterForce(sweater: SweaterModel): Vector2 {
    const { center } = this;
    const force = new Vector2();
    for (const { location, takerProperty } of sweater.pairs) {
      if (takerProperty.value) {
        this.addForceOf(1, center.x - location.x, center.y - location.y, force);
      }
    }
    return force;
  }

  getOtherBalloonForce(): Vector2 {
    const { x, y } = this.center.minus(this.other.center);
    return this.addForceOf(this.other.actingCharge, x, y, new Vector2());
  }

  /** The share of its column or row that it has crossed. On a diagonal it counts from the left. */
  getProgressThroughRegion(): number {
    const [range, position] = this.movingVertically()
      ? [PlayAreaMap.ROW_RANGES[this.playAreaRowProperty.value], this.center.y]
      : [PlayAreaMap.COLUMN_RANGES[this.playAreaColumnProperty.value], this.center.x];
    const progress = (position - range.min) / range.getLength();
    return this.heads('LEFT', 'UP') ? 1 - progress : progress;
  }

  movingHorizontally(): boolean {
    return this.heads('LEFT', 'RIGHT');
  }

  movingVertically(): boolean {
    return this.heads('UP', 'DOWN');
  }

  movingDiagonally(): boolean {
    const direction = this.directionProperty.value;
    return direction !== null && !BalloonDirectionEnum.isRelativeDirection(direction);
  }

  movingRight(): boolean {
    return this.heads('RIGHT');
  }

  nearWall(): boolean {
    return this.isIn('NEAR_WALL');
  }

  nearSweater(): boolean {
    return this.isIn('NEAR_SWEATER');
  }

  nearRightEdge(): boolean {
    return this.isIn('NEAR_RIGHT_EDGE');
  }

  veryCloseToObject(): boolean {
    return this.isIn('VERY_CLOSE_TO_SWEATER', 'VERY_CLOSE_TO_WALL', 'VERY_CLOSE_TO_RIGHT_EDGE');
  }

  touchingWall(): boolean {
    return this.isIn('WALL');
  }

  atLeftEdge(): boolean {
    return this.isIn('LEFT_EDGE');
  }

  isFlying(): boolean {
    return !this.velocityProperty.value.equals(Vector2.ZERO);
  }

  isSticking(): boolean {
    const isFreeAndStill = !this.isDraggedProperty.value && !this.isFlying();
    return isFreeAndStill && this.chargeProperty.value < 0 && this.isIn('LEFT_SWEATER', 'RIGHT_SWEATER', 'WALL');
  }

  reset(keepVisibility = false): void {
    this.xVelocityArray.restart(0);
    this.yVelocityArray.restart(0);
    this.chargeProperty.reset();
    this.velocityProperty.reset();
    this.locationProperty.reset();
    if (!keepVisibility) {
      this.isVisibleProperty.reset();
    }
    this.isDraggedProperty.reset();
    this.successfulPickUp = false;
    this.resetEmitter.emit();
  }

  private heads(...directions: (BalloonDirection | null)[]): boolean {
    return directions.includes(this.directionProperty.value);
  }

  private isIn(...columns: Column[]): boolean {
    return columns.includes(this.playAreaColumnProperty.value);
  }

  private moveTo(location: Vector2): void {
    this.locationProperty.value = this.locationBoundsProperty.value.closestPointTo(location);
  }

  /** Every drag and every flight starts from rest. */
  private comeToRest(): void {
    this.velocityProperty.reset();
    this.xVelocityArray.restart(0);
    this.yVelocityArray.restart(0);
    this.dragVelocityProperty.reset();
    this.isHeldByKeys = false;
    this.headingStart = this.center;
    this.lastSampled = this.center;
  }

  /** `x` and `y` lead from that charge to its own. */
  private addForceOf(charge: number, x: number, y: number, force: Vector2): Vector2 {
    const squared = x * x + y * y + SOFTENING * SOFTENING;
    const factor = (COULOMB_FACTOR * charge * this.chargeProperty.value) / (squared * Math.sqrt(squared));
    return force.addXY(factor * x, factor * y);
  }

  /** It slides along the room's edges, but not along the wall. */
  private stopAtBounds(velocity: Vector2): void {
    const { minX, minY, maxX, maxY } = this.locationBoundsProperty.value;
    const { x, y } = this.locationProperty.value;
    if (velocity.x > 0 && this.touchingWall()) {
      velocity.setXY(0, 0);
    }
    if (velocity.x < 0 ? x <= minX : x >= maxX) {
      velocity.setX(0);
    }
    if (velocity.y < 0 ? y <= minY : y >= maxY) {
      velocity.setY(0);
    }
  }

  private getFriction(): number {
    const isOverSweater = this.center.x < this.frizwellModel.sweater.bounds.maxX;
    return FRICTION + (isOverSweater ? SWEATER_FRICTION_PER_CHARGE * Math.abs(this.chargeProperty.value) : 0);
  }
}

frizwell.register('BalloonModel', BalloonModel);
export default BalloonModel;
