// A source that the student turns up and down, and that drives the generator's wheel. Chunks begin here.

import type Vector2 from '#mox/Vector2';
import type Quantity from '#sims/common/Quantity';
import EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import morphen from '#sims/morphen/morphen';
import EnergySource from '#sims/morphen/systems/model/EnergySource';

const ENERGY_PER_CHUNK = 50;

abstract class WheelDriver extends EnergySource {
  static readonly ENERGY_PER_CHUNK = ENERGY_PER_CHUNK;

  abstract readonly settingProperty: Quantity;
  /** 1 if it turns the wheel clockwise, else −1. */
  abstract readonly turnDirection: number;
  protected abstract readonly chunkOrigin: Vector2;

  /** The joules still to be taken before the next chunk. The first comes at once. */
  private energyToNextChunk = 0;

  step(dt: number): void {
    this.powerProperty.value = this.drawPower(dt);
    this.energyToNextChunk -= this.powerProperty.value * dt;
    while (this.energyToNextChunk < 0) {
      this.energyToNextChunk += ENERGY_PER_CHUNK;
      this.admit(new EnergyChunk(this.conversion.takes, this.chunkOrigin, this.energyChunksVisibleProperty));
    }
    this.moveEnergyChunks(dt);
  }

  override clearEnergyChunks(): void {
    super.clearEnergyChunks();
    this.energyToNextChunk = 0;
  }

  override reset(): void {
    super.reset();
    this.settingProperty.reset();
  }

  /** Works for a tick, and returns the watts that this takes. */
  protected abstract drawPower(dt: number): number;
}

morphen.register('WheelDriver', WheelDriver);
export default WheelDriver;
