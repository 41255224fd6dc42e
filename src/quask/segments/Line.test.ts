/*
 * Checks straight lines against rays, against other segments and under changes of coordinates or
 * parameter. Points and parameters are compared with a tolerance, while hit counts and serialized
 * records must match exactly. The cases at ends and joints matter most, since there a rounding
 * error decides whether a hit is found.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import Segment from '#quask/segments/Segment';
import { arc, cubic, ellipse, expectNear, line, quadratic, ray } from '#tests/support/curves';

const { PI } = Math;

test('a ray hits the start, but not the end, its own origin or a parallel line', () => {
  const upright = line([0, 0], [0, 10]);
  const rays = [
    ray([-5, 0], [1, 0]),
    ray([-5, 10], [1, 0]),
    ray([0, 5], [1, 0]),
    ray([0, -5], [0, 1]),
    ray([-1, -5], [0, 1]),
  ];
  // The first two rays meet the line at t = 0 and t = 1, and only t < 1 counts. The third starts
  // on the line, at distance 0, and the last two are parallel to it.
  expect(rays.map((each) => upright.intersection(each).length)).toEqual([1, 0, 0, 0, 0]);
});

test('a line of no length is dropped, is not hit and has no direction', () => {
  const point = line([1, 1], [1, 1]);
  expect([point.getNondegenerateSegments(), point.intersection(ray([0, 1], [1, 0]))]).toEqual([[], []]);
  // Reading the getter is what throws, so it has to happen inside the function.
  expect(() => point.startTangent).toThrow('Cannot normalize a zero-magnitude vector');
});

// Each expected row holds x, y, t on the base line and t on the other segment.
test.each<[string, Segment, number[][]]>([
  ['a crossing line', line([5, -5], [5, 15]), [[5, 0, 0.5, 0.25]]],
  ['a line that starts at its end', line([10, 0], [10, 10]), [[10, 0, 1, 0]]],
  ['a line that continues it', line([10, 0], [20, 0]), []],
  [
    'a curve twice',
    quadratic([1, -3], [5, 5], [9, -3]),
    [
      [3, 0, 0.3, 0.25],
      [7, 0, 0.7, 0.75],
    ],
  ],
  ['a curve that touches it', quadratic([0, 0.3], [5, -0.3], [10, 0.3]), [[5, 0, 0.5, 0.5]]],
  ['a curve that stops a rounding error short', cubic([0, 9], [1, 5], [4, 5], [4, 1e-12]), [[4, 0, 0.4, 1]]],
  ['a curve that stops well short', cubic([0, 9], [1, 5], [4, 5], [4, 1e-6]), []],
  ['an arc through its start', arc([-5, 0], 5 - 1e-12, -1, 1), [[0, 0, 0, 0.5]]],
  [
    'a circle that starts on it',
    arc([5, 0], 5, 0, 2 * PI),
    [
      [10, 0, 1, 0],
      [0, 0, 0, 0.5],
    ],
  ],
  ['an ellipse beyond its end', ellipse([14, 0], [3, 1], 0, 0, 2 * PI), []],
])('a line meets %s', (_name, other, expected) => {
  const base = line([0, 0], [10, 0]);
  expectNear(
    Segment.intersect(base, other).map(({ point, aT, bT }) => [point, aT, bT]),
    expected,
  );
  // Swapping the arguments swaps `aT` and `bT` but not the order of the rows, which follows the
  // other segment: the circle's hit at t = 0 comes before the one at 0.5.
  expectNear(
    Segment.intersect(other, base).map(({ point, aT, bT }) => [point, bT, aT]),
    expected,
  );
});

test('in polar coordinates a constant angle is a line, a constant radius an arc, and the rest is flattened', () => {
  const options = { minLevels: 2, pointMap: ({ x, y }: Vector2) => Vector2.createPolar(y, x) };
  const [spoke, rim, spiral] = [line([0, 1], [0, 2]), line([PI / 2, 2], [0, 2]), line([0, 1], [PI, 2])].map((each) =>
    each.polarToCartesian(options),
  );
  expect([...spoke, ...rim].map((each) => each.serialize())).toEqual([
    line([1, 0], [2, 0]).serialize(),
    arc([0, 0], 2, PI / 2, 0, true).serialize(),
  ]);
  // Halfway, the angle is π/2 and the radius 1.5, which gives (0, 1.5).
  expectNear([spiral.length, spiral[1].end, spiral[3].end], [4, [0, 1.5], [-2, 0]]);
});

test('a constant radius over more than a turn gives several arcs', () => {
  // 3π is 1.5 turns, rounded up to two arcs of 1.5π each, so they join at angle 1.5π.
  const arcs = line([0, 2], [3 * PI, 2]).polarToCartesian();
  expectNear([arcs.length, arcs[0].end, arcs[1].start, arcs[1].end], [2, [0, -2], [0, -2], [-2, 0]]);
});

test('lines and quadratics can be given a new parameter', () => {
  for (const segment of [line([0, 0], [4, 2]), quadratic([0, 0], [1, 2], [2, 0])]) {
    // -2 · 0.3 + 1.5 = 0.9.
    expectNear(segment.reparameterized(-2, 1.5).positionAt(0.3), segment.positionAt(0.9));
  }
});
