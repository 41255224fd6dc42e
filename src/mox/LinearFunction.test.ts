/*
 * A falling map, 0 to 10 onto 200 to 100, is checked both ways, inside and outside its ends.
 */
import { expect, test } from 'vitest';
import LinearFunction from '#mox/LinearFunction';

test.each([
  [false, [180, 0], [2, -5]],
  [true, [180, 100], [2, 0]],
])('a falling map and its inverse, clamped: %s', (isClamped, images, origins) => {
  const map = new LinearFunction(0, 10, 200, 100, isClamped);
  expect([2, 20].map(map)).toEqual(images);
  expect([180, 250].map(map.inverse)).toEqual(origins);
});
