// Anything that can be put on the plank. Its position is the point of its underside that lies below its center of mass.
import type Vector2 from '#mox/Vector2';
import PropertySet from '#pulvo/PropertySet';
import tiltrum from '#sims/tiltrum/tiltrum';

interface MassValues {
  position: Vector2;
  /** Counterclockwise. */
  rotationAngle: number;
  height: number;
  onPlank: boolean;
  userControlled: boolean;
  /** Its value is kept from the student. */
  isMystery: boolean;
}

abstract class Mass extends PropertySet<MassValues> {
  abstract readonly name: string;
  readonly massValue: number = 0;

  /** Where it goes when it is dropped beside the plank. Null for one that cannot be moved. */
  home: Vector2 | null = null;

  constructor(massValue: number, height: number, position: Vector2, isMystery: boolean) {
    super({ position, rotationAngle: 0, height, onPlank: false, userControlled: false, isMystery });
    this.massValue = massValue;
  }

  /** A fresh one of the same kind, which is on no plank. */
  abstract createCopy(): Mass;
}

tiltrum.register('Mass', Mass);
export default Mass;
