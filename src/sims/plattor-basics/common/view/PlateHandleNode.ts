// A knob on a dotted line, with the value that it sets at its left. The line begins at the origin, on the plate.
import Vector2 from '#mox/Vector2';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import Readout from '#sims/common/Readout';
import DragHandleLineNode from '#sims/plattor-basics/common/view/DragHandleLineNode';
import QuantityKnobNode, { type QuantityKnobOptions } from '#sims/plattor-basics/common/view/QuantityKnobNode';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

class PlateHandleNode extends Node {
  constructor(quantity: Quantity, options: QuantityKnobOptions) {
    const { offset } = options;
    const knob = new QuantityKnobNode(quantity, options);
    const right = knob.left - 8;
    super({
      children: [
        new DragHandleLineNode(Vector2.ZERO, offset),
        new Text(quantity.label, {
          font: palette.font,
          fill: palette.light.text,
          maxWidth: 100,
          right,
          y: offset.y - 5,
        }),
        new Readout(quantity, { align: 'right', x: right, y: offset.y + 17 }),
        knob,
      ],
    });
  }
}

export default PlateHandleNode;
