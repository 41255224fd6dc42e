// A rectangle as an SVG `rect` element.
import PaintableSVGDrawable from '#vellar/display/drawables/PaintableSVGDrawable';
import RectangleStatefulDrawable from '#vellar/display/drawables/RectangleStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Instance from '#vellar/display/Instance';
import type Rectangle from '#vellar/nodes/Rectangle';

const UNWRITTEN = { x: NaN, y: NaN, width: NaN, height: NaN, rx: NaN, ry: NaN };

class RectangleSVGDrawable extends RectangleStatefulDrawable.over(PaintableSVGDrawable<Rectangle>) {
  protected readonly elementName = 'rect';

  // A bar that grows is marked dirty as a whole, and the browser parses a number again even if it is the same.
  private readonly written = { ...UNWRITTEN };

  override initialize(renderer: number, instance: Instance): void {
    super.initialize(renderer, instance);
    Object.assign(this.written, UNWRITTEN);
  }

  protected updateSVGSelf(node: Rectangle): void {
    // SVG draws nothing of a rectangle without width or height, not even the stroke.
    const hasNegativeRadius = node._cornerXRadius < 0 || node._cornerYRadius < 0;
    this.write('x', node._rectX);
    this.write('y', node._rectY);
    this.write('width', hasNegativeRadius ? 0 : Math.max(node._rectWidth, 0));
    this.write('height', Math.max(node._rectHeight, 0));
    this.write('rx', node.getArcWidth());
    this.write('ry', node.getArcHeight());
  }

  private write(name: keyof typeof UNWRITTEN, value: number): void {
    if (value !== this.written[name]) {
      this.written[name] = value;
      this.setAttribute(name, value);
    }
  }
}

export default registerDrawable('RectangleSVGDrawable', RectangleSVGDrawable);
