// All chunks of a screen, on one canvas. Its maker calls `invalidatePaint` when they have moved.

import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import chunkPictures from '#sims/morphen/common/view/chunkPictures';
import CanvasNode, { type CanvasNodeOptions } from '#vellar/nodes/CanvasNode';

/** Draws a chunk around a point of the view. */
export type Stamp = (chunk: EnergyChunk, x: number, y: number, opacity?: number) => void;

class EnergyChunksNode extends CanvasNode {
  private readonly chunkSize: number = 0;
  private readonly stampAll: (stamp: Stamp) => void;

  constructor(chunkSize: number, stampAll: (stamp: Stamp) => void, options: CanvasNodeOptions) {
    super({ pickable: false, ...options });
    this.chunkSize = chunkSize;
    this.stampAll = stampAll;
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const size = this.chunkSize;
    this.stampAll((chunk, x, y, opacity = chunk.opacity) => {
      if (chunk.visibleProperty.value && this.canvasBounds.containsCoordinates(x, y)) {
        context.globalAlpha = opacity;
        context.drawImage(chunkPictures[chunk.energyType], x - size / 2, y - size / 2, size, size);
      }
    });
  }
}

export default EnergyChunksNode;
