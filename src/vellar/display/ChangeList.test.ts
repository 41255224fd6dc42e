/*
 * Checks how a ChangeList merges changes, with drawables written as letters. Each row of the table
 * gives the parts of a run and the intervals expected; `merge` replays the parts on a fresh list
 * and prints its intervals as pairs of letters.
 */
import { expect, test } from 'vitest';
import ChangeInterval from '#vellar/display/ChangeInterval';
import ChangeList from '#vellar/display/ChangeList';
import type Drawable from '#vellar/display/Drawable';

// The list only passes drawables on, so a letter will do for one. "-" is an open end.
const drawable = (letter: string) => (letter === '-' ? null : (letter as unknown as Drawable));

/** Parts stand apart by blanks: "*" is a change, "abc" a run, "abc:-b,c-" a run with changes of its own. */
function merge(parts: string): string {
  const list = new ChangeList();
  for (const part of parts.split(' ')) {
    if (part === '*') {
      list.addChange();
      continue;
    }
    // Without a colon `changes` is undefined, and the list gets an empty array.
    const [run, changes] = part.split(':');
    const intervals = changes
      ?.split(',')
      .map(([before, after]) => new ChangeInterval(drawable(before), drawable(after)));
    // A run of one letter is its own first and last drawable; "-" gives null for both.
    list.addPart(drawable(run[0]), drawable(run.at(-1)!), intervals ?? []);
  }
  return list.intervals.map((it) => `${it.drawableBefore ?? '-'}${it.drawableAfter ?? '-'}`).join(',');
}

// In "a bcd:-c,c- e" the open start skips b, so the first interval runs from a to c. The second
// starts at c and stays open past d until e closes it: "ac,ce".
test.each([
  ['nothing changed', 'a b c', ''],
  ['a change in the middle', 'a * c', 'ac'],
  ['a change at the end', 'a b *', 'b-'],
  ['a change at the start', '* b c', '-b'],
  ['neighboring changes', 'a * * d', 'ad'],
  ['everything changed', '* * *', '--'],
  ['two changes with one drawable between', 'a * c * e', 'ac,ce'],
  ['bounds are the near ends of longer runs', 'ab * cd', 'bc'],
  ['an empty part does not end a change', 'a * - * c', 'ac'],
  ['changes inside a part pass through', 'a bcde:bd f', 'bd'],
  ["a part's open ends reach to its neighbors", 'a bcd:-c,c- e', 'ac,ce'],
  ["a part's open start joins the change before it", 'a * bcd:-c e', 'ac'],
  ["a part's closed start ends the change before it", 'a * bcde:ce f', 'ab,ce'],
  ["a part's open end joins the next part's open start", 'ab:a- cd:-d', 'ad'],
  ['a part that lost everything', 'a -:-- c', 'ac'],
])('%s', (_, parts, intervals) => {
  expect(merge(parts)).toBe(intervals);
});
