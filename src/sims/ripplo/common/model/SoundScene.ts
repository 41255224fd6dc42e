// Sound in air, shown 343 times slower than it is. The field is the pressure above that of still air.

import Scene, { type Medium, type SceneOptions } from '#sims/ripplo/common/model/Scene';
import ripplo from '#sims/ripplo/ripplo';

const AIR: Medium = {
  side: 4,
  waveSpeed: 343,
  frequency: { initial: 680, range: [350, 850], step: 10, unit: 'Hz' },
  formats: {
    length: { unit: 'm' },
    speed: { unit: 'm/s' },
    time: { unit: 'ms', scale: 1e3, decimals: 2 },
  },
};

class SoundScene extends Scene {
  constructor(options: SceneOptions) {
    super(AIR, options);
  }
}

ripplo.register('SoundScene', SoundScene);
export default SoundScene;
