// How readily heat passes between two materials, in W/K for each meter of outline that they share.
import morphen from '#sims/morphen/morphen';

export type Material = 'iron' | 'brick' | 'water' | 'oliveOil' | 'air';

const BY_CONTACT = 1000;
const THROUGH_AIR = 30;

const HeatTransferConstants = {
  /** Of two different materials. */
  getHeatTransferFactor(from: Material, to: Material): number {
    return from === 'air' || to === 'air' ? THROUGH_AIR : BY_CONTACT;
  },

  /** In W/K, from the air over the table to that of the room. */
  getAirToSurroundingAirHeatTransferFactor(): number {
    return 10_000;
  },
};

morphen.register('HeatTransferConstants', HeatTransferConstants);
export default HeatTransferConstants;
