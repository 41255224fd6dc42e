// The numbers that all screens share, in SI units.
import lobbit from '#sims/lobbit/lobbit';

const LobbitConstants = {
  GRAVITY: 9.81,
  AIR_DENSITY: 1.2,
  CANNONBALL_DRAG_COEFFICIENT: 0.47,
  /** A further shot takes the place of the oldest. */
  MAX_SHOTS: 5,
} as const;

lobbit.register('LobbitConstants', LobbitConstants);
export default LobbitConstants;
