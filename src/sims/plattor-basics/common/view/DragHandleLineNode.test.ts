/*
 * Builds upright lines and compares each dot's distance from the start.
 */
import { expect, it } from 'vitest';
import Vector2 from '#mox/Vector2';
import DragHandleLineNode from '#sims/plattor-basics/common/view/DragHandleLineNode';

// At 30 a sixth dot would fall on the end, so it is left out.
it.each([
  [0, []],
  [30, [0, 6, 12, 18, 24]],
  [31, [0, 6, 12, 18, 24, 30]],
])('dots a line of length %d up to its end, but not on it', (length, distances) => {
  const line = new DragHandleLineNode(new Vector2(5, 40), new Vector2(5, 40 - length));
  expect(line.children.map(({ y }) => Math.round(40 - y))).toEqual(distances);
});
