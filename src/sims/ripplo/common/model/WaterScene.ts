// Ripples under dripping faucets. A faucet lets a drop go each period, and the water repeats the faucet's swing as
// much later as a drop takes to fall, so that drops and crests keep time at any frequency.

import Emitter from '#pulvo/Emitter';
import Scene, { type Medium, type SceneOptions, type Source } from '#sims/ripplo/common/model/Scene';
import WaterDrop from '#sims/ripplo/common/model/WaterDrop';
import ripplo from '#sims/ripplo/ripplo';

const WATER: Medium = {
  side: 0.8,
  waveSpeed: 0.2,
  frequency: { initial: 2, range: [1, 2.5], step: 0.1, unit: 'Hz' },
  formats: {
    length: { unit: 'cm', scale: 100 },
    speed: { unit: 'cm/s', scale: 100 },
    time: { unit: 's', decimals: 2 },
  },
};

const FALL_STEPS = Math.ceil(WaterDrop.START_HEIGHT / WaterDrop.SPEED / Scene.STEP);

class WaterScene extends Scene {
  /** Those in the air, the oldest first. */
  readonly waterDrops: WaterDrop[] = [];
  readonly dropsChangedEmitter = new Emitter();

  /** The faucets' drive in the last steps, the oldest first. */
  private readonly fallingDrives = new Array<number | null>(FALL_STEPS).fill(null);

  constructor(options: SceneOptions) {
    super(WATER, options);
  }

  protected override clear(): void {
    this.waterDrops.length = 0;
    this.fallingDrives.fill(null);
    this.dropsChangedEmitter.emit();
    super.clear();
  }

  protected override step(dt: number): void {
    const { waterDrops } = this;
    const hadDrops = waterDrops.length > 0;
    for (const drop of waterDrops) {
      drop.step(dt);
    }
    while (waterDrops[0]?.absorbed) {
      waterDrops.shift();
    }
    super.step(dt);
    if (hadDrops || waterDrops.length > 0) {
      this.dropsChangedEmitter.emit();
    }
  }

  protected override beginPeriod(isFirst: boolean): void {
    const { amplitudeProperty, separationProperty } = this;
    for (const source of this.sources) {
      const land = () => this.absorb(drop, source);
      const drop: WaterDrop = new WaterDrop(
        amplitudeProperty.value,
        isFirst,
        separationProperty.value,
        source.sign,
        land,
      );
      this.waterDrops.push(drop);
    }
  }

  protected override passToSources(drive: number | null): number | null {
    this.fallingDrives.push(drive);
    return this.fallingDrives.shift() ?? null;
  }

  private absorb(drop: WaterDrop, source: Source): void {
    drop.absorbed = true;
    source.amplitude = drop.amplitude;
    source.separation = drop.sourceSeparation;
    if (drop.startsOscillation) {
      this.startSources();
    }
  }
}

ripplo.register('WaterScene', WaterScene);
export default WaterScene;
