// Where the parts of the bench stand on the screen.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';

const UNIT_WIDTH = 80;
const AXIS_Y = 302;

const layout = {
  width: 1024,
  unitWidth: UNIT_WIDTH,
  transform: ModelViewTransform2.createOffsetScaleMapping(new Vector2(512, AXIS_Y), UNIT_WIDTH),

  // From the top down.
  gridTop: 64,
  arrowYs: [112, 188],
  axisY: AXIS_Y,
  distanceY: 430,
  rulerTop: 450,
  rulerBottom: 500,
} as const;

export default layout;
