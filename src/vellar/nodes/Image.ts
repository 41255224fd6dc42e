// A node that shows one picture, its top-left corner at the origin and one pixel to a unit. The picture is an image
// element, a canvas, an address or a list of mipmap levels; one that is still loading has its initial size.
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import extendDefined from '#qorv-core/extendDefined';
import optionKeys from '#qorv-core/optionKeys';
import type { DrawableWith } from '#vellar/display/drawables/DrawableState';
import ImageCanvasDrawable from '#vellar/display/drawables/ImageCanvasDrawable';
import ImageDOMDrawable from '#vellar/display/drawables/ImageDOMDrawable';
import ImageStatefulDrawable from '#vellar/display/drawables/ImageStatefulDrawable';
import ImageSVGDrawable from '#vellar/display/drawables/ImageSVGDrawable';
import ImageWebGLDrawable from '#vellar/display/drawables/ImageWebGLDrawable';
import type Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import {
  createImageElement,
  createMipmapList,
  drawToCanvas,
  halve,
  hasPixels,
  levelForMatrix,
} from '#vellar/util/mipmaps';
import SpriteSheet, { type Picture } from '#vellar/util/SpriteSheet';
import vellar from '#vellar/vellar';

export type ImageSource = Picture | string | MipmapLevel[];

export interface ImageOptions extends NodeOptions {
  image?: ImageSource;
  /** The opacity of the picture alone, not of the node's children. */
  imageOpacity?: number;
  /** The size until the picture has loaded. */
  initialWidth?: number;
  initialHeight?: number;
  /** Draws from smaller copies while the picture is shown small. A list of levels turns it on. */
  mipmap?: boolean;
  /** Added to the level that suits the scale: more is smaller and softer. */
  mipmapBias?: number;
  /** How many levels are made at once; the others are made when they are first drawn. */
  mipmapInitialLevel?: number;
  mipmapMaxLevel?: number;
}

export type ImageDrawable = DrawableWith<typeof ImageStatefulDrawable>;

/** A level of a supplied list, or one of the node's own, which gets its address when somebody asks for it. */
export type Level = Pick<MipmapLevel, 'canvas' | 'updateCanvas'> & { url?: string };

const DEFAULTS = {
  imageOpacity: 1,
  initialWidth: 0,
  initialHeight: 0,
  mipmap: false,
  mipmapBias: 0,
  mipmapInitialLevel: 4,
  mipmapMaxLevel: 5,
};

class Image extends Node {
  static override _mutatorKeys = [
    ...optionKeys<ImageOptions, NodeOptions>({
      image: true,
      imageOpacity: true,
      initialWidth: true,
      initialHeight: true,
      mipmap: true,
      mipmapBias: true,
      mipmapInitialLevel: true,
      mipmapMaxLevel: true,
    }),
    ...Node._mutatorKeys,
  ];
  static override DEFAULT_OPTIONS: ImageOptions = { ...Node.DEFAULT_OPTIONS, ...DEFAULTS };
  static override drawableMarkFlags: readonly string[] = ImageStatefulDrawable.marks;

  declare _drawables: ImageDrawable[];
  declare readonly optionsType: ImageOptions;

  /** For a list of levels, the element of its first one. */
  _image!: Picture;
  _imageOpacity = DEFAULTS.imageOpacity;
  _mipmap = DEFAULTS.mipmap;

  /** The list of levels that the picture came as, if it did. */
  _mipmapData: MipmapLevel[] | null = null;

  private _initialWidth = DEFAULTS.initialWidth;
  private _initialHeight = DEFAULTS.initialHeight;
  private _mipmapBias = DEFAULTS.mipmapBias;
  private _mipmapInitialLevel = DEFAULTS.mipmapInitialLevel;
  private _mipmapMaxLevel = DEFAULTS.mipmapMaxLevel;
  private _levels: Level[] = [];

  /** Set while the picture is loading. */
  private _imageLoadListener: (() => void) | null = null;

  constructor(image: ImageSource, options?: ImageOptions) {
    super();
    this.mutate(extendDefined<ImageOptions>({ image }, options));
  }

