// What the three screens share: how numbers are written, and the measures of a system on the screen.
import joulesString from 'string!SPRUNGL/joules';
import metersString from 'string!SPRUNGL/meters';
import newtonsString from 'string!SPRUNGL/newtons';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import SprunglColors from '#sims/sprungl/SprunglColors';
import sprungl from '#sims/sprungl/sprungl';

const APPLIED_FORCE_DECIMAL_PLACES = 1;
const UNITS_PER_METER = 240;
const WALL_FACE_X = 42;

const SprunglConstants = {
  SCREEN_OPTIONS: { backgroundColorProperty: new Property(SprunglColors.BACKGROUND) },

  APPLIED_FORCE_DECIMAL_PLACES,
  SPRING_FORCE_DECIMAL_PLACES: 1,
  FORCE_FORMAT: { unit: newtonsString, decimals: APPLIED_FORCE_DECIMAL_PLACES },
  DISPLACEMENT_FORMAT: { unit: metersString, decimals: 3 },
  ENERGY_FORMAT: { unit: joulesString, digits: 3 },

  /** With the usual margin, the fullest panels come too near to the reset button. */
  PANEL_OPTIONS: { yMargin: 4 },

  /** Of a system with no graph under it. Larger: the gripper, pulled right back, runs into its housing. */
  BULK: 1.55,
  UNITS_PER_METER,
  /** From meters off the wall to the screen's x. */
  TRANSFORM: ModelViewTransform2.createOffsetScaleMapping(new Vector2(WALL_FACE_X, 0), UNITS_PER_METER),
} as const;

sprungl.register('SprunglConstants', SprunglConstants);
export default SprunglConstants;
