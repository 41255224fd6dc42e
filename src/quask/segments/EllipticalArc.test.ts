/*
 * Checks how an elliptical arc is stored, simplified, transformed and drawn. The first three tests
 * compare sampled points, so stored angles, rotation and direction may change form as long as the
 * traced points stay put. The last one compares the recorded calls on a context instead.
 */
import { expect, test } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Arc from '#quask/segments/Arc';
import { at, ellipse, expectNear, samplesOf } from '#tests/support/curves';

const { PI, cos, sin } = Math;

test.each([
  [3, 5, [5, 3, PI / 2, -PI / 2, 0], false],
  [-2, 1, [2, 1, 0, PI, PI / 2], true],
  [2, -1, [2, 1, 0, 0, -PI / 2], true],
])('radii %f and %f are stored positive and the larger first, with the same points', (x, y, stored, anticlockwise) => {
  const quarter = ellipse([0, 0], [x, y], 0, 0, PI / 2);
  expectNear([quarter.radiusX, quarter.radiusY, quarter.rotation, quarter.startAngle, quarter.endAngle], stored);
  expect(quarter.anticlockwise).toBe(anticlockwise);
  expectNear(
    samplesOf(quarter, 2),
    [0, PI / 4, PI / 2].map((angle) => at(x * cos(angle), y * sin(angle))),
  );
});

test('equal radii give a circular arc, and no radius or no angle gives nothing', () => {
  // The radii differ by 1e-14, under the allowed 1e-12 · 2, so `asArc` applies. The second is the
  // larger, so they are swapped first and the rotation becomes 3π/4.
  const round = ellipse([1, 2], [2, 2 + 1e-14], PI / 4, 0, PI / 2);
  const [piece] = round.getNondegenerateSegments();
  expect(piece).toBeInstanceOf(Arc);
  expectNear(samplesOf(piece, 2), samplesOf(round, 2));
  expect(
    [ellipse([0, 0], [2, 0], 0, 0, 1), ellipse([0, 0], [2, 1], 0, 1, 1)].flatMap((each) =>
      each.getNondegenerateSegments(),
    ),
  ).toEqual([]);
});

test('a matrix that flattens it keeps its points', () => {
  const whole = ellipse([1, 2], [3, 2], 0, 0, 2 * PI);
  // Both determinants are 0, and both images lie on the line y = 2x.
  for (const matrix of [Matrix3.affine(0, 1, 0, 0, 2, 0), Matrix3.affine(1, 1, 0, 2, 2, 0)]) {
    expectNear(
      samplesOf(whole.transformed(matrix), 8),
      samplesOf(whole, 8).map((point) => matrix.timesVector2(point)),
    );
  }
});

test('a context without `ellipse` gets a unit arc under a transform that is undone', () => {
  const calls: number[][] = [];
  const record = (...values: unknown[]) => calls.push(values.map(Number));
  ellipse([4, 6], [2, 1], 0, 1, 2).writeToContext({
    transform: record,
    arc: record,
  } as unknown as CanvasRenderingContext2D);
  // `Number` turns the direction flag `false` into the last 0. The inverse scales x by 1/2, so its
  // shift is -4/2 = -2.
  expectNear(calls, [
    [2, 0, 0, 1, 4, 6],
    [0, 0, 1, 1, 2, 0],
    [0.5, 0, 0, 1, -2, -6],
  ]);
});