  /** An SVG "image" element at the origin. */
  static createSVGImage(url: string, width: number, height: number): SVGImageElement {
    const element = document.createElementNS(vellar.svgns, 'image');
    element.setAttribute('x', '0');
    element.setAttribute('y', '0');
    element.setAttribute('width', `${width}px`);
    element.setAttribute('height', `${height}px`);
    element.setAttributeNS(vellar.xlinkns, 'xlink:href', url);
    return element;
  }

  /** A list of levels whose first one is the canvas itself. It can be used at once. */
  static createFastMipmapFromCanvas(canvas: HTMLCanvasElement): MipmapLevel[] {
    return createMipmapList(canvas);
  }

  // The picture

  /** A new picture sets the initial size back to 0. */
  setImage(source: ImageSource): this {
    if (this.isShowing(source)) {
      return this;
    }
    this.detachImageLoadListener();
    this._initialWidth = this._initialHeight = 0;
    if (Array.isArray(source)) {
      this._mipmapData = source;
      this._image = source[0].img;
      this._mipmap = true;
      this._mipmapInitialLevel = this._mipmapMaxLevel = source.length;
    } else {
      this._mipmapData = null;
      this._image = typeof source === 'string' ? createImageElement(source) : source;
    }
    if (!isCanvas(this._image) && !hasPixels(this._image) && !this.isDisposed) {
      this.attachImageLoadListener();
    }
    this.refreshImage();
    return this;
  }

  getImage(): Picture {
    return this._image;
  }

  get image(): Picture {
    return this.getImage();
  }

  set image(source: ImageSource) {
    this.setImage(source);
  }

  setImageWithSize(source: ImageSource, width: number, height: number): this {
    return this.setImage(source).setInitialWidth(width).setInitialHeight(height);
  }

  /** Empty for a canvas. */
  getImageURL(): string {
    return isCanvas(this._image) ? '' : this._image.src;
  }

  getImageWidth(): number {
    return this.measure('width', 'naturalWidth') || this._initialWidth;
  }

  get imageWidth(): number {
    return this.getImageWidth();
  }

  getImageHeight(): number {
    return this.measure('height', 'naturalHeight') || this._initialHeight;
  }

  get imageHeight(): number {
    return this.getImageHeight();
  }

  setInitialWidth(initialWidth: number): this {
    if (initialWidth !== this._initialWidth) {
      this._initialWidth = initialWidth;
      this.refreshImage();
    }
    return this;
  }

  getInitialWidth(): number {
    return this._initialWidth;
  }

  get initialWidth(): number {
    return this.getInitialWidth();
  }

  set initialWidth(initialWidth: number) {
    this.setInitialWidth(initialWidth);
  }

  setInitialHeight(initialHeight: number): this {
    if (initialHeight !== this._initialHeight) {
      this._initialHeight = initialHeight;
      this.refreshImage();
    }
    return this;
  }

  getInitialHeight(): number {
    return this._initialHeight;
  }

  get initialHeight(): number {
    return this.getInitialHeight();
  }

  set initialHeight(initialHeight: number) {
    this.setInitialHeight(initialHeight);
  }

  setImageOpacity(imageOpacity: number): this {
    if (imageOpacity !== this._imageOpacity) {
      this._imageOpacity = imageOpacity;
      for (const drawable of this._drawables) {
        drawable.markDirtyImageOpacity();
      }
    }
    return this;
  }

  getImageOpacity(): number {
    return this._imageOpacity;
  }

  get imageOpacity(): number {
    return this.getImageOpacity();
  }

  set imageOpacity(imageOpacity: number) {
    this.setImageOpacity(imageOpacity);
  }

  /** Call it after changing the pixels or the size of the picture in place. */
  invalidateImage(): void {
    SpriteSheet.markChanged(this._image);
    this.refreshImage();
  }

  // Mipmaps

  setMipmap(mipmap: boolean): this {
    if (mipmap !== this._mipmap) {
      this._mipmap = mipmap;
      this.invalidateMipmaps();
    }
    return this;
  }

  isMipmap(): boolean {
    return this._mipmap;
  }

  get mipmap(): boolean {
    return this.isMipmap();
  }

