// A ball of the lab, which ends its way just inside the histogram.
import bincast from '#sims/bincast/bincast';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import Ball, { type RandomSource } from '#sims/bincast/common/model/Ball';

class LabBall extends Ball {
  constructor(chanceToTheRight: number, rows: number, random: RandomSource) {
    super(chanceToTheRight, rows, random);
    this.finalBinVerticalOffset = BincastConstants.HISTOGRAM_BOUNDS.maxY - 6 * this.ballRadius;
  }
}

bincast.register('LabBall', LabBall);
export default LabBall;
