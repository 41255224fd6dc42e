// How the table lies on the screen, and what its things are called.
import brickString from 'string!MORPHEN/brick';
import ironString from 'string!MORPHEN/iron';
import oliveOilString from 'string!MORPHEN/oliveOil';
import waterString from 'string!MORPHEN/water';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import MRPHA11yStrings from '#sims/morphen/common/MRPHA11yStrings';

/**
 * The y on the screen of model height 0.
 */
const TABLE_Y = 440;
const UNITS_PER_METER = 1700;

/**
 * The model's origin lands on (512, 440), and y is turned over: a point 0.1 m above the table is
 * drawn 170 units higher, at y = 270. SensorNode looks up names by material, so a new material
 * needs an entry too.
 */
const introLayout = {
  TABLE_Y,
  UNITS_PER_METER,
  transform: ModelViewTransform2.createSinglePointScaleInvertedYMapping(
    Vector2.ZERO,
    new Vector2(512, TABLE_Y),
    UNITS_PER_METER,
  ),
  names: {
    iron: ironString,
    brick: brickString,
    water: waterString,
    oliveOil: oliveOilString,
    air: MRPHA11yStrings.air.value,
    flame: MRPHA11yStrings.flame.value,
    ice: MRPHA11yStrings.ice.value,
    leftBurner: MRPHA11yStrings.leftBurner.value,
    rightBurner: MRPHA11yStrings.rightBurner.value,
  },
};

export default introLayout;
