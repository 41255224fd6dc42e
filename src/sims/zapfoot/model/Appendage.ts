// A leg or an arm that turns about its joint. A pointer turns it smoothly; keys and words know only whole positions.
import Range from '#mox/Range';
import { roundSymmetric, toRadians } from '#mox/scalars';
import type Vector2 from '#mox/Vector2';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import zapfoot from '#sims/zapfoot/zapfoot';

export interface AppendageOptions {
  pivot: Vector2;
  /** The positions run from minus this to plus this. */
  lastPosition: number;
  startPosition: number;
  degreesPerPosition: number;
  /** Its picture's turn at the angle 0, in degrees, clockwise. */
  restRotation?: number;
  /** Which way a growing angle turns it. */
  isClockwise: boolean;
}

class Appendage {
  readonly pivot: Vector2;
  readonly isClockwise: boolean;
  readonly positionRange: Range;
  readonly angleRange: Range;

  /** In degrees. */
  readonly angleProperty: NumberProperty;
  /** After each move, but not after a reset. */
  readonly movedEmitter = new Emitter<[from: number, to: number]>();

  private readonly degreesPerPosition: number = 0;
  private readonly restRotation: number = 0;

  constructor(options: AppendageOptions) {
    const { lastPosition, startPosition, degreesPerPosition } = options;
    this.pivot = options.pivot;
    this.isClockwise = options.isClockwise;
    this.degreesPerPosition = degreesPerPosition;
    this.restRotation = options.restRotation ?? 0;
    this.positionRange = new Range(-lastPosition, lastPosition);
    this.angleRange = new Range(-lastPosition * degreesPerPosition, lastPosition * degreesPerPosition);
    this.angleProperty = new NumberProperty(startPosition * degreesPerPosition);
  }

  /** The nearest whole one. */
  get position(): number {
    return roundSymmetric(this.angleProperty.value / this.degreesPerPosition);
  }

  /** Of its picture, in radians. */
  get rotation(): number {
    return toRadians(this.restRotation + (this.isClockwise ? 1 : -1) * this.angleProperty.value);
  }

  /** Where a point of its picture, measured from the joint, is now. */
  toRoom(point: Vector2): Vector2 {
    return point.rotated(this.rotation).add(this.pivot);
  }

  turnTo(angle: number): void {
    const from = this.angleProperty.value;
    this.angleProperty.value = this.angleRange.constrainValue(angle);
    this.movedEmitter.emit(from, this.angleProperty.value);
  }

  moveToPosition(position: number): void {
    this.turnTo(position * this.degreesPerPosition);
  }

  reset(): void {
    this.angleProperty.reset();
  }
}

zapfoot.register('Appendage', Appendage);
export default Appendage;
