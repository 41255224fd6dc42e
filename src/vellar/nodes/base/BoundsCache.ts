// The four boxes of one node, and which of them are stale. A change only marks the node and, up to the first one that
// is marked already, its ancestors; the next read recomputes what is marked and announces what changed.
//
// Listeners run in the middle of this, and may read or change any node. So every step clears its mark and stores its
// box before it calls them, and validation goes on until no mark is left.
import Bounds2 from '#mox/Bounds2';
import { includeExactBounds } from '#vellar/nodes/base/subtreeBounds';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

// The marks. Each box derives from those before it.
const SELF = 1;
const CHILDREN = 2;
const LOCAL = 4;
const PARENT = 8;

// A smaller change is stored but not announced, or layouts would chase their own rounding errors.
const EVENT_TOLERANCE = 1e-13;

// Smaller: a long chain of nodes that follow one another is taken for a loop. Larger: a true loop freezes the page.
const MAX_ROUNDS = 10_000;

// Holds a box from its computation until it is stored; no listener runs in between.
const scratch = Bounds2.NOTHING.copy();

class BoundsCache {
  readonly selfBounds = Bounds2.NOTHING.copy();
  readonly childBounds = Bounds2.NOTHING.copy();
  readonly localBounds = Bounds2.NOTHING.copy();
  readonly bounds = Bounds2.NOTHING.copy();
  isOverridden = false;

  private readonly node: Node;
  private marks = SELF | CHILDREN | LOCAL | PARENT;

  // The children that were marked since `childBounds` was stored: it only has to grow by their boxes. Null when it
  // may have to shrink, and so is united anew from all children.
  private changedChildren: Node[] | null = null;

  constructor(node: Node) {
    this.node = node;
  }

  invalidate(): void {
    this.mark(LOCAL | PARENT);
  }

  invalidateSelf(): void {
    this.mark(SELF | LOCAL | PARENT);
  }

  invalidateChildren(): void {
    this.changedChildren = null;
    this.mark(CHILDREN | LOCAL | PARENT);
  }

  /** For a child that is new or was just marked. */
  invalidateChild(child: Node): void {
    // While nobody reads this node, the same children come again and again.
    if (this.changedChildren !== null && this.changedChildren.push(child) > this.node._children.length) {
      this.changedChildren = null;
    }
    this.mark(CHILDREN | LOCAL | PARENT);
  }

  setSelfBounds(bounds: Bounds2): void {
    this.marks &= ~SELF;
    if (!bounds.equals(this.selfBounds)) {
      this.selfBounds.set(bounds);
      this.invalidate();
      this.node._picker.invalidate();
      this.node.trigger('selfBounds');
    }
  }

  setOverride(bounds: Bounds2 | null): void {
    const wasOverridden = this.isOverridden;
    this.isOverridden = bounds !== null;
    if (bounds !== null && !bounds.equals(this.localBounds)) {
      this.localBounds.set(bounds);
      this.invalidate();
    }
    if (this.isOverridden !== wasOverridden) {
      this.invalidate();
      this.node.trigger('localBoundsOverride', this.isOverridden);
    }
  }

  /** Whether there was anything to do. */
  validate(): boolean {
    let rounds = 0;
    while (this.marks !== 0) {
      checkRounds(++rounds, this.node);
      if (this.marks & SELF) {
        this.validateSelfBounds();
      } else if (this.marks & CHILDREN) {
        this.validateChildBounds();
      } else if (this.marks & LOCAL) {
        this.validateLocalBounds();
      } else {
        this.validateParentBounds();
      }
    }
    return rounds > 0;
  }

  validateSelfBounds(): boolean {
    if (!(this.marks & SELF)) {
      return false;
    }
    const changed = this.node.updateSelfBounds();
    this.marks &= ~SELF;
    if (changed) {
      this.node.trigger('selfBounds');
    }
    return true;
  }

  /** A listener may mark a node that a scan has passed, so this scans until nothing is found. */
  validateWatched(): void {
    for (let rounds = 1; this.scanWatched(); rounds++) {
      checkRounds(rounds, this.node);
    }
  }

