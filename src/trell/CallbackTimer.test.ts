/*
 * Steps the shared timer by hand, so that simulated time passes without a clock. Scripts of calls
 * and steps are checked entry by entry against the default delay of 0.4 seconds and interval of
 * 0.1. The tests after the table cover callbacks that stop the timer or change its list while it
 * fires.
 */
import { expect, onTestFinished, test } from 'vitest';
import timer from '#qorv-core/timer';
import CallbackTimer from '#trell/CallbackTimer';

/** Plays a script of operations and steps in seconds, and returns how often each entry fired. */
function firingsOf(script: (number | 'start' | 'stop' | 'stop and fire' | 'dispose')[]): number[] {
  let firings = 0;
  const repeater = new CallbackTimer({ callback: () => firings++ });
  // The timer is shared by the tests, so a repeater left running would break the later check that
  // nothing listens.
  onTestFinished(() => repeater.dispose());
  return script.map((entry) => {
    firings = 0;
    if (typeof entry === 'number') {
      timer.emit(entry);
    } else if (entry === 'stop and fire') {
      repeater.stop(true);
    } else {
      repeater[entry]();
    }
    return firings;
  });
}

// In the long-step case, 0.48 ends the delay, and the interval counts from the end of that step.
// The next 0.35 holds three intervals and leaves 0.05, which with 0.06 is enough for one more.
test.each<[string, Parameters<typeof firingsOf>[0], number[]]>([
  ['a stop during the delay fires once if asked', ['start', 0.25, 'stop and fire', 1], [0, 0, 1, 0]],
  ['a plain stop never fires', ['start', 0.25, 'stop', 1], [0, 0, 0, 0]],
  ['a stop after a firing adds none', ['start', 0.45, 'stop and fire', 1], [0, 1, 0, 0]],
  ['a stop while idle adds none', ['stop and fire'], [0]],
  ['a second start keeps the schedule', ['start', 0.3, 'start', 0.15], [0, 0, 0, 1]],
  ['a new start forgets the earlier firing', ['start', 0.5, 'stop', 'start', 'stop and fire'], [0, 1, 0, 0, 1]],
  ['a long step catches up and keeps the rest', ['start', 0.48, 0.35, 0.06], [0, 1, 3, 1]],
  ['a disposed timer calls nothing', ['start', 'dispose', 1, 'start', 1], [0, 0, 0, 0, 0]],
])('%s', (_, script, firings) => {
  expect(firingsOf(script)).toEqual(firings);
});

test('a callback that stops the timer at the first firing stops it for good', () => {
  const repeater = new CallbackTimer({ callback: () => repeater.stop() });
  repeater.start();
  timer.emit(0.5);
  expect([repeater.fired, repeater.isRunning(), timer.hasListeners()]).toEqual([true, false, false]);
});

test('callbacks are kept once, and a change during a firing counts from the next', () => {
  const calls: string[] = [];
  const repeater = new CallbackTimer();
  const second = () => calls.push('second');
  repeater.addCallback(() => {
    calls.push('first');
    repeater.removeCallback(second);
  });
  repeater.addCallback(second);
  repeater.addCallback(second);
  // This firing walks the list it began with, so `second` still runs after `first` has removed it.
  repeater.fire();
  repeater.fire();
  expect(calls).toEqual(['first', 'second', 'first']);
});
