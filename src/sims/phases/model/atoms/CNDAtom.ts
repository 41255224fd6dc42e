// The base of every atom. Lengths are in picometers, the mass is in atomic mass units. Its vectors are changed in
// place, since hundreds of atoms move in every frame.
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type AtomType from '#sims/phases/model/atoms/AtomType';
import phases from '#sims/phases/phases';

/** A value that is an object changed in place: listeners hear of it with the same object as old and new value. */
class PositionProperty extends Property<Vector2> {
  setXY(x: number, y: number): void {
    this._notifyListeners(this.value.setXY(x, y));
  }
}

abstract class CNDAtom {
  readonly positionProperty: PositionProperty;
  readonly velocity = new Vector2(0, 0);
  readonly accel = new Vector2(0, 0);
  readonly color: string;
  readonly mass: number = 0;
  radius = 0;

  constructor(x: number, y: number, radius: number, mass: number, color: string) {
    this.positionProperty = new PositionProperty(new Vector2(x, y));
    this.color = color;
    this.mass = mass;
    this.radius = radius;
  }

  abstract getType(): AtomType;

  setPosition(x: number, y: number): void {
    this.positionProperty.setXY(x, y);
  }

  /** The live vector, not a copy. */
  getPositionReference(): Vector2 {
    return this.positionProperty.value;
  }

  getX(): number {
    return this.positionProperty.value.x;
  }

  getY(): number {
    return this.positionProperty.value.y;
  }

  getVelocity(): Vector2 {
    return this.velocity;
  }

  getVx(): number {
    return this.velocity.x;
  }

  setVx(vx: number): void {
    this.velocity.x = vx;
  }

  getVy(): number {
    return this.velocity.y;
  }

  setVy(vy: number): void {
    this.velocity.y = vy;
  }

  getAccel(): Vector2 {
    return this.accel;
  }

  getAx(): number {
    return this.accel.x;
  }

  setAx(ax: number): void {
    this.accel.x = ax;
  }

  getAy(): number {
    return this.accel.y;
  }

  setAy(ay: number): void {
    this.accel.y = ay;
  }

  getMass(): number {
    return this.mass;
  }

  getRadius(): number {
    return this.radius;
  }

  setRadius(radius: number): void {
    this.radius = radius;
  }

  equals(other: CNDAtom): boolean {
    return (
      this.mass === other.mass &&
      this.radius === other.radius &&
      this.velocity.equals(other.velocity) &&
      this.getPositionReference().equals(other.getPositionReference()) &&
      this.accel.equals(other.accel)
    );
  }
}

phases.register('CNDAtom', CNDAtom);
export default CNDAtom;
