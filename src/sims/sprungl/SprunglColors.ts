// A spring's force arrow and slider have the spring's color.
import palette from '#sims/common/palette';
import sprungl from '#sims/sprungl/sprungl';

const SprunglColors = {
  BACKGROUND: '#fff6e8',
  /** Cool, so that springs and gripper stand out from it. */
  BOARD: { top: '#eaf4f8', bottom: '#cfe2ec', rim: '#b7cfdd' },

  APPLIED_FORCE: palette.force,
  DISPLACEMENT: '#55657c',
  EQUILIBRIUM_POSITION: '#1d2350',
  ENERGY: palette.elasticEnergy,

  SINGLE_SPRING: palette.elasticEnergy,
  /** The top or the left one of two. */
  FIRST_SPRING: '#8a4fd6',
  SECOND_SPRING: '#a5672f',

  WALL_FILL: '#66739a',
  WALL_STROKE: '#414878',
} as const;

sprungl.register('SprunglColors', SprunglColors);
export default SprunglColors;
