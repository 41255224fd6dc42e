// The wire from the right side of a meter to the underside of a probe. The body's origin is its upper left corner.
import Shape from '#quask/Shape';
import lumbrel from '#sims/lumbrel/lumbrel';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// How far it keeps its direction at each end.
const STIFFNESS = 25;

class WireNode extends Path {
  private readonly probeNode: Node;
  private readonly bodyNode: Node;
  private readonly heightFraction: number = 0;

  constructor(probeNode: Node, bodyNode: Node, color: string, heightFraction: number) {
    super(null, { stroke: color, lineWidth: 3, pickable: false });
    this.probeNode = probeNode;
    this.bodyNode = bodyNode;
    this.heightFraction = heightFraction;
    this.updateWireShape();
  }

  /** Call it when the probe or the body has moved. */
  updateWireShape(): void {
    const { bodyNode: body, probeNode: probe } = this;
    const x = body.x + body.width;
    const y = body.y + body.height * this.heightFraction;
    const { centerX, bottom } = probe;
    this.shape = new Shape().moveTo(x, y).cubicCurveTo(x + STIFFNESS, y, centerX, bottom + STIFFNESS, centerX, bottom);
  }
}

lumbrel.register('WireNode', WireNode);
export default WireNode;
