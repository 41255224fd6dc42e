// Mipmaps are copies of a picture, each half the size of the one before. A picture that is shown small looks
// smoother, and is drawn faster, from the copy of about that size.
import type Matrix3 from '#mox/Matrix3';
import { roundSymmetric } from '#mox/scalars';
import createLastingCanvas from '#qorv-core/createLastingCanvas';
import type { Picture } from '#vellar/util/SpriteSheet';

// How many levels the choice leans to the larger copy. Less: pictures blur. More: their edges grow jagged.
const SHARPNESS = 0.7;

/** The level that suits a picture drawn with this matrix. It may be higher than any that exists. */
export function levelForMatrix(matrix: Matrix3, bias: number): number {
  return levelForScale(scaleOnScreen(matrix), bias - SHARPNESS);
}

/** With an offset of 0, the level whose size is nearest to that on the screen. */
export function levelForScale(scale: number, offset: number): number {
  return scale < 1 ? Math.max(0, roundSymmetric(Math.log2(1 / scale) + offset)) : 0;
}

/** Pixels of the screen for each pixel of the picture. */
export function scaleOnScreen({ m00, m01, m10, m11 }: Matrix3): number {
  const meanScale = (Math.hypot(m00, m10) + Math.hypot(m01, m11)) / 2;
  return meanScale * (globalThis.devicePixelRatio || 1);
}

/**
 * False for a picture that is still loading or has failed to. Drawing one of those may throw. The `width` of an image
 * element does not tell: its attribute holds whatever becomes of the picture.
 */
export function hasPixels(picture: Picture): boolean {
  return 'src' in picture ? picture.complete && picture.naturalWidth > 0 : picture.width > 0 && picture.height > 0;
}

/** A new canvas of that size, with the picture drawn into its top-left corner. */
export function drawToCanvas(picture: Picture, width: number, height: number, scale = 1): HTMLCanvasElement {
  return createLastingCanvas(width, height, (canvas) => {
    if (hasPixels(picture)) {
      const context = canvas.getContext('2d')!;
      context.scale(scale, scale);
      context.drawImage(picture, 0, 0);
    }
  });
}

/** An odd size is rounded up. */
export function halve(canvas: HTMLCanvasElement): HTMLCanvasElement {
  return drawToCanvas(canvas, Math.ceil(canvas.width / 2), Math.ceil(canvas.height / 2), 0.5);
}

export function createImageElement(url: string): HTMLImageElement {
  return Object.assign(document.createElement('img'), { src: url });
}

/** The canvas and its halves, down to the first that is one pixel wide or high. */
export function createMipmapList(canvas: HTMLCanvasElement): MipmapLevel[] {
  const { width, height } = canvas;
  const url = canvas.toDataURL();
  const smallerLevels = width >= 2 && height >= 2 ? createMipmapList(halve(canvas)) : [];
  return [{ width, height, url, img: createImageElement(url), canvas }, ...smallerLevels];
}
