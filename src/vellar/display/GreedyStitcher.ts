// The stitcher of every layer. It keeps each block that it can, and steps over what did not change a block at a time:
// its work grows with the changed drawables and the number of blocks, not with the length of the list.
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Block from '#vellar/display/Block';
import type ChangeInterval from '#vellar/display/ChangeInterval';
import type Drawable from '#vellar/display/Drawable';
import Renderer from '#vellar/display/Renderer';
import Stitcher from '#vellar/display/Stitcher';
import vellar from '#vellar/vellar';

/** One changed drawable, or unchanged neighbors that share a block. */
interface Piece {
  first: Drawable;
  last: Drawable;
  isChanged: boolean;
}

/** The pieces that will share a block. */
type Run = Piece[];

class GreedyStitcher extends Stitcher {
  stitch(backbone: BackboneDrawable, first: Drawable | null, intervals: readonly ChangeInterval[]): Block[] {
    for (const { drawableBefore, drawableAfter } of intervals) {
      backbone.noteRemovals(drawableBefore, drawableAfter);
    }
    const runs = this.joinIntoRuns(cutIntoPieces(first, intervals));
    const blocks = this.chooseBlocks(backbone, runs);
    runs.forEach((run, index) => {
      moveIntoBlock(run, blocks[index]);
    });
    return blocks;
  }

  private joinIntoRuns(pieces: readonly Piece[]): Run[] {
    const runs: Run[] = [];
    for (const piece of pieces) {
      const run = runs.at(-1);
      if (run && this.canShareBlock(run[0].first, piece.first)) {
        run.push(piece);
      } else {
        runs.push([piece]);
      }
    }
    return runs;
  }

  /** Old blocks are given away in three rounds, the strongest claim first. Of a split block, the front keeps it. */
  private chooseBlocks(backbone: BackboneDrawable, runs: readonly Run[]): Block[] {
    const free = new Set(backbone.blocks);
    const claimOwn = (run: Run, isChanged: boolean) =>
      run.find((piece) => piece.isChanged === isChanged && free.delete(piece.first.parentDrawable!))?.first
        .parentDrawable;

    const ofUnchanged = runs.map((run) => claimOwn(run, false));
    const ofOwn = runs.map((run, index) => ofUnchanged[index] ?? claimOwn(run, true));
    const spare = [...free].filter((block) => !Renderer.isDOM(block.renderer));
    return runs.map(
      ([{ first }], index) => ofOwn[index] ?? takeSpare(spare, first) ?? this.createBlock(backbone, first),
    );
  }
}

function takeSpare(spare: Block[], first: Drawable): Block | null {
  const index = spare.findIndex((block) => block.renderer === first.renderer);
  return index < 0 ? null : spare.splice(index, 1)[0];
}

function cutIntoPieces(first: Drawable | null, intervals: readonly ChangeInterval[]): Piece[] {
  const pieces: Piece[] = [];
  let next = first;

  function add(start: Drawable, last: Drawable, isChanged: boolean): void {
    pieces.push({ first: start, last, isChanged });
    next = last.nextDrawable;
  }

  /** Up to and including `end`; null stands for the end of the list. */
  function addUnchanged(end: Drawable | null): void {
    const stop = end?.nextDrawable;
    while (next && next !== stop) {
      const block = next.parentDrawable!;
      add(next, end?.parentDrawable === block ? end : block.lastDrawable, false);
    }
  }

  for (const { drawableBefore, drawableAfter } of intervals) {
    if (drawableBefore) {
      addUnchanged(drawableBefore);
    }
    while (next && next !== drawableAfter) {
      add(next, next, true);
    }
  }
  addUnchanged(null);
  return pieces;
}

function moveIntoBlock(run: Run, block: Block): void {
  block.notifyInterval(run[0].first, run[run.length - 1].last);
  for (const { first, last, isChanged } of run) {
    if (isChanged || first.parentDrawable !== block) {
      for (let drawable = first; drawable !== last.nextDrawable; drawable = drawable.nextDrawable!) {
        drawable.notePendingAddition(block.display, block);
      }
    }
  }
}

vellar.register('GreedyStitcher', GreedyStitcher);
export default GreedyStitcher;
