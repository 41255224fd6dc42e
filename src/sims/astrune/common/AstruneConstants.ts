// The numbers of our own sun, earth, moon and space station in SI units, the three speeds, and the look of a panel.
import astrune from '#sims/astrune/astrune';
import AstruneColorProfile from '#sims/astrune/common/AstruneColorProfile';

const CONTROL_PANEL_STROKE = '#8E9097';
const PANEL_X_MARGIN = 5;
const STARTING_SPEED_SCALE = 0.525;

const AstruneConstants = {
  G: 6.674e-11,
  DAY: 86400,

  SUN_MASS: 1.989e30,
  SUN_RADIUS: 6.957e8,
  EARTH_MASS: 5.9736e24,
  EARTH_RADIUS: 6.371e6,
  EARTH_ORBIT_RADIUS: 1.496e11,
  MOON_MASS: 7.346e22,
  MOON_RADIUS: 1.737e6,
  MOON_ORBIT_RADIUS: 3.844e8,
  SPACE_STATION_MASS: 369914,
  SPACE_STATION_RADIUS: 50,
  SPACE_STATION_ORBIT_RADIUS: 6.771e6,

  STARTING_SPEED_SCALE,
  FAST_SPEED_SCALE: STARTING_SPEED_SCALE * 1.75,
  SLOW_SPEED_SCALE: STARTING_SPEED_SCALE / 4,

  CONTROL_PANEL_STROKE,
  PANEL_X_MARGIN,
  CONTROL_PANEL_OPTIONS: {
    stroke: CONTROL_PANEL_STROKE,
    lineWidth: 2,
    cornerRadius: 5,
    resize: false,
    xMargin: PANEL_X_MARGIN,
    scale: 1.05,
    fill: AstruneColorProfile.panelBackgroundProperty,
  },
} as const;

astrune.register('AstruneConstants', AstruneConstants);
export default AstruneConstants;