  /** Validates the watched nodes of the subtree, once. Whether any was stale. */
  scanWatched(): boolean {
    if (this.node._boundsEventSelfCount > 0) {
      return this.validate();
    }
    let found = false;
    if (this.node._boundsEventCount > 0 && this.marks & CHILDREN) {
      for (const child of this.changedChildren ?? this.node._children) {
        found = (child._boundsEventCount > 0 && child.watchedBoundsScan()) || found;
      }
    }
    return found;
  }

  private mark(marks: number): void {
    const wasValid = this.marks === 0;
    this.marks |= marks;
    if (wasValid) {
      for (const parent of this.node._parents) {
        parent._boundsCache?.invalidateChild(this.node);
      }
    }
  }

  private validateChildBounds(): void {
    const { changedChildren } = this;
    const children = changedChildren ?? this.node._children;

    // Only a round in which every child is valid already, so that no listener runs, can trust the boxes it sees.
    let wasStale = false;
    for (let i = children.length - 1; i >= 0; i--) {
      wasStale = children[i]?.validateBounds() || wasStale;
    }
    if (wasStale) {
      return;
    }

    scratch.set(changedChildren === null ? Bounds2.NOTHING : this.childBounds);
    for (const child of children) {
      scratch.includeBounds(child._boundsCache!.bounds);
    }
    this.changedChildren = emptied(changedChildren);
    this.marks &= ~CHILDREN;
    this.store(this.childBounds, 'childBounds');
  }

  private validateLocalBounds(): void {
    const { node } = this;
    this.marks &= ~LOCAL;
    if (this.isOverridden) {
      return;
    }
    const clipBounds = node._clipArea?.bounds;
    scratch.set(this.selfBounds).includeBounds(this.childBounds);
    if (clipBounds) {
      scratch.constrainBounds(clipBounds);
    }
    this.store(this.localBounds, 'localBounds');
    node.updateMaxDimension(this.localBounds);
  }

  private validateParentBounds(): void {
    const { node } = this;
    const matrix = node.getMatrix();
    if (node.getTransformBounds() && !matrix.isAxisAligned()) {
      const exact = includeExactBounds(node, matrix, Bounds2.NOTHING.copy());
      scratch.set(node._clipArea ? exact.constrainBounds(node._clipArea.getBoundsWithTransform(matrix)) : exact);
    } else {
      scratch.set(this.localBounds).transform(matrix);
    }
    for (const parent of node._parents) {
      parent._boundsCache?.onChildBoundsChange(this.bounds, scratch);
    }
    this.marks &= ~PARENT;
    this.store(this.bounds, 'bounds');
    vellarLog?.bounds?.(`${node} ${this.bounds}`);
  }

  /** The union can only shrink at a side that the child reached before and reaches no longer. */
  private onChildBoundsChange(before: Bounds2, after: Bounds2): void {
    const union = this.childBounds;
    const keepsEverySide =
      (before.minX > union.minX || after.minX <= union.minX) &&
      (before.minY > union.minY || after.minY <= union.minY) &&
      (before.maxX < union.maxX || after.maxX >= union.maxX) &&
      (before.maxY < union.maxY || after.maxY >= union.maxY);
    if (!keepsEverySide) {
      this.changedChildren = null;
    }
  }

  private store(box: Bounds2, event: 'childBounds' | 'localBounds' | 'bounds'): void {
    const isNoticeable = this.node._boundsEventSelfCount > 0 && !scratch.equalsEpsilon(box, EVENT_TOLERANCE);
    box.set(scratch);
    if (isNoticeable) {
      this.node.trigger(event);
    }
  }
}

/** Popping keeps the list's storage for the next frame, which setting its length to 0 does not. */
function emptied(list: Node[] | null): Node[] {
  while (list?.pop()) {}
  return list ?? [];
}

function checkRounds(rounds: number, node: Node): void {
  if (rounds > MAX_ROUNDS) {
    throw new Error(`The bounds of ${node} do not settle: a bounds listener must stop changing what it listens to`);
  }
}

vellar.register('BoundsCache', BoundsCache);
export default BoundsCache;
