// The forms that a chunk of energy takes. It is hidden on its way through the inside of a machine.
import morphen from '#sims/morphen/morphen';

const EnergyType = {
  CHEMICAL: 'CHEMICAL',
  THERMAL: 'THERMAL',
  MECHANICAL: 'MECHANICAL',
  ELECTRICAL: 'ELECTRICAL',
  LIGHT: 'LIGHT',
  HIDDEN: 'HIDDEN',
} as const;

type EnergyType = keyof typeof EnergyType;

morphen.register('EnergyType', EnergyType);
export default EnergyType;
