// The hinge on which the switch's blade turns, with its pin, centered on the origin.
import PLTBConstants from '#sims/plattor-basics/common/PLTBConstants';
import plattorBasics from '#sims/plattor-basics/plattorBasics';
import Circle from '#vellar/nodes/Circle';

const { CONNECTION_POINT_COLOR, PIN_COLOR } = PLTBConstants;

class HingePointNode extends Circle {
  constructor() {
    super(8, { fill: CONNECTION_POINT_COLOR, stroke: CONNECTION_POINT_COLOR, lineWidth: 3 });
    this.addChild(new Circle(5, { fill: PIN_COLOR }));
  }
}

plattorBasics.register('HingePointNode', HingePointNode);
export default HingePointNode;
