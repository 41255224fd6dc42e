/*
 * Checks the contents of an `ObservableArray` after each kind of change together with the exact
 * sequence of its notifications. `watch` turns these into one log, in which the length beside an
 * item shows whether the list had already changed when the listener ran. Separate tests cover
 * resetting, duplicates, listeners that leave midway, and queries.
 */
import { expect, test, vi } from 'vitest';
import ObservableArray from '#pulvo/ObservableArray';

/** Logs `+item` and `-item` with the contents that the listener saw, and `#length`. */
function watch(array: ObservableArray<string>): string[] {
  const log: string[] = [];
  array.addItemAddedListener((item, { length }) => log.push(`+${item}/${length}`));
  array.addItemRemovedListener((item, { length }) => log.push(`-${item}/${length}`));
  array.lengthProperty.lazyLink((length) => log.push(`#${length}`));
  return log;
}

// The columns are the contents before, the change, the contents after and the log. In the splice
// row, b gives way to x and a: the length becomes 4 first, so all three item reports show 4. The
// second a gets in because only `push` checks for duplicates.
test.each<[string, string, (array: ObservableArray<string>) => unknown, string, string]>([
  ['addAll', 'a', (array) => array.addAll(['b', 'c']), 'abc', '#2 +b/2 #3 +c/3'],
  ['remove', 'aba', (array) => array.remove('a'), 'ba', '#2 -a/2'],
  ['remove of an absent item', 'ab', (array) => array.remove('x'), 'ab', ''],
  ['removeAll of its own list', 'abc', (array) => array.removeAll(array.getArray()), '', '#2 -a/2 #1 -b/1 #0 -c/0'],
  ['shift', 'ab', (array) => array.shift(), 'b', '#1 -a/1'],
  ['pop when empty', '', (array) => array.pop(), '', ''],
  ['clear', 'abc', (array) => array.clear(), '', '#2 -c/2 #1 -b/1 #0 -a/0'],
  ['splice', 'abc', (array) => array.splice(1, 1, 'x', 'a'), 'axac', '#4 -b/4 +x/4 +a/4'],
  ['splice to the end', 'abc', (array) => array.splice(-2), 'a', '#1 -b/1 -c/1'],
  ['forEach that removes', 'ab', (array) => array.forEach((item) => void array.remove(item)), '', '#1 -a/1 #0 -b/0'],
  ['shuffle', 'abc', (array) => array.shuffle({ shuffle: (items) => [...items].reverse() }), 'cba', ''],
])('%s', (_, before, change, after, notifications) => {
  const array = new ObservableArray([...before]);
  const log = watch(array);
  change(array);
  expect([array.getArray().join(''), log.join(' ')]).toEqual([after, notifications]);
});

test('reset reports the removals before it restores the first contents, each time', () => {
  const array = new ObservableArray(['a', 'b']);
  const log = watch(array);
  for (let round = 0; round < 2; round++) {
    array.push('d');
    array.reset();
    // Taking the log out empties it for the next round. The second round would differ if the first
    // `push` after a reset could reach the stored first contents.
    expect(log.splice(0).join(' ')).toBe('#3 +d/3 -a/3 -b/3 -d/3 #2 +a/2 +b/2');
  }
});

test('a duplicate is refused before anything changes, unless the options allow it', () => {
  const strict = new ObservableArray<string>();
  const log = watch(strict);
  // Items are pushed one by one: the first a stays, the second throws before its own splice, and b
  // is not reached.
  expect(() => strict.addAll(['a', 'a', 'b'])).toThrow('duplicates are not allowed');
  expect(log.join(' ')).toBe('#1 +a/1');

  const lenient = new ObservableArray<string>({ allowDuplicates: true });
  lenient.addAll(['a', 'a']);
  expect(lenient.getArray()).toEqual(['a', 'a']);
});

test('a listener that leaves during a change of several items hears no further item', () => {
  const array = new ObservableArray([1, 2, 3]);
  const listener = vi.fn(() => array.removeItemRemovedListener(listener));
  array.addItemRemovedListener(listener);
  // Each removed item is a separate emit, so the second and third find the listener gone.
  array.splice(0);
  expect(listener.mock.calls).toEqual([[1, array]]);
});

test('queries', () => {
  const array = new ObservableArray([4, 7, 6]);
  const isEven = (item: number) => item % 2 === 0;
  // The search from index 1 passes over the 4 and finds 6. `Math.max` can be handed over as it is,
  // since `reduce` gives it only the result and the item.
  expect([array.count(isEven), array.find(isEven, 1), array.reduce(0, Math.max)]).toEqual([2, 6, 7]);
  expect(
    array
      .filter(isEven)
      .map(() => 1)
      .getArray(),
  ).toEqual([1, 1]);
});
