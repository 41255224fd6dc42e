/*
 * Builds atoms through the `atomOf` helper and checks them from outside, by their totals, by the
 * particles' destinations and by the listeners left on the particles. The helper hands back the
 * particles in the order in which they were added, so a test can name one by its index. `totals`
 * reads the properties anew at each call, so the same function serves before and after a change.
 */
import { expect, test } from 'vitest';
import Particle, { type ParticleType } from '#nuklo/model/Particle';
import ParticleAtom from '#nuklo/model/ParticleAtom';

function atomOf(...types: ParticleType[]) {
  const atom = new ParticleAtom();
  const particles = types.map((type) => new Particle(type));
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

  // Of the two neutrons, at indexes 1 and 2, the one added last comes out.
  expect(atom.extractParticle('neutron')).toBe(particles[2]);
  particles[0].userControlledProperty.value = true;
  expect(atom.extractParticle('proton')).toBeNull();
  // One neutron and two electrons are left: 3 particles, mass number 1, charge 0 - 2.
  expect(totals()).toEqual([3, 1, -2]);
  // `in` also finds a key whose value is undefined, so this holds only if the listener is deleted.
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
  // It belongs to another atom, so this atom can neither remove it nor add it.
  const [stranger] = atomOf('proton').particles;
  expect(() => atom.removeParticle(stranger)).toThrow('Attempt to remove particle that is not in this particle atom.');
  expect(() => atom.addParticle(stranger)).toThrow('in an atom already');
  expect(() => atom.extractParticle('quark' as ParticleType)).toThrow('Attempt to remove unknown particle type.');
  expect(totals()).toEqual([1, 1, 1]);
});

test('each nucleon touches another and hides none, and a single one lies at the center', () => {
  const { atom, particles } = atomOf(...Array(10).fill('proton'), ...Array(12).fill('neutron'));
  // Neutrons were added last and so go first. The layout is checked at each size from 22 down to
  // 2.
  while (particles.length > 1) {
    const gaps = particles.map((a) =>
      Math.min(...particles.filter((b) => b !== a).map((b) => a.destination.distance(b.destination))),
    );
    // Two radii of 12 make 24, and the honeycomb's spacing is 24.1.
    expect(Math.min(...gaps)).toBeGreaterThanOrEqual(24);
    expect(Math.max(...gaps)).toBeLessThan(24.2);
    atom.removeParticle(particles.pop()!);
  }
  expect(particles[0].destination).toEqual(atom.positionProperty.value);
});

test('the shells hold two and eight, and an outer electron fills an inner gap', () => {
  const { atom, particles } = atomOf(...Array(10).fill('electron'));
  const radii = () =>
    atom.electrons.getArray().map(({ destination }) => Math.round(Math.hypot(destination.x, destination.y)));
  expect(radii()).toEqual([130, 130, ...Array(8).fill(210)]);
  expect(() => atom.addParticle(new Particle('electron'))).toThrow('full');
  atom.removeParticle(particles[0]);
  // The electron from the first outer place took the seat of the removed one, so only seven are
  // left outside.
  expect(radii()).toEqual([130, 130, ...Array(7).fill(210)]);
});
