// The image of the earlier generations. Its `mipmapBias` is the whole offset of the level, and only SVG draws from
// the levels.
import type Matrix3 from '#mox/Matrix3';
import withConstructorText from '#vellar/earlier/withConstructorText';
import Image, { type ImageOptions, type ImageSource, type Level } from '#vellar/nodes/Image';
import { drawToCanvas, hasPixels, levelForScale, scaleOnScreen } from '#vellar/util/mipmaps';
import vellar from '#vellar/vellar';

export type EarlierImageSource = ImageSource | Pick<MipmapLevel, 'width' | 'height' | 'url' | 'img'>[];

// Chooses the levels that the newest image chooses without a bias.
const DEFAULT_BIAS = -0.7;

class EarlierImage extends withConstructorText(Image) {
  static override DEFAULT_OPTIONS: ImageOptions = { ...Image.DEFAULT_OPTIONS, mipmapBias: DEFAULT_BIAS };

  /** The argument wins over the option, and is written into the caller's record. */
  constructor(image?: EarlierImageSource, options: ImageOptions = {}) {
    if (image) {
      options.image = image as ImageSource;
    }
    super(options.image!, { ...options, mipmapBias: options.mipmapBias ?? DEFAULT_BIAS });
  }

  /** Keeps the initial size. */
  override setImage(source: EarlierImageSource): this {
    const { initialWidth, initialHeight } = this;
    super.setImage(source as ImageSource);
    super.setInitialWidth(initialWidth);
    return super.setInitialHeight(initialHeight);
  }

  /** An equal width counts as a change. */
  override setInitialWidth(width: number): this {
    return width === this.initialWidth ? this.invalidated() : super.setInitialWidth(width);
  }

  override setInitialHeight(height: number): this {
    return height === this.initialHeight ? this.invalidated() : super.setInitialHeight(height);
  }

  /** A scale is in pixels of the screen for each pixel of the picture. Drawables pass their matrix. */
  override getMipmapLevel(scale: number | Matrix3): number {
    return this.provideLevel(levelForScale(typeof scale === 'number' ? scale : scaleOnScreen(scale), this.mipmapBias));
  }

  getBasicConstructor(lines: string): string {
    return `new vellar.Image( '${this.getImageURL().replaceAll("'", "\\'") || 'other'}', {${lines}} )`;
  }

  /** Never a level: its canvas is blank if its picture had not loaded when it was made. */
  protected override drawPicture(context: CanvasRenderingContext2D): void {
    if (hasPixels(this._image)) {
      context.drawImage(this._image, 0, 0);
    }
  }

  protected override createFirstLevels(): Level[] {
    return (
      this._mipmapData?.map(({ img, width, height, url }) => ({ url, canvas: drawToCanvas(img, width, height) })) ??
      super.createFirstLevels()
    );
  }

  private invalidated(): this {
    this.invalidateImage();
    return this;
  }
}

vellar.register('EarlierImage', EarlierImage);
export default EarlierImage;
