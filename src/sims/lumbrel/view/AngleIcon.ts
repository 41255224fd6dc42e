// The sign of an angle: two legs, and an arc that crosses both.
import Shape from '#quask/Shape';
import lumbrel from '#sims/lumbrel/lumbrel';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * Draws a fixed 45° angle in thin black lines, with its vertex at the node's origin.
 */
const LENGTH = 15;
const ANGLE = Math.PI / 4;
const OVERHANG = Math.PI / 12;

class AngleIcon extends Node {
  constructor() {
    const legs = new Shape()
      .moveTo(LENGTH, 0)
      .lineTo(0, 0)
      .lineTo(LENGTH * Math.cos(ANGLE), -LENGTH * Math.sin(ANGLE));
    // Since y grows downward, the arc runs from 15° below the flat leg to 60° above it, which is
    // 15° past each leg.
    const arc = Shape.arc(0, 0, 0.55 * LENGTH, OVERHANG, -ANGLE - OVERHANG, true);
    super({ children: [legs, arc].map((shape) => new Path(shape, { stroke: 'black', lineWidth: 1 })) });
  }
}

lumbrel.register('AngleIcon', AngleIcon);
export default AngleIcon;
