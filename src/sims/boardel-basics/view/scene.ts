// Where the scene stands on the screen, and how wide its tracks are drawn.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';

const ORIGIN = new Vector2(376, 496);
const UNITS_PER_METER = 52;

const scene = {
  transform: ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, ORIGIN, UNITS_PER_METER),
  groundY: ORIGIN.y,
  railWidth: 8,
} as const;

export default scene;
