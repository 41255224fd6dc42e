// Compares what the page really shows, whichever renderers drew it.
import { page } from 'vitest/browser';
import readPixels from '#tests/support/readPixels';

// Of 255. Smaller: the smoothing of a thin tip counts as a difference. Larger: a wrong shade does not.
const SHADE_TOLERANCE = 32;

// The same where both pictures are of one even color. Smaller: the rounding of translucent layers counts.
const EVEN_TOLERANCE = 4;

export async function photograph(element: Element): Promise<ImageData> {
  return readPixels(`data:image/png;base64,${await page.screenshot({ element, save: false })}`);
}

/** Renderers smooth edges differently, so a value counts only if it is unlike all around it in the other picture. */
export function countDifferences(a: ImageData, b: ImageData): number {
  return countStrangers(a, b) + countStrangers(b, a) + countWrongShades(a, b);
}

function countStrangers(picture: ImageData, { data, width }: ImageData): number {
  const offsets = offsetsAround(width);
  return picture.data.filter((value, index) => {
    if (value === data[index]) {
      return false;
    }
    const isAboveAll = offsets.every((offset) => value > (data[index + offset] ?? 0) + SHADE_TOLERANCE);
    return isAboveAll || offsets.every((offset) => value < (data[index + offset] ?? 255) - SHADE_TOLERANCE);
  }).length;
}

function countWrongShades(a: ImageData, b: ImageData): number {
  const offsets = offsetsAround(a.width);
  const isEven = ({ data }: ImageData, index: number) =>
    offsets.every((offset) => data[index + offset] === data[index]);
  return a.data.filter(
    (value, index) => Math.abs(value - b.data[index]) > EVEN_TOLERANCE && isEven(a, index) && isEven(b, index),
  ).length;
}

/** From a value to the same channel of its pixel and of the eight around it. */
function offsetsAround(width: number): number[] {
  return [-width, 0, width].flatMap((row) => [row - 1, row, row + 1]).map((pixels) => 4 * pixels);
}
