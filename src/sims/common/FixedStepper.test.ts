/*
 * Runs FixedStepper over series of frames and checks the number and size of the steps it takes.
 */
import { expect, test } from 'vitest';
import FixedStepper from '#sims/common/FixedStepper';

const stepsOf = (stepper: FixedStepper, frames: number, dt: number) =>
  Array.from({ length: frames }, () => stepper.step(dt));

// At 90 a frame is worth 2.67 steps, so the sum reaches 240 only if remainders carry over.
test.each([30, 60, 90, 120, 144, 1000])('a second at %i frames a second is the same 240 steps', (rate) => {
  const sizes: number[] = [];
  stepsOf(new FixedStepper(1 / 240, (size) => sizes.push(size)), rate, 1 / rate);
  expect(sizes).toEqual(Array(240).fill(1 / 240));
});

test('frames of a whole number of steps all take that number, whatever the rounding', () => {
  expect(new Set(stepsOf(new FixedStepper(0.1 / 3, () => {}), 1000, 0.1))).toEqual(new Set([3]));
  expect(new Set(stepsOf(new FixedStepper(1 / 600, () => {}), 1000, 1 / 60))).toEqual(new Set([10]));
});

test('a late frame is cut short and not made up for, and a reset forgets the remainder', () => {
  const stepper = new FixedStepper(1, () => {}, { maxSteps: 3 });
  // Of 10.5 steps three run, seven are dropped and 0.5 stays; 0.25 more makes 0.75, still no step.
  expect([10.5, 0.25].map((dt) => stepper.step(dt))).toEqual([3, 0]);
  stepper.reset();
  // With the 0.75 still kept, this would come to 1.25 and take one step.
  expect(stepper.step(0.5)).toBe(0);
});
