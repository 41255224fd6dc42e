/*
 * Follows a water molecule through the taking, holding and emitting of a photon, with dice that
 * the test controls. Each test talks to the molecule directly, without the model, and steps it by
 * hand.
 */
import { expect, test } from 'vitest';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import ChainMolecule from '#sims/photra/photon-absorption/model/ChainMolecule';
import lights, { type Light } from '#sims/photra/photon-absorption/model/lights';
import type Molecule from '#sims/photra/photon-absorption/model/Molecule';
import moleculeKinds from '#sims/photra/photon-absorption/model/moleculeKinds';
import Photon from '#sims/photra/photon-absorption/model/Photon';

class LoadedDice extends Random {
  isLucky = true;

  /**
   * The chance of absorption is 0.5 and the draw must be below it, so 0 always takes a photon and
   * 0.9 always refuses it.
   */
  override nextDouble(): number {
    return this.isLucky ? 0 : 0.9;
  }
}

const water = (random = new LoadedDice()) => new ChainMolecule(moleculeKinds.SINGLE_H2O_MOLECULE, { random });
const photonAt = (x: number, light: Light = 'infrared') => new Photon(lights.wavelengthOf(light), new Vector2(x, 0));

test('a photon is considered when it is nearer than 100, and only once', () => {
  const dice = new LoadedDice();
  const molecule = water(dice);
  const [far, refused, visible] = [photonAt(100), photonAt(99.9), photonAt(0, 'visible')];
  // Only the second photon gets as far as the dice. The first is at 100, which is not nearer than
  // 100, and water has no strategy for visible light. Neither is marked.
  dice.isLucky = false;
  for (const photon of [far, refused, visible]) {
    expect(molecule.queryAbsorbPhoton(photon)).toBe(false);
    expect(molecule.isPhotonMarkedForPassThrough(photon)).toBe(photon === refused);
  }
  dice.isLucky = true;
  // Luck comes too late for a marked photon, while a new one at the same place is taken.
  expect(molecule.queryAbsorbPhoton(refused)).toBe(false);
  expect(molecule.queryAbsorbPhoton(photonAt(99.9))).toBe(true);
});

test('one photon comes out after 1.2 s, whatever the strategy is asked meanwhile', () => {
  const molecule = water();
  const emittedAt: number[] = [];
  let step = 0;
  molecule.photonEmittedEmitter.addListener(() => emittedAt.push(step));
  molecule.queryAbsorbPhoton(photonAt(0));
  while (++step < 200) {
    expect(molecule.activePhotonAbsorptionStrategy.queryAndAbsorbPhoton(photonAt(0))).toBe(false);
    molecule.step(1 / 60);
  }
  // Step 72 ends at 72 / 60 = 1.2 s. The null strategy in charge afterwards refuses as well, so
  // nothing more comes out.
  expect(emittedAt).toEqual([72]);
});

test('in mid-vibration a record gives the same record again, and a reset gives a fresh molecule', () => {
  const molecule = water();
  const fresh = molecule.toStateObject();
  molecule.setRotation(1);
  molecule.velocity.setXY(30, 40);
  molecule.queryAbsorbPhoton(photonAt(0));
  // At 5 hertz this is 0.3 pi radians, whose sine is about 0.81, so the atoms are well away from
  // rest.
  molecule.step(0.03);
  const record = molecule.toStateObject();
  const copy = molecule.getQorvioOption('qorvioType')!.fromStateObject(record) as Molecule;
  expect(copy.toStateObject()).toEqual(record);

  // A reset leaves the velocity as it is, so it is put back by hand.
  molecule.velocity.setXY(0, 0);
  molecule.reset();
  expect(molecule.toStateObject()).toEqual(fresh);
  expect(molecule.queryAbsorbPhoton(photonAt(0))).toBe(true);
});
