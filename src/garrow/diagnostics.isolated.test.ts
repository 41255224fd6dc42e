/*
 * Tests the console and debugging aids: the frame profiler, the memory monitor and the namespace
 * check. The first two read a stubbed `performance`, so times and heap sizes are exact.
 */
import { afterEach, expect, test, vi } from 'vitest';
import checkNamespaces from '#garrow/checkNamespaces';
import setupGlobalNamespaces from '#garrow/earlier/setupGlobalNamespaces';
import garrow from '#garrow/garrow';
import MemoryMonitor from '#garrow/MemoryMonitor';
import Profiler from '#garrow/Profiler';

afterEach(() => {
  vi.unstubAllGlobals();
});

test('the profiler reports 60 frame times at the end of the 62nd frame, the long ones last and longest first', () => {
  const element = { style: {}, textContent: '' };
  // The stubbed clock reads this variable, so time passes only where the loop adds to it.
  let now = 0;
  vi.stubGlobal('document', { createElement: () => element, body: { append() {} } });
  vi.stubGlobal('performance', { now: () => now });
  const profiler = new Profiler();
  for (const time of [0, 30, 29, 145, ...Array(58).fill(16)]) {
    expect(element.textContent).toBe('');
    now += time;
    profiler.frameStarted();
    profiler.frameEnded();
  }
  // The 60 times are 30, 29, 145 and 57 of the 16s, together 1116 ms: 18.6 ms a frame, or 53.8
  // frames a second, both rounded. The list counts frames by whole milliseconds from 0, with 57 at
  // 16 and 1 at 29.
  expect(element.textContent).toBe(`54 FPS — 19ms/frame — ${'0,'.repeat(16)}57,${'0,'.repeat(12)}1 — 145,30`);
});

test('the memory monitor throws once, when a full window is above the limit and the heap has not just shrunk', () => {
  const monitor = new MemoryMonitor({ windowSize: 3, memoryLimit: 100 });
  const measure = (mebibytes: number) => {
    vi.stubGlobal('performance', { memory: { usedJSHeapSize: mebibytes * 2 ** 20 } });
    monitor.measure();
  };
  // The third value fills the window with an average near 237, but the heap has just fallen from
  // 160 to 50, so nothing is thrown. Next, 160, 50 and 120 average 110.
  [500, 160, 50].forEach(measure);
  expect(() => measure(120)).toThrow(
    'Average memory used (110MB) is above our memoryLimit (100MB). Current memory: 120MB.',
  );
  expect(() => measure(900)).not.toThrow();
});

test('the namespace check names the modules that are not registered, or replaced; the set-up adds only the first', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  qorv.brolt.modules = new Map<string, unknown>([
    ['GARROW/garrow', garrow],
    ['GARROW/Profiler', Profiler],
    ['string!GARROW/title', ''],
    ['screens-main', {}],
    ['GARROW/tools/MemoryMonitor', {}],
    ['VELLAR_QORV/Helper', {}],
  ]);
  checkNamespaces();
  expect(log.mock.calls.flat()).toEqual([
    'garrow.MemoryMonitor is different than the expected namespaced object',
    'not namespaced: vellarQorv.Helper',
  ]);

  // Forgets the first run's messages, so that the second expectation sees only what remains after
  // the set-up.
  log.mockClear();
  setupGlobalNamespaces();
  checkNamespaces();
  expect(log.mock.calls.flat()).toEqual(['garrow.MemoryMonitor is different than the expected namespaced object']);
});
