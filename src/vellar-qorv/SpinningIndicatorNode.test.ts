/*
 * Checks the ring's alphas at rest and after a step, then that colors given as properties are read
 * at each step and unlinked on disposal.
 */
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import type Color from '#vellar/util/Color';
import SpinningIndicatorNode from '#vellar-qorv/SpinningIndicatorNode';

const colorsOf = (ring: SpinningIndicatorNode) => ring.elements.map((element) => element.fill as Color);

test('the head starts before 3 o’clock and runs clockwise', () => {
  const ring = new SpinningIndicatorNode({ indicatorSpeed: 2 });
  const alphas = () => colorsOf(ring).map(({ a }) => +a.toFixed(3));
  const first = alphas();
  // Element 0 stands at phase 0, which is fully inactive, while element 15 at phase 1/16 is just
  // past its peak.
  expect([first[0], first[1], first[8], first[15]]).toEqual([0.15, 0.184, 0.461, 0.947]);

  // A little more than a quarter of a turn.
  ring.step(0.085);
  // The step adds 10 * 0.085 * 2 = 1.7 radians, 0.27 of a turn. Element 4, at phase 0.02, is still
  // lighting up, so element 3 is the brightest.
  const head = ring.elements[alphas().indexOf(Math.max(...alphas()))];
  expect(ring.elements.indexOf(head)).toBe(3);
  expect(head.centerY).toBeGreaterThan(5);
});

test('a color property is followed at the next step, and let go of at the end', () => {
  const color = new Property('black');
  const ring = new SpinningIndicatorNode({ activeColor: color, inactiveColor: color });
  color.value = 'red';
  ring.step(0);
  expect(new Set(colorsOf(ring).map((each) => each.toCSS()))).toEqual(new Set(['rgb(255,0,0)']));
  ring.dispose();
  expect(color.hasListeners()).toBe(false);
});
