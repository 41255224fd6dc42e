/*
 * Pins down the numeric helpers by worked examples, most of them at edges: ties in rounding, ends
 * of ranges, degenerate equations and shapes. Tables hold the arguments and the expected result,
 * and one body runs each table. Results that must be the exact double are compared with `toEqual`
 * or `toBe`, those that may carry rounding with `expectClose`. Two cases depend on the order or
 * the number of random draws, so they bring their own generators.
 */
import { describe, expect, test } from 'vitest';
import mox from '#mox/mox';
import Util from '#mox/Util';
import '#mox/Vector3';
import expectClose from '#tests/support/expectClose';
import seededRandom from '#tests/support/seededRandom';

const { v2, v3 } = mox;

// The two modulo forms differ in the end they include: Down sends 180 to −180, Up sends 0 to 360.
// The double written 1.005 lies just below that value and so gives 1.00, while 0.125 is an exact
// tie and goes away from 0. `linear` continues past its second point: 50 + (17 − 2) · 100 / 10 =
// 200.
test.each([
  ['clamp', [5, 10, 0], 10],
  ['clamp', [NaN, 0, 1], NaN],
  ['moduloBetweenDown', [-1, 0, 360], 359],
  ['moduloBetweenDown', [180, -180, 180], -180],
  ['moduloBetweenUp', [0, 0, 360], 360],
  ['rangeInclusive', [3, 1], []],
  ['rangeExclusive', [1, 4], [2, 3]],
  ['mod', [0.5, 0.1], 0],
  ['mod', [-7, 3], -1],
  ['gcd', [12, -18], 6],
  ['lcm', [4, 6], 12],
  ['linear', [2, 12, 50, 150, 17], 200],
  ['roundSymmetric', [-0.3], -0],
  ['roundSymmetric', [-2.5], -3],
  ['toFixed', [1.005, 2], '1.00'],
  ['toFixed', [0.125, 2], '0.13'],
  ['toFixed', [-0.125, 2], '-0.13'],
  ['toFixed', [-0.001, 2], '0.00'],
  ['numberOfDecimalPlaces', [2.01], 2],
  ['numberOfDecimalPlaces', [-0.07], 2],
  ['numberOfDecimalPlaces', [1e-7], 7],
  ['numberOfDecimalPlaces', [1.25e-7], 9],
  ['numberOfDecimalPlaces', [1200], 0],
  ['numberOfDecimalPlaces', [Infinity], 0],
  ['numberOfDecimalPlaces', [NaN], 0],
  ['roundToInterval', [0.7, 0.1], 0.7],
  ['roundToInterval', [7.3, 0.2], 7.4],
  ['median', [[10, 9, 1]], 9],
  ['median', [[4, 1, 3, 2]], 2.5],
  ['median', [[]], null],
] as const)('%s of %j', (name, values, expected) => {
  // `values` is the whole argument list, which is why the arrays for `median` stand in a second
  // pair of brackets.
  expect(Reflect.apply(Util[name], Util, values)).toEqual(expected);
});

test('normal numbers come in pairs from two draws, and a draw of 0 is made again', () => {
  // The logarithm of 0 is infinite, so the pair (0, 0.5) is thrown away. The next pair gives the
  // radius √(−2 · −2) = 2 and the angle 2π / 12. Its cosine yields √3, and its sine yields 1 for
  // the second call, scaled to 10 + 3 · 1 = 13 without a further draw.
  const draws = [0, 0.5, Math.exp(-2), 1 / 12];
  const generator = { nextDouble: () => draws.shift()! };
  expectClose(Util.boxMullerTransform(0, 1, generator), Math.sqrt(3));
  expectClose(Util.boxMullerTransform(10, 3, generator), 13);
});

