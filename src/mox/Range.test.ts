/*
 * Pins down the edge cases of both range classes: ends that touch, a default left out, 0 or null,
 * and equality across the classes.
 */
import { expect, test } from 'vitest';
import Range from '#mox/Range';
import RangeWithValue from '#mox/RangeWithValue';

test('the ends belong to a range', () => {
  const range = new Range(0, 1);
  expect([-1, 0, 1, 2].map((value) => range.contains(value))).toEqual([false, true, true, false]);
  expect([-1, 0.5, 2].map((value) => range.constrainValue(value))).toEqual([0, 0.5, 1]);
  for (const touching of [new Range(-1, 0), new Range(1, 2)]) {
    expect([range.intersects(touching), range.intersectsExclusive(touching)]).toEqual([true, false]);
    expect([range.containsRange(touching), range.containsRange(range)]).toEqual([false, true]);
  }
});

test('only a range with a value has a default, which is its minimum unless given', () => {
  expect([undefined, 0, null].map((value) => new RangeWithValue(-1, 1, value).defaultValue)).toEqual([-1, 0, null]);
  // `copy` is inherited and builds a plain `Range`, so the default is lost on the way.
  expect(() => new RangeWithValue(0, 1).copy().defaultValue).toThrow('did you mean to use RangeWithValue?');
});

test('a plain range minds the class of the other, a range with a value only its ends', () => {
  const [plain, withValue] = [new Range(0, 1), new RangeWithValue(0, 1, 0.5)];
  // Equality is not symmetric: the same mixed pair gives false from the plain side and true from
  // the other.
  expect([plain.equals(plain.copy()), plain.equals(withValue), withValue.equals(plain)]).toEqual([true, false, true]);
});
