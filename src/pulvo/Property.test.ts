/*
 * Pins down what counts as a change of a `Property`, what its listeners receive and in which
 * order, and how nested sets, disposal and deferral behave. Most tests record the calls of a mock
 * listener, whose arguments are the new value, the old value and the property. The last two look
 * at the numbering of instances and at assignability between property types.
 */
import { describe, expect, expectTypeOf, test, vi } from 'vitest';
import Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';

function watch<T>(property: Property<T>) {
  const listener = vi.fn();
  // Linked lazily, so the present value is not recorded and an empty list means that nothing
  // changed.
  property.lazyLink(listener);
  return listener.mock;
}

test('a linked listener hears the present value, then every change, until it is unlinked', () => {
  const property = new Property(3);
  const listener = vi.fn();
  property.link(listener);
  property.set(4).set(4);
  // Notifies without a change, and so gives undefined as the old value.
  property.notifyListenersStatic();
  property.reset();
  property.unlink(listener);
  property.value = 5;
  expect(listener.mock.calls).toEqual([
    [3, null, property],
    [4, 3, property],
    [4, undefined, property],
    [3, 4, property],
  ]);
});

// The last two columns are whether values are compared by `equals` and whether the set is a
// change. Without it the comparison is that of `===`: 0 and -0 are the same, while NaN differs
// from itself.
test.each<[string, unknown, unknown, boolean, boolean]>([
  ['0 and -0', 0, -0, false, false],
  ['NaN and NaN', NaN, NaN, false, true],
  ['null and undefined', null, undefined, true, true],
  ['equal vectors', new Vector2(1, 2), new Vector2(1, 2), false, true],
  ['equal vectors, compared deeply', new Vector2(1, 2), new Vector2(1, 2), true, false],
  ['different vectors, compared deeply', new Vector2(1, 2), new Vector2(1, 3), true, true],
  ['a record and a vector like it, compared deeply', { x: 1, y: 2 }, new Vector2(1, 2), true, true],
  ['null and a vector, compared deeply', null, new Vector2(1, 2), true, true],
  ['values without `equals`, compared deeply', 1, 2, true, true],
])('what is a change: %s', (_, first, second, useDeepEquality, isChange) => {
  const property = new Property(first, { useDeepEquality });
  const { calls } = watch(property);
  property.set(second);
  expect(calls).toHaveLength(isChange ? 1 : 0);
  // `toBe` tells 0 from -0 and one vector from an equal one, so this also shows that a set which
  // is no change keeps the first object.
  expect(property.value).toBe(isChange ? second : first);
});

test('after a set inside a notification, the outer one still delivers its older value', () => {
  const property = new Property(0);
  const calls: string[] = [];
  property.lazyLink((value, old) => {
    calls.push(`A(${value},${old})`);
    // Ends by itself: in the nested call the value is already 2, so this set changes nothing. B
    // hears 2 before 1, and its last call carries a value that is no longer present.
    property.set(2);
  });
  property.lazyLink((value, old) => calls.push(`B(${value},${old})`));
  property.set(1);
  expect(calls.join(' ')).toBe('A(1,0) A(2,1) B(2,1) B(1,0)');
  expect(property.value).toBe(2);
});

test('disposal lets the notification in progress finish, and later changes call nobody', () => {
  const property = new Property(0);
  property.lazyLink(() => property.dispose());
  const { calls } = watch(property);
  property.set(1).set(2);
  expect(calls).toEqual([[1, 0, property]]);
  expect([property.value, property.isDisposed, property.hasListeners()]).toEqual([2, true, false]);
});

describe('deferral', () => {
  test('keeps the value back, and leaves the moment of the notification to the caller', () => {
    const property = new Property(0);
    const { calls } = watch(property);
    property.setDeferred(true);
    property.set(1).set(2);
    // Deferring again neither applies nor drops the value that is held back.
    property.setDeferred(true);
    expect(property.get()).toBe(0);

    const notify = property.setDeferred(false);
    expect([property.get(), calls]).toEqual([2, []]);
    notify?.();
    // One call for both sets: the old value is the one from before the deferral, and 1 is not
    // reported.
    expect(calls).toEqual([[2, 0, property]]);
  });

  // Going to 1 and back to 0 yields no action. Undefined is a value like others, so it must not be
  // mistaken for the absence of a deferred set.
  test.each([
    [[], 0],
    [[1, 0], 0],
    [[undefined], undefined],
  ])('after the sets %j it ends with %j, and with an action only for a change', (values, last) => {
    const property = new Property<number | undefined>(0);
    property.setDeferred(true);
    for (const value of values) {
      property.set(value);
    }
    expect(property.setDeferred(false) === null).toBe(last === 0);
    expect(property.value).toBe(last);
  });
});

test('linkAttribute and onValue follow the value until their listeners are unlinked', () => {
  const property = new Property(true);
  const target = { visible: false };
  const whenTrue = vi.fn();
  const attributeListener = property.linkAttribute(target, 'visible');
  const valueListener = property.onValue(true, whenTrue);
  expect(target.visible).toBe(true);

  property.toggle();
  // `target.visible` is false at this point and stays so, while the next toggle still calls
  // `whenTrue` a second time.
  property.unlinkAttribute(attributeListener);
  property.toggle();
  property.unlink(valueListener);
  property.set(false).set(true);
  expect(target.visible).toBe(false);
  expect(whenTrue.mock.calls).toEqual([[], []]);
});

test('properties of all kinds are numbered in one series', () => {
  const { id } = new Property(null);
  // The number is one higher only if no other property is created between these two lines.
  expect(`${new NumberProperty(5)}`).toBe(`Property#${id + 1}{5}`);
});

// Checked by the type checker alone; when the test runs, these lines assert nothing.
test('a property fits a read-only one of a wider type, not of a narrower one', () => {
  expectTypeOf<Property<string>>().toExtend<ReadOnlyProperty<string | null>>();
  expectTypeOf<Property<string | null>>().not.toExtend<ReadOnlyProperty<string>>();
});
