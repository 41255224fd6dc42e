// A drop that gets narrower and longer as it falls faster, and keeps its area. In meters, with y down.

import type Dimension2 from '#mox/Dimension2';
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import morphen from '#sims/morphen/morphen';

// For each m/s.
const STRETCH = 0.05;

class WaterDrop {
  readonly position: Vector2;
  readonly velocityProperty: Property<Vector2>;
  /** It is changed in place. */
  readonly size: Dimension2;

  /** `size` is that at rest. */
  constructor(position: Vector2, velocity: Vector2, size: Dimension2) {
    const { width, height } = size;
    this.position = position;
    this.size = size;
    this.velocityProperty = new Property(velocity);
    this.velocityProperty.link((newVelocity) => {
      const stretch = 1 + STRETCH * newVelocity.magnitude();
      size.width = width / stretch;
      size.height = height * stretch;
    });
  }
}

morphen.register('WaterDrop', WaterDrop);
export default WaterDrop;
