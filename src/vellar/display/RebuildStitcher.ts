// Throws all blocks away and makes new ones. Too slow for use, and too plain to be wrong: the yardstick for the
// greedy stitcher, whose place it can take.
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Block from '#vellar/display/Block';
import type Drawable from '#vellar/display/Drawable';
import Stitcher from '#vellar/display/Stitcher';
import vellar from '#vellar/vellar';

class RebuildStitcher extends Stitcher {
  stitch(backbone: BackboneDrawable, first: Drawable | null): Block[] {
    backbone.noteRemovals(null, null);

    const blocks: Block[] = [];
    for (let drawable = first; drawable; drawable = drawable.nextDrawable) {
      let block = blocks.at(-1);
      if (!block || !this.canShareBlock(block.lastDrawable, drawable)) {
        block = this.createBlock(backbone, drawable);
        blocks.push(block);
      }
      block.notifyInterval(block.firstDrawable, drawable);
      drawable.notePendingAddition(backbone.display, block);
    }
    return blocks;
  }
}

vellar.register('RebuildStitcher', RebuildStitcher);
export default RebuildStitcher;
