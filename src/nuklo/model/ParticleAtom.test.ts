import { expect, test } from 'vitest';
import ParticleAtom, { type ParticleType } from '#nuklo/model/ParticleAtom';
import Property from '#pulvo/Property';

function atomOf(...types: ParticleType[]) {
  const atom = new ParticleAtom();
  const particles = types.map((type) => ({ type, userControlledProperty: new Property(false) }));
  for (const particle of particles) {
    atom.addParticle(particle);
  }
  const totals = () =>
    [atom.particleCountProperty, atom.massNumberProperty, atom.chargeProperty].map(({ value }) => value);
  return { atom, particles, totals };
}

test('a particle leaves when it is extracted or picked up, and the atom forgets it', () => {
  const { atom, particles, totals } = atomOf('proton', 'neutron', 'neutron', 'electron', 'electron');
  expect(totals()).toEqual([5, 3, -1]);

  expect(atom.extractParticle('neutron')).toBe(particles[2]);
  particles[0].userControlledProperty.value = true;
  expect(atom.extractParticle('proton')).toBeNull();
  expect(totals()).toEqual([3, 1, -2]);
  expect(particles.map((particle) => 'particleAtomRemovalListener' in particle)).toEqual([
    false,
    true,
    false,
    true,
    true,
  ]);

  atom.dispose();
  expect(particles.filter(({ userControlledProperty }) => userControlledProperty.hasListeners())).toEqual([]);
});

test('a wrong request throws and changes nothing', () => {
  const { atom, totals } = atomOf('proton');
  const [stranger] = atomOf('proton').particles;
  expect(() => atom.removeParticle(stranger)).toThrow('Attempt to remove particle that is not in this particle atom.');
  expect(() => atom.addParticle(stranger)).toThrow('in an atom already');
  expect(() => atom.extractParticle('quark' as ParticleType)).toThrow('Attempt to remove unknown particle type.');
  expect(totals()).toEqual([1, 1, 1]);
});
