// The paths of the last balls. They are translucent, so a way that many took is brighter.
import BincastConstants from '#sims/bincast/common/BincastConstants';
import boardTransform from '#sims/bincast/common/view/boardTransform';
import type LabBall from '#sims/bincast/lab/model/LabBall';
import type LabModel from '#sims/bincast/lab/model/LabModel';
import TrajectoryPath from '#sims/bincast/lab/view/TrajectoryPath';
import Node from '#vellar/nodes/Node';
import Color from '#vellar/util/Color';

const MOST_PATHS = 30;

// A translucent stroke is cheaper to draw than a translucent node.
const OLDER_STROKE = new Color(BincastConstants.BALL_COLOR).withAlpha(0.3).toCSS();

class PathsNode extends Node {
  private readonly paths: TrajectoryPath[] = [];

  constructor(model: LabModel) {
    super({ pickable: false });
    model.tracedEmitter.addListener((ball) => this.add(ball));
    model.displayProperty.lazyLink(() => this.keep(0));
    model.histogram.totalProperty.lazyLink((total) => total === 0 && this.keep(0));
  }

  private add(ball: LabBall): void {
    const path = new TrajectoryPath(ball, boardTransform);

    // A trajectory ends over the last peg. From there it goes on into the bin.
    path.shape!.lineTo(ball.binX * BincastConstants.BOARD_WIDTH, 0);

    this.keep(MOST_PATHS - 1);
    this.paths[this.paths.length - 1]?.setStroke(OLDER_STROKE);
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
