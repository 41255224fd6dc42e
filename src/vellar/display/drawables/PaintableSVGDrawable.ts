// The base of the SVG drawables that have a fill and a stroke. After the kind's own update it writes the element's
// "style", so a kind writes only its geometry.
import PaintSVGState from '#vellar/display/PaintSVGState';
import type SVGBlock from '#vellar/display/SVGBlock';
import SVGSelfDrawable from '#vellar/display/SVGSelfDrawable';
import type Paintable from '#vellar/nodes/Paintable';
import vellar from '#vellar/vellar';

abstract class PaintableSVGDrawable<N extends Paintable> extends SVGSelfDrawable<N> {
  // From the kind's state.
  declare readonly dirtyFill: boolean;
  declare readonly dirtyStroke: boolean;
  declare readonly dirtyCachedPaints: boolean;
  declare markDirtyFill: () => void;

  private readonly paintState = new PaintSVGState();

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    if (this.dirtyFill || this.dirtyStroke || this.dirtyCachedPaints) {
      this.paintState.update(this.node, this.svgElement);
    }
    return true;
  }

  override updateSVGBlock(block: SVGBlock | null): void {
    this.paintState.updateSVGBlock(block);
    if (block) {
      this.markDirtyFill();
    }
  }
}

vellar.register('PaintableSVGDrawable', PaintableSVGDrawable);
export default PaintableSVGDrawable;
