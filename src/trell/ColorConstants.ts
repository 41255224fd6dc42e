// The default colors of buttons. All buttons share these objects, so nobody may change them.
import trell from '#trell/trell';
import Color from '#vellar/util/Color';

const ColorConstants = {
  LIGHT_BLUE: new Color(153, 206, 255),

  /** For disabled buttons. It is lighter than `Color.LIGHT_GRAY`. */
  LIGHT_GRAY: new Color(220, 220, 220),
} as const;

trell.register('ColorConstants', ColorConstants);
export default ColorConstants;
