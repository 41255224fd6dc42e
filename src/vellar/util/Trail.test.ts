/*
 * Checks trails, the paths from an ancestor down to a node, and pointers that stand before or
 * after a trail, on one small tree whose nodes have short names. Nodes and trails are turned into
 * those names, so that paths, walks and orders compare as plain text. Two lists of names serve as
 * the reference: render order for trails, nested order for pointer positions. The tree is built
 * anew before every test, which lets tests reorder, share, transform and disable its nodes.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Node from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';
import TrailPointer from '#vellar/util/TrailPointer';

class Mark extends Node {
  override isPainted(): boolean {
    return true;
  }
}

const RENDER_ORDER = ['R', 'A', 'A1', 'A2', 'B', 'B1'];
const NESTED_ORDER = ['<R', '<A', '<A1', 'A1>', '<A2', 'A2>', 'A>', '<B', '<B1', 'B1>', 'B>', 'R>'];

/** R { A { A1, A2 }, B { B1 } }; A2 and B1 are painted. */
let nodes: Record<string, Node>;

beforeEach(() => {
  const [A1, A2, B1] = [new Node(), new Mark(), new Mark()];
  const [A, B] = [new Node({ children: [A1, A2] }), new Node({ children: [B1] })];
  nodes = { R: new Node({ children: [A, B] }), A, A1, A2, B, B1 };
});

const nameOf = (node: Node) => Object.keys(nodes).find((name) => nodes[name] === node)!;
const pathOf = (trail: Trail) => trail.nodes.map(nameOf).join(' ');
/**
 * The first letter names the parent, and the set drops repeats: `R` gives R, `A` gives R A, and
 * `A2` gives R A A2. A name below the first level must therefore start with the name of its
 * parent.
 */
const trailTo = (name: string) => new Trail([...new Set(['R', name[0], name])].map((step) => nodes[step]));

/** "<A" is the position before the trail to A, "A>" the one after it. */
const pointerAt = (text: string) => new TrailPointer(trailTo(text.replace(/[<>]/, '')), text.startsWith('<'));
const positionOf = ({ trail, isBefore }: TrailPointer) =>
  isBefore ? `<${nameOf(trail!.lastNode())}` : `${nameOf(trail!.lastNode())}>`;

/** The last nodes of the trails that a walk visits when it is told to skip what lies under `skipped`. */
function visitsOf(walk: (visit: (trail: Trail) => boolean) => void, skipped?: string): string {
  const names: string[] = [];
  walk((trail) => {
    names.push(nameOf(trail.lastNode()));
    return names.at(-1) === skipped;
  });
  return names.join(' ');
}

