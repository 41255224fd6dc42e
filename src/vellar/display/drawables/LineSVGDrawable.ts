// A line as an SVG `line` element.

import LineStatefulDrawable from '#vellar/display/drawables/LineStatefulDrawable';
import PaintableSVGDrawable from '#vellar/display/drawables/PaintableSVGDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Line from '#vellar/nodes/Line';

/**
 * Each end coordinate has its own flag, so moving one end rewrites only that end's attributes; the
 * base's update then sees to the paint.
 */
class LineSVGDrawable extends LineStatefulDrawable.over(PaintableSVGDrawable<Line>) {
  protected readonly elementName = 'line';

  protected updateSVGSelf(node: Line): void {
    // The group marks share these bits: `markDirtyP1` raises `dirtyX1` and `dirtyY1`, and
    // `markDirtyLine` raises all four.
    if (this.dirtyX1) {
      this.setAttribute('x1', node._x1);
    }
    if (this.dirtyY1) {
      this.setAttribute('y1', node._y1);
    }
    if (this.dirtyX2) {
      this.setAttribute('x2', node._x2);
    }
    if (this.dirtyY2) {
      this.setAttribute('y2', node._y2);
    }
  }
}

export default registerDrawable('LineSVGDrawable', LineSVGDrawable);
