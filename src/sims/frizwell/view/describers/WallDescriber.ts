// What balloons do to the charges of the wall, in words.
import StringUtils from '#qorvcommon/StringUtils';
import strings from '#sims/frizwell/FRZWA11yStrings';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';

const WallDescriber = {
  /** Empty without a wall. */
  getInducedChargeDescription(balloon: BalloonModel, balloonLabel: string, isWallVisible: boolean): string {
    const location = strings.rows[balloon.playAreaRowProperty.value];
    return isWallVisible ? StringUtils.fillIn(strings.wallInduced, { balloonLabel, location }) : '';
  },

  getNoChangeDescription(location: string): string {
    return StringUtils.fillIn(strings.wallUnchanged, { location });
  },
};

export default WallDescriber;
