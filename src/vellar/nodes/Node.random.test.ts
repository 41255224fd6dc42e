// Changes a graph with shared nodes at random, and compares all that nodes keep up to date step by step with a plain
// recount. Bounds are read at one node after each step, so that the rest stays stale in ever new ways.
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import BoxNode from '#tests/support/BoxNode';
import seededRandom, { type SeededRandom } from '#tests/support/seededRandom';
import type Node from '#vellar/nodes/Node';
import RendererSummary from '#vellar/util/RendererSummary';

/**
 * Each seed is a test of its own, so a failure names the sequence that reproduces it.
 */
const SEEDS = Array.from({ length: 8 }, (_, index) => index + 1);
const STEPS = 1000;
const NODE_COUNT = 12;
const PROBES = 40;

/**
 * Keeps, beside the real node, what the recount needs to know by itself: the local bounds that
 * were forced on the node, and the bounds that its listener last saw.
 */
class ModelNode extends BoxNode {
  /**
   * `declare` only narrows the type. A real field would be initialized after the base constructor
   * and replace the list of children.
   */
  declare _children: ModelNode[];
  override: Bounds2 | null = null;

  /** Its bounds when its listener was last called; null while it has no listener. */
  heardBounds: Bounds2 | null = null;

  readonly listener = () => {
    // A copy, so that what was heard cannot change along with the node's own bounds.
    this.heardBounds = this.bounds.copy();
  };
}

/**
 * Starts from `NOTHING`, so a node without children gets empty bounds and not an error.
 */
const unite = (boxes: Bounds2[]) => boxes.reduce((union, box) => union.union(box), Bounds2.NOTHING);
const clipped = (box: Bounds2, clip?: Bounds2) => (clip ? box.intersection(clip) : box);

/**
 * Forced local bounds win over everything, the clip area included. Otherwise the own box is united
 * with the children's bounds, and the clip is applied last.
 */
function plainLocalBounds(node: ModelNode): Bounds2 {
  return node.override ?? clipped(unite([node.box, ...node._children.map(plainBounds)]), node.clipArea?.bounds);
}

/**
 * With `transformBounds` under a turned matrix, every box of the subtree is mapped once by its
 * whole matrix, which is tighter than boxing level by level. A square of side 2 turned twice by 45
 * degrees keeps side 2, where boxing after each turn gives 4. On this path only the clip area of
 * `node` itself counts, and forced local bounds are passed over.
 */
function plainBounds(node: ModelNode): Bounds2 {
  const exact = (each: ModelNode, matrix: Matrix3): Bounds2 =>
    unite([each.box.transformed(matrix), ...each._children.map((c) => exact(c, matrix.timesMatrix(c.matrix)))]);
  return node.transformBounds && !node.matrix.isAxisAligned()
    ? clipped(exact(node, node.matrix), node.clipArea?.getBoundsWithTransform(node.matrix))
    : plainLocalBounds(node).transformed(node.matrix);
}

const isOpen = (node: Node) => node.visible && node.pickable !== false;
const isInclusive = (node: Node) => node.pickable === true || node.inputListeners.length > 0;
/**
 * An open node without listeners still wants input if some open descendant does; a closed node
 * shuts off its whole subtree.
 */
const wantsInput = (node: Node): boolean => isOpen(node) && (isInclusive(node) || node.children.some(wantsInput));

/**
 * Returns the ids from `node` down to the node that is hit, or undefined. `point` is in the frame
 * of the parent. Once an ancestor is inclusive, a node only has to be open and needs no listener
 * of its own. A matrix with determinant 0 has no inverse, so such a node cannot be hit.
 */
