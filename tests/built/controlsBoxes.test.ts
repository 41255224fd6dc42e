// Boxes and popups under a real mouse, finger and keyboard.
import { expect, test } from 'vitest';
import openControls from '#tests/support/openControls';
import readAccessibilityTree from '#tests/support/readAccessibilityTree';

const controls = openControls();

const button = (name: string) => controls.page.getByRole('button', { name, exact: true });
const press = (key: string) => controls.page.keyboard.press(key);
const focusedText = () => controls.page.evaluate(() => document.activeElement!.textContent);
/**
 * Names the open dialogs as a screen reader would find them, in the order of the tree, so a dialog
 * opened from another comes second.
 */
const dialogNames = async () =>
  (await readAccessibilityTree(controls.page)).filter(({ role }) => role === 'dialog').map(({ name }) => name);

test.each(['click', 'tap'] as const)('a %s works each box and popup', async (hit) => {
  // The two numbers are shares of the control's width and height, and a negative one lies above
  // it. So the first hit on the combo box only opens its list, and the second picks Jupiter from
  // above the box. Both runs expect the same values, so each has to begin with the controls in
  // their first state.
  const steps: [name: string, across: number, down: number, value: unknown][] = [
    ['accordion', 0.7, 0.1, false],
    ['accordion without title', 0.9, 0.2, false],
    ['carousel', 0.97, 0.5, 1],
    ['page control', 0.9, 0.5, 2],
    ['combo box', 0.5, 0.5, 'Earth'],
    ['combo box', 0.3, -0.5, 'Jupiter'],
    ['menu', 0.5, 0.25, false],
    ['dialog', 0.5, 0.5, true],
    // The barrier lies over the button now.
    ['dialog', 0.5, 0.5, false],
  ];
  for (const [name, across, down, value] of steps) {
    await controls[hit](name, across, down);
    await controls.step(0.5);
    // The name is on both sides so that a failure tells which step it was.
    expect([name, await controls.valueOf(name)]).toEqual([name, value]);
  }
});

test.each([
  ['accordion', 'Formulas'],
  ['accordion without title', 'Hints'],
])('the keyboard closes and opens %s, and keeps the focus on its title bar, which says so', async (name, title) => {
  await button(title).focus();
  // The focus is set once, before the loop. The second and third Enter work only if the title bar
  // has kept it.
  for (const expanded of [false, true, false]) {
    await press('Enter');
    expect(await controls.valueOf(name)).toBe(expanded);
    expect(await readAccessibilityTree(controls.page)).toContainEqual({ role: 'button', name: title, expanded });
  }
});

test('the keyboard turns the pages of a carousel, and no further than the last', async () => {
  await button('Next tools').focus();
  // The third Enter finds the last page already showing and stays on 2.
  for (const page of [1, 2, 2]) {
    await press('Enter');
    await controls.step(0.5);
    expect(await controls.valueOf('carousel')).toBe(page);
  }
});

test('the keyboard goes through two dialogs and back, and the page returns only with the last', async () => {
  await button('Open a dialog').focus();
  await press('Enter');
  expect([await dialogNames(), await focusedText()]).toEqual([['About dialogs'], 'Close']);
  await press('Tab');
  await press('Space');
  expect(await dialogNames()).toEqual(['About dialogs', 'More']);

  // Escape closes only the upper dialog, and the focus returns to the button that opened it.
  await press('Escape');
  expect([await dialogNames(), await focusedText()]).toEqual([['About dialogs'], 'Tell me more']);
  // A search by role skips what is hidden from assistive technology, so a count of 0 means that
  // the page is still out of reach behind the first dialog.
  expect(await button('Open a dialog').count()).toBe(0);

  await press('Shift+Tab');
  await press('Enter');
  expect([await dialogNames(), await focusedText()]).toEqual([[], 'Open a dialog']);
});

test('a menu item acts once for a key, and one that opens a dialog moves the focus into it', async () => {
  await controls.page.getByRole('menuitem', { name: 'Sound' }).focus();
  await press('Enter');
  // Acting twice would switch the value back to true.
  expect([await controls.valueOf('menu'), await focusedText()]).toEqual([false, 'Sound']);
  await press('Tab');
  await press('Enter');
  expect([await dialogNames(), await focusedText()]).toEqual([['About dialogs'], 'Close']);
});
