// A knob on a dotted line, with the value that it sets at its left. The line begins at the origin, on the plate.
import handlePattern from 'string!PLATTOR_BASICS/handlePattern';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import Readout from '#sims/common/Readout';
import DragHandleLineNode from '#sims/plattor-basics/common/view/DragHandleLineNode';
import KnobNode from '#sims/plattor-basics/common/view/KnobNode';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

export interface PlateHandleOptions {
  /** From the plate to the middle of the knob. */
  offset: Vector2;
  /** A finger's way along this axis sets the quantity, at so many view units for one of its own. */
  along: 'x' | 'y';
  scale: number;
}

class PlateHandleNode extends Node {
  constructor(quantity: Quantity, { offset, along, scale }: PlateHandleOptions) {
    const knob = new KnobNode(offset.angle(), { translation: offset });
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

    makeDraggable(knob, {
      name: quantity.label,
      along,
      positionProperty: quantity,
      transform: ModelViewTransform2.createOffsetScaleMapping(Vector2.ZERO, scale),
      keyStep: quantity.step,
    });
    quantity.link(() => {
      knob.ariaLabel = StringUtils.fillIn(handlePattern, { name: quantity.label, value: quantity.spokenText });
    });
  }
}

export default PlateHandleNode;
