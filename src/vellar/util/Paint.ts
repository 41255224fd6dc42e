// The base of the paints that are more than one color: gradients and patterns. Any number of nodes may share one,
// and it knows none of them, so finish a paint before you use it: a later change repaints nothing.
import type Matrix3 from '#mox/Matrix3';
import type SVGBlock from '#vellar/display/SVGBlock';
import type { SVGPaint } from '#vellar/display/SVGBlock';
import vellar from '#vellar/vellar';

let nextId = 1;

abstract class Paint {
  readonly id = `paint${nextId++}`;
  readonly isPaint = true;
  readonly isGradient: boolean = false;
  readonly isPattern: boolean = false;

  /** From the frame of the paint's points, radii or tiles to the local frame of the painted node. */
  transformMatrix: Matrix3 | null = null;

  /** Null: there is nothing to paint yet. */
  abstract getCanvasStyle(): CanvasGradient | CanvasPattern | null;

  /**
   * The matrix that a context has to append, because the canvas style cannot hold it. That is a last resort: it also
   * bends the pen of a stroke and the letters of a text.
   */
  getContextMatrix(): Matrix3 | null {
    return null;
  }

  abstract createSVGPaint(svgBlock: SVGBlock): SVGPaint;

  setTransformMatrix(matrix: Matrix3 | null): this {
    this.transformMatrix = matrix;
    return this;
  }
}

vellar.register('Paint', Paint);
export default Paint;
