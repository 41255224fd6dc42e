/*
 * Tests the atom model through its buckets, as a user would fill and empty them. The first table
 * builds atoms and compares their descriptions and their trembling, the second probes the edge of
 * the capture radius, and the last test checks that a reset restores the state of a new model.
 */
import { expect, test } from 'vitest';
import Vector2 from '#mox/Vector2';
import Particle from '#nuklo/model/Particle';
import AtomModel from '#sims/protiva/atom/model/AtomModel';
import describe from '#sims/protiva/model/describe';

function build(...counts: number[]): AtomModel {
  const model = new AtomModel();
  for (const [index, type] of Particle.TYPES.entries()) {
    for (let count = 0; count < counts[index]; count++) {
      model.add(type);
    }
  }
  return model;
}

const positionsOf = ({ particles }: AtomModel) => particles.map(({ positionProperty }) => positionProperty.value);

// Counts are protons, neutrons, electrons. The neon row asks for one more of each than the buckets
// hold; add does nothing once a bucket is empty, so 10, 12 and 10 arrive, and the mass number is
// 22.
test.each([
  [[6, 8, 6], 'Carbon-14', 'neutral atom', '', false],
  [[8, 8, 10], 'Oxygen-16', 'negative ion', '2−', true],
  [[4, 4, 4], 'Beryllium-8', 'neutral atom', '', false],
  [[1, 0, 0], 'Hydrogen-1', 'positive ion', '+', true],
  [[11, 13, 11], 'Neon-22', 'neutral atom', '', true],
  [[0, 2, 0], '', '', '', false],
  [[0, 0, 1], '', '', '−', true],
])('%j is %s %s, and trembles unless it is stable', (counts, name, ion, charge, isStable) => {
  const model = build(...counts);
  const { atom } = model;
  expect([describe.name(atom), describe.ion(atom), describe.charge(atom.chargeProperty.value)]).toEqual([
    name,
    ion,
    charge,
  ]);
  expect(describe.stability(atom)).toBe(isStable ? '' : 'not stable');

  // Lets the particles finish gliding first, so that any movement in the next frame is trembling.
  model.step(2);
  const before = positionsOf(model);
  model.step(1 / 60);
  expect(positionsOf(model).every((position, index) => position.equals(before[index]))).toBe(isStable);
});

test.each([
  [240, 1],
  [241, 0],
])('a proton let go %d from the center makes the count %d', (distance, count) => {
  const { atom, buckets } = new AtomModel();
  const proton = buckets.proton.take()!;
  // The model drops a particle when this property changes from true to false, so it must be true
  // first. At exactly 240 the particle still counts as inside.
  proton.userControlledProperty.value = true;
  proton.positionProperty.value = new Vector2(0, distance);
  proton.userControlledProperty.value = false;
  expect([atom.protons.length, buckets.proton.count]).toEqual([count, 10 - count]);
});

test('a reset brings every particle home, also one that is held', () => {
  const model = build(5, 3, 4);
  model.step(0.1);
  model.findNearest(Vector2.ZERO)!.userControlledProperty.value = true;
  // Letting go of the held particle makes the model drop it, so the reset has to release before it
  // empties the atom and the buckets.
  model.reset();
  model.step(1);
  expect(Object.values(model.buckets).map(({ count }) => count)).toEqual([10, 12, 10]);
  expect([model.atom.particleCountProperty.value, positionsOf(model)]).toEqual([0, positionsOf(new AtomModel())]);
});
