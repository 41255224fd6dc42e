// A paint that repeats a picture in both directions, at the picture's own size, from the origin.
import type Matrix3 from '#mox/Matrix3';
import SVGPattern from '#vellar/display/SVGPattern';
import { hasPixels } from '#vellar/util/mipmaps';
import Paint from '#vellar/util/Paint';
import vellar from '#vellar/vellar';

class Pattern extends Paint {
  override readonly isPattern = true;
  readonly image: HTMLImageElement | HTMLCanvasElement;

  private canvasPattern: CanvasPattern | null = null;

  constructor(image: HTMLImageElement | HTMLCanvasElement) {
    super();
    this.image = image;
  }

  /** Null until the picture has pixels. */
  override getCanvasStyle(): CanvasPattern | null {
    if (!this.canvasPattern && hasPixels(this.image)) {
      this.canvasPattern = vellar.scratchContext.createPattern(this.image, 'repeat');
      this.canvasPattern?.setTransform(this.transformMatrix?.toSVGMatrix());
    }
    return this.canvasPattern;
  }

  override setTransformMatrix(matrix: Matrix3 | null): this {
    this.canvasPattern = null;
    return super.setTransformMatrix(matrix);
  }

  override createSVGPaint(): SVGPattern {
    return new SVGPattern(this);
  }

  /** A canvas has no address of its own, and is encoded at each call. */
  getImageURL(): string {
    return 'src' in this.image ? this.image.src : this.image.toDataURL();
  }

  override toString(): string {
    return `new vellar.Pattern( $( '<img src="${this.getImageURL()}"/>' )[0] )`;
  }
}

vellar.register('Pattern', Pattern);
export default Pattern;
