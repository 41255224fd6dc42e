/*
 * Checks how a node's list of children changes and what listeners hear meanwhile. Each row of the
 * three tables gets a fresh family, applies one change, and compares both the resulting order and
 * the log of events, so a right result reached by wrong steps still fails. The tables cover
 * changes that take effect, calls that have to stay silent, and circles that have to be refused.
 * The single tests after them cover listeners that interfere, focus, shared nodes and leaves.
 */
import { expect, test, vi } from 'vitest';
import HStrut from '#vellar/nodes/HStrut';
import Node from '#vellar/nodes/Node';

/** A parent with the children A, B, C under a root, a stranger X, and a log of the parent's events. */
function family() {
  const [A, B, C, X] = [new Node(), new Node(), new Node(), new Node()];
  const parent = new Node({ children: [A, B, C] });
  // Two levels above the parent, so a circle check that looks only at direct parents would miss
  // it.
  const root = new Node({ children: [new Node({ children: [parent] })] });
  const names = new Map(Object.entries({ A, B, C, X }).map(([name, node]) => [node, name]));
  const log: string[] = [];
  // In the log, +X1 is X inserted at index 1, -B1 is B removed from index 1, and 0~2 is a
  // reordering whose first and last moved indices are 0 and 2.
  parent.on('childInserted', (child, index) => log.push(`+${names.get(child)}${index}`));
  parent.on('childRemoved', (child, index) => log.push(`-${names.get(child)}${index}`));
  parent.on('childrenReordered', (first, last) => log.push(`${first}~${last}`));
  parent.on('childrenChanged', () => log.push('changed'));
  const state = () => [parent.children.map((child) => names.get(child)).join(''), log.join(' ')];
  return { root, parent, A, B, C, X, state };
}

type Change = (nodes: ReturnType<typeof family>) => unknown;

// Removals run from the end, so each logged index is still that of the original list. For the
// mixed list, B leaves ABC, AC becomes CA, and X enters at 1, which gives CXA.
test.each<[string, Change, string, string]>([
  ['a mixed list', ({ parent, A, C, X }) => parent.setChildren([C, X, A]), 'CXA', '-B1 0~1 +X1 changed'],
  ['another order', ({ parent, A, B, C }) => parent.setChildren([A, C, B]), 'ACB', '1~2 changed'],
  ['a list with repeats', ({ parent, A, X }) => parent.setChildren([X, A, X, A]), 'XA', '-C2 -B1 +X0 changed'],
  ['no children', ({ parent }) => parent.removeAllChildren(), '', '-C2 -B1 -A0 changed'],
  ['an insertion', ({ parent, X }) => parent.insertChild(1, X), 'AXBC', '+X1 changed'],
  ['an insertion past the end', ({ parent, X }) => parent.insertChild(9, X), 'ABCX', '+X3 changed'],
  ['a removal by index', ({ parent }) => parent.removeChildAt(1), 'AC', '-B1 changed'],
  ['a replacement', ({ parent, B, X }) => parent.replaceChild(B, X), 'AXC', '-B1 +X1 changed'],
  ['a move to the front', ({ A }) => A.moveToFront(), 'BCA', '0~2 changed'],
  ['a move to the back', ({ B }) => B.moveToBack(), 'BAC', '0~1 changed'],
  ['disposal', ({ parent }) => parent.dispose(), '', '-C2 -B1 -A0 changed'],
])('%s is announced step by step, then once as a whole', (_, change, children, events) => {
  const nodes = family();
  change(nodes);
  expect(nodes.state()).toEqual([children, events]);
});

