// Where the field lies on the screen, and how a path over it is drawn. Every shot fits, so nothing zooms.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';

const SCALE = 14;
const ORIGIN = new Vector2(50, 490);

const field = {
  /** View units a meter. */
  SCALE,
  /** The cannon's pivot at height 0. */
  ORIGIN,
  transform: ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, ORIGIN, SCALE),

  pathWithoutAir: { stroke: '#1c55c4', lineWidth: 2.5 },
  pathWithAir: { stroke: '#a82d9c', lineWidth: 2.5, lineDash: [7, 4] },
};

export default field;
