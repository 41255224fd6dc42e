/*
 * Checks where two spheres may stand and how strongly they attract each other. Masses go in
 * through the quantities and places through `move`; positions, radii, distance and force are then
 * read back. Each test builds its own model, so none depends on another.
 */
import { expect, test } from 'vitest';
import TuggenModel from '#sims/tuggen/model/TuggenModel';

function setMasses({ spheres }: TuggenModel, left: number, right: number): void {
  spheres[0].quantity.value = left;
  spheres[1].quantity.value = right;
}

function positionsOf({ spheres }: TuggenModel): number[] {
  return spheres.map(({ positionProperty }) => positionProperty.value);
}

// The wanted places are not always reached. At ±9 the spheres halt 10 apart, and two of 1000 kg
// that both want 0 stay 2.5 apart, or 1.1 with the constant size.
test.each([
  { masses: [500, 200], wanted: [-2, 2], distance: 4, force: 4.1712e-7 },
  { masses: [500, 200], wanted: [-0.96, 1.04], distance: 2, force: 1.6685e-6 },
  { masses: [1, 1], wanted: [-9, 9], distance: 10, force: 6.6738e-13 },
  { masses: [1000, 1000], wanted: [0, 0], distance: 2.5, force: 1.0678e-5 },
  { masses: [1000, 1000], wanted: [0, 0], distance: 1.1, force: 5.5156e-5, isConstant: true },
])(
  '$masses kg, moved toward $wanted, pull with $force N',
  ({ masses, wanted, distance, force, isConstant = false }) => {
    const model = new TuggenModel();
    // Set before the moves, since the radii decide how near the spheres can come.
    model.constantSizeProperty.value = isConstant;
    setMasses(model, masses[0], masses[1]);
    model.move(model.spheres[0], wanted[0]);
    model.move(model.spheres[1], wanted[1]);
    expect(model.distanceProperty.value).toBe(distance);
    // Compares a ratio, because forces near 1e-13 would pass a check for an absolute difference
    // even if they were wrong.
    expect(model.attractionProperty.value / force).toBeCloseTo(1, 4);
  },
);

test('a sphere that is flung at the other stops before it, and does not push it', () => {
  const model = new TuggenModel();
  expect(model.spheres.map(({ radiusProperty }) => radiusProperty.value.toFixed(4))).toEqual(['0.9267', '0.6828']);
  model.move(model.spheres[0], 6.4);
  model.move(model.spheres[1], -6.4);
  // The centers end 1.8 apart, a little more than the two radii, which add up to 1.61. The second
  // sphere is then as near as it may be and keeps its place.
  expect(positionsOf(model)).toEqual([0.2, 2]);
});

test('growing spheres make room to the right, then to the left; reset puts both back', () => {
  const model = new TuggenModel();
  const [left, right] = model.spheres;
  setMasses(model, 1, 1);
  model.move(left, 5);
  setMasses(model, 1000, 1);
  expect(positionsOf(model)).toEqual([1.6, 3]);

  setMasses(model, 1, 1);
  model.move(right, 5);
  model.move(left, 5);
  expect(positionsOf(model)).toEqual([4.6, 5]);
  setMasses(model, 1000, 1000);
  // The right sphere is already at its limit of 5, so the left one has to give way, from 4.6 to
  // 2.5.
  expect(positionsOf(model)).toEqual([2.5, 5]);

  // Switched on so that the last check shows that the reset switches it off: 0.9267 is the radius
  // for 500 kg.
  model.constantSizeProperty.value = true;
  model.reset();
  expect(positionsOf(model)).toEqual([-2, 2]);
  expect(left.radiusProperty.value).toBeCloseTo(0.9267, 4);
});
