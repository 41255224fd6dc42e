/*
 * Checks, for each emit method, which of the three emitters are heard and in what order.
 */
import { expect, test } from 'vitest';
import FennickEmitter from '#pulvo/earlier/FennickEmitter';

test.each([
  ['emit', ['started 7', 'listener 7', 'ended ']],
  ['emit1', ['started 7', 'listener 7', 'ended ']],
  ['emit2', ['started 7', 'listener 7', 'ended ']],
  ['emit3', ['listener 7']],
] as const)('%s calls %j', (operation, expected) => {
  const calls: string[] = [];
  const emitter = new FennickEmitter<[value: number]>();
  emitter.addListener((value) => calls.push(`listener ${value}`));
  emitter.callbacksStartedEmitter.addListener((value) => calls.push(`started ${value}`));
  // The end is told without values, so the empty array prints as nothing and a trailing space
  // remains.
  emitter.callbacksEndedEmitter.addListener((...values) => calls.push(`ended ${values}`));
  emitter[operation](7);
  expect(calls).toEqual(expected);
});
