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
  // The newest path lies on top. The older ones all look alike, so their order does not show, and they take turns:
  // a new shape costs the page far less than a new node.
  private newest: TrajectoryPath | null = null;
  private older: TrajectoryPath[] = [];

  constructor(model: LabModel) {
    super({ pickable: false });
    model.tracedEmitter.addListener((ball) => this.add(ball));
    model.displayProperty.lazyLink(() => this.clear());
    model.histogram.totalProperty.lazyLink((total) => total === 0 && this.clear());
  }

  private add(ball: LabBall): void {
    if (this.newest && this.older.length === MOST_PATHS - 1) {
      this.older.push(this.older.shift()!.setShape(this.newest.shape));
      this.newest.shape = TrajectoryPath.createShape(ball, boardTransform);
    } else {
      if (this.newest) {
        this.older.push(this.newest.setStroke(OLDER_STROKE));
      }
      this.newest = new TrajectoryPath(ball, boardTransform);
      this.addChild(this.newest);
    }

    // A trajectory ends over the last peg. From there it goes on into the bin.
    this.newest.shape!.lineTo(ball.binX * BincastConstants.BOARD_WIDTH, 0);
  }

  private clear(): void {
    this.newest = null;
    this.older = [];
    this.removeAllChildren();
  }
}

export default PathsNode;
