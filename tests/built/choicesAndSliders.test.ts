// Choices, sliders and number controls on the page of all controls, under a real mouse, finger and keyboard.
import { expect, test } from 'vitest';
import openControls from '#tests/support/openControls';
import readAccessibilityTree from '#tests/support/readAccessibilityTree';

const controls = openControls();

async function pressKey(role: 'checkbox' | 'radio' | 'slider' | 'button', name: string, key: string): Promise<void> {
  // The key goes to whatever has the focus, so the control has to be focused first.
  await controls.page.getByRole(role, { name, exact: true }).focus();
  await controls.page.keyboard.press(key);
}

test.each(['click', 'tap'] as const)('each answers a %s, unless it is disabled', async (touch) => {
  // Both runs assume the starting values: a checkbox left checked by the click would be unchecked
  // by the tap. Sliders are compared loosely, since a precision of -0.5 allows a difference of
  // 10^0.5 / 2, about 1.58, so 18.5 passes for 20. The vertical slider grows upward, hence 80 at a
  // quarter of the way down. Disabled controls are expected to keep their value.
  const cases: [name: string, across: number, down: number, expected: unknown][] = [
    ['checkbox', 0.9, 0.5, true],
    ['disabled checkbox', 0.9, 0.5, false],
    ['checkbox column', 0.5, 0.9, true],
    ['radio column', 0.9, 0.5, 'Moon'],
    ['disabled radio column', 0.5, 0.5, 'Air'],
    ['switch', 0.5, 0.5, true],
    ['A/B switch', 0.5, 0.5, 'wave'],
    ['slider', 0.25, 0.5, expect.closeTo(20, -0.5)],
    ['vertical slider', 0.5, 0.25, expect.closeTo(80, -0.5)],
    ['disabled slider', 0.25, 0.5, 50],
    ['number control', 0.97, 0.65, 3],
    ['disabled number control', 0.97, 0.65, 2],
  ];
  for (const [name, across, down, expected] of cases) {
    await controls[touch](name, across, down);
    expect(await controls.valueOf(name), name).toEqual(expected);
  }
});

test('a thumb follows the mouse far from its slider, and stops at the end of the enabled range', async () => {
  const { mouse } = controls.page;
  const [x, y] = await controls.pointOf('limited slider');
  await mouse.move(x, y);
  await mouse.down();
  // The button stays down through both moves, so this is one drag. The 100 pixels upward must not
  // matter, and the value may be less than 0.5 from 30.
  await mouse.move(x - 20, y - 100);
  expect(await controls.valueOf('limited slider')).toBeCloseTo(30, 0);
  await mouse.move(x + 200, y);
  await mouse.up();
  // Exact this time, because the value is held at the end of the range however far the mouse goes.
  expect(await controls.valueOf('limited slider')).toBe(60);
});

test('each answers its keys unless it is disabled, and a screen reader is told the true state', async () => {
  const cases: [...Parameters<typeof pressKey>, control: string, expected: unknown][] = [
    ['checkbox', 'Grid', 'Space', 'checkbox', true],
    ['checkbox', 'Ruler', 'Space', 'disabled checkbox', false],
    ['radio', 'Earth', 'ArrowDown', 'radio column', 'Moon'],
    ['radio', 'Air', 'ArrowDown', 'disabled radio column', 'Air'],
    ['slider', 'Volume', 'ArrowRight', 'slider', 55],
    ['slider', 'Height', 'Shift+ArrowDown', 'vertical slider', 49],
    ['slider', 'Contrast', 'End', 'disabled slider', 50],
    ['slider', 'Mass', 'ArrowRight', 'number control', 3],
    ['button', 'Decrease Length', 'Enter', 'fine number control', 1.9],
    ['button', 'Increase Charge', 'Enter', 'disabled number control', 2],
  ];
  // The rows act on one page in turn, and the tree read afterward shows the results of them all,
  // such as Moon checked and Volume at 55.
  for (const [role, name, key, control, expected] of cases) {
    await pressKey(role, name, key);
    expect(await controls.valueOf(control), control).toBe(expected);
  }

  const tree = await readAccessibilityTree(controls.page);
  // An entry must match in full, so one without `disabled` also proves that the control is not
  // reported as disabled. Forces is checked though no row touches it. The length may differ from
  // 1.9 by less than 0.005, while the control's own value above must equal it.
  for (const entry of [
    { role: 'checkbox', name: 'Grid', checked: true },
    { role: 'checkbox', name: 'Ruler', checked: false, disabled: true },
    { role: 'checkbox', name: 'Forces', checked: true },
    { role: 'radio', name: 'Earth', checked: false },
    { role: 'radio', name: 'Moon', checked: true },
    { role: 'radio', name: 'Air', checked: true, disabled: true },
    { role: 'radio', name: 'Water', checked: false, disabled: true },
    { role: 'slider', name: 'Volume', value: 55 },
    { role: 'slider', name: 'Contrast', value: 50, disabled: true },
    { role: 'slider', name: 'Length', value: expect.closeTo(1.9) },
  ]) {
    expect(tree).toContainEqual(entry);
  }
});
