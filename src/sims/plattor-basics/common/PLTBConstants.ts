// The colors of the circuit and of its meters.
import palette from '#sims/common/palette';
import plattorBasics from '#sims/plattor-basics/plattorBasics';

/**
 * The charge and energy colors are taken from the palette, so a change there reaches the circuit
 * too; the other three are set here alone.
 */
const PLTBConstants = {
  POSITIVE_CHARGE_COLOR: palette.positiveCharge,
  NEGATIVE_CHARGE_COLOR: palette.negativeCharge,
  CAPACITANCE_COLOR: '#8a35b8',
  ENERGY_COLOR: palette.potentialEnergy,
  CONNECTION_POINT_COLOR: '#39465e',
  PIN_COLOR: '#ffcf42',
} as const;

plattorBasics.register('PLTBConstants', PLTBConstants);
export default PLTBConstants;
