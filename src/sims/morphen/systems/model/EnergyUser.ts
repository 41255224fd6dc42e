// The element at the end of the chain.

import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import morphen from '#sims/morphen/morphen';
import EnergySystemElement from '#sims/morphen/systems/model/EnergySystemElement';

abstract class EnergyUser extends EnergySystemElement {
  /** Those that it was handed and has not taken in yet, each once. */
  readonly incomingEnergyChunks: EnergyChunk[] = [];

  injectEnergyChunks(chunks: readonly EnergyChunk[]): void {
    for (const chunk of chunks) {
      if (!this.incomingEnergyChunks.includes(chunk)) {
        this.incomingEnergyChunks.push(chunk);
      }
    }
  }

  step(dt: number, power: number): void {
    this.powerProperty.value = power;
    for (const chunk of this.incomingEnergyChunks) {
      this.admit(chunk);
    }
    this.incomingEnergyChunks.length = 0;
    this.moveEnergyChunks(dt);
  }

  override clearEnergyChunks(): void {
    super.clearEnergyChunks();
    this.incomingEnergyChunks.length = 0;
  }
}

morphen.register('EnergyUser', EnergyUser);
export default EnergyUser;
