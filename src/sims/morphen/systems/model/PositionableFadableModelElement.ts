// Something that has a place, and can fade away.

import type Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import morphen from '#sims/morphen/morphen';
import PositionableModelElement from '#sims/morphen/systems/model/PositionableModelElement';

class PositionableFadableModelElement extends PositionableModelElement {
  /** From 0, invisible, to 1. */
  readonly opacityProperty: NumberProperty;

  constructor(initialPosition: Vector2, initialOpacity: number) {
    super(initialPosition);
    // No range is passed here, so whoever sets the opacity has to keep it from 0 to 1.
    // MoveFadeModelElementNode compares each new value with the one before, and takes any drop as
    // the start of fading out.
    this.opacityProperty = new NumberProperty(initialOpacity);
  }
}

morphen.register('PositionableFadableModelElement', PositionableFadableModelElement);
export default PositionableFadableModelElement;
