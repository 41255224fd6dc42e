// A rectangle as an SVG `rect` element.
import PaintableSVGDrawable from '#vellar/display/drawables/PaintableSVGDrawable';
import RectangleStatefulDrawable from '#vellar/display/drawables/RectangleStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Instance from '#vellar/display/Instance';
import type Rectangle from '#vellar/nodes/Rectangle';

class RectangleSVGDrawable extends RectangleStatefulDrawable.over(PaintableSVGDrawable<Rectangle>) {
  protected readonly elementName = 'rect';

  // The corners shrink with the rectangle, but most changes of size leave them as they are.
  private lastArcWidth = -1;
  private lastArcHeight = -1;

  override initialize(renderer: number, instance: Instance): void {
    super.initialize(renderer, instance);
    this.lastArcWidth = this.lastArcHeight = -1;
  }

  protected updateSVGSelf(node: Rectangle): void {
    if (this.dirtyX) {
      this.setAttribute('x', node._rectX);
    }
    if (this.dirtyY) {
      this.setAttribute('y', node._rectY);
    }
    // SVG draws nothing of a rectangle without width or height, not even the stroke.
    if (this.dirtyWidth || this.dirtyCorners) {
      const hasNegativeRadius = node._cornerXRadius < 0 || node._cornerYRadius < 0;
      this.setAttribute('width', hasNegativeRadius ? 0 : Math.max(node._rectWidth, 0));
    }
    if (this.dirtyHeight) {
      this.setAttribute('height', Math.max(node._rectHeight, 0));
    }
    if (node.getArcWidth() !== this.lastArcWidth) {
      this.lastArcWidth = node.getArcWidth();
      this.setAttribute('rx', this.lastArcWidth);
    }
    if (node.getArcHeight() !== this.lastArcHeight) {
      this.lastArcHeight = node.getArcHeight();
      this.setAttribute('ry', this.lastArcHeight);
    }
  }
}

export default registerDrawable('RectangleSVGDrawable', RectangleSVGDrawable);
