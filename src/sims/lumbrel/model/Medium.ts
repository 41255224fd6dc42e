// A part of the plane that is filled with one substance.
import type Shape from '#quask/Shape';
import lumbrel from '#sims/lumbrel/lumbrel';
import type { Substance } from '#sims/lumbrel/model/substances';

class Medium {
  readonly shape: Shape;
  readonly substance: Substance;
  /**
   * Given apart from the substance; IntroModel passes the substance's tint.
   */
  readonly color: string;

  constructor(shape: Shape, substance: Substance, color: string) {
    this.shape = shape;
    this.substance = substance;
    this.color = color;
  }

  /**
   * In nanometers. The index can vary with the wavelength, so two media are comparable only at the
   * same one, as in `createRays`.
   */
  getIndexOfRefraction(wavelength: number): number {
    return this.substance.dispersionFunction.getIndexOfRefraction(wavelength);
  }

  isMystery(): boolean {
    return this.substance.mystery;
  }
}

lumbrel.register('Medium', Medium);
export default Medium;