// The log has to stay empty too: a lone "changed" would make listeners work for nothing.
test.each<[string, Change]>([
  ['the same list', ({ parent }) => parent.setChildren(parent.children)],
  ['adding a child twice', ({ parent, A }) => parent.addChild(A)],
  ['removing a stranger', ({ parent, X }) => parent.removeChild(X)],
  ['removing outside the list', ({ parent }) => parent.removeChildAt(3).removeChildAt(-1)],
  ['removing with a wrong index', ({ parent, A }) => parent.removeChildWithIndex(A, 1)],
  ['moving a stranger', ({ parent, X }) => parent.moveChildToBack(X)],
  ['moving to the same place', ({ parent, C }) => parent.moveChildToIndex(C, 2)],
  ['replacing a stranger', ({ parent, X }) => parent.replaceChild(X, new Node())],
  ['replacing by a sibling', ({ parent, A, B }) => parent.replaceChild(A, B)],
])('%s changes nothing', (_, change) => {
  const nodes = family();
  change(nodes);
  expect(nodes.state()).toEqual(['ABC', '']);
});

// In the setChildren row X alone would be acceptable, so the whole list has to be checked before
// the first removal.
test.each<[string, Change]>([
  ['addChild of itself', ({ parent }) => parent.addChild(parent)],
  ['addChild', ({ parent, root }) => parent.addChild(root)],
  ['setChildren', ({ parent, root, X }) => parent.setChildren([X, root])],
  ['replaceChild', ({ parent, root, A }) => parent.replaceChild(A, root)],
])('%s refuses a circle before it changes anything', (_, change) => {
  const nodes = family();
  expect(() => change(nodes)).toThrow('would be its own descendant');
  expect(nodes.state()).toEqual(['ABC', '']);
});

// A is already a child of the parent, hence the first false; the second is a true circle, since
// root is an ancestor of A.
test('a second path to a node is no circle', () => {
  const { root, parent, A } = family();
  expect([root.canAddChild(A), parent.canAddChild(A), A.canAddChild(root)]).toEqual([true, false, false]);
});

test('no child is lost when a listener changes the list in the middle of setChildren', () => {
  const { parent, A, B, C, X, state } = family();
  // Removing B makes the listener take out A, which setChildren still means to remove. The index
  // of A is then -1, and a splice there would take the last child, C. X was not asked for, so it
  // ends up behind C.
  parent.on('childRemoved', () => parent.removeChild(A).insertChild(0, X));
  parent.setChildren([C]);
  expect(state()[0]).toBe('CX');
  expect([A, B, C, X].map((node) => node.parent)).toEqual([null, null, parent, parent]);
});

test('a replacement takes over the focus', () => {
  const { parent, B, X } = family();
  // B only pretends to have the focus, which replaceChild has to read before it removes B.
  vi.spyOn(B, 'focused', 'get').mockReturnValue(true);
  const focus = vi.spyOn(X, 'focus');
  parent.replaceChild(B, X.mutate({ focusable: true }));
  expect(focus).toHaveBeenCalledOnce();
});

test('disposing a subtree disposes a shared node once, and takes it from its other parents', () => {
  const { root, A, B, X } = family();
  // A now has two parents inside the subtree and, with X, one outside it. X itself has to survive,
  // but without A.
  B.addChild(A);
  X.addChild(A);
  const dispose = vi.spyOn(A, 'dispose');
  root.disposeSubtree();
  expect(dispose).toHaveBeenCalledOnce();
  expect([A.disposed, X.disposed, X.hasChildren()]).toEqual([true, false, false]);
});

test('a leaf refuses children, but is an ordinary child', () => {
  const leaf = new HStrut(5);
  const other = new Node();
  for (const insert of [() => leaf.addChild(other), () => new HStrut(5, { children: [other] })]) {
    expect(insert).toThrow('Attempt to insert child into Leaf');
  }
  // Even a node that was never a child is refused here, whereas an ordinary parent ignores it.
  for (const remove of [() => leaf.removeChild(other), () => leaf.replaceChild(other, new Node())]) {
    expect(remove).toThrow('Attempt to remove child from Leaf');
  }
  expect(other.hasParent()).toBe(false);

  other.addChild(leaf);
  leaf.dispose();
  expect(other.hasChildren()).toBe(false);
});
