// Lengths are in picometers. A well's depth ε is given as ε/k, in kelvins.
import phases from '#sims/phases/phases';

const CNDConstants = {
  /** The limits of the adjustable atom. */
  MIN_SIGMA: 200,
  MAX_SIGMA: 450,
  MIN_EPSILON: 24,
  MAX_EPSILON: 240,

  /** Between whole molecules. The two depths are only shown: the engine has wells of its own. */
  SIGMA_FOR_DIATOMIC_OXYGEN: 304,
  SIGMA_FOR_WATER: 304,
  EPSILON_FOR_DIATOMIC_OXYGEN: 113,
  EPSILON_FOR_WATER: 809,

  /** The container is a square of this side, with the lid at its highest. */
  CONTAINER_SIZE: 9000,

  /** Seconds on the screen. */
  NOMINAL_TIME_STEP: 1 / 60,

  /** Multiples of the melting temperature. */
  SOLID_TEMPERATURE: 0.6,
  LIQUID_TEMPERATURE: 1.04,
  /** A multiple of the critical temperature. */
  GAS_TEMPERATURE: 1.5,

  ARGON_COLOR: '#35c46a',
  NEON_COLOR: '#35b3f2',
  OXYGEN_COLOR: '#f0493e',
  HYDROGEN_COLOR: '#e3e9f2',
  ADJUSTABLE_ATTRACTION_COLOR: '#b06cf5',
} as const;

phases.register('CNDConstants', CNDConstants);
export default CNDConstants;
