/*
 * Checks vectors in the plane: that the two forms of an operation agree, that immutable vectors
 * refuse changes, which way angles run, and what a zero vector does. The main table uses (3, −4),
 * whose length is 5, so that normalizing and scaling give simple numbers. Pooling comes last,
 * where one object is seen to take new components.
 */
import { expect, test } from 'vitest';
import mox from '#mox/mox';
import Vector2 from '#mox/Vector2';
import expectClose from '#tests/support/expectClose';

const { v2 } = mox;
const QUARTER = Math.PI / 2;

// About the point (1, 2) the offset is (2, −6). A quarter turn makes it (6, 2), which lands on (7,
// 4).
test.each([
  ['plus', 'add', [v2(1, 2)], v2(4, -2)],
  ['plusXY', 'addXY', [1, 2], v2(4, -2)],
  ['plusScalar', 'addScalar', [1], v2(4, -3)],
  ['minus', 'subtract', [v2(1, 2)], v2(2, -6)],
  ['minusXY', 'subtractXY', [1, 2], v2(2, -6)],
  ['minusScalar', 'subtractScalar', [1], v2(2, -5)],
  ['times', 'multiply', [2], v2(6, -8)],
  ['componentTimes', 'componentMultiply', [v2(2, 3)], v2(6, -12)],
  ['dividedScalar', 'divideScalar', [2], v2(1.5, -2)],
  ['negated', 'negate', [], v2(-3, 4)],
  ['normalized', 'normalize', [], v2(0.6, -0.8)],
  ['withMagnitude', 'setMagnitude', [10], v2(6, -8)],
  ['roundedSymmetric', 'roundSymmetric', [], v2(3, -4)],
  ['rotated', 'rotate', [QUARTER], v2(4, 3)],
  ['rotatedAboutPoint', 'rotateAboutPoint', [v2(1, 2), QUARTER], v2(7, 4)],
] as const)('%s makes a new vector, and %s changes a mutable one', (made, inPlace, values, expected) => {
  const vector = v2(3, -4);
  expect(Reflect.apply(vector[inPlace], vector, values)).toBe(vector);
  expectClose(vector, expected);

  const immutable = new Vector2.Immutable(3, -4);
  expect(() => Reflect.apply(immutable[inPlace], immutable, values)).toThrow(
    "Cannot call mutable method 'setXY' on immutable Vector2",
  );
  // `toStrictEqual` compares classes as well, so an immutable vector must yield an ordinary one,
  // with exactly the components of the in-place form.
  expect(Reflect.apply(immutable[made], immutable, values)).toStrictEqual(vector);
  expect(immutable).toEqual(v2(3, -4));
});

test('angles run from the x axis toward the y axis', () => {
  expectClose(Vector2.createPolar(2, QUARTER), v2(0, 2));
  expectClose(v2(1, 0).perpendicular(), v2(0, -1));
  expect(Vector2.X_UNIT.crossScalar(Vector2.Y_UNIT)).toBe(1);
  expect(Vector2.getAngleBetweenVectors(v2(1, 1), v2(1, 2))).toBe(QUARTER);
  // The cosine of this pair rounds to just below −1.
  expect(v2(2, 3).angleBetween(v2(-2, -3))).toBe(Math.PI);
});

test('a zero vector has no direction', () => {
  expect(() => v2(-0, 0).normalized()).toThrow('Cannot normalize a zero-magnitude vector');
  // The factor 2 / 0 is Infinity, and 0 · Infinity is not a number.
  expect(Vector2.ZERO.withMagnitude(2).isFinite()).toBe(false);
  expect(Vector2.X_UNIT.angleBetween(Vector2.ZERO)).toBeNaN();
});

test('near equality looks at the larger difference', () => {
  // The differences add up to 0.2, so a test of their sum would fail here.
  expect(v2().equalsEpsilon(v2(0.1, 0.1), 0.1)).toBe(true);
  expect(v2().equalsEpsilon(v2(0, 0.11), 0.1)).toBe(false);
});

test('a recycled vector and a copy into a target take the new components', () => {
  const vector = v2(1, 2);
  vector.freeToPool();
  expect(Vector2.createFromPool(3, 4)).toBe(vector);
  expect(`${vector}`).toBe('Vector2(3, 4)');
  // Text cannot show the sign of −0.
  expect(v2(0.5, -0).copy(vector)).toBe(vector);
  expect(`${vector}`).toBe('Vector2(0.5, 0)');
});
