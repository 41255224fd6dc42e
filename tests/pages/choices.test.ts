// Check boxes, round radio buttons and switches, under pointers and through their elements.
import { describe, expect, test } from 'vitest';
import Property from '#pulvo/Property';
import expectClose from '#tests/support/expectClose';
import { showScene } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import ABSwitch from '#trell/ABSwitch';
import AquaRadioButton from '#trell/AquaRadioButton';
import RadioButtonGroupMember from '#trell/buttons/RadioButtonGroupMember';
import Checkbox from '#trell/Checkbox';
import CheckBox from '#trell/earlier/CheckBox';
import OnOffSwitch, { type OnOffSwitchOptions } from '#trell/OnOffSwitch';
import VerticalAquaRadioButtonGroup from '#trell/VerticalAquaRadioButtonGroup';
import VerticalCheckBoxGroup from '#trell/VerticalCheckBoxGroup';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

const label = (width = 40) => new Rectangle(0, 0, width, 20);

/**
 * The inputs are collected once, right after the scene is shown, so elements that appear later are
 * not in the list.
 */
function show(node: Node) {
  const display = showScene('svg', [node]);
  const finger = new TestPointer(display, 'touch');
  return { finger, inputs: [...display.accessibleDOMElement!.querySelectorAll('input')] };
}

// Both radio buttons stand for the value `true`, so choosing any of the three controls turns the
// property from false to true and one set of assertions fits them all.
describe.each<[string, (property: Property<boolean>) => Node & { enabled: boolean }]>([
  ['a check box', (property) => new Checkbox(label(), property, { left: 0, top: 0 })],
  ['a radio button', (property) => new AquaRadioButton(property, true, label(), { left: 0, top: 0 })],
  ['a rectangular radio button', (property) => new RadioButtonGroupMember(property, true, { content: label() })],
])('%s', (_, create) => {
  test('answers a whole tap, also between its mark and its label, and no press that is broken off', () => {
    const property = new Property(false);
    const control = create(property);
    const { finger, inputs } = show(control);
    // The label is 40 wide, so 42 in from the right edge lies 2 to the left of a label that ends
    // at that edge.
    const gap = control.right - 42;
    // Three presses that must change nothing: one is canceled, one is released far away at x =
    // 150, and one is released while the control is disabled.
    finger.down(gap, 10).cancel();
    finger.down(gap, 10).move(150, 10).up();
    finger.down(gap, 10);
    control.enabled = false;
    finger.up();
    control.enabled = true;
    expect(property.value).toBe(false);
    finger.tap(gap, 10);
    expect([property.value, inputs[0].checked]).toEqual([true, true]);
  });

  test('leaves its element unticked while it is disabled, and when the model takes the choice back', () => {
    const property = new Property(false);
    // Puts the property back to false while the change to true is still being announced. A browser
    // ticks an input by itself when it is clicked, so the control has to untick it again even
    // though the property ends where it began.
    const refuse = () => property.set(false);
    property.lazyLink(refuse);
    const control = create(property);
    const [input] = show(control).inputs;
    input.click();
    expect([property.value, input.checked]).toEqual([false, false]);

    property.unlink(refuse);
    control.enabled = false;
    input.click();
    expect([property.value, input.checked]).toEqual([false, false]);

    control.enabled = true;
    input.click();
    expect([property.value, input.checked]).toEqual([true, true]);
  });
});

test('a check box places its content beyond the tip of the mark, and shows one glyph', () => {
  const content = label();
  const { checkedNode, uncheckedNode } = new Checkbox(content, new Property(true));
  expectClose([uncheckedNode.width, content.left, content.centerY], [21, 29.8, -10.5], 1);
  expect([checkedNode.visible, uncheckedNode.visible]).toEqual([true, false]);
});

test('the earlier check box lets presses through while it is disabled', () => {
  const property = new Property(false);
  const box = CheckBox.createTextCheckBox('Grid', null, property, { icon: label(), checkBoxColor: 'red' });
  box.fire();
  // `fire` has turned the property true by now. If the disabled box still toggled, the second call
  // would bring it back to false.
  box.enabled = false;
  box.fire();
  expect([property.value, box.hitTest(box.center), box.checkboxColor]).toEqual([true, null, 'red']);
});

