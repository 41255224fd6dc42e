/*
 * Checks boxes by their sides, with most attention to the odd ones: crossed, zero-sized and
 * infinite. A first table runs each listed pair of operations on the same start box, once for a
 * new box and once in place. The later tests cover containment, matrices, comparison with a
 * tolerance, and distances to a point.
 */
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Dimension2 from '#mox/Dimension2';
import Matrix3 from '#mox/Matrix3';
import mox from '#mox/mox';

const { v2 } = mox;
const { NOTHING, EVERYTHING } = Bounds2;
const box = (minX: number, minY: number, maxX: number, maxY: number) => new Bounds2(minX, minY, maxX, maxY);

// The crossed box in the third row still stretches the union to 10. In the last row x becomes x -
// y + 10, from 1.5 - 8.5 + 10 = 3 to 5.5 - 2.5 + 10 = 13.
test.each([
  ['union', 'includeBounds', [box(0, 3, 9, 5)], box(0, 2.5, 9, 8.5)],
  ['union', 'includeBounds', [NOTHING], box(1.5, 2.5, 5.5, 8.5)],
  ['union', 'includeBounds', [box(20, 20, 10, 10)], box(1.5, 2.5, 10, 10)],
  ['intersection', 'constrainBounds', [box(0, 3, 9, 5)], box(1.5, 3, 5.5, 5)],
  ['withPoint', 'addPoint', [v2(7, 1)], box(1.5, 1, 7, 8.5)],
  ['withPoint', 'addPoint', [v2(1, 9)], box(1, 2.5, 5.5, 9)],
  ['roundedOut', 'roundOut', [], box(1, 2, 6, 9)],
  ['roundedIn', 'roundIn', [], box(2, 3, 5, 8)],
  ['dilatedXY', 'dilateXY', [1, 2], box(0.5, 0.5, 6.5, 10.5)],
  ['eroded', 'erode', [3], box(4.5, 5.5, 2.5, 5.5)],
  ['erodedX', 'erodeX', [1], box(2.5, 2.5, 4.5, 8.5)],
  ['erodedY', 'erodeY', [1], box(1.5, 3.5, 5.5, 7.5)],
  ['withOffsets', 'offset', [1, 2, 3, 4], box(0.5, 0.5, 8.5, 12.5)],
  ['shiftedX', 'shiftX', [1], box(2.5, 2.5, 6.5, 8.5)],
  ['shiftedY', 'shiftY', [1], box(1.5, 3.5, 5.5, 9.5)],
  ['transformed', 'transform', [Matrix3.X_REFLECTION], box(-5.5, 2.5, -1.5, 8.5)],
  ['transformed', 'transform', [Matrix3.affine(1, -1, 10, 1, 1, 0)], box(3, 4, 13, 14)],
] as const)('%s makes a new box, and %s changes this one', (made, inPlace, values, expected) => {
  const bounds = Bounds2.rect(1.5, 2.5, 4, 6);
  expect(Reflect.apply(bounds[made], bounds, values)).toEqual(expected);
  // Must come before the call in place, which changes the same box.
  expect(bounds).toEqual(box(1.5, 2.5, 5.5, 8.5));
  // `toBe` asks for the very same object, which is what lets calls be chained.
  expect(Reflect.apply(bounds[inPlace], bounds, values)).toBe(bounds);
  expect(bounds).toEqual(expected);
});

test('edges belong to a box, and only crossed sides make it empty', () => {
  const point = Bounds2.point(v2(3, 4));
  expect([point.isEmpty(), point.hasNonzeroArea(), point.containsPoint(v2(3, 4))]).toEqual([false, false, true]);
  expect([NOTHING, EVERYTHING, point].map((bounds) => bounds.isValid())).toEqual([false, false, true]);
  // Holds because the sides of `NOTHING` are infinitely far crossed, so each comparison succeeds.
  expect(point.containsBounds(NOTHING)).toBe(true);
  expect(new Dimension2(2, 1).toBounds(1, 3).intersectsBounds(point)).toBe(true);
  // The box ends at y = 3 and the point lies at 4, an overlap of -1.
  expect(box(0, 0, 9, 3).intersectsBounds(point)).toBe(false);
  expect(NOTHING.intersectsBounds(EVERYTHING)).toBe(false);
  expect(EVERYTHING.intersectsBounds(EVERYTHING)).toBe(true);
});

test('a matrix leaves an empty box alone, and only the identity spares an infinite one', () => {
  expect(NOTHING.transformed(Matrix3.scaling(-1))).toEqual(NOTHING);
  expect(EVERYTHING.transformed(Matrix3.translation(0, 0))).toEqual(EVERYTHING);
  // Multiplying an infinite side by a zero of the matrix gives NaN, which then spreads to the
  // sums.
  expect(EVERYTHING.transformed(Matrix3.translation(1, 0))).toEqual(box(NaN, NaN, NaN, NaN));
});

// Finite sides need a difference below epsilon, so even equal boxes fail at 0. Infinite sides are
// compared exactly, which is why 1e300 does not help in the third row and 0 is enough in the
// fifth.
test.each([
  [box(0, 0, 1, 1), box(0, 0, 1, 1), 0, false],
  [box(0, 0, 1, 1), box(0, 0, 1, 1 + 1e-14), 1e-13, true],
  [box(0, 0, 1, 1), box(0, 0, 1, Infinity), 1e300, false],
  [box(0, 0, 1, Infinity), box(0.5, 0, 1, Infinity), 1, true],
  [NOTHING, NOTHING.copy(), 0, true],
  [NOTHING, EVERYTHING, 1, false],
])('%s and %s within %d: %s', (a, b, epsilon, expected) => {
  expect(a.equalsEpsilon(b, epsilon)).toBe(expected);
});

// From (5, 1) the nearest place is 3 away, hence 9. The farthest is the corner (0, 4), hence 25 +
// 9 = 34.
test.each([
  [v2(1, 1), v2(1, 1), 0, 10],
  [v2(5, 1), v2(2, 1), 9, 34],
  [v2(-1, 6), v2(0, 4), 5, 45],
])('the nearest and farthest places from %s', (point, closest, nearest, farthest) => {
  const bounds = box(0, 0, 2, 4);
  expect([bounds.closestPointTo(point), bounds.getClosestPoint(point.x, point.y)]).toEqual([closest, closest]);
  expect(bounds.minimumDistanceToPointSquared(point)).toBe(nearest);
  expect(bounds.maximumDistanceToPointSquared(point)).toBe(farthest);
});
