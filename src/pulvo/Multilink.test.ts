/*
 * Exercises multilinks through the static methods of `Property`: when the callback runs, with
 * which values, and what disposal leaves behind. Callbacks are recorded, and `hasListeners` shows
 * whether a property was really let go.
 */
import { expect, test, vi } from 'vitest';
import Property from '#pulvo/Property';

test('the callback receives all values, at once unless it is lazy, and once for each entry that changed', () => {
  const [count, name] = [new Property(1), new Property('a')];
  const calls: string[] = [];
  Property.multilink([count, name], (times, text) => calls.push(text.repeat(times)));
  // The listener is linked once for each entry, so setting `count` to 3 calls it twice, each time
  // with 3 + 3.
  Property.lazyMultilink([count, count], (first, second) => calls.push(`${first + second}`));
  count.set(3);
  name.set('b');
  expect(calls).toEqual(['a', 'aaa', '6', '6', 'bbb']);
});

test('disposal holds even in the notification that is under way, and leaves no listener behind', () => {
  const [a, b] = [new Property(1), new Property(2)];
  const callback = vi.fn();
  // Linked before the multilink, so it disposes the multilink while the notification that would
  // reach it is already under way.
  a.lazyLink(() => Property.unmultilink(multilink));
  const multilink = Property.lazyMultilink([a, b, b], callback);
  a.set(3).set(4);
  expect(callback).not.toHaveBeenCalled();
  expect(b.hasListeners()).toBe(false);
});

test('it follows and leaves the properties that it was given, whatever becomes of their list', () => {
  const [a, b] = [new Property(1), new Property(2)];
  const properties = [a, b];
  const callback = vi.fn();
  const multilink = Property.lazyMultilink(properties, callback);
  properties.pop();
  a.set(3);
  multilink.dispose();
  expect(callback.mock.calls).toEqual([[3, 2]]);
  expect(b.hasListeners()).toBe(false);
});
