/*
 * Checks the averaging of two-by-two blocks on bitmaps small enough to work out by hand.
 */
import { expect, test } from 'vitest';
import { mipmapDownscale } from '#brolt/build/mipmaps';

const WHITE = [255, 255, 255, 255];
const BLACK = [0, 0, 0, 255];
const CLEAR_RED = [255, 0, 0, 0];

test.each([
  ['a single pixel fades', [[WHITE]], [255, 255, 255, 135]],
  ['an odd edge fades', [Array(3).fill(WHITE), Array(3).fill(WHITE)], [...WHITE, 255, 255, 255, 186]],
  ['black and white mix as light does', [Array(2).fill(WHITE), Array(2).fill(BLACK)], [186, 186, 186, 255]],
  ['an invisible color does not tint', [Array(2).fill(BLACK), Array(2).fill(CLEAR_RED)], [0, 0, 0, 186]],
  ['nothing visible gives zeros', [[CLEAR_RED, CLEAR_RED]], [0, 0, 0, 0]],
])('%s', (_, rows, bytes) => {
  const level = { data: Uint8Array.from(rows.flat(2)), width: rows[0].length, height: rows.length };
  // One or two rows halve to one. A lone opaque pixel fills a quarter of its block: 255 * 0.25 **
  // (1 / 2.2) is 135.8, floored to 135.
  expect(mipmapDownscale(level)).toEqual({ data: Uint8Array.from(bytes), width: bytes.length / 4, height: 1 });
});
