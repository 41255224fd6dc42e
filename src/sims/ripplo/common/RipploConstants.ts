// What the scenes and screens have in common.

import Range from '#mox/Range';
import ripplo from '#sims/ripplo/ripplo';
import QorvFont from '#vellar-qorv/QorvFont';

const RipploConstants = {
  AMPLITUDE_RANGE: new Range(0, 1),
  /** The side of the square: in view units, and in the cells of its lattice. */
  WAVE_AREA_WIDTH: 560,
  CELLS_ACROSS: 160,
  DEFAULT_FONT: new QorvFont(18),
  BACKGROUND_COLOR: '#f4f8fd',
} as const;

ripplo.register('RipploConstants', RipploConstants);
export default RipploConstants;
