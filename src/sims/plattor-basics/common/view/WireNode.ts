// A gray wire that follows its shape.
import type Wire from '#sims/plattor-basics/common/model/Wire';
import plattorBasics from '#sims/plattor-basics/plattorBasics';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * Draws the wire as a filled outline, not as a stroked line. The path starts with a shape made on
 * the spot, and the link then passes on each new one from the model.
 */
class WireNode extends Node {
  constructor(wire: Wire) {
    const path = new Path(wire.shapeCreator.createWireShape(), {
      fill: 'rgb( 170, 170, 170 )',
      stroke: 'rgb( 143, 143, 143 )',
      lineWidth: 1,
    });
    super({ children: [path] });
    wire.shapeProperty.link((shape) => path.setShape(shape));
  }
}

plattorBasics.register('WireNode', WireNode);
export default WireNode;