describe('Trail', () => {
  it('keeps indices and id in step with its nodes, and its copies apart', () => {
    const { R, A, A2 } = nodes;
    const trail = new Trail();
    expect([trail.toString(), trail.uniqueId, trail.get(0)]).toEqual(['Empty Trail', '', null]);
    expect(trail.addDescendant(A).toString()).toBe(`[Trail  ${A.id}]`);

    const copy = trail.copy();
    trail.addAncestor(R).addDescendant(A2);
    expect([trail.indices, trail.uniqueId]).toEqual([[0, 1], `${R.id}-${A.id}-${A2.id}`]);
    expect([trail.get(-1), trail.get(3), trail.get(-4)]).toEqual([A2, null, null]);
    expect(trail.toDebugString()).toBe(`[Trail 0.1 ${trail.uniqueId}] Mark`);
    expect(trail.removeAncestor().toString()).toBe(`[Trail 1 ${A.id}-${A2.id}]`);
    expect(pathOf(copy)).toBe('A');

    const whole = new Trail(R);
    whole.addDescendantTrail(trail);
    expect([pathOf(whole), whole.indices]).toEqual(['R A A2', [0, 1]]);
    whole.removeDescendantTrail(trail);
    expect([whole.uniqueId, whole.indices]).toEqual([`${R.id}`, []]);
  });

  it('has stale indices after a reordering, until it reindexes, and knows when it is broken', () => {
    const trail = trailTo('A2');
    nodes.R.children = [nodes.B, nodes.A];
    // The trail still holds [0, 1] while a new one gets [1, 1]; equality looks at the nodes and
    // not at the indices.
    expect([trail.areIndicesValid(), trail.equals(trailTo('A2'))]).toEqual([false, true]);
    expect([trail.next(), pathOf(trail.previous()!)]).toEqual([null, 'R A A1']);
    expect([trail.isValid(), trail.areIndicesValid(), trail.indices]).toEqual([true, true, [1, 1]]);
    nodes.A2.detach();
    expect([trail.isValid(), trail.indices]).toEqual([false, [1, -1]]);
  });

  it('cuts and relates trails', () => {
    const trail = trailTo('A2');
    // The second argument leaves out the node itself; a node that is not on the trail gives an
    // empty trail either way.
    const cuts = [
      trail.subtrailTo(nodes.A),
      trail.subtrailTo(nodes.A, true),
      trail.subtrailTo(nodes.B),
      trail.subtrailTo(nodes.B, true),
      trail.slice(-2),
      Trail.sharedTrail(trail, trailTo('A1')),
    ];
    expect(cuts.map(pathOf)).toEqual(['R A', 'R', '', '', 'A A2', 'R A']);
    const extended = (allowSame: boolean) =>
      RENDER_ORDER.filter((name) => trail.isExtensionOf(trailTo(name), allowSame));
    expect(extended(false)).toEqual(['R', 'A']);
    expect(extended(true)).toEqual(['R', 'A', 'A2']);
    expect(RENDER_ORDER.filter((name) => trailTo('A').equals(trailTo(name)))).toEqual(['A']);
  });

  it('steps and compares in render order', () => {
    const names = (step: (trail: Trail) => Trail | null) =>
      RENDER_ORDER.map((name) => step(trailTo(name)))
        .map((trail) => (trail ? nameOf(trail.lastNode()) : '-'))
        .join(' ');
    expect(names((trail) => trail.next())).toBe('A A1 A2 B B1 -');
    expect(names((trail) => trail.previous())).toBe('- R A A1 A2 B');
    expect(names((trail) => trail.nextPainted())).toBe('A2 A2 A2 B1 B1 -');
    expect(names((trail) => trail.previousPainted())).toBe('- - - - A2 A2');
    for (const [i, a] of RENDER_ORDER.entries()) {
      const order = RENDER_ORDER.map((b) => trailTo(a).compare(trailTo(b)));
      expect(order).toEqual(RENDER_ORDER.map((_, j) => Math.sign(i - j)));
    }
  });

  // A skip spares what lies under a trail, not the trail itself. At the start it has no effect:
  // skipping A drops A1 and A2 when walking from R, but not when walking from A.
  it.each([
    ['R', undefined, 'R A A1 A2 B B1'],
    ['R', 'A', 'R A B B1'],
    ['A', 'A', 'A A1 A2'],
    ['B1', undefined, 'B1'],
  ])('walks under %s, skipping %s', (start, skipped, expected) => {
    expect(visitsOf((visit) => trailTo(start).eachTrailUnder(visit), skipped)).toBe(expected);
  });

  // Null stands for the root as a start and for the end of the tree as an end. Excluding the ends
  // therefore drops R for a null start, while B1 stays for a null end. An end before the start
  // gives no visits.
  it.each([
    [null, null, false, 'R A A1 A2 B B1'],
    [null, null, true, 'A A1 A2 B B1'],
    ['A2', 'B1', false, 'A2 B B1'],
    ['A2', 'B1', true, 'B'],
    ['A', 'B', true, 'A1 A2'],
    ['A', 'A', false, 'A'],
    ['A', 'A', true, ''],
    [null, 'R', true, ''],
    ['B', 'A', false, ''],
  ])('walks from %s to %s, ends excluded: %s', (start, end, excludeEnds, expected) => {
    const [from, to] = [start, end].map((name) => (name ? trailTo(name) : null));
    expect(visitsOf((visit) => Trail.eachTrailBetween(from, to, visit, excludeEnds, nodes.R))).toBe(expected);
    expect(visitsOf((visit) => Trail.eachPaintedTrailBetween(from, to, visit, excludeEnds, nodes.R))).toBe(
      expected.match(/A2|B1/g)?.join(' ') ?? '',
    );
  });

  it('ends a walk when a skip passes its end', () => {
    // Skipping under A jumps over A2, so the walk never meets its end and must notice that B lies
    // beyond it.
    expect(visitsOf((visit) => Trail.eachTrailBetween(null, trailTo('A2'), visit, false, nodes.R), 'A')).toBe('R A');
  });

  it('collects every way to a shared node, upwards and downwards', () => {
    const { R, B, A1 } = nodes;
    // A1 now has two parents, and so two trails from R; under B it comes after B1, hence index 1.
    B.addChild(A1);
    const [upwards, downwards]: Trail[][] = [[], []];
    Trail.appendAncestorTrailsWithPredicate(upwards, new Trail(A1), (node) => node === R);
    Trail.appendDescendantTrailsWithPredicate(downwards, new Trail(R), (node) => node === A1);
    for (const trails of [upwards, downwards]) {
      expect(trails.map((trail) => `${pathOf(trail)} ${trail.indices}`)).toEqual(['R A A1 0,0', 'R B A1 1,1']);
    }
  });

  it('is found again by its id, also along an accessible order', () => {
    const { R, A, B1 } = nodes;
    expect(pathOf(Trail.fromUniqueId(R, trailTo('A2').uniqueId))).toBe('R A A2');
    expect(pathOf(Trail.fromUniqueId(R, `0-x-${B1.id}-${A.id}`))).toBe('R A');
    R.accessibleOrder = [null, B1];
    // The accessible order puts B1 right under R though it is no child of R, so the link has no
    // index and gets -1.
    expect(Trail.fromUniqueId(R, `${R.id}-${B1.id}`).indices).toEqual([-1]);
  });

  it('maps between frames', () => {
    const { R, A, A1, B, B1 } = nodes;
    R.x = 100;
    A.scale(2);
    A1.y = 5;
    B.scale(4);
    B1.x = 1;
    const [trail, point] = [trailTo('A1'), new Vector2(1, 1)];
    const xy = ({ x, y }: Vector2) => [x, y];
    // From A1 outwards: y + 5 gives (1, 6), times 2 gives (2, 12), x + 100 gives (102, 12).
    expect(xy(trail.localToGlobalPoint(point))).toEqual([102, 12]);
    expect(xy(trail.parentToGlobalPoint(point))).toEqual([102, 2]);
    expect(xy(trail.getAncestorMatrix().timesVector2(point))).toEqual([2, 12]);
    expect(xy(trail.globalToLocalPoint(new Vector2(102, 12)))).toEqual([1, 1]);
    expect(trail.globalToParentBounds(new Bounds2(102, 2, 104, 6))).toEqual(new Bounds2(1, 1, 2, 3));

    // A shared node is left out, so that it need not have an inverse.
    R.scale(0);
    // The point is (2, 12) in the frame of R, a quarter of that, (0.5, 3), in B, and x - 1 gives
    // (-0.5, 3) in B1.
    expect(xy(trail.getMatrixTo(trailTo('B1')).timesVector2(point))).toEqual([-0.5, 3]);
    // With one step between the frames, the result could be A1's own matrix; changing it must not
    // move the node.
    trail.getMatrixTo(trailTo('A')).setToIdentity();
    expect(A1.y).toBe(5);
  });

  // The topmost disabled node decides. Dispatch starts at the node above it, with -1 for none,
  // while the cursor search starts at the disabled node itself: with A disabled, 0 and 1.
  it.each([
    [[], 2, 2],
    [['A1'], 1, 2],
    [['A'], 0, 1],
    [['R', 'A1'], -1, 0],
  ])('with input disabled on %j, dispatches from %i and looks for a cursor from %i', (disabled, input, cursor) => {
    for (const name of disabled) {
      nodes[name].inputEnabled = false;
    }
    expect([trailTo('A1').getLastInputEnabledIndex(), trailTo('A1').getCursorCheckIndex()]).toEqual([input, cursor]);
  });

  it('is pickable above and below a listener, unless a node on it forbids that', () => {
    const pickable = () => RENDER_ORDER.filter((name) => trailTo(name).isPickable()).join(' ');
    nodes.A.addInputListener({});
    expect(pickable()).toBe('R A A1 A2');
    nodes.A1.visible = false;
    nodes.A2.pickable = false;
    nodes.B1.pickable = true;
    // B is in because B1 below it asks to be picked; A keeps its listener though both its children
    // are out.
    expect(pickable()).toBe('R A B B1');
  });
});

