// What a screen reader hears of the reset and sound buttons.
import { expect, test } from 'vitest';
import openControls from '#tests/support/openControls';
import readAccessibilityTree from '#tests/support/readAccessibilityTree';

const controls = openControls();

/**
 * Regions that are present but empty are dropped, so an empty list means that nothing is being
 * announced.
 */
const liveTexts = async () => (await controls.page.locator('[aria-live=polite]').allTextContents()).filter(Boolean);

async function pressEnterOn(name: string): Promise<void> {
  await controls.page.getByRole('button', { name, exact: true }).focus();
  await controls.page.keyboard.press('Enter');
}

// Three resets come first, one for each way of pressing, and the count of 3 shows that each was
// taken once. The text is still absent after two steps of 0.25 and is there after the further 0.5,
// so the steps must keep their sizes and order.
test('resets by mouse, finger and key are announced once, in a live region', async () => {
  await controls.click('reset all');
  await controls.tap('reset all', 1.05, 0.5);
  await pressEnterOn('Reset All');
  await controls.step(0.25);
  expect(await controls.valueOf('reset all')).toBe(3);

  await controls.step(0.25);
  expect(await liveTexts()).toEqual([]);
  await controls.step(0.5);
  expect(await readAccessibilityTree(controls.page)).toContainEqual({
    role: 'text',
    name: 'Sim screen restarted. Everything reset.',
  });
  expect(await liveTexts()).toHaveLength(1);
});

test.each([
  ['mouse', () => controls.click('sound')],
  ['finger', () => controls.tap('sound')],
  ['key', () => pressEnterOn('Mute Sound')],
])('the sound button toggles once by %s, and says so', async (_, press) => {
  // Each row begins with the sound on: the first press gives false, the second true.
  for (const [isOn, text] of [
    [false, 'Sim sound off.'],
    [true, 'Sim sound on.'],
  ] as const) {
    await press();
    await controls.step(0.15);
    expect(await controls.valueOf('sound')).toBe(isOn);
    expect(await liveTexts()).toEqual([text]);
    // The button is named for muting, so it counts as pressed while the sound is off: isOn false
    // gives pressed true.
    expect(await readAccessibilityTree(controls.page)).toContainEqual({
      role: 'button',
      name: 'Mute Sound',
      pressed: !isOn,
    });
    await controls.step(0.25);
  }
});
