/*
 * Checks which trail a hit test returns as nodes move, hide, or gain and lose pickability. Each
 * test builds a fresh scene, in which B lies in front of A and C is A's child with a listener.
 * `hit` writes the trail as letters from the root down, or gives null. Tests call it repeatedly on
 * one scene, so that boxes kept from an earlier search would show if they were out of date.
 */
import { expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BoxNode from '#tests/support/BoxNode';
import Node from '#vellar/nodes/Node';

function scene() {
  const c = new BoxNode(0, 0, 4, 4, { x: 2, y: 2, inputListeners: [{}] });
  const a = new BoxNode(0, 0, 10, 10, { children: [c] });
  const b = new BoxNode(5, 5, 20, 20);
  const root = new Node({ children: [a, b] });
  const names = new Map(Object.entries({ R: root, A: a, B: b, C: c }).map(([name, node]) => [node, name]));

  /** The trail at (xy, xy), as a text. */
  function hit(xy: number, type: string | null = 'mouse') {
    const trail = root.trailUnderPointer({ point: new Vector2(xy, xy), type });
    return trail?.nodes.map((node) => names.get(node)).join('') ?? null;
  }
  return { root, a, b, c, hit };
}

test('content is hit only on the way to a listener or a pickable node, and below it', () => {
  const { a, b, hit } = scene();
  // C covers 2 to 6 and A 0 to 10, edge included. B is in front at 8, but without a listener it is
  // skipped.
  expect([hit(3), hit(8), hit(10), hit(15)]).toEqual(['RAC', 'RA', 'RA', null]);
  b.pickable = true;
  expect([hit(3), hit(8)]).toEqual(['RAC', 'RB']);
  b.pickable = false;
  expect(hit(8)).toBe('RA');
  a.visible = false;
  expect(hit(3)).toBe(null);
});

test('content that sticks out is hit as soon as its parent takes it in, or it is shown', () => {
  const { a, b, c, hit } = scene();
  a.addChild(b.detach());
  expect(hit(15)).toBe(null);
  // C's listener already made A searchable, so the count of pickable children stays the same. The
  // root's box must still be dropped, because B now widens A's.
  a.pickable = true;
  expect(hit(15)).toBe('RAB');
  b.visible = false;
  c.detach();
  expect(hit(15)).toBe(null);
  b.visible = true;
  expect(hit(15)).toBe('RAB');
});

test('mice use the mouse area, fingers and pens the touch area, and a pointer without a point hits nothing', () => {
  const { root, c, hit } = scene();
  c.mutate({ mouseArea: new Bounds2(0, 0, 0.5, 0.5), touchArea: new Bounds2(-10, -10, 4, 4) });
  const kinds = ['mouse', 'touch', 'pen', null];
  // An area replaces the node's own shape: 3 is 1 within C, outside its mouse area. Without a
  // type, the shape itself counts.
  expect(kinds.map((kind) => hit(3, kind))).toEqual(['RA', 'RAC', 'RAC', 'RAC']);
  expect(kinds.map((kind) => hit(-5, kind))).toEqual([null, 'RAC', 'RAC', null]);
  expect(root.trailUnderPointer({ point: null, type: 'mouse' })).toBe(null);
});

test('a node with input disabled is still hit, and hides what is behind it', () => {
  const { b, hit } = scene();
  b.mutate({ inputListeners: [{}], inputEnabled: false });
  expect(hit(8)).toBe('RB');
});

test('a node that is scaled to nothing is passed over', () => {
  const { b, hit } = scene();
  // B shrinks to the very point that is tested, so its box may still contain it. The zero
  // determinant rules it out before the inverse is needed.
  b.mutate({ pickable: true, x: 8, y: 8, rotation: 1, scale: 0 });
  expect(hit(8)).toBe('RA');
});

test('moving what cannot be hit makes no hit test compute anything again', () => {
  const { root, b, hit } = scene();
  hit(3);
  const getSelfBounds = vi.spyOn(root, 'getSelfBounds');
  // No search has asked B for a box, so its invalidation ends there and the root's box stays
  // valid.
  b.x = 100;
  expect(hit(3)).toBe('RAC');
  expect(getSelfBounds).not.toHaveBeenCalled();
});
