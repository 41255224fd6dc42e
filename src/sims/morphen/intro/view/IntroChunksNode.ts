// The chunks in the things, and those on their way between them.

import type Bounds2 from '#mox/Bounds2';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import Beaker from '#sims/morphen/common/model/Beaker';
import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import EnergyChunksNode, { type Stamp } from '#sims/morphen/common/view/EnergyChunksNode';
import type MRPHIntroModel from '#sims/morphen/intro/model/MRPHIntroModel';
import introLayout from '#sims/morphen/intro/view/introLayout';

/**
 * Paints the chunks through a callback given to EnergyChunksNode. Each time it is called, stampAll
 * walks through the model afresh and converts positions to view coordinates. The node keeps no
 * list of chunks, so it has to be told to repaint when the model changes.
 */
const { transform, UNITS_PER_METER } = introLayout;

// Of a fluid's chunk behind a block. More, and it is counted as the block's.
const BEHIND_OPACITY = 0.15;

class IntroChunksNode extends EnergyChunksNode {
  constructor(model: MRPHIntroModel, canvasBounds: Bounds2) {
    super(MRPHConstants.CHUNK_SIZE * UNITS_PER_METER, (stamp) => stampAll(model, stamp), { canvasBounds });
    model.chunksMovedEmitter.addListener(() => this.invalidatePaint());
    // A toggle can come while no chunk moves, so it asks for a repaint of its own.
    model.energyChunksVisibleProperty.lazyLink(() => this.invalidatePaint());
  }
}

function stampAll({ things, blocks, burners, air }: MRPHIntroModel, stamp: Stamp): void {
  // The rise is added in model units, before the transform, so a positive one lifts the chunk on
  // the screen.
  const draw = (chunk: EnergyChunk, rise = 0, opacity?: number) =>
    stamp(chunk, transform.modelToViewX(chunk.position.x), transform.modelToViewY(chunk.position.y + rise), opacity);
  // Being within a block's outline is not enough: a block that is not immersed in this beaker
  // leaves the chunk at full opacity.
  const isBehindBlock = ({ position }: EnergyChunk, beaker: Beaker) =>
    blocks.some(({ bounds }) => beaker.getImmersion(bounds) > 0 && bounds.containsPoint(position));

  for (const thing of things) {
    for (const { energyChunkList } of thing.slices) {
      for (const chunk of energyChunkList.getArray()) {
        draw(
          chunk,
          thing.getDrawnRise(chunk),
          thing instanceof Beaker && isBehindBlock(chunk, thing) ? BEHIND_OPACITY : 1,
        );
      }
    }
    for (const chunk of thing.approachingEnergyChunks) {
      draw(chunk);
    }
  }
  // Here the chunks are the keys of leavingChunks. They are drawn at their bare position, with no
  // rise and no fading.
  for (const { chunks } of [air, ...burners]) {
    for (const chunk of chunks.leavingChunks.keys()) {
      draw(chunk);
    }
  }
}

export default IntroChunksNode;
