// The four modes with bodies large enough to be seen. They also collide at that size.
import astrune from '#sims/astrune/astrune';
import AstruneConstants from '#sims/astrune/common/AstruneConstants';
import ModeList from '#sims/astrune/common/module/ModeList';
import ModeListParameterList, { type SharedProperties } from '#sims/astrune/common/module/ModeListParameterList';

const { DAY, EARTH_ORBIT_RADIUS, SUN_MASS } = AstruneConstants;

class CartoonModeList extends ModeList {
  constructor(...properties: SharedProperties) {
    // The true moon would circle inside the enlarged planet. One that is seen clear of it stays only with a far heavier
    // planet, which would swing a free star by 50 view units.
    const wideMoon = new ModeList.SunEarthMoonModeConfig({
      planetMass: 0.3 * SUN_MASS,
      moonDistance: EARTH_ORBIT_RADIUS / 8,
      moonRotationPeriod: 29.07 * DAY,
      isSunFixed: true,
    });
    // With larger bodies, the ellipse around a doubled central mass would end in a crash.
    super(new ModeListParameterList(...properties), [
      new ModeList.SunEarthModeConfig().enlarge(48, 19),
      wideMoon.enlarge(48, 11, 5),
      new ModeList.EarthMoonModeConfig({ moonRotationPeriod: 27.282 * DAY }).enlarge(46, 17),
      new ModeList.EarthSpaceStationModeConfig().enlarge(120, 16),
    ]);
  }
}

astrune.register('CartoonModeList', CartoonModeList);
export default CartoonModeList;
