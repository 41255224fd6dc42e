/*
 * Checks when a derived property computes and notifies, above all when its dependencies change in
 * the middle of a notification, and that it refuses to be set or reset. The order in which
 * listeners are added matters here: those that interfere are linked before the derived property is
 * made, so that they run ahead of it.
 */
import { expect, expectTypeOf, test, vi } from 'vitest';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';

test('it notifies once when a listener of one dependency changes another', () => {
  const [a, b] = [new Property(1), new Property(10)];
  a.link((value) => b.set(10 * value));
  const sum = new DerivedProperty([a, b], (x, y) => x + y);
  const listener = vi.fn();
  sum.lazyLink(listener);
  // This makes `b` 20 before `sum` hears of `a`. The one call carries 2 + 20 and the old 1 + 10; a
  // sum with the old `b` would have been 12.
  a.set(2);
  expect(listener.mock.calls).toEqual([[22, 11, sum]]);
  expectTypeOf(sum.value).toEqualTypeOf<number>();
});

test('it ends on the present value of a dependency that was set again in its own notification', () => {
  const level = new Property(0);
  // Setting 9 leads to a nested set to 5. The outer notification, still about 9, must not leave 18
  // behind.
  level.lazyLink((value) => level.set(Math.min(value, 5)));
  const doubled = new DerivedProperty([level], (value) => 2 * value);
  level.set(9);
  expect(doubled.value).toBe(10);
});

test('once disposed it computes nothing, not even in the notification that is under way', () => {
  const source = new Property(1);
  // `derived` is declared further down, which works because this first runs at `source.set(2)`.
  source.lazyLink(() => derived.dispose());
  const derivation = vi.fn((value: number) => value);
  const derived = new DerivedProperty([source], derivation);
  source.set(2).set(3);
  // The one call is that of the constructor.
  expect(derivation).toHaveBeenCalledTimes(1);
  expect(derived.value).toBe(1);
});

test.each<[string, (property: Property<boolean>) => unknown]>([
  ['Cannot set values directly to a DerivedProperty, tried to set: false', (property) => property.set(false)],
  ['Cannot accessor-set values directly to a DerivedProperty, tried to set: false', (property) => property.toggle()],
  ['Cannot reset a DerivedProperty directly', (property) => property.reset()],
  ['Cannot get the initial value of a DerivedProperty', (property) => property.initialValue],
])('%s', (message, attempt) => {
  // An empty `and` is true, so `toggle` too tries to set false, as its message expects.
  const property = DerivedProperty.and([]);
  expect(() => attempt(property)).toThrow(message);
  expect(property.value).toBe(true);
});

test('and, or and valueEquals follow their properties', () => {
  const [a, b] = [new BooleanProperty(false), new BooleanProperty(false)];
  const derived = [DerivedProperty.and([a, b]), DerivedProperty.or([a, b]), DerivedProperty.valueEquals(a, b)];
  const values = () => derived.map(({ value }) => value);
  expect(values()).toEqual([false, false, true]);
  b.toggle();
  expect(values()).toEqual([false, true, false]);
  a.toggle();
  expect(values()).toEqual([true, true, true]);
});
