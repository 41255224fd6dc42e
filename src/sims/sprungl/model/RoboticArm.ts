// The arm that holds a system's free end. Places are in meters from the wall.
import NumberProperty from '#pulvo/NumberProperty';
import sprungl from '#sims/sprungl/sprungl';

export interface RoboticArmOptions {
  left?: number;
  right?: number;
}

class RoboticArm {
  /** Of the gripper. It follows the system; a drag goes through the system's `moveArmTo`. */
  readonly leftProperty: NumberProperty;
  /** Of the housing. */
  readonly right: number = 0;

  constructor({ left = 0, right = 1 }: RoboticArmOptions = {}) {
    this.leftProperty = new NumberProperty(left);
    this.right = right;
  }
}

sprungl.register('RoboticArm', RoboticArm);
export default RoboticArm;
