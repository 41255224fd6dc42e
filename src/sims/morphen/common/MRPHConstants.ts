// The numbers that several parts of the simulation share, in SI units.
import morphen from '#sims/morphen/morphen';

const ENERGY_PER_CHUNK = 8000;
const ZERO_CELSIUS = 273.15;

const MRPHConstants = {
  ZERO_CELSIUS,
  ROOM_TEMPERATURE: ZERO_CELSIUS + 20,
  GRAVITY: 9.8,
  SIM_TIME_PER_TICK_NORMAL: 1 / 60,

  /** What a chunk stands for on the intro screen, and how wide it is there. */
  ENERGY_PER_CHUNK,
  CHUNK_SIZE: 0.009,
  ENERGY_TO_NUM_CHUNKS_MAPPER: (energy: number) => Math.round(energy / ENERGY_PER_CHUNK),

  /** How much higher a point is drawn for each meter that it lies further back, where z is negative. */
  Z_TO_Y_OFFSET_MULTIPLIER: 0.25,
  /** As a share of the beaker's height. */
  INITIAL_FLUID_LEVEL: 0.5,
} as const;

morphen.register('MRPHConstants', MRPHConstants);
export default MRPHConstants;
