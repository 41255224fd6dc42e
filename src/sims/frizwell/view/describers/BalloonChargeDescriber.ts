// A balloon's charge, in words.
import StringUtils from '#qorvcommon/StringUtils';
import strings from '#sims/frizwell/FRZWA11yStrings';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';
import type { ChargeDisplay } from '#sims/frizwell/model/FrizwellModel';

class BalloonChargeDescriber {
  private readonly balloonModel: BalloonModel;

  constructor(balloonModel: BalloonModel) {
    this.balloonModel = balloonModel;
  }

  /**
   * Whatever is not below zero counts as neutral.
   */
  getNetChargeDescription(): string {
    return this.balloonModel.chargeProperty.value < 0 ? strings.negative : strings.neutral;
  }

  /**
   * The type leaves out 'none', so a caller has to deal with hidden charges first.
   */
  getRelativeChargeDescription(display: Exclude<ChargeDisplay, 'none'>): string {
    // The number of electrons taken: −12 gives 12. For 0 this is −0, which still equals 0 below.
    const count = -this.balloonModel.chargeProperty.value;
    const [none, { one, many }] =
      display === 'all' ? [strings.balanced, strings.surplus] : [strings.noneShown, strings.surplusShown];
    // The texts for none and one are complete as they stand. Only `many` has a number to fill in.
    return count === 0 ? none : count === 1 ? one : StringUtils.fillIn(many, { count });
  }
}

export default BalloonChargeDescriber;
