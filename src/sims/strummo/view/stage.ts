// Where the string is on the screen. Heights are drawn nine times as large as lengths, until they would leave the stage.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import TautString from '#sims/strummo/model/TautString';

const UNITS_PER_METER = 100;
const UNITS_PER_CM = 9;
const LEFT = 100;
const REST_Y = 169;
const HALF_HEIGHT = 153;

const stage = {
  left: LEFT,
  right: LEFT + UNITS_PER_METER * TautString.LENGTH,
  restY: REST_Y,
  top: REST_Y - HALF_HEIGHT,
  bottom: REST_Y + HALF_HEIGHT,
  /** The upper edge of the rule along the board's foot. */
  ruleY: REST_Y + HALF_HEIGHT + 5,
  /** Where the board stands on the bench. */
  benchY: REST_Y + HALF_HEIGHT + 27,
  /** In meters. */
  redBeadX: TautString.LENGTH / 2,

  /** The height in centimeters at the top of the stage, for a string that has swung so far. */
  topHeight: (reach: number) => Math.max(reach, HALF_HEIGHT / UNITS_PER_CM),

  /** From meters along the string and centimeters above its rest line. */
  createTransform: (topHeight: number) =>
    ModelViewTransform2.createOffsetXYScaleMapping(
      new Vector2(LEFT, REST_Y),
      UNITS_PER_METER,
      -HALF_HEIGHT / topHeight,
    ),
};

export default stage;
