/*
 * Runs the shared vector operations on both classes from one table, then checks what differs
 * between them. Each table row calls an in-place method and its copying twin by name and compares
 * both with a model of a single component. The later tests use hand-picked numbers for tolerance,
 * rounding, conversion, zero vectors and turning.
 */
import { describe, expect, test } from 'vitest';
import mox from '#mox/mox';
import Vector3 from '#mox/Vector3';
import Vector4 from '#mox/Vector4';
import expectClose from '#tests/support/expectClose';

const { v2, v3, v4 } = mox;

// The components give whole magnitudes, as in 4 + 9 + 36 = 49, so results can be compared exactly.
describe.each([
  { Class: Vector3, setter: 'XYZ', own: [2, -3, 6], other: [1, 5, -4], magnitude: 7 },
  { Class: Vector4, setter: 'XYZW', own: [1, -2, 4, 10], other: [3, 5, -4, 2], magnitude: 11 },
])('$Class.name', ({ Class, setter, own, other, magnitude }) => {
  // Shared by all rows, so an operation that changed its argument would upset later ones.
  const operand = new Class(...other);

  test.each<[string, string, unknown[], (a: number, b: number) => number]>([
    ['plus', 'add', [operand], (a, b) => a + b],
    [`plus${setter}`, `add${setter}`, other, (a, b) => a + b],
    ['plusScalar', 'addScalar', [2], (a) => a + 2],
    ['minus', 'subtract', [operand], (a, b) => a - b],
    [`minus${setter}`, `subtract${setter}`, other, (a, b) => a - b],
    ['minusScalar', 'subtractScalar', [2], (a) => a - 2],
    ['times', 'multiply', [2], (a) => a * 2],
    ['componentTimes', 'componentMultiply', [operand], (a, b) => a * b],
    ['dividedScalar', 'divideScalar', [2], (a) => a / 2],
    ['negated', 'negate', [], (a) => -a],
    ['normalized', 'normalize', [], (a) => a / magnitude],
    ['withMagnitude', 'setMagnitude', [2 * magnitude], (a) => 2 * a],
  ])('%s and %s work on every component', (made, inPlace, values, model) => {
    const call = (vector: object, name: string) => Reflect.get(vector, name).apply(vector, values);
    const expected = new Class(...own.map((component, index) => model(component, other[index])));
    const immutable = new Class.Immutable(...own);

    expect(call(new Class(...own), inPlace)).toStrictEqual(expected);
    // The message names the setter because each in-place operation has to end there, whatever its
    // own name.
    expect(() => call(immutable, inPlace)).toThrow(`method 'set${setter}' on immutable ${Class.name}`);
    // Run after the failed change, this also shows that the immutable vector kept its components,
    // and that its copies are of the plain, mutable class.
    expect(call(immutable, made)).toStrictEqual(expected);
  });
});

test('near equality adds up the differences', () => {
  // Three differences of 0.1 add up to 0.3, so 0.25 fails although each component alone is within
  // it.
  expect([0.25, 0.35].map((epsilon) => v3().equalsEpsilon(v3(0.1, 0.1, 0.1), epsilon))).toEqual([false, true]);
  // The last component starts at 1, so 1.1 adds a fourth 0.1.
  expect([0.35, 0.45].map((epsilon) => v4().equalsEpsilon(v4(0.1, 0.1, 0.1, 1.1), epsilon))).toEqual([false, true]);
});

test('measures, products and conversions', () => {
  expect(v3(1, 2, 3).cross(v3(4, 6, 5))).toEqual(v3(-8, 7, -2));
  expect(v3(1, 1, 1).blend(v3(2, 4, 6), 2)).toEqual(v3(3, 7, 11));
  // Halves round away from zero, whereas `Math.round` would turn -0.5 into -0.
  expect(v3(0.5, -0.5, 2.5).roundedSymmetric()).toEqual(v3(1, -1, 3));
  expect(v3(1, 0, 0).angleBetween(v3(-3, 0, 0))).toBe(Math.PI);
  expect(v4(2, 3, 3, 5).distance(v4(1, 1, 1, 1))).toBe(5);
  // Going down to three components drops the 2 without dividing by it.
  expect(`${v2(1, 2).toVector3().toVector4()} ${v4(2, 4, 6, 2).toVector3()}`).toBe(
    'Vector4(1, 2, 0, 1) Vector3(2, 4, 6)',
  );
});

test('normalizing zero throws, except for a new Vector4', () => {
  expect(() => Vector3.ZERO.normalized()).toThrow('Cannot normalize a zero-magnitude vector');
  expect(() => Vector4.ZERO.copy().normalize()).toThrow('Cannot normalize a zero-magnitude vector');
  expect(Vector4.ZERO.normalized()).toEqual(v4(NaN, NaN, NaN, NaN));
});

// The opposite pairs have no usable cross product. They differ in whether x or z is larger, which
// selects the formula for a perpendicular axis.
test.each([
  ['another direction', v3(1, 2, 2), v3(-4, 0, 3)],
  ['the same direction', v3(1, 2, 2), v3(2, 4, 4)],
  ['the opposite direction', v3(0.1, 0.2, 0.3), v3(-0.3, -0.6, -0.9)],
  ['the opposite axis', v3(2, 0, 0), v3(-1, 0, 0)],
])('slerp turns evenly toward %s and keeps the length', (_, start, end) => {
  const third = Vector3.slerp(start, end, 1 / 3);
  expectClose([third.angleBetween(start), third.magnitude()], [start.angleBetween(end) / 3, start.magnitude()], 6);
  // Only the direction of the end is reached: the first row arrives with length 3, not 5.
  expectClose(Vector3.slerp(start, end, 1), end.withMagnitude(start.magnitude()));
});
