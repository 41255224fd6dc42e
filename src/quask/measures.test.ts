import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';

const v = (x: number, y: number) => new Vector2(x, y);
const SQUARE = 'M0 0 H10 V10 H0 Z';
const FRAME = `${SQUARE} M2 2 V8 H8 V2 Z`;

test.each([
  [SQUARE, [v(5, 5), v(5, 0), v(0, 5), v(0, 0)], [v(10, 5), v(5, 10), v(10, 10), v(-1, 0), v(-1, 10), v(-1000, 0)]],
  [FRAME, [v(1, 2), v(1, 8)], [v(5, 5)]],
  [`${SQUARE} ${SQUARE}`, [v(5, 5)], []],
  ['M0 0 H10 L0 10', [v(2, 2)], [v(6, 6)]],
  ['M9 4 L7 7 A2 2 0 0 1 0 8 L3 2 Z', [v(1, 7), v(1, 8)], [v(0, 7), v(0, 2)]],
])('inside and outside of %s', (text, inside, outside) => {
  const shape = new Shape(text);
  const points = [...inside, ...outside];
  expect(points.filter((point) => shape.containsPoint(point))).toEqual(inside);
  expect(points.filter((point) => shape.windingIntersection(new Ray2(point, Vector2.X_UNIT)) !== 0)).toEqual(inside);
});

test('a ray hits the implied closing side too, the nearest hit first', () => {
  const hits = new Shape('M0 0 H10 V10 H0').intersection(new Ray2(v(-5, 5), Vector2.X_UNIT));
  expect(hits).toMatchObject([
    { distance: 5, point: v(0, 5), wind: -1, t: 0.5 },
    { distance: 15, point: v(10, 5), wind: 1, t: 0.5 },
  ]);
});

test.each([
  [v(-5, 5), v(-1, 5), false],
  [v(-5, 5), v(0, 5), true],
  [v(5, 5), v(50, 5), true],
  [v(2, 2), v(2, 2), true],
  [v(20, 20), v(20, 20), false],
])('the line from %o to %o meets a square: %s', (start, end, meets) => {
  expect(new Shape(SQUARE).interiorIntersectsLineSegment(start, end)).toBe(meets);
});

test.each([
  ['around it', new Bounds2(-1, -1, 11, 11), true],
  ['across its top', new Bounds2(4, -1, 6, 1), true],
  ['across its right side', new Bounds2(9, 4, 11, 6), true],
  ['beside it', new Bounds2(-5, 4, -1, 6), false],
  ['inside it', new Bounds2(4, 4, 6, 6), false],
])('a box %s and the outline of a square', (_, box, meets) => {
  expect(new Shape(SQUARE).intersectsBounds(box)).toBe(meets);
});

test.each([
  [FRAME, 64, 64],
  ['M0 0 V4 H3', 6, 7],
  ['M10 0 A10 10 0 0 1 -10 0 Z', 50 * Math.PI, 10 * Math.PI + 20],
])('area and length of %s', (text, area, length) => {
  const shape = new Shape(text).newSubpath();
  expect(shape.getNonoverlappingArea()).toBeCloseTo(area, 9);
  expect(shape.getArcLength()).toBeCloseTo(length, 9);
});

test('samples estimate area and centroid', () => {
  // Each limit is more than eight standard deviations wide.
  const triangle = new Shape('M10 20 h9 l-9 6 Z');
  expect(Math.abs(triangle.getApproximateArea(50_000) - 27)).toBeLessThan(1);
  expect(triangle.getApproximateCentroid(50_000).distance(v(13, 22))).toBeLessThan(0.2);
});
