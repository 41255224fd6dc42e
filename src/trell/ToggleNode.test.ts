/*
 * Checks which nodes a ToggleNode shows for each value, and where each alignment puts a later node
 * relative to the first.
 */
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import ToggleNode from '#trell/ToggleNode';
import Rectangle from '#vellar/nodes/Rectangle';

test('exactly the nodes of the true value show, also when the model corrects it, and the bounds stay', () => {
  const property = new Property<number | string>(1);
  // Setting 9 sets 2 from within the notification, so the last case expects what 2 shows.
  property.lazyLink((value) => value === 9 && property.set(2));
  // Two elements share the value 2, and the widest node gives the constant width of 20.
  const elements = [1, 2, 2].map((value) => ({ value, node: new Rectangle(0, 0, 10 * value, 10) }));
  const toggle = new ToggleNode(property, elements);
  const shownAt = (value: number | string) => {
    property.value = value;
    expect(toggle.width).toBe(20);
    return elements.map(({ node }) => Number(node.visible)).join('');
  };
  // The string '1' matches no element, because values are compared without conversion.
  expect([1, 2, '1', 9].map(shownAt)).toEqual(['100', '011', '000', '011']);
});

test.each([
  ['CENTER', 15, 7],
  ['CENTER_X', 15, 200],
  ['CENTER_Y', 100, 7],
  ['LEFT', 0, 200],
  ['RIGHT', 30, 200],
  ['BOTTOM', 100, 14],
  ['NONE', 100, 200],
] as const)('%s puts the second node at (%d, %d)', (name, left, top) => {
  // The first node's center is (20, 10), so centering the 10 by 6 node puts its corner at (15, 7).
  const nodes = [new Rectangle(0, 0, 40, 20), new Rectangle(100, 200, 10, 6)];
  const elements = nodes.map((node, value) => ({ value, node }));
  new ToggleNode(new Property(0), elements, { alignChildren: ToggleNode[name] });
  expect(nodes.flatMap((node) => [node.left, node.top])).toEqual([0, 0, left, top]);
});
