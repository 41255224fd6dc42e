/*
 * Checks the model's force for like charges on the macro scale, where the attraction is negative,
 * and for unlike ones on the atomic scale.
 */
import { expect, test } from 'vitest';
import PellixModel from '#sims/pellix/model/PellixModel';

test.each([
  ['macro', 6, 3, 4, -1.0111e-2],
  ['macro', -6, -3, 2, -4.0444e-2],
  ['atomic', 2, -1, 4, 2.8838e-9],
  ['atomic', -1, 1, 2.8, 2.9427e-9],
] as const)('%s: charges of %d and %d, %d units apart, attract with %d N', (scale, left, right, distance, force) => {
  const model = new PellixModel(scale);
  model.spheres[0].quantity.value = left;
  model.spheres[1].quantity.value = right;
  // Counts on the first sphere standing at −2: for a distance of 4 the second goes to 2.
  model.move(model.spheres[1], distance - 2);
  // Comparing the ratio with 1 judges tiny and large forces equally strictly; a plain difference
  // of nanonewtons would pass whatever the result.
  expect(model.attractionProperty.value / force).toBeCloseTo(1, 4);
});
