// The drawn parts of the page of all controls, under the browser's own mouse, touches and keys.
import { expect, test } from 'vitest';
import openControls from '#tests/support/openControls';

const controls = openControls();

/**
 * Without `exact`, Playwright also accepts names that merely contain the text, whatever the case.
 */
const button = (name: string) => controls.page.getByRole('button', { name, exact: true });

// Where the knob of a closed faucet lies in its bounds.
const KNOB = [0.9, 0.15] as const;

test('each button has a name, and answers a click, a tap and a key', async () => {
  const names = {
    step: 'Step',
    'zoom in': 'Zoom In',
    'zoom out': 'Zoom Out',
    eraser: 'Erase the trace',
    information: 'Information',
  };
  for (const [control, name] of Object.entries(names)) {
    await controls.click(control);
    await controls.tap(control);
    await button(name).press('Enter');
    // One each for the click, the tap and the key. The soft check lets the loop go on, so a single
    // run tells of every control that fails.
    expect.soft(await controls.valueOf(control), control).toBe(3);
  }
});

test('the play button is named for its next press, and time cannot be stepped while it runs', async () => {
  await button('Play').press('Space');
  // Pressed while time runs, so it must not count. Only the press after pausing does, which gives
  // the 1 at the end.
  await controls.click('step');
  expect(await controls.page.getByText('Pause what is happening in the Play Area').count()).toBe(1);
  expect(await button('Pause').count()).toBe(1);

  await controls.tap('play and pause');
  await controls.click('step');
  expect(await button('Play').count()).toBe(1);
  expect(await controls.valueOf('step')).toBe(1);
});

test('a screen reader knows whether the laser is on', async () => {
  // 0.36 is the place across the pointer's width that is tapped.
  await controls.tap('laser pointer', 0.36);
  expect(await button('Beam').getAttribute('aria-pressed')).toBe('true');
  await button('Beam').press('Enter');
  expect(await button('Beam').getAttribute('aria-pressed')).toBe('false');
});

test('a faucet is tapped, dragged, and set by keys', async () => {
  await controls.tap('faucet', ...KNOB);
  expect(await controls.valueOf('faucet')).toBe(5);

  const { mouse } = controls.page;
  const [x, y] = await controls.pointOf('faucet that stays open', ...KNOB);
  await mouse.move(x, y);
  await mouse.down();
  // The mouse is let go at the end of the drag and this faucet keeps its flow, so ArrowLeft lowers
  // the dragged value and does not start from a closed faucet.
  await mouse.move(x + 60, y);
  await mouse.up();
  await controls.page.getByRole('slider', { name: 'Drain', exact: true }).press('ArrowLeft');
  expect(await controls.valueOf('faucet that stays open')).toBe(9.5);
});
