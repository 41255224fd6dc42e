// The wrapper types of springs, masses and bodies.
import { row } from '#fennick/wrapperTypes';
import type Mass from '#sims/bouncel/model/Mass';
import type Spring from '#sims/bouncel/model/Spring';
import type GravityBody from '#sims/common/gravity/GravityBody';

export const BodyIO = row('bouncel', 'BodyIO', {
  documentation: 'A body whose gravity can be chosen.',
  // With no body chosen the state is null. Otherwise it holds the body object itself, not values
  // read from it.
  toStateObject: (body: GravityBody | null) => (body ? { body } : null),
});

export const SpringIO = row('bouncel', 'SpringIO', {
  documentation: 'A spring that hangs from the beam.',
  // The fennick may be absent, and the id is then undefined.
  toStateObject: (spring: Spring) => ({ position: spring.positionProperty.value, id: spring.fennick?.qorvioID }),
});

export const MassIO = row('bouncel', 'MassIO', {
  documentation: 'A mass with a hook.',
  // Reads the mass at the moment of the call; the state does not follow later changes.
  toStateObject: (mass: Mass) => ({ mass: mass.massProperty.value, color: mass.color }),
});
