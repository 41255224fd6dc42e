/*
 * Checks quadratic and cubic curves where they are hardest: straight ones that turn back, controls
 * on an end, cusps and loops. Such a curve is first split into nondegenerate pieces, and those
 * must then answer stroke, flattening and ray queries with finite numbers. Later cases work out
 * ray hits, offsets, changes of degree, inflections and self-crossings by hand on small control
 * polygons.
 */
import { expect, test } from 'vitest';
import Cubic from '#quask/segments/Cubic';
import type Segment from '#quask/segments/Segment';
import { at, cubic, expectNear, quadratic, ray, samplesOf } from '#tests/support/curves';
import seededRandom from '#tests/support/seededRandom';

const { sqrt } = Math;

const cusp = cubic([0, 0], [1, 1], [0, 1], [1, 0]);

// Each row gives the kinds of the pieces and where they end. The overshoot has x = 4t - 3t², which
// turns at t = 2/3, so its first line ends at 4/3 and the second comes back to 1. In the turn on
// the end, the curve reaches 3 at t = 0.5 but goes on to 25/9, so that turn must stay.
test.each<[string, Segment, string, number[][]]>([
  ['a point', cubic([1, 1], [1, 1], [1, 1], [1, 1]), '', []],
  [
    'there and back',
    quadratic([0, 0], [1, 1], [0, 0]),
    'Line Line',
    [
      [0.5, 0.5],
      [0, 0],
    ],
  ],
  [
    'an overshoot',
    quadratic([0, 0], [2, 0], [1, 0]),
    'Line Line',
    [
      [4 / 3, 0],
      [1, 0],
    ],
  ],
  ['straight but for rounding', quadratic([0.1, 0.2], [0.2, 0.5], [0.4, 1.1]), 'Line', [[0.4, 1.1]]],
  ['both controls on the end', cubic([0.1, 0.7], [3.3, 9.1], [3.3, 9.1], [3.3, 9.1]), 'Line', [[3.3, 9.1]]],
  [
    'two turns',
    cubic([0, 0], [2, 0], [-1, 0], [2, 0]),
    'Line Line Line',
    [
      [0.74704, 0],
      [0.57527, 0],
      [2, 0],
    ],
  ],
  [
    'a turn on the end',
    cubic([0, 0], [5, 0], [2, 0], [3, 0]),
    'Line Line Line',
    [
      [3, 0],
      [25 / 9, 0],
      [3, 0],
    ],
  ],
  ['a raised quadratic', cubic([0, 0], [2, 2], [4, 2], [6, 0]), 'Quadratic', [[6, 0]]],
  ['a control on the start', cubic([0, 0], [0, 0], [1, 1], [2, 0]), 'Cubic', [[2, 0]]],
  ['a closed drop', cubic([0, 0], [1, 1], [-1, 1], [0, 0]), 'Cubic', [[0, 0]]],
  [
    'a cusp',
    cusp,
    'Cubic Cubic',
    [
      [0.5, 0.75],
      [1, 0],
    ],
  ],
])('the pieces of %s', (_name, curve, kinds, ends) => {
  const pieces = curve.getNondegenerateSegments();
  expect(pieces.map((piece) => piece.serialize().type).join(' ')).toBe(kinds);
  expectNear(
    pieces.map(({ end }) => end),
    ends,
    1e-5,
  );
});

test('where a curve stops, it points to the next distinct control point and bends infinitely', () => {
  const curve = cubic([0, 0], [0, 9], [9, 9], [9, 9]);
  const back = curve.reversed();
  expectNear(
    [curve.positionAt(0.5), curve.endTangent, back.startTangent],
    [
      [4.5, 7.875],
      [1, 0],
      [-1, 0],
    ],
  );
  // The first derivative is zero here, so the sign comes from the second and third, and reversing
  // the curve flips it.
  expect([curve.curvatureAt(1), back.curvatureAt(0)]).toEqual([-Infinity, Infinity]);
  expect(curve.curvatureAt(0.999)).toBeLessThan(0);
});

