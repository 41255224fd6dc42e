/*
 * Compares `ListenerList` with a simple model that copies its listeners at every emit. The same
 * seeded script runs on both, and the two logs of calls, indices, counts and errors must be equal.
 * The random choices are drawn inside the listeners too, so one call out of order also shifts the
 * choices after it. A last test checks that emitting alone makes no copy.
 */
import { expect, test } from 'vitest';
import ListenerList from '#pulvo/ListenerList';
import seededRandom from '#tests/support/seededRandom';

type List = Pick<ListenerList, 'add' | 'remove' | 'removeAll' | 'removeAllAndInterrupt' | 'emit' | 'count'>;

/** Copies the list at every emit, and tracks which emits an interruption ends. */
class PlainList implements List {
  private listeners: (() => void)[] = [];
  private emitsSinceChange: (() => void)[][] = [];

  get count(): number {
    return this.listeners.length;
  }

  add(listener: () => void): void {
    this.change([...this.listeners, listener]);
  }

  remove(listener: () => void): number {
    const index = this.listeners.indexOf(listener);
    // An absent listener still counts as a change here, as `ListenerList.remove` detaches a shared
    // array before it searches. A later interruption then spares the emits that began earlier.
    this.change(this.listeners.filter((_, i) => i !== index));
    return index;
  }

  removeAll(): void {
    this.change([]);
  }

  removeAllAndInterrupt(): void {
    for (const waiting of this.emitsSinceChange) {
      // Emptied in place, because the loop in `emit` holds this same array and reads its length
      // before each call.
      waiting.length = 0;
    }
    this.change([]);
  }

  emit(): void {
    const waiting = [...this.listeners];
    this.emitsSinceChange.push(waiting);
    while (waiting.length > 0) {
      waiting.shift()?.();
    }
  }

  private change(listeners: (() => void)[]): void {
    this.listeners = listeners;
    this.emitsSinceChange = [];
  }
}

/** Runs random steps, most of them from inside listeners, and returns all that could be observed. */
function runScript(list: List, seed: number): string {
  const random = seededRandom(seed);
  const log: unknown[] = [];
  let stepsLeft = 60;

  const listeners = [...'ABCD'].map((name) => () => {
    log.push(name);
    while (stepsLeft > 0 && random.chance(0.4)) {
      step();
    }
    // The error leaves all the nested emits at once and is caught by the outermost loop, so the
    // steps it cuts short log no count.
    if (random.chance(0.03)) {
      throw new Error(name);
    }
  });
  const add = () => list.add(random.pick(listeners));
  const remove = () => log.push(list.remove(random.pick(listeners)));
  const emit = () => list.emit();
  const empty = () => (random.chance(0.5) ? list.removeAll() : list.removeAllAndInterrupt());

  function step(): void {
    // Counted before the step runs, so that nested steps share the one budget and the recursion
    // ends.
    stepsLeft--;
    random.pick([add, add, add, add, add, remove, remove, emit, emit, emit, empty])();
    log.push(list.count);
  }

  while (stepsLeft > 0) {
    try {
      step();
    } catch (error) {
      log.push(error);
    }
  }
  return log.join(' ');
}

test('re-entrant scripts run as they do on a list that is copied at every emit', () => {
  for (let seed = 0; seed < 2000; seed++) {
    expect(runScript(new ListenerList(), seed), `seed ${seed}`).toBe(runScript(new PlainList(), seed));
  }
});

test('a list that does not change is not copied', () => {
  const list = new ListenerList();
  list.add(() => {});
  const before = list.snapshot();
  list.emit();
  expect(list.snapshot()).toBe(before);
});
