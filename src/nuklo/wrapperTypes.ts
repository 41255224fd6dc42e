// The wrapper types of particles.
import type QorvioObject from '#fennick/QorvioObject';
import { row } from '#fennick/wrapperTypes';

const documentation = 'The model for a single particle such as an electron, proton, or neutron.';

export const ParticleIO = row('nuklo', 'ParticleIO', {
  documentation,
  // A particle's state is its `qorvioID` alone, and undefined if it has no `fennick`.
  toStateObject: (particle: QorvioObject) => particle.fennick?.qorvioID,
});

/**
 * Has the same documentation, but defines no `toStateObject` here.
 */
export const TParticle = row('nuklo', 'TParticle', { documentation });