test('the pieces of awkward cubics answer every query, and are their own pieces', () => {
  const random = seededRandom(2);
  const point = () => at(random.number(0, 100), random.number(0, 100));
  for (let i = 0; i < 60; i++) {
    const [p, q, r] = [point(), point(), point()];
    const between = () => p.blend(r, random.number(-1, 2));
    // In order: a stop at the start, at the end and at both, a straight curve that may overshoot
    // either end, a cusp, and a slice so short that rounding shapes it.
    const curves = [
      new Cubic(p, p, q, r),
      new Cubic(p, q, r, r),
      new Cubic(p, p, r, r),
      new Cubic(p, between(), between(), r),
      new Cubic(p, q, p.plus(q).subtract(r), r), // a cusp at t = 0.5
      new Cubic(p, q, point(), r).slice(0.5, 0.5 + 1e-15),
    ];
    for (const piece of curves.flatMap((curve) => curve.getNondegenerateSegments())) {
      // The same object has to come back, so splitting a piece again changes nothing.
      expect(piece.getNondegenerateSegments()[0]).toBe(piece);
      const outline = [...piece.strokeLeft(2), ...piece.strokeRight(2), ...piece.toPiecewiseLinearOrArcSegments()];
      expect(outline.every(({ end }) => end.isFinite())).toBe(true);
      expect(piece.intersection(ray([-99, piece.start.y], [1, 0])).every(({ normal }) => normal.isFinite())).toBe(true);
    }
  }
});

test('ray hits come in the order of the roots, and both ends count', () => {
  const arch = quadratic([0, 0], [1, 2], [2, 0]);
  // Here x = 2t and y = 4t(1 - t), so the larger root, listed first, is the farther hit.
  const hitsAt = (y: number) => arch.intersection(ray([-1, y], [1, 0])).map(({ t, wind }) => [t, wind]);
  expectNear(hitsAt(0.5), [
    [(2 + sqrt(2)) / 4, -1],
    [(2 - sqrt(2)) / 4, 1],
  ]);
  expectNear(hitsAt(0), [
    [1, -1],
    [0, 1],
  ]);
  // The ray starts on the top of the arch, at distance 0, which does not count.
  expect(arch.intersection(ray([1, 1], [0, 1]))).toEqual([]);
});

test('a quadratic is offset by curves that keep the distance, and is raised and reduced without change', () => {
  const arch = quadratic([0, 0], [10, 20], [20, 0]);
  const distances = arch
    .offsetTo(1, false)
    .map((piece, i) => piece.positionAt(0.5).distance(arch.positionAt((i + 0.5) / 32)));
  expectNear(distances, Array(32).fill(1), 0.002);
  expectNear(arch.approximateOffset(1).control, [10, 19]);
  expectNear(samplesOf(arch.degreeElevated(), 4), samplesOf(arch, 4));
  // Raising puts the controls at thirds, which round, so reducing needs a small tolerance for the
  // two ends to agree on [10, 20].
  expectNear(arch.degreeElevated().degreeReduced(1e-9)!.control, arch.control);
});

test('a cubic knows its inflections, its cusp and its own frame', () => {
  const wave = cubic([0, 0], [3, 2], [1, 2], [4, 0]);
  expectNear([wave.curvatureAt(wave.tInflection1), wave.curvatureAt(wave.tInflection2), wave.tCusp], [0, 0, 0.5]);
  expect([wave.hasCusp(), wave.getQuadratics(), cusp.hasCusp()]).toEqual([false, null, true]);
  // Each half keeps its outer control point, since the inner one falls on the cusp.
  expectNear(
    cusp.getQuadratics()!.map((piece) => piece.getPoints()),
    [
      [0, 0, 0.5, 0.5, 0.5, 0.75],
      [0.5, 0.75, 0.5, 0.5, 1, 0],
    ],
  );
  expect(cusp.getInteriorExtremaTs()).toEqual([0.5]);
  // This curve has a single inflection, at t = 0.5, so there is no pair to be halfway between.
  expect(cubic([0, 0], [1, 1], [2, -1], [3, 0]).tCusp).toBeNaN();
  expectNear(cubic([1, 1], [1, 3], [2, 2], [3, 0]).toRS(at(2, 4)), [3, 1]);
});

test('a cubic finds where it crosses itself, and takes neither a cusp nor a closed end for that', () => {
  const { point, aT, bT } = cubic([0, 0], [3, 3], [-1, 3], [2, 0]).getSelfIntersection()!;
  // The determinant is 1/4 - 2/7 = -1/28, and the loop reaches √(3/28) to each side of t = 0.5.
  expectNear([point, aT, bT], [[1, 9 / 7], (1 - sqrt(3 / 7)) / 2, (1 + sqrt(3 / 7)) / 2]);
  // The cusp has a loop of width 0, the closed drop meets itself at t = 0 and 1, within the
  // margin, and the last curve is a raised quadratic, whose NaN fails each comparison.
  for (const curve of [cusp, cubic([0, 0], [1, 1], [-1, 1], [0, 0]), cubic([0, 0], [1, 1], [2, 1], [3, 0])]) {
    expect(curve.getSelfIntersection()).toBeNull();
  }
});
