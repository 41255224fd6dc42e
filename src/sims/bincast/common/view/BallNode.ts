// A golden ball around the origin.
import bincast from '#sims/bincast/bincast';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';

/**
 * Everything but the colors grows with the radius, so a ball of radius 1 can serve as the pattern
 * for any size, as in BallsNode.
 */
class BallNode extends ShadedSphereNode {
  constructor(radius: number) {
    super(2 * radius, {
      mainColor: BincastConstants.BALL_COLOR,
      highlightColor: BincastConstants.BALL_HIGHLIGHT_COLOR,
      shadowColor: '#c25e06',
      highlightDiameter: 0.7 * radius,
    });
  }
}

bincast.register('BallNode', BallNode);
export default BallNode;
