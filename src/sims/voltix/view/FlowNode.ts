// The arrowheads that travel along the wire in the direction of the conventional current.
import loop, { type LoopPlace } from '#sims/voltix/model/loop';
import type VoltixModel from '#sims/voltix/model/VoltixModel';
import colors from '#sims/voltix/view/colors';
import CanvasNode from '#vellar/nodes/CanvasNode';

const COUNT = 44;

// From a head's place on the wire: to its tip and its back, and to each side.
const HALF_LENGTH = 10;
const HALF_WIDTH = 10;

// Cut into its back: a plain triangle points three ways.
const NOTCH = 5;

class FlowNode extends CanvasNode {
  private readonly model: VoltixModel;
  private readonly place: LoopPlace = { x: 0, y: 0, angle: 0 };

  constructor(model: VoltixModel) {
    super({ canvasBounds: loop.bounds.dilated(HALF_LENGTH + HALF_WIDTH) });
    this.model = model;
    model.flowOffsetProperty.link(() => this.invalidatePaint());
    model.currentProperty.link((current) => this.setVisible(current > 0));
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    context.beginPath();
    for (let index = 0; index < COUNT; index++) {
      const distance = this.model.flowOffsetProperty.value + (index * loop.length) / COUNT;
      const { x, y, angle } = loop.findPlace(distance, this.place);
      const cos = Math.cos(angle);
      const sin = Math.sin(angle);
      const backX = x - HALF_LENGTH * cos;
      const backY = y - HALF_LENGTH * sin;
      context.moveTo(x + HALF_LENGTH * cos, y + HALF_LENGTH * sin);
      context.lineTo(backX - HALF_WIDTH * sin, backY + HALF_WIDTH * cos);
      context.lineTo(backX + NOTCH * cos, backY + NOTCH * sin);
      context.lineTo(backX + HALF_WIDTH * sin, backY - HALF_WIDTH * cos);
    }
    context.fillStyle = colors.current;
    context.fill();
  }
}

export default FlowNode;
