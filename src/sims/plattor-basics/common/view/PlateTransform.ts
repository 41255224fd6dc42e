// The oblique view of a level plate: from meters on it to view units, both counted from its middle.
import Vector2 from '#mox/Vector2';

const UNITS_PER_METER = 1000;

// Where a unit of depth leads. Steeper: the top plate hides the signs of the other. Flatter: their rows run together.
const DEPTH = new Vector2(0.32, -0.32);

class PlateTransform {
  /** x runs to the right, and z to the back. */
  modelToViewXZ(x: number, z: number): Vector2 {
    return new Vector2(x + DEPTH.x * z, DEPTH.y * z).times(UNITS_PER_METER);
  }

  /** Front left, front right, back right, back left. */
  getCorners(width: number): Vector2[] {
    const frontLeft = this.modelToViewXZ(-width / 2, -width / 2);
    const frontRight = this.modelToViewXZ(width / 2, -width / 2);
    return [frontLeft, frontRight, frontLeft.negated(), frontRight.negated()];
  }
}

export default PlateTransform;
