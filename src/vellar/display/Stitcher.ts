// A stitcher sorts the drawables of a layer into blocks: neighbors of one renderer share a block, except that every
// DOM drawable has its own. It only takes notes on the drawables; they change blocks when all stitches are done.
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import type Block from '#vellar/display/Block';
import CanvasBlock from '#vellar/display/CanvasBlock';
import type ChangeInterval from '#vellar/display/ChangeInterval';
import DOMBlock from '#vellar/display/DOMBlock';
import type Drawable from '#vellar/display/Drawable';
import Renderer from '#vellar/display/Renderer';
import SVGBlock from '#vellar/display/SVGBlock';
import WebGLBlock from '#vellar/display/WebGLBlock';
import vellar from '#vellar/vellar';

interface BlockKind {
  createFromPool(backbone: BackboneDrawable, first: Drawable): Block;
}

const BLOCK_KINDS: Readonly<Record<number, BlockKind | undefined>> = {
  [Renderer.bitmaskCanvas]: CanvasBlock,
  [Renderer.bitmaskSVG]: SVGBlock,
  [Renderer.bitmaskDOM]: DOMBlock,
  [Renderer.bitmaskWebGL]: WebGLBlock,
};

abstract class Stitcher {
  /**
   * Returns the layer's blocks in paint order, each with its run set. The new list starts at `first`
   * and the layer knows the old one. They differ inside the intervals only, of which there is at least one.
   */
  abstract stitch(backbone: BackboneDrawable, first: Drawable | null, intervals: readonly ChangeInterval[]): Block[];

  protected canShareBlock(a: Drawable, b: Drawable): boolean {
    return a.renderer === b.renderer && !Renderer.isDOM(a.renderer);
  }

  protected createBlock(backbone: BackboneDrawable, first: Drawable): Block {
    const kind = BLOCK_KINDS[first.renderer];
    if (!kind) {
      throw new Error(`unsupported renderer for createBlock: ${first.renderer}`);
    }
    return kind.createFromPool(backbone, first);
  }
}

vellar.register('Stitcher', Stitcher);
export default Stitcher;
