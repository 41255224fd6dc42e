/*
 * Checks where a `LayoutBox` puts its children and how often it does so. The children are mostly
 * 20 by 20 boxes, so the expected offsets are sums that can be done by hand. The spy on
 * `getAlignmentBounds` serves as a counter of layouts. A changed child is noticed only when bounds
 * are validated, so the tests change a box first and then read or validate bounds to let the
 * layout happen.
 */
import { describe, expect, it, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import BoxNode from '#tests/support/BoxNode';
import HBox from '#vellar/nodes/HBox';
import LayoutBox from '#vellar/nodes/LayoutBox';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';

const squares = (count: number) => Array.from({ length: count }, () => new BoxNode(0, 0, 20, 20));
const tops = (nodes: Node[]) => nodes.map((node) => node.top);

/** Every layout measures the children once. */
const watchLayouts = (box: LayoutBox) => vi.spyOn(box, 'getAlignmentBounds');

describe('LayoutBox', () => {
  it('stacks its children, skips one without bounds, and is placed afterwards', () => {
    const [a, b, c] = squares(3);
    b.visible = false;
    // The bare `Node` takes neither room nor a gap, while the invisible `b` keeps its slot at 30.
    // The stack is 3 * 20 + 2 * 10 = 80 high, so `bottom: 0`, applied once the children are
    // placed, gives y = -80.
    const box = new VBox({ children: [a, new Node(), b, c], spacing: 10, bottom: 0 });
    expect([tops([a, b, c]), box.y]).toEqual([[0, 30, 60], -80]);
    box.spacing = 0;
    expect(tops([a, b, c])).toEqual([0, 20, 40]);
    box.orientation = 'horizontal';
    expect([c.left, c.top]).toEqual([40, 0]);
  });

  it.each([
    ['vertical', 'left', 0, 30],
    ['vertical', 'center', 15, 30],
    ['vertical', 'right', 30, 30],
    ['vertical', 'origin', -4, 30],
    ['vertical', 'top', 96, 30],
    ['horizontal', 'top', 40, 0],
    ['horizontal', 'center', 40, 10],
    ['horizontal', 'bottom', 40, 20],
    ['horizontal', 'origin', 40, -4],
    ['horizontal', 'left', 40, 96],
  ] as const)('%s, aligned by "%s", puts a small child at (%d, %d)', (orientation, align, left, top) => {
    // The sides -2 and 3, doubled around an origin at 100, make it 10 by 10, starting at 96.
    // Centered in a width of 40 it starts at 20 - 5 = 15; an alignment meant for the other axis
    // leaves it at 96.
    const small = new BoxNode(-2, -2, 3, 3, { scale: 2 }).setTranslation(100, 100);
    new LayoutBox({ orientation, align, children: [new BoxNode(0, 0, 40, 30), small] });
    expect([small.left, small.top]).toEqual([left, top]);
  });

  it('follows the order of its children, and lets go of one that leaves', () => {
    const [a, b, c] = squares(3);
    const box = new VBox({ children: [a, b] });
    box.insertChild(0, c);
    expect(tops([c, a, b])).toEqual([0, 20, 40]);
    c.moveToFront();
    expect(tops([a, b, c])).toEqual([0, 20, 40]);
    a.detach();
    expect([tops([b, c]), a._boundsEventCount]).toEqual([[0, 20], 0]);
    box.dispose();
    expect(b._boundsEventCount).toBe(0);
  });

  it('lays out once for a new list of children or a frame of changes, and not for the same list', () => {
    const box = new VBox({ children: squares(3) });
    const layouts = watchLayouts(box);
    const children = squares(4);
    box.children = children;
    box.children = children.slice();
    expect(layouts).toHaveBeenCalledTimes(1);

    for (const child of children) {
      child.setBox(0, 0, 5, 5);
    }
    // The first child found changed starts a layout, which validates the others while the lock is
    // held, so their own events start no second one.
    box.validateWatchedBounds();
    expect(layouts).toHaveBeenCalledTimes(2);
    expect([tops(children), box.height]).toEqual([[0, 5, 10, 15], 20]);
  });

  it('passes the growth of a leaf through nested boxes within one read', () => {
    const [a, b, c, d] = squares(4);
    const outer = new VBox({ align: 'right', children: [c, new HBox({ children: [a, b] }), d] });
    expect(outer.bounds).toEqual(new Bounds2(0, 0, 40, 60));
    a.setBox(0, 0, 50, 40);
    expect(outer.bounds).toEqual(new Bounds2(0, 0, 70, 80));
    // The row is now 70 by 40, so right-aligned squares start at 70 - 20 = 50, and `b` is centered
    // at (40 - 20) / 2 = 10 inside the row.
    expect([c.left, d.left, d.top, b.left, b.top]).toEqual([50, 50, 60, 50, 10]);
  });

  it('without `resize` lays out at construction, and then only when it is told to', () => {
    const [a, b, c] = squares(3);
    const box = new VBox({ resize: false, children: [a, b] });
    a.setBox(0, 0, 20, 50);
    box.addChild(c);
    box.validateBounds();
    expect(tops([a, b, c])).toEqual([0, 20, 0]);
    box.resize = true;
    expect(tops([a, b, c])).toEqual([0, 50, 70]);
    box.resize = false;
    expect(box._boundsEventCount).toBe(0);
  });

  it('goes on working after a listener threw inside a layout', () => {
    const [a, b] = squares(2);
    const box = new VBox({ children: [a, b] });
    b.on(
      'transform',
      vi.fn().mockImplementationOnce(() => {
        throw new Error('listener');
      }),
    );
    expect(() => box.setSpacing(1)).toThrow('listener');
    // It has to be a new value, because 1 was already stored when the listener threw. `b` reaches
    // 20 + 2 only if the throw released the lock.
    box.spacing = 2;
    expect(b.top).toBe(22);
  });

  it('makes rows and columns from one options record, whatever it says', () => {
    const options = Object.freeze({ spacing: 1, orientation: 'vertical' });
    expect([new HBox(options).orientation, new VBox(options).orientation]).toEqual(['horizontal', 'vertical']);
  });
});
