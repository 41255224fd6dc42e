// A color filter. Of light that lies Δλ from its own wavelength it passes T = cos²(π·Δλ / 80 nm), and beyond 40 nm none.

import type { RandomSource, Slice } from '#sims/iristo/common/model/Beam';
import Light, { type LightKind } from '#sims/iristo/common/model/Light';

// Nanometers to either side.
const REACH = 40;

class Filter {
  private readonly wavelength: number = 0;

  // A steady beam stays one and the same light behind the filter, so that nothing is made or drawn anew.
  private readonly passed = new WeakMap<Light, Light>();

  constructor(wavelength: number) {
    this.wavelength = wavelength;
  }

  static transmission(wavelength: number, filterWavelength: number): number {
    const offset = (wavelength - filterWavelength) / REACH;
    return Math.abs(offset) < 1 ? Math.cos((Math.PI / 2) * offset) ** 2 : 0;
  }

  /** The share that passes of one wavelength, or else of white: the mean of T, taken at each nanometer. */
  getShare(kind: LightKind): number {
    if (typeof kind === 'number') {
      return Filter.transmission(kind, this.wavelength);
    }
    const [shortest, longest] = Light.WAVELENGTHS;
    let sum = 0;
    for (let wavelength = shortest + 0.5; wavelength < longest; wavelength++) {
      sum += Filter.transmission(wavelength, this.wavelength);
    }
    return sum / (longest - shortest);
  }

  actOn(slice: Slice, random: RandomSource): void {
    if (!this.passed.has(slice.light)) {
      this.passed.set(slice.light, this.pass(slice.light));
    }
    slice.light = this.passed.get(slice.light)!;
    for (const photon of slice.photons) {
      if (photon.kind !== null && random.nextDouble() >= this.getShare(photon.kind)) {
        photon.kind = null;
      }
    }
  }

  /** What is left of white is seen as the filter's color, undimmed. */
  private pass({ kind, strength }: Light): Light {
    return kind === 'white' ? new Light(this.wavelength, strength) : new Light(kind, strength * this.getShare(kind));
  }
}

export default Filter;