  set mipmap(mipmap: boolean) {
    this.setMipmap(mipmap);
  }

  setMipmapBias(mipmapBias: number): this {
    if (mipmapBias !== this._mipmapBias) {
      this._mipmapBias = mipmapBias;
      this.invalidateMipmaps();
    }
    return this;
  }

  getMipmapBias(): number {
    return this._mipmapBias;
  }

  get mipmapBias(): number {
    return this.getMipmapBias();
  }

  set mipmapBias(mipmapBias: number) {
    this.setMipmapBias(mipmapBias);
  }

  setMipmapInitialLevel(mipmapInitialLevel: number): this {
    if (mipmapInitialLevel !== this._mipmapInitialLevel) {
      this._mipmapInitialLevel = mipmapInitialLevel;
      this.invalidateMipmaps();
    }
    return this;
  }

  getMipmapInitialLevel(): number {
    return this._mipmapInitialLevel;
  }

  get mipmapInitialLevel(): number {
    return this.getMipmapInitialLevel();
  }

  set mipmapInitialLevel(mipmapInitialLevel: number) {
    this.setMipmapInitialLevel(mipmapInitialLevel);
  }

  setMipmapMaxLevel(mipmapMaxLevel: number): this {
    if (mipmapMaxLevel !== this._mipmapMaxLevel) {
      this._mipmapMaxLevel = mipmapMaxLevel;
      this.invalidateMipmaps();
    }
    return this;
  }

  getMipmapMaxLevel(): number {
    return this._mipmapMaxLevel;
  }

  get mipmapMaxLevel(): number {
    return this.getMipmapMaxLevel();
  }

  set mipmapMaxLevel(mipmapMaxLevel: number) {
    this.setMipmapMaxLevel(mipmapMaxLevel);
  }

  /** Drops all levels and makes the first ones anew. */
  invalidateMipmaps(): void {
    this._levels = this._mipmap ? this.createFirstLevels() : [];
    if (!this._mipmapData) {
      this.constructMipmapsUpTo(this._mipmapInitialLevel - 1);
    }
    for (const drawable of this._drawables) {
      drawable.markDirtyMipmap();
    }
    this.trigger('mipmap');
  }

  hasMipmaps(): boolean {
    return this._levels.length > 0;
  }

  /** Adds a level half the size of the last. False if there is none, or if it has two pixels or fewer. */
  constructNextMipmap(): boolean {
    const last = this.hasMipmaps() && this.getMipmapCanvas(this._levels.length - 1);
    if (!last || last.width * last.height <= 2) {
      return false;
    }
    this._levels.push({ canvas: halve(last) });
    return true;
  }

  /** The level to draw with this matrix, made now if it is missing. It is drawn enlarged by 2 to its own power. */
  getMipmapLevel(matrix: Matrix3): number {
    return this.provideLevel(levelForMatrix(matrix, this._mipmapBias));
  }

  /** The level must exist. */
  getMipmapCanvas(level: number): HTMLCanvasElement {
    this._levels[level].updateCanvas?.();
    return this._levels[level].canvas;
  }

  /** The level must exist. Unlike its canvas, this does not make the browser decode the picture. */
  getMipmapSize(level: number): { readonly width: number; readonly height: number } {
    return this._levels[level].canvas;
  }

  /** The level must exist. */
  getMipmapURL(level: number): string {
    this._levels[level].url ??= this.getMipmapCanvas(level).toDataURL();
    return this._levels[level].url;
  }

  // Drawing

  override isPainted(): boolean {
    return true;
  }

  override invalidateSupportedRenderers(): void {
    const byAddress = isCanvas(this._image) ? 0 : Renderer.bitmaskSVG | Renderer.bitmaskDOM;
    const bySprite = SpriteSheet.canHold(this.getImageWidth(), this.getImageHeight()) ? Renderer.bitmaskWebGL : 0;
    this.setRendererBitmask(Renderer.bitmaskCanvas | byAddress | bySprite);
  }

  override canvasPaintSelf({ context }: CanvasContextWrapper, matrix: Matrix3): void {
    if (this._imageOpacity === 1) {
      this.drawPicture(context, matrix);
      return;
    }
    context.save();
    context.globalAlpha *= this._imageOpacity;
    this.drawPicture(context, matrix);
    context.restore();
  }