describe('TrailPointer', () => {
  it.each([
    ['nestedForwards', NESTED_ORDER],
    ['nestedBackwards', NESTED_ORDER.slice().reverse()],
  ] as const)('passes every position with %s, and then leaves the tree', (step, expected) => {
    const pointer = pointerAt(expected[0]);
    const positions = [positionOf(pointer)];
    // A step moves the pointer itself; the one that leaves the tree returns a falsy value and
    // leaves no trail.
    while (pointer[step]()) {
      positions.push(positionOf(pointer));
    }
    expect([positions, pointer.hasTrail()]).toEqual([expected, false]);
  });

  it('compares all positions in both orders', () => {
    // In render order the place after a node comes before its children, so `A>` and `<A1` both
    // rank 2 and compare as equal.
    const renderRank = (text: string) => RENDER_ORDER.indexOf(text.replace(/[<>]/, '')) + Number(text.endsWith('>'));
    for (const [i, a] of NESTED_ORDER.entries()) {
      for (const [j, b] of NESTED_ORDER.entries()) {
        expect(pointerAt(a).compareNested(pointerAt(b)), `${a} ${b}`).toBe(Math.sign(i - j));
        expect(pointerAt(a).compareRender(pointerAt(b)), `${a} ${b}`).toBe(Math.sign(renderRank(a) - renderRank(b)));
      }
    }
  });

  // A skip at `<A` goes straight to `A>`. That is visited even though it lies beyond the end
  // `<A2`, and the walk stops there.
  it.each([
    ['<A', '<A2', false, null, '<A <A1 A1> <A2'],
    ['<A', '<A2', true, null, '<A1 A1>'],
    ['<A', '<A2', false, '<A', '<A A>'],
    ['A2>', 'B>', false, '<B', 'A2> A> <B B>'],
    ['R>', 'R>', false, null, 'R>'],
    ['R>', 'R>', true, null, ''],
  ])('walks from %s to %s, ends excluded: %s, skipping at %s', (start, end, excludeEnds, skipped, expected) => {
    const pointer = pointerAt(start);
    const positions: string[] = [];
    const visit = (current: TrailPointer) => {
      positions.push(positionOf(current));
      return positions.at(-1) === skipped;
    };
    pointer.depthFirstUntil(pointerAt(end), visit, excludeEnds);
    // The pointer on which the walk was called must still stand at the start.
    expect([positions.join(' '), positionOf(pointer)]).toEqual([expected, start]);
  });
});
