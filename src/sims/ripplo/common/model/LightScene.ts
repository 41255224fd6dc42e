// Light in a vacuum, slowed to a micrometer a second. The field is the electric one.

import Scene, { type Medium, type SceneOptions } from '#sims/ripplo/common/model/Scene';
import WaveSpatialType from '#sims/ripplo/common/model/WaveSpatialType';
import ripplo from '#sims/ripplo/ripplo';

const VACUUM: Medium = {
  side: 4000e-9,
  waveSpeed: 299792458,
  frequency: { initial: 600e12, range: [430e12, 745e12], step: 5e12, unit: 'THz', scale: 1e-12 },
  formats: {
    length: { unit: 'nm', scale: 1e9 },
    speed: { unit: 'm/s', digits: 3, powerOfTen: true },
    time: { unit: 'fs', scale: 1e15, decimals: 1 },
  },
};

class LightScene extends Scene {
  /** One source is the laser's widened beam; two are pinholes in its way. */
  constructor(options: SceneOptions) {
    const waveSpatialType = options.numberOfSources === 1 ? WaveSpatialType.PLANE : WaveSpatialType.POINT;
    super(VACUUM, { ...options, waveSpatialType });

    // The field has one color, which the waves of the old frequency would take on.
    this.frequencyProperty.lazyLink(() => this.clear());
  }
}

ripplo.register('LightScene', LightScene);
export default LightScene;
