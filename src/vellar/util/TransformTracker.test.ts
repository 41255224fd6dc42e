/*
 * Checks the tracker's cached product against matrices that the trail multiplies afresh, then how
 * few nodes a read touches and which changes reach listeners. Each case builds its own chain of
 * nodes, whose root the tracker does not follow.
 */
import { describe, expect, it, vi } from 'vitest';
import Matrix3 from '#mox/Matrix3';
import seededRandom from '#tests/support/seededRandom';
import Node from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';
import TransformTracker from '#vellar/util/TransformTracker';

function createChain(length: number): Trail {
  const trail = new Trail(new Node());
  while (trail.length < length) {
    const child = new Node();
    trail.lastNode().addChild(child);
    // The child is attached first: `addDescendant` searches the parent's children and would store
    // -1.
    trail.addDescendant(child);
  }
  return trail;
}

describe('TransformTracker', () => {
  it('agrees with the trail after any run of changes', () => {
    const random = seededRandom(1);
    const trail = createChain(5);
    const tracker = new TransformTracker(trail);
    for (let step = 0; step < 200; step++) {
      random.pick(trail.nodes).mutate({ x: random.number(-9, 9), rotation: random.number(0, 6) });
      // Skipped reads let changes at several depths pile up, so the lowest dirty level has to win.
      if (random.chance(0.4)) {
        expect(tracker.matrix.equalsEpsilon(trail.getAncestorMatrix(), 1e-9)).toBe(true);
      }
    }
    expect(new TransformTracker(createChain(1)).matrix).toBe(Matrix3.IDENTITY);
  });

  it('reads no node above the first one that changed', () => {
    const trail = createChain(4);
    const tracker = new TransformTracker(trail);
    // This read brings all three levels up to date; without it, node 1 would be read below as
    // well.
    const matrix = tracker.matrix;
    trail.nodes[2].x = 3;
    const reads = trail.nodes.map((node) => vi.spyOn(node, 'getMatrix'));
    expect([tracker.matrix === matrix, tracker.matrix.m02]).toEqual([true, 3]);
    // `matrix` was read twice above, but the second read finds no dirty level.
    expect(reads.map((read) => read.mock.calls.length)).toEqual([0, 0, 1, 1]);
  });

  it.each([false, true])('tells of each change below the root until it is disposed (static: %s)', (isStatic) => {
    const trail = createChain(3);
    const tracker = new TransformTracker(trail, { isStatic });
    const once = vi.fn(() => tracker.removeListener(once));
    const always = vi.fn();
    tracker.addListener(once);
    tracker.addListener(always);
    tracker.removeListener(() => {});
    for (const node of trail.nodes) {
      node.x = 1;
    }
    tracker.dispose();
    trail.lastNode().x = 2;
    // Of three changes the root's goes unheard, which leaves two; `once` drops out during the
    // first.
    expect([once.mock.calls.length, always.mock.calls.length]).toEqual([1, 2]);
  });
});
