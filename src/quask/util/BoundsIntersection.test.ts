/*
 * Checks where two segments meet, as pairs of parameters, one on each. Hand-picked curves cover
 * touches, near misses and overlaps, and random ones are compared with their polylines.
 */
import { expect, test } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Line from '#quask/segments/Line';
import Segment from '#quask/segments/Segment';
import { arc, cubic, ellipse, expectNear, quadratic, randomSegment, samplesOf } from '#tests/support/curves';
import seededRandom from '#tests/support/seededRandom';

const { PI } = Math;

const arch = quadratic([0, 0], [10, 20], [20, 0]);
const wave = cubic([0, 0], [30, 60], [60, -60], [90, 0]);

// An overlap is reported by its two ends: the slices share 0.4 to 0.6 of the wave, which is 2/3 to
// 1 of the first and 0 to 1/3 of the second. The shifted wave crosses the original next to its two
// extremes, where 6t² - 6t + 1 = 0, at 0.2113 and 0.7887. Raising the touching arc by a millionth
// must leave no contact.
test.each<[string, Segment, Segment, number[][], number]>([
  [
    'cross twice',
    arch,
    quadratic([0, 15], [10, -5], [20, 15]),
    [
      [0.25, 0.25],
      [0.75, 0.75],
    ],
    1e-12,
  ],
  [
    'continue one another',
    cubic([0, 0], [1, 1], [2, 1], [3, 0]),
    cubic([3, 0], [4, -1], [5, -1], [6, 0]),
    [[1, 0]],
    1e-12,
  ],
  ['meet where one stops', cubic([10, 0], [5, 5], [10, 10], [10, 10]), arch, [[1, 0.5]], 1e-5],
  ['touch', arch, arc([10, 15], 5, -PI, 0), [[0.5, 0.5]], 1e-5],
  ['touch at a slant', ellipse([0, 0], [50, 20], 0.5, -1, 1), arc([0, 0], 50, 0, 2), [[0.5, 0.25]], 1e-5],
  ['nearly touch', arch, arc([10, 15.000001], 5, -PI, 0), [], 0],
  [
    'share a stretch',
    wave.slice(0, 0.6),
    wave.slice(0.4, 1),
    [
      [2 / 3, 0],
      [1, 1 / 3],
    ],
    0.01,
  ],
  [
    'run side by side',
    wave,
    wave.transformed(Matrix3.translation(1e-3, 0)),
    [
      [0.2113, 0.2113],
      [0.7887, 0.7887],
    ],
    1e-4,
  ],
])('curves that %s', (_name, a, b, expected, tolerance) => {
  expectNear(
    Segment.intersect(a, b).map(({ aT, bT }) => [aT, bT]),
    expected,
    tolerance,
  );
});

test('a crossing is not lost to rounding in the last halvings', () => {
  const crossings = Segment.intersect(
    cubic([35.25, 73.75], [2.44, 24.21], [39.53, 25.61], [20.69, 86.09]),
    cubic([56.6, 69.12], [1.39, 33.92], [27.26, 66.86], [45.48, 98.48]),
  );
  expect(crossings).toHaveLength(3);
  // The count alone would also hold if one crossing were lost and another reported twice, so this
  // one is looked up by its place.
  expect(crossings.some(({ point }) => point.distanceXY(26.3459, 53.9603) < 1e-4)).toBe(true);
});

test('random segments of all kinds cross as often as their polylines do', () => {
  const random = seededRandom(4);
  const sidesOf = (segment: Segment) =>
    samplesOf(segment, 100).flatMap((point, i, all) => (i > 0 ? new Line(all[i - 1], point) : []));
  for (let i = 0; i < 150; i++) {
    const [a, b] = [randomSegment(random), randomSegment(random)];
    const bSides = sidesOf(b);
    // Tries each side of one polyline against each side of the other, so the expected count does
    // not depend on the halving of curves.
    const expected = sidesOf(a).flatMap((aSide) => bSides.filter((bSide) => Line.intersect(aSide, bSide).length > 0));

    const crossings = Segment.intersect(a, b);
    expect(crossings).toHaveLength(expected.length);
    for (const { point, aT, bT } of crossings) {
      // Both parameters must lead back to the reported point, which equal counts would not show.
      expectNear([a.positionAt(aT), b.positionAt(bT)], [point, point]);
    }
  }
});