  /** The matrix of an export leads to its own pixels, so the screen's pixel ratio must not count for the level. */
  override renderToCanvasSelf(wrapper: CanvasContextWrapper, matrix: Matrix3): void {
    super.renderToCanvasSelf(wrapper, Matrix3.scaling(1 / (globalThis.devicePixelRatio || 1)).multiplyMatrix(matrix));
  }

  override createCanvasDrawable(renderer: number, instance: Instance): SelfDrawable {
    return ImageCanvasDrawable.createFromPool(renderer, instance);
  }

  override createSVGDrawable(renderer: number, instance: Instance): SelfDrawable {
    return ImageSVGDrawable.createFromPool(renderer, instance);
  }

  override createDOMDrawable(renderer: number, instance: Instance): SelfDrawable {
    return ImageDOMDrawable.createFromPool(renderer, instance);
  }

  override createWebGLDrawable(renderer: number, instance: Instance): SelfDrawable {
    return ImageWebGLDrawable.createFromPool(renderer, instance);
  }

  override dispose(): void {
    this.detachImageLoadListener();
    super.dispose();
  }

  /** The nearest level that the node has or can make. */
  protected provideLevel(wanted: number): number {
    const level = Math.min(wanted, this._mipmapMaxLevel);
    this.constructMipmapsUpTo(level);
    return this.hasMipmaps() ? Math.min(level, this._levels.length - 1) : level;
  }

  protected drawPicture(context: CanvasRenderingContext2D, matrix: Matrix3): void {
    if (this.hasMipmaps()) {
      const level = this.getMipmapLevel(matrix);
      const canvas = this.getMipmapCanvas(level);
      context.drawImage(canvas, 0, 0, canvas.width * 2 ** level, canvas.height * 2 ** level);
    } else if (hasPixels(this._image)) {
      context.drawImage(this._image, 0, 0);
    }
  }

  private isShowing(source: ImageSource): boolean {
    if (typeof source === 'string') {
      return this._image !== undefined && source === this.getImageURL();
    }
    return source === this._image || source === this._mipmapData;
  }

  /** For a picture that has not itself changed: its sprites stay, or each swap of two pictures would upload a sheet. */
  private refreshImage(): void {
    this.invalidateSelf(new Bounds2(0, 0, this.getImageWidth(), this.getImageHeight()));
    for (const drawable of this._drawables) {
      drawable.markDirtyImage();
    }
    this.invalidateMipmaps();
    this.invalidateSupportedRenderers();
  }

  /** The size of a list of levels is known before any of them has loaded. */
  private measure(size: 'width' | 'height', naturalSize: 'naturalWidth' | 'naturalHeight'): number {
    if (this._mipmapData) {
      return this._mipmapData[0][size];
    }
    return (!isCanvas(this._image) && this._image[naturalSize]) || this._image[size];
  }

  private attachImageLoadListener(): void {
    this._imageLoadListener = () => {
      // First, because a listener of the change may set the next picture.
      this.detachImageLoadListener();
      this.invalidateImage();
    };
    this._image.addEventListener('load', this._imageLoadListener);
  }

  private detachImageLoadListener(): void {
    if (this._imageLoadListener) {
      this._image.removeEventListener('load', this._imageLoadListener);
      this._imageLoadListener = null;
    }
  }

  /** The supplied levels, or else the picture at full size, if it has a size. */
  protected createFirstLevels(): Level[] {
    if (this._mipmapData) {
      return this._mipmapData.slice();
    }
    const width = this.getImageWidth();
    const height = this.getImageHeight();
    return width > 0 && height > 0 ? [{ canvas: drawToCanvas(this._image, width, height) }] : [];
  }

  private constructMipmapsUpTo(level: number): void {
    let canGoOn = true;
    while (canGoOn && this._levels.length <= level) {
      canGoOn = this.constructNextMipmap();
    }
  }
}

function isCanvas(picture: Picture): picture is HTMLCanvasElement {
  return 'getContext' in picture;
}

vellar.register('Image', Image);
export default Image;
