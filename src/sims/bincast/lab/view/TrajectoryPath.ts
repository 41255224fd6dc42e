// The way of one ball through the pegs, as a line that passes over each peg that it met.
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import bincast from '#sims/bincast/bincast';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import type Ball from '#sims/bincast/common/model/Ball';
import Path from '#vellar/nodes/Path';

type PegsMet = Pick<Ball, 'pegHistory' | 'pegSeparation'>;

class TrajectoryPath extends Path {
  /** In the view. The ball must have met a peg. */
  static createShape({ pegHistory, pegSeparation }: PegsMet, transform: ModelViewTransform2): Shape {
    const [first] = pegHistory;
    const shape = new Shape().moveTo(first.positionX, first.positionY + pegSeparation);
    for (const { positionX, positionY } of pegHistory) {
      shape.lineTo(positionX, positionY + pegSeparation / 2);
    }
    return transform.modelToViewShape(shape);
  }

  constructor(ball: PegsMet, transform: ModelViewTransform2) {
    // Its exact outline would be costly, and nothing needs it.
    super(TrajectoryPath.createShape(ball, transform), {
      boundsMethod: 'safePadding',
      stroke: BincastConstants.BALL_COLOR,
      lineWidth: 2,
      lineJoin: 'round',
    });
  }
}

bincast.register('TrajectoryPath', TrajectoryPath);
export default TrajectoryPath;
