// All balls on the board and in the bins, on one canvas.
import BincastConstants from '#sims/bincast/common/BincastConstants';
import type Ball from '#sims/bincast/common/model/Ball';
import type BincastModel from '#sims/bincast/common/model/BincastModel';
import BallNode from '#sims/bincast/common/view/BallNode';
import boardTransform from '#sims/bincast/common/view/boardTransform';
import CanvasNode from '#vellar/nodes/CanvasNode';
import type RadialGradient from '#vellar/util/RadialGradient';

const { BOARD_WIDTH, HISTOGRAM_BOUNDS } = BincastConstants;

class BallsNode extends CanvasNode {
  private readonly model: BincastModel;
  /**
   * The gradient of a ball of radius 1, taken from a node that is never shown. `paintBalls` scales
   * it to each ball's size.
   */
  private readonly shading = new BallNode(1).fill as RadialGradient;

  constructor(model: BincastModel) {
    super({ pickable: false });
    this.model = model;
    model.movedEmitter.addListener(() => this.invalidatePaint());
    model.boardProperty.link(({ hopperY, separation }) => {
      // Half a separation above the hopper's height leaves room for a ball that starts there,
      // whose radius is 0.11 separations.
      this.canvasBounds = boardTransform.modelToViewBounds(HISTOGRAM_BOUNDS.withMaxY(hopperY + separation / 2));
    });
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    context.fillStyle = this.shading.getCanvasStyle();
    // The resting balls come first, so that falling ones pass in front of them.
    paintBalls(context, this.model.stackedBalls);
    paintBalls(context, this.model.fallingBalls);
  }
}

function paintBalls(context: CanvasRenderingContext2D, balls: readonly Ball[]): void {
  for (const { position, ballRadius } of balls) {
    const radius = ballRadius * BOARD_WIDTH;
    context.save();
    // The gradient is scaled and moved along with the circle, which is why the arc below has
    // radius 1. With 8 rows the radius is 0.11 / 9 · 576 ≈ 7. The y is negated because it points
    // up in the model and down on the canvas.
    context.transform(radius, 0, 0, radius, position.x * BOARD_WIDTH, -position.y * BOARD_WIDTH);
    context.beginPath();
    context.arc(0, 0, 1, 0, 2 * Math.PI);
    context.fill();
    // Without this each ball would be placed relative to the one before.
    context.restore();
  }
}

export default BallsNode;
