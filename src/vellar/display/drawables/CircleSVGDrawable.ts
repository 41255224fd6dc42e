// A circle as an SVG `circle` element.

import CircleStatefulDrawable from '#vellar/display/drawables/CircleStatefulDrawable';
import PaintableSVGDrawable from '#vellar/display/drawables/PaintableSVGDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Circle from '#vellar/nodes/Circle';

/**
 * Writes the radius only when its mark was taken, and leaves fill and stroke to the base's update.
 */
class CircleSVGDrawable extends CircleStatefulDrawable.over(PaintableSVGDrawable<Circle>) {
  protected readonly elementName = 'circle';

  protected updateSVGSelf(node: Circle): void {
    if (this.dirtyRadius) {
      // SVG allows no negative `r`, so a radius of -3 is written as 0.
      this.setAttribute('r', Math.max(node._radius, 0));
    }
  }
}

export default registerDrawable('CircleSVGDrawable', CircleSVGDrawable);
