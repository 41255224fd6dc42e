// The four modes with the true masses, sizes and distances.
import astrune from '#sims/astrune/astrune';
import ModeList from '#sims/astrune/common/module/ModeList';
import ModeListParameterList, { type SharedProperties } from '#sims/astrune/common/module/ModeListParameterList';

/**
 * ToScaleModule passes its base class a function that makes this list from the shared properties.
 */
class RealModeList extends ModeList {
  constructor(...properties: SharedProperties) {
    // The properties go on as one tuple, so nothing here depends on their number or order. The
    // configs are new for each list.
    super(new ModeListParameterList(...properties), [
      new ModeList.SunEarthModeConfig(),
      new ModeList.SunEarthMoonModeConfig(),
      new ModeList.EarthMoonModeConfig(),
      new ModeList.EarthSpaceStationModeConfig(),
    ]);
  }
}

astrune.register('RealModeList', RealModeList);
export default RealModeList;
