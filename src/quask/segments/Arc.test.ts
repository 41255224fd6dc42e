/*
 * Checks circular arcs against worked numbers, from their angles and pieces to ray hits and circle
 * crossings. The cases build on one another: the actual end angle fixes how far an arc sweeps,
 * that sweep is the unit of t, and t tells whether two circles cross on both arcs. Most
 * comparisons allow for rounding, while the angle tables ask for exact values.
 */
import { expect, test } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Arc from '#quask/segments/Arc';
import Segment from '#quask/segments/Segment';
import { arc, at, ellipse, expectNear, line, ray } from '#tests/support/curves';

const { PI, sqrt } = Math;

// The end moves by whole turns to the side the arc runs to: clockwise from π/2 to 0 it ends at 2π,
// after 1.5π. More than a turn is cut to one, so 0 to 3π ends at 2π.
test.each([
  [PI / 2, 0, false, 2 * PI, 1.5 * PI, false],
  [0, PI / 2, true, -1.5 * PI, 1.5 * PI, false],
  [2 * PI, 0, true, 0, 2 * PI, true],
  [0, 2 * PI, true, 0, 0, false],
  [0, 3 * PI, false, 2 * PI, 2 * PI, true],
  [3 * PI, 0, false, 4 * PI, PI, false],
  [1, 1, false, 1, 0, false],
])('from %f to %f, anticlockwise %s, it ends at %f after %f', (from, to, anticlockwise, end, difference, isFull) => {
  const { actualEndAngle, angleDifference, isFullPerimeter } = arc([0, 0], 1, from, to, anticlockwise);
  expect([actualEndAngle, angleDifference, isFullPerimeter]).toEqual([end, difference, isFull]);
});

test('an arc of more than a turn is one circle, in either direction and as the side of a stroke', () => {
  const long = arc([0, 0], 2, 0, 9);
  expectNear([long.end, long.reversed().start, long.strokeRight(2)[0].start], [2, 0, 2, 0, 3, 0]);
  expectNear([long.getSignedAreaFragment(), long.reversed().getSignedAreaFragment()], [4 * PI, -4 * PI]);
});

test('a negative radius moves the angles, not the points', () => {
  const { radius, startAngle, endAngle, start } = arc([0, 0], -2, 0, PI / 2);
  expectNear([radius, startAngle, endAngle, start], [2, PI, 1.5 * PI, [-2, 0]]);
});

test('pieces run to the actual end angle', () => {
  const pieces = arc([0, 0], 1, 0, -PI / 2).subdivided(0.5);
  expectNear(
    pieces.map(({ startAngle, endAngle }) => [startAngle, endAngle]),
    [0, 0.75 * PI, 0.75 * PI, 1.5 * PI],
  );
});

test('angles near an end are that end, and angles off the arc lie beyond 1', () => {
  const quarter = arc([0, 0], 1, 0, PI / 2);
  // Here t counts quarter turns in the arc's direction, so -π/2, which is 1.5π past the start,
  // gives 3.
  expect([-5e-9, PI / 2 + 5e-9, PI, -PI / 2].map((angle) => quarter.tAtAngle(angle))).toEqual([0, 1, 2, 3]);
  expect(quarter.reversed().tAtAngle(PI)).toBe(3);
});

test('a full circle stays one through rotations, and ends exactly where it starts', () => {
  let circle: Segment = arc([3, 4], 5, 0, 2 * PI);
  for (const angle of [0.7, 1.9, -0.3, 2.6, 0.1]) {
    circle = circle.transformed(Matrix3.rotation2(angle));
    expect(circle).toBeInstanceOf(Arc);
    expect(circle).toMatchObject({ isFullPerimeter: true, end: circle.start });
  }
});

test('a mirror turns the direction, and unequal scaling makes an ellipse', () => {
  const quarter = arc([0, 0], 1, 0, PI / 2);
  expect(quarter.transformed(Matrix3.scaling(-1, 1)).serialize()).toMatchObject({
    type: 'Arc',
    endAngle: PI / 2,
    anticlockwise: true,
  });
  expect(quarter.transformed(Matrix3.scaling(2, 1)).serialize()).toEqual(
    ellipse([0, 0], [2, 1], 0, 0, PI / 2).serialize(),
  );
});

test('the path text of a nearly full arc passes through the far side', () => {
  // Item 6 is the x where the first arc command ends. The arc's own ends are just 0.01 apart, too
  // close to fix its circle in one command.
  const middleX = arc([0, 0], 10, 0.001, 0).getSVGPathFragment().split(' ')[6];
  expectNear(Number(middleX), -10, 1e-3);
});

// Rows hold distance, wind and t. A touching ray has a half chord of 0, so both hits are at
// distance 2 and their winds cancel.
test.each([
  [
    'from outside',
    ray([-2, 0], [1, 0]),
    [
      [1, -1, 0.5],
      [3, 1, 0],
    ],
  ],
  ['from inside', ray([0, 0], [1, 0]), [[1, 1, 0]]],
  [
    'touching',
    ray([-2, 1], [1, 0]),
    [
      [2, -1, 0.25],
      [2, 1, 0.25],
    ],
  ],
])('a ray %s has its hits in order', (_name, each, expected) => {
  expectNear(
    arc([0, 0], 1, 0, 2 * PI)
      .intersection(each)
      .map(({ distance, wind, t }) => [distance, wind, t]),
    expected,
  );
});

// Nested circles miss by 1: their centers are 1 apart, but the radii 3 and 1 differ by 2.
test.each([
  [
    'crossing',
    1,
    1,
    1,
    [
      [0.5, -sqrt(3) / 2],
      [0.5, sqrt(3) / 2],
    ],
  ],
  ['touching outside', 1, 2, 1, [[1, 0]]],
  ['touching inside', 50.1, 20.2, 29.9, [[50.1, 0]]],
  ['nested', 3, 1, 1, []],
  ['concentric', 1, 0, 1, []],
])('circles %s', (_name, radius1, x2, radius2, points) => {
  expectNear(Arc.getCircleIntersectionPoint(at(0, 0), radius1, at(x2, 0), radius2), points);
});

test('arcs cross where both cover the point, also a rounding error beyond an end', () => {
  const left = arc([1, 0], 1, PI / 2, 1.5 * PI);
  const crossingsUpTo = (angle: number) =>
    Segment.intersect(arc([0, 0], 1, 0, angle), left).map(({ aT, bT }) => [aT, bT]);
  // The circles cross at ±π/3. On the half circle that is t = 1/3, and on the other arc (2π/3 -
  // π/2) / π = 1/6. Ending 1e-12 short still counts as t = 1, but 1e-6 short does not.
  expectNear([PI, PI / 3 - 1e-12, PI / 3 - 1e-6].map(crossingsUpTo), [[1 / 3, 1 / 6], [1, 1 / 6], []]);
});

test('three points give the arc through the middle one, or a line', () => {
  const through = (y: number) => Arc.createFromPoints(at(1, 0), at(0, y), at(-1, 0));
  expectNear([through(1).positionAt(0.5), through(-1).positionAt(0.5)], [0, 1, 0, -1]);
  expect(through(0).serialize()).toEqual(line([1, 0], [-1, 0]).serialize());
});
