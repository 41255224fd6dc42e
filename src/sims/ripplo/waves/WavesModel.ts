// Water, sound and light, each with its own settings. Time passes only in the scene that is shown.

import Property from '#pulvo/Property';
import Clock from '#sims/common/Clock';
import LightScene from '#sims/ripplo/common/model/LightScene';
import Scene, { type SceneOptions } from '#sims/ripplo/common/model/Scene';
import SoundScene from '#sims/ripplo/common/model/SoundScene';
import WaterScene from '#sims/ripplo/common/model/WaterScene';
import ripplo from '#sims/ripplo/ripplo';

// More steps would make a late frame later still.
const MOST_STEPS = 3;

/**
 * Holds the three scenes and the choice among them. A frame's time goes into the clock, which
 * calls back into whichever scene is chosen at that moment, so the other two keep their state
 * until they are shown again.
 */
class WavesModel {
  readonly waterScene: WaterScene;
  readonly soundScene: SoundScene;
  readonly lightScene: LightScene;
  readonly scenes: readonly Scene[];
  readonly sceneProperty: Property<Scene>;

  /**
   * The callback looks the scene up each time it runs, so it can be written here although the
   * constructor assigns sceneProperty only later.
   */
  readonly clock = new Clock(Scene.STEP, (h) => this.sceneProperty.value.advanceTime(h), undefined, {
    maxSteps: MOST_STEPS,
  });

  constructor({ numberOfSources = 1, initialAmplitude = 0.7 }: Partial<Omit<SceneOptions, 'waveSpatialType'>> = {}) {
    const options = { numberOfSources, initialAmplitude };
    this.waterScene = new WaterScene(options);
    this.soundScene = new SoundScene(options);
    this.lightScene = new LightScene(options);
    this.scenes = [this.waterScene, this.soundScene, this.lightScene];
    this.sceneProperty = new Property<Scene>(this.waterScene);
  }

  step(dt: number): void {
    this.clock.step(dt);
  }

  /**
   * Hidden scenes are reset too, since each has settings of its own that would otherwise reappear
   * on the next switch.
   */
  reset(): void {
    for (const scene of this.scenes) {
      scene.reset();
    }
    this.sceneProperty.reset();
    this.clock.reset();
  }
}

ripplo.register('WavesModel', WavesModel);
export default WavesModel;
