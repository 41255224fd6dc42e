/*
 * Checks what nodes record for screen readers and the keyboard, using small trees of nodes without
 * any display. Several tests compare by identity, because unchanged nodes must keep the very
 * objects that they had. The others follow links and orders between nodes, from setting them to
 * disposal, and read the nested order that results.
 */
import { expect, test, vi } from 'vitest';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import type { AccessibleAssociation } from '#vellar/accessibility/Associations';
import type { NestedOrderEntry } from '#vellar/accessibility/nestedOrder';
import Node from '#vellar/nodes/Node';

/**
 * Makes a new object at each call, so two links to one node are equal in content but never
 * identical.
 */
const linkTo = (otherNode: Node): AccessibleAssociation => ({
  otherNode,
  otherElementName: 'PRIMARY_SIBLING',
  thisElementName: 'PRIMARY_SIBLING',
});

test('a node without accessible content below it owns no accessibility object', () => {
  const pristine = new Node();
  // Null is the default of both options, so setting them must not give the node a state of its
  // own.
  const plain = new Node({ tagName: null, accessibleOrder: null, children: [new Node()] });
  const root = new Node({ children: [plain, new Node({ tagName: 'p' })] });
  plain.setVisible(false).blur();
  plain.getBaseOptions();
  plain.dispose();

  // `toBe` matters here: the state has to be the one shared object and not an equal copy. The root
  // shares it too, although it has an accessible child.
  expect(plain._accessibleState).toBe(pristine._accessibleState);
  expect(plain._accessibleDisplaysInfo).toBe(pristine._accessibleDisplaysInfo);
  expect(root._accessibleState).toBe(pristine._accessibleState);
});

test.each([
  ['<b>x</b>', true],
  ['x<br/>y<BR />', true],
  ['a < b <3', true],
  ['a &amp; b', true],
  ['<b class=q>x</b>', false],
  ['<b/onclick=x>', false],
  ['<img src=x>', false],
  ['< <img src=x>', false],
  ['<b>x</b><!-- y', false],
  ['<big>', false],
  ['a<b', false],
  [null, false],
])('%s is markup: %s', (text, isMarkup) => {
  // A tag with an attribute or an unfinished tag fails the whole text, while a `<` before a space
  // or a digit counts as plain text.
  expect(AccessibilityUtil.usesExclusivelyFormattingTags(text)).toBe(isMarkup);
});

test('a value that is the same after its conversion changes nothing', () => {
  const [other, third] = [new Node(), new Node()];
  const node = new Node({ tagName: 'input', inputValue: 5, ariaLabelledbyAssociations: [linkTo(other)] });
  node.accessibleOrder = [third];
  const { accessibleOrder, ariaLabelledbyAssociations } = node;
  const onChange = vi.fn();
  node.on('accessibleContent', onChange);
  node.on('accessibleOrder', onChange);

  // The link is a new object with the old content, and the tag and the order are what the node
  // already has. None of them may count as a change.
  node.mutate({ tagName: 'input', accessibleOrder, ariaLabelledbyAssociations: [linkTo(other)] });
  expect(onChange).not.toHaveBeenCalled();
  expect(node.ariaLabelledbyAssociations).toBe(ariaLabelledbyAssociations);
  // The number became a string, but null stays null and does not turn into a text.
  expect([node.inputValue, node.setInputValue(null).inputValue]).toEqual(['5', null]);
});

test('kept links stay in front, and a disposed node lets go of its links and its order', () => {
  const [a, b, node] = [new Node(), new Node(), new Node()];
  const [toA, toB] = [linkTo(a), linkTo(b)];
  // The second call names b first, yet a comes out in front because its link existed before.
  node.mutate({ ariaDescribedbyAssociations: [toA], accessibleOrder: [a] }).setAriaDescribedbyAssociations([toB, toA]);
  expect(node.ariaDescribedbyAssociations.map(({ otherNode }) => otherNode.id)).toEqual([a.id, b.id]);
  // Node a was linked in both calls but is recorded only once.
  expect([a, b].map((other) => other.nodesThatAreAriaDescribedbyThisNode.length)).toEqual([1, 1]);
  // Node a is already in the order of `node`, and a node can be in one order at a time.
  expect(() => b.setAccessibleOrder([a])).toThrow('is in an accessible order already');

  node.dispose();
  expect([a.accessibleParent, a.nodesThatAreAriaDescribedbyThisNode]).toEqual([null, []]);
});

test('the nested order shows a placed node once, where it is placed', () => {
  const c = new Node({ tagName: 'c' });
  const a = new Node({ tagName: 'a', children: [c] });
  const root = new Node({ children: [new Node({ tagName: 'b', children: [a], accessibleOrder: [c] })] });
  // Writes each entry as its tag, the length of its trail and its children in brackets.
  const describe = (entries: NestedOrderEntry[]): string =>
    entries.map(({ trail, children }) => `${trail.lastNode().tagName}${trail.length}(${describe(children)})`).join(' ');
  // c is listed directly under b, but its trail still runs through a and so has four nodes. a
  // follows as the unlisted child, without c below it.
  expect(describe(root.getNestedAccessibleOrder())).toBe('b2(c4() a3())');
});
