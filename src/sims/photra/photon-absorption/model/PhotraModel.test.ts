/*
 * Runs the whole model at 60 steps a second and checks what comes of it: the reaction of each
 * molecule to each light, the share of photons taken, the pieces of a split, and a change of
 * light. One helper sets up a lit model with seeded dice, one steps it, and one measures how far
 * the mass has strayed from the origin.
 */
import { expect, test } from 'vitest';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import lights, { type Light } from '#sims/photra/photon-absorption/model/lights';
import type Molecule from '#sims/photra/photon-absorption/model/Molecule';
import type Photon from '#sims/photra/photon-absorption/model/Photon';
import type PhotonTarget from '#sims/photra/photon-absorption/model/PhotonTarget';
import PhotraModel from '#sims/photra/photon-absorption/model/PhotraModel';

function shine(light: Light, formula: string, seed = 1): PhotraModel {
  const model = new PhotraModel(new Random({ seed }));
  model.lightProperty.value = light;
  model.targetProperty.value = `SINGLE_${formula}_MOLECULE` as PhotonTarget;
  model.isOnProperty.value = true;
  return model;
}

/**
 * The callback sees the model after every single step, so a brief change isn't missed: 100 seconds
 * are 6000 looks.
 */
function run(model: PhotraModel, seconds: number, afterStep = () => {}): void {
  for (let step = 0; step < seconds * 60; step++) {
    model.step(1 / 60);
    afterStep();
  }
}

/**
 * The sum of mass times position, as a length. It is zero while the common center of mass is at
 * the origin, even for pieces that fly apart.
 */
function massMoment(molecules: readonly Molecule[]): number {
  const moments = molecules.flatMap(({ atoms }) => atoms.map((atom) => atom.positionProperty.value.times(atom.mass)));
  return moments.reduce((sum, moment) => sum.plus(moment), new Vector2()).magnitude();
}

test.each([
  ['CO', 'turns vibrates passes passes'],
  ['N2', 'passes passes passes passes'],
  ['O2', 'passes passes passes passes'],
  ['CO2', 'passes vibrates passes passes'],
  ['H2O', 'turns vibrates passes passes'],
  ['NO2', 'turns vibrates glows splits'],
  ['O3', 'turns vibrates passes splits'],
])('from microwave to ultraviolet, %s %s, and its center of mass stays', (formula, outcomes) => {
  for (const [index, outcome] of outcomes.split(' ').entries()) {
    const model = shine(lights.all[index], formula);
    const [molecule] = model.moleculesProperty.value;
    const done = new Set<string>();
    const said = new Set<string | null>();
    model.outcomeProperty.lazyLink((value) => said.add(value));
    model.isSplitProperty.lazyLink(() => done.add('splits'));
    molecule.highElectronicEnergyStateProperty.lazyLink(() => done.add('glows'));

    let drift = 0;
    // From the second atom to the first. Its length shows a vibration and its direction a turn,
    // wherever the molecule is.
    const span = () => molecule.atoms[0].positionProperty.value.minus(molecule.atoms[1].positionProperty.value);
    const restSpan = span();
    run(model, 100, () => {
      drift = Math.max(drift, massMoment([molecule]));
      // The length is tested first, and a tilt counts as a turn only above 1 radian, because a
      // bend tilts this line a little as well.
      if (Math.abs(span().magnitude() - restSpan.magnitude()) > 1) {
        done.add('vibrates');
      } else if (span().angleBetween(restSpan) > 1) {
        done.add('turns');
      }
    });
    // The set must hold this one value, so the outcome never went to another, or back to null, in
    // the whole run.
    expect([...said]).toEqual([outcome]);
    expect([...done]).toEqual(outcome === 'passes' ? [] : [outcome]);
    expect(drift).toBeLessThan(1e-9);
  }
});

test('a quarter of the photons are taken, and each comes out again and leaves', () => {
  const model = shine('infrared', 'CO2');
  const [molecule] = model.moleculesProperty.value;
  const emitted: Photon[] = [];
  let taken = 0;
  molecule.vibratingProperty.lazyLink((isVibrating) => isVibrating && taken++);
  molecule.photonEmittedEmitter.addListener((photon) => emitted.push(photon));
  run(model, 2000);
  model.isOnProperty.value = false;
  // A photon held when the lamp goes out is emitted within 1.2 s. The remaining 2.8 s take it 1680
  // picometers at 600 a second.
  run(model, 4);

  // 4000 photons in 2000 s are two a second. A taken one closes the molecule for 1.2 + 0.2 = 1.4
  // s, in which two more go by, and then it needs two tries on average at a chance of 0.5. That
  // makes one in four.
  expect(Math.abs(taken / 4000 - 0.25)).toBeLessThan(0.02);
  expect(emitted.filter((photon) => photon.locationProperty.value.magnitude() > 300)).toHaveLength(taken);
  expect(emitted.filter(({ velocity }) => velocity.y < 0).length / taken).toBeCloseTo(0.5, 1);
  expect(model.photonsProperty.value).toEqual([]);
});

// Opposite momenta make the ratio of speeds that of the masses, turned round: (14 + 16) / 16 =
// 1.875 and (16 + 16) / 16 = 2.
test.each([
  ['NO2', 1.875],
  ['O3', 2],
])('%s loses an atom on either side, which leaves %s times as fast as the rest', (formula, ratio) => {
  const sides = new Set<number>();
  for (let seed = 0; seed < 8; seed++) {
    const model = shine('ultraviolet', formula, seed);
    const [whole] = model.moleculesProperty.value;
    while (!model.isSplitProperty.value) {
      model.step(1 / 60);
    }
    const [rest, oxygen] = model.moleculesProperty.value;
    for (const { element, positionProperty } of [...rest.atoms, ...oxygen.atoms]) {
      // The pieces have new atoms, so they are matched by place. It is done before the next step,
      // in which the lone atom would fly 300 / 60 = 5 picometers.
      const before = whole.atoms.find((atom) => atom.positionProperty.value.distance(positionProperty.value) < 4);
      expect(before?.element).toBe(element);
    }
    expect(oxygen.velocity.magnitude() / rest.velocity.magnitude()).toBeCloseTo(ratio, 2);
    sides.add(Math.sign(oxygen.velocity.x));

    run(model, 0.5);
    expect(massMoment([rest, oxygen])).toBeLessThan(1e-9);
    run(model, 4);
    expect(model.moleculesProperty.value).toEqual([]);
  }
  // The shuffled bonds put the single one at the left for some seeds and at the right for others.
  expect(sides.size).toBe(2);
});

test('another light clears the photons and the outcome, and brings a whole molecule', () => {
  const model = shine('ultraviolet', 'O3');
  run(model, 10);
  model.lightProperty.value = 'visible';
  // No step is run in between, so the change of light itself has to do the clearing.
  expect([model.photonsProperty.value, model.outcomeProperty.value]).toEqual([[], null]);
  expect(model.moleculesProperty.value.map(({ atoms }) => atoms.length)).toEqual([3]);
});
