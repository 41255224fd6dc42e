// The numbers of the simulations of fluids, in SI units except for the flow rates.
import Bounds2 from '#mox/Bounds2';
import hydrel from '#sims/hydrel/hydrel';

const Constants = {
  SCREEN_VIEW_OPTIONS: { layoutBounds: new Bounds2(0, 0, 768, 504) },

  EARTH_GRAVITY: 9.8,
  MARS_GRAVITY: 3.71,
  JUPITER_GRAVITY: 24.9,

  // The ends of a gauge's dial.
  MIN_PRESSURE: 50000,
  MAX_PRESSURE: 250000,

  // In liters a second.
  MIN_FLOW_RATE: 1000,
  MAX_FLOW_RATE: 10000,

  MAX_POOL_HEIGHT: 3,

  GASOLINE_DENSITY: 700,
  HONEY_DENSITY: 1420,
  WATER_DENSITY: 1000,

  EARTH_AIR_PRESSURE: 101325,
  EARTH_AIR_PRESSURE_AT_500_FT: 99490,
} as const;

hydrel.register('Constants', Constants);
export default Constants;
