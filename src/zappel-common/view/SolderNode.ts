// The blob of solder on a junction.
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import type Circuit from '#zappel-common/model/Circuit';
import type Vertex from '#zappel-common/model/Vertex';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import once from '#zappel-common/view/once';
import toSprite from '#zappel-common/view/toSprite';
import zappelCommon from '#zappel-common/zappelCommon';

const SOLDER_RADIUS = 11.2;

const getBlob = once(() => toSprite(new Circle(SOLDER_RADIUS, { fill: '#ae9f9e' })));

class SolderNode extends Node {
  /** A voltmeter's probe within it touches the vertex, also where no solder is shown. */
  static readonly SOLDER_RADIUS = SOLDER_RADIUS;

  readonly vertex: Vertex;

  private readonly circuit: Circuit;

  constructor(layer: CircuitLayerNode, vertex: Vertex) {
    super({ children: [getBlob()], preventFit: true, pickable: false });
    this.vertex = vertex;
    this.circuit = layer.circuit;
    this.cleanup.link(vertex.positionProperty, (position) => this.setTranslation(position));
    this.updateVisible();
  }

  static get webglSpriteNodes(): readonly Node[] {
    return [getBlob()];
  }

  /** The layer calls it in the step after a change of the circuit. */
  updateVisible(): void {
    this.visible = this.circuit.countCircuitElements(this.vertex) > 1;
  }
}

zappelCommon.register('SolderNode', SolderNode);
export default SolderNode;
