/*
 * Checks that an enumeration's values are matched by identity, not by name, and that the
 * completing callback runs once the values are in place.
 */
import { expect, test, vi } from 'vitest';
import Enumeration from '#qorv-core/Enumeration';

test('values are named, ordered and known by identity', () => {
  const side = new Enumeration(['LEFT', 'RIGHT']);
  expect([side.KEYS, side.VALUES.join(), side.RIGHT.name]).toEqual([['LEFT', 'RIGHT'], 'LEFT,RIGHT', 'RIGHT']);

  // The second candidate has the right name but belongs to another enumeration, so `===` rejects
  // it.
  const candidates = [side.LEFT, new Enumeration(['LEFT']).LEFT, 'LEFT'];
  expect(candidates.map((value) => side.includes(value))).toEqual([true, false, false]);
});

test('the callback sees the finished enumeration', () => {
  const seen = vi.fn();
  new Enumeration(['A'], (letters) => seen(letters.includes(letters.A)));
  expect(seen.mock.calls).toEqual([[true]]);
});
