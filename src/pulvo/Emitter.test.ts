/*
 * Checks which listeners an emit reaches when they change the emitter while it runs, and what a
 * later emit then reaches. Each case builds a scene, emits twice and compares the letters that the
 * listeners wrote down, so a string such as "AB" gives both who was called and in what order.
 */
import { describe, expect, test, vi } from 'vitest';
import Emitter from '#pulvo/Emitter';

/** An emitter with the listeners A and B, each of which runs its action at its first call. */
function scene(actions: { A?: Action; B?: Action }) {
  const emitter = new Emitter();
  let calls = '';
  const listenerNamed = (name: string, action?: Action) => {
    let pending = action;
    return () => {
      calls += name;
      const now = pending;
      // Cleared before the action runs, so that an action that emits again does not start itself
      // once more without end, and one that throws is not repeated.
      pending = undefined;
      now?.(emitter, listeners);
    };
  };
  // D is not added here; an action may add it.
  const listeners = { A: listenerNamed('A', actions.A), B: listenerNamed('B', actions.B), D: listenerNamed('D') };
  emitter.addListener(listeners.A);
  emitter.addListener(listeners.B);
  return () => {
    calls = '';
    emitter.emit();
    return calls;
  };
}

type Action = (emitter: Emitter, listeners: Record<'A' | 'B' | 'D', () => void>) => void;

describe('a change during an emit', () => {
  // The two strings are the calls of the first emit and of the second. In the nested case A's
  // inner emit calls A and B, then the outer one goes on to B: AABB. D, added on the way, first
  // appears in the second emit.
  test.each<[string, { A?: Action; B?: Action }, string, string]>([
    ['A removes B', { A: (emitter, { B }) => emitter.removeListener(B) }, 'AB', 'A'],
    ['A removes all', { A: (emitter) => emitter.removeAllListeners() }, 'AB', ''],
    [
      'A emits again, and inside B adds D',
      { A: (emitter) => emitter.emit(), B: (emitter, { D }) => emitter.addListener(D) },
      'AABB',
      'ABD',
    ],
    ['A disposes', { A: (emitter) => emitter.dispose() }, 'A', ''],
    [
      'A adds D and disposes',
      {
        // Adding D first changes the list, so the dispose no longer ends the emit in progress and
        // B is still called.
        A: (emitter, { D }) => {
          emitter.addListener(D);
          emitter.dispose();
        },
      },
      'AB',
      '',
    ],
  ])('%s', (_, actions, first, second) => {
    const emit = scene(actions);
    expect([emit(), emit()]).toEqual([first, second]);
  });
});

test('a listener that throws ends its emit, and the next one is whole', () => {
  const emit = scene({
    A: () => {
      throw new Error('broken');
    },
  });
  expect(emit).toThrow('broken');
  expect(emit()).toBe('AB');
});

test('listeners receive exactly the emitted values, once for each time they were added', () => {
  const listener = vi.fn();
  const emitter = new Emitter<[number, string]>({ listener });
  emitter.addListener(listener);
  emitter.emit(1, 'a');
  // Takes away one of the two entries, so the next emit calls the listener once.
  emitter.removeListener(listener);
  emitter.emit2(2, 'b');
  expect(listener.mock.calls).toEqual([
    [1, 'a'],
    [1, 'a'],
    [2, 'b'],
  ]);
  // Listeners are called without a `this`.
  expect(listener.mock.contexts).toEqual([undefined, undefined, undefined]);
  expect([emitter.hasListener(listener), emitter.getListenerCount()]).toEqual([true, 1]);
});