test('the rows of a check box column end together, and share the gaps between them', () => {
  // With its indent the last row reaches furthest, 12 + 50 = 62 against 60 and 40, so the others
  // have to stretch to its right edge.
  const items = [40, 60, 50].map((width, row) => ({
    content: label(width),
    property: new Property(false),
    indent: row === 2 ? 12 : 0,
  }));
  const group = new VerticalCheckBoxGroup(items);
  expectClose(
    group.children.map((row) => row.right),
    [97.8, 97.8, 97.8],
    1,
  );
  // The tap lands right of the edge at 97.8 and 4 above the second row, so that row has to answer
  // beyond its visible part.
  show(group).finger.tap(100, group.children[1].top - 4);
  expect(items.map(({ property }) => property.value)).toEqual([false, true, false]);
});

test('the buttons of a radio column are equally wide, share the gaps, and are one group', () => {
  const property = new Property(40);
  const create = () =>
    new VerticalAquaRadioButtonGroup([40, 60, 50].map((value) => ({ property, value, node: label(value) })));
  const group = create();
  expect(group.children.map((button) => button.width)).toEqual([99, 99, 99]);

  const bounds = group.bounds.copy();
  const { finger, inputs } = show(group);
  finger.tap(95, group.children[2].top - 1);
  expect(group.bounds).toEqual(bounds);
  expect([property.value, inputs.map((input) => input.checked)]).toEqual([50, [false, false, true]]);

  const names = [...inputs, ...show(create()).inputs].map((input) => input.name);
  // Six inputs with two names: the three of one group share a name, and the two groups differ
  // although they set the same property. Radio inputs of one name exclude each other in a browser,
  // so a shared name would let one group untick the other.
  expect(new Set(names).size).toBe(2);
});

describe('a switch', () => {
  test.each<[string, OnOffSwitchOptions, path: number[], 'up' | 'cancel', before: boolean, after: boolean]>([
    ['a tap that slips', {}, [17], 'up', false, true],
    ['a drag there and back', {}, [25, 15], 'up', false, false],
    ['a drag past the middle', {}, [31], 'up', false, true],
    ['a pull to the threshold', {}, [75], 'up', false, true],
    ['a pull beyond it', {}, [76], 'up', true, true],
    ['a drag that toggles at once', { toggleWhileDragging: true }, [31], 'up', true, true],
    ['a pull that does not', { toggleWhileDragging: false }, [200], 'up', false, true],
    ['a canceled tap', {}, [], 'cancel', false, false],
    ['a canceled drag', {}, [50], 'cancel', false, false],
  ])('%s', (_, options, path, end, before, after) => {
    const property = new Property(false);
    const onOffSwitch = new OnOffSwitch(property, { x: 100, ...options });
    const finger = show(onOffSwitch).finger.down(115, 15);
    // The numbers in `path` count from the x of the switch, 100, and the finger goes down at 15,
    // near the center of the thumb at 15.5. So 31 carries the thumb by 16, past the middle between
    // 15.5 and 44.5, while 75 and 76 are pulls of 60 and 61, of which the second switches before
    // the release.
    for (const x of path) {
      finger.move(100 + x, 15);
    }
    expect(property.value).toBe(before);
    finger[end]();
    expect([property.value, onOffSwitch.thumbNode.centerX]).toEqual([after, after ? 44.5 : 15.5]);
  });

  test('between two values follows its property, and leaves a third value alone', () => {
    const property = new Property('a');
    const abSwitch = new ABSwitch(property, 'a', label(), 'b', label());
    const { finger } = show(abSwitch);
    finger.tap(15, 15);
    expect(property.value).toBe('b');
    property.value = 'c';
    expect([property.value, abSwitch.onOffSwitch.thumbPositionToValue()]).toEqual(['c', false]);
    // The thumb stands on the side of 'a', so the first tap gives 'b' and the second 'a'.
    finger.tap().tap();
    expect(property.value).toBe('a');
  });
});
