// A belt, taut around two pulleys.

import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import morphen from '#sims/morphen/morphen';

interface Pulley {
  center: Vector2;
  radius: number;
}

class Belt {
  readonly beltShape: Shape;
  readonly isVisibleProperty: ReadOnlyProperty<boolean>;

  /**
   * The shape is worked out once, so the pulleys must not move afterward. Their centers have to be
   * farther apart than their radii differ, or acos gives NaN.
   */
  constructor(first: Pulley, second: Pulley, isVisibleProperty: ReadOnlyProperty<boolean>) {
    const between = second.center.minus(first.center);
    const direction = between.angle();
    // From that direction to where the belt leaves each pulley.
    const tangent = Math.acos((first.radius - second.radius) / between.magnitude());
    // Each arc runs around the side that faces away from the other pulley, and the shape joins
    // them with the straight stretches. Equal radii give a tangent of π/2; radii of 30 and 10 at a
    // distance of 40 give acos(0.5), or 60°.
    this.beltShape = new Shape()
      .arcPoint(first.center, first.radius, direction + tangent, direction - tangent)
      .arcPoint(second.center, second.radius, direction - tangent, direction + tangent)
      .close();
    this.isVisibleProperty = isVisibleProperty;
  }
}

morphen.register('Belt', Belt);
export default Belt;
