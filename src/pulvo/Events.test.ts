/*
 * Checks the order in which `Events` calls its listeners, and what a change made during a trigger
 * does to that trigger and to the next. Every table row plays on a fresh object: the listeners
 * write their letters into one string, where a space parts the two triggers. The other tests cover
 * the values passed, names without listeners and the results of removal.
 */
import { expect, test, vi } from 'vitest';
import Events from '#pulvo/Events';

type Name = 'N' | 'M' | 'S' | 'T' | 'U';
type Action = (events: Events<{ change: [] }>, listeners: Record<Name, () => void>) => void;

// N and M are registered as normal listeners, the others as static ones. The first listener to be called acts, once.
test.each<[string, string, Action, string, string]>([
  ['normal listeners come before static ones', 'STN', () => {}, 'NST', 'NST'],
  ['a static listener removes itself', 'STU', (events, { S }) => events.offStatic('change', S), 'STU', 'TU'],
  ['a static listener removes a later one', 'STU', (events, { T }) => events.offStatic('change', T), 'SU', 'SU'],
  ['one of two equal static entries is removed', 'STT', (events, { T }) => events.offStatic('change', T), 'ST', 'ST'],
  ['a normal listener removes a static one', 'NST', (events, { S }) => events.offStatic('change', S), 'NT', 'NT'],
  ['a normal listener removes a later one', 'NM', (events, { M }) => events.off('change', M), 'NM', 'N'],
  ['a normal listener adds a normal one', 'NS', (events, { M }) => events.on('change', M), 'NS', 'NMS'],
  ['a normal listener adds a static one', 'NS', (events, { T }) => events.onStatic('change', T), 'NS', 'NST'],
  ['a normal listener disposes', 'NMS', (events) => events.dispose(), 'NM', ''],
  ['a static listener triggers again', 'ST', (events) => events.trigger('change'), 'SSTT', 'ST'],
])('%s', (_, registered, action, first, second) => {
  const events = new Events<{ change: [] }>();
  // Once popped, the list is empty, so later calls in both triggers only log. That also ends the
  // row that triggers again: S logs and triggers, the inner trigger logs S and T, then the outer
  // one goes on to T, which gives SSTT.
  const pending = [action];
  let calls = '';
  const named = (name: Name) => () => {
    calls += name;
    pending.pop()?.(events, listeners);
  };
  const listeners = { N: named('N'), M: named('M'), S: named('S'), T: named('T'), U: named('U') };
  for (const name of registered) {
    events['NM'.includes(name) ? 'on' : 'onStatic']('change', listeners[name as Name]);
  }

  events.trigger('change');
  calls += ' ';
  events.trigger('change');
  expect(calls).toBe(`${first} ${second}`);
});

test('a trigger passes its values to the listeners of its name alone', () => {
  const events = new Events<{ moved: [x: number, y: number]; constructor: [] }>();
  const listener = vi.fn();
  events.trigger('moved', 0, 0);
  events.on('moved', listener);
  events.onStatic('moved', listener);
  // Ordinary objects inherit this name. Channels are found by comparing names along the chain, so
  // it has none here and the trigger returns.
  events.trigger0('constructor');
  events.trigger2('moved', 1, 2);
  expect(listener.mock.calls).toEqual([
    [1, 2],
    [1, 2],
  ]);
});

test('removal takes the first entry of its own kind and tells its index', () => {
  const events = new Events<{ change: [] }>();
  const [a, b] = [() => {}, () => {}];
  expect(events.off('change', a)).toBe(-1);
  for (const listener of [a, b, a]) {
    events.on('change', listener);
  }
  expect(events.offStatic('change', a)).toBe(-1);
  // The list shrinks from a, b, a to b, a and then to b, so the indices are 0 and 1, and the third
  // call finds nothing.
  expect([events.off('change', a), events.off('change', a), events.off('change', a)]).toEqual([0, 1, -1]);
  expect([events.hasListener('change', b), events.hasStaticListener('change', b)]).toEqual([true, false]);
});
