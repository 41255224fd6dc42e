// An element whose chunks go on to another.

import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import morphen from '#sims/morphen/morphen';
import EnergySystemElement from '#sims/morphen/systems/model/EnergySystemElement';

abstract class EnergySource extends EnergySystemElement {
  /** Those that wait to be handed on. */
  readonly outgoingEnergyChunks: EnergyChunk[] = [];

  extractOutgoingEnergyChunks(): EnergyChunk[] {
    // Removal has to come first, because splice empties the very array that lists what to remove.
    // The caller gets the chunks in a new array and owns them from then on.
    this.energyChunkList.removeAll(this.outgoingEnergyChunks);
    return this.outgoingEnergyChunks.splice(0);
  }

  override clearEnergyChunks(): void {
    super.clearEnergyChunks();
    this.outgoingEnergyChunks.length = 0;
  }

  /**
   * Unlike in the base class, the chunk stays in energyChunkList, until it is extracted.
   */
  protected override handOn(chunk: EnergyChunk): void {
    this.outgoingEnergyChunks.push(chunk);
  }
}

morphen.register('EnergySource', EnergySource);
export default EnergySource;
