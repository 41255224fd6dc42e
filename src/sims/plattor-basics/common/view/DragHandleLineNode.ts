// The dotted line from a plate to its handle. The first dot is on the start, and none is on the end.
import type Vector2 from '#mox/Vector2';
import plattorBasics from '#sims/plattor-basics/plattorBasics';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';

const DOT_RADIUS = 2;
const DOT_SPACING = 6;

class DragHandleLineNode extends Node {
  constructor(start: Vector2, end: Vector2) {
    super();
    const length = start.distance(end);
    for (let distance = 0; distance < length; distance += DOT_SPACING) {
      this.addChild(new Circle(DOT_RADIUS, { fill: 'black', translation: start.blend(end, distance / length) }));
    }
  }
}

plattorBasics.register('DragHandleLineNode', DragHandleLineNode);
export default DragHandleLineNode;
