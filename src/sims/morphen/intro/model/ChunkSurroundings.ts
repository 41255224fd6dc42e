// A place with any amount of energy, which keeps no chunks: they fade into it and out of it. So are the air and a burner.

import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import EnergyType from '#sims/morphen/common/model/EnergyType';

// In m/s, and the last stretch in meters, over which a chunk fades.
const SPEED = 0.06;
const FADING_DISTANCE = 0.025;

class ChunkSurroundings {
  /** Each with the point at which it will be gone. */
  readonly leavingChunks = new Map<EnergyChunk, Vector2>();

  private readonly visibleProperty: ReadOnlyProperty<boolean>;
  private readonly findGate: (near: Vector2) => Vector2;

  /** `findGate` tells where chunks come from and go to, for a point of the thing that gets or gives them. */
  constructor(visibleProperty: ReadOnlyProperty<boolean>, findGate: (near: Vector2) => Vector2) {
    this.visibleProperty = visibleProperty;
    this.findGate = findGate;
  }

  extractEnergyChunkClosestToPoint(point: Vector2): EnergyChunk {
    const chunk = new EnergyChunk(EnergyType.THERMAL, this.findGate(point), this.visibleProperty);
    chunk.opacity = 0;
    return chunk;
  }

  receiveEnergyChunk(chunk: EnergyChunk): void {
    this.leavingChunks.set(chunk, this.findGate(chunk.position));
  }

  /** Returns whether any chunk has moved. */
  stepEnergyChunks(dt: number): boolean {
    const isBusy = this.leavingChunks.size > 0;
    for (const [chunk, gate] of this.leavingChunks) {
      const distance = chunk.moveToward(gate, SPEED, dt);
      chunk.opacity = Math.min(1, distance / FADING_DISTANCE);
      if (distance === 0) {
        this.leavingChunks.delete(chunk);
      }
    }
    return isBusy;
  }

  reset(): void {
    this.leavingChunks.clear();
  }
}

export default ChunkSurroundings;
