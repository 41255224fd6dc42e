/*
 * Checks a radio button group through the nodes it builds: sizes and pointer areas, opacities,
 * selection state and refused values. The first three tests build a group, change its property, a
 * member's model or the enabled flag, and read the outcome from the group's children or the items'
 * nodes. The last one only constructs.
 */
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import expectClose from '#tests/support/expectClose';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import RadioButtonGroupMember from '#trell/buttons/RadioButtonGroupMember';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

const box = (width = 20, height = 10) => new Rectangle(0, 0, width, height);
const itemsOf = (values: number[]) => values.map((value) => ({ value, node: box() }));
/**
 * An entry with a label is a layout box that holds label and button. Without a label the entry is
 * the button itself, and this search does not apply.
 */
const memberOf = (entry: Node) => entry.children.find((child) => child instanceof RadioButtonGroupMember)!;

test.each([
  { labelAlign: 'left', area: new Bounds2(-30, 0, 50, 40) },
  { labelAlign: 'right', area: new Bounds2(0, 0, 80, 40) },
  { labelAlign: 'top', area: new Bounds2(0, -12, 50, 40) },
  { labelAlign: 'bottom', area: new Bounds2(0, 0, 50, 52) },
] as const)('buttons keep one size, and their areas take in a label at the $labelAlign', ({ labelAlign, area }) => {
  const property = new Property(0);
  const items = [box(20, 10), box(40, 30)].map((node, value) => ({ value, node, label: box(30, 12) }));
  const group = new RadioButtonGroup(property, items, { orientation: 'horizontal', labelAlign, touchAreaYDilation: 3 });
  for (const value of [0, 1]) {
    property.value = value;
    for (const { width, height, mouseArea, touchArea } of group.children.map(memberOf)) {
      // The largest content is 40 by 30, and margins of 5 make that 50 by 40. Room for the 1.5
      // wide outline adds 0.75 on each side, selected or not.
      expectClose([width, height, mouseArea, touchArea], [51.5, 41.5, area, area.dilatedY(3)]);
    }
  }
});

test('content and label fade with the state of their button', () => {
  const items = [0, 1].map((value) => ({ value, node: box(), label: box() }));
  const group = new RadioButtonGroup(new Property(0), items);
  const opacities = () => items.flatMap(({ node, label }) => [node.opacity, label.opacity]);
  expect(opacities()).toEqual([1, 1, 0.6, 0.6]);
  memberOf(group.children[1]).buttonModel.overProperty.value = true;
  expect(opacities()).toEqual([1, 1, 0.8, 0.8]);
  // The second button is still hovered here, but the disabled look takes precedence over that.
  group.enabled = false;
  expect(opacities()).toEqual([0.3, 0.3, 0.3, 0.3]);
});

test('the group shows the value that a listener has put in place of the chosen one', () => {
  const property = new Property(0);
  // Linked before the group is, so it turns 2 into 1 while the change to 2 is still being
  // announced.
  property.lazyLink((value) => property.set(Math.min(value, 1)));
  const group = new RadioButtonGroup(property, itemsOf([0, 1, 2]));
  property.value = 2;
  expect(
    group.children.map(({ accessibleChecked, pickable, cursor }) => [accessibleChecked, pickable, cursor]),
  ).toEqual([
    [false, true, 'pointer'],
    [true, false, null],
    [false, true, 'pointer'],
  ]);
});

// In 1, 2, 2, 1 the first value to be met again is 2, so the message names 2 rather than 1.
test.each([
  [[1, 2, 2, 1], 'Duplicate value: "2" passed into RadioButtonGroup'],
  [
    [2, 3],
    'The property passed in to RadioButtonGroup has an illegal value "1" that is not present in the contentArray',
  ],
  [[], 'has an illegal value "1"'],
])('the values %j are refused', (values, message) => {
  expect(() => new RadioButtonGroup(new Property(1), itemsOf(values))).toThrow(message);
});
