// A position just before or just after a trail. In nested order the two positions of a trail enclose those of its
// descendants, like an opening and a closing tag; in render order, after a trail is the same as before the next one.
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

/**
 * Called by a walk with an object that the walk goes on changing. A true result skips the descendants of the trail
 * that was just entered.
 */
export type Visitor<T> = (current: T) => unknown;

class TrailPointer {
  /** Edited in place by every step. Null once a step has left the tree; the pointer is then of no further use. */
  trail: Trail | null;

  isBefore: boolean;

  constructor(trail: Trail, isBefore: boolean) {
    this.trail = trail;
    this.isBefore = isBefore;
  }

  copy(): TrailPointer {
    return new TrailPointer(this.trail!.copy(), this.isBefore);
  }

  get isAfter(): boolean {
    return !this.isBefore;
  }

  setBefore(isBefore: boolean): this {
    this.isBefore = isBefore;
    return this;
  }

  hasTrail(): boolean {
    return this.trail !== null;
  }

  /** The same render position, named by the trail on its other side; null at the ends of the tree. */
  getRenderSwappedPointer(): TrailPointer | null {
    const neighbor = this.isBefore ? this.trail!.previous() : this.trail!.next();
    return neighbor && new TrailPointer(neighbor, !this.isBefore);
  }

  getRenderBeforePointer(): TrailPointer | null {
    return this.isBefore ? this : this.getRenderSwappedPointer();
  }

  getRenderAfterPointer(): TrailPointer | null {
    return this.isAfter ? this : this.getRenderSwappedPointer();
  }

  compareRender(other: TrailPointer): number {
    const a = this.getRenderBeforePointer()?.trail;
    const b = other.getRenderBeforePointer()?.trail;
    // The position after the last trail is before nothing, and comes last.
    return a && b ? a.compare(b) : Number(!a) - Number(!b);
  }

  equalsRender(other: TrailPointer): boolean {
    return this.compareRender(other) === 0;
  }

  compareNested(other: TrailPointer): number {
    return TrailPointer.compareNested(this.trail!, this.isBefore, other.trail!, other.isBefore);
  }

  equalsNested(other: TrailPointer): boolean {
    return this.compareNested(other) === 0;
  }

  /** Steps to the next position in nested order; null past the end. The trail's indices must be current. */
  nestedForwards(): this | null {
    return this.step(1);
  }

  /** The mirror image of `nestedForwards`. */
  nestedBackwards(): this | null {
    return this.step(-1);
  }

  /** Visits every position from here to `end` in nested order. Neither pointer moves; both are reindexed. */
  depthFirstUntil(end: TrailPointer, visit: Visitor<TrailPointer>, excludeEndpoints = false): void {
    this.trail!.reindex();
    end.trail!.reindex();
    const pointer = this.copy();
    if (excludeEndpoints) {
      pointer.nestedForwards();
    }
    while (pointer.hasTrail() && pointer.compareNested(end) < 0) {
      if (visit(pointer) && pointer.isBefore) {
        pointer.setBefore(false);
      } else {
        pointer.nestedForwards();
      }
    }
    if (!excludeEndpoints) {
      visit(pointer);
    }
  }

  /** Visits each trail that is entered on the way to `end`. The answer for the starting trail skips nothing. */
  eachTrailBetween(end: TrailPointer, visit: Visitor<Trail>): void {
    if (this.isBefore) {
      visit(this.trail!);
    }
    this.depthFirstUntil(end, (pointer) => pointer.isBefore && visit(pointer.trail!), true);
  }

  eachNodeBetween(end: TrailPointer, visit: Visitor<Node>): void {
    this.eachTrailBetween(end, (trail) => visit(trail.lastNode()));
  }

  /** "[before Trail 0.2 1-4-9]" */
  toString(): string {
    return `[${this.isBefore ? 'before' : 'after'} ${this.trail!.toString().slice(1)}`;
  }

  /** -1, 0 or 1 in nested order. */
  static compareNested(a: Trail, isBeforeA: boolean, b: Trail, isBeforeB: boolean): number {
    const order = a.compare(b);
    if (order === 0) {
      return Number(isBeforeB) - Number(isBeforeA);
    }
    if (a.isExtensionOf(b)) {
      return isBeforeB ? 1 : -1;
    }
    if (b.isExtensionOf(a)) {
      return isBeforeA ? -1 : 1;
    }
    return order;
  }

  /** At the near side of a node a step goes in among its children, at the far side on to its sibling or parent. */
  private step(direction: 1 | -1): this | null {
    const trail = this.trail!;
    const isForwards = direction > 0;
    let index: number;
    if (this.isBefore === isForwards) {
      index = isForwards ? 0 : trail.lastNode()._children.length - 1;
    } else if (trail.length > 1) {
      index = trail.indices[trail.indices.length - 1] + direction;
      trail.removeDescendant();
    } else {
      this.trail = null;
      return null;
    }

    const child: Node | undefined = trail.lastNode()._children[index];
    if (child) {
      trail.addDescendant(child, index);
    }
    return this.setBefore(child ? isForwards : !isForwards);
  }
}

vellar.register('TrailPointer', TrailPointer);
export default TrailPointer;
