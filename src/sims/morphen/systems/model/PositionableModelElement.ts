// Something that has a place.

import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import morphen from '#sims/morphen/morphen';

class PositionableModelElement {
  readonly positionProperty: Property<Vector2>;

  constructor(initialPosition: Vector2) {
    // Move the element by assigning another vector. Listeners hear of a new value, not of a vector
    // whose x or y is changed in place.
    this.positionProperty = new Property(initialPosition);
  }
}

morphen.register('PositionableModelElement', PositionableModelElement);
export default PositionableModelElement;
