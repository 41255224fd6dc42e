// A ray of one wavelength on its way among the prisms.
import type Ray2 from '#mox/Ray2';
import type Vector2 from '#mox/Vector2';
import lumbrel from '#sims/lumbrel/lumbrel';
import optics from '#sims/lumbrel/model/optics';

class ColoredRay {
  readonly ray: Ray2;
  /** As a share of the lamp's at this wavelength. */
  readonly power: number = 0;
  /** In its medium, in nanometers. */
  readonly wavelength: number = 0;
  readonly mediumIndexOfRefraction: number = 1;
  /** In gigahertz. */
  readonly frequency: number = 0;

  constructor(ray: Ray2, power: number, wavelength: number, mediumIndexOfRefraction: number, frequency: number) {
    this.ray = ray;
    this.power = power;
    this.wavelength = wavelength;
    this.mediumIndexOfRefraction = mediumIndexOfRefraction;
    this.frequency = frequency;
  }

  get tail(): Vector2 {
    return this.ray.position;
  }

  get directionUnitVector(): Vector2 {
    return this.ray.direction;
  }

  /** The wavelength in vacuum. */
  getBaseWavelength(): number {
    return optics.SPEED_OF_LIGHT / this.frequency;
  }
}

lumbrel.register('ColoredRay', ColoredRay);
export default ColoredRay;
