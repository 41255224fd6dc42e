// Small pictures for the tests of images.
import { createImageElement } from '#vellar/util/mipmaps';

export function filledCanvas(width: number, height: number, color = 'red'): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d')!;
  context.fillStyle = color;
  context.fillRect(0, 0, width, height);
  return canvas;
}

/** A blue upper left quarter shows whether the picture is turned, mirrored or shifted. */
export function markedCanvas(width: number, height: number, color = 'red'): HTMLCanvasElement {
  const canvas = filledCanvas(width, height, color);
  canvas.getContext('2d')!.drawImage(filledCanvas(width / 2, height / 2, 'blue'), 0, 0);
  return canvas;
}

/** A new address each time, so that the browser cannot know the picture's size before it has loaded. */
export const freshAddress = (canvas: HTMLCanvasElement) => `${canvas.toDataURL()}#${Math.random()}`;

export const whenLoaded = (picture: EventTarget) =>
  new Promise((resolve) => {
    picture.addEventListener('load', resolve);
    picture.addEventListener('error', resolve);
  });

export async function loadImage(canvas: HTMLCanvasElement): Promise<HTMLImageElement> {
  const image = createImageElement(freshAddress(canvas));
  await image.decode();
  return image;
}
