// Chooses the few colors that show a bitmap best. With a palette a drawing's PNG has about a quarter of the size, and
// our soft gradients hardly change.
import type { Bitmap } from '#brolt/build/pictures';

export interface IndexedBitmap {
  /** Red, green, blue and alpha of each color. The opaque ones come last. */
  palette: number[][];
  /** One byte a pixel. */
  indices: Uint8Array;
}

/** A color of the bitmap, and how often it occurs. */
interface Shade {
  /** Multiplied by alpha, so that a difference counts as much as it shows. */
  channels: number[];
  count: number;
  index: number;
}

/** Shades that will share one color. */
interface Group {
  shades: Shade[];
  mean: number[];
  /** The channel in which they differ most, and the sum of the squared errors there. */
  widest: number;
  error: number;
}

const CHANNELS = [0, 1, 2, 3];

// A smaller error is rounding: the group has one shade.
const LEAST_ERROR = 1e-6;

/** What is wholly clear or wholly opaque stays so, and a bitmap of few colors stays exact. */
export default function reduceColors({ data }: Bitmap, colorCount: number): IndexedBitmap {
  const byColor = new Map<number, Shade>();
  const view = new DataView(data.buffer, data.byteOffset, data.length);
  const pixels = Array.from({ length: data.length / 4 }, (_, pixel) => {
    const color = view.getInt32(4 * pixel);
    const shade = byColor.get(color) ?? createShade(data.subarray(4 * pixel, 4 * pixel + 4));
    byColor.set(color, shade);
    shade.count++;
    return shade;
  });

  const groups = divide([...byColor.values()], colorCount).sort((a, b) => a.mean[3] - b.mean[3]);
  for (const [index, { shades }] of groups.entries()) {
    for (const shade of shades) {
      shade.index = index;
    }
  }
  return { palette: groups.map(colorOf), indices: Uint8Array.from(pixels, ({ index }) => index) };
}

function createShade([red, green, blue, alpha]: Uint8Array): Shade {
  return { channels: [...[red, green, blue].map((byte) => (byte * alpha) / 255), alpha], count: 0, index: 0 };
}

/** Again and again, the group with the greatest error is cut in two at its mean. */
function divide(shades: Shade[], groupCount: number): Group[] {
  const groups = [(alpha: number) => alpha === 0, (alpha: number) => alpha % 255 > 0, (alpha: number) => alpha === 255]
    .map((fits) => shades.filter(({ channels }) => fits(channels[3])))
    .filter(({ length }) => length > 0)
    .map(createGroup);

  while (groups.length < groupCount) {
    const worst = groups.reduce((a, b) => (b.error > a.error ? b : a));
    if (worst.error < LEAST_ERROR) {
      break;
    }
    const isLow = ({ channels }: Shade) => channels[worst.widest] < worst.mean[worst.widest];
    const halves = [worst.shades.filter(isLow), worst.shades.filter((shade) => !isLow(shade))];
    groups.splice(groups.indexOf(worst), 1, ...halves.map(createGroup));
  }
  return groups;
}

function createGroup(shades: Shade[]): Group {
  const sum = (of: (channels: number[]) => number) =>
    shades.reduce((total, { channels, count }) => total + count * of(channels), 0);
  const count = sum(() => 1);
  const mean = CHANNELS.map((channel) => sum((channels) => channels[channel]) / count);
  const errors = CHANNELS.map((channel) => sum((channels) => (channels[channel] - mean[channel]) ** 2));
  const error = Math.max(...errors);
  return { shades, mean, widest: errors.indexOf(error), error };
}

function colorOf({ mean: [red, green, blue, alpha] }: Group): number[] {
  return [...[red, green, blue].map((value) => (alpha > 0 ? (255 * value) / alpha : 0)), alpha].map(Math.round);
}
