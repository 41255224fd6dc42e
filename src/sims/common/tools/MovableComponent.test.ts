/*
 * Pins down how MovableComponent copies its location, so that neither the caller's vector nor the
 * one in the property can change what a reset restores.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import MovableComponent from '#sims/common/tools/MovableComponent';

test('a reset gives the first location, whatever was changed in place, or none if there was none', () => {
  const tool = new MovableComponent(false);
  tool.reset();
  expect(tool.locationProperty.value).toBeNull();

  const point = new Vector2(3, 4);
  tool.setInitialLocationValue(point);
  // The second round alters the vector that the first reset gave out.
  for (let round = 0; round < 2; round++) {
    point.setXY(7, 7);
    tool.locationProperty.value!.setXY(9, 9);
    tool.reset();
    expect(tool.locationProperty.value).toEqual(new Vector2(3, 4));
  }
});
