/*
 * Checks when Clock calls its publish callback, with the published times counted in steps of 1/240
 * s.
 */
import { expect, test } from 'vitest';
import Clock from '#sims/common/Clock';

test('a frame is published once, at its pace, and a paused clock moves on only by single steps', () => {
  const published: number[] = [];
  const clock = new Clock(
    1 / 240,
    () => {},
    (time) => published.push(240 * time),
  );
  clock.step(1 / 30);
  clock.paceProperty.value = 0.25;
  clock.step(1 / 30);
  clock.step(1 / 240);
  clock.isPlayingProperty.value = false;
  clock.step(1 / 30);
  clock.stepOnce();
  // A frame of 1/30 s is 8 steps, or 2 at quarter pace. The quarter step after it and the paused
  // frame publish nothing; stepOnce runs 1/60 s, which is 4.
  expect(published).toEqual([8, 2, 4]);
});