function plainHit(node: ModelNode, point: Vector2, type: string | null, inclusive: boolean): number[] | undefined {
  if (!(inclusive ? isOpen(node) : wantsInput(node)) || node.matrix.getDeterminant() === 0) {
    return undefined;
  }
  const local = node.matrix.inverted().timesVector2(point);
  // The bounds are consulted only without a pointer type, since a mouse or touch area may reach
  // beyond them. The comparison with false lets a node without a clip area pass.
  if (node.clipArea?.containsPoint(local) === false || (type === null && !plainBounds(node).containsPoint(point))) {
    return undefined;
  }
  // Later children lie in front and are asked first. The list is copied because `reverse` works in
  // place and would reorder the real children.
  for (const child of [...node._children].reverse()) {
    const below = plainHit(child, local, type, inclusive || isInclusive(node));
    if (below) {
      return [node.id, ...below];
    }
  }
  // An area takes the place of the box and does not add to it, so it can also make the node
  // smaller for that pointer.
  const area = type === 'mouse' ? node.mouseArea : type === 'touch' ? node.touchArea : null;
  return (area ?? node.box).containsPoint(local) ? [node.id] : undefined;
}

function plainSummary(node: Node): number {
  const own = RendererSummary.summaryBitmaskForNodeSelf(node) & RendererSummary.bitmaskAll;
  // A bit survives only if every node below has it too: 3 & 2 leaves 2.
  return node.children.reduce((bits, child) => bits & plainSummary(child), own);
}

/**
 * One for the own listener, one for a maximum width, and one for each child with a count above 0,
 * however high that count is.
 */
function plainWatchCount(node: ModelNode): number {
  const watchedChildren = node._children.filter((child) => plainWatchCount(child) > 0);
  return Number(node.heardBounds !== null) + Number(node.maxWidth !== null) + watchedChildren.length;
}

function changesFor(nodes: ModelNode[], random: SeededRandom): ((node: ModelNode) => unknown)[] {
  // Few and whole numbers, so that the sides of boxes often coincide.
  const sides = (): [number, number, number, number] => [
    random.integer(-4, 0),
    random.integer(-4, 0),
    random.integer(0, 4),
    random.integer(0, 4),
  ];
  const box = () => new Bounds2(...sides());
  const rarely = <T>(value: T) => (random.chance(0.3) ? value : null);
  const area = () => rarely(random.pick([box(), Shape.circle(0, 0, 5)]));
  const inputListeners = [{}, {}];

  // The changes are drawn with equal chance, and some do nothing on a given node. Where the model
  // must know a value too, `Object.assign` stores it and hands it on in the same expression. The
  // box from Infinity to -Infinity is an empty one.
  return [
    (node) => node.setChildren(nodes.filter((n) => random.chance(node.hasChild(n) ? 0.8 : 0.2) && fits(node, n))),
    (node) => nodes.filter((n) => random.chance(0.2) && node.canAddChild(n)).map((n) => node.insertChild(0, n)),
    (node) => node.removeChildAt(random.integer(0, 3)),
    (node) => node.moveToFront(),
    (node) => node.setX(random.integer(-3, 3)),
    (node) => node.setY(random.integer(-3, 3)),
    (node) => node.setMatrix(random.pick([Matrix3.identity(), Matrix3.scaling(-1, 2), Matrix3.rotation2(1)])),
    (node) => random.chance(0.1) && node.scale(0),
    (node) => node.setBox(...sides()),
    (node) => node.setBox(Infinity, Infinity, -Infinity, -Infinity),
    (node) => node.invalidateSelf(Object.assign(node, { box: box() }).box),
    (node) => node.setLocalBounds(Object.assign(node, { override: rarely(box()) }).override),
    (node) => node.setClipArea(rarely(Shape.circle(1, 0, 4))),
    (node) => node.setTransformBounds(random.chance(0.5)),
    (node) => node.setMaxWidth(rarely(6)),
    (node) => node.setVisible(random.chance(0.8)),
    (node) => node.setPickable(random.pick([null, null, null, true, false])),
    (node) => node.setInputListeners(inputListeners.filter(() => random.chance(0.2))),
    (node) => node.setMouseArea(area()),
    (node) => node.setTouchArea(area()),
    (node) => node.setRendererBitmask(random.pick([1, 2, 3, 15])),
    (node) => node.mutate({ renderer: rarely('svg'), layerSplit: random.chance(0.1) }),
    (node) => {
      // Taken off first, so that the listener is never registered twice. The current bounds are
      // stored at once, because the listener hears only of later changes.
      node.off('bounds', node.listener);
      node.heardBounds = rarely(node)?.bounds.copy() ?? null;
      return node.heardBounds && node.on('bounds', node.listener);
    },
    // While bounds are validated, a listener moves another node or reads its bounds.
    (node) => {
      const other = random.pick(nodes);
      const meddle = () => {
        // Removes itself before it acts, so that a validation it sets off cannot call it again.
        node.off('selfBounds', meddle);
        return random.chance(0.5) ? other.setX(random.integer(-3, 3)) : other.validateBounds();
      };
      node.on('selfBounds', meddle);
      node.setBox(...sides());
      random.pick(nodes).validateBounds();
      // The node validated above may not have reached this one, and the listener must not live on
      // into a later step.
      node.off('selfBounds', meddle);
    },
  ];
}

