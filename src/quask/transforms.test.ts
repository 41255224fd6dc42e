/*
 * Compares mapped shapes with what their points, boxes and strokes should become. Matrices are
 * tried on seeded random paths, so a failure repeats on the next run. Point maps are tried on
 * small curves whose lines can be listed.
 */
import { expect, test } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import LineStyles from '#quask/util/LineStyles';
import randomPath from '#tests/support/randomPath';
import seededRandom from '#tests/support/seededRandom';
import { sketch, sketchBox, sketchPoints } from '#tests/support/sketch';

test('under any matrix a shape holds the images of its points, in the box that was foretold', () => {
  const random = seededRandom(1);
  const entry = () => random.number(-2, 2);
  for (let seed = 0; seed < 200; seed++) {
    const shape = new Shape(randomPath(seed).text);
    const matrix = Matrix3.affine(entry(), entry(), entry(), entry(), entry(), entry());
    const image = shape.transformed(matrix);
    const points = Array.from({ length: 20 }, () => new Vector2(random.number(0, 100), random.number(0, 100)));

    const isInside = points.map((point) => shape.containsPoint(point));
    expect(points.map((point) => image.containsPoint(matrix.timesVector2(point)))).toEqual(isInside);
    expect(shape.getBoundsWithTransform(matrix).equalsEpsilon(image.bounds, 1e-9)).toBe(true);
  }
});

test('a segment that the matrix collapses is dropped, and its points stay', () => {
  // V5 shrinks to nothing when y becomes 0, but its end stays as the second `1 0` among the
  // points.
  const image = new Shape('M1 0 V5 H3').transformed(Matrix3.scaling(1, 0));
  expect([sketch(image), sketchPoints(image.subpaths[0].points)]).toEqual(['M1 0 L3 0', '1 0, 1 0, 3 0']);
});

test('the matrix scales the stroke with the shape', () => {
  const styles = new LineStyles({ lineWidth: 2 });
  // Half the width, 1, is scaled by 3 in y. A stroke added after the mapping would reach only from
  // -1 to 1.
  expect(sketchBox(new Shape('M0 0 H10').getBoundsWithTransform(Matrix3.scaling(2, 3), styles))).toBe('0 -3 20 3');
});

// A null `distanceEpsilon` replaces the default of 0.16 and leaves no limit, hence one line. With
// `includeCurvature` the limit is 0.002: the outer quarters have a ratio of 0.0016 and stay whole,
// the inner ones 0.0035 and are halved again.
test.each([
  [{}, 'M0 0 L1 0.5 L2 0'],
  [{ maxLevels: 0 }, 'M0 0 L2 0'],
  [{ distanceEpsilon: null }, 'M0 0 L2 0'],
  [{ includeCurvature: true }, 'M0 0 L0.5 0.375 L0.75 0.469 L1 0.5 L1.25 0.469 L1.5 0.375 L2 0'],
  [{ pointMap: ({ x, y }: Vector2) => new Vector2(y, x) }, 'M0 0 L0.5 1 L0 2'],
])('a curve as lines, with %o', (options, drawn) => {
  expect(sketch(new Shape('M0 0 Q1 1 2 0').toPiecewiseLinear(options))).toBe(drawn);
});

test('in polar coordinates a rectangle is a piece of a ring, and a curve becomes lines', () => {
  // Here x is the angle, from 0 to a quarter turn, and y the radius, from 1 to 2. Sides of
  // constant radius become arcs, and sides of constant angle stay lines.
  const ring = Shape.rect(0, 1, Math.PI / 2, 1).polarToCartesian();
  expect(sketch(ring)).toBe('M1 0 A1 1 0 0 1 0 1 L0 2 A2 2 0 0 0 2 0 L1 0 Z');
  expect(sketch(new Shape(`M0 1 Q1 5 ${Math.PI} 2`).polarToCartesian({ maxLevels: 0 }))).toBe('M1 0 L-2 0');
});
