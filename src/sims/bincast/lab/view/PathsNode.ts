// The paths of the last balls. They are translucent, so a way that many took is brighter.
import BincastConstants from '#sims/bincast/common/BincastConstants';
import boardTransform from '#sims/bincast/common/view/boardTransform';
import type LabBall from '#sims/bincast/lab/model/LabBall';
import type LabModel from '#sims/bincast/lab/model/LabModel';
import TrajectoryPath from '#sims/bincast/lab/view/TrajectoryPath';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';

const MOST_PATHS = 30;
const OLDER_OPACITY = 0.3;

class PathsNode extends Node {
  private readonly paths: Node[] = [];

  constructor(model: LabModel) {
    super({ pickable: false });
    model.tracedEmitter.addListener((ball) => this.add(ball));
    model.displayProperty.lazyLink(() => this.keep(0));
    model.histogram.totalProperty.lazyLink((total) => total === 0 && this.keep(0));
  }

  private add(ball: LabBall): void {
    const path = new TrajectoryPath(ball, boardTransform);

    // A trajectory ends over the last peg. This line goes on into the bin.
    const { positionX, positionY } = ball.pegHistory[ball.pegHistory.length - 1];
    const from = boardTransform.modelToViewXY(positionX, positionY + ball.pegSeparation / 2);
    const binX = ball.binX * BincastConstants.BOARD_WIDTH;
    path.addChild(new Line(from.x, from.y, binX, 0, { stroke: path.stroke, lineWidth: path.lineWidth }));

    this.keep(MOST_PATHS - 1);
    this.paths[this.paths.length - 1]?.setOpacity(OLDER_OPACITY);
    this.paths.push(path);
    this.addChild(path);
  }

  private keep(count: number): void {
    while (this.paths.length > count) {
      this.removeChild(this.paths.shift()!);
    }
  }
}

export default PathsNode;
