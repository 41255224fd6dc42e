// The numbers that the model and the drawings of its field share.
import voxen from '#sims/voxen/voxen';

const VoxenConstants = {
  /** Coulomb's constant, in volt meters per nanocoulomb. */
  K: 8.98755,
  /** Volts per meter. A field beyond it means that the point lies on a charge. */
  MAX_EFIELD_MAGNITUDE: 1e6,
  /** Meters. Nearer to a charge than this, its potential grows no more. */
  MIN_POTENTIAL_DISTANCE: 0.01,
  /** Volts at which the map has come halfway from the background to its full color. */
  HALF_COLOR_POTENTIAL: 40,
  /** Meters: the size at which a charge is drawn. */
  CHARGE_RADIUS: 0.04,
  POTENTIAL_FORMAT: { unit: 'V', decimals: 1 },
} as const;

voxen.register('VoxenConstants', VoxenConstants);
export default VoxenConstants;
