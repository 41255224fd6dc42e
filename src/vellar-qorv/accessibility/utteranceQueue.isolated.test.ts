/*
 * Checks what the shared announcement queue says, and when, by emitting timer time and reading the
 * calls that reach the herald. `listen` turns each half second, one step at the default interval,
 * into a string that the tests compare. There is a single queue for the whole module, so its
 * contents are cleared before each test in the group, and a test that changes the interval,
 * `muted` or `enabled` sets it back itself.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import timer from '#qorv-core/timer';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import queue from '#vellar-qorv/accessibility/utteranceQueue';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';

const announce = vi.spyOn(ariaHerald, 'announcePolite');

/** What is said in each of the next half seconds, "-" for nothing. */
function listen(count: number): string[] {
  // The calls are forgotten before each emit, so an entry holds one half second. Two announcements
  // within it are joined, as in "A B".
  return Array.from({ length: count }, () => {
    announce.mockClear();
    timer.emit(0.5);
    return announce.mock.calls.join(' ') || '-';
  });
}

// A queue is initialized once, so this is heard before any test runs.
queue.addToBack('A');
queue.initialize();
const heardFirst = listen(1);

test('what is queued before the queue is initialized is lost', () => {
  expect(heardFirst).toEqual(['-']);
});

describe('an initialized queue', () => {
  beforeEach(() => {
    queue.clear();
  });

  const inGroup = (alert: string, uniqueGroupId: string) => new Utterance({ alert, uniqueGroupId });

  // Time in the queue must exceed the delay: after one step 500 is not above 500, so B goes first
  // and A follows at 1000. An utterance without text still uses up its step.
  test.each<[string, Parameters<typeof queue.addToBack>[0], string]>([
    ['one text a step', ['A', 0, 'B'], 'A 0 B -'],
    ['a plain text before a delayed one', [new Utterance({ alert: 'A', delayTime: 500 }), 'B'], 'B A - -'],
    ['the last of each group', [inGroup('A', 'x'), inGroup('B', 'y'), 'C', inGroup('D', 'x')], 'B C D -'],
    ['nothing for an utterance without text', [new Utterance(), new Utterance({ alert: [] }), 'A'], '- - A -'],
  ])('says %s', (_, alertable, spoken) => {
    queue.addToBack(alertable);
    expect(listen(4).join(' ')).toBe(spoken);
  });

  test('lets a list jump the queue in its own order, at the pace that is set', () => {
    queue.addToBack('C');
    queue.addToFront(['A', 'B']);
    queue.stepInterval = 250;
    // At 250 ms two steps fit into each half second.
    expect(listen(2)).toEqual(['A B', 'C']);
    queue.stepInterval = 500;
  });

  test.each([
    [false, 'ABCCC'],
    [true, 'ABCAB'],
  ])('with loopAlerts %s, takes the texts %s of a list', (loopAlerts, spoken) => {
    const utterance = new Utterance({ alert: ['A', 'B', 'C'], loopAlerts });
    // The five entries are one object, so its count of announcements carries on from entry to
    // entry.
    queue.addToBack(Array(5).fill(utterance));
    expect(listen(5).join('')).toBe(spoken);
  });

  test('drops uncounted what leaves while it is muted, or while the predicate is false', () => {
    let isWanted = true;
    const utterance = new Utterance({ alert: ['A', 'B'], predicate: () => isWanted });
    queue.addToBack([utterance, utterance, utterance]);
    queue.muted = true;
    expect(listen(1)).toEqual(['-']);
    queue.muted = false;
    isWanted = false;
    expect(listen(1)).toEqual(['-']);
    isWanted = true;
    // Two of the three entries have left unspoken. The third still says A, the first text, so
    // neither of them advanced the count.
    expect(listen(2)).toEqual(['A', '-']);
  });

  test('takes nothing and stands still while it is disabled', () => {
    queue.addToBack(new Utterance({ alert: 'A', delayTime: 500 }));
    queue.enabled = false;
    queue.addToFront('B');
    expect(listen(2)).toEqual(['-', '-']);
    queue.enabled = true;
    // Waiting time did not grow while disabled. A therefore needs two more steps to pass its 500
    // ms, and B was never taken.
    expect(listen(3)).toEqual(['-', 'A', '-']);
  });

  test('says of two resets, and of all that came before and during them, one sentence', () => {
    const button = new ResetAllButton({ listener: () => queue.addToBack('B') });
    queue.addToBack('A');
    button.buttonModel.fire();
    button.buttonModel.fire();
    // Neither A nor the B that the listener adds is heard, and the second press brings no second
    // sentence.
    expect(listen(3)).toEqual(['-', 'Sim screen restarted. Everything reset.', '-']);
  });

  test('is enabled again after a reset that disposes its own button', () => {
    const button: ResetAllButton = new ResetAllButton({ listener: () => button.dispose() });
    button.buttonModel.fire();
    // The queue is shared, so one left disabled here would drop every later announcement.
    expect(queue.enabled).toBe(true);
  });
});
