/*
 * Checks hit tests, outline tests and measurements on small paths whose answers can be worked out
 * by hand. Most of them share a square and a frame, and the sampled estimates run on seeded random
 * numbers.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Ray2 from '#mox/Ray2';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import { at } from '#tests/support/curves';
import seededRandom from '#tests/support/seededRandom';

const SQUARE = 'M0 0 H10 V10 H0 Z';
/**
 * The inner square runs the other way round, so its winding cancels the outer one and leaves a
 * hole.
 */
const FRAME = `${SQUARE} M2 2 V8 H8 V2 Z`;

// Points on the left and top sides count as inside, those on the right and bottom sides as
// outside. The last row sends rays through corners: at (7, 7) the outline passes on downwards and
// counts once, at the tip (3, 2) it turns back and adds nothing.
test.each([
  [
    SQUARE,
    [at(5, 5), at(5, 0), at(0, 5), at(0, 0)],
    [at(10, 5), at(5, 10), at(10, 10), at(-1, 0), at(-1, 10), at(-1000, 0)],
  ],
  [FRAME, [at(1, 2), at(1, 8)], [at(5, 5)]],
  [`${SQUARE} ${SQUARE}`, [at(5, 5)], []],
  ['M0 0 H10 L0 10', [at(2, 2)], [at(6, 6)]],
  ['M9 4 L7 7 A2 2 0 0 1 0 8 L3 2 Z', [at(1, 7), at(1, 8)], [at(0, 7), at(0, 2)]],
])('inside and outside of %s', (text, inside, outside) => {
  const shape = new Shape(text);
  const points = [...inside, ...outside];
  expect(points.filter((point) => shape.containsPoint(point))).toEqual(inside);
  expect(points.filter((point) => shape.windingIntersection(new Ray2(point, Vector2.X_UNIT)) !== 0)).toEqual(inside);
});

test('a ray hits the implied closing side too, the nearest hit first', () => {
  const hits = new Shape('M0 0 H10 V10 H0').intersection(new Ray2(at(-5, 5), Vector2.X_UNIT));
  expect(hits).toMatchObject([
    { distance: 5, point: at(0, 5), wind: -1, t: 0.5 },
    { distance: 15, point: at(10, 5), wind: 1, t: 0.5 },
  ]);
});

// In the first row the side is 5 away but the line is only 4 long; in the second it just reaches.
// Equal ends leave the answer to the point itself.
test.each([
  [at(-5, 5), at(-1, 5), false],
  [at(-5, 5), at(0, 5), true],
  [at(5, 5), at(50, 5), true],
  [at(2, 2), at(2, 2), true],
  [at(20, 20), at(20, 20), false],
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

// Area counts the implied closing side and length does not: the open path encloses 4 * 3 / 2 = 6
// but measures 4 + 3 = 7.
test.each([
  [FRAME, 64, 64],
  ['M0 0 V4 H3', 6, 7],
  ['M10 0 A10 10 0 0 1 -10 0 Z', 50 * Math.PI, 10 * Math.PI + 20],
])('area and length of %s', (text, area, length) => {
  const shape = new Shape(text).newSubpath();
  expect(shape.getNonoverlappingArea()).toBeCloseTo(area, 9);
  expect(shape.getArcLength()).toBeCloseTo(length, 9);
});

// The corners (10, 20), (19, 20) and (10, 26) give an area of 27, half of the bounding box, and a
// centroid of (13, 22).
test('samples estimate area and centroid', () => {
  const random = vi.spyOn(Math, 'random').mockImplementation(seededRandom(1).number);
  onTestFinished(() => random.mockRestore());
  const triangle = new Shape('M10 20 h9 l-9 6 Z');
  expect(Math.abs(triangle.getApproximateArea(50_000) - 27)).toBeLessThan(1);
  expect(triangle.getApproximateCentroid(50_000).distance(at(13, 22))).toBeLessThan(0.2);
});