/**
 * A present child passes without a question, because `canAddChild` is about new ones. Leaving out
 * nodes that cannot be added keeps the graph free of loops, on which the recount would never end.
 */
const fits = (parent: Node, child: Node) => parent.hasChild(child) || parent.canAddChild(child);

/**
 * The changes and the check draw from the same generator, so a check that draws more numbers also
 * alters the changes that follow. The node checked is picked apart from the node changed.
 */
function run(seed: number, check: (node: ModelNode, random: SeededRandom, nodes: ModelNode[]) => void): void {
  const random = seededRandom(seed);
  const nodes = Array.from({ length: NODE_COUNT }, () => new ModelNode(0, 0, 2, 2));
  const changes = changesFor(nodes, random);
  for (let step = 0; step < STEPS; step++) {
    random.pick(changes)(random.pick(nodes));
    check(random.pick(nodes), random, nodes);
  }
}

test.each(SEEDS)('bounds are exactly those of a recount (seed %d)', (seed) => {
  run(seed, (node) => {
    const kept = [node.bounds, node.localBounds, node.childBounds];
    const recounted = [plainBounds(node), plainLocalBounds(node), unite(node._children.map(plainBounds))];
    expect(kept.join()).toBe(recounted.join());
  });
});

test.each(SEEDS)('after the watched pass, every bounds listener knows the true bounds (seed %d)', (seed) => {
  run(seed, (node) => {
    expect(node._boundsEventCount).toBe(plainWatchCount(node));
    node.validateWatchedBounds();
    const subtree = node.getSubtreeNodes() as ModelNode[];
    // A node without a listener yields undefined here, not false, and is left out.
    const uninformed = subtree.filter((each) => each.heardBounds?.equalsEpsilon(plainBounds(each), 1e-9) === false);
    expect(uninformed.join()).toBe('');
  });
});

test.each(SEEDS)('summaries hold what holds for every node of the subtree (seed %d)', (seed) => {
  run(seed, (node) => expect(node._rendererSummary.bitmask).toBe(plainSummary(node)));
});

test.each(SEEDS)('hit tests agree with a search of the whole subtree (seed %d)', (seed) => {
  let hits = 0;
  run(seed, (_, random, nodes) => {
    // A box that should have gone stale shows only where it was valid, and only at some points.
    for (let probe = 0; probe < PROBES; probe++) {
      const node = random.pick(nodes);
      const point = new Vector2(random.number(-7, 7), random.number(-7, 7));
      const type = random.pick(['mouse', 'mouse', 'touch', null]);
      const found = node.trailUnderPointer({ point, type })?.nodes.map(({ id }) => id);
      const expected = plainHit(node, point, type, false);
      if (found || expected) {
        // Compared as text, so that a hit found by one side only fails as well.
        expect(`${found}`).toBe(`${expected}`);
        hits++;
      }
    }
  });
  // Two misses agree without proving anything, so enough probes must have hit.
  expect(hits).toBeGreaterThan(STEPS / 2);
});
