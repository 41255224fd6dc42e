// Finds the topmost node under a point. Each node has a picker, which knows whether anything in its subtree wants
// input and within which box a pointer can hit it, so that a search passes most subtrees by one flag or one box.
//
// A search is inclusive from the first node on that has a listener or is pickable: below it, all content counts.
// Above such nodes it is exclusive, and enters only the subtrees that hold one.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type Node from '#vellar/nodes/Node';
import type { PointerArea } from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

// The mode of a search is the kind of pointer, plus `INCLUSIVE` once it is that.
const INCLUSIVE = 1;
const MOUSE = 2;
const TOUCH = 4;

class Picker {
  readonly node: Node;

  /** Nothing in the subtree can be hit: the node is hidden or not pickable. */
  selfPruned = false;

  /** The node has a listener or is pickable. */
  selfInclusive = false;

  /** An exclusive search skips the subtree. */
  subtreePrunable = true;

  /** The node's listeners, one if it is pickable, and one for each child that is not prunable. */
  subtreePickableCount = 0;

  private pickableChildCount = 0;

  // By mode, where the subtree can be hit, in the parent's frame; and one bit for each mode whose box is valid.
  private hitBounds: Bounds2[] | null = null;
  private validModes = 0;

  private localPoint: Vector2 | null = null;

  constructor(node: Node) {
    this.node = node;
  }

  /** The trail down to the topmost node at a point of the parent's frame. Without a kind of pointer, no area counts. */
  hitTest(point: Vector2, useMouse: boolean, useTouch: boolean): Trail | null {
    const trail = this.search(point, useMouse ? MOUSE : useTouch ? TOUCH : 0);
    vellarLog?.hitTest?.(`${point} hits ${trail?.toDebugString() ?? 'nothing'}`);
    return trail;
  }

  /** After the node's content, transform, clip area or a pointer area changed. */
  invalidate(): void {
    // A valid box of a parent that holds one of ours has made that one valid.
    if (this.validModes !== 0) {
      this.validModes = 0;
      for (const parent of this.node._parents) {
        parent._picker.invalidate();
      }
    }
  }

  onInsertChild(child: Node): void {
    this.onChildChange(child._picker.subtreePrunable ? 0 : 1);
  }

  onRemoveChild(child: Node): void {
    this.onChildChange(child._picker.subtreePrunable ? 0 : -1);
  }

  /** After the node's visibility, pickability or input listeners changed. */
  onPickabilityChange(): void {
    const { node, selfPruned, selfInclusive, subtreePrunable } = this;
    const ownCount = node._inputListeners.length + (node._pickable === true ? 1 : 0);

    this.selfPruned = node._pickable === false || !node._visible;
    this.selfInclusive = ownCount > 0;
    this.subtreePickableCount = ownCount + this.pickableChildCount;
    this.subtreePrunable = this.selfPruned || this.subtreePickableCount === 0;

    const countChange = Number(subtreePrunable) - Number(this.subtreePrunable);
    if (countChange !== 0 || selfPruned !== this.selfPruned || selfInclusive !== this.selfInclusive) {
      for (const parent of node._parents) {
        parent._picker.onChildChange(countChange);
      }
    }
  }

  /** A child came or went, or takes part in other searches than before. */
  private onChildChange(countChange: number): void {
    this.invalidate();
    if (countChange !== 0) {
      this.pickableChildCount += countChange;
      this.onPickabilityChange();
    }
  }

  private search(point: Vector2, parentMode: number): Trail | null {
    const { node } = this;
    if (this.isSkippedBy(parentMode)) {
      return null;
    }
    const mode = this.modeBelow(parentMode);
    const bounds = mode & (MOUSE | TOUCH) ? this.getHitBounds(mode) : node.getBounds();

    // A node that is scaled to nothing has no local point.
    if (!bounds.containsPoint(point) || node.getMatrix().getDeterminant() === 0) {
      return null;
    }
    this.localPoint ??= new Vector2(0, 0);
    const localPoint = node.getTransform().getInverse().multiplyVector2(this.localPoint.set(point));
    if (node._clipArea && !node._clipArea.containsPoint(localPoint)) {
      return null;
    }

    for (let i = node._children.length - 1; i >= 0; i--) {
      const trail = node._children[i]._picker.search(localPoint, mode);
      if (trail) {
        return trail.addAncestor(node, i);
      }
    }
    return this.hitsSelf(localPoint, mode) ? new Trail(node) : null;
  }

  private hitsSelf(point: Vector2, mode: number): boolean {
    const { node } = this;
    const area = this.areaFor(mode);
    return area
      ? area.containsPoint(point)
      : node.getSelfBounds().containsPoint(point) && node.containsPointSelf(point);
  }

  private getHitBounds(mode: number): Bounds2 {
    this.hitBounds ??= [];
    this.hitBounds[mode] ??= Bounds2.NOTHING.copy();
    const bounds = this.hitBounds[mode];
    if (!(this.validModes & (1 << mode))) {
      // First, so that a change made meanwhile by a listener of self bounds is not lost.
      this.validModes |= 1 << mode;
      this.computeHitBounds(bounds, mode);
    }
    return bounds;
  }

  private computeHitBounds(bounds: Bounds2, mode: number): void {
    const { node } = this;
    bounds.set(node.getSelfBounds());
    for (const { _picker: child } of node._children) {
      if (!child.isSkippedBy(mode)) {
        bounds.includeBounds(child.getHitBounds(child.modeBelow(mode)));
      }
    }

    const area = this.areaFor(mode);
    if (area) {
      bounds.includeBounds(area instanceof Bounds2 ? area : area.bounds);
    }
    if (node._clipArea) {
      bounds.constrainBounds(node._clipArea.bounds);
    }
    bounds.transform(node.getMatrix());
  }

  private isSkippedBy(parentMode: number): boolean {
    return parentMode & INCLUSIVE ? this.selfPruned : this.subtreePrunable;
  }

  private modeBelow(parentMode: number): number {
    return this.selfInclusive ? parentMode | INCLUSIVE : parentMode;
  }

  private areaFor(mode: number): PointerArea | null {
    return mode & MOUSE ? this.node._mouseArea : mode & TOUCH ? this.node._touchArea : null;
  }
}

vellar.register('Picker', Picker);
export default Picker;
