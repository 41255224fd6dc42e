/*
 * Pins down the numbers behind `Renderer`: the packing of an order, the lookup by name and the
 * choice of a drawable's factory. Orders are written as names and packed by `orderOf`, so the
 * table of pushes reads without bit arithmetic.
 */
import { expect, test } from 'vitest';
import type Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import Node from '#vellar/nodes/Node';

/**
 * An empty string splits into one empty name, which `fromName` turns into 0, so '' stands for the
 * empty order.
 */
const orderOf = (names: string) => Renderer.createOrderBitmask(...names.split(' ').map(Renderer.fromName));

test.each([
  ['svg canvas dom webgl', 'svg', 'svg canvas dom webgl'],
  ['svg canvas dom webgl', 'canvas', 'canvas svg dom webgl'],
  ['svg canvas dom webgl', 'dom', 'dom svg canvas webgl'],
  ['svg canvas dom webgl', 'webgl', 'webgl svg canvas dom'],
  ['', 'dom', 'dom'],
  ['dom', 'canvas', 'canvas dom'],
])('in the order "%s", pushing %s gives "%s"', (before, pushed, after) => {
  expect(Renderer.pushOrderBitmask(orderOf(before), Renderer.fromName(pushed))).toBe(orderOf(after));
});

test('an order has five bits for each slot', () => {
  // 2 + (1 << 5) + (4 << 10) + (8 << 15) = 2 + 32 + 4096 + 262144.
  expect(orderOf('svg canvas dom webgl')).toBe(266274);
  // Slot -1 reads like slot 0, because only positive slots shift; slot 4 lies past the last
  // renderer.
  expect([-1, 0, 1, 2, 3, 4].map((slot) => Renderer.bitmaskOrder(266274, slot))).toEqual([2, 2, 1, 4, 8, 0]);
});

test('only the four exact names are renderers', () => {
  expect(['webgl', 'WebGL', 'constructor', null].map(Renderer.fromName)).toEqual([8, 0, 0, 0]);
});

test('a drawable is asked of the node for the first renderer whose bit is set', () => {
  const node = new Node();
  const instance = {} as Instance;
  const create = (renderer: number) => Renderer.createSelfDrawable(instance, node, renderer);

  // 3 is canvas and SVG together, and canvas is tested first.
  expect(() => create(3)).toThrow('createCanvasDrawable is abstract');
  expect(() => create(6)).toThrow('createSVGDrawable is abstract');
  expect(() => create(12)).toThrow(
    'createDOMDrawable is abstract. The subtype should either override this method, or not support the DOM renderer',
  );
  expect(() => create(16)).toThrow('Unrecognized renderer: 16');
});
