/*
 * Checks two debugging aids that stay idle until a page turns them on, by replacing the globals
 * they read: `alloc` for the allocation counts and `qorv` for the pictures. The globals and the
 * console spy are put back after each test, but `InstanceRegistry.map` belongs to the module and
 * keeps its entries.
 */
import { afterEach, expect, test, vi } from 'vitest';
import InstanceRegistry from '#qorv-core/InstanceRegistry';
import qorvAllocation from '#qorv-core/qorvAllocation';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test('allocations are counted by call stack, only while switched on', () => {
  // `alloc` is not set yet, so this call is not counted and the total stays at 3.
  qorvAllocation('Vector2', true);
  vi.stubGlobal('alloc', {});
  // The two enabled calls in the loop come from one place and share a stack, while the call after
  // the loop has a stack of its own. The report therefore lists 1 before 2.
  for (const isEnabled of [true, false, true]) {
    qorvAllocation('Vector2', isEnabled);
  }
  qorvAllocation('Vector2', true);

  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  alloc?.Vector2.report();
  expect(alloc?.Vector2.count).toBe(3);
  expect(log.mock.calls.map(([line]) => line.split(':')[0])).toEqual([
    '1 occurrences for this stack',
    '2 occurrences for this stack',
  ]);
});

test('pictures are collected only with `binder`, and a node that cannot be drawn is left out', () => {
  const node = { toDataURL: (callback: (url: string) => void) => callback('data:picture') };
  InstanceRegistry.registerDataURL('trell', 'Slider', node);
  vi.stubGlobal('qorv', { brolt: { queryParameters: { binder: true } } });
  InstanceRegistry.registerDataURL('trell', 'Button', node);
  InstanceRegistry.registerDataURL('trell', 'Button', {
    toDataURL() {
      throw new Error('tainted canvas');
    },
  });
  expect(InstanceRegistry.map).toEqual({ 'trell/Button': ['data:picture'] });
});
