/*
 * Covers the list helpers with duplicates, absent elements and missing lists, and checks that a
 * list passed in to be filled or emptied is the very one returned.
 */
import { expect, test } from 'vitest';
import arrayDifference from '#qorv-core/arrayDifference';
import arrayRemove from '#qorv-core/arrayRemove';
import cleanArray from '#qorv-core/cleanArray';

// The expected strings are the elements of a only, of b only, and of both. In the last case `y`
// and one `x` are taken out of `zxxy`, which leaves `zx`, and the matches keep the order of a:
// `yx`.
test.each([
  ['xyz', 'yw', ['xz', 'w', 'y']],
  ['xx', 'x', ['x', '', 'x']],
  ['yxw', 'zxxy', ['w', 'zx', 'yx']],
])('arrayDifference of %s and %s', (a, b, expected) => {
  const lists: string[][] = [[], [], []];
  expect(arrayDifference([...a], [...b], lists[0], lists[1], lists[2])).toBe(lists[0]);
  expect(lists.map((list) => list.join(''))).toEqual(expected);
});

test('arrayRemove takes the first occurrence, and nothing for an absent element', () => {
  const list = [1, 2, 1];
  arrayRemove(list, 1);
  arrayRemove(list, 7);
  expect(list).toEqual([2, 1]);
});

test('cleanArray empties the very list, or makes one', () => {
  const list = [1, 2];
  expect(cleanArray(list)).toBe(list);
  expect([list, cleanArray()]).toEqual([[], []]);
});
