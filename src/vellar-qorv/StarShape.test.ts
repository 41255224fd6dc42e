/*
 * Checks the geometry of partial stars against a whole one: where the cut falls, how width and
 * area follow the value, and what happens outside 0 to 1.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import StarNode from '#vellar-qorv/StarNode';
import StarShape from '#vellar-qorv/StarShape';

const WHOLE = new StarShape();

test('half a star is cut through two of its corners, and is open along the cut', () => {
  const [outline] = new StarShape({ value: 0.5 }).subpaths;
  expect(outline.closed).toBe(false);
  // At 0.5 the cut is at x = 0. The outline starts there on the top tip, runs round by the left
  // tip and ends on the inner corner at the bottom.
  expect(outline.points[0].distance(new Vector2(0, -15))).toBeCloseTo(0);
  expect(outline.points.at(-1)!.distance(new Vector2(0, 7.5))).toBeCloseTo(0);
  expect(new StarShape({ value: 0.5 }).getArea()).toBeCloseTo(WHOLE.getArea() / 2);
});

test('a part grows with its value, up to the cut, and leaves the bounds of the node alone', () => {
  let lastArea = 0;
  // Counting in whole twentieths makes the last value exactly 1, which takes the closed polygon's
  // branch. Zero is left out, since its shape is empty.
  for (let twentieths = 1; twentieths <= 20; twentieths++) {
    const value = twentieths / 20;
    const part = new StarShape({ value });
    expect(part.bounds.width).toBeCloseTo(value * WHOLE.bounds.width);
    expect(part.getArea()).toBeGreaterThan(lastArea);
    expect(new StarNode({ value }).bounds).toEqual(WHOLE.bounds);
    lastArea = part.getArea();
  }
});

test('a value beyond 0 to 1 counts as the nearer end', () => {
  expect(new StarShape({ value: -1 }).getSVGPath()).toBe('');
  expect(new StarShape({ value: 2 }).getSVGPath()).toBe(WHOLE.getSVGPath());
});
