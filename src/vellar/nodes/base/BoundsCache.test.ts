/*
 * Checks, through whole node trees, how boxes are marked stale by a change and recomputed at the
 * next read. The first groups pin down which events come, in what order, and what listeners may do
 * in the middle of a validation. The later tests cover the pass that visits watched nodes alone,
 * the shortcut that grows a parent's union without looking at each child, and exact and visible
 * bounds. Many tests read the bounds once before the change that matters, since a new node starts
 * with every box stale.
 */
import { describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import BoxNode from '#tests/support/BoxNode';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';

const square = () => new BoxNode(0, 0, 10, 10);

function logBoundsEvents(nodes: Record<string, Node>): string[] {
  const log: string[] = [];
  for (const [name, node] of Object.entries(nodes)) {
    // Settles the node before it has listeners, so that the first computation stays out of the
    // log.
    node.validateBounds();
    for (const event of ['selfBounds', 'childBounds', 'localBounds', 'bounds'] as const) {
      node.on(event, () => log.push(`${name}.${event}`));
    }
  }
  return log;
}

describe('events', () => {
  test('come at the next read, from the changed node upwards', () => {
    const leaf = square();
    const root = new Node({ children: [leaf] });
    const log = logBoundsEvents({ leaf, root });

    // The leaf's own child box stays empty, so its log has no childBounds.
    leaf.setBox(0, 0, 20, 20);
    expect(log).toEqual([]);
    expect(root.width).toBe(20);
    expect(log.join(' ')).toBe(
      'leaf.selfBounds leaf.localBounds leaf.bounds root.childBounds root.localBounds root.bounds',
    );
  });

  test('do not come for a rounding error, which is stored all the same', () => {
    const leaf = square();
    const root = new Node({ children: [leaf] });
    const log = logBoundsEvents({ leaf, root });

    // Below the tolerance of 1e-13, so the box is stored and no event is triggered.
    leaf.x = 1e-14;
    expect([root.bounds.minX, root.childBounds.minX, leaf.bounds.minX]).toEqual([1e-14, 1e-14, 1e-14]);
    expect(log).toEqual([]);
  });

  test('do not come for a node that stays empty', () => {
    const node = new Node();
    const log = logBoundsEvents({ node });
    node.addChild(new Node()).setX(5).validateBounds();
    expect(log).toEqual([]);
  });

  test('tell of an override when it begins and ends, not when it is replaced', () => {
    const node = square().setClipArea(Shape.rect(0, 0, 5, 5));
    const onOverride = vi.fn();
    node.on('localBoundsOverride', onOverride);

    // The first null ends the override, and the width falls back to the 10 of the box clipped to
    // 5. The second null changes nothing, hence just two calls.
    const widths = [new Bounds2(0, 0, 30, 1), new Bounds2(0, 0, 40, 1), null, null].map(
      (bounds) => node.setLocalBounds(bounds).width,
    );
    expect(widths).toEqual([30, 40, 5, 5]);
    expect(onOverride.mock.calls).toEqual([[true], [false]]);
  });
});

describe('a bounds listener', () => {
  // Children are validated from the last to the first. At index 0 the follower is still to come
  // when the leader's listener moves it; at index 1 it has been passed and needs another round.
  test.each([
    ['before', 0],
    ['after', 1],
  ])('may move a sibling that stands %s its node, and the same read sees it', (_, followerIndex) => {
    const [leader, follower] = [square(), square()];
    const parent = new Node({ children: [leader] }).insertChild(followerIndex, follower);
    leader.on('bounds', () => follower.setX(leader.right));

    expect(parent.right).toBe(20);
    leader.x = 100;
    expect(parent.bounds).toEqual(new Bounds2(100, 0, 120, 10));
  });

  test('may read the bounds of an ancestor that is being validated', () => {
    const leaf = square();
    const root = new Node({ children: [square(), leaf] });
    const seen: number[] = [];
    // The nested read finishes the root's validation itself. It does not recurse into this
    // listener, because the leaf's mark is cleared before the event.
    leaf.on('bounds', () => seen.push(root.right));

    root.validateBounds();
    leaf.x = 5;
    root.validateBounds();
    expect(seen).toEqual([10, 15]);
  });

  test('that throws leaves the rest for the next read', () => {
    const [thrower, other] = [square(), square()];
    const root = new Node({ children: [other, thrower] });
    root.validateBounds();
    thrower.on('bounds', () => {
      throw new Error('from the listener');
    });

    other.x = -5;
    // The thrower is validated first, as the last child. Its box is stored before it throws, so
    // the second read finds it valid and has only the other child and the root left to do.
    thrower.x = 5;
    expect(() => root.bounds).toThrow('from the listener');
    expect(root.bounds).toEqual(new Bounds2(-5, 0, 15, 10));
  });

  test('that never stops moving its node is an error, not a frozen page', () => {
    const node = square();
    // Each call marks the node again within its own validation loop, until the limit of 10,000
    // rounds is passed.
    node.on('bounds', () => node.translate(1, 0));
    expect(() => node.bounds).toThrow('do not settle');
  });
});

describe('the watched pass', () => {
  test('validates only what is watched, also when a listener changes a node that it has passed', () => {
    const [first, second, unwatched] = [square(), square(), square()];
    const root = new Node({ children: [first, second, unwatched] });
    const log = logBoundsEvents({ first, second });
    // The first scan has already passed the first node when this moves it, so a second scan must
    // pick it up.
    second.on('bounds', () => first.setX(second.x));

    second.x = 5;
    root.validateWatchedBounds();
    expect(log).toEqual(['second.bounds', 'first.bounds']);
    expect(unwatched.validateBounds()).toBe(true);
  });

  test('still follows a maximum after listeners were dropped that it had, or never had', () => {
    const node = new BoxNode(0, 0, 10, 10, { maxWidth: 100 });
    const root = new Node({ children: [node] });
    node.on('bounds', () => {});
    node.off('bounds', () => {});
    node.offStatic('localBounds', () => {});
    // One count is the listener's, the other comes from maxWidth. The functions given to off and
    // offStatic were never added, so they must not lower it.
    expect(node._boundsEventCount).toBe(2);
    node.removeAllEventListeners();
    expect(node._boundsEventCount).toBe(1);

    node.setBox(0, 0, 200, 10);
    root.validateWatchedBounds();
    // 100 / 200. Had the count dropped to 0, the scan would skip the node and leave it unscaled.
    expect(node.getScaleVector().x).toBe(0.5);
  });
});

test('a moved child makes its parent look at the others only when it leaves a side of their union', () => {
  const [left, middle, right] = [square(), square().setX(50), square().setX(100)];
  const parent = new Node({ children: [left, middle, right] });
  parent.validateBounds();
  const visitsOfLeft = vi.spyOn(left, 'validateBounds');

  // The union spans 0 to 110. The middle child touches neither end, the right one moves further
  // out, and a new child can only add.
  middle.x = 60;
  expect(parent.right).toBe(110);
  right.x = 200;
  expect(parent.right).toBe(210);
  parent.addChild(square().setX(300));
  expect(parent.right).toBe(310);
  expect(visitsOfLeft).not.toHaveBeenCalled();

  // This child alone reached 310, so the union may shrink and has to be built anew from all
  // children.
  parent.getChildAt(3).x = 0;
  expect(parent.right).toBe(210);
  expect(visitsOfLeft).toHaveBeenCalled();
});

test('exact bounds fit a turned circle, where ordinary ones hold its turned box', () => {
  const turned = new Node({ children: [new Circle(10)], rotation: Math.PI / 4 });
  expect(turned.right).toBeCloseTo(10 * Math.SQRT2);
  turned.transformBounds = true;
  expect(turned.bounds.equalsEpsilon(new Bounds2(-10, -10, 10, 10), 1e-9)).toBe(true);
});

test('exact bounds follow a change deep down that leaves every box on the way as it was', () => {
  const mover = new BoxNode(0, 0, 1, 1, { x: 5, y: 5 });
  const group = new Node({ children: [new BoxNode(0, 0, 1, 1), new BoxNode(9, 9, 10, 10), mover] });
  const turned = new Node({ children: [group], rotation: Math.PI / 4, transformBounds: true });

  // Turned by 45 degrees, a point lands at (x - y) * √½. The largest x - y is 1 at first, and 10
  // once the mover covers the corner (10, 0). The group's box is 0 to 10 both times.
  expect(turned.right).toBeCloseTo(Math.SQRT1_2);
  mover.setTranslation(9, 0);
  expect(turned.right).toBeCloseTo(10 * Math.SQRT1_2);
});

test('hidden children count in the bounds, but not in the visible bounds', () => {
  const children = [square(), new BoxNode(0, 0, 50, 50, { visible: false })];
  const node = new Node({ children, x: 5 });
  expect(node.bounds).toEqual(new Bounds2(5, 0, 55, 50));
  expect(node.visibleBounds).toEqual(new Bounds2(5, 0, 15, 10));
  expect(node.safeTransformedVisibleBounds).toEqual(new Bounds2(5, 0, 15, 10));
  // The area meets the hidden child in the single point (50, 50), which is enough.
  expect(node.getChildrenWithinBounds(new Bounds2(50, 50, 60, 60))).toEqual([children[1]]);

  node.visible = false;
  // The node's own visibility does not count here, only that of its children; the safe variant
  // below does heed it.
  expect(node.visibleBounds).toEqual(new Bounds2(5, 0, 15, 10));
  expect(node.safeTransformedVisibleBounds).toEqual(Bounds2.NOTHING);
});
