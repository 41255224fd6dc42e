// A rectangle as a CSS box. The node offers this only while its two corner radii can be shown as one.
import BoxDOMDrawable from '#vellar/display/drawables/BoxDOMDrawable';
import RectangleStatefulDrawable from '#vellar/display/drawables/RectangleStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Rectangle from '#vellar/nodes/Rectangle';

class RectangleDOMDrawable extends RectangleStatefulDrawable.over(BoxDOMDrawable<Rectangle>) {
  protected updateDOM(node: Rectangle): void {
    const isResized = this.dirtyWidth || this.dirtyHeight || this.dirtyCorners;
    this.updateBox(node._rectWidth, node._rectHeight, node.getArcWidth(), isResized);
    if (this.transformDirty || this.dirtyX || this.dirtyY) {
      this.placeElement(node._rectX, node._rectY);
    }
  }
}

export default registerDrawable('RectangleDOMDrawable', RectangleDOMDrawable);
