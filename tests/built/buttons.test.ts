// The buttons of the page of all controls, under the browser's own mouse, touches and keys.
import { expect, test } from 'vitest';
import openControls from '#tests/support/openControls';
import readAccessibilityTree from '#tests/support/readAccessibilityTree';

const controls = openControls();

const COUNTS = [1, 2, 3, 4];
/**
 * Two flips for one activation would leave the value as it was, so the first entry would come out
 * false.
 */
const FLIPS = [true, false, true, false];

/** By the name on the page: what a screen reader calls it, and its value after each of four activations. */
const BUTTONS: Record<string, [name: string, values: unknown[]]> = {
  'rectangular push': ['Photograph', COUNTS],
  'round push': ['Undo', COUNTS],
  'text push': ['Launch', COUNTS],
  'disabled push': ['Erase', [0, 0, 0, 0]],
  arrow: ['More', COUNTS],
  'carousel button': ['Onward', COUNTS],
  'rectangular toggle': ['Show', FLIPS],
  'round toggle': ['Join', FLIPS],
  'rectangular sticky': ['Lock', FLIPS],
  'round sticky': ['Laser', FLIPS],
};

test('each button answers a click, a tap, Enter and Space once', async () => {
  for (const [control, [name, values]] of Object.entries(BUTTONS)) {
    const element = controls.page.getByRole('button', { name, exact: true });
    const seen = [];
    // The order counts, since each value builds on the one before: the tap finds what the click
    // left, and a counter reads 2 after it.
    for (const activate of [
      () => controls.click(control),
      () => controls.tap(control),
      () => element.press('Enter'),
      () => element.press('Space'),
    ]) {
      await activate();
      seen.push(await controls.valueOf(control));
    }
    // A soft expectation lets the remaining buttons be tried after a failure, and the control's
    // name tells which one failed.
    expect.soft(seen, control).toEqual(values);
  }
});

test.each([
  { control: 'radio button group', name: 'Light', values: ['blue', 'green', 'red'] },
  { control: 'disabled radio button group', name: 'Filter', values: ['red', 'red', 'red'], state: { disabled: true } },
])('a screen reader knows the value of the $control after a click, a tap and an arrow key', async (row) => {
  const { control, name, values, state } = row;
  const group = controls.page.getByRole('radiogroup', { name, exact: true });
  // Written as an attribute, the id may hold dots or colons, which a # selector would read as
  // syntax.
  const selector = `[id="${await group.getAttribute('id')}"]`;
  // From left to right the colors are red, green, blue. The click far right picks blue, the tap in
  // the middle green, and ArrowLeft goes from green to red. The checked radio is looked up only
  // when its turn comes, so it is the one that the tap chose. In the disabled group the value
  // stays red throughout.
  const activations = [
    () => controls.click(control, 0.85, 0.3),
    () => controls.tap(control, 0.5, 0.9),
    () => group.getByRole('radio', { checked: true }).press('ArrowLeft'),
  ];
  for (const [index, activate] of activations.entries()) {
    await activate();
    const radios = (await readAccessibilityTree(controls.page, selector)).filter(({ role }) => role === 'radio');
    expect(await controls.valueOf(control)).toBe(values[index]);
    // The whole list is compared, so exactly one radio may be checked. For the enabled group
    // `state` is undefined and its spread adds nothing, so a radio reported as disabled would
    // fail.
    expect(radios).toEqual(
      ['red', 'green', 'blue'].map((color) => ({
        role: 'radio',
        name: color,
        checked: color === values[index],
        ...state,
      })),
    );
  }
});
