// Compares what the page really shows, whichever renderers drew it.
import { page } from 'vitest/browser';

// Of 255. Smaller: the smoothing of a thin tip counts as a difference. Larger: a wrong shade does not.
const SHADE_TOLERANCE = 32;

export async function photograph(element: Element): Promise<ImageData> {
  const image = document.createElement('img');
  image.src = `data:image/png;base64,${await page.screenshot({ element, save: false })}`;
  await image.decode();
  const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
  context.drawImage(image, 0, 0);
  return context.getImageData(0, 0, image.width, image.height);
}

/** Renderers smooth edges differently, so a value counts only if it is unlike all around it in the other picture. */
export function countDifferences(a: ImageData, b: ImageData): number {
  return countStrangers(a, b) + countStrangers(b, a);
}

function countStrangers(picture: ImageData, { data, width }: ImageData): number {
  const offsets = [-width, 0, width].flatMap((row) => [row - 1, row, row + 1]).map((pixels) => 4 * pixels);
  return picture.data.filter((value, index) => {
    const isAboveAll = offsets.every((offset) => value > (data[index + offset] ?? 0) + SHADE_TOLERANCE);
    return isAboveAll || offsets.every((offset) => value < (data[index + offset] ?? 255) - SHADE_TOLERANCE);
  }).length;
}
