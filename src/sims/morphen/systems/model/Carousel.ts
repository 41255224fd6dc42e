// The elements that take turns at one place of the chain. The chosen one slides in as the others slide out and fade.

import Easing from '#glidra/Easing';
import { clamp } from '#mox/scalars';
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type EnergySystemElement from '#sims/morphen/systems/model/EnergySystemElement';

const CHANGE_TIME = 0.5;

class Carousel<T extends EnergySystemElement> {
  readonly elements: readonly T[];
  readonly chosenProperty: Property<T>;

  /**
   * The offset of an element that has faded out completely.
   */
  private readonly wayOut: Vector2;

  /** The first element is chosen. */
  constructor(elements: readonly T[], wayOut: Vector2) {
    this.elements = elements;
    this.wayOut = wayOut;
    // The list must not be empty, since its first element is the initial choice.
    this.chosenProperty = new Property(elements[0]);
    // The old element loses its chunks and its power at once, while it is still fading.
    this.chosenProperty.lazyLink((_, old) => {
      old!.clearEnergyChunks();
      old!.powerProperty.reset();
    });
    // A step of the full time brings each element straight to its end, so nothing slides at the
    // start.
    this.step(CHANGE_TIME);
  }

  step(dt: number): void {
    for (const element of this.elements) {
      const { opacityProperty, positionProperty } = element;
      // A step of 0.1 s changes the opacity by 0.2, up for the chosen element and down for the
      // others.
      const change = (element === this.chosenProperty.value ? dt : -dt) / CHANGE_TIME;
      const opacity = clamp(opacityProperty.value + change, 0, 1);
      if (opacity !== opacityProperty.value) {
        opacityProperty.value = opacity;
        // The position follows from the opacity alone, so a change of choice halfway simply turns
        // back: 1 means in place, 0 means all the way out.
        positionProperty.value = this.wayOut.times(Easing.CUBIC_IN_OUT.value(1 - opacity));
      }
    }
  }

  reset(): void {
    // The choice goes first, so that the step at the end moves toward the first element.
    this.chosenProperty.reset();
    for (const element of this.elements) {
      element.reset();
    }
    this.step(CHANGE_TIME);
  }
}

export default Carousel;
