// A rectangle as two triangles of one color. One with a stroke, round corners, a gradient or a pattern never gets it.
import QuadWebGLDrawable from '#vellar/display/drawables/QuadWebGLDrawable';
import RectangleStatefulDrawable from '#vellar/display/drawables/RectangleStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import Renderer from '#vellar/display/Renderer';
import type WebGLBlock from '#vellar/display/WebGLBlock';
import type Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import PaintDef from '#vellar/util/PaintDef';

class RectangleWebGLDrawable extends RectangleStatefulDrawable.over(QuadWebGLDrawable<Rectangle>) {
  readonly webglRenderer = Renderer.webglVertexColorPolygons;

  // From 0 to 1, not premultiplied.
  private red = 0;
  private green = 0;
  private blue = 0;
  private alpha = 0;

  override isDrawn(): boolean {
    return super.isDrawn() && this.alpha > 0;
  }

  protected updateQuad(node: Rectangle, block: WebGLBlock): void {
    if (this.dirtyRectangle) {
      this.quad.setMinMax(node._rectX, node._rectY, node._rectX + node._rectWidth, node._rectY + node._rectHeight);
    }
    if (this.dirtyFill) {
      const wasDrawn = this.isDrawn();
      const fill = node.getFillValue();
      // The empty text paints nothing, as in the other renderers.
      this.setColor(fill instanceof Color ? fill : PaintDef.toColor(fill || null));
      if (this.isDrawn() !== wasDrawn) {
        block.markBatchesDirty();
      }
    }
  }

  protected writeAttributes(array: Float32Array, index: number): void {
    array[index] = this.red;
    array[index + 1] = this.green;
    array[index + 2] = this.blue;
    array[index + 3] = this.alpha;
  }

  private setColor({ r, g, b, a }: Color): void {
    this.red = r / 255;
    this.green = g / 255;
    this.blue = b / 255;
    this.alpha = a;
  }
}

export default registerDrawable('RectangleWebGLDrawable', RectangleWebGLDrawable);
