/*
 * Casts rays to the right from chosen points and checks the winding of loops around them. The
 * points sit on sides, tips and joints, where a crossing could be counted twice or missed.
 */
import { expect, test } from 'vitest';
import Segment from '#quask/segments/Segment';
import { arc, cubic, ellipse, line, quadratic, ray } from '#tests/support/curves';

const { PI } = Math;

const windingAt = (loop: Segment[], x: number, y: number) => Segment.windingOfLoop(loop, ray([x, y], [1, 0]));

/** `#` for inside, one row of whole-number points for each y from 0. */
function picture(loop: Segment[], size: number): string[] {
  const range = Array.from({ length: size }, (_, i) => i);
  return range.map((y) => range.map((x) => (windingAt(loop, x, y) === 0 ? '.' : '#')).join(''));
}

test('an open square is closed, and holds its top and left sides but not the other two', () => {
  const square = [line([1, 1], [3, 1]), line([3, 1], [3, 3]), line([3, 3], [1, 3])];
  expect(picture(square, 4)).toEqual(['....', '.##.', '.##.', '....']);
});

test('rays through tips and joints of curves count each crossing once and a touch not at all', () => {
  // The tips lie at (3, 0) and (3, 4) and the joints at y = 2, so each ray in the next line meets
  // one of these places.
  const loop = [quadratic([1, 2], [3, -2], [5, 2]), cubic([5, 2], [5, 14 / 3], [1, 14 / 3], [1, 2])];
  expect([0, 2, 4].map((y) => windingAt(loop, -5, y))).toEqual([0, 0, 0]);
  expect([0, 1, 3, 5, 6].map((x) => windingAt(loop, x, 2))).toEqual([0, 1, 1, 0, 0]);
});

test.each([
  [arc([0, 0], 10, 0, 2 * PI), 1],
  [arc([0, 0], 10, 2 * PI, 0, true), -1],
  [ellipse([0, 0], [10, 5], 0, 0, 2 * PI), 1],
])('a whole turn holds its right end and not its left one (%#)', (turn, winding) => {
  // From x = -10 both crossings count as ahead and cancel. From x = 10 the far crossing, at
  // distance 0, still counts.
  expect([-20, -10, 0, 10, 20].map((x) => windingAt([turn], x, 0))).toEqual([0, 0, winding, winding, 0]);
  expect([-10, -5, 5, 10].map((y) => windingAt([turn], -20, y))).toEqual([0, 0, 0, 0]);
});

test('no ray slips through where the computed end of an arc misses its neighbor', () => {
  const dome = arc([0, 0], 10, 0, PI);
  // The sine of a rounded pi is slightly above 0. From x = -20 the dome therefore counts 1, and
  // only the tiny gap down to (-10, 0) can cancel it.
  expect(dome.end.y).toBeGreaterThan(0);
  const loop = [dome, line([-10, 0], [0, -10]), line([0, -10], [10, 0])];
  expect([-20, 0, 20].map((x) => windingAt(loop, x, 0))).toEqual([0, 1, 0]);
});
