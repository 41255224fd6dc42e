// The named colors that simulations share.
import Color from '#vellar/util/Color';
import vellarQorv from '#vellar-qorv/vellarQorv';

/**
 * One instance under two names, BUTTON_YELLOW and QORV_LOGO_YELLOW, so the two cannot drift apart.
 */
const LOGO_YELLOW = new Color(254, 225, 5);
const DARK_GREEN = new Color(0, 200, 0);

// Orange enough to be told from green by those who confuse red with it.
const RED_COLORBLIND = new Color(255, 85, 0);

/**
 * Several entries are the same object: FRICTION_FORCE, HEAT_THERMAL_ENERGY and VELOCITY are all
 * RED_COLORBLIND, and NET_WORK is TOTAL_FORCE. Derive a new color rather than altering one in
 * place, or the change shows under each of its names. `as const` guards the entries at compile
 * time only; nothing is frozen at run time.
 */
const QorvColorScheme = {
  ACCELERATION: Color.GREEN,
  APPLIED_FORCE: new Color(236, 153, 55),
  BUTTON_YELLOW: LOGO_YELLOW,
  ELASTIC_POTENTIAL_ENERGY: new Color(0, 204, 255),
  FRICTION_FORCE: RED_COLORBLIND,
  GRAVITATIONAL_FORCE: new Color(50, 130, 215),
  GRAVITATIONAL_POTENTIAL_ENERGY: new Color(55, 130, 215),
  HEAT_THERMAL_ENERGY: RED_COLORBLIND,
  IMAGINARY_PART: new Color(153, 51, 102),
  KINETIC_ENERGY: new Color(30, 200, 45),
  NET_WORK: DARK_GREEN,
  NORMAL_FORCE: new Color(255, 235, 0),
  QORV_LOGO_BLUE: new Color(106, 206, 245),
  QORV_LOGO_YELLOW: LOGO_YELLOW,
  POSITION: Color.BLUE,
  REAL_PART: new Color(255, 153, 0),
  RED_COLORBLIND,
  RESET_ALL_BUTTON_BASE_COLOR: new Color(247, 151, 34),
  GREEN_COLORBLIND: new Color(0, 135, 0),
  TOTAL_ENERGY: new Color(180, 180, 0),
  TOTAL_FORCE: DARK_GREEN,
  VELOCITY: RED_COLORBLIND,
  WALL_FORCE: new Color(153, 51, 0),
} as const;

vellarQorv.register('QorvColorScheme', QorvColorScheme);
export default QorvColorScheme;
