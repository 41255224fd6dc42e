// Where the pool lies on the screen, and the colors of what is built and of what flows.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Constants from '#sims/hydrel/common/Constants';
import Color from '#vellar/util/Color';

const SCALE = 80;
const ORIGIN = new Vector2(84, 172);

const GASOLINE = new Color('#f59ab5');
const WATER = new Color('#3db4f5');
const HONEY = new Color('#f2a516');

const scene = {
  /** View units a meter. */
  SCALE,
  /** The rim at the left wall. */
  ORIGIN,
  transform: ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, ORIGIN, SCALE),

  /** The thickness of the concrete round a hollow. */
  LINING: 8,
  concrete: '#c9d0dc',

  fluidColor(density: number): Color {
    const { WATER_DENSITY, GASOLINE_DENSITY, HONEY_DENSITY } = Constants;
    const [color, end] = density < WATER_DENSITY ? [GASOLINE, GASOLINE_DENSITY] : [HONEY, HONEY_DENSITY];
    return Color.interpolateRGBA(WATER, color, (density - WATER_DENSITY) / (end - WATER_DENSITY));
  },
};

export default scene;