describe('real roots', () => {
  // A double root is listed twice. With a leading 0 the equation is solved as one of lower degree,
  // and a coefficient of 1e-8 counts as 0 too, so the far root near −2e8 is left out. No solution
  // gives an empty list, but null means that every number is one.
  test.each([
    [
      [1, -6, 11, -6],
      [3, 1, 2],
    ],
    [
      [1, 0, -1, 0],
      [0, -1, 1],
    ],
    [
      [1, 0, -3, 2],
      [-2, 1, 1],
    ],
    [[1, 0, 0, 8], [-2]],
    [[1, -1.5, 0.75, -0.1253], [0.5669]],
    [
      [0, -1, 3, -2],
      [2, 1],
    ],
    [[0, 1, 0, 1], []],
    [[0, 1e-8, 2, -4], [2]],
    [[0, 0, 0, 1], []],
    [[0, 0, 0, 0], null],
  ])('of %j are %j', ([a, b, c, d], expected) => {
    expectClose(Util.solveCubicRootsReal(a, b, c, d), expected, 4);
  });

  test('are numbers also where rounding decides whether a double root exists', () => {
    const random = seededRandom(1);
    for (let round = 0; round < 2000; round++) {
      const [double, single] = [random.number(0.1, 1), random.number(0.1, 1)];
      // These are the coefficients of (x − double)² · (x − single), multiplied out.
      const [b, c, d] = [-2 * double - single, double * (double + 2 * single), -double * double * single];
      const roots = Util.solveCubicRootsReal(1, b, c, d)!;
      // A root that is not a number makes the maximum not-a-number, which fails the comparison.
      expect(Math.max(...roots.map((x) => Math.abs(((x + b) * x + c) * x + d)))).toBeLessThan(1e-9);
      // The single root alone is required, since rounding may remove the double one. An empty list
      // fails here, as its minimum is Infinity.
      expect(Math.min(...roots.map((x) => Math.abs(x - single)))).toBeLessThan(1e-4);
    }
  });
});

describe('geometry', () => {
  // Shared ends must come back as the exact doubles, free of rounding. Overlapping segments have
  // no single common point and give null.
  test.each<[string, Parameters<typeof Util.lineSegmentIntersection>, unknown]>([
    ['crossing', [0, 0, 4, 2, 0, 3, 3, 0], v2(2, 1)],
    ['touching', [0, 1, 2, 1, 1, 1, 1, 2], v2(1, 1)],
    ['with a shared start', [0.1, 0.7, 1.3, 0.2, 2.9, 3.1, 0.1, 0.7], v2(0.1, 0.7)],
    ['with a shared end', [1.3, 0.2, 0.1, 0.7, 0.1, 0.7, 2.9, 3.1], v2(0.1, 0.7)],
    ['overlapping', [0, 0, 2, 0, 1, 0, 3, 0], null],
    ['the first too short', [0, 0, 1, 0, 2, -1, 2, 1], null],
    ['the second too short', [2, -1, 2, 1, 0, 0, 1, 0], null],
  ])('segments: %s', (_, coordinates, expected) => {
    expect(Util.lineSegmentIntersection(...coordinates)).toEqual(expected);
  });

  test('the circle through three points', () => {
    const corners = [v2(7, 3), v2(5, 7), v2(-2, 0)] as const;
    expectClose(Util.circleCenterFromPoints(...corners), v2(2, 3));
    expect(Util.circleCenterFromPoints(v2(0, 0), v2(1, 1), v2(3, 3))).toBeNull();
    expect(Util.triangleAreaSigned(...corners)).toBe(42);
    // The circle has its center at (2, 3) and radius 5, so y = 8 lies on it and counts as outside.
    const isInside = (y: number) => Util.pointInCircleFromPoints(...corners, v2(2, y));
    expect([7.9, 8, 8.1].map(isInside)).toEqual([true, false, false]);
  });

  // The nearest point is in turn the foot of the perpendicular, the start, the end, and the one
  // point of a segment without length.
  test.each([
    [v2(1, 3), v2(2, 0), 3],
    [v2(-3, 4), v2(2, 0), 5],
    [v2(5, 4), v2(2, 0), 5],
    [v2(3, 4), v2(0, 0), 5],
  ])('the distance of %s to the segment from the origin to %s', (point, end, expected) => {
    expect(Util.distToSegment(point, v2(), end)).toBe(expected);
  });

  // The sphere has radius 2 about the origin. From inside, the normal is turned inward against the
  // ray. A sphere behind the ray and a mere touch at x = 2 are both misses.
  test.each([
    [v3(0, 0, -5), { distance: 3, hitPoint: v3(0, 0, -2), normal: v3(0, 0, -1), fromOutside: true }],
    [v3(0, 0, 1), { distance: 1, hitPoint: v3(0, 0, 2), normal: v3(0, 0, -1), fromOutside: false }],
    [v3(0, 0, 5), null],
    [v3(2, 0, -5), null],
  ])('a ray along z from %s and a sphere', (position, expected) => {
    const ray = { position, direction: v3(0, 0, 1), pointAtDistance: (z: number) => position.plusXYZ(0, 0, z) };
    expectClose(Util.sphereRayIntersection(2, ray), expected);
  });
});
