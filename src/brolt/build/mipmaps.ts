// A mipmap is a picture at its full size and at each half of it, so that it stays smooth when it is drawn small.
import { toDataURI } from '#brolt/build/dataURI';
import { type Bitmap, encodePNG, MOST_COLORS } from '#brolt/build/pictures';

// The last level is the first with a side of this many pixels or fewer.
const SMALLEST_SIDE = 5;

// Each level has half the colors of the one before, down to these, or its palette would outweigh its pixels.
const FEWEST_COLORS = 32;

// Bytes are averaged as amounts of light. Averaged as they are, fine bright lines would turn dark.
const GAMMA = 2.2;
const LINEAR = Float64Array.from({ length: 256 }, (_, byte) => (byte / 255) ** GAMMA);

export function makeMipmap(level: Bitmap, colorCount = MOST_COLORS): EncodedMipmapLevel[] {
  const { width, height } = level;
  const fewerColors = Math.max(FEWEST_COLORS, colorCount / 2);
  const coarser = Math.min(width, height) > SMALLEST_SIDE ? makeMipmap(mipmapDownscale(level), fewerColors) : [];
  return [{ width, height, url: toDataURI('image/png', encodePNG(level, colorCount)) }, ...coarser];
}

/** Halves a bitmap, rounding its size up. Beyond an odd edge it counts as transparent, so that edge fades. */
export function mipmapDownscale(
  level: Bitmap,
  makeBuffer = (width: number, height: number): Uint8Array => new Uint8Array(4 * width * height),
): Bitmap {
  const width = Math.ceil(level.width / 2);
  const height = Math.ceil(level.height / 2);
  const data = makeBuffer(width, height);
  for (let row = 0; row < height; row++) {
    for (let column = 0; column < width; column++) {
      data.set(averageBlock(level, 2 * row, 2 * column), 4 * (row * width + column));
    }
  }
  return { data, width, height };
}

/** The pixel for a block of two by two. Colors are weighted by their alpha, so that invisible ones don't tint it. */
function averageBlock({ data, width, height }: Bitmap, top: number, left: number): number[] {
  let [red, green, blue, alpha] = [0, 0, 0, 0];
  for (let row = top; row < Math.min(top + 2, height); row++) {
    for (let column = left; column < Math.min(left + 2, width); column++) {
      const pixel = 4 * (row * width + column);
      const weight = LINEAR[data[pixel + 3]];
      red += LINEAR[data[pixel]] * weight;
      green += LINEAR[data[pixel + 1]] * weight;
      blue += LINEAR[data[pixel + 2]] * weight;
      alpha += weight;
    }
  }
  const linear = alpha > 0 ? [red / alpha, green / alpha, blue / alpha, alpha / 4] : [0, 0, 0, 0];
  return linear.map((value) => Math.floor(255 * value ** (1 / GAMMA)));
}
