/*
 * Compares the path text of joins and caps with expected drawings, and checks that a copy does not
 * follow its source. The width of 2 puts the side points one unit from the origin.
 */
import { expect, test } from 'vitest';
import type Vector2 from '#mox/Vector2';
import LineStyles, { type LineStylesOptions } from '#quask/util/LineStyles';
import { at } from '#tests/support/curves';
import { sketch } from '#tests/support/sketch';

const ORIGIN = at(0, 0);

// In the first row the right side is the outer one: its miter is 2 / √2 ≈ 1.414 line widths long,
// within the default limit of 10, and its tip is (1, -1). A limit of 1.4 just rules it out. A turn
// of 1e-11 is bevelled under any limit.
test.each<[LineStylesOptions, Vector2, string, string]>([
  [{ lineJoin: 'miter' }, at(0, 5), 'M0 1 L-1 0', 'M1 0 L1 -1 L0 -1'],
  [{ lineJoin: 'miter' }, at(0, -5), 'M0 1 L1 1 L1 0', 'M-1 0 L0 -1'],
  [{ lineJoin: 'miter', miterLimit: 1.4 }, at(0, 5), 'M0 1 L-1 0', 'M1 0 L0 -1'],
  [{ lineJoin: 'miter', miterLimit: Infinity }, at(-1, 1e-11), 'M0 1 L0 -1', 'M0 1 L0 -1'],
  [{ lineJoin: 'bevel' }, at(0, 5), 'M0 1 L-1 0', 'M1 0 L0 -1'],
  [{ lineJoin: 'round' }, at(0, 5), 'M0 1 L-1 0', 'M1 0 A1 1 0 0 0 0 -1'],
  [{ lineJoin: 'round' }, at(3, 0), '', ''],
  [{ lineJoin: 'round' }, at(-1, 0), 'M0 1 A1 1 0 1 0 0 -1', 'M0 1 A1 1 0 1 0 0 -1'],
])('joins with %o, from along x toward %o', (options, to, left, right) => {
  const styles = new LineStyles({ lineWidth: 2, ...options });
  expect(sketch(styles.leftJoin(ORIGIN, at(2, 0), to))).toBe(left);
  expect(sketch(styles.rightJoin(ORIGIN, at(2, 0), to))).toBe(right);
});

test.each([
  ['butt', 'M0 1 L0 -1'],
  ['square', 'M0 1 L1 1 L1 -1 L0 -1'],
  ['round', 'M0 1 A1 1 0 1 0 0 -1'],
] as const)('a %s cap', (lineCap, drawn) => {
  expect(sketch(new LineStyles({ lineWidth: 2, lineCap }).cap(ORIGIN, at(3, 0)))).toBe(drawn);
});

test('a copy is equal until one of them changes, be it only in a dash', () => {
  const styles = new LineStyles({ lineWidth: 3, lineDash: [1, 2] });
  const copy = new LineStyles(styles);
  expect(copy.equals(styles)).toBe(true);
  // Written in place: if the copy shared the array, both would change and still be equal.
  styles.lineDash[1] = 5;
  expect(copy.equals(styles)).toBe(false);
});
