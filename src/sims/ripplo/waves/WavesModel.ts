// Water, sound and light, each with its own settings. Time passes only in the scene that is shown.

import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import FixedStepper from '#sims/common/FixedStepper';
import LightScene from '#sims/ripplo/common/model/LightScene';
import Scene, { type SceneOptions } from '#sims/ripplo/common/model/Scene';
import SoundScene from '#sims/ripplo/common/model/SoundScene';
import WaterScene from '#sims/ripplo/common/model/WaterScene';
import ripplo from '#sims/ripplo/ripplo';

// More steps would make a late frame later still.
const MOST_STEPS = 3;

class WavesModel {
  readonly waterScene: WaterScene;
  readonly soundScene: SoundScene;
  readonly lightScene: LightScene;
  readonly scenes: readonly Scene[];
  readonly sceneProperty: Property<Scene>;
  readonly isPlayingProperty = new BooleanProperty(true);
  readonly speedProperty = new NumberProperty(1);

  private readonly stepper = new FixedStepper(Scene.STEP, () => this.stepOnce(), { maxSteps: MOST_STEPS });

  constructor({ numberOfSources = 1, initialAmplitude = 0.7 }: Partial<Omit<SceneOptions, 'waveSpatialType'>> = {}) {
    const options = { numberOfSources, initialAmplitude };
    this.waterScene = new WaterScene(options);
    this.soundScene = new SoundScene(options);
    this.lightScene = new LightScene(options);
    this.scenes = [this.waterScene, this.soundScene, this.lightScene];
    this.sceneProperty = new Property<Scene>(this.waterScene);
  }

  step(dt: number): void {
    if (this.isPlayingProperty.value) {
      this.stepper.step(dt * this.speedProperty.value);
    }
  }

  stepOnce(): void {
    this.sceneProperty.value.advanceTime(Scene.STEP);
  }

  reset(): void {
    for (const scene of this.scenes) {
      scene.reset();
    }
    this.sceneProperty.reset();
    this.isPlayingProperty.reset();
    this.speedProperty.reset();
    this.stepper.reset();
  }
}

ripplo.register('WavesModel', WavesModel);
export default WavesModel;
