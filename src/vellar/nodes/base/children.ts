// How a node's list of children changes. `link` and `unlink` keep everything in step that a parent knows of its
// subtree; the other operations reach them through the node, which may be a leaf that refuses.
import { clamp } from '#mox/scalars';
import keepFocus from '#vellar/accessibility/keepFocus';
import type Node from '#vellar/nodes/Node';
import RendererSummary from '#vellar/util/RendererSummary';

/** Puts a node that is not yet a child at `wantedIndex`, or at the nearer end of the list. */
export function link(parent: Node, child: Node, wantedIndex: number): void {
  refuseCircle(parent, child);
  const index = clamp(wantedIndex, 0, parent._children.length);

  parent._picker.onInsertChild(child);
  parent.changeBoundsEventCount(child._boundsEventCount > 0 ? 1 : 0);
  parent._rendererSummary.summaryChange(RendererSummary.bitmaskAll, child._rendererSummary.bitmask);

  child._parents.push(parent);
  parent._children.splice(index, 0, child);
  parent._boundsCache?.invalidateChild(child);

  if (!child._rendererSummary.isNotAccessible()) {
    parent.onAccessibleAddChild(child);
  }
  parent.trigger('childInserted', child, index);
}

export function unlink(parent: Node, child: Node, index: number): void {
  child._isGettingRemovedFromParent = true;
  if (child._rendererSummary.isNotAccessible()) {
    cutLink(parent, child, index);
  } else {
    // Around both, so that a listener of "blur" finds the child gone, and not half gone.
    keepFocus(() => {
      parent.onAccessibleRemoveChild(child);
      cutLink(parent, child, index);
    });
  }
  parent.trigger('childRemoved', child, index);
}

function cutLink(parent: Node, child: Node, index: number): void {
  parent._picker.onRemoveChild(child);
  parent.changeBoundsEventCount(child._boundsEventCount > 0 ? -1 : 0);
  parent._rendererSummary.summaryChange(child._rendererSummary.bitmask, RendererSummary.bitmaskAll);

  child._parents.splice(child._parents.indexOf(parent), 1);
  parent._children.splice(index, 1);
  child._isGettingRemovedFromParent = false;
  parent.invalidateChildBounds();
}

/** Removes, then reorders, then inserts: a child that stays is never unlinked. */
export function setChildren(parent: Node, children: readonly Node[]): void {
  const wanted = new Set(children);
  for (const child of wanted) {
    refuseCircle(parent, child);
  }

  const leaving = parent._children.filter((child) => !wanted.has(child)).reverse();
  for (const child of leaving) {
    parent.removeChildWithIndex(child, parent._children.lastIndexOf(child), true);
  }
  let changed = reorder(parent, wanted) || leaving.length > 0;

  [...wanted].forEach((child, index) => {
    if (!parent.hasChild(child)) {
      parent.insertChild(index, child, true);
      changed = true;
    }
  });
  if (changed) {
    parent.trigger('childrenChanged');
  }
}

export function moveChild(parent: Node, child: Node, wantedIndex: number): void {
  const from = parent.indexOfChild(child);
  const to = clamp(wantedIndex, 0, parent._children.length - 1);
  if (from >= 0 && from !== to) {
    parent._children.splice(from, 1);
    parent._children.splice(to, 0, child);
    announceReordering(parent, Math.min(from, to), Math.max(from, to));
    parent.trigger('childrenChanged');
  }
}

export function replaceChild(parent: Node, oldChild: Node, newChild: Node): void {
  if (!parent.hasChild(oldChild) || parent.hasChild(newChild)) {
    return;
  }
  refuseCircle(parent, newChild);
  const index = parent.indexOfChild(oldChild);
  const hadFocus = oldChild.focused;

  parent.removeChild(oldChild, true).insertChild(index, newChild, true).trigger('childrenChanged');
  if (hadFocus && newChild.focusable) {
    newChild.focus();
  }
}

/** Whether `child` is `parent` itself or one of its ancestors. */
export function wouldCloseCircle(parent: Node, child: Node): boolean {
  if (!child.hasChildren() || !parent.hasParent()) {
    return child === parent;
  }
  const lineage = new Set([parent]);
  for (const node of lineage) {
    for (const ancestor of node._parents) {
      lineage.add(ancestor);
    }
  }
  return lineage.has(child);
}

function refuseCircle(parent: Node, child: Node): void {
  if (wouldCloseCircle(parent, child)) {
    throw new Error(`${child} would be its own descendant under ${parent}: ask canAddChild first`);
  }
}

/** Brings the present children into the order of `wanted`. Whether any moved. */
function reorder(parent: Node, wanted: ReadonlySet<Node>): boolean {
  const children = parent._children;
  // A listener of the removals may have added children that are not wanted: they go last.
  const ordered = [...wanted]
    .filter((child) => parent.hasChild(child))
    .concat(children.filter((child) => !wanted.has(child)));

  const movedIndices = [...children.keys()].filter((index) => children[index] !== ordered[index]);
  if (movedIndices.length === 0) {
    return false;
  }
  for (const index of movedIndices) {
    children[index] = ordered[index];
  }
  announceReordering(parent, movedIndices[0], movedIndices[movedIndices.length - 1]);
  return true;
}

function announceReordering(parent: Node, first: number, last: number): void {
  if (!parent._rendererSummary.isNotAccessible()) {
    parent.onAccessibleReorderedChildren();
  }
  parent.trigger('childrenReordered', first, last);
}
