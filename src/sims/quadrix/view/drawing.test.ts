/*
 * Checks the arrows' measures and the grid's lines as plain numbers, in the coordinates of the
 * real layout.
 */
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import layout from '#sims/quadrix/view/layout';
import measureArrows from '#sims/quadrix/view/measureArrows';
import QDRXGridNode from '#sims/quadrix/view/QDRXGridNode';

// Apart at the right end, the right arrow has 1024 − 912 = 112 to the edge, less a margin of 12:
// both get 100.
test.each([
  ['to scale', -80.9, [352, 672], 'whole', 80.9],
  ['no force', -0, [352, 672], 'none', 12],
  ['too short to see', 11.9, [352, 672], 'hollow', 12],
  ['too long', 401, [352, 672], 'cut', 400],
  ['apart at the right end', -8557, [824, 912], 'cut', 100],
  ['apart at the left end', -101, [112, 200], 'cut', 100],
  ['together at the right end', 8557, [824, 912], 'cut', 188],
  ['together at the left end', 8557, [112, 200], 'cut', 188],
] as const)('the arrows: %s', (_, pull, tails, kind, length) => {
  expect(measureArrows(pull, tails)).toEqual({ kind, length });
});

// The first line is at 113 − 1 = 112. A spacing of 20 is 1600 view units, so no second line fits.
test.each([
  [1, [112, 192, 272, 352, 432, 512, 592, 672, 752, 832, 912]],
  [20, [112]],
])('a grid with a spacing of %d counts from its left edge', (spacing, xs) => {
  const { shape } = new QDRXGridNode(spacing, new Bounds2(113, 64, 913, 440), layout.transform);
  expect(shape!.subpaths.map(({ points }) => points[0].x)).toEqual(xs.map((x) => expect.closeTo(x)));
});
