// The resistor around its origin, with its value above it. The track in its window gets longer with the resistance.
import resistorImage from 'image!VOLTIX/resistor.svg';
import { roundSymmetric } from '#mox/scalars';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import Readout from '#sims/common/Readout';
import colors from '#sims/voltix/view/colors';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const OHMS_PER_TOOTH = 5;

// From the middle: the window's ends, the ends of the zigzag, and its tips.
const WINDOW_X = 123;
const ZIGZAG_X = 112;
const TOOTH_Y = 16;

class ResistorNode extends Node {
  constructor(resistance: Quantity, options?: NodeOptions) {
    const body = new Image(resistorImage, { centerX: 0, centerY: 0 });
    const track = new Path(null, { stroke: colors.resistance, lineWidth: 3, lineJoin: 'round' });
    const value = new Readout(resistance, {
      align: 'center',
      font: palette.largeFont,
      fill: colors.resistance,
      y: body.top - 10,
    });
    super({ ...options, children: [body, track, value] });

    resistance.link((ohms) => track.setShape(zigzag(roundSymmetric(ohms / OHMS_PER_TOOTH))));
  }
}

function zigzag(teeth: number): Shape {
  const pitch = (2 * ZIGZAG_X) / teeth;
  const shape = new Shape().moveTo(-WINDOW_X, 0).lineTo(-ZIGZAG_X, 0);
  for (let tooth = 0; tooth < teeth; tooth++) {
    const x = tooth * pitch - ZIGZAG_X;
    shape.lineTo(x + pitch / 4, -TOOTH_Y).lineTo(x + (3 * pitch) / 4, TOOTH_Y);
  }
  return shape.lineTo(ZIGZAG_X, 0).lineTo(WINDOW_X, 0);
}

export default ResistorNode;
