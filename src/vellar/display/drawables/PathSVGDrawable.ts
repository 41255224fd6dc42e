// A path as an SVG `path` element.
import PaintableSVGDrawable from '#vellar/display/drawables/PaintableSVGDrawable';
import PathStatefulDrawable from '#vellar/display/drawables/PathStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Path from '#vellar/nodes/Path';

class PathSVGDrawable extends PathStatefulDrawable.over(PaintableSVGDrawable<Path>) {
  protected readonly elementName = 'path';

  protected updateSVGSelf(node: Path): void {
    if (this.dirtyShape) {
      // Some browsers report empty path data as an error.
      this.setAttribute('d', node.getShape()?.getSVGPath() || 'M0 0');
    }
  }
}

export default registerDrawable('PathSVGDrawable', PathSVGDrawable);
