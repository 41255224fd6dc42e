/*
 * Plays short logs against a stubbed page and checks what reaches the simulation. Steps, input
 * calls and warnings go into one shared list, so their order counts as well. The frame queue is an
 * array in which each `pass` must find exactly one callback; running that callback lets the
 * playback queue the next. A log is played out once a pass leaves the queue empty.
 */
import { parseHTML } from 'linkedom';
import { afterEach, expect, test, vi } from 'vitest';
import PlaybackSim from '#garrow/earlier/PlaybackSim';

const point = { x: 1, y: 2 };

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** `pass` runs the one animation frame that was asked for, and gives what reached the simulation in it. */
function startPlayback(log: unknown[]) {
  const calls: string[] = [];
  const frames: (() => void)[] = [];
  vi.stubGlobal('document', parseHTML('<html><body><div></div></body></html>').document);
  vi.stubGlobal('requestAnimationFrame', (callback: () => void) => frames.push(callback));
  vi.spyOn(console, 'warn').mockImplementation(() => calls.push('warning'));

  // It answers to every name, so that only the playback can refuse one.
  const record = (name: string | symbol, values: unknown[]) => calls.push(`${String(name)}/${values.length}`);
  const _input = new Proxy(
    {},
    {
      get:
        (_, name) =>
        (...values: unknown[]) =>
          record(name, values),
    },
  );
  const sim = {
    display: { _input },
    activeProperty: { value: true },
    stepSimulation: (dt: number) => calls.push(`step ${dt}`),
    boundRunAnimationLoop: () => {},
  };
  // `start` swaps the loop on the simulation, so the first frame is queued only afterwards; queued
  // before, it would be the empty function.
  new PlaybackSim(sim as never, log as never).start();
  frames.push(sim.boundRunAnimationLoop);

  const pass = () => {
    expect(frames).toHaveLength(1);
    frames.pop()!();
    return calls.splice(0);
  };
  return { pass, frames };
}

test('a pass plays the input up to the next frame', () => {
  const { pass } = startPlayback([
    { name: 'mouseDown', point, event: {} },
    { name: 'penMove', id: 0, point, event: {} },
    { dt: 0.5 },
    { name: 'wheel', event: {} },
    { dt: 0 },
  ]);
  expect([pass(), pass()]).toEqual([
    ['mouseDown/2', 'penMove/3', 'step 0.5'],
    ['wheel/1', 'step 0'],
  ]);
});

test.each([
  null,
  'mouseDown(alert())',
  { dt: '1' },
  { dt: -1 },
  { name: 'disconnectListeners', id: 1, point, event: {} },
  { name: 'constructor', id: 1, point, event: {} },
  { name: 'mouseDown', point },
  { name: 'mouseDown', point: { x: 1 }, event: {} },
  { name: 'touchStart', point, event: {} },
])('the entry %j is one message and is skipped', (entry) => {
  // The step comes in the same pass as the warning: a skipped entry costs no frame.
  expect(startPlayback([entry, { dt: 1 }]).pass()).toEqual(['warning', 'step 1']);
});

test.each([
  [120, 2000, '60.0', '16.7'],
  [3, 0, '0.0', '0.0'],
  [0, 0, '0.0', '0.0'],
])('%i frames in %i ms end in the rates %s and %s', (count, elapsed, perSecond, perFrame) => {
  const now = vi.spyOn(Date, 'now').mockReturnValue(5000);
  const { pass, frames } = startPlayback(Array(count).fill({ dt: 0.1 }));
  // The first pass reads 5000 as the start, and the clock moves only after it. For 120 frames in
  // 2000 ms that gives 1000 * 120 / 2000 = 60.0 per second and 2000 / 120 = 16.7 ms each. The pass
  // after the last frame queues nothing, which ends the loop.
  while (frames.length > 0) {
    pass();
    now.mockReturnValue(5000 + elapsed);
  }
  expect([...document.body.children].map(({ textContent }) => textContent)).toEqual([
    'Performance results:',
    `Approximate frames per second: ${perSecond}`,
    `Average time per frame (ms/frame): ${perFrame}`,
    `Elapsed time: ${elapsed}ms`,
    `Number of frames: ${count}`,
  ]);
});
